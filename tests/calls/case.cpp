/*
 * Gives the parameters of an export values that fit one scene, and steps through its modes.
 * Whenever a value has alternatives, choose records a Choice under its name and returns the
 * current option, so the same name yields the same value in the preparing steps and in the export
 * itself. The list of choices works like an odometer: making a call fills it, and advance then
 * turns the last entry first. valueOf answers for plain parameters, numbersOf for pointers that
 * need particular contents.
 */
#include "case.h"

#include <algorithm>
#include <bit>
#include <map>

namespace calls {
namespace {

// The values that are tried, by the name of a parameter or else by its type. All other numbers are 1.
const std::map<std::string_view, std::vector<double>> valuesToTry = {
    {"OvkInterpolation",
     {ovkInterpLinear, ovkInterpNearest, ovkInterpCubic, ovkInterpCubicB0C05, ovkInterpSuper, ovkInterpLanczos,
      ovkInterpLinear | ovkInterpSmoothEdge, ovkInterpLanczos | ovkInterpAntialias}},
    {"OvkMethodWord",
     {ovkMethodAuto, ovkMethodDirect | ovkShapeValid, ovkMethodFft | ovkCorrNorm, ovkShapeSame | ovkCorrNormLevel}},
    {"OvkBorderKind", {ovkBorderReplicate, ovkBorderConstant, ovkBorderInMemory}},
    {"OvkMaskSizeCode", {ovkMaskW3H3, ovkMaskW5H5, ovkMaskW3H1, ovkMaskW1H5}},
    {"OvkRounding", {ovkRoundTowardZero, ovkRoundNearestEven, ovkRoundHalfAway}},
    {"OvkPrecisionHint", {ovkPreferSpeed, ovkPreferAccuracy}},
    {"OvkCompareOp", {ovkCompareLess, ovkCompareGreater}},
    {"OvkComposeOp", {ovkComposeOver, ovkComposeXorPremul}},
    {"OvkBilateralKind", {ovkBilateralGauss, ovkBilateralGaussFast}},
    {"OvkResizeFilterWindow", {ovkWindowHannSinc, ovkWindowLanczos3}},
    {"OvkMirrorAxis", {0, 1, 2}},
    {"OvkRampAxis", {0, 1, 2}},
    {"scaleFactor", {0, 2}},
    {"divisor", {7, 4}},
    {"numLobes", {2, 3}},
    {"kernelType", {ovkType16s, ovkType32f}},
    {"value", {3}},
    {"nLevels", {4}},
    {"vMax", {90}},
    {"high", {90}},
    {"upperLevel", {90}},
    {"upperBound", {90}},
    {"valSquareSigma", {900}},
    {"xShear", {0.25}},
    {"xShift", {0.4999}},  // with a tiny factor, a region still covers the centre of a pixel
    {"antialiasing", {0}},
    {"filterKind", {0}},
    {"xAnchor", {0}},
    {"yAnchor", {0}},
    {"anchor", {0}},
};

// The exponent of the largest power of two that is not above length: 20 gives 4, as 16 <= 20 < 32.
int orderBelow(int length) { return std::bit_width(unsigned(length)) - 1; }

}  // namespace

// The reference points into a vector, so it holds only until another new name is added.
Case::Choice& Case::choiceAmong(std::string_view name, std::size_t count) {
    const auto made = std::ranges::find(choices, name, &Choice::name);
    return made != choices.end() ? *made : choices.emplace_back(Choice{name, 0, count, 0});
}

double Case::choose(std::string_view name, std::span<const double> values) {
    // A value without alternatives leaves no entry, so it isn't printed either.
    if (values.size() == 1) return values[0];
    Choice& choice = choiceAmong(name, values.size());
    return choice.value = values[choice.index];
}

// Take two choices of 2 and 3 options that stand at 0 and 2: the last is used up and removed, and
// the first goes to 1. The next visit asks for the removed one again, which starts at 0, so what
// is asked for may depend on earlier choices. An empty list ends the cases.
bool Case::advance() {
    while (!choices.empty() && ++choices.back().index == choices.back().count) choices.pop_back();
    return !choices.empty();
}

const Preparation& Case::preparation() {
    const std::vector<Preparation>& all = preparationsOf(function);
    // A Call without planOwner asks for this before any other choice, so the recipe changes last,
    // after all modes have been tried with it.
    Choice& choice = choiceAmong("recipe", all.size());
    choice.value = choice.index;
    return all[choice.index];
}

int Case::channels() const {
    if (!contains(function.name, "_")) return 0;
    // Only the part after the last underscore counts: 8u_C3R gives 3 and 8u_AC4R gives 4, while a
    // name that ends in _32f gives 0.
    const std::string_view layout = function.name.substr(function.name.rfind('_') + 1);
    if (!layout.starts_with('C') && !layout.starts_with('P') && !layout.starts_with("AC")) return 0;
    return contains(layout, "4") ? 4 : contains(layout, "3") ? 3 : contains(layout, "2") ? 2 : 1;
}

double Case::dataTypeOf(std::string_view name) {
    const Parameter* const image = function.find([=](const Parameter& parameter) {
        return parameter.name.starts_with(name == "dstDataType" ? "pDst" : "pSrc");
    });
    // Without an image nothing settles the type, so three are tried.
    if (!image) return choose(name, {ovkType8u, ovkType16s, ovkType32f});
    if (image->type == "float") return ovkType32f;
    return image->type == "uint8_t" ? ovkType8u : image->type == "int16_t" ? ovkType16s : ovkType16u;
}

double Case::numberOf(const Parameter& parameter) {
    const std::string_view name = parameter.name;
    const OvkSize2D source = scene.source, destination = scene.destination, mask = scene.mask;
    // The recipe's value goes before the table: a size query has to be asked for the same mode as
    // the initialiser that follows it.
    if (name == preparation().fixed.name) return preparation().fixed.value;
    for (const std::string_view key : {name, parameter.type})
        if (const auto found = valuesToTry.find(key); found != valuesToTry.end()) return choose(key, found->second);
    if (parameter.type == "OvkDataTypeCode") return dataTypeOf(name);
    // Has to precede the next line, which would match nChannel too and give the number of
    // channels.
    if (name == "nChannel" && contains(function.name, "Moment")) return 0;
    if (contains(name, "Channel") || name == "channels") return channels() ? channels() : choose(name, {1, 3, 4});
    if (name == "width") return source.width;
    if (name == "height") return source.height;
    if (name == "roiWidth") return destination.width;
    if (name == "orderX") return orderBelow(source.width);
    if (name == "orderY") return orderBelow(source.height);
    // One more than orderBelow, so that the power of two is above the sum: 36 + 5 = 41 gives 6,
    // and 64 > 41.
    if (name == "fftOrder") return orderBelow(std::max(source.width, source.height) + mask.width) + 1;
    if (name == "xFactor") return choose(name, {double(destination.width) / source.width, 1e-4});
    if (name == "yFactor") return double(destination.height) / source.height;
    if (name == "kernelSize" || name == "maskSize" || name == "lenLow" || name == "srcSampleSpan") return mask.width;
    if (name == "rowCount") return 4;
    if (name == "lenHigh" || name == "dstSampleSpan") return mask.height;
    return 1;
}

OvkSize2D Case::sizeOf(std::string_view name) const {
    if (name == "maxRoiSize") return {scene.source.width + scene.mask.width, scene.source.height + scene.mask.width};
    if (name.starts_with("dst") || name.starts_with("maxDst")) return scene.destination;
    const bool isSource = name == "roiSize" || (name.starts_with("src") && name != "src2Size");
    return isSource ? scene.source : scene.mask;
}

Argument Case::valueOf(const Parameter& parameter) {
    if (parameter.type == "OvkSize2D" || parameter.type == "OvkRect2D") {
        const OvkSize2D size = sizeOf(parameter.name);
        return {.rectangle = {0, 0, size.width, size.height}};
    }
    if (parameter.type != "OvkPoint2D") return {.number = numberOf(parameter)};
    const OvkPoint2D middle = {scene.mask.width / 2, scene.mask.height / 2};
    const OvkPoint2D point = parameter.name == "anchor" ? middle : scene.tile;
    return {.rectangle = {point.x, point.y, 0, 0}};
}

std::vector<double> Case::numbersOf(const Parameter& parameter) const {
    const std::string_view name = parameter.name;
    const double right = scene.source.width - 1, bottom = scene.source.height - 1;
    if (name == "coeffs" && contains(function.name, "Bilinear")) return {0.001, 0.9, 0.1, 1, 0.001, -0.1, 0.9, 1};
    // Stored by rows: an array of two rows of three reads the first six numbers, one of three rows
    // all nine.
    if (name == "coeffs") return {0.9, 0.1, 1, -0.1, 0.9, 1, 0.001, 0.001, 1};
    if (name == "srcQuad") return {0, 0, right, 0, right, bottom, 0, bottom};
    if (name == "dstQuad" || name == "quad") return {1, 0, right, 1, right - 1, bottom, 0, bottom - 1};
    // For int16_t the taps are 30000, as 40000 would be beyond its largest value of 32767.
    if (name == "pKernel" && scene.hasHeavyTaps)
        return std::vector<double>(scene.mask.width * scene.mask.height, parameter.type == "int16_t" ? 30000 : 40000);
    // Four levels, as many as valuesToTry gives for nLevels.
    if (name == "pLevels") return {0, 20, 50, 90};
    if (name == "nLevels") return {4, 4, 4, 4};
    if (name == "lowerLevel") return {0, 0, 0, 0};
    if (name == "upperLevel") return {90, 90, 90, 90};
    if (name == "dstOrder") return {2, 1, 0, 1};
    if (name == "noise") return {0, 0, 0, 0};
    return {};
}

std::ostream& operator<<(std::ostream& out, const Case& one) {
    out << "ovki" << one.function.name << " with source, destination and mask of";
    for (const OvkSize2D size : {one.scene.source, one.scene.destination, one.scene.mask})
        out << ' ' << size.width << 'x' << size.height;
    if (one.scene.hasHeavyTaps) out << ", heavy taps";
    // Only choices made so far are listed, so print a case after its call. One with a single
    // option, such as a lone recipe, is left out.
    for (const Case::Choice& choice : one.choices)
        if (choice.count > 1) out << ", " << choice.name << ' ' << choice.value;
    return out;
}

}  // namespace calls
