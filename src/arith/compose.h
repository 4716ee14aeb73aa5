// Composition of two sources that each have an opacity: a share of the one is added to a share of the other.
#pragma once

#include <ovki/types.h>

#include "simd/channels.h"
#include "vector/multiply.h"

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
        case ovkComposeOver: return run(Over{});
        case ovkComposeIn: return run(In{});
        case ovkComposeOut: return run(Out{});
        case ovkComposeAtop: return run(Atop{});
        case ovkComposeXor: return run(Xor{});
        case ovkComposePlus: return run(Plus{});
    }
}

// How an element type counts opacity: the value of opaque, and x * y / opaque as it is rounded.
template <class T> struct Opacity {
    static constexpr T opaque = std::is_integral_v<T> ? std::numeric_limits<T>::max() : T{1};
    static Vec<T> multiply(Vec<T> x, Vec<T> y) { return multiplyShares(x, y); }
};

// The same for alphas below 0, with which products leave the range of the element type.
template <class T> struct WideOpacity {
    using Exact = Wide<T>;
    static constexpr Exact opaque = std::numeric_limits<T>::max();
    // A product of bytes can need 17 bits: it is high * 2^7 + low.
    static Vec<int16_t> multiply(Vec<int16_t> x, Vec<int16_t> y) {
        const Vec<int16_t> high = multiplyHigh(x * 16, y * 32);
        const Vec<int16_t> low = (Vec<int16_t>)((Vec<uint16_t>)x * (Vec<uint16_t>)y) & 127;
        return high + ((low + high + 1) >> 7);
    }
    static Vec<int32_t> multiply(Vec<int32_t> x, Vec<int32_t> y) {
        constexpr int digits = std::numeric_limits<T>::digits;
        const Vec<uint32_t> product = (Vec<uint32_t>)x * (Vec<uint32_t>)y;  // those of words can wrap
        return (Vec<int32_t>)(product + (Vec<uint32_t>)((Vec<int32_t>)product >> digits) + 1) >> digits;
    }
    // Rounded towards 0. The product is high * 2^31 + low, so the quotient is high and what high + low gives on top.
    static Vec<int64_t> multiply(Vec<int64_t> x, Vec<int64_t> y) {
        const Vec<uint64_t> product = (Vec<uint64_t>)x * (Vec<uint64_t>)y;
        const Vec<uint64_t> sign = (Vec<uint64_t>)_mm_shuffle_epi32(_mm_srai_epi32(bits(product), 31), 0xF5);
        const Vec<uint64_t> size = (product ^ sign) - sign, high = size >> 31, rest = high + (size & INT32_MAX);
        const Vec<uint64_t> quotient = high + ((rest + ((rest >> 31) & sign) + 1) >> 31);
        return (Vec<int64_t>)((quotient ^ sign) - sign);
    }
};

// A source: its colours, the alpha they are still to be multiplied by, and the alpha with which it covers the other.
template <class V> struct Layer { V colour, own, alpha; };

// The share of a layer beside another one with the alpha `other`.
template <class Type, Share share, bool multiplied, class V> auto shareOf(const Layer<V>& layer, V other) {
    const auto own = [&](V x) { return multiplied ? x : Type::multiply(x, layer.own); };
    if constexpr (share == Share::all) {
        return own(layer.colour);
    } else if constexpr (!std::is_same_v<V, Vec<float>>) {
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
    } else if constexpr (sizeof(a[0]) == 8) {
        return a + b;
    } else {
        return addSat(a, b);
    }
}

template <class Type, class Op, bool multiplied, class V> V composeLayers(const Layer<V>& a, const Layer<V>& b) {
    const auto share = shareOf<Type, Op::a, multiplied>(a, b.alpha);
    if constexpr (Op::b == Share::none) return convert<typename BlockOf<V>::Element>(share);
    else return sumOfShares(share, shareOf<Type, Op::b, multiplied>(b, a.alpha));
}

