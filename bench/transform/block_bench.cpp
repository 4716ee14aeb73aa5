/*
 * Times transforms of single 8x8 blocks by running them over as many blocks as fit in the picture.
 * A shared loop gives each call the offset of its coefficients and the address of its pixels, and
 * calls that work on coefficients alone ignore the latter.
 */
#include <ovki/transform/block.h>

#include "bench/kit/bench.h"

// One call for every block of a picture. Blocks of coefficients follow one another.
BENCHMARK(block) {
    // Pixels beyond the last whole block are left out. A picture of 1920 x 1080 has 240 x 135
    // blocks, so 32400 rows of 64 coefficients.
    const int across = roi.width / 8, down = roi.height / 8;
    const OvkSize2D blocks{64, across * down};
    const Picture<float> floats(blocks), floatResults(blocks);
    const Picture<int16_t> words(blocks), results(blocks);
    const Picture<uint8_t> bytes(roi);
    const auto measureBlocks = [&](const char* name, const auto& call) {
        measure(name, [&] {
            // The offset grows by 64 per block, while pixels are found by position: block x = 2, y
            // = 1 starts at row 8, column 16.
            for (int y = 0, i = 0; y < down; ++y)
                for (int x = 0; x < across; ++x, i += 64) call(i, bytes + 8 * (y * bytes.step + x));
        });
    };
    const auto measureWords = [&](const char* name, OvkResult (*f)(const int16_t*, int16_t*)) {
        measureBlocks(name, [&](int i, uint8_t*) { f(words + i, results + i); });
    };
    measureBlocks("8x8 DCT 32f", [&](int i, uint8_t*) { ovkiDCT8x8Fwd_32f_C1(floats + i, floatResults + i); });
    measureBlocks("8x8 inverse DCT 32f", [&](int i, uint8_t*) { ovkiDCT8x8Inv_32f_C1(floats + i, floatResults + i); });
    measureBlocks("8x8 DCT from 8u", [&](int i, uint8_t* p) { ovkiDCT8x8Fwd_8u16s_C1R(p, bytes.step, results + i); });
    // This writes over the picture of bytes, which the row above has finished reading and no later
    // row uses.
    measureBlocks("8x8 inverse DCT to 8u",
                  [&](int i, uint8_t* p) { ovkiDCT8x8Inv_16s8u_C1R(words + i, p, bytes.step); });
    measureWords("8x8 inverse DCT of 2x2", ovkiDCT8x8Inv_2x2_16s_C1);
    measureWords("8x8 inverse DCT of 4x4", ovkiDCT8x8Inv_4x4_16s_C1);
    measureWords("8x8 inverse DCT to 4x4", ovkiDCT8x8To4x4Inv_16s_C1);
    measureWords("8x8 inverse DCT to 2x2", ovkiDCT8x8To2x2Inv_16s_C1);
    measureWords("8x8 zigzag", ovkiZigzagFwd8x8_16s_C1);
}
