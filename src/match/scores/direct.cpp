// Coefficients without tiles, a row at a time: from the sums of the products, of the windows' values and of their
// squares. Those of bytes are exact; of floats, every order of additions here is part of the result.
#include "filter/taps/terms.h"
#include "match/scores/scores.h"
#include "vector/root.h"

namespace ovk::match {
namespace {

constexpr int longestRow = 64;
constexpr int piece = 256;  // columns of the template at a time
constexpr int slab = 32;    // rows of results at a time

template <class Sample> using SumOf = std::conditional_t<std::is_integral_v<Sample>, int32_t, Sample>;

// run(first, count) for the pieces of a row of the template.
void inPieces(int width, const auto& run) {
    for (int first = 0; first < width; first += piece) run(first, std::min(width - first, piece));
}

// Part of a row, copied so that vectors may reach beyond it.
template <class Sample> struct Stretch {
    alignas(16) Sample samples[piece + longestRow + lanes<Sample>] = {};

    const Sample* read(const ChannelReader<Sample>& image, int x, int y, int count) {
        image(samples, count, {x, y}, 0);
        return samples;
    }
};

// Adds `count` taps to the correlations of 16 places. Even and odd places take their pairs from rows one apart.
void addProducts(int32_t* sums, const int16_t* samples, const int16_t* taps, int count) {
    Vec<int32_t> even[2]{}, odd[2]{};
    for (int t = 0; t < count; t += 2) {
        const Vec<int16_t> pair = (Vec<int16_t>)all(loadAs<int32_t>(taps + t));
        for (int v = 0; v < 2; ++v) {
            even[v] += multiplyPairs(load(samples + 8 * v + t), pair);
            odd[v] += multiplyPairs(load(samples + 8 * v + t + 1), pair);
        }
    }
    for (int v = 0; v < 2; ++v, sums += 8) {
        store(sums, load(sums) + interleaveLow(even[v], odd[v]));
        store(sums + 4, load(sums + 4) + interleaveHigh(even[v], odd[v]));
    }
}

// Floats go in groups of four taps and a shorter one, doubles one by one.
template <std::floating_point Real> void addProducts(Real* sums, const Real* samples, const Real* taps, int count) {
    constexpr int vectors = 16 / lanes<Real>;
    Vec<Real> block[vectors];
    for (int v = 0; v < vectors; ++v) block[v] = load(sums + v * lanes<Real>);
    const auto addGroup = [&](int t, const auto& form) {
        const Real* const group = inRegister(samples + t);
#pragma GCC unroll 8
        for (int v = 0; v < vectors; ++v)
            block[v] =
                asWritten(form(block[v], [&](int k) { return load(group + v * lanes<Real> + k) * taps[t + k]; }));
    };
    int t = 0;
    if constexpr (std::is_same_v<Real, float>) {
        for (; t + 4 <= count; t += 4)
            addGroup(t, [](auto sum, auto p) { return (p(1) + p(2)) + (p(3) + (sum + p(0))); });
        if (count - t == 3) addGroup(t, [](auto sum, auto p) { return (p(1) + p(2)) + (sum + p(0)); }), t = count;
    }
    for (; t < count; ++t) addGroup(t, [](auto sum, auto p) { return sum + p(0); });
    for (int v = 0; v < vectors; ++v) store(sums + v * lanes<Real>, block[v]);
}

// The sums of the products for a slab of results, whose rows share the copies of the source's.
template <class Sample> class Correlations {
public:
    SumOf<Sample> rows[slab][longestRow];

    void sum(const Matching<Sample>& call, int top, int height) {
        const OvkSize2D size = call.placements.kernel;
        const int count = call.placements.result.width;
        std::memset(rows, 0, height * sizeof rows[0]);
        for (int row = 0; row < height + size.height - 1; ++row)
            inPieces(size.width, [&](int first, int width) {
                source.read(call.src, first, top + row, width + count - 1);
                for (int y = std::max(row - size.height + 1, 0); y <= std::min(row, height - 1); ++y) {
                    taps.read(call.pattern, first, row - y, width);
                    taps.samples[width] = 0;  // the partner of an odd tap
                    for (int x = 0; x < count; x += 16)
                        addProducts(rows[y] + x, source.samples + x, taps.samples, width);
                }
            });
    }

private:
    Stretch<Sample> source, taps;
};

// The sums of the windows of one row of results.
template <class Sample> class WindowSums {
public:
    SumOf<Sample> values[longestRow] = {}, squares[longestRow] = {};

    // Of the first row. In a row of eight floats or more only the first four windows are summed by themselves.
    explicit WindowSums(const Matching<Sample>& call)
        : src(call.src), window(call.placements.kernel), count(call.placements.result.width) {
        const int summed = std::is_same_v<Sample, float> && count >= 8 ? 4 : count;
        for (int y = 0; y < window.height; ++y) {
            if constexpr (std::is_integral_v<Sample>) exchangeExactly(-1, y);
            else addInSequence(y, summed);
        }
        if (summed < count) continueFrom(summed);
    }

    void moveDownTo(int y) {
        if constexpr (std::is_integral_v<Sample>) exchangeExactly(y - 1, y + window.height - 1);
        else exchange(y - 1, y + window.height - 1);
    }

private:
    // The first window replaces no row (-1), for which `leaving` still holds zeros.
    void exchangeExactly(int oldRow, int newRow) {
        inPieces(window.width, [&](int first, int width) {
            const Sample* const in = entering.read(src, first, newRow, width + count - 1);
            const Sample* const out =
                oldRow < 0 ? leaving.samples : leaving.read(src, first, oldRow, width + count - 1);
            int value = 0, square = 0;
            for (int t = 0; t < width; ++t) value += in[t] - out[t], square += in[t] * in[t] - out[t] * out[t];
            for (int x = 0; x < count; ++x) {
                values[x] += value, squares[x] += square;
                const int a = in[x + width] - in[x], b = out[x + width] - out[x];
                value += a - b, square += a * (in[x + width] + in[x]) - b * (out[x + width] + out[x]);
            }
        });
    }

    void addInSequence(int y, int columns) {
        inPieces(window.width, [&](int first, int width) {
            const Sample* const row = entering.read(src, first, y, width + columns - 1);
            for (int x = 0; x < columns; ++x)
                for (int t = 0; t < width; ++t) values[x] += row[x + t], squares[x] += row[x + t] * row[x + t];
        });
    }

    // Every further window is the one before it and their difference.
    void continueFrom(int first) {
        for (int y = 0; y < window.height; ++y) {
            const Sample* const left = leaving.read(src, 0, y, count - 1);
            const Sample* const right = entering.read(src, window.width, y, count - 1);
            for (int x = first; x < count; ++x) {
                const Sample out = left[x - 1], in = right[x - 1];
                values[x] = (values[x] - out) + in;
                squares[x] =
                    x < count / 4 * 4 ? (squares[x] - out * out) + in * in : (in * in - out * out) + squares[x];
            }
        }
        for (int x = first; x < count; ++x) values[x] += values[x - 1], squares[x] += squares[x - 1];
    }

    void exchange(int oldRow, int newRow) {
        const int inFours = count / 4 * 4;
        inPieces(window.width, [&](int first, int width) {
            const Sample* const out = leaving.read(src, first, oldRow, width + count - 1);
            const Sample* const in = entering.read(src, first, newRow, width + count - 1);
            for (int x = 0; x < inFours; x += lanes<Sample>) {
                Vec<Sample> value = load(values + x), square = load(squares + x);
                for (int t = x; t < x + width; ++t) {
                    const Vec<Sample> a = load(in + t), b = load(out + t);
                    value += a - b, square += a * a - b * b;
                }
                store(values + x, value), store(squares + x, square);
            }
            for (int x = inFours; x < count; ++x)
                for (int t = x; t < x + width; ++t)
                    values[x] = (values[x] - out[t]) + in[t],
                    squares[x] = (squares[x] - out[t] * out[t]) + in[t] * in[t];
        });
    }

    const ChannelReader<Sample> src;
    const OvkSize2D window;
    const int count;
    Stretch<Sample> leaving, entering;
};

// The sum of the template and that of its squares. Whole groups of four go into four partial sums, and the rest of a
// row into the first.
template <class Sample> struct TemplateSums {
    double values, squares;
    bool isFlat = true;

    explicit TemplateSums(const Matching<Sample>& call) {
        SumOf<Sample> value[4] = {}, square[4] = {};
        Stretch<Sample> stretch;
        const Sample firstTap = *stretch.read(call.pattern, 0, 0, 1);
        for (int y = 0; y < call.placements.kernel.height; ++y)
            inPieces(call.placements.kernel.width, [&](int first, int width) {
                const Sample* const taps = stretch.read(call.pattern, first, y, width);
                for (int t = 0; t < width; ++t) {
                    const int lane = t < width / 4 * 4 ? t % 4 : 0;
                    value[lane] += taps[t], square[lane] += taps[t] * taps[t];
                    isFlat &= taps[t] == firstTap;
                }
            });
        values = (value[0] + value[2]) + (value[1] + value[3]);
        squares = (square[0] + square[2]) + (square[1] + square[3]);
    }
};

template <class Real> struct Coefficient {
    Real share, mean, norm, flatBelow;  // share is 1 / pixels; mean and norm are the template's
    Real lostShare = 0;                 // floats lose energies below this share of the largest sum of squares

    Vec<Real> energyOf(Vec<Real> sum, Vec<Real> squares) const { return squares - share * sum * sum; }

    Vec<Real> covarianceOf(Vec<Real> sum, Vec<Real> products) const { return products - mean * sum; }

    Vec<Real> from(Vec<Real> covariance, Vec<Real> energy) const {
        return select((Vec<Real>)(flatBelow > energy), Vec<Real>{}, covariance / (exactRoot(energy) * norm));
    }
    Vec<Real> operator()(Vec<Real> products, Vec<Real> sum, Vec<Real> squares) const {
        return from(covarianceOf(sum, products), energyOf(sum, squares));
    }
};

// The same from the exact sums of bytes. Of faint strokes on a white page floats keep little but the rounding of its
// squares. Doubles keep everything: times the number of pixels, the differences of the sums are whole numbers too.
class CoefficientOfBytes {
public:
    CoefficientOfBytes(const Coefficient<float>& inFloats, const TemplateSums<int16_t>& sums, double pixels)
        : inFloats(inFloats), pixels(pixels), templateSum(sums.values) {
        const double square = pixels * sums.squares, contrast = square - templateSum * templateSum;
        faintShare = contrast > 0 ? std::max(0x1p-18, 0x1p-26 * square / contrast) : HUGE_VAL;
        suspectShare = float(faintShare + 0x1p-20);
    }

