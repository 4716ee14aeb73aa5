/*
 * Checks the functions that find the lowest and highest element of each block of an image. `check`
 * calls one of them on a whole picture, then cuts the picture into the same blocks, asks a plain
 * model for each block's two extremes and joins the block results into those of the image. For
 * integers the order of comparing doesn't matter; for floats it does, as NaN and signed zeros
 * depend on it, so `floatModel` follows a fixed order.
 */
#include "tests/kit/contents.h"
#include "tests/kit/numbers.h"

namespace {

template <class T> using Function = OvkResult (*)(const T*, int, OvkSize2D, T*, int, T*, int, OvkSize2D, T*, T*);

// The extreme element of a block, as it comes out when its elements meet in order of `at(x, y)`.
template <class T, class Better> T integerModel(const Picture<T>& src, OvkRect2D block, OvkSize2D, Better better) {
    T best = src.at(block.x, block.y);
    for (int y = block.y; y < block.y + block.height; ++y)
        for (int x = block.x; x < block.x + block.width; ++x) best = better(best, src.at(x, y)) ? best : src.at(x, y);
    return best;
}

template <class Better>
float floatModel(const Picture<float>& src, OvkRect2D block, OvkSize2D blockSize, Better better) {
    // Where neither is better, `b` comes out. So join(NaN, 3) is 3, but join(3, NaN) is NaN: a NaN
    // lasts until the next element.
    const auto join = [&](float a, float b) { return better(a, b) ? a : b; };
    float best = src.at(block.x, block.y);
    for (int y = block.y; y < block.y + block.height; ++y) {
        const float* row = &src.at(block.x, y);
        // `head` counts the elements up to the next image column that divides by 4, whatever the
        // block's own start: a block at x = 33 has a head of 3.
        const int width = block.width, head = (4 - block.x % 4) % 4, left = width % 8;
        // A 16 x 16 block cut off at the right goes forward through whole groups of eight, then
        // backward from its end. With 11 columns that is 0 to 7, then 10, 9, 8.
        if (blockSize.width == 16 && blockSize.height == 16 && width < 16) {
            for (int x = 0; x < width - left; ++x) best = join(best, row[x]);
            for (int x = 0; x < left; ++x) best = join(best, row[width - 1 - x]);
        } else if (head + 8 <= width) {
            for (int x = 0; x < head; ++x) best = join(best, row[x]);
            // Each lane starts from the best so far, so the rows above take part in all four.
            float lane[4] = {best, best, best, best};
            // Lanes take whole groups of eight: for width 33 and head 3, elements 3 to 26, and the
            // last six follow one by one.
            const int groupEnd = width - (width - head) % 8;
            for (int x = head; x < groupEnd; ++x) lane[(x - head) % 4] = join(lane[(x - head) % 4], row[x]);
            best = join(join(lane[0], lane[2]), join(lane[1], lane[3]));
            for (int x = groupEnd; x < width; ++x) best = join(best, row[x]);
        } else {
            for (int x = 0; x < width; ++x) best = join(best, row[x]);
        }
    }
    return best;
}

template <class T, class Model> void check(Function<T> f, OvkSize2D size, OvkSize2D block, Model model, auto prepare) {
    SCOPED_TRACE("blocks of " + std::to_string(block.width) + " x " + std::to_string(block.height));
    const Picture<T> src(size.width, size.height, 3);
    prepare(src);
    const int columns = (size.width + block.width - 1) / block.width;
    const int rows = (size.height + block.height - 1) / block.height;
    const Picture<T> low(columns, rows, 1), high(columns, rows), all(2, 1);
    ASSERT_EQ(f(src, src.step, size, low, low.step, high, high.step, block, all, all + 1), ovkOk);
    // The first pixel has to be the start, not the first block's result. Elements 1, NaN, 5 give
    // their block a minimum of 5, yet 1 for the whole image.
    T lowest = src.at(0, 0), highest = lowest;
    for (int j = 0; j < rows; ++j)
        for (int i = 0; i < columns; ++i) {
            const int x = i * block.width, y = j * block.height;
            // Blocks at the right and bottom edges are cut to the image, but the model also gets
            // the uncut size, by which it picks its order.
            const OvkRect2D part{x, y, std::min(block.width, size.width - x), std::min(block.height, size.height - y)};
            ASSERT_PRED2(same<T>, low.at(i, j), model(src, part, block, std::less<T>())) << i << ", " << j;
            ASSERT_PRED2(same<T>, high.at(i, j), model(src, part, block, std::greater<T>())) << i << ", " << j;
            lowest = lowest < low.at(i, j) ? lowest : low.at(i, j);
            highest = highest > high.at(i, j) ? highest : high.at(i, j);
        }
    EXPECT_PRED2(same<T>, all.at(0, 0), lowest);
    EXPECT_PRED2(same<T>, all.at(1, 0), highest);
}

// The last size is larger than the images of 75 x 35, which then form a single block.
constexpr OvkSize2D blocks[] = {{16, 16}, {1, 1}, {3, 2}, {8, 8}, {11, 4}, {16, 15}, {33, 5}, {200, 100}};

template <class T> void checkIntegers(Function<T> f) {
    const auto model = [](const auto&... x) { return integerModel(x...); };
    for (OvkSize2D block : blocks) check<T>(f, {75, 35}, block, model, [](auto&) {});
    // Blocks wider than what is combined at once, with their extremes at the start and at the end.
    check<T>(f, {10'000, 2}, {5000, 2}, model, [](auto& src) {
        fill(src, 7);
        src.at(10, 0) = src.at(9990, 1) = 5, src.at(20, 1) = src.at(9980, 0) = 9;
    });
}

TEST(BlockMinMax, Integers) {
    checkIntegers(ovkiBlockMinMax_8u_C1R);
    checkIntegers(ovkiBlockMinMax_16u_C1R);
    checkIntegers(ovkiBlockMinMax_16s_C1R);
}

TEST(BlockMinMax, Floats) {
    const auto model = [](const auto&... x) { return floatModel(x...); };
    // In blocks of 16, width 64 leaves no cut column, while 75 and 77 leave 11 and 13.
    for (OvkSize2D block : blocks)
        for (int width : {64, 75, 77}) {
            check<float>(ovkiBlockMinMax_32f_C1R, {width, 35}, block, model, [](auto&) {});
            check<float>(ovkiBlockMinMax_32f_C1R, {width, 35}, block, model, makeStrange);
        }
}

TEST(BlockMinMax, OneImageForBothKeepsTheHighest) {
    const Picture<uint8_t> src(10'000, 1);
    // The second block has minimum 7 and maximum 9, so `both[1]` tells which was written last.
    fill(src, 7), src.at(9990, 0) = 9;
    uint8_t both[2], all[2];
    ASSERT_EQ(ovkiBlockMinMax_8u_C1R(src, src.step, {10'000, 1}, both, 2, both, 2, {5000, 1}, all, all + 1), ovkOk);
    EXPECT_EQ(both[1], 9);
}

TEST(BlockMinMax, ChecksSteps) {
    // Four pixels of two bytes need a step of 8, and two blocks a step of 4.
    uint16_t src[4]{}, low[2], high[2], all[2];
    const auto call = [&](int srcStep, int lowStep, int highStep) {
        return ovkiBlockMinMax_16u_C1R(src, srcStep, {4, 1}, low, lowStep, high, highStep, {2, 1}, all, all + 1);
    };
    EXPECT_EQ(call(8, 4, 4), ovkOk);
    EXPECT_EQ(call(7, 4, 4), ovkErrStep);
    EXPECT_EQ(call(-8, 4, 4), ovkErrStep);
    EXPECT_EQ(call(8, 3, 4), ovkErrStep);
    EXPECT_EQ(call(8, 4, 3), ovkErrStep);
}

}  // namespace
