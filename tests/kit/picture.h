// The pictures that tests hand to the library.
#pragma once

#include <gtest/gtest.h>
#include <ovki.h>
#include <sys/mman.h>

#include <cstdint>
#include <cstring>
#include <limits>
#include <random>
#include <type_traits>
#include <vector>

inline std::minstd_rand& randomBits() {
    static std::minstd_rand engine;
    return engine;
}

// Any value of an integer type, its limits and 0 more often than others; floats within 1000 of 0, and 0 of either sign.
template <class T> T randomElement() {
    std::minstd_rand& random = randomBits();
    const unsigned kind = random() % 16;
    if constexpr (std::is_integral_v<T>) {
        if (kind == 0) return std::numeric_limits<T>::min();
        if (kind == 1) return std::numeric_limits<T>::max();
        if (kind == 2) return 0;
        return T(random() >> 4 ^ random() << 12);
    } else {
        if (kind == 0) return random() % 2 ? T(0) : -T(0);
        return T(std::uniform_real_distribution<double>(-1000, 1000)(random));
    }
}

// Memory that ends at a page that can't be read. Mapping it takes longer than most tests, so it is kept for the next
// one.
class GuardedMemory {
public:
    explicit GuardedMemory(std::size_t bytes) : size((bytes + unit - 1) / unit * unit) {
        if (size == unit && !kept().empty()) {
            block = kept().back();
            kept().pop_back();
            return;
        }
        block = (char*)mmap(nullptr, size + page, PROT_READ | PROT_WRITE, MAP_PRIVATE | MAP_ANONYMOUS, -1, 0);
        mprotect(block + size, page, PROT_NONE);
    }
    ~GuardedMemory() {
        if (size == unit) kept().push_back(block);
        else munmap(block, size + page);
    }
    GuardedMemory(const GuardedMemory&) = delete;
    char* end() const { return block + size; }

private:
    static constexpr std::size_t page = 4096, unit = 16 * page;
    static std::vector<char*>& kept() {
        static std::vector<char*> blocks;
        return blocks;
    }
    const std::size_t size;
    char* block;
};

// An image of random elements whose last row ends at a page that can't be read, with `padding` elements between its
// rows. Every byte outside the region has to stay as it is: that is checked when the picture goes.
template <class T> class Picture {
public:
    const int width, height;  // in elements: a pixel of three channels counts as three
    const int step;

    Picture(int width, int height, int padding = 0)
        : width(width),
          height(height),
          step((width + padding) * (int)sizeof(T)),
          size(margin + std::size_t(step) * (height - 1) + width * sizeof(T)),
          memory(size),
          start(memory.end() - size),
          data((T*)(start + margin)) {
        std::memset(start, 0xA5, size);
        for (int y = 0; y < height; ++y)
            for (int x = 0; x < width; ++x) at(x, y) = randomElement<T>();
        before.assign(start, start + size);
    }
    ~Picture() {
        for (int y = 0; y < height; ++y)
            std::memcpy(before.data() + ((char*)&at(0, y) - start), &at(0, y), width * sizeof(T));
        EXPECT_EQ(std::memcmp(before.data(), start, size), 0)
            << "written outside the region of " << width << " x " << height;
    }
    Picture(const Picture&) = delete;

    T& at(int x, int y) const { return *(T*)((char*)data + std::ptrdiff_t{y} * step + x * sizeof(T)); }
    operator T*() const { return data; }

    void copyFrom(const Picture& other) const {
        for (int y = 0; y < height; ++y) std::memcpy(&at(0, y), &other.at(0, y), width * sizeof(T));
    }

private:
    static constexpr std::size_t margin = 64;  // before the first row
    const std::size_t size;
    GuardedMemory memory;
    char* const start;
    T* const data;
    std::vector<char> before;
};
