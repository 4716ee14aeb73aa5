// The weights in fixed point of the neighbours at one distance, as a function of their difference from the centre.
#pragma once

#include "frame/size.h"
#include "restore/bilateral/plan.h"
#include "vector/convert.h"

namespace ovk::bilateral {

// A weight is a byte or two.
template <class Weight> class WeightTable {
public:
    // `one` is the number that stands for a weight of 1.
    void make(const Plan& plan, int distance, float one) {
        float product[tableLength];
        const float byDistance = plan.byDistance[distance];
        const auto scaled = [=](Vec<float> byDifference) { return byDifference * byDistance * one; };
        mapRow(product, tableLength, scaled, Row<float>{plan.byDifference});
        const RoundingMode mode(RoundingMode::nearestEven);
        convertRow(entry, tableLength, product);

        int length = tableLength;
        while (length > 1 && entry[length - 1] == 0) --length;
        pieces = dividedUp(length, 16);
        if (pieces <= mostPieces) findChanges();
        else if constexpr (bytes == 1) findStairs();
    }

    // The weights of `count` pairs of pixels, at least 16.
    void lookUp(Weight* weights, int count, const uint8_t* a, const uint8_t* b) const {
        if (pieces <= mostPieces) {
            if (count >= 64) byShuffles<64>(weights, count, a, b);
            else byShuffles<16>(weights, count, a, b);
        } else if constexpr (bytes == 1) {
            if (count >= 64) byStairs<64>(weights, count, a, b);
            else byStairs<16>(weights, count, a, b);
        } else {
            oneByOne(weights, count, a, b);
        }
    }

private:
    static constexpr int bytes = sizeof(Weight);
    static constexpr int mostPieces = 8;  // a shuffle takes indices below 128

    void findChanges() {
        for (int i = 0; i < 16 * pieces; ++i)
            for (int byte = 0; byte < bytes; ++byte)
                changes[i / 16][byte][i % 16] = (entry[i] ^ entry[i + 16]) >> 8 * byte;
    }

    // A shuffle looks up a piece of 16 entries, and gives 0 for an index from 128 on. With the index raised by 16 from
    // piece to piece, a difference finds its own piece and all behind it, whose changes add up to its entry.
    template <int n>
    [[gnu::noinline]] void byShuffles(Weight* weights, int count, const uint8_t* a, const uint8_t* b) const {
        constexpr int vectors = n / 16;
        const Vec<uint8_t> start = all<uint8_t>(128 - 16 * pieces);
        for (int x = 0;; x = std::min(x + n, count - n)) {
            Vec<uint8_t> index[vectors], found[vectors][bytes] = {};
            for (int v = 0; v < vectors; ++v)
                index[v] = addSat(absoluteDifference(load(a + x + 16 * v), load(b + x + 16 * v)), start);
            for (int piece = pieces - 1; piece >= 0; --piece)
                for (int v = 0; v < vectors; ++v) {
                    for (int byte = 0; byte < bytes; ++byte)
                        found[v][byte] ^= shuffleBytes(changes[piece][byte], bits(index[v]));
                    index[v] = addSat(index[v], all<uint8_t>(16));
                }
            for (int v = 0; v < vectors; ++v) storeJoined(weights + x + 16 * v, found[v]);
            if (x == count - n) return;
        }
    }
    static void storeJoined(Weight* weights, const Vec<uint8_t> (&byte)[bytes]) {
        if constexpr (bytes == 1) {
            store(weights, byte[0]);
        } else {
            store(weights, (Vec<Weight>)interleaveLow(byte[0], byte[1]));
            store(weights + 8, (Vec<Weight>)interleaveHigh(byte[0], byte[1]));
        }
    }

    // A long table of sixteenths falls gently: within a piece it goes down a few stairs at most.
    void findStairs() {
        mostStairs = 0;
        for (int piece = 0; piece < 16; ++piece) {
            const Weight* const first = entry + 16 * piece;
            tops[piece] = *first;
            mostStairs = std::max(mostStairs, first[0] - first[15]);
            for (int stair = 0; stair < 16; ++stair)
                edges[stair][piece] = std::count_if(first + 1, first + 16, [&](int w) { return w >= *first - stair; });
        }
    }

    // The upper four bits of a difference find its piece, and the lower ones tell which of its edges lie behind.
    template <int n>
    [[gnu::noinline]] void byStairs(Weight* weights, int count, const uint8_t* a, const uint8_t* b) const {
        constexpr int vectors = n / 16;
        for (int x = 0;; x = std::min(x + n, count - n)) {
            Vec<uint8_t> piece[vectors], place[vectors], found[vectors];
            for (int v = 0; v < vectors; ++v) {
                const Vec<uint8_t> index = absoluteDifference(load(a + x + 16 * v), load(b + x + 16 * v));
                piece[v] = index >> 4, place[v] = index & 15;
                found[v] = shuffleBytes(tops, bits(piece[v]));
            }
            for (int stair = 0; stair < mostStairs; ++stair)
                for (int v = 0; v < vectors; ++v) {
                    const Vec<uint8_t> edge = shuffleBytes(edges[stair], bits(piece[v]));
                    found[v] += (Vec<uint8_t>)((Vec<int8_t>)place[v] > (Vec<int8_t>)edge);  // adds -1
                }
            for (int v = 0; v < vectors; ++v) store(weights + x + 16 * v, found[v]);
            if (x == count - n) return;
        }
    }

    [[gnu::noinline]] void oneByOne(Weight* weights, int count, const uint8_t* a, const uint8_t* b) const {
        for (int x = 0;; x = std::min(x + 16, count - 16)) {
            const Vec<uint64_t> differences = (Vec<uint64_t>)absoluteDifference(load(a + x), load(b + x));
            for (int i = 0; i < 16; ++i) weights[x + i] = entry[uint8_t(differences[i / 8] >> i % 8 * 8)];
            if (x == count - 16) return;
        }
    }

    Weight entry[tableLength];
    int pieces;                               // behind them all entries are 0
    Vec<uint8_t> changes[mostPieces][bytes];  // the bits in which a piece differs from the next
    Vec<uint8_t> tops, edges[16];             // of every piece: its first entry, and the last place on each stair
    int mostStairs;
};

}  // namespace ovk::bilateral
