// Every pixel from the position that two maps give for it.
#include <q3/geometry/remap.h>

#include "frame/arguments.h"
#include "geometry/sampling/sampler.h"

namespace ovk::geometry {
namespace {

// The two maps of a remap. For the destination pixel at (column, row), x holds the source column
// and y the source row at that same place. Each map has its own step, but both share one size.
template <class Real> struct Maps {
    Image<const Real> x, y;
    // Also the size of the destination: remap gets no other, so it decides how many pixels are
    // written.
    OvkSize2D size;
};

// Coordinates are sampled in fours, and a row that doesn't end with one ends with a copy of its last block.
template <class Real> struct LastBlock {
    // Room for a whole block. A count that needs filling is at most 255, so the filled one never
    // exceeds 256.
    alignas(16) Real coordinates[blockSize];

    // The result points into this object and holds until the next copy, which is why the columns
    // and the rows each need a LastBlock of their own. The count must be at least 1, as the last
    // coordinate is read back.
    const Real* copy(const Real* first, int count) {
        std::memcpy(coordinates, first, count * sizeof(Real));  // a map may begin at any address
        // -count & 3 is what is missing to a multiple of four: a count of 5 gives 3, so places 5
        // to 7 repeat the coordinate at 4.
        std::fill_n(coordinates + count, -count & 3, coordinates[count - 1]);
        return coordinates;
    }
};

// One sampler serves the whole image, since its tables and block buffers depend on the sampling
// and not on the row.
template <class Real> void sampleMaps(const Sampling& sampling, const Maps<Real>& maps) {
    Sampler<Real> sampler(sampling);
    LastBlock<Real> lastColumns, lastRows;
    for (int y = 0; y < maps.size.height; ++y)
        for (int64_t x = 0; x < maps.size.width; x += blockSize) {
            const Real *columns = maps.x.line(y) + x, *rows = maps.y.line(y) + x;
            // A width of 601 gives blocks of 256, 256 and 89.
            const int count = int(std::min<int64_t>(blockSize, maps.size.width - x));
            // Only the last block of a row can get here, as 256 is a multiple of four. Read in
            // place, its last four would reach beyond the row of the map. The count passed on
            // stays the true one.
            if (count % 4) columns = lastColumns.copy(columns, count), rows = lastRows.copy(rows, count);
            sampler.sampleAt(columns, rows, x, y, count);
        }
}

// Compares whole values, so an unknown flag left in the number makes it fail. The smooth edge flag
// has to be taken off before.
bool isMethod(OvkInterpolation method) {
    return method == ovkInterpNearest || method == ovkInterpLinear || method == ovkInterpCubic ||
           method == ovkInterpCubicB0C05 || method == ovkInterpLanczos;
}

// The body behind every entry point, built once for float maps and once for double ones. The order
// of the checks decides which result a call with several bad arguments gets, and no pixel is
// written before all have passed.
template <class Real>
[[gnu::noinline]] OvkResult remap(const Raster& src, OvkSize2D srcSize, OvkRect2D srcRoi, const Maps<Real>& maps,
                                  const Raster& dst, OvkInterpolation interpolation) {
    const OvkInterpolation asked = interpolation & ~ovkInterpSmoothEdge;
    if (anyNull(src.address, dst.address, maps.x.data, maps.y.data)) return ovkErrNullPointer;
    if (isEmpty(srcSize) || !isRegion(srcRoi) || isEmpty(maps.size)) return ovkErrSize;
    if (!isMethod(asked)) return ovkErrInterpolation;
    if (std::min({src.step, dst.step, maps.x.step, maps.y.step}) < 1) return ovkErrStep;
    // The region may reach over the edge of the image, and only the common part counts.
    const Box region = boxOf(srcRoi).cutTo(boxOf(srcSize));
    if (region.isEmpty()) return ovkWarnSrcRoiOutside;
    // Tested after the region, so a call whose region misses the image gets the warning even if a
    // plane is missing.
    if (src.lacksPlane() || dst.lacksPlane()) return ovkErrNullPointer;

    // Judged by the whole image and not by the region, because a window may take in pixels outside
    // the region.
    const OvkInterpolation method = methodThatFits(asked, srcSize);
    const Arithmetic arithmetic = interpolation & ovkInterpSmoothEdge ? Arithmetic::smoothRemap : Arithmetic::remap;
    // The final true is `clips`: only positions within the region are sampled.
    sampleMaps({src, dst, srcSize, region, method, arithmetic, true}, maps);
    return ovkOk;
}

}  // namespace
}  // namespace ovk::geometry

