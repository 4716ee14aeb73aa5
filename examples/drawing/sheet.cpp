/*
 * Lays out labelled pictures in rows and joins the rows into one picture. startRow appends a white
 * row and sets the column back to 0; each show then draws into the last row and moves one column
 * on, so startRow has to come first. whole copies the rows below one another and leaves them as
 * they are.
 */
#include "sheet.h"

#include "drawing/font.h"

namespace {

constexpr int columns = 6, gap = 8, titleHeight = 22, lineHeight = 10;
constexpr OvkSize2D rowSize{columns * (tile.width + gap) + gap, titleHeight + tile.height + 2 * lineHeight + gap};
constexpr uint8_t white[3] = {255, 255, 255}, black[3] = {0, 0, 0}, grey[3] = {100, 100, 100};

// Each inked dot becomes a square of dot x dot pixels. The title uses 2, so its letters are 16
// pixels high and end at 4 + 16 = 20, above the pictures at 22.
void write(Picture& picture, OvkPoint2D at, std::string_view text, const uint8_t colour[3], int dot = 1) {
    for (int y = 0; y < letterSize.height; ++y)
        for (int x = 0; x < (int)text.size() * letterSize.width; ++x)
            if (isInked(text, x, y))
                check(ovkiSet_8u_C3R(colour, picture.at(at.x + x * dot, at.y + y * dot), picture.step, {dot, dot}));
}

}  // namespace

void Sheet::startRow(std::string_view title) {
    Picture& row = rows.emplace_back(rowSize);
    check(ovkiSet_8u_C3R(white, row, row.step, row.size));
    write(row, {gap, 4}, title, black, 2);
    column = 0;
}

// A row has room for six calls. The picture is copied, so the caller may reuse it at once.
void Sheet::show(const Picture& picture, std::string_view function, std::string_view remark) {
    Picture& row = rows.back();
    const int left = gap + column++ * (tile.width + gap), below = titleHeight + tile.height + 3;
    // A smaller picture is centred on the black tile: one 40 pixels narrower starts 20 further
    // right. It must not be larger than the tile, or it would reach into its neighbours.
    const int x = left + (tile.width - picture.size.width) / 2,
              y = titleHeight + (tile.height - picture.size.height) / 2;
    check(ovkiSet_8u_C3R(black, row.at(left, titleHeight), row.step, tile));
    check(ovkiCopy_8u_C3R(picture, picture.step, row.at(x, y), row.step, picture.size));
    write(row, {left, below}, function, black);
    write(row, {left, below + lineHeight}, remark, grey);
}

// Three equal channels make the grey picture fit the other show, which does the drawing.
void Sheet::show(const Grey& grey, std::string_view function, std::string_view remark) {
    Picture picture(grey.size);
    check(ovkiDup_8u_C1C3R(grey, grey.step, picture, picture.step, grey.size));
    show(picture, function, remark);
}

Picture Sheet::whole() const {
    // Every row has the size rowSize, so row i begins at i * rowSize.height.
    Picture sheet({rowSize.width, rowSize.height * (int)rows.size()});
    for (int i = 0; i < (int)rows.size(); ++i)
        check(ovkiCopy_8u_C3R(rows[i], rows[i].step, sheet.at(0, i * rowSize.height), sheet.step, rowSize));
    return sheet;
}
