// What other families compute on rows.
#include "tests/kit/pixels.h"
#include "vector/add.h"

namespace {

const float nan = std::numeric_limits<float>::quiet_NaN();

// Uses same() because a NaN that is wanted would fail an ordinary comparison.
template <class T> void expectRow(const Picture<T>& row, std::initializer_list<T> wanted) {
    int i = 0;
    for (T x : wanted) {
        EXPECT_TRUE(same(row.at(i, 0), x)) << "element " << i << ": " << row.at(i, 0) << " where " << x << " is right";
        ++i;
    }
}
template <class T> void fill(const Picture<T>& row, std::initializer_list<T> values) {
    std::copy(values.begin(), values.end(), &row.at(0, 0));
}

template <class T> void checkFloats() {
    const Picture<T> row(5, 1), sum(5, 1);
    fill<T>(row, {1, -0.0f, 0, 5, std::numeric_limits<T>::signaling_NaN()});
    // Copying the bytes keeps the signaling NaN as it is.
    std::memcpy(sum, row, 5 * sizeof(T));
    // Each element becomes x + 3 * x: 1 gives 4, 5 gives 20, -0 stays -0, and the signaling NaN
    // has to come out as a NaN.
    ovk::addProduct<T>(sum, 5, row, 3);
    expectRow<T>(sum, {4, -0.0f, 0, 20, nan});
}

TEST(Row, Floats) {
    checkFloats<float>();
    checkFloats<double>();
}

}  // namespace
