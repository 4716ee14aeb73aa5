#include "frame/rows.h"

#include "tests/kit/picture.h"

namespace {

// What is moved past the cache piece by piece equals what is written at once, at every address of the destination.
TEST(Rows, PastTheCache) {
    const uint8_t value[3] = {1, 20, 100};
    const auto op = [](auto a, auto b) { return ovk::addSat(a, b); };
    const Picture<uint8_t> source(10000, 1);
    for (int offset : {0, 1, 15}) {
        const int len = source.width - offset;
        const Picture<uint8_t> atOnce(len, 1), inPieces(len, 1);
        const ovk::Row<uint8_t> row{source};
        ovk::mapRow(&atOnce.at(0, 0), len, op, row, ovk::PerChannel<uint8_t, 3>(value));
        ovk::mapRowsPastCache(ovk::Image<uint8_t>{&inPieces.at(0, 0), 0}, len, 1, op, row,
                              ovk::PerChannel<uint8_t, 3>(value));
        EXPECT_EQ(std::memcmp(atOnce, inPieces, len), 0);
    }
}

}  // namespace
