/*
 * Answers whether a dot of a line of text is inked, from a table with one 64-bit number for each
 * letter. The position in letters is the index into shapes, so a new letter goes into both at the
 * same place.
 */
#include "drawing/font.h"

namespace {

constexpr std::string_view letters = "0123456789ABCDEFGHIJKLMNOPQRSTUVWXYZabcdefghijklmnopqrstuvwxyz_-,";

// A byte for each column, from left to right. Its lowest bit is the dot at the top.
constexpr uint64_t shapes[letters.size()] = {
    0x3E5149453E, 0x00427F4000, 0x4261514946, 0x2141454B31, 0x1814127F10, 0x2745454539, 0x3C4A494930, 0x0171090503,
    0x3649494936, 0x064949291E, 0x7E1111117E, 0x7F49494936, 0x3E41414122, 0x7F4141221C, 0x7F49494941, 0x7F09090901,
    0x3E4149497A, 0x7F0808087F, 0x00417F4100, 0x2040413F01, 0x7F08142241, 0x7F40404040, 0x7F020C027F, 0x7F0408107F,
    0x3E4141413E, 0x7F09090906, 0x3E4151215E, 0x7F09192946, 0x4649494931, 0x01017F0101, 0x3F4040403F, 0x1F2040201F,
    0x3F4038403F, 0x6314081463, 0x0708700807, 0x6151494543, 0x2054545478, 0x7F48444438, 0x3844444420, 0x384444487F,
    0x3854545418, 0x087E090102, 0x18A4A4A47C, 0x7F08040478, 0x00447D4000, 0x4080847D00, 0x7F10284400, 0x00417F4000,
    0x7C04180478, 0x7C08040478, 0x3844444438, 0xFC24242418, 0x18242424FC, 0x7C08040408, 0x4854545420, 0x043F444020,
    0x3C4040207C, 0x1C2040201C, 0x3C4030403C, 0x4428102844, 0x1CA0A0A07C, 0x4464544C44, 0x8080808080, 0x0808080808,
    0x00A0600000};

}  // namespace

// A letter takes six columns, the last of them the gap: x = 13 is column 1 of letter 2. At y = 3
// its bit is 8 * (4 - 1) + 3 = 27.
bool isInked(std::string_view text, int x, int y) {
    // This comes first because x also picks the character of the text, which must exist.
    if (x < 0 || x >= (int)text.size() * letterSize.width || y < 0 || y >= letterSize.height) return false;
    const std::size_t letter = letters.find(text[x / letterSize.width]);
    const int column = x % letterSize.width;
    // A character that letters lacks, such as a space, stays blank. Both tests must precede the
    // shift, or the index or the shift count would be out of range.
    return letter != letters.npos && column < 5 && (shapes[letter] >> (8 * (4 - column) + y) & 1);
}
