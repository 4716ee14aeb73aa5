// Writes a sheet of what the library can do: as a JPEG file if its name ends in .jpg, else as a PNG file.
#include <fstream>

#include "drawing/files.h"
#include "sheet.h"

int main(int count, char** argument) {
    const std::string path = count > 1 ? argument[1] : "sheet.png";
    Sheet sheet;
    for (const auto showRow : {showExchange, showArithmetic, showSelection, showMeasurement, showMapping, showFilters,
                               showCleaning, showTransforms, showMatching, showEnlarging, showReducing, showWarps})
        showRow(sheet);

    std::ofstream file(path, std::ios::binary);
    file << (path.ends_with(".jpg") ? asJpeg(sheet.whole()) : asPng(sheet.whole()));
    file.close();
    if (!file) {
        std::perror(path.c_str());
        return 1;
    }
    std::printf("%s written\n", path.c_str());
}
