/*
 * Holds the Fourier transforms of float images, complex and real, to sums worked out directly in
 * double precision. Two helpers drive most tests: they ask the library for sizes, build a plan in
 * memory of just those sizes, and pass plan and buffer to a lambda that runs the checks. A result
 * written apart is compared with the sums within a tolerance, and the form in place must then
 * equal it exactly. Further tests pin the reported sizes, the order in which bad arguments are
 * refused, and how a plan is recognised.
 */
#include <bit>
#include <cfenv>
#include <climits>

#include "tests/kit/exactmemory.h"
#include "tests/kit/nomemory.h"
#include "tests/transform/directsums.h"

using namespace directsums;

namespace {

// Every butterfly, prime factors up to the largest, the chirp on every kind of line, and lines without room for
// vectors.
constexpr OvkSize2D sizes[] = {{1, 1},    {1, 7},    {6, 1},    {2, 2},    {3, 5},    {4, 8},    {8, 16},
                               {16, 4},   {32, 32},  {64, 2},   {13, 12},  {18, 20},  {17, 53},  {34, 47},
                               {106, 9},  {67, 106}, {90, 77},  {596, 3},  {5, 596},  {97, 24},  {128, 64},
                               {2, 1156}, {2048, 2}, {1080, 3}, {1, 2048}, {40, 120}, {37, 100}, {1031, 2}};
constexpr OvkFftScaleFlag flags[] = {ovkFftScaleFwd, ovkFftScaleInv, ovkFftScaleSqrt, ovkFftScaleNone};

// Gives the power of 1 / (width * height) expected in the result: 0.5 both ways for the square
// root, otherwise the comparison turned into 1 or 0. With ovkFftScaleInv the forward transform
// gets 0 and the inverse 1.
double exponentOf(OvkFftScaleFlag flag, bool isInverse) {
    return flag == ovkFftScaleSqrt ? 0.5 : flag == (isInverse ? ovkFftScaleInv : ovkFftScaleFwd);
}
// A product is a power of two only if both sides are, so one test covers both: 4 x 8 gives 32 and
// passes, 3 x 5 gives 15 and does not.
bool suitsFft(OvkSize2D size) { return std::has_single_bit(unsigned(size.width * size.height)); }
// Counts trailing zero bits, which is the logarithm only for a power of two: 32 gives 5, but 12
// would give 2. Callers pass no other sides.
int orderOf(int side) { return std::countr_zero(unsigned(side)); }

// Byte counts as GetSize reports them. The defaulted comparison lets one EXPECT_EQ check all
// three.
struct Reported {
    int plan, scratch, buffer;
    bool operator==(const Reported&) const = default;
};
// Takes orders, not sides. The flag is fixed at 8 here while withFftPlan initialises with the flag
// under test, so the tests rely on sizes that do not depend on the flag.
Reported fftSizes(bool isReal, int x, int y) {
    Reported sizes{};
    EXPECT_EQ(
        (isReal ? ovkiFFTGetSize_R_32f : ovkiFFTGetSize_C_32fc)(x, y, 8, 0, &sizes.plan, &sizes.scratch, &sizes.buffer),
        ovkOk);
    return sizes;
}
Reported dftSizes(bool isReal, OvkSize2D size) {
    Reported sizes{};
    EXPECT_EQ(
        (isReal ? ovkiDFTGetSize_R_32f : ovkiDFTGetSize_C_32fc)(size, 8, 0, &sizes.plan, &sizes.scratch, &sizes.buffer),
        ovkOk);
    return sizes;
}

// Each of these hands use(plan, buffer) a plan and a buffer of exactly the reported sizes.
void withFftPlan(bool isReal, OvkSize2D size, OvkFftScaleFlag flag, auto use) {
    const int x = orderOf(size.width), y = orderOf(size.height);
    const Reported sizes = fftSizes(isReal, x, y);
    // Both blocks live until the function returns, so the plan stays valid for the whole of use().
    const ExactMemory plan(sizes.plan), scratch(sizes.scratch);
    ASSERT_EQ((isReal ? ovkiFFTInit_R_32f : ovkiFFTInit_C_32fc)(x, y, flag, 0, plan, scratch), ovkOk);
    int bytes = 0;
    ASSERT_EQ((isReal ? ovkiFFTGetBufSize_R_32f : ovkiFFTGetBufSize_C_32fc)(plan, &bytes), ovkOk);
    // From here on the library's allocations fail, so a transform that is given a buffer has to
    // manage with it. Plan and scratch are made before this.
    const NoMemory none;
    // The temporary buffer lives until the end of the full expression, which is after use() has
    // returned.
    use((OvkFftPlan2D*)plan, (uint8_t*)ExactMemory(bytes));
}
// With isOnHeap the library allocates the plan itself; otherwise it is built in the caller's
// block. Either way it ends in Free, which must accept both kinds.
void withDftPlan(bool isReal, OvkSize2D size, OvkFftScaleFlag flag, bool isOnHeap, auto use) {
    const Reported sizes = dftSizes(isReal, size);
    const ExactMemory memory(sizes.plan), scratch(sizes.scratch);
    // Starts at the caller's block; only InitAlloc points it elsewhere.
    OvkDftPlan2D* plan = memory;
    if (isOnHeap) ASSERT_EQ((isReal ? ovkiDFTInitAlloc_R_32f : ovkiDFTInitAlloc_C_32fc)(&plan, size, flag, 0), ovkOk);
    else ASSERT_EQ((isReal ? ovkiDFTInit_R_32f : ovkiDFTInit_C_32fc)(size, flag, 0, memory, scratch), ovkOk);
    int bytes = 0;
    ASSERT_EQ((isReal ? ovkiDFTGetBufSize_R_32f : ovkiDFTGetBufSize_C_32fc)(plan, &bytes), ovkOk);
    use(plan, (uint8_t*)ExactMemory(bytes));
    // An ASSERT that fails inside the lambda leaves only the lambda, so the plan is still freed.
    EXPECT_EQ((isReal ? ovkiDFTFree_R_32f : ovkiDFTFree_C_32fc)(plan), ovkOk);
}

// A complex picture is twice as wide in floats as in numbers: 6 floats in a row make 3 numbers,
// and number x has its real part at 2x and its imaginary part at 2x + 1.
Grid complexGrid(const Picture<float>& picture) {
    return Grid::from({picture.width / 2, picture.height},
                      [&](int x, int y) { return Number(picture.at(2 * x, y), picture.at(2 * x + 1, y)); });
}
Ovk32fc* pairs(const Picture<float>& picture) { return (Ovk32fc*)&picture.at(0, 0); }

// Checks a transform against the sums, and its form in place, without a buffer for odd widths, against it.
void checkComplex(OvkSize2D size, OvkFftScaleFlag flag, bool isInverse, auto apart, auto inPlace, auto plan,
                  uint8_t* buffer) {
    // Widths are in floats, hence the doubling.
    const Picture<float> src(2 * size.width, size.height, 1), dst(2 * size.width, size.height, 6);
    const Grid expected = fourier(complexGrid(src), isInverse, exponentOf(flag, isInverse));
    ASSERT_EQ(apart(pairs(src), src.step, pairs(dst), dst.step, plan, buffer), ovkOk);
    EXPECT_LT(error(complexGrid(dst), expected), 1e-6);
    // Runs last because it overwrites src, which until now was the input. At 17 x 53 a DFT gets no
    // buffer and must find its own memory; under NoMemory that would fail, so the buffer is passed
    // there even for width 1.
    ASSERT_EQ(inPlace(pairs(src), src.step, plan, size.width % 2 && !NoMemory::isOut ? nullptr : buffer), ovkOk);
    // Exact equality, not a tolerance: working in place may not change the result at all.
    EXPECT_TRUE(complexGrid(src).numbers == complexGrid(dst).numbers);
}

TEST(Fourier, ComplexImagesEqualTheSums) {
    int turn = 0;
    for (const OvkSize2D size : sizes) {
        SCOPED_TRACE(testing::Message() << size.width << " x " << size.height);
        // Flags repeat every 4 sizes and heap plans every 3, so 12 successive sizes meet each
        // pairing of the two. The first size has turn 1 and takes ovkFftScaleInv.
        const OvkFftScaleFlag flag = flags[++turn % 4];
        withDftPlan(false, size, flag, turn % 3 == 0, [&](auto plan, uint8_t* buffer) {
            checkComplex(size, flag, false, ovkiDFTFwd_CToC_32fc_C1R, ovkiDFTFwd_CToC_32fc_C1IR, plan, buffer);
            checkComplex(size, flag, true, ovkiDFTInv_CToC_32fc_C1R, ovkiDFTInv_CToC_32fc_C1IR, plan, buffer);
        });
        // The FFT functions take orders, so sizes with a side that is no power of two end here.
        if (!suitsFft(size)) continue;
        withFftPlan(false, size, flag, [&](auto plan, uint8_t* buffer) {
            checkComplex(size, flag, false, ovkiFFTFwd_CToC_32fc_C1R, ovkiFFTFwd_CToC_32fc_C1IR, plan, buffer);
            checkComplex(size, flag, true, ovkiFFTInv_CToC_32fc_C1R, ovkiFFTInv_CToC_32fc_C1IR, plan, buffer);
        });
    }
}

// The four real transforms of one channel layout. Only the plan type differs between the FFT and
// DFT functions, so checkReal can serve both.
template <class Plan> struct RealFamily {
    using Apart = OvkResult (*)(const float*, int, float*, int, const Plan*, uint8_t*);
    using InPlace = OvkResult (*)(float*, int, const Plan*, uint8_t*);
    Layout layout;
    Apart forward, inverse;
    InPlace forwardInPlace, inverseInPlace;
};
// L is used both as a Layout value and as a part of function names: with ovkiFFT and C1 the first
// pointer is ovkiFFTFwd_RToPack_32f_C1R. The initialisers must follow the order of the fields,
// since forward and inverse have the same type and a swap would compile.
#define FAMILY(T, L) \
    {L, T##Fwd_RToPack_32f_##L##R, T##Inv_PackToR_32f_##L##R, T##Fwd_RToPack_32f_##L##IR, T##Inv_PackToR_32f_##L##IR},
const RealFamily<OvkFftPlan2D> realFfts[] = {EACH_LAYOUT(FAMILY, ovkiFFT)};
const RealFamily<OvkDftPlan2D> realDfts[] = {EACH_LAYOUT(FAMILY, ovkiDFT)};

template <class Plan>
void checkReal(OvkSize2D size, OvkFftScaleFlag flag, const RealFamily<Plan>& family, const Plan* plan,
               uint8_t* buffer) {
    // From here on a width counts floats, so a row of 4 pixels with 3 channels is 12 wide.
    const int channels = family.layout.channels, width = size.width * channels;
    const Picture<float> src(width, size.height, 3), spectrum(width, size.height), back(width, size.height, 1),
        both(width, size.height, 2);
    both.copyFrom(src);
    const Picture<float> before(width, size.height);
    // Both outputs start from known contents, so that an alpha channel which should stay untouched
    // can be compared afterwards.
    spectrum.copyFrom(before), back.copyFrom(before);
    ASSERT_EQ(family.forward(src, src.step, spectrum, spectrum.step, plan, buffer), ovkOk);
    ASSERT_EQ(family.inverse(spectrum, spectrum.step, back, back.step, plan, buffer), ovkOk);
    // The pair in place works on a copy, because src is still needed to compute the expected
    // values.
    ASSERT_EQ(family.forwardInPlace(both, both.step, plan, buffer), ovkOk);
    ASSERT_EQ(family.inverseInPlace(both, both.step, plan, buffer), ovkOk);
    // Without scaling, forward and then inverse multiplies the image by its number of pixels, 32
    // for 4 x 8. Each other flag divides that out once over the round trip.
    const double gain = flag == ovkFftScaleNone ? size.width * size.height : 1;
    for (int c = 0; c < family.layout.colours(); ++c) {
        const Grid image = channelOf(src, channels, c);
        EXPECT_LT(error(channelOf(spectrum, channels, c), packed(fourier(image, false, exponentOf(flag, false)))),
                  1e-6);
        // Two transforms add their errors here, so the bound is twice that of the spectrum.
        EXPECT_LT(
            error(channelOf(back, channels, c), Grid::from(size, [&](int x, int y) { return image.at(x, y) * gain; })),
            2e-6);
        EXPECT_TRUE(channelOf(both, channels, c).numbers == channelOf(back, channels, c).numbers);
    }
    // Results written apart must keep the alpha of their destination, and the one in place the
    // alpha of its source.
    EXPECT_TRUE(!family.layout.keepsAlpha ||
                (haveSameAlpha(spectrum, before) && haveSameAlpha(back, before) && haveSameAlpha(both, src)));
}

TEST(Fourier, RealImagesEqualTheSumsAndComeBack) {
    int turn = 0;
    for (const OvkSize2D size : sizes)
        for (int layout = 0; layout < 4; ++layout) {
            SCOPED_TRACE(testing::Message() << size.width << " x " << size.height << ", layout " << layout);
            // Layouts 2 and 3 skip long sides: 5 x 596 is still run, 1080 x 3 is not. The skip
            // comes before ++turn, so it does not use up a flag.
            if (layout > 1 && std::max(size.width, size.height) > 600) continue;
            // There are four layouts, so a plain % 4 would tie flags to layouts. The cycle of
            // five, 1, 2, 3, 0, 0, moves on by one with each size that runs all four.
            const OvkFftScaleFlag flag = flags[++turn % 5 % 4];
            withDftPlan(true, size, flag, turn % 3 == 0,
                        [&](auto plan, uint8_t* buffer) { checkReal(size, flag, realDfts[layout], plan, buffer); });
            if (!suitsFft(size)) continue;
            withFftPlan(true, size, flag,
                        [&](auto plan, uint8_t* buffer) { checkReal(size, flag, realFfts[layout], plan, buffer); });
        }
}

// The buffer is filled with infinities. Arithmetic on leftovers, such as infinity minus infinity
// or zero times infinity, would raise the invalid flag even where the result is later thrown away.
TEST(Fourier, ComputesOnNothingThatABufferHeld) {
    for (const OvkSize2D size : {OvkSize2D{1009, 1}, {2018, 1}})
        withDftPlan(false, size, ovkFftScaleInv, true, [&](auto plan, uint8_t*) {
            int bytes = 0;
            ovkiDFTGetBufSize_C_32fc(plan, &bytes);
            // The division rounds down, so one more float covers a remainder.
            std::vector<float> buffer(bytes / sizeof(float) + 1, INFINITY);
            const Picture<float> image(2 * size.width, size.height);
            // Clears what earlier code raised; no other floating point work may come between this
            // and the test of the flag.
            std::feclearexcept(FE_ALL_EXCEPT);
            ASSERT_EQ(ovkiDFTFwd_CToC_32fc_C1IR(pairs(image), image.step, plan, (uint8_t*)buffer.data()), ovkOk);
            EXPECT_FALSE(std::fetestexcept(FE_INVALID)) << size.width << " x " << size.height;
        });
}

// Too long for the sums, and with only a quarter of the roots in the plan: a single point becomes a wave.
TEST(Fourier, TransformsTheLongestLines) {
    // Must lie within the shortest line below, which has 78787 points.
    constexpr int point = 77777;
    // The transform of a 1 at place p is exp(-2 pi i k p / length). One side is 1, so x + y is the
    // index k along the line, be it a row or a column.
    const auto wave = [](OvkSize2D size) {
        const int64_t length = size.width * size.height;
        return Grid::from(size, [&](int x, int y) {
            // The product reaches about 2 * 10^10 and needs 64 bits. Reducing it modulo the length
            // first keeps the angle within one turn, where the sine and cosine lose no digits.
            return std::polar(1.0, -2 * std::numbers::pi * (int64_t{x + y} * point % length) / length);
        });
    };
    // The place counts floats from the first, as if rows followed each other without gaps. Complex
    // lines pass 2 * point to reach a real part.
    const auto setPoint = [](const Picture<float>& line, int place) {
        std::fill_n(&line.at(0, 0), line.width * line.height, 0.f);
        (&line.at(0, 0))[place] = 1;
    };
    for (const OvkSize2D size : {OvkSize2D{1 << 18, 1}, {1, 1 << 18}, {78787, 1}})
        withDftPlan(false, size, ovkFftScaleInv, false, [&](auto plan, uint8_t* buffer) {
            const Picture<float> line(2 * size.width, size.height);
            setPoint(line, 2 * point);
            // Must be taken before the transform in place overwrites the line.
            const Grid original = complexGrid(line);
            ASSERT_EQ(ovkiDFTFwd_CToC_32fc_C1IR(pairs(line), line.step, plan, buffer), ovkOk);
            EXPECT_LT(error(complexGrid(line), wave(size)), 2e-6);
            ASSERT_EQ(ovkiDFTInv_CToC_32fc_C1IR(pairs(line), line.step, plan, buffer), ovkOk);
            EXPECT_LT(error(complexGrid(line), original), 2e-6);
        });
    withFftPlan(true, {1 << 19, 1}, ovkFftScaleInv, [&](auto plan, uint8_t* buffer) {
        const Picture<float> line(1 << 19, 1);
        setPoint(line, point);
        ASSERT_EQ(ovkiFFTFwd_RToPack_32f_C1IR(line, line.step, plan, buffer), ovkOk);
        EXPECT_LT(error(channelOf(line), packed(wave({1 << 19, 1}))), 2e-6);
    });
}

// These rows are transformed where they lie, and the first lies at an odd address.
TEST(Fourier, TheLongestRowsTakeAStepThatSplitsAFloat) {
    // A row takes 2^18 * 8 = 2097152 bytes.
    constexpr int width = 1 << 18, rowBytes = width * sizeof(Ovk32fc);
    const Picture<float> src(2 * width, 2), wanted(2 * width, 2);
    const Picture<uint8_t> dst(rowBytes, 2, 1);
    withFftPlan(false, {width, 2}, ovkFftScaleInv, [&](auto plan, uint8_t* buffer) {
        for (const auto transform : {ovkiFFTFwd_CToC_32fc_C1R, ovkiFFTInv_CToC_32fc_C1R}) {
            // The same transform into ordinary floats gives the bytes to expect; memcmp then
            // compares without reading a float at an odd address.
            ASSERT_EQ(transform(pairs(src), src.step, pairs(wanted), wanted.step, plan, buffer), ovkOk);
            ASSERT_EQ(transform(pairs(src), src.step, (Ovk32fc*)&dst.at(0, 0), dst.step, plan, buffer), ovkOk);
            for (int y = 0; y < 2; ++y) EXPECT_EQ(std::memcmp(&dst.at(0, y), &wanted.at(0, y), rowBytes), 0) << y;
        }
    });
}

// The lambdas do nothing: the work lies in the helpers, whose Init has to stay within blocks of
// the reported sizes. Plans are therefore not put on the heap here.
TEST(Fourier, EveryPlanFitsItsMemory) {
    for (const bool isReal : {false, true}) {
        for (int side = 1; side <= 700; ++side)
            for (const OvkSize2D size : {OvkSize2D{side, side}, {side, 1}})
                withDftPlan(isReal, size, 8, false, [](auto...) {});
        for (int side = 1; side <= 1 << 20; side *= 2)
            for (const OvkSize2D size : {OvkSize2D{side, side}, {side, 1}})
                withFftPlan(isReal, size, 8, [](auto...) {});
    }
}

TEST(Fourier, ReportsItsSizes) {
    EXPECT_EQ(fftSizes(true, 10, 10), (Reported{18816, 0, 73856}));
    EXPECT_EQ(dftSizes(true, {1920, 1080}), (Reported{41600, 32896, 78016}));
    EXPECT_EQ(dftSizes(false, {17, 53}), (Reported{5952, 3968, 6912}));
    // The largest prime that a multiple of 4 may have, the next, and the first that no other length may have.
    EXPECT_EQ(dftSizes(false, {4 * 149, 1}), (Reported{9088, 4928, 9792}));
    // Eight points more than 596 raise the plan from 9088 to 30656 bytes, so these lines pin the
    // length at which the library changes its method.
    EXPECT_EQ(dftSizes(false, {4 * 151, 1}), (Reported{30656, 45696, 31296}));
    EXPECT_EQ(dftSizes(false, {2 * 53, 1}), (Reported{8256, 7040, 6592}));

    // A single row shows the share of its width.
    const struct {
        int order;
        Reported complex, real;
    } shares[] = {{5, {256, 0, 0}, {384, 0, 0}},
                  {6, {960, 0, 576}, {512, 0, 0}},
                  {7, {1536, 0, 1088}, {1472, 0, 576}},
                  {11, {18816, 2176, 16448}, {17792, 2176, 8256}},
                  {18, {1442176, 262272, 131136}, {2228608, 262272, 1048640}},
                  {19, {2364288, 524416, 262208}, {1460608, 524416, 131136}}};
    for (const auto& [order, complex, real] : shares) {
        // Scratch is the same for complex and real plans. It grows by 64 only if there is any:
        // 2176 becomes 2240 at order 11, and 0 stays 0 at order 5.
        const int scratch = real.scratch ? real.scratch + 64 : 0;
        // At order 5 the plan takes 256 + 384 = 640 bytes, and the buffer, having no share of its
        // own, takes 64 + 64 = 128.
        EXPECT_EQ(fftSizes(false, order, 0), (Reported{complex.plan + 384, scratch, std::max(complex.buffer, 64) + 64}))
            << order;
        // A real buffer also grows by 16 bytes a column: at order 5 it is 0 + 512 + 64 = 576.
        EXPECT_EQ(fftSizes(true, order, 0), (Reported{real.plan + 640, scratch, real.buffer + (16 << order) + 64}))
            << order;
    }
    EXPECT_EQ(fftSizes(false, 28, 0), (Reported{1078235520 + 384, 268435584 + 64, 131136 + 64}));

    // A plan on the heap may ask for less than GetSize reports: 17 x 53 needs 5632 here against
    // 6912 above.
    const struct {
        OvkSize2D size;
        int buffer;
    } onHeap[] = {{{17, 53}, 5632}, {{17, 1}, 264},    {{18, 1}, 336},     {{34, 1}, 600},
                  {{212, 1}, 3584}, {{1156, 1}, 9984}, {{2310, 1}, 18672}, {{19652, 1}, 157952}};
    for (const auto& [size, expected] : onHeap)
        withDftPlan(false, size, 8, true, [expected = expected](auto plan, uint8_t*) {
            int bytes = 0;
            ovkiDFTGetBufSize_C_32fc(plan, &bytes);
            EXPECT_EQ(bytes, expected);
        });
}

// Most calls are wrong in more than one way, so the status shows which check comes first. Changing
// the order of checks in the library breaks this test even if each check remains.
TEST(Fourier, RefusesPlansInOrder) {
    int n;
    OvkFftPlan2D* fft = nullptr;
    OvkDftPlan2D* dft = nullptr;
    const ExactMemory memory(4096);
    EXPECT_EQ(ovkiFFTGetSize_R_32f(31, 0, 3, 0, &n, nullptr, &n), ovkErrNullPointer);
    EXPECT_EQ(ovkiFFTGetSize_R_32f(-1, 0, 3, 0, &n, &n, &n), ovkErrFftOrder);
    // An order that is too large is reported only after the flag, while the negative order above
    // comes before it.
    EXPECT_EQ(ovkiFFTGetSize_R_32f(29, 31, 3, 0, &n, &n, &n), ovkErrFftScaleFlag);
    EXPECT_EQ(ovkiFFTGetSize_R_32f(29, 0, 1, 0, &n, &n, &n), ovkErrFftOrder);
    EXPECT_EQ(ovkiFFTGetSize_C_32fc(0, 25, 1, 0, &n, &n, &n), ovkErrFftOrder);
    EXPECT_EQ(ovkiFFTInit_C_32fc(0, 31, 3, 0, nullptr, nullptr), ovkErrFftOrder);
    // Order 11 needs scratch, and its absence is noticed before the height is found too large.
    // With the orders swapped, as in the next call, the width is refused first.
    EXPECT_EQ(ovkiFFTInit_C_32fc(11, 29, 1, 0, memory, nullptr), ovkErrNullPointer);
    EXPECT_EQ(ovkiFFTInit_C_32fc(29, 11, 1, 0, memory, nullptr), ovkErrFftOrder);
    EXPECT_EQ(ovkiFFTInitAlloc_R_32f(&fft, 0, 31, 3, 0), ovkErrFftOrder);
    EXPECT_EQ(ovkiFFTInitAlloc_R_32f(&fft, 27, 0, 1, 0), ovkErrFftOrder);
    EXPECT_EQ(ovkiDFTGetSize_C_32fc({1, 0}, 3, 0, &n, &n, &n), ovkErrSize);
    EXPECT_EQ(ovkiDFTGetSize_C_32fc({1 << 29, 1}, 1, 0, &n, &n, &n), ovkErrFftOrder);
    EXPECT_EQ(ovkiDFTGetSize_C_32fc({(1 << 26) + 1, 1}, 1, 0, &n, &n, &n), ovkErrSize);
    EXPECT_EQ(ovkiDFTInitAlloc_R_32f(&dft, {INT_MAX, 1}, 0, 0), ovkErrFftScaleFlag);
    EXPECT_EQ(ovkiDFTInitAlloc_R_32f(&dft, {1, 1 << 25}, 1, 0), ovkErrSize);
    const NoMemory none;
    EXPECT_EQ(ovkiDFTInitAlloc_R_32f(&dft, {5, 5}, 1, 0), ovkErrNoMemory);
    // A refused InitAlloc must not leave a pointer that a caller might free.
    EXPECT_TRUE(!fft && !dft);
}

TEST(Fourier, KnowsItsPlans) {
    const ExactMemory plan(4096);
    const Picture<float> image(4, 4);
    int n;
    // A 4 x 4 plan needs no scratch, so null is accepted.
    ASSERT_EQ(ovkiDFTInit_R_32f({4, 4}, 1, 0, plan, nullptr), ovkOk);
    EXPECT_EQ(ovkiDFTGetBufSize_C_32fc(plan, &n), ovkErrObjectMismatch);
    EXPECT_EQ(ovkiDFTFree_C_32fc(plan), ovkErrObjectMismatch);
    // The kind of plan is checked before the image pointer. The next two calls use the right
    // family and show that the pointer comes before the step.
    EXPECT_EQ(ovkiFFTFwd_RToPack_32f_C1IR(nullptr, 0, plan, nullptr), ovkErrObjectMismatch);
    EXPECT_EQ(ovkiDFTFwd_RToPack_32f_C1IR(nullptr, 0, plan, nullptr), ovkErrNullPointer);
    EXPECT_EQ(ovkiDFTFwd_RToPack_32f_C1IR(image, 0, plan, nullptr), ovkErrStep);
    {
        // Without a buffer the transform allocates one, so here it must report the failure.
        const NoMemory none;
        EXPECT_EQ(ovkiDFTFwd_RToPack_32f_C1IR(image, image.step, plan, nullptr), ovkErrNoMemory);
    }
    // Neither a failed Init nor Free leaves a plan behind.
    EXPECT_EQ(ovkiDFTInit_R_32f({4, 17}, 1, 0, plan, nullptr), ovkErrNullPointer);
    // The failed Init also ended the 4 x 4 plan that this memory held before.
    EXPECT_EQ(ovkiDFTGetBufSize_R_32f(plan, &n), ovkErrObjectMismatch);
    ASSERT_EQ(ovkiFFTInit_C_32fc(2, 2, 1, 0, plan, nullptr), ovkOk);
    EXPECT_EQ(ovkiFFTFree_C_32fc(plan), ovkOk);
    // The memory belongs to the test, so looking at the plan again after Free is allowed.
    EXPECT_EQ(ovkiFFTFree_C_32fc(plan), ovkErrObjectMismatch);
    OvkFftPlan2D* allocated;
    ASSERT_EQ(ovkiFFTInitAlloc_R_32f(&allocated, 2, 2, 1, 0), ovkOk);
    EXPECT_EQ(ovkiFFTFwd_RToPack_32f_C1IR(image, image.step, allocated, nullptr), ovkOk);
    EXPECT_EQ(ovkiFFTFree_R_32f(allocated), ovkOk);
}

}  // namespace
