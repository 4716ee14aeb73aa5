// Writes a sheet of what the library can do.
#include <cstdio>

#include "sheet.h"

int main(int count, char** argument) {
    const char* path = count > 1 ? argument[1] : "sheet.png";
    Sheet sheet;
    showExchange(sheet);
    showArithmetic(sheet);
    showSelection(sheet);
    showMeasurement(sheet);
    showMapping(sheet);
    if (!sheet.write(path)) {
        std::perror(path);
        return 1;
    }
    std::printf("%s written\n", path);
}
