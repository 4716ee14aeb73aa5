// The benchmark kit: every operation is timed beside a plain copy of one 8-bit plane, in turns, and judged by their
// ratio.
//
//     BENCHMARK(add) {
//         Picture<uint8_t> a(roi), b(roi), dst(roi);
//         measure("add 8u", [&] { ovkiAdd_8u_C1RSfs(a, a.step, b, b.step, dst, dst.step, roi, 0); });
//     }
//
// The body runs for a picture of 1920 x 1080 and for one that fits the second-level cache.
#pragma once

#include <ovki.h>

#include <cstdint>
#include <functional>
#include <random>
#include <type_traits>

namespace bench {

// An image with rows on 64-byte boundaries and random elements: integers over their whole range, floats from 1 to 256.
template <class T> struct Picture {
    T* data;
    int step;
    explicit Picture(OvkSize2D roi, int channels = 1) {
        data = (T*)ovkiMalloc_8u_C1(roi.width * channels * (int)sizeof(T), roi.height, &step);
        std::minstd_rand random;
        for (int y = 0; y < roi.height; ++y)
            for (int x = 0; x < roi.width * channels; ++x) {
                T& element = *(T*)((char*)data + std::ptrdiff_t{y} * step + x * sizeof(T));
                if constexpr (std::is_floating_point_v<T>) element = T(1 + random() % 65536 / 257.0);
                else element = T(random() >> 4 ^ random() << 12);
            }
    }
    ~Picture() { ovkiFree(data); }
    Picture(const Picture&) = delete;
    operator T*() const { return data; }
};

// Times `operation` and puts it into the table under `name`.
void measure(const char* name, const std::function<void()>& operation);

struct Registration {
    Registration(const char* name, void (*body)(OvkSize2D roi));
};

#define BENCHMARK(name)                                         \
    static void name##Benchmark(OvkSize2D roi);                 \
    static bench::Registration name##_(#name, name##Benchmark); \
    static void name##Benchmark([[maybe_unused]] OvkSize2D roi)

}  // namespace bench

using bench::measure;
using bench::Picture;
