// What only the other families ask of the real transform: doubles, and a range of rows.
#include "transform/fourier/image.h"

#include "tests/kit/exactmemory.h"
#include "tests/transform/directsums.h"

using namespace directsums;

namespace {

TEST(FourierImage, TransformsARangeOfRowsInDoubles) {
    using Transform = ovk::fourier::RealTransform<double>;
    for (const OvkSize2D size : {OvkSize2D{4, 8}, {128, 64}, {2048, 16}}) {
        // One block holds tables and working memory: the constructor draws on it first, and the
        // transforms then get the same workspace.
        const ovk::Size bytes = Transform::tableBytes(size) + Transform::workBytes(size);
        const ExactMemory memory(bytes.value());
        ovk::Workspace work(memory, bytes);
        const Transform transform(size, work);

        // At 4 x 8 this leaves rows 2, 3 and 4.
        const int first = 2, end = size.height - 3;
        // The image ends with the range, so there are no rows behind it to read. The expected
        // values take the rows outside as zeros.
        const Picture<double> image(size.width, end, 1), result(size.width, size.height);
        const Grid filled = Grid::from(size, [&](int x, int y) { return y >= first && y < end ? image.at(x, y) : 0; });
        transform.forward({image, image.step}, {result, result.step}, work, {.rows = {first, end}});
        EXPECT_LT(error(channelOf(result), packed(fourier(filled))), 1e-14);

        // The forward pass is unscaled, so the factor, 1/32 for 4 x 8, brings the numbers back.
        transform.inverse({result, result.step}, {result, result.step}, work,
                          {.rows = {first, end}, .rowFactor = 1.0 / (size.width * size.height)});
        // Rows outside the range are left out of the comparison.
        const Grid back = Grid::from(size, [&](int x, int y) { return y >= first && y < end ? result.at(x, y) : 0; });
        EXPECT_LT(error(back, filled), 1e-14);
    }
}

}  // namespace
