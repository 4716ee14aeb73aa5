// The tables of loads and shuffles that fetch taps.
#include "resize/separable/gather.h"
#include "frame/size.h"

namespace ovk::resizing {
namespace {

// Goes through the bytes of the taps in the order in which they are wanted. It stays at the last pixel.
struct TapBytes {
    const Axis* axis;
    Range columns;
    int pixelBytes;
    const Axis* luma;
    // Carried over between calls: with one tap of 3 bytes, 16 bytes end after the first byte of a
    // sixth pixel.
    int byte = 0;

    void nextColumn() { columns.begin += columns.size() > 1; }

    void next16OfPairs(std::ptrdiff_t (&sources)[16], std::ptrdiff_t origin) {
        const int taps = axis->taps;
        for (int i = 0; i < 16; i += 4 * taps, nextColumn())
            for (int k = 0; k < taps; ++k) {
                const std::ptrdiff_t pair = std::ptrdiff_t{4} * axis->pixel(columns.begin, k) - origin;
                for (int half = 0; half < 2; ++half) {
                    // With two taps a pair takes eight bytes: two each for the first Y, U, the
                    // second Y and V.
                    std::ptrdiff_t* const twoBytes = sources + i + 2 * half * taps + k;
                    twoBytes[0] = std::ptrdiff_t{2} * luma->pixel(2 * columns.begin + half, k) - origin;
                    twoBytes[taps] = pair + 2 * half + 1;
                }
            }
    }

    void next16(std::ptrdiff_t (&sources)[16], std::ptrdiff_t origin) {
        if (luma) return next16OfPairs(sources, origin);
        for (int i = 0; i < 16; i += axis->taps) {
            const std::ptrdiff_t first = std::ptrdiff_t{axis->index[columns.begin]} * pixelBytes + byte - origin;
            // Written first, because with one tap both lines set the same element and the first
            // tap has to stay.
            sources[i + axis->taps - 1] = first + pixelBytes;  // of one or two taps
            sources[i] = first;
            if (++byte == pixelBytes) byte = 0, nextColumn();
        }
    }
};

// Relies on source pixels that never fall along the axis, so that the outer columns bound the
// rest.
Span bytesUnder(const Axis& axis, std::ptrdiff_t pixelBytes) {
    return {axis.firstPixel(0) * pixelBytes, axis.lastPixel(axis.count - 1) * pixelBytes + pixelBytes};
}

}  // namespace

ByteGather::ByteGather(const Axis& axis, Range wanted, int pixelBytes, const Axis* luma)
    : readable(bytesUnder(axis, pixelBytes)) {
    if (luma) {
        const Span ofLuma = bytesUnder(*luma, 2);
        readable = {std::min(readable.begin, ofLuma.begin), std::max(readable.end, ofLuma.end)};
    }
    const int bytesPerColumn = pixelBytes * axis.taps;
    const int bytes = std::min(wanted.size(), mostVectors * 16 / bytesPerColumn) * bytesPerColumn;
    const TapBytes start{&axis, wanted, pixelBytes, luma};
    for (TapBytes walk = start; vectors * 16 < bytes && (vectors + 1) * loads <= mostLoads;) {
        std::ptrdiff_t sources[16];
        walk.next16(sources, readable.begin);
        // Each vector owns `loads` entries of the tables, so a larger number moves them all and
        // the walk starts over.
        if (tableVector(sources)) ++vectors;
        else ++loads, vectors = 0, walk = start;
    }
    // Of 5000 columns of 3 bytes and one tap, 512 vectors hold 2730 if two loads are enough; that
    // becomes 2720, in 510 vectors.
    width = std::min(vectors * 16, bytes) / bytesPerColumn;
    if (width < wanted.size()) width -= width % 16;  // whole vectors of every kind of pixel
    vectors = dividedUp(width * bytesPerColumn, 16);
}

// Each load begins at the lowest byte that is still missing. Returns whether they are enough.
bool ByteGather::tableVector(const std::ptrdiff_t (&sources)[16]) {
    // No load may reach past the readable bytes. If there are fewer than 16, run() pads a copy,
    // which is read from 0.
    const std::ptrdiff_t lastLoad = std::max<std::ptrdiff_t>(readable.end - readable.begin - 16, 0);
    // For the bytes 0, 2 and so on to 30, a load at 0 reaches 14 and the next begins at 16, so one
    // load fails.
    std::ptrdiff_t missing = *std::min_element(sources, sources + 16), offset = 0;
    for (int k = vectors * loads; k < (vectors + 1) * loads; ++k) {
        // A load to spare repeats the last offset; its bytes are fetched twice, which the OR in
        // run() doesn't notice.
        if (missing != PTRDIFF_MAX) offset = std::min(missing, lastLoad);
        missing = PTRDIFF_MAX;
        int8_t order[16];
        for (int i = 0; i < 16; ++i) {
            const std::ptrdiff_t place = sources[i] - offset;
            // As size_t a negative place is huge, so it fails too. The shuffle makes 0 of -1,
            // which leaves the OR to the other loads.
            order[i] = std::size_t(place) < 16 ? int8_t(place) : -1;
            missing = std::min(missing, place >= 16 ? sources[i] : PTRDIFF_MAX);
        }
        offsets[k] = offset, orders[k] = load(order);
    }
    return missing == PTRDIFF_MAX;
}

}  // namespace ovk::resizing
