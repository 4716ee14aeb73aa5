// A baseline encoder on the library's blocks of 8 x 8: two tables of steps, and codes that all components share.
#include <algorithm>
#include <array>
#include <bit>
#include <cmath>
#include <numeric>
#include <utility>

#include "drawing/files.h"

namespace {

using Block = std::array<int16_t, 64>;

Block zigzag(const Block& block) {
    Block scan;
    check(ovkiZigzagFwd8x8_16s_C1(block.data(), scan.data()));
    return scan;
}

// How coarsely each frequency is kept.
Block stepsOf(int component) {
    Block steps;
    for (int i = 0; i < 64; ++i) steps[i] = component == 0 ? 10 + 3 * (i / 8 + i % 8) : 12 + 7 * (i / 8 + i % 8);
    return zigzag(steps);
}

// The brightness or one of the two colour differences of a block, in steps, from the lowest frequency on.
Block quantised(const Picture& picture, int left, int top, int component) {
    constexpr float weights[3][4] = {
        {0.299f, 0.587f, 0.114f, -128}, {-0.1687f, -0.3313f, 0.5f, 0}, {0.5f, -0.4187f, -0.0813f, 0}};
    const float* const weight = weights[component];
    Block block;
    for (int i = 0; i < 64; ++i) {
        const int x = std::min(left + i % 8, picture.size.width - 1),
                  y = std::min(top + i / 8, picture.size.height - 1);
        block[i] = std::lround(std::inner_product(weight, weight + 3, picture.at(x, y), weight[3]));
    }
    check(ovkiDCT8x8Fwd_16s_C1I(block.data()));
    block = zigzag(block);
    const Block steps = stepsOf(component);
    for (int i = 0; i < 64; ++i) block[i] = std::lround(float(block[i]) / steps[i]);
    return block;
}

// The symbol tells how many zeros went before a value, and how many bits it has.
struct Token {
    bool isMean;
    int symbol, value;
};

Token tokenOf(bool isMean, int zeros, int value) {
    return {isMean, zeros * 16 + (int)std::bit_width(unsigned(std::abs(value))), value < 0 ? value - 1 : value};
}

std::vector<Token> tokensOf(const Picture& picture) {
    std::vector<Token> tokens;
    int lastMean[3] = {};
    const auto add = [&](const Block& block, int component) {
        tokens.push_back(tokenOf(true, 0, block[0] - lastMean[component]));
        lastMean[component] = block[0];
        int zeros = 0;
        for (int i = 1; i < 64; ++i, ++zeros) {
            if (block[i] == 0) continue;
            for (; zeros > 15; zeros -= 16) tokens.push_back(tokenOf(false, 15, 0));
            tokens.push_back(tokenOf(false, zeros, block[i]));
            zeros = -1;
        }
        if (zeros > 0) tokens.push_back(tokenOf(false, 0, 0));  // the end of the block
    };
    for (int y = 0; y < picture.size.height; y += 8)
        for (int x = 0; x < picture.size.width; x += 8)
            for (int component = 0; component < 3; ++component) add(quantised(picture, x, y, component), component);
    return tokens;
}

// A prefix code of at most 16 bits. From the most frequent symbol on, each takes its share of the words that are left.
struct Code {
    std::array<int, 256> word{}, length{};
    std::string table = std::string(16, 0);  // how many words each length has; then the symbols in order

    Code(const std::vector<Token>& tokens, bool ofMeans) {
        std::array<int, 256> counts{}, symbols;
        for (const Token& token : tokens) counts[token.symbol] += token.isMean == ofMeans;
        std::iota(symbols.begin(), symbols.end(), 0);
        std::ranges::sort(symbols, {}, [&](int symbol) { return std::pair(-counts[symbol], symbol); });
        double uncoded = std::reduce(counts.begin(), counts.end());
        int used = 0, bits = 1;  // of the 2^16 longest words
        for (const int symbol : symbols) {
            if (counts[symbol] == 0) break;
            const double room = 65535 - 256 - used;  // one word is forbidden, and every symbol must find one
            const double share = std::min(room, 1.4 * room * counts[symbol] / uncoded);
            while (bits < 16 && (1 << (16 - bits)) > share) ++bits;
            word[symbol] = used >> (16 - bits), length[symbol] = bits;
            used += 1 << (16 - bits), uncoded -= counts[symbol];
            ++table[bits - 1], table += char(symbol);
        }
    }
};

std::string encoded(const std::vector<Token>& tokens, const Code& means, const Code& details) {
    std::string bytes;
    uint32_t pending = 0;
    int count = 0;
    const auto put = [&](int value, int bits) {
        pending = pending << bits | (value & ((1 << bits) - 1));
        for (count += bits; count >= 8; count -= 8) {
            bytes += char(pending >> (count - 8));
            if (bytes.back() == '\xFF') bytes += '\0';  // or it would begin a segment
        }
    };
    for (const Token& token : tokens) {
        const Code& code = token.isMean ? means : details;
        put(code.word[token.symbol], code.length[token.symbol]);
        put(token.value, token.symbol % 16);
    }
    put(-1, 7);
    return bytes;
}

std::string segment(char kind, const std::string& data) {
    return std::string{'\xFF', kind} + bigEndian(data.size() + 2, 2) + data;
}

}  // namespace

std::string asJpeg(const Picture& picture) {
    const std::vector<Token> tokens = tokensOf(picture);
    const Code means(tokens, true), details(tokens, false);
    std::string steps;
    for (const char table : {0, 1}) {
        steps += table;
        for (const int step : stepsOf(table)) steps += char(step);
    }
    // Three components, none of them subsampled, and the tables that each takes.
    const std::string frame = '\x08' + bigEndian(picture.size.height, 2) + bigEndian(picture.size.width, 2) +
                              std::string{3, 1, 0x11, 0, 2, 0x11, 1, 3, 0x11, 1};
    const std::string scan{3, 1, 0, 2, 0, 3, 0, 0, 63, 0};
    const std::string version{'J', 'F', 'I', 'F', 0, 1, 1, 0, 0, 1, 0, 1, 0, 0};
    return "\xFF\xD8" + segment('\xE0', version) + segment('\xDB', steps) + segment('\xC0', frame) +
           segment('\xC4', '\x00' + means.table + '\x10' + details.table) + segment('\xDA', scan) +
           encoded(tokens, means, details) + "\xFF\xD9";
}