// Layers of which an alpha is below 0. With it, results are not held within the range but keep their lowest bits, save
// for those of Plus and sums of multiplied colours. `alphas` has ones where the elements are alphas.
template <class T, class Op, bool multiplied>
[[gnu::noinline]] Vec<T> composeBelow0(const Layer<Vec<T>>& a, const Layer<Vec<T>>& b, __m128i alphas) {
    using Exact = typename WideOpacity<T>::Exact;
    const auto widened = [](const Layer<Vec<T>>& layer, int i) {
        const auto colour = convert<Exact>(layer.colour), own = convert<Exact>(layer.own),
                   alpha = convert<Exact>(layer.alpha);
        return Layer<Vec<Exact>>{part(colour, i), part(own, i), part(alpha, i)};
    };
    constexpr int size = sizeof(Exact) / sizeof(T);
    Parts<Exact, lanes<T>> exact;
    for (int i = 0; i < size; ++i)
        part(exact, i) = composeLayers<WideOpacity<T>, Op, multiplied>(widened(a, i), widened(b, i));
    const Vec<T> held = convert<T>(exact);
    if constexpr (std::is_same_v<Op, Plus>) return held;
    Parts<T, size * lanes<T>> pieces;  // of which the first of each element counts
    std::memcpy(&pieces, &exact, sizeof pieces);
    const Vec<T> lowest = reorder<lanes<T>, [](int i) { return i * size; }>(pieces);
    Vec<T> wraps = (Vec<T>)((a.alpha | b.alpha) < 0);
    if constexpr (multiplied && Op::b != Share::none) wraps &= (Vec<T>)alphas;
    return select(wraps, lowest, held);
}

// Two layers composed. Where no alpha is below 0, everything stays within the range of the element type.
template <class T, class Op, bool multiplied>
Vec<T> compose(const Layer<Vec<T>>& a, const Layer<Vec<T>>& b, __m128i alphas) {
    if constexpr (std::signed_integral<T>) {
        if (anyOf((a.alpha | b.alpha) < 0)) [[unlikely]]
            return composeBelow0<T, Op, multiplied>(a, b, alphas);
    }
    return composeLayers<Opacity<T>, Op, multiplied>(a, b);
}

// The operations on rows. They are long, so one vector at a time is enough for the processor, and for the compiler.
template <class T> struct Composition { static constexpr int atOnce = lanes<T>; };

// Colours beside their alphas.
template <class T, class Op, bool multiplied> struct ComposeColours : Composition<T> {
    Vec<T> operator()(Vec<T> a, Vec<T> alphaA, Vec<T> b, Vec<T> alphaB) const {
        return compose<T, Op, multiplied>({a, alphaA, alphaA}, {b, alphaB, alphaB}, __m128i{});
    }
};

// Colours with one alpha for each source.
template <class T, class Op, bool multiplied> struct ComposeByConstants : Composition<T> {
    Vec<T> alphaA, alphaB;
    ComposeByConstants(T a, T b) : alphaA(all<T>(a)), alphaB(all<T>(b)) {}
    Vec<T> operator()(Vec<T> a, Vec<T> b) const { return ComposeColours<T, Op, multiplied>{}(a, alphaA, b, alphaB); }
};

// The same for Over, where the second source is opaque, as in a cross-fade: its colours need not be multiplied.
template <class T> struct ComposeOverOpaque : Composition<T> {
    Vec<T> alpha;
    explicit ComposeOverOpaque(T alpha) : alpha(all<T>(alpha)) {}
    Vec<T> operator()(Vec<T> a, Vec<T> b) const {
        return multiplyShares(a, alpha) + multiplyShares(b, all<T>(Opacity<T>::opaque) - alpha);
    }
};

// Alphas: they are composed like colours that are multiplied already.
template <class T, class Op> struct ComposeAlphas : Composition<T> {
    Vec<T> operator()(Vec<T> a, Vec<T> b) const {
        if constexpr (std::is_same_v<Op, Atop>) return b;
        else return compose<T, Op, true>({a, a, a}, {b, b, b}, ~__m128i{});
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
        const Vec<T> pixels = compose<T, Op, multiplied>({a, select(colours, alphaA, opaque), alphaA},
                                                         {b, select(colours, alphaB, opaque), alphaB}, ~bits(colours));
        if constexpr (std::is_same_v<Op, Atop>) return select(colours, pixels, b);
        else return pixels;
    }
};

}  // namespace ovk
