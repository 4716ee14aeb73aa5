// A sheet of small pictures, one row for each part of the library, written as a PNG file.
#pragma once

#include <ovki.h>

#include <vector>

// A region of interleaved red, green and blue bytes.
struct Picture {
    uint8_t* data;
    int step;
    operator uint8_t*() const { return data; }
};

class Sheet {
public:
    static constexpr OvkSize2D tile{160, 120};
    static constexpr int columns = 8, gap = 8;

    // Starts a new row, and gives the next free tile of the row. Tiles stay where they are while rows are added.
    void startRow();
    Picture next();

    bool write(const char* path) const;

private:
    int column = 0, rows = 0;
    static constexpr int width = columns * (tile.width + gap) + gap;
    static constexpr int rowHeight = tile.height + gap;
    std::vector<std::vector<uint8_t>> bands;  // the pixels of each row of tiles
};

// The picture that the rows work on: a disc and a square before a slope of colours.
Picture scene();

// One of its channels, as a picture of its own without gaps; and such a picture shown in grey.
std::vector<uint8_t> channel(const Picture& picture, int index);
void showGrey(const std::vector<uint8_t>& grey, const Picture& tile);

// The rows, in the order in which they stand on the sheet.
void showExchange(Sheet& sheet);
void showArithmetic(Sheet& sheet);
void showSelection(Sheet& sheet);
void showMeasurement(Sheet& sheet);
void showMapping(Sheet& sheet);
