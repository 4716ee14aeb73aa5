// Every exported function, whatever it does: null pointers and an empty region are refused, and nothing is written.
#include <gtest/gtest.h>
#include <ovki.h>

#include <cstring>

namespace {

// One argument of any type, of a kind that no function takes for a mistake of its own.
struct Arguments {
    bool null;
    alignas(64) unsigned char memory[4096];
    void* planes[4] = {memory, memory, memory, memory};
    OvkSize2D size = {};

    template <class T> T make() {
        if constexpr (std::is_pointer_v<T>) {
            using Pointed = std::remove_cv_t<std::remove_pointer_t<T>>;
            if (null) return nullptr;
            if constexpr (std::is_pointer_v<Pointed>) return reinterpret_cast<T>(planes);
            else return reinterpret_cast<T>(memory);
        } else if constexpr (std::is_same_v<T, OvkSize2D>) {
            return size;
        } else if constexpr (std::is_class_v<T>) {
            return T{};
        } else {
            return T(1);
        }
    }
};

template <class... A> void check(const char* name, OvkResult (*f)(A...)) {
    if constexpr ((std::is_pointer_v<A> || ...)) {
        Arguments arguments{true, {}};
        // Some find that there is nothing to do before they look at the pointers.
        if (f(arguments.make<A>()...) == ovkWarnNothingToDo) arguments.size = {2, 2};
        EXPECT_LT(f(arguments.make<A>()...), 0) << name << " with null pointers";
    }
    if constexpr ((std::is_same_v<A, OvkSize2D> || ...)) {
        Arguments arguments{false, {}};
        std::memset(arguments.memory, 0x5A, sizeof arguments.memory);
        EXPECT_NE(f(arguments.make<A>()...), ovkOk) << name << " with an empty region";
        for (unsigned char byte : arguments.memory) ASSERT_EQ(byte, 0x5A) << name << " writes into an empty region";
    }
}
template <class R, class... A> void check(const char*, R (*)(A...)) {}  // no status: tested with its family

TEST(Exports, RefuseNullPointersAndEmptyRegions) {
#define EXPORT(name) check(#name, name);
#include <exports.inc>
}

}  // namespace
