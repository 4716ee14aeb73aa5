/*
 * Turns one case into memory and arguments for an export and calls it. The constructor sizes the
 * canvas, runs the preparing steps in order and builds the arguments last, because their pointers
 * need the plan and the sizes that the steps report. Constant inputs point into shared noise or at
 * numbers that the case prescribes, and writable images are copies of the noise. The destructor
 * frees the plan and hands the copies on to later calls.
 */
#include "call.h"

#include <ovkcore.h>

#include <map>
#include <random>

namespace calls {
namespace {

template <class T> Bytes bytesOf(const std::vector<double>& numbers) {
    const std::vector<T> elements(numbers.begin(), numbers.end());
    return Bytes((const uint8_t*)elements.data(), (const uint8_t*)(elements.data() + elements.size()));
}

// What a pointer of some type points to. Signed and unsigned are alike for the small numbers that are used here.
struct Element {
    int size;
    Bytes (*convert)(const std::vector<double>&);
};

Element elementOf(std::string_view type) {
    // A complex element is two numbers: Ovk32fc takes 2 * 4 = 8 bytes, and convert gets its parts
    // one after the other.
    const int parts = type.ends_with('c') ? 2 : 1;
    if (type == "double" || type == "Ovk64fc") return {8 * parts, bytesOf<double>};
    if (type == "float" || type == "Ovk32fc") return {4 * parts, bytesOf<float>};
    if (contains(type, "16")) return {2 * parts, bytesOf<int16_t>};
    if (contains(type, "8")) return {1, bytesOf<int8_t>};
    return {4 * parts, bytesOf<int32_t>};
}

constexpr std::ptrdiff_t noiseBytes = 8 << 20;

// Random numbers from 0 to 100. All that is only read lies in these.
const Bytes& noiseOf(Element element) {
    // Keyed by the conversion, so a complex type shares the bytes of its real one. References into
    // a map stay valid when entries are added, and a filled entry is not changed again, so calls
    // can keep pointers into it.
    static std::map<decltype(element.convert), Bytes> made;
    Bytes& noise = made[element.convert];
    if (!noise.empty()) return noise;
    std::minstd_rand random;
    std::vector<double> numbers(10007);
    // Steps of 1/8 from 0.125 to 100. Integer elements lose the fraction, and 100 still fits
    // int8_t.
    for (double& number : numbers) number = (random() % 800 + 1) / 8.0;
    const Bytes period = element.convert(numbers);
    while (std::ssize(noise) < noiseBytes) noise.insert(noise.end(), period.begin(), period.end());
    return noise;
}

bool isImage(const Parameter& parameter) {
    const std::string_view name = parameter.name;
    if (parameter.depth == 0 || parameter.type.ends_with("2D")) return false;
    return contains(name, "Src") || contains(name, "Dst") || contains(name, "Block");
}

}  // namespace

Canvas::Canvas(const Case& one) {
    const Scene& scene = one.scene;
    const std::string_view name = one.function.name;
    int largestElement = 1;
    for (const Parameter& parameter : one.function.parameters)
        if (isImage(parameter)) largestElement = std::max(largestElement, elementOf(parameter.type).size);
    // The largest element decides, so that one step suits source and destination alike: with
    // uint8_t and float images of three channels a pixel gets 4 * 3 = 12 bytes.
    pixelBytes = largestElement * (contains(name, "24u") ? 3 : std::max(one.channels(), 1));
    std::ptrdiff_t columns = std::max(scene.source.width, scene.destination.width);
    std::ptrdiff_t rows = std::max(scene.source.height, scene.destination.height);
    if (name.starts_with("Transpose")) columns = rows = std::max(columns, rows);
    const int bands = name.starts_with("WT") ? 2 : 1;  // the size is that of one band
    margin = std::ptrdiff_t{std::max(scene.mask.width, scene.mask.height)} + 8;
    // For one band of one-byte pixels in the scene of 20x16, 34x22 and 3x3 the margin is 3 + 8 =
    // 11, the step 34 + 22 = 56 and the height 22 + 22 = 44. origin() is then 11 * 57 = 627, which
    // is row 11, column 11.
    step = (columns * bands + 2 * margin) * pixelBytes;
    height = rows * bands + 2 * margin;
}

Call::Call(Case& one, const Call* planOwner)
    : one(one), canvas(one), freesItsPlan(contains(one.function.name, "Free")) {
    // A borrowed plan still belongs to planOwner, which has to outlive this call. The steps don't
    // run again, so the buffer size is copied too.
    if (planOwner) {
        plan = planOwner->plan;
        bufferSize = planOwner->bufferSize;
    } else {
        for (const Export* step : one.preparation().steps)
            if (isReady()) preparationStatus = prepare(*step);
    }
    if (isReady()) arguments = argumentsOf(one.function);
}

Call::~Call() {
    spare.splice(spare.begin(), written);
    if (release && plan) (*release)(std::array{Argument{.pointer = plan}});
}

OvkResult Call::prepare(const Export& step) {
    const OvkResult status = step(argumentsOf(step));
    // Tested after each step, so a query that reports too large a plan stops the constructor
    // before that plan is allocated.
    return planSize > largestPlan ? ovkErrNoMemory : status;
}

OvkResult Call::run() {
    if (!isReady()) return preparationStatus;
    // The export frees the plan itself, so the destructor must not do it again. If a test has set
    // the pointer to null, the plan is still there and release stays.
    if (freesItsPlan && arguments[0].pointer) release = nullptr;
    return one.function(arguments);
}

std::vector<int> Call::reportedSizes() const {
    std::vector<int> sizes;
    for (std::size_t i = 0; i < arguments.size(); ++i)
        if (one.function.parameters[i].isReportedSize()) sizes.push_back(*(const int*)arguments[i].pointer);
    return sizes;
}

std::vector<const void**> Call::pointers() {
    // These are addresses of the stored arguments, so a null written through one of them reaches
    // the export in run.
    std::vector<const void**> all;
    for (Argument& argument : arguments)
        if (argument.pointer) all.push_back(&argument.pointer);
    for (std::array<const void*, 4>& array : planes)
        for (const void*& pointer : array) all.push_back(&pointer);
    return all;
}

std::vector<Argument> Call::argumentsOf(const Export& function) {
    std::vector<Argument> made;
    for (const Parameter& parameter : function.parameters) {
        if (parameter.depth > 0) made.push_back({.pointer = pointerFor(function, parameter)});
        else if (contains(parameter.name, "Step")) made.push_back({.number = double(canvas.step)});
        else made.push_back(one.valueOf(parameter));
    }
    return made;
}

int& Call::sizeFor(const Parameter& parameter) {
    if (contains(parameter.name, "Init")) return initSize;
    return contains(parameter.name, "Spec") || contains(parameter.name, "Plan") ? planSize : bufferSize;
}

const void* Call::pointerFor(const Export& function, const Parameter& parameter) {
    if (parameter.isReportedSize()) return &sizeFor(parameter);
    if (parameter.isNewPlan()) {
        std::string name(function.name);
        // MomentInitAlloc_64s leads to MomentFree_64s. If there is no such export, release is null
        // and the destructor frees nothing.
        release = exportNamed(name.replace(name.find("InitAlloc"), std::strlen("InitAlloc"), "Free"));
        return &plan;
    }
    // A query that reports one size alone doesn't say in its names that it is that of a plan.
    if (parameter.isPlan()) return plan ? plan : plan = exactly(planSize >= 0 ? planSize : bufferSize);
    if (parameter.isBuffer()) return one.choose("with a buffer", {true, false}) ? exactly(bufferSize) : nullptr;
    if (contains(parameter.name, "Init")) return exactly(initSize);
    if (function.name == "Free") return release = &function, plan = ovkMalloc(1);
    if (parameter.depth == 1) return elementsFor(parameter);
    // A list doesn't move its entries, so the address returned here survives later additions.
    std::array<const void*, 4>& pointers = planes.emplace_back();
    for (const void*& pointer : pointers) pointer = elementsFor(parameter);
    return pointers.data();
}

uint8_t* Call::writableCopy(std::span<const uint8_t> bytes) {
    if (spare.empty()) spare.emplace_back();
    written.splice(written.end(), spare, spare.begin());
    written.back().resize(bytes.size());
    return (uint8_t*)std::memcpy(written.back().data(), bytes.data(), bytes.size());
}

const void* Call::elementsFor(const Parameter& parameter) {
    // Pictures start 592 bytes apart, a multiple of 16, so even the 16-byte Ovk64fc begins on a
    // whole element.
    constexpr std::ptrdiff_t largestResult = 256, nextPicture = 16 * 37;
    const Element element = elementOf(parameter.type);
    if (const std::vector<double> numbers = one.numbersOf(parameter); !numbers.empty())
        return writableCopy(element.convert(numbers));
    const uint8_t* const noise = noiseOf(element).data() + one.scene.picture * nextPicture;
    const std::ptrdiff_t origin = isImage(parameter) ? canvas.origin() : 0;
    const std::ptrdiff_t bytes = isImage(parameter) ? canvas.step * canvas.height : largestResult;
    if (one.scene.picture * nextPicture + bytes > noiseBytes) throw std::runtime_error("the scene is too large");
    // No copy is needed for what is only read; a write here would change the noise of all later
    // calls.
    if (parameter.isConstant) return noise + origin;
    return writableCopy({noise, noise + bytes}) + origin;
}

}  // namespace calls