    Vec<float> operator()(Vec<int32_t> products, Vec<int32_t> values, Vec<int32_t> squares) const {
        const Vec<float> sum = convert<float>(values), rounded = convert<float>(squares);
        Vec<float> covariance = inFloats.covarianceOf(sum, convert<float>(products));
        Vec<float> energy = inFloats.energyOf(sum, rounded);
        if (anyOf(energy < rounded * suspectShare)) [[unlikely]]
            mendFaint(covariance, energy, convert<double>(products), convert<double>(values), convert<double>(squares));
        return inFloats.from(covariance, energy);
    }

private:
    using Doubles = Block<double, 4>;

    void mendFaint(Vec<float>& covariance, Vec<float>& energy, const Doubles& products, const Doubles& values,
                   const Doubles& squares) const {
        Doubles shared, contrast, isFaint;
        for (int half = 0; half < 2; ++half) {
            const Vec<double> sum = part(values, half), square = pixels * part(squares, half);
            part(shared, half) = pixels * part(products, half) - templateSum * sum;
            part(contrast, half) = square - sum * sum;
            part(isFaint, half) = (Vec<double>)(part(contrast, half) < square * faintShare);
        }
        const Vec<float> mask = everySecond<0>((Vec<float>)part(isFaint, 0), (Vec<float>)part(isFaint, 1));
        covariance = select(mask, convert<float>(shared) * inFloats.share, covariance);
        energy = select(mask, convert<float>(contrast) * inFloats.share, energy);
    }

