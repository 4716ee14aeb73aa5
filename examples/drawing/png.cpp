// The pixels are stored as they are: the format allows it, and no compressor is needed.
#include "drawing/files.h"

namespace {

uint32_t crc(const std::string& bytes) {
    uint32_t c = ~0u;
    // A plain char may be signed, and a byte from 128 on would then flip the upper bits of c as
    // well.
    for (unsigned char byte : bytes) {
        c ^= byte;
        for (int bit = 0; bit < 8; ++bit) c = c >> 1 ^ (c & 1 ? 0xEDB88320u : 0);
    }
    return ~c;
}

// The length counts the data alone, but the checksum covers the type too, hence the joining before
// it.
std::string chunk(std::string type, const std::string& data) {
    type += data;
    return bigEndian((uint32_t)data.size()) + type + bigEndian(crc(type));
}

// The length of a block has 16 bits, so 70000 bytes become blocks of 65535 and 4465. The checksum
// at the end is taken over the data without the block headers.
std::string stored(const std::string& data) {
    std::string out = "\x78\x01";
    uint32_t a = 1, b = 0;
    for (unsigned char byte : data) a = (a + byte) % 65521, b = (b + a) % 65521;
    for (std::size_t i = 0; i < data.size(); i += 65535) {
        const std::string block = data.substr(i, 65535);
        const auto n = (uint16_t)block.size();
        // Set only for the last block: with 70000 bytes it is 0 at i = 0 and 1 at i = 65535.
        out += char(i + 65535 >= data.size());
        // The length and its complement go low byte first, unlike the numbers from bigEndian.
        out += {char(n), char(n >> 8), char(~n), char(~n >> 8)};
        out += block;
    }
    return out + bigEndian(b << 16 | a);
}

}  // namespace

std::string asPng(const Picture& picture) {
    std::string pixels;
    for (int y = 0; y < picture.size.height; ++y) {
        pixels += '\0';  // the line is not filtered
        pixels.append((const char*)picture.at(0, y), picture.size.width * 3);
    }
    // The length is given because the string holds zeros, at the first of which it would otherwise
    // end.
    const std::string bytesOfRedGreenBlue("\x08\x02\0\0\0", 5);
    const std::string header = bigEndian(picture.size.width) + bigEndian(picture.size.height) + bytesOfRedGreenBlue;
    return "\x89PNG\r\n\x1a\n" + chunk("IHDR", header) + chunk("IDAT", stored(pixels)) + chunk("IEND", "");
}
