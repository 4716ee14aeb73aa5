/*
 * Runs the ovkiLUTPalette functions on images of many shapes and compares each output element with
 * a table entry looked up the plain way. In these image tests a table has exactly as many entries
 * as its bit count can address, so the higher bits of a source value must be masked off before the
 * lookup. Further tests use a table as its own destination and settle which error wins when
 * several arguments are wrong.
 */
#include "tests/kit/pixels.h"

namespace {

// A table for each channel. It ends at a page that can't be read, so that no index may go beyond it.
template <class T> struct Tables {
    Picture<T> first, second, third, fourth;
    // Declared after the pictures, since members are initialised in this order and the pointers
    // come from finished pictures.
    const T* const all[4] = {first, second, third, fourth};
    explicit Tables(int entries) : first(entries, 1), second(entries, 1), third(entries, 1), fourth(entries, 1) {}
    operator const T*() const { return first; }
    operator const T* const*() const { return all; }
};

// With 4 bits a source value of 0xF3 must give entry 3; the full width leaves nothing to mask.
#define CHECK(type, T, layout)                                                                         \
    for (int bits : {1, 4, 8 * (int)sizeof(T)}) {                                                      \
        SCOPED_TRACE(#type "_" #layout ", bits " + std::to_string(bits));                              \
        const Tables<T> tables(1 << bits);                                                             \
        const auto entry = [&](T x, Channel c) { return tables.all[c.index][x & ((1 << bits) - 1)]; }; \
        checkImages(ovkiLUTPalette_##type##_##layout##R, layout, entry, tables, bits);                 \
    }

TEST(Palette, ChannelByChannel) {
    EACH_LAYOUT(CHECK, 8u, uint8_t);
    EACH_LAYOUT(CHECK, 16u, uint16_t);
}

// Entries of so many elements for each value.
template <class S, class D, class E>
void checkEntries(OvkResult (*f)(const S*, int, D*, int, OvkSize2D, const E*, int), int elements) {
    for (int bits : {3, 8 * (int)sizeof(S)})
        forManyShapes(C1, [&](int width, OvkSize2D roi, Gaps gaps) {
            const Picture<E> table(elements << bits, 1);
            const Picture<S> src(width, roi.height, gaps.next());
            const Picture<D> dst(width * elements, roi.height, gaps.next());
            ASSERT_EQ(f(src, src.step, dst, dst.step, roi, table, bits), ovkOk);
            // With 3 elements and 3 bits, element 7 of a row is element 1 of the entry for source
            // pixel 2; a source value of 13 is masked to 5, so table element 5 * 3 + 1 = 16 is
            // expected.
            for (int y = 0; y < roi.height; ++y)
                for (int x = 0; x < width * elements; ++x)
                    ASSERT_EQ(dst.at(x, y),
                              table.at((src.at(x / elements, y) & ((1 << bits) - 1)) * elements + x % elements, 0));
        });
}
TEST(Palette, OneChannelIntoColours) {
    checkEntries(ovkiLUTPalette_8u24u_C1R, 3);
    checkEntries(ovkiLUTPalette_8u32u_C1R, 1);
    checkEntries(ovkiLUTPalette_16u8u_C1R, 1);
    checkEntries(ovkiLUTPalette_16u24u_C1R, 3);
    checkEntries(ovkiLUTPalette_16u32u_C1R, 1);
}

// The source channel that each of four channels takes, or -1 for alpha.
template <class T>
void checkAlpha(OvkResult (*f)(const T*, int, int, T*, int, OvkSize2D, const T* const*, int), const int (&source)[4]) {
    const int highest = std::numeric_limits<T>::max();
    // For bytes, 256 and -1 are out of range and must leave the alpha in dst as it was, which is
    // why old is kept.
    for (int alpha : {0, highest, highest + 1, -1})
        forManyShapes(C1, [&](int width, OvkSize2D roi, Gaps gaps) {
            const Tables<T> tables(64);
            const Picture<T> src(width * 3, roi.height, gaps.next()), dst(width * 4, roi.height, gaps.next()),
                old(width * 4, roi.height);
            old.copyFrom(dst);
            ASSERT_EQ(f(src, src.step, alpha, dst, dst.step, roi, tables, 6), ovkOk);
            for (int y = 0; y < roi.height; ++y)
                for (int x = 0; x < width * 4; ++x) {
                    // With the source {2, 1, 0, -1}, element 6 is the third of pixel 1 and takes
                    // channel 0, element 3 of the source row.
                    const int c = source[x % 4], kept = old.at(x, y);
                    const int expected = c >= 0                         ? tables.all[c][src.at(x / 4 * 3 + c, y) & 63]
                                         : alpha < 0 || alpha > highest ? kept
                                                                        : alpha;
                    ASSERT_EQ(dst.at(x, y), expected) << "alpha " << alpha << ", element " << x;
                }
        });
}
TEST(Palette, ThreeChannelsWithAlpha) {
    checkAlpha(ovkiLUTPalette_8u_C3A0C4R, {-1, 0, 1, 2});
    checkAlpha(ovkiLUTPalette_16u_C3A0C4R, {-1, 0, 1, 2});
    checkAlpha(ovkiLUTPaletteSwap_8u_C3A0C4R, {2, 1, 0, -1});
    checkAlpha(ovkiLUTPaletteSwap_16u_C3A0C4R, {2, 1, 0, -1});
}

TEST(Palette, BytesMayBeWrittenOverTheirTable) {
    for (const int width : {20, 200}) {
        uint8_t table[256], src[256];
        // Written one by one, entry 2 would already hold 2 when element 4 needs its old value 3.
        // The largest index used is 99, so the wrap of table[255] to 0 doesn't matter.
        for (int i = 0; i < 256; ++i) table[i] = i + 1, src[i] = i / 2;
        ASSERT_EQ(ovkiLUTPalette_8u_C1R(src, 256, table, 256, {width, 1}, table, 8), ovkOk);
        for (int i = 0; i < width; ++i) ASSERT_EQ(table[i], i / 2 + 1) << i << " of " << width;
    }
}

TEST(Palette, OrderOfChecks) {
    uint8_t image[12] = {}, table[256] = {};
    const uint8_t* const tables[] = {table, nullptr, table};
    // The first three calls have several faults each: the empty size wins over the null table,
    // that over the short step, and 9 bits over a step of 0.
    EXPECT_EQ(ovkiLUTPalette_8u_C3R(image, 1, image, 1, {0, 1}, tables, 0), ovkErrSize);
    EXPECT_EQ(ovkiLUTPalette_8u_C3R(image, 1, image, 1, {1, 1}, tables, 0), ovkErrNullPointer);
    EXPECT_EQ(ovkiLUTPalette_8u_C1R(image, 0, image, 0, {1, 1}, table, 9), ovkErrOutOfRange);
    // Four pixels of three bytes need a step of 12.
    EXPECT_EQ(ovkiLUTPalette_8u24u_C1R(image, 4, image, 11, {4, 1}, table, 4), ovkErrStep);
    EXPECT_EQ(ovkiLUTPalette_8u24u_C1R(image, 4, image, 12, {4, 1}, table, 4), ovkOk);
}

}  // namespace