    Coefficient<float> inFloats;
    double pixels, templateSum;
    // A window is faint where its contrast is below this share of its squares: then floats have rounded away too much
    // of it, and the more so the fainter the template is. The other limit has room for the rounding of an energy in
    // floats, which is below 2^-20 of the squares in every mode.
    double faintShare;
    float suspectShare;
};

template <class Sample> auto coefficientFor(const Matching<Sample>& call) {
    constexpr float least = 0x1p-23f;
    const TemplateSums<Sample> sums(call);
    const int64_t pixels = areaOf(call.placements.kernel);
    const double share = 1 / double(pixels), energy = sums.squares - sums.values * sums.values * share;
    // The rounding of a window's sums grows with the samples that are exchanged on its way down.
    const double exchanged = double(call.placements.kernel.width) * call.placements.result.height;
    const float rounding = 0x1p-16f * float(std::max(std::sqrt(exchanged) / 16, 1.));
    float norm = float(std::sqrt(energy > 0 ? energy : 0)), lostShare = rounding * float(sums.squares / energy);
    if (least > norm * norm) norm = std::sqrt(least);
    if (energy < least || sums.isFlat) lostShare = HUGE_VALF;
    const Coefficient<float> inFloats{1 / float(pixels), float(sums.values * share), norm * call.divisor(),
                                      call.givesBytes ? least : least * norm, lostShare};
    if constexpr (std::is_integral_v<Sample>) return CoefficientOfBytes(inFloats, sums, double(pixels));
    else return inFloats;
}

// Under a flat template every window counts as flat.
Coefficient<double> coefficientFor(const Matching<double>& call) {
    const TemplateSums<double> sums(call);
    const double pixels = double(areaOf(call.placements.kernel)), mean = sums.values / pixels;
    const double norm = std::sqrt(std::max(sums.squares - sums.values * mean, 0x1p-104));
    return {1 / pixels, mean, norm, sums.isFlat ? HUGE_VAL : 0x1p-104 * norm};
}

// The coefficients of a row. Returns whether rounding has left enough of every window for them: the sums of all carry
// that of the largest so far.
bool scoreRow(float* scores, int count, const Coefficient<float>& coefficient, const float* products,
              const WindowSums<float>& windows, Vec<float>& largest) {
    Vec<float> highest = largest, least = all(HUGE_VALF);
    const auto score = [&](int x, const auto& at) {
        const Vec<float> values = at(windows.values + x), squares = at(windows.squares + x);
        store(scores + x, coefficient(at(products + x), values, squares));
        highest = max(squares, highest);
        // An empty window becomes NaN, which min leaves out.
        least = min((Vec<float>)(bits(coefficient.energyOf(values, squares)) | bits(squares == 0)), least);
    };
    const int rest = count % lanes<float>;
    for (int x = 0; x < count - rest; x += lanes<float>) score(x, load<float>);
    // Spare lanes repeat a window, since empty ones would divide 0 by 0.
    if (rest > 0) score(count - rest, [=](const float* sums) { return loadSome(sums, rest); });
    highest = max(highest, shuffle<2, 3, 0, 1>(highest));
    largest = max(highest, shuffle<1, 0, 3, 2>(highest));
    return !anyOf(least < max(largest * coefficient.lostShare, all(coefficient.flatBelow)));
}

// To whole numbers from 0 to 255, halves upwards.
constexpr auto roundedUp = [](Vec<float> scores) {
    const Vec<float> held = min(max(scores, Vec<float>{}), all<float>(UINT8_MAX));
    return convert<float>(cutOff(eachVector(convert<double>(held), [](Vec<double> v) { return v + 0.5; })));
};

}  // namespace

bool isForDirectSums(const Placements& placements) {
    constexpr int mostExactPixels = 32511;  // of bytes, in 32 bits
    const bool isWide = placements.kernel.width > 10 && placements.source.width > 44;
    return placements.result.width <= (isWide ? 27 : longestRow) && areaOf(placements.kernel) <= mostExactPixels;
}

template <class Sample> bool scoreDirectly(const Matching<Sample>& call) {
    using Sum = SumOf<Sample>;
    const auto [count, height] = call.placements.result;
    const auto coefficient = coefficientFor(call);
    WindowSums<Sample> windows(call);
    Correlations<Sample> correlations;
    bool isSound = true;
    [[maybe_unused]] Vec<float> largest{};
    for (int y = 0; y < height; ++y) {
        if (y % slab == 0) correlations.sum(call, y, std::min(slab, height - y));
        if (y > 0) windows.moveDownTo(y);

        typename Matching<Sample>::Real scores[longestRow];
        const Sum* const products = correlations.rows[y % slab];
        if constexpr (std::is_same_v<Sample, float>)
            isSound &= scoreRow(scores, count, coefficient, products, windows, largest);
        else
            mapRow(scores, count, coefficient, Row<Sum>{products}, Row<Sum>{windows.values}, Row<Sum>{windows.squares});
        if constexpr (std::is_integral_v<Sample>)
            if (call.givesBytes) mapRow(scores, count, roundedUp, Row<float>{scores});
        call.dst(scores, count, {0, y}, 0);
    }
    // What isn't finite stays in the sums, and would spoil whole tiles.
    for (int x = 0; x < count; ++x) isSound |= !std::isfinite(double(windows.squares[x]));
    return isSound;
}

template bool scoreDirectly(const Matching<int16_t>&);
template bool scoreDirectly(const Matching<float>&);
template bool scoreDirectly(const Matching<double>&);

}  // namespace ovk::match
