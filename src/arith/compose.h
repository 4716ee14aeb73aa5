// Composition of two sources that each have an opacity: a share of the one is added to a share of the other.
#pragma once

#include <ovki/types.h>

#include "../simd/channels.h"
#include "../vector/multiply.h"

namespace ovk {

// The share that a source gives: nothing, all of it, what lies inside the other source, or what lies outside.
enum class Share { none, all, inside, outside };

template <Share ofA, Share ofB> struct Operator { static constexpr Share a = ofA, b = ofB; };
using Over = Operator<Share::all, Share::outside>;
using In = Operator<Share::inside, Share::none>;
using Out = Operator<Share::outside, Share::none>;
using Atop = Operator<Share::inside, Share::outside>;
using Xor = Operator<Share::outside, Share::outside>;
using Plus = Operator<Share::all, Share::all>;

// Calls `run` with the operator that a word names, whether for multiplied colours or not.
template <class Run> void withOperator(OvkComposeOp op, const Run& run) {
    switch (op % 6) {
        case ovkComposeOver:
            return run(Over{});
        case ovkComposeIn:
            return run(In{});
        case ovkComposeOut:
            return run(Out{});
        case ovkComposeAtop:
            return run(Atop{});
        case ovkComposeXor:
            return run(Xor{});
        case ovkComposePlus:
            return run(Plus{});
    }
}

// How an element type counts opacity: the value of opaque, the type in which its products are exact, and x * y / opaque
// as it is rounded.
template <class T> struct Opacity {  // unsigned bytes and words
    using Exact = T;
    static constexpr Exact opaque = std::numeric_limits<T>::max();
    static Vec<Exact> multiply(Vec<Exact> x, Vec<Exact> y) { return multiplyShares(x, y); }
};
template <> struct Opacity<float> {
    using Exact = float;
    static constexpr Exact opaque = 1;
    static Vec<Exact> multiply(Vec<Exact> x, Vec<Exact> y) { return x * y; }
};
template <class T>
requires(std::is_signed_v<T> && sizeof(T) < 4) struct Opacity<T> {
    using Exact = int32_t;
    static constexpr Exact opaque = std::numeric_limits<T>::max();
    // Below 0 neither rounded down nor towards 0. An alpha below 0 can take the product of words beyond the range.
    static Vec<Exact> multiply(Vec<Exact> x, Vec<Exact> y) {
        constexpr int digits = std::numeric_limits<T>::digits;
        const Vec<uint32_t> product = (Vec<uint32_t>)x * (Vec<uint32_t>)y;
        return (Vec<Exact>)(product + (Vec<uint32_t>)((Vec<Exact>)product >> digits) + 1) >> digits;
    }
};
template <> struct Opacity<uint32_t> {
    using Exact = int64_t;
    static constexpr Exact opaque = UINT32_MAX;
    static Vec<Exact> multiply(Vec<Exact> x, Vec<Exact> y) {
        const Vec<uint64_t> product = (Vec<uint64_t>)_mm_mul_epu32(bits(x), bits(y));
        return (Vec<Exact>)((product + (product >> 32) + 1) >> 32);
    }
};
template <> struct Opacity<int32_t> {
    using Exact = int64_t;
    static constexpr Exact opaque = INT32_MAX;
    // Rounded towards 0. The product is high * 2^31 + low, so the quotient is high and what high + low gives on top.
    static Vec<Exact> multiply(Vec<Exact> x, Vec<Exact> y) {
        const Vec<uint64_t> product = (Vec<uint64_t>)x * (Vec<uint64_t>)y;
        const Vec<uint64_t> sign = (Vec<uint64_t>)_mm_shuffle_epi32(_mm_srai_epi32(bits(product), 31), 0xF5);
        const Vec<uint64_t> size = (product ^ sign) - sign, high = size >> 31, rest = high + (size & INT32_MAX);
        const Vec<uint64_t> quotient = high + ((rest + ((rest >> 31) & sign) + 1) >> 31);
        return (Vec<Exact>)((quotient ^ sign) - sign);
    }
};

// A source: its colours, the alpha they are still to be multiplied by, and the alpha with which it covers the other.
template <class V> struct Layer { V colour, own, alpha; };

// The share of a layer beside another one with the alpha `other`.
template <class T, Share share, bool multiplied, class V> auto shareOf(const Layer<V>& layer, V other) {
    using Type = Opacity<T>;
    const auto own = [&](V x) { return multiplied ? x : Type::multiply(x, layer.own); };
    if constexpr (share == Share::all) {
        return own(layer.colour);
    } else if constexpr (!std::is_same_v<T, float>) {
        const V covered = share == Share::inside ? other : Type::opaque - other;
        return Type::multiply(own(layer.colour), covered);
    } else if constexpr (share == Share::inside) {
        return layer.colour * own(other);
    } else {  // floats have the difference from 1 and what it is multiplied with in double precision
        const auto colour = convert<double>(own(layer.colour)), alpha = convert<double>(other);
        return Parts<double, 4>{part(colour, 0) * (1 - part(alpha, 0)), part(colour, 1) * (1 - part(alpha, 1))};
    }
}

template <class A, class B> auto sumOfShares(const A& a, const B& b) {
    if constexpr (std::is_same_v<B, Parts<double, 4>>) {
        const auto x = convert<double>(a);
        return convert<float>(Parts<double, 4>{part(x, 0) + part(b, 0), part(x, 1) + part(b, 1)});
    } else if constexpr (sizeof(a[0]) < 4) {
        return addSat(a, b);
    } else {
        return a + b;
    }
}

// Two layers composed, in the type in which the products are exact.
template <class T, class Op, bool multiplied> auto composeExactly(const Layer<Vec<T>>& a, const Layer<Vec<T>>& b) {
    using Exact = typename Opacity<T>::Exact;
    const auto partOf = [](const Layer<Vec<T>>& layer, int i) {
        const auto colour = convert<Exact>(layer.colour), own = convert<Exact>(layer.own),
                   alpha = convert<Exact>(layer.alpha);
        return Layer<Vec<Exact>>{part(colour, i), part(own, i), part(alpha, i)};
    };
    Block<Exact, lanes<T>> composed;
    for (int i = 0; i < (int)(sizeof composed / 16); ++i) {
        const Layer<Vec<Exact>> x = partOf(a, i), y = partOf(b, i);
        const auto share = shareOf<T, Op::a, multiplied>(x, y.alpha);
        if constexpr (Op::b == Share::none) part(composed, i) = convert<Exact>(share);
        else part(composed, i) = sumOfShares(share, shareOf<T, Op::b, multiplied>(y, x.alpha));
    }
    return composed;
}

// Back to the element type: held within its range, or its lowest bits.
template <class T, bool held, class B> Vec<T> narrow(const B& exact) {
    if constexpr (held || !std::signed_integral<T>) {
        return convert<T>(exact);
    } else {
        Parts<T, sizeof(B) / sizeof(T)> pieces;  // of which the first of each element counts
        std::memcpy(&pieces, &exact, sizeof pieces);
        return reorder<lanes<T>, [](int i) { return i * (int)(sizeof(B) / 16); }>(pieces);
    }
}

// Colours back to the element type. Sums can leave its range: those of multiplied colours that are more than their
// alpha and, by rounding, that of the lowest value and itself. They are held; but where an alpha is below 0, only those
// of Plus and of multiplied colours are.
template <class T, class Op, bool multiplied, class B>
Vec<T> narrowColours(const B& exact, Vec<T> alphaA, Vec<T> alphaB) {
    constexpr bool alwaysHeld = std::is_same_v<Op, Plus> || (multiplied && Op::b != Share::none);
    const Vec<T> held = narrow<T, true>(exact);
    if constexpr (alwaysHeld || !std::signed_integral<T>) return held;
    else return select((Vec<T>)((alphaA | alphaB) < 0), narrow<T, false>(exact), held);
}

// The operations on rows. They are long, so one vector at a time is enough for the processor, and for the compiler.
template <class T> struct Composition { static constexpr int atOnce = lanes<T>; };

// Colours beside their alphas.
template <class T, class Op, bool multiplied> struct ComposeColours : Composition<T> {
    Vec<T> operator()(Vec<T> a, Vec<T> alphaA, Vec<T> b, Vec<T> alphaB) const {
        const auto composed = composeExactly<T, Op, multiplied>({a, alphaA, alphaA}, {b, alphaB, alphaB});
        return narrowColours<T, Op, multiplied>(composed, alphaA, alphaB);
    }
};

// Colours with one alpha for each source.
template <class T, class Op, bool multiplied> struct ComposeByConstants : Composition<T> {
    Vec<T> alphaA, alphaB;
    ComposeByConstants(T a, T b) : alphaA(all<T>(a)), alphaB(all<T>(b)) {}
    Vec<T> operator()(Vec<T> a, Vec<T> b) const { return ComposeColours<T, Op, multiplied>{}(a, alphaA, b, alphaB); }
};

// Alphas: they are composed like colours that are multiplied already.
template <class T, class Op> struct ComposeAlphas : Composition<T> {
    Vec<T> operator()(Vec<T> a, Vec<T> b) const {
        if constexpr (std::is_same_v<Op, Atop>) return b;
        else return narrow<T, std::is_same_v<Op, Plus>>(composeExactly<T, Op, true>({a, a, a}, {b, b, b}));
    }
};

// Pixels whose fourth channel is their alpha: it counts as a colour of an opaque pixel.
template <class T> Vec<T> alphaOfPixels(Vec<T> pixels) {
    return reorder<lanes<T>, [](int i) { return i | 3; }>(pixels);
}
template <class T, class Op, bool multiplied> struct ComposePixels : Composition<T> {
    Vec<T> operator()(Vec<T> a, Vec<T> b) const {
        const Vec<T> colours = (Vec<T>)colourBits<T>(), opaque = all<T>(Opacity<T>::opaque);
        const Vec<T> alphaA = alphaOfPixels<T>(a), alphaB = alphaOfPixels<T>(b);
        const auto composed = composeExactly<T, Op, multiplied>({a, select(colours, alphaA, opaque), alphaA},
                                                                {b, select(colours, alphaB, opaque), alphaB});
        const Vec<T> pixels = narrowColours<T, Op, multiplied>(composed, alphaA, alphaB);
        if constexpr (std::is_same_v<Op, Atop>) return select(colours, pixels, b);
        else return select(colours, pixels, narrow<T, std::is_same_v<Op, Plus>>(composed));
    }
};

}  // namespace ovk
