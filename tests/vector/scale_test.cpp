/*
 * Adds a constant to complex elements in place and doubles the sums by the scale factor -1; 2 *
 * (-30000 - i) falls below the range and stops at -32768.
 */
#include "vector/add.h"

#include "frame/rows.h"
#include "tests/kit/pixels.h"

namespace {

TEST(Scale, ComplexElements) {
    Ovk16sc row[20];
    for (int i = 0; i < 20; ++i) row[i] = {int16_t(i), int16_t(-i)};
    ovk::withScale<Ovk16sc>(-1, ovk::Add{}, [&](auto op) {
        ovk::mapRow(row, 20, op, ovk::Row<Ovk16sc>{row}, ovk::PerChannel<Ovk16sc, 1>({5, -30000}));
    });
    for (int i = 0; i < 20; ++i) {
        EXPECT_EQ(row[i].re, 2 * (i + 5));
        EXPECT_EQ(row[i].im, -32768);
    }
}

}  // namespace
