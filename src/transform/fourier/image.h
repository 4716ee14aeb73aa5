// The Fourier transforms of whole images of any size, on memory that they are handed. The real one also takes doubles:
// one channel, and sides that are powers of two. They check nothing, and the destination may be the source.
//
//     using Transform = fourier::RealTransform<float>;
//     Workspace memory(pBuffer, Transform::tableBytes(size) + Transform::workBytes(size));
//     const Transform transform(size, memory);  // takes its tables
//     transform.forward(tile, spectrum, memory, {.rows = {0, filledRows}});
//
// There and back multiplies by width * height. The spectrum of a real image is packed as ovki/transform/fourier.h says.
//
// The stages, from whole images down to the tables:
//   image.h                         the rows, then the columns, or the other way round
//   corner.h                        from one image to another: the rows together with the first pass of the columns
//   sweep.h                         complex columns where they lie
//   bundleloop.h, bundles.h         all other rows and columns: which make a bundle, and how it is read and written
//   line.h, short.h                 the transform of a bundle; the shortest lines have formulas of their own
//   passes.h, points.h              its passes over working memory, and how many points they take at a time
//   butterflies.h                   the transforms of a few points, of which a pass is made
//   lineplan.h, lengths.h, roots.h  what is known of a length beforehand: its factors or a chirp, and roots of unity
// The FFT and the DFT come through request.h, plan.h and planhead.h, and report the sizes of sizes.h.
#pragma once

#include "transform/fourier/sweep.h"

namespace ovk::fourier {

template <class T> struct Options {
    // Forward, the source counts as zero outside these rows and is not read there. The inverse finishes only these
    // rows, and leaves the others of the destination undefined.
    Range rows = {0, INT_MAX};
    // What the results of the rows and of the columns are multiplied by. Any but 1 costs a few percent.
    T rowFactor = 1, columnFactor = 1;
    PixelLayout layout = {};
};

// Working memory with which all lanes are used. With less, down to a lane's share of it, lines go one by one.
template <class T> constexpr Size workBytesFor(int points) { return Size(points) * sizeof(Complex<Vec<T>>) + 64; }

template <class T> class RealTransform {
public:
    RealTransform(OvkSize2D size, Workspace& tables);

    // 0 where both sides are powers of two up to 1024.
    static Size tableBytes(OvkSize2D size);
    // For powers of two from 32 on: the larger of 16 width and 32 height, and 64.
    static constexpr Size workBytes(OvkSize2D size) {
        return workBytesFor<T>(std::max(
            {RealPlan<T>::points(size.width), RealPlan<T>::points(size.height), ComplexPlan<T>::points(size.height)}));
    }
    OvkSize2D size() const { return {rows.length, columns.length}; }

    void forward(Image<const T> src, Image<T> dst, Workspace work, const Options<T>& options = {}) const;
    void inverse(Image<const T> src, Image<T> dst, Workspace work, const Options<T>& options = {}) const;

private:
    template <Direction direction> void transformRows(Image<const T>, Image<T>, Workspace, const Options<T>&) const;
    template <Direction direction>
    void transformColumns(Image<const T>, Image<T>, Workspace, const Options<T>&, Begun = Begun::no) const;

    RealPlan<T> rows, outerColumns;
    ComplexPlan<T> columns;
};

// The images hold pairs of floats. Of the options only the factors count.
class ComplexTransform {
public:
    ComplexTransform(OvkSize2D size, Workspace& tables);

    static Size tableBytes(OvkSize2D size);
    static constexpr Size workBytes(OvkSize2D size) {
        return workBytesFor<float>(
            std::max(ComplexPlan<float>::points(size.width), ComplexPlan<float>::points(size.height)));
    }
    OvkSize2D size() const { return {rows.length, columns.length}; }

    void forward(Image<const float> src, Image<float> dst, Workspace work, const Options<float>& options = {}) const;
    void inverse(Image<const float> src, Image<float> dst, Workspace work, const Options<float>& options = {}) const;

private:
    template <Direction direction> void run(Image<const float>, Image<float>, Workspace, const Options<float>&) const;

    ComplexPlan<float> rows, columns;
};

}  // namespace ovk::fourier
