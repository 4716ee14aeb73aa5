// The antialiased resize: source rows are filtered along their length, a weave at a time, into a ring that holds those
// of one destination row; then the ring is filtered down its columns.
#include <bit>
#include <functional>

#include "frame/pixel.h"
#include "frame/ring.h"
#include "resize/factors/antialiasrows.h"
#include "resize/factors/shrink.h"
#include "resize/separable/passes.h"
#include "resize/weave/weave.h"
#include "vector/orders.h"

namespace ovk::resizing {
namespace {

constexpr int stripLength = 768;  // elements that go through the cache together

template <class T> class Antialiasing {
    using Real = RealOf<T>;
    // A weave takes as many rows as a vector has numbers, so that one vector holds the same
    // element of all of them.
    static constexpr int wovenHeight = lanes<Real>, blockLength = vectorsInBlock * lanes<Real>;

public:
    Antialiasing(const Planes<T>& planes, const Mapping& mapping)
        : x(mapping.x, mapping.word),
          y(mapping.y, mapping.word),
          size{mapping.x.pixels.size(), mapping.y.pixels.size()},
          srcHeight(mapping.y.srcLength),
          layout(planes.layout),
          ratio(mapping.x.inverseFactor()) {}

    bool fits() const { return x.fits() && y.fits() && rowLength().fits() && wovenRoom().fits(); }
    // Must stay in step with prepare(): what is taken there is counted here, with 16 bytes of
    // alignment for each piece. The strip's sums count as stripLength vectors, which are
    // stripLength * wovenHeight numbers.
    Size bytes() const {
        const Size tables =
            Size(size.width) * sizeof(FilterWindow) + (Size(size.width) * x.slots() + y.slots()) * sizeof(Real);
        const Size rows = rowLength() * (ringHeight() * sizeof(Real) + sizeof(T)) + Size(y.slots()) * sizeof(Real*);
        constexpr int forAlignment = 8 * 16;  // of the eight pieces
        return tables + rows + (wovenRoom() + stripLength) * sizeof(Vec<Real>) + forAlignment;
    }

    void prepare(Workspace memory) {
        windows = memory.take<FilterWindow>(size.width);
        xWeights = memory.take<Real>(std::ptrdiff_t{size.width} * x.slots());
        yWeights = memory.take<Real>(y.slots());
        taps = memory.take<const Real*>(y.slots());
        woven = memory.take<Vec<Real>>(wovenRoom().value());
        sums = memory.take<Real>(stripLength * wovenHeight);
        withAlpha = memory.take<T>(rowLength().value());
        ring = {memory.take<Real>(rowLength().value() * ringHeight()), rowLength().value(), int(ringHeight())};
        // The last block of a row is read beyond its pixels.
        for (int i = 0; i < ring.count; ++i) std::fill_n(ring.slot(i) + ring.stride - blockLength, blockLength, Real{});

        // Grows from the first column whose slots all lie in the source to the last. If columns 2
        // to 7 are such, it ends as {2, 8}. If there are none it stays {0, 0}, and the last call
        // in filterWoven() takes the whole row as edge.
        inner = {0, 0};
        for (int i = 0; i < size.width; ++i) {
            windows[i] = x.window(i);
            x.weigh(i, windows[i], xWeights + std::ptrdiff_t{i} * x.slots());
            if (!x.isAtEdge(windows[i])) inner = {inner.size() ? inner.begin : i, i + 1};
        }
        passes = stripPasses<Real>(layout, x.slots(), std::is_same_v<T, float>);
    }

    // `filtered` is the next source row to go into the ring. It only moves forward, so a source
    // row is filtered once, however many destination rows use it. Rows past the last window are
    // never read, as `end` cuts the last weave short.
    void resize(Image<const T> src, Image<T> dst) const {
        const auto lastRowOf = [&](FilterWindow window) { return y.pixelAt(window.first + y.slots() - 1); };
        const int end = lastRowOf(y.window(size.height - 1)) + 1;
        int filtered = y.pixelAt(y.window(0).first);
        for (int row = 0; row < size.height; ++row) {
            const FilterWindow window = y.window(row);
            while (filtered <= lastRowOf(window)) {
                const int count = std::min(wovenHeight, end - filtered);
                filterWoven(src, filtered, count);
                filtered += count;
            }
            y.weigh(row, window, yWeights);
            // Positions outside the image are clamped, so several taps may point to the same ring
            // row: with a window from -2 on, the first three are all row 0.
            for (int k = 0; k < y.slots(); ++k) taps[k] = ring.slot(y.pixelAt(window.first + k));
            // Where alpha is kept, the row is finished aside and only its colours are copied,
            // since the blocks written by blend() cover all channels.
            T* const to = layout.keepsAlpha ? withAlpha : dst.line(row);
            // blend() runs over all slots, with weight 0 beyond the window, while blendAtEdge()
            // stops at the window's count. They also round differently, so they can't replace each
            // other.
            if (y.isAtEdge(window)) blendAtEdge(to, window.count);
            else blend(to);
            if (layout.keepsAlpha) copyColours(dst.line(row), withAlpha, size.width);
        }
    }

private:
    Size rowLength() const { return roundUp(Size(size.width) * layout.channels, blockLength); }
    // Clamped taps repeat rows, so no more than srcHeight different ones are needed at once. The
    // last weave may run wovenHeight - 1 rows ahead of the window. With 5 slots and weaves of 4,
    // rows 0 to 4 need two weaves, and the ring of 8 still holds row 0 when row 7 comes in.
    int64_t ringHeight() const { return int64_t{std::min(y.slots(), srcHeight)} + wovenHeight - 1; }
    // A strip holds the slots of a few columns at least.
    Size wovenRoom() const { return larger(stripLength, Size(x.slots()) * 2 * layout.channels); }

    void filterWoven(Image<const T> src, int top, int count) const {
        const auto from = wovenRowsOf<wovenHeight>(src.from(0, top), count);
        WovenRows<Real, wovenHeight> to;
        // In a short weave the spare lanes go to the slot of its last row, so that they touch no
        // other row of the ring.
        for (int r = 0; r < wovenHeight; ++r) to[r] = ring.slot(top + std::min(r, count - 1));
        // Only whole steps go to the pass for steps. With inner columns 2 to 12 and a step of 4,
        // columns 2 to 9 go in steps and 10 to 12 alone.
        const int stepsEnd = inner.end - inner.size() % passes.step;
        filterColumns(from.data(), to, {0, inner.begin}, passes.edge);
        filterColumns(from.data(), to, {inner.begin, stepsEnd}, passes.inSteps);
        filterColumns(from.data(), to, {stepsEnd, inner.end}, passes.alone);
        filterColumns(from.data(), to, {inner.end, size.width}, passes.edge);
    }

    [[gnu::noinline]] void filterColumns(const T* const* from, WovenRows<Real, wovenHeight> to, Range columns,
                                         StripPass<Real> pass) const {
        // The first pixels of neighbouring windows jump by one more where they pass 0.
        const double spare = double(wovenRoom().value() / layout.channels - x.slots() - 2);
        // As many columns as the weave has room for, and no more than the sums have. With one
        // channel, 7 slots and a ratio of 3, (768 - 7 - 2) / 3 gives 253 columns. With 3 slots and
        // a ratio of 0.5 it would be 1526, which is cut to 768.
        const int perStrip = int(std::clamp<double>(spare / ratio, 1, stripLength / layout.channels));
        for (int i = columns.begin, count; i < columns.end; i += count) {
            count = std::min(perStrip, columns.end - i);
            // Both ends are clamped to the image, so only real pixels are woven. The edge pass
            // needs them to repeat the outermost pixels itself.
            const int64_t left = x.pixelAt(windows[i].first),
                          right = x.pixelAt(windows[i + count - 1].first + x.slots() - 1);
            weaveRows(woven, from, left * layout.channels, int(right + 1 - left) * layout.channels);
            const Real* const weights = xWeights + std::ptrdiff_t{i} * x.slots();
            // The place is counted from the start of the range, not of the strip, so that even and
            // odd columns keep alternating where one strip follows another.
            pass(reinterpret_cast<Vec<Real>*>(sums),
                 {windows + i, weights, count, x.slots(), i - columns.begin, woven, left, right});
            WovenRows<Real, wovenHeight> at = to;
            for (Real*& row : at) row += i * layout.channels;
            storeWoven(at, count * layout.channels, false, sums, std::identity{});
        }
    }

    // Tap by tap.
    [[gnu::noinline, gnu::flatten]] void blend(T* to) const {
        // The pointers and the count are captured as copies, so that no store to the destination
        // can be taken to change them.
        writeBlocks<blockLength>(
            to, size.width * layout.channels, [slots = y.slots(), rows = taps, weights = yWeights](int i) {
                using Sums = WovenPixel<Vec<Real>, vectorsInBlock>;
                const Sums total = leftToRight(slots, [=](std::ptrdiff_t k) {
                    return Sums::of(
                        [=](int v) { return reinterpret_cast<const Vec<Real>*>(rows[k] + i)[v] * weights[k]; });
                });
                return finishBlock<T, ByMode>(std::bit_cast<Parts<Real, blockLength>>(total));
            });
    }

    // Each product is added in doubles, and the sum rounded before the next.
    [[gnu::noinline, gnu::flatten]] void blendAtEdge(T* to, int count) const {
        writeBlocks<blockLength>(to, size.width * layout.channels, [&](int i) {
            Parts<Real, blockLength> total{};
            // Rounding to Real after every product is part of the result. A single sum kept in
            // doubles would differ in the last bits.
            for (int k = 0; k < count; ++k) {
                const auto addProduct = [weight = double{yWeights[k]}](Vec<double> sum, Vec<double> v) {
                    return sum + v * weight;
                };
                total = convert<Real>(eachVector(
                    convert<double>(total), convert<double>(loadBlock<Real, blockLength>(taps[k] + i)), addProduct));
            }
            return finishBlock<T, ByMode>(total);
        });
    }

    const StretchedFilter x, y;
    const OvkSize2D size;
    const int srcHeight;
    const PixelLayout layout;
    const double ratio;

    Range inner;  // the columns whose slots lie in the source
    StripPasses<Real> passes;
    // These point into the workspace and are set by prepare(), which has to run before resize().
    // Though resize() is const, it writes through them, so one engine can't serve two calls at the
    // same time.
    FilterWindow* windows;
    Real *xWeights, *yWeights;  // of all columns, and of one row
    const Real** taps;
    Vec<Real>* woven;
    Real* sums;
    T* withAlpha;
    Ring<Real> ring;
};

}  // namespace

template <class T> OvkResult antialias(const Planes<T>& planes, const Mapping& mapping, Workspace callers) {
    Antialiasing<T> engine(planes, mapping);
    // Comes first, because the sizes that bytes() and prepare() work with are only usable once
    // they are known to fit.
    if (!engine.fits()) return ovkErrSize;
    return withMemory(engine.bytes(), callers, [&](Workspace memory) {
        engine.prepare(memory);
        // Windows and weights depend on the mapping alone, so one preparation serves all planes.
        // The ring is filled anew for each plane.
        for (int i = 0; i < planes.count; ++i) engine.resize(planes.source(i), planes.rectangle(i, mapping));
    });
}

template OvkResult antialias(const Planes<uint8_t>&, const Mapping&, Workspace);
template OvkResult antialias(const Planes<uint16_t>&, const Mapping&, Workspace);
template OvkResult antialias(const Planes<int16_t>&, const Mapping&, Workspace);
template OvkResult antialias(const Planes<float>&, const Mapping&, Workspace);
template OvkResult antialias(const Planes<double>&, const Mapping&, Workspace);

}  // namespace ovk::resizing
