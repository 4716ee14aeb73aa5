#include "tests/kit/pixels.h"

namespace {

const int scaleFactors[] = {INT32_MIN, -16, -15, -8, -7, -1, 0, 1, 2, 7, 8, 9, 10, 15, 16, 17, 18, 31, INT32_MAX};

template <class T> using TwoImages = OvkResult (*)(const T*, int, const T*, int, T*, int, OvkSize2D, int);
template <class T> using InPlace = OvkResult (*)(const T*, int, T*, int, OvkSize2D, int);

template <class T> struct Member {
    Layout layout;
    TwoImages<T> add, sub;
    InPlace<T> addInPlace, subInPlace;
};

template <class T> void check(std::initializer_list<Member<T>> members) {
    for (const Member<T>& member : members)
        for (int s : scaleFactors) {
            SCOPED_TRACE("channels " + std::to_string(member.layout.channels) + ", scale factor " + std::to_string(s));
            const auto sum = [s](T a, T b) { return scaled<T>(double(a) + b, s); };
            const auto difference = [s](T a, T b) { return scaled<T>(double(b) - a, s); };
            checkImages(member.add, member.layout, sum, s);
            checkImages(member.sub, member.layout, difference, s);
            checkImages(member.addInPlace, member.layout, sum, s);
            checkImages(member.subInPlace, member.layout, difference, s);
            if (testing::Test::HasFatalFailure()) return;
        }
}

#define MEMBERS(type)                                                                                               \
    {                                                                                                               \
        {C1, ovkiAdd_##type##_C1RSfs, ovkiSub_##type##_C1RSfs, ovkiAdd_##type##_C1IRSfs, ovkiSub_##type##_C1IRSfs}, \
            {C3, ovkiAdd_##type##_C3RSfs, ovkiSub_##type##_C3RSfs, ovkiAdd_##type##_C3IRSfs,                        \
             ovkiSub_##type##_C3IRSfs},                                                                             \
            {C4, ovkiAdd_##type##_C4RSfs, ovkiSub_##type##_C4RSfs, ovkiAdd_##type##_C4IRSfs,                        \
             ovkiSub_##type##_C4IRSfs},                                                                             \
            {AC4, ovkiAdd_##type##_AC4RSfs, ovkiSub_##type##_AC4RSfs, ovkiAdd_##type##_AC4IRSfs,                    \
             ovkiSub_##type##_AC4IRSfs},                                                                            \
    }

TEST(Add, IntegerImages) {
    check<uint8_t>(MEMBERS(8u));
    check<uint16_t>(MEMBERS(16u));
    check<int16_t>(MEMBERS(16s));
}

TEST(Add, FloatImages) {
    const auto sum = [](float a, float b) { return a + b; };
    const auto difference = [](float a, float b) { return b - a; };
    checkImages(ovkiAdd_32f_C1R, C1, sum);
    checkImages(ovkiAdd_32f_C3R, C3, sum);
    checkImages(ovkiAdd_32f_AC4R, AC4, sum);
    checkImages(ovkiSub_32f_C4IR, C4, difference);
    // In place, alpha has 0 added: -0 becomes +0.
    checkImages(ovkiAdd_32f_AC4IR, C4, [](float a, float b, Channel c) { return b + (c.index == 3 ? 0.f : a); });
    checkImages(ovkiSub_32f_AC4IR, AC4, difference);
}

TEST(Add, ChecksTheWidthOfSeveralChannelsBeforePointers) {
    EXPECT_EQ(ovkiAdd_8u_C1RSfs(nullptr, 0, nullptr, 0, nullptr, 0, {0, 1}, 0), ovkErrNullPointer);
    EXPECT_EQ(ovkiAdd_8u_C3RSfs(nullptr, 0, nullptr, 0, nullptr, 0, {0, 1}, 0), ovkErrSize);
    EXPECT_EQ(ovkiAdd_8u_C3RSfs(nullptr, 0, nullptr, 0, nullptr, 0, {1, 0}, 0), ovkErrNullPointer);
    EXPECT_EQ(ovkiAdd_16u_C3RSfs(nullptr, 0, nullptr, 0, nullptr, 0, {1, 0}, 0), ovkErrSize);
}

}  // namespace
