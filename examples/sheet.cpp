/*
 * Lays tiles side by side on white bands, one band a row, and writes the bands below one another
 * as a PNG file. A row has to be started before a tile is taken from it, since tiles point into
 * the last band. The scene and the conversions between grey and colour that fill the tiles are
 * here too.
 */
#include "sheet.h"

#include <array>
#include <cmath>
#include <cstdio>
#include <string>

void Sheet::startRow() {
    bands.emplace_back(std::size_t(width) * 3 * rowHeight, 255);
    column = 0, ++rows;
}

// The result points into the band, so its step is that of the whole row. Each call moves on one
// column, and the caller must not take more than fit.
Picture Sheet::next() {
    const int x = gap + column++ * (tile.width + gap);
    return {bands.back().data() + (std::size_t(gap) * width + x) * 3, width * 3};
}

// A PNG file whose pixels are stored as they are: the format allows it, and no compressor is needed.
namespace {

// The CRC-32 that PNG asks for, bit by bit without a table. The bytes are unsigned because a
// negative char would spoil the upper bits of c.
uint32_t crc(const std::string& bytes) {
    uint32_t c = ~0u;
    for (unsigned char byte : bytes) {
        c ^= byte;
        for (int bit = 0; bit < 8; ++bit) c = c >> 1 ^ (c & 1 ? 0xEDB88320u : 0);
    }
    return ~c;
}

std::string bigEndian(uint32_t x) { return {char(x >> 24), char(x >> 16), char(x >> 8), char(x)}; }

// The length counts the data alone, while the checksum also covers the type.
std::string chunk(std::string type, const std::string& data) {
    type += data;
    return bigEndian((uint32_t)data.size()) + type + bigEndian(crc(type));
}

// A zlib stream of uncompressed blocks, closed by the Adler-32 checksum. Taking both sums modulo
// 65521 at every byte keeps them from overflowing.
std::string stored(const std::string& data) {
    std::string out = "\x78\x01";
    uint32_t a = 1, b = 0;
    for (unsigned char byte : data) a = (a + byte) % 65521, b = (b + a) % 65521;
    for (std::size_t i = 0; i < data.size(); i += 65535) {
        const std::string block = data.substr(i, 65535);
        const auto n = (uint16_t)block.size();
        // The flag is 1 on the last block only: 70000 bytes make a block of 65535 with 0 and one
        // of 4465 with 1.
        out += char(i + 65535 >= data.size());
        // Length and complement have the low byte first, unlike the numbers of PNG itself.
        out += {char(n), char(n >> 8), char(~n), char(~n >> 8)};
        out += block;
    }
    return out + bigEndian(b << 16 | a);
}

}  // namespace

bool Sheet::write(const char* path) const {
    std::string pixels;
    for (const auto& band : bands)
        for (int y = 0; y < rowHeight; ++y) {
            pixels += '\0';  // the line is not filtered
            pixels.append((const char*)band.data() + std::size_t(y) * width * 3, width * 3);
        }
    // 8 bits a channel, colour type RGB. The explicit 5 is needed because a string would end at
    // the first zero.
    const std::string header = bigEndian(width) + bigEndian(rows * rowHeight) + std::string("\x08\x02\0\0\0", 5);
    const std::string file =
        "\x89PNG\r\n\x1a\n" + chunk("IHDR", header) + chunk("IDAT", stored(pixels)) + chunk("IEND", "");
    std::FILE* out = std::fopen(path, "wb");
    if (!out) return false;
    const bool written = std::fwrite(file.data(), 1, file.size(), out) == file.size();
    // fclose stands first so that the file is closed even after a short write; its result counts
    // because buffered bytes may fail only then.
    return std::fclose(out) == 0 && written;
}

Picture scene() {
    constexpr OvkSize2D size = Sheet::tile;
    // Static, so that the address in the result stays valid. Each call writes the same values
    // again.
    static std::array<uint8_t, size.width * size.height * 3> pixels;
    for (int y = 0; y < size.height; ++y)
        for (int x = 0; x < size.width; ++x) {
            uint8_t* p = &pixels[(y * size.width + x) * 3];
            // 0 in the middle of the disc and 1 at its rim, 40 pixels out. Where disc and square
            // overlap, the disc wins.
            const double fromDisc = std::hypot(x - 55, y - 60) / 40;
            const bool inSquare = x >= 90 && x < 140 && y >= 20 && y < 70;
            p[0] = uint8_t(fromDisc < 1 ? 240 - 120 * fromDisc : inSquare ? 40 : x * 200 / size.width);
            p[1] = uint8_t(fromDisc < 1 ? 200 - 150 * fromDisc : inSquare ? 90 : 60 + y);
            p[2] = uint8_t(fromDisc < 1 ? 60 : inSquare ? 200 : 150 - y);
        }
    return {pixels.data(), size.width * 3};
}

std::vector<uint8_t> channel(const Picture& picture, int index) {
    std::vector<uint8_t> grey(Sheet::tile.width * Sheet::tile.height);
    // Starting index bytes later makes the copy take that channel of every pixel.
    ovkiCopy_8u_C3C1R(picture + index, picture.step, grey.data(), Sheet::tile.width, Sheet::tile);
    return grey;
}

void showGrey(const std::vector<uint8_t>& grey, const Picture& tile) {
    ovkiDup_8u_C1C3R(grey.data(), Sheet::tile.width, tile, tile.step, Sheet::tile);
}
