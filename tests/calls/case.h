// One way to call an export: the sizes of a scene, and one choice for every argument that selects a mode.
//
//     forEachCase(function, scene, [](Case& one) { EXPECT_TRUE(hasWorked(Call(one).run())) << one; });
#pragma once

#include <ostream>

#include "preparations.h"

namespace calls {

struct Scene {
    OvkSize2D source, destination, mask;  // the mask is also the kernel, the template and the block
    bool takesEveryMode = true;
    OvkPoint2D tile = {};
    int picture = 0;  // which of several with other pixels
    bool hasHeavyTaps = false;
};

// Many functions go other ways for short rows, small masks and large images.
inline constexpr Scene scenes[] = {
    {{6, 4}, {4, 2}, {3, 1}},     {{20, 16}, {34, 22}, {3, 3}},  {{36, 24}, {18, 12}, {5, 5}},
    {{90, 30}, {38, 14}, {7, 9}}, {{36, 36}, {16, 4}, {27, 27}}, {{136, 100}, {120, 90}, {3, 3}, false},
};

class Case {
public:
    Case(const Export& function, const Scene& scene) : function(function), scene(scene) {}

    const Export& function;
    Scene scene;

    const Preparation& preparation();
    // The argument for a parameter that is no pointer and no step, of the export or of a step before it.
    Argument valueOf(const Parameter& parameter);
    // What a pointer has to point to; nothing where any pixels will do.
    std::vector<double> numbersOf(const Parameter& parameter) const;
    // Of the images; 0 where the name of the export doesn't tell.
    int channels() const;
    // One of the values, and the same again for the same name.
    double choose(std::string_view name, std::span<const double> values);
    double choose(std::string_view name, std::initializer_list<double> values) {
        return choose(name, std::span(values));
    }
    // Goes on to the next combination of the choices that were made, if there is one.
    bool advance();

    friend std::ostream& operator<<(std::ostream& out, const Case& one);

private:
    struct Choice {
        std::string_view name;
        std::size_t index, count;
        double value;
    };
    Choice& choiceAmong(std::string_view name, std::size_t count);
    OvkSize2D sizeOf(std::string_view name) const;
    double numberOf(const Parameter& parameter);
    double dataTypeOf(std::string_view name);

    std::vector<Choice> choices;
};

template <class Visit> void forEachCase(const Export& function, const Scene& scene, const Visit& visit) {
    Case one(function, scene);
    do visit(one);
    while (scene.takesEveryMode && one.advance());
}

// In all scenes. Not every export takes every mode or size: it refuses some of these cases.
template <class Visit> void forEachCase(const Export& function, const Visit& visit) {
    for (const Scene& scene : scenes) forEachCase(function, scene, visit);
}

}  // namespace calls
