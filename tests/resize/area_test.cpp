// The last bits of the area mean, in all four layouts and under both rules: against a model that takes one element at
// a time and reads its formulas from text.
#include "resize/area/mean.h"

#include <bit>
#include <sstream>

#include "areakit.h"
#include "resize/area/coverage.h"
#include "tests/kit/rounding.h"

namespace {

using ovk::resizing::AreaRules;

// Spaces part the pixels of a period, and semicolons the periods that take turns.
struct Formulas {
    int from, to;
    // Each digit is a channel count: "34" serves three channels and four.
    std::string channels;
    // Whole periods are taken this many at a time, and those left over use `alone`.
    int periodsInBlock;
    std::string inBlocks, alone = inBlocks;
};
// s0 is the first source pixel of a period. Weights are in source pixels, so those of one output
// pixel add up to from / to, 3/2 for 3 to 2, and finish() divides that out. A ratio and channel
// count without an entry, such as 7 to 2 in three channels, goes by the weight table instead.
const Formulas formulas[] = {
    {2, 1, "1", 8, "s0+s1"},
    {2, 1, "23", 4, "s0+s1"},
    {2, 1, "4", 2, "s0+s1"},
    {3, 1, "12", 4, "(s0+s1)+s2"},
    {3, 1, "34", 2, "(s0+s1)+s2"},
    {3, 2, "1", 4, "s0+1/2s1 1/2s1+s2"},
    {3, 2, "23", 2, "s0+1/2s1 1/2s1+s2"},
    {3, 2, "4", 2, "s0+1/2s1 s2+1/2s1"},
    {4, 1, "1", 4, "(s0+s1)+(s2+s3)", "((s0+s1)+s2)+s3"},
    {4, 1, "2", 1, "(s0+s2)+(s1+s3)"},
    {4, 1, "34", 2, "(s0+s1)+(s2+s3)", "((s0+s1)+s2)+s3"},
    {4, 3, "1", 4, "s0+1/3s1 2/3s1+2/3s2 1/3s2+s3", "s0+1/3s1 2/3(s1+s2) 1/3s2+s3"},
    {4, 3, "23", 1, "s0+1/3s1 2/3s1+2/3s2 1/3s2+s3"},
    {4, 3, "4", 1, "s0+1/3s1 2/3s1+2/3s2 s3+1/3s2"},
    {5, 2, "1", 2, "(s0+s1)+1/2s2 (s3+s4)+1/2s2"},
    {5, 2, "2", 1, "(s0+s1)+1/2s2 1/2s2+(s3+s4)"},
    {5, 2, "34", 1, "(s0+s1)+1/2s2 (s3+s4)+1/2s2"},
    {5, 3, "1", 2, "s0+2/3s1 (s2+1/3s1)+1/3s3 2/3s3+s4", "s0+2/3s1 1/3(s1+s3)+s2 2/3s3+s4"},
    {5, 3, "23", 1, "s0+2/3s1 (1/3s1+s2)+1/3s3 2/3s3+s4"},
    {5, 3, "4", 1, "s0+(s1-1/3s1) s2+(1/3s1+1/3s3) s4+(s3-1/3s3)"},
    {5, 4, "1", 2, "s0+1/4s1 3/4s1+1/2s2 1/2s2+3/4s3 1/4s3+s4"},
    {5, 4, "23", 1, "s0+1/4s1 3/4s1+1/2s2 1/2s2+3/4s3 1/4s3+s4"},
    {5, 4, "4", 1, "s0+1/4s1 (s1-1/4s1)+1/2s2 (s3-1/4s3)+1/2s2 s4+1/4s3"},
    {6, 5, "1", 2, "s0+1/5s1 4/5s1+2/5s2 3/5s2+3/5s3 2/5s3+4/5s4 1/5s4+s5",
     "s0+1/5s1 4/5s1+2/5s2 3/5(s2+s3) 2/5s3+4/5s4 1/5s4+s5"},
    {6, 5, "23", 1, "s0+1/5s1 4/5s1+2/5s2 3/5s2+3/5s3 2/5s3+4/5s4 1/5s4+s5"},
    {6, 5, "4", 1, "s0+1/5s1 (s1-1/5s1)+2/5s2 (s2-2/5s2)+(s3-2/5s3) (s4-1/5s4)+2/5s3 s5+1/5s4"},
    {7, 2, "1", 2, "(s0+s1)+(s2+1/2s3) (s4+s5)+(s6+1/2s3)", "((s0+s1)+s2)+1/2s3 ((s5+s6)+s4)+1/2s3"},
    {7, 2, "2", 1, "(1/2s3+s1)+(s0+s2) (1/2s3+s5)+(s4+s6)"},
    {7, 2, "4", 1, "((s0+s1)+s2)+1/2s3 ((s4+s5)+s6)+1/2s3"},
    {7, 3, "1", 2, "(s0+s1)+1/3s2 (2/3s2+s3)+2/3s4 (1/3s4+s5)+s6", "(s0+s1)+1/3s2 2/3(s2+s4)+s3 (s5+s6)+1/3s4"},
    {7, 3, "2", 1, "(s0+s1)+1/3s2 (2/3s2+s3)+2/3s4 (1/3s4+s6)+s5"},
    {7, 3, "3", 1, "(s0+s1)+1/3s2 (2/3s2+s3)+2/3s4 (1/3s4+s5)+s6"},
    {7, 3, "4", 1, "(s0+s1)+1/3s2 ((s2-1/3s2)+s3)+(s4-1/3s4) (s5+s6)+1/3s4"},
    {8, 1, "1", 2,
     "((s0+s4)+(s2+s6))+((s1+s5)+(s3+s7));((s0+s4)+(s2+s6))+((s1+s5)+(s3+s7));((s0+s2)+(s4+s6))+((s1+s3)+(s5+s7));((s0+"
     "s2)+(s4+s6))+((s1+s3)+(s5+s7))",
     "((((((s0+s1)+s2)+s3)+s4)+s5)+s6)+s7"},
    {8, 3, "1", 2,
     "(s0+s1)+2/3s2 (s3+s4)+(1/3s2+1/3s5) (s6+s7)+2/3s5;(s0+s1)+2/3s2 (1/3s2+s3)+(s4+1/3s5) (2/3s5+s6)+s7",
     "(s0+s1)+2/3s2 (s3+s4)+1/3(s2+s5) (s6+s7)+2/3s5"},
    {8, 3, "2", 1, "(s0+s1)+2/3s2 ((s3+s4)+1/3s5)+1/3s2 s6+(2/3s5+s7)"},
    {8, 3, "4", 1, "(s0+s1)+2/3s2 ((s3+s4)+(s2-2/3s2))+(s5-2/3s5) (s6+s7)+2/3s5"},
    {9, 4, "1", 2, "(s0+s1)+1/4s2 (3/4s2+s3)+1/2s4 (1/2s4+s5)+3/4s6 (1/4s6+s7)+s8",
     "(s0+s1)+1/4s2 (3/4s2+s3)+1/2s4 (3/4s6+s5)+1/2s4 (s7+s8)+1/4s6"},
    {9, 4, "2", 1, "(s0+s1)+1/4s2 (3/4s2+s3)+1/2s4 (1/2s4+s5)+3/4s6 (1/4s6+s7)+s8"},
    {9, 4, "4", 1, "(s0+s1)+1/4s2 ((s2-1/4s2)+s3)+1/2s4 ((s6-1/4s6)+s5)+1/2s4 (s7+s8)+1/4s6"},
    {9, 8, "123", 1, "s0+1/8s1 7/8s1+1/4s2 3/4s2+3/8s3 5/8s3+1/2s4 1/2s4+5/8s5 3/8s5+3/4s6 1/4s6+7/8s7 1/8s7+s8"},
    {9, 8, "4", 1,
     "s0+1/8s1 (s1-1/8s1)+1/4s2 (s2-1/4s2)+3/8s3 (s3-3/8s3)+1/2s4 (s5-3/8s5)+1/2s4 (s6-1/4s6)+3/8s5 (s7-1/8s7)+1/4s6 "
     "s8+1/8s7"},
    {10, 7, "1", 1, "s0+3/7s1 4/7s1+6/7s2 (1/7s2+2/7s4)+s3 5/7s4+5/7s5 (2/7s5+1/7s7)+s6 6/7s7+4/7s8 3/7s8+s9"},
    {10, 7, "2", 1, "s0+3/7s1 4/7s1+6/7s2 (1/7s2+s3)+2/7s4 5/7s4+5/7s5 (2/7s5+s6)+1/7s7 6/7s7+4/7s8 3/7s8+s9"},
    {10, 7, "4", 1,
     "s0+3/7s1 (s1-3/7s1)+6/7s2 ((s2-6/7s2)+s3)+2/7s4 (s4-2/7s4)+(s5-2/7s5) (s6+2/7s5)+(s7-6/7s7) (s8-3/7s8)+6/7s7 "
     "s9+3/7s8"},
};

// Pieces are counted from 0 and n wraps round: of "a;b", n = 3 gives "b". A text without the
// separator therefore serves every n.
std::string pieceOf(const std::string& text, char separator, int n) {
    std::istringstream pieces(text);
    std::string piece;
    for (n %= int(std::ranges::count(text, separator)) + 1; n >= 0; --n) std::getline(pieces, piece, separator);
    return piece;
}

struct Axis : ovk::resizing::PlannedAxis {
    // The base class is constructed before this member, so areaEntries() can already be asked for
    // the size.
    std::vector<uint8_t> tables = std::vector<uint8_t>(areaEntries().value() * 8 + 32);
    Axis(int from, int to) : PlannedAxis(from, to) {
        ovk::Workspace memory(tables.data(), tables.size());
        ovk::resizing::buildCoverage(*this, memory);
    }
    // The table covers one period, and whole periods before the pixel are added on. For 5 to 3
    // with its three taps, pixel 4 and tap 2 give 4 / 3 * 5 = 5 plus index[5] = 3, so source pixel
    // 8.
    int source(int pixel, int tap) const {
        return pixel / dstPeriod * srcPeriod + index[pixel % dstPeriod * areaTaps() + tap];
    }
    float weight(int pixel, int tap) const { return ((float*)weights)[pixel % dstPeriod * areaTaps() + tap]; }
};

template <class T> struct Model {
    const Picture<T>& src;
    const Axis &x, &y;
    AreaRules rules;
    int channels, first, end;  // the columns of the tile
    // Formulas apply only to periods that lie wholly in the tile. For 5 to 3 and a tile of columns
    // 1 to 19, wholeFirst is 3 and periods is 5, so columns 1, 2, 18 and 19 are partial. In a tile
    // too small for a period the division cuts a small negative number to 0. The order of these
    // members matters, as each uses the ones before it.
    int period = x.dstPeriod, wholeFirst = (first + period - 1) / period * period,
        periods = (end - wholeFirst) / period;
    bool keepsHeight = y.srcPeriod == 1;

    // Sums down the rows first, then across. Columns in whole periods follow their text formula if
    // there is one; the others add products with the table's weights, in an order that again
    // depends on whether the ratio has a formula.
    T operator()(int column, int row, int c) const {
        const auto sumAt = [&](int source) {
            // Starting from +0 makes a column of -0 sum to +0, which is what the rows of -0 in
            // checkAllRatios are expected to give.
            float sum = 0;
            for (int t = 0; t < y.areaTaps(); ++t)
                sum += src.at(source * channels + c, y.source(row, t)) * y.weight(row, t);
            return sum;
        };
        const Formulas* own = nullptr;
        // No list has more than three digits, so a position below 4 means that the channel count
        // was found; npos is far larger. At full height no formula applies.
        for (const Formulas& f : formulas)
            if (f.from == x.srcPeriod && f.to == period && f.channels.find(char('0' + channels)) < 4 && !keepsHeight)
                own = &f;
        const bool isWhole = column >= wholeFirst && column < wholeFirst + periods * period;
        std::vector<float> terms;
        if (!own || !isWhole) {
            for (int t = 0; t < x.areaTaps(); ++t) terms.push_back(sumAt(x.source(column, t)) * x.weight(column, t));
            // Where the width is kept, a block is four elements rather than periods. Of 39
            // elements in a row the first 36 are in blocks, and the last three may round
            // differently.
            const bool isInBlock =
                x.srcPeriod == 1 && (column - first) * channels + c < (end - first) * channels / 4 * 4;
            return finish(own ? sumInPart(terms) : sumByTable(terms, column, isWhole), isInBlock);
        }
        // These terms carry no horizontal weight, because the formula brings its own.
        for (int j = 0; j < x.srcPeriod; ++j) terms.push_back(sumAt(column / period * x.srcPeriod + j));
        int n = (column - wholeFirst) / period;
        const bool isInBlock = n < periods / own->periodsInBlock * own->periodsInBlock;
        // This must follow the test for blocks, which needs the true period number. Periods after
        // the last four are put on the third formula: of 7 periods, 4 and 5 use it, while 6 is
        // outside the blocks and takes `alone`.
        if (own->from == 8 && own->to == 1 && n >= periods / 4 * 4) n = 2;
        std::string formula = pieceOf(pieceOf(isInBlock ? own->inBlocks : own->alone, ';', n), ' ', column % period);
        // In 5 to 2 with three channels, the second pixel adds in another order for every colour
        // but the first.
        if (channels == 3 && c > 0 && formula == "(s3+s4)+1/2s2") formula = "(s3+1/2s2)+s4";
        return finish(valueOf(formula.c_str(), terms), isInBlock);
    }

    float sumInPart(std::vector<float> p) const {
        // Four taps with a period above 2 occur in 8 to 3, whose middle pixel covers 2.67 to 5.33
        // and so touches source pixels 2 to 5.
        if (period > 2 && channels == 1 && p.size() == 4) return (p[0] + p[1]) + (p[2] + p[3]);
        // The first product is added last: (p1 + p2) + p0.
        if (period > 2 && channels > 1) std::rotate(p.begin(), p.begin() + 1, p.end());
        return std::accumulate(p.begin(), p.end(), 0.f);
    }

    float sumByTable(const std::vector<float>& p, int column, bool isWhole) const {
        // `single` counts the weights up to the next multiple of four in the table. For 11 to 2
        // with six taps, the second pixel starts at entry 6, so two products come singly and the
        // other four go one to each sum.
        const int taps = int(p.size()), single = (4 - column % period * taps % 4) % 4;
        // Columns before the first whole period are left out, but those after the last one are
        // not.
        const bool inLanes = rules == AreaRules::planned && column >= wholeFirst && !(keepsHeight && isWhole);
        // With fewer than eight taps no sum gets a full turn, and the products are simply added
        // from last to first: three taps give (p2 + p1) + p0.
        if (channels == 1 && (taps > 4 || keepsHeight)) return eightSumsOf(p);
        if ((channels == 2 || channels == 3) && inLanes && taps >= single + 4)
            return byTurns(p, 4, single, "(s0+s2)+(s1+s3)");
        return channels == 2 && !inLanes ? byTurns(p, 2, 0, "s0+s1") : std::accumulate(p.begin(), p.end(), 0.f);
    }

    T finish(float sum, bool isInBlock) const {
        // The two ratios are multiplied with each other before the sum is, and another grouping
        // could change the last bit.
        const float mean = sum * (float(period) / float(x.srcPeriod) * (float(y.dstPeriod) / float(y.srcPeriod)));
        // A mean of 2.5 becomes 2 under planned rules in the default rounding mode and 3 under the
        // others. Those differ among themselves just below a half: 0.49999997 gives 1 in a block
        // and 0 outside. Negative means go to std::round, since adding a half and truncating would
        // take -2.5 to -2 instead of -3.
        if constexpr (std::is_same_v<T, float>) return mean;
        else if (rules == AreaRules::planned) return held<T>(std::nearbyint(mean));
        else return held<T>(isInBlock && mean > 0 ? std::trunc(mean + 0.50000012f) : std::round(mean));
    }
};

template <class T>
void checkTile(const Picture<T>& src, const ovk::resizing::AreaMean& mean, const Axis& x, const Axis& y, OvkPoint2D at,
               OvkSize2D tile) {
    const int channels = mean.layout.channels;
    const Picture<T> dst(tile.width * channels, tile.height, 1);
    // The source pointer is moved to the first pixel that the tile reads, while the model keeps
    // counting from the start of the picture.
    mean.reduce<T>({&src.at(x.source(at.x, 0) * channels, y.source(at.y, 0)), src.step}, {dst, dst.step}, at, tile);
    const Model<T> model{src, x, y, mean.rules, channels, at.x, at.x + tile.width};
    for (int row = 0; row < dst.height; ++row)
        for (int i = 0; i < dst.width; ++i)
            ASSERT_PRED2(same<T>, dst.at(i, row), model(at.x + i / channels, at.y + row, i % channels))
                << "element " << i << " of row " << row << " at " << at.x << ", " << x.srcLength << " x " << y.srcLength
                << " to " << x.dstLength << " x " << y.dstLength << ", " << channels << " channels";
}

// Integers are small, so that many means are halves.
template <class T> void checkAllRatios(AreaRules rules, std::initializer_list<SizeRatio> heights) {
    for (const SizeRatio width : widthRatios)
        for (const SizeRatio height : heights)
            for (int channels = 1; channels <= 4; ++channels) {
                // Narrow ratios get 39 periods, an odd number that leaves some over after blocks
                // of 2, 4 or 8; very wide ones get 2 to keep the picture small.
                const int periods = width.from > 20 ? 2 : width.from < 5 ? 39 : 7;
                const Axis x(width.from * periods, width.to * periods), y(height.from * 5, height.to * 5);
                const Picture<T> src(x.srcLength * channels, y.srcLength, 1);
                if constexpr (std::is_integral_v<T>)
                    fill(src, [&](int i, int row) { return row < 8 ? src.at(i, row) % 5 : src.at(i, row); });
                else fill(src, [&](int i, int row) { return row < 2 ? -0.f : src.at(i, row); });
                if (width.from == 1 && height.from == 1) continue;
                const ovk::resizing::AreaMean mean{x, y, rules, {channels}};
                checkTile(src, mean, x, y, {0, 0}, {x.dstLength, y.dstLength});
                if (rules == AreaRules::oneCall) continue;
                // Starting at column 1 cuts into the first period wherever a period has more than
                // one pixel, so partial columns are tried too.
                checkTile(src, mean, x, y, {1, 1}, {std::max(x.dstLength - 2, 1), y.dstLength - 1});
                // A tile of one pixel holds no whole period unless the period is itself one pixel.
                checkTile(src, mean, x, y, {1, 2}, {1, 1});
            }
}

TEST(AreaMean, FloatsHaveTheBitsOfTheirFormulas) {
    checkAllRatios<float>(AreaRules::planned, {{1, 1}, {2, 1}, {7, 3}});
    checkAllRatios<float>(AreaRules::oneCall, {{1, 1}, {11, 1}});
}

TEST(AreaMean, HalvesFallAsTheRulesSay) {
    checkAllRatios<uint8_t>(AreaRules::planned, {{2, 1}, {3, 2}, {4, 1}});
    checkAllRatios<uint8_t>(AreaRules::oneCall, {{2, 1}, {3, 1}, {6, 5}, {32, 1}});
    checkAllRatios<uint16_t>(AreaRules::planned, {{2, 1}});
    checkAllRatios<uint16_t>(AreaRules::oneCall, {{2, 1}});
    checkAllRatios<int16_t>(AreaRules::oneCall, {{2, 1}, {4, 3}});
}

TEST(AreaMean, APlanRoundsInTheProcessorsMode) {
    const Axis x(64, 32), y(2, 1);
    const Picture<uint8_t> src(64, 2), dst(32, 1);
    // The first mean is (2 + 3 + 3 + 3) / 4 = 2.75, which is cut to 2 in this mode but would round
    // to 3 in the default one.
    fill(src, [](int i, int row) { return i % 2 || row ? 3 : 2; });
    inMode(FE_TOWARDZERO, [&] {
        ovk::resizing::AreaMean{x, y, AreaRules::planned, {1}}.reduce<uint8_t>({src, src.step}, {dst, dst.step}, {0, 0},
                                                                               {32, 1});
    });
    EXPECT_EQ(dst.at(0, 0), 2);
}

TEST(AreaMean, WeightsAreCarriedInAFloat) {
    const Axis axis(5, 3);
    // A pixel that touches fewer source pixels than there are taps repeats its last index, with a
    // weight of 0.
    EXPECT_EQ(std::vector(axis.index, axis.index + 9), std::vector({0, 1, 1, 1, 2, 3, 3, 4, 4}));
    // Each pixel has 5/3 to share out, 1.66666663 as a float, and a source pixel's remainder
    // passes to the next one. Pixel 0 takes 1 and 0.666666627; pixel 1 gets the remaining
    // 0.333333373, then 1, then what is left, 0.333333254 rather than the nearest float to 1/3.
    EXPECT_EQ(std::vector((float*)axis.weights, (float*)axis.weights + 9),
              std::vector<float>({1, 0.666666627f, 0, 0.333333373f, 1, 0.333333254f, 0.666666746f, 0.999999881f, 0}));
}

}  // namespace
