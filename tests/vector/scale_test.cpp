#include "vector/add.h"

#include "frame/rows.h"
#include "tests/kit/pixels.h"

namespace {

template <class T, class Op> void check(Op op, int sign) {
    const Picture<T> a(1000, 1), b(1000, 1), result(1000, 1);
    for (int s : {INT32_MIN, -32, -31, -30, -16, -1, 0, 1, 2, 3, 16, 31, 32, 33, 34, INT32_MAX}) {
        ovk::withScale<T>(s, op, [&](auto withScale) {
            ovk::mapRow(&result.at(0, 0), 1000, withScale, ovk::Row<T>{a}, ovk::Row<T>{b});
        });
        for (int i = 0; i < 1000; ++i)
            ASSERT_EQ(result.at(i, 0), scaled<T>(int64_t{a.at(i, 0)} + sign * int64_t{b.at(i, 0)}, s))
                << a.at(i, 0) << " and " << b.at(i, 0) << ", scale factor " << s;
    }
}

TEST(Scale, SumsAndDifferencesOf32Bits) {
    check<int32_t>(ovk::Add{}, 1);
    check<int32_t>(ovk::Subtract{}, -1);
}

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
