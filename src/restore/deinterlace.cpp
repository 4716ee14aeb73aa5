// The odd rows of an interlaced frame, made anew from both fields.
#include <q3/restore/deinterlace.h>

#include "frame/rows.h"
#include "vector/memory.h"

namespace ovk {
namespace {

using Bytes = Vec<uint8_t>;

// a * weightOfA + b * weightOfB
Widened<uint8_t> weighted(Bytes a, int8_t weightOfA, Bytes b, int8_t weightOfB) {
    const Vec<int8_t> weights = interleaveLow(all(weightOfA), all(weightOfB));
    return {multiplyPairs(interleaveLow(a, b), weights), multiplyPairs(interleaveHigh(a, b), weights)};
}
Widened<uint8_t> operator+(Widened<uint8_t> a, Widened<uint8_t> b) { return {a.lo + b.lo, a.hi + b.hi}; }

struct OddRow {
    static constexpr int atOnce = 16;
    // The detail is 8 * own - 4 * up2 - 4 * down2, so its magnitude ends at 8 * 255 = 2040.
    static constexpr int highestDetail = 8 * 255;
    Vec<int16_t> threshold;

    Bytes operator()(Bytes up3, Bytes up2, Bytes up1, Bytes own, Bytes down1, Bytes down2, Bytes down3) const {
        // The weights of the detail add up to 0 and the others to 16, so flat areas keep their
        // value. The sum stays within -2040 and 6120, which 16 bits hold.
        const auto detail = weighted(own, 4, up2, -4) + weighted(own, 4, down2, -4);
        const auto sum = weighted(up3, 1, up1, 7) + weighted(down3, 1, down1, 7) + detail;
        const Vec<int16_t> sixteenth = all<int16_t>(32768 / 16);
        const Bytes value =
            narrowSat(Widened<uint8_t>{multiplyFractions(sum.lo, sixteenth), multiplyFractions(sum.hi, sixteenth)});
        // The masks are narrowed as signed numbers, which keeps -1 as all ones.
        const Bytes isCalm =
            (Bytes)narrowSat(Widened<int8_t>{isBelowThreshold(detail.lo), isBelowThreshold(detail.hi)});
        // Calm pixels are held between up1 and down1; for the others the bounds become 0 and 255.
        // With even rows of 100, own 120 and the other odd rows 100, the detail is 160 and the
        // value 110: a threshold of 200 makes it 100, one of 160 leaves 110.
        return max(min(value, max(up1, down1) | ~isCalm), min(up1, down1) & isCalm);
    }
    Vec<int16_t> isBelowThreshold(Vec<int16_t> detail) const { return (Vec<int16_t>)magnitude(detail) < threshold; }
};

}  // namespace
}  // namespace ovk

using namespace ovk;

OvkResult q3_ovkiDeinterlaceFilterCAVT_8u_C1R(const uint8_t* pSrc, int srcStep, uint8_t* pDst, int dstStep,
                                              uint16_t threshold, OvkSize2D roiSize) {
    if (anyNull(pSrc, pDst)) return ovkErrNullPointer;
    if (roiSize.width < 1 || roiSize.height % 2 != 0 || roiSize.height < 8) return ovkErrSize;
    const Image<const uint8_t> src{pSrc, srcStep};
    const Image<uint8_t> dst{pDst, dstStep};
    // The cap keeps large thresholds from turning negative in 16 bits. At 2041 every pixel is calm
    // already, and at 0 none is.
    const OddRow oddRow{all<int16_t>(std::min<int>(threshold, OddRow::highestDetail + 1))};
    const int rowsInField = roiSize.height / 2;
    // Beyond the top or bottom the nearest row of the same field repeats, so the fields never mix:
    // with 8 rows, even(-1) is row 0 and odd(4) is row 7.
    const auto even = [&](int i) { return src.row(2 * std::clamp(i, 0, rowsInField - 1)); };
    const auto odd = [&](int i) { return src.row(2 * std::clamp(i, 0, rowsInField - 1) + 1); };
    for (int i = 0; i < rowsInField; ++i) {
        copy(dst.line(2 * i), roiSize.width, src.line(2 * i));
        mapRow(dst.line(2 * i + 1), roiSize.width, oddRow, even(i - 1), odd(i - 1), even(i), odd(i), even(i + 1),
               odd(i + 1), even(i + 2));
    }
    return ovkOk;
}