using namespace ovk;
using namespace ovk::geometry;

// Real is the type of the maps and T that of the pixels. T and the layout L reach remap only
// through the formats in the two rasters.
#define REMAP(name, T, L, Real)                                                                                     \
    OvkResult name(AddressOf<L, const T> pSrc, OvkSize2D srcSize, int srcStep, OvkRect2D srcRoi, const Real* pxMap, \
                   int xMapStep, const Real* pyMap, int yMapStep, AddressOf<L, T> pDst, int dstStep,                \
                   OvkSize2D dstRoiSize, OvkInterpolation interpolation) {                                          \
        return remap<Real>({formatOf<L, T>, pSrc, srcStep}, srcSize, srcRoi,                                        \
                           {{pxMap, xMapStep}, {pyMap, yMapStep}, dstRoiSize}, {formatOf<L, T>, pDst, dstStep},     \
                           interpolation);                                                                          \
    }

// Integer and float pixels take float maps, and only double pixels take double ones.
REMAP(q3_ovkiRemap_8u_C1R, uint8_t, C1, float)
REMAP(q3_ovkiRemap_8u_C3R, uint8_t, C3, float)
REMAP(q3_ovkiRemap_8u_C4R, uint8_t, C4, float)
REMAP(q3_ovkiRemap_8u_AC4R, uint8_t, AC4, float)
REMAP(q3_ovkiRemap_8u_P3R, uint8_t, P3, float)
REMAP(q3_ovkiRemap_8u_P4R, uint8_t, P4, float)
REMAP(q3_ovkiRemap_16u_C1R, uint16_t, C1, float)
REMAP(q3_ovkiRemap_16u_C3R, uint16_t, C3, float)
REMAP(q3_ovkiRemap_16u_C4R, uint16_t, C4, float)
REMAP(q3_ovkiRemap_16u_AC4R, uint16_t, AC4, float)
REMAP(q3_ovkiRemap_16u_P3R, uint16_t, P3, float)
REMAP(q3_ovkiRemap_16u_P4R, uint16_t, P4, float)
REMAP(q3_ovkiRemap_16s_C1R, int16_t, C1, float)
REMAP(q3_ovkiRemap_16s_C3R, int16_t, C3, float)
REMAP(q3_ovkiRemap_16s_C4R, int16_t, C4, float)
REMAP(q3_ovkiRemap_16s_AC4R, int16_t, AC4, float)
REMAP(q3_ovkiRemap_16s_P3R, int16_t, P3, float)
REMAP(q3_ovkiRemap_16s_P4R, int16_t, P4, float)
REMAP(q3_ovkiRemap_32f_C1R, float, C1, float)
REMAP(q3_ovkiRemap_32f_C3R, float, C3, float)
REMAP(q3_ovkiRemap_32f_C4R, float, C4, float)
REMAP(q3_ovkiRemap_32f_AC4R, float, AC4, float)
REMAP(q3_ovkiRemap_32f_P3R, float, P3, float)
REMAP(q3_ovkiRemap_32f_P4R, float, P4, float)
REMAP(q3_ovkiRemap_64f_C1R, double, C1, double)
REMAP(q3_ovkiRemap_64f_C3R, double, C3, double)
REMAP(q3_ovkiRemap_64f_C4R, double, C4, double)
REMAP(q3_ovkiRemap_64f_AC4R, double, AC4, double)
REMAP(q3_ovkiRemap_64f_P3R, double, P3, double)
REMAP(q3_ovkiRemap_64f_P4R, double, P4, double)
