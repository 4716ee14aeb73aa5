/*
 * Times unpacking bits to bytes and packing them again. The second run reads the bytes that the
 * first wrote.
 */
#include "bench/kit/bench.h"

BENCHMARK(bits) {
    Picture<uint8_t> packed(roi), bytes(roi);
    measure("bits to 8u", [&] { ovkiBinToGray_1u8u_C1R(packed, packed.step, 3, bytes, bytes.step, roi, 10, 200); });
    measure("8u to bits", [&] { ovkiGrayToBin_8u1u_C1R(bytes, bytes.step, packed, packed.step, 3, roi, 100); });
}
