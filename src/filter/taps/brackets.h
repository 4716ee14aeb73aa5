// How the general filter on 32f adds up to eight products of a kernel row, p[0] being the leftmost, to the sum so far.
// Every layout and count has a bracketing of its own.
#pragma once

#include <cstddef>

namespace ovk {

template <int channels> struct RowBrackets;

template <> struct RowBrackets<1> {
    template <class V, std::size_t count> V operator()(auto sum, const V (&p)[count]) const {
        if constexpr (count == 1) return p[0] + sum;
        else if constexpr (count == 2) return (p[0] + sum) + p[1];
        else if constexpr (count == 3) return (p[0] + sum) + (p[1] + p[2]);
        else {
            const V four = (p[0] + p[3]) + (p[1] + p[2]);
            if constexpr (count == 4) return four + sum;
            else if constexpr (count == 5) return (p[4] + sum) + four;
            else if constexpr (count == 6) return ((four + p[4]) + p[5]) + sum;
            else if constexpr (count == 7) return ((four + p[4]) + p[5]) + (p[6] + sum);
            else return ((four + p[4]) + p[5]) + (p[6] + (p[7] + sum));
        }
    }
};

template <> struct RowBrackets<3> {
    template <class V, std::size_t count> V operator()(auto sum, const V (&p)[count]) const {
        if constexpr (count <= 3) return RowBrackets<1>{}(sum, p);
        else if constexpr (count == 5) return (((p[0] + sum) + p[4]) + p[3]) + (p[1] + p[2]);
        else {
            const V four = ((p[0] + sum) + p[3]) + (p[1] + p[2]);
            if constexpr (count == 4) return four;
            else if constexpr (count == 6) return (four + p[4]) + p[5];
            else if constexpr (count == 7) return ((four + p[4]) + p[5]) + p[6];
            else return ((four + p[4]) + p[5]) + (p[6] + p[7]);
        }
    }
};

// The filters of 32f down the columns add like this too (separablesums.cpp).
template <> struct RowBrackets<4> {
    template <class V, std::size_t count> V operator()(auto sum, const V (&p)[count]) const {
        if constexpr (count <= 2) return RowBrackets<1>{}(sum, p);
        else if constexpr (count == 3) return ((sum + p[0]) + p[1]) + p[2];
        else if constexpr (count == 4) return ((sum + p[0]) + p[1]) + (p[2] + p[3]);
        else {
            const V four = sum + ((p[0] + p[1]) + (p[2] + p[3]));
            if constexpr (count == 5) return four + p[4];
            else if constexpr (count == 6) return four + (p[4] + p[5]);
            else if constexpr (count == 7) return (four + p[6]) + (p[4] + p[5]);
            else return ((four + p[7]) + p[6]) + (p[4] + p[5]);
        }
    }
};

}  // namespace ovk
