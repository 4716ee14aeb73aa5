// Images of any type and layout behind one type, so that a test is written once for all members of a family.
#pragma once

#include <functional>
#include <memory>
#include <string>

#include "tests/kit/contents.h"

namespace geometry_test {

// The order matters: isInteger compares with f32, and the output operator uses the value as an
// index.
enum class Type { u8, u16, s16, f32, f64 };
struct Kind {
    Type type;
    std::string layout;

    bool isPlanar() const { return layout[0] == 'P'; }
    int channels() const { return layout.back() - '0'; }
    int colours() const { return channels() - (layout == "AC4"); }
    bool isInteger() const { return type < Type::f32; }
    // Calls use with a zero of the element type, so that a generic lambda learns the type from its
    // argument. As the return type is deduced, use must return the same type for each element
    // type.
    template <class Use> auto withType(Use use) const {
        if (type == Type::u8) return use(uint8_t{});
        if (type == Type::u16) return use(uint16_t{});
        if (type == Type::s16) return use(int16_t{});
        return type == Type::f32 ? use(float{}) : use(double{});
    }
    int bytes() const {
        return withType([](auto element) { return int(sizeof element); });
    }
    friend std::ostream& operator<<(std::ostream& out, const Kind& kind) {
        constexpr const char* names[] = {"8u", "16u", "16s", "32f", "64f"};
        return out << names[int(kind.type)] << ' ' << kind.layout;
    }
};

// Random elements in rows without a gap. By turns each plane begins and ends at a page that can't be read.
class Scene {
public:
    const Kind kind;
    const OvkSize2D size;
    const int step;

    // Maps the planes with unreadable pages before, between and behind them, opens the room of
    // each plane and fills it with random elements. Upside down, step is negative.
    Scene(const Kind& kind, OvkSize2D size, bool upsideDown = false)
        : kind(kind),
          size(size),
          step((upsideDown ? -size.width : size.width) * (kind.isPlanar() ? 1 : kind.channels()) * kind.bytes()) {
        // Rounded up to whole pages, as mprotect works on these: 5950 bytes get 8192.
        const std::size_t bytes = std::size_t(std::abs(step)) * size.height, room = (bytes + page - 1) / page * page;
        const int count = kind.isPlanar() ? kind.channels() : 1;
        mapped = count * (room + page) + page;
        memory = (char*)mmap(nullptr, mapped, PROT_NONE, MAP_PRIVATE | MAP_ANONYMOUS, -1, 0);
        for (int p = 0; p < count; ++p) {
            char* start = memory + page + p * (room + page);
            mprotect(start, room, PROT_READ | PROT_WRITE);
            // The draw puts the plane at the start or at the end of its room, against an
            // unreadable page. Upside down, row 0 is the last in memory, at bytes + step: with 70
            // rows of 85 bytes it is at 5950 - 85 = 5865.
            planes[p] = start + randomBelow(2) * (room - bytes) + (upsideDown ? bytes + step : 0);
        }
        fill([&](int, int, int) { return kind.withType([]<class T>(T) { return double(randomElement<T>()); }); });
    }
    // A copy has memory of its own, and its rows run downwards even if those of other run upwards,
    // so the two may differ in step.
    Scene(const Scene& other) : Scene(other.kind, other.size) {
        fill([&](int x, int y, int c) { return other.at(x, y, c); });
    }
    ~Scene() { munmap(memory, mapped); }

    OvkRect2D whole() const { return {0, 0, size.width, size.height}; }
    double at(int x, int y, int c) const {
        return kind.withType([&]<class T>(T) { return double(*(T*)address(x, y, c)); });
    }
    // Converts with T(value), so fractions are cut off for integers. It is const because it
    // changes the mapped memory, not the object.
    void set(int x, int y, int c, double value) const {
        kind.withType([&]<class T>(T) { *(T*)address(x, y, c) = T(value); });
    }
    void forEach(const std::function<void(int x, int y, int c)>& use) const {
        for (int y = 0; y < size.height; ++y)
            for (int x = 0; x < size.width; ++x)
                for (int c = 0; c < kind.channels(); ++c) use(x, y, c);
    }
    void fill(const std::function<double(int x, int y, int c)>& value) const {
        forEach([&](int x, int y, int c) { set(x, y, c, value(x, y, c)); });
    }

    // As an argument: the first pixel, or the array of planes.
    struct Address {
        const Scene* scene;
        // T follows from the parameter: an element for interleaved images, a pointer to one for
        // planar ones.
        template <class T> operator T*() const {
            return !scene ? nullptr : scene->kind.isPlanar() ? (T*)scene->planes : (T*)scene->planes[0];
        }
    };
    // C++ applies only one such conversion by itself, so a direct call to a library function has
    // to name Address first.
    operator Address() const { return {this}; }
    char* planes[4] = {};

private:
    char* address(int x, int y, int c) const {
        const int element = kind.isPlanar() ? x : x * kind.channels() + c;
        return planes[kind.isPlanar() ? c : 0] + std::ptrdiff_t{y} * step + element * kind.bytes();
    }
    static constexpr std::size_t page = 4096;
    std::size_t mapped;
    char* memory;
};

inline testing::AssertionResult areAlike(const Scene& result, const Scene& wanted, double tolerance = 0) {
    testing::AssertionResult verdict = testing::AssertionSuccess();
    result.forEach([&](int x, int y, int c) {
        const double a = result.at(x, y, c), b = wanted.at(x, y, c);
        // The negated comparison makes a difference that is NaN fail. Only the first mismatch is
        // reported.
        if (verdict && !same(a, b) && !(std::abs(a - b) <= tolerance))
            verdict = testing::AssertionFailure() << result.kind << ": pixel " << x << ", " << y << ", channel " << c
                                                  << " is " << testing::PrintToString(a) << ", off by " << a - b;
    });
    return verdict;
}

// A function of a family, with what it works on. It takes the arguments of all members.
template <class... Arguments> struct Member {
    Kind kind;
    std::function<OvkResult(Arguments...)> call;
};

// MEMBER(Remap, 16s, s16, C1) gives {{Type::s16, "C1"}, ovkiRemap_16s_C1R} and a comma.
#define MEMBER(family, name, type, layout) {{Type::type, #layout}, ovki##family##_##name##_##layout##R},
#define SIX_MEMBERS(...) EACH_LAYOUT(MEMBER, __VA_ARGS__) MEMBER(__VA_ARGS__, P3) MEMBER(__VA_ARGS__, P4)
#define COMMON_MEMBERS(family) SIX_MEMBERS(family, 8u, u8) SIX_MEMBERS(family, 16u, u16) SIX_MEMBERS(family, 32f, f32)

}  // namespace geometry_test
