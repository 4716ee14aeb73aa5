// What other families compute on rows.
#include "tests/kit/pixels.h"
#include "vector/add.h"
#include "vector/fade.h"

namespace {

const float nan = std::numeric_limits<float>::quiet_NaN();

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
    std::memcpy(sum, row, 5 * sizeof(T));
    ovk::addProduct<T>(sum, 5, row, 3);
    expectRow<T>(sum, {4, -0.0f, 0, 20, nan});
}

TEST(Row, Floats) {
    checkFloats<float>();
    checkFloats<double>();
}

// Each window against its formula, for lengths on both sides of every step in which the weights are computed.
TEST(Row, Windows) {
    for (int len : {3, 4, 5, 6, 7, 8, 9, 10, 15, 16, 17, 18, 19, 1000, 1001}) {
        const Picture<float> bartlett(len, 1), hamming(len, 1);
        ovk::bartlettWindow(bartlett, len);
        ovk::hammingWindow(hamming, len);
        for (int i = 0; i < len; ++i) {
            const double place = double(std::min(i, len - 1 - i)) / (len - 1);
            ASSERT_NEAR(bartlett.at(i, 0), 2 * place, 1e-5) << i << " of " << len;
            ASSERT_NEAR(hamming.at(i, 0), 0.54 - 0.46 * std::cos(2 * M_PI * place), 1e-7) << i << " of " << len;
        }
    }
}

}  // namespace
