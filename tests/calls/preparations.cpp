/*
 * Works out which exports have to run before a given one to supply its plan or buffer. The name is
 * matched against the patterns of all recipes, and each match yields a preparation: the steps in
 * their order, and a value that one parameter must have throughout. Several matches are
 * alternatives, which Case tries in turn. Results are kept per export, so the matching is done
 * once.
 */
#include "preparations.h"

#include <algorithm>
#include <map>
#include <regex>

namespace calls {
namespace {

// The exports whose names begin as `pattern` says come after `steps`, or are among them. $1 is the first group.
struct Recipe {
    const char* pattern;
    std::vector<const char*> steps;
    // The value that a parameter of this name gets in the steps and in the export alike.
    // FilterBorder_ matches two recipes, and kernelType keeps the size query of each in line with
    // the Init_16s or Init_32f after it.
    Fixed fixed = {};
};

// Alternatives are tried in the order of this table. ResizeGetBufferSize_8u, for one, matches five
// recipes through the Get in their patterns, one for each initialiser.
const Recipe recipes[] = {
    {"MomentInit_64s", {"MomentGetStateSize_64s"}},
    {R"(Moment(?:s|Free_)(64.))", {"MomentInitAlloc_$1"}},
    {R"(Get\w+Moments?_(64.))", {"MomentInitAlloc_$1", "Moments$1_8u_C1R"}},

    {"Filter_64f", {"FilterGetBufSize_64f_C1R"}},
    {R"(Filter_Round(\w+))", {"FilterRoundGetBufSize$1"}},
    {R"((Filter\w+Border|FilterWiener|Conv|CrossCorrNorm|SqrDistanceNorm)_)", {"$1GetBufferSize"}},
    {"FilterMedian_(32f|64f)", {"FilterMedianGetBufferSize_$1"}},
    {"FilterBorder(_|Init_16s)", {"FilterBorderGetSize", "FilterBorderInit_16s"}, {"kernelType", ovkType16s}},
    {"FilterBorder(_|Init_32f)", {"FilterBorderGetSize", "FilterBorderInit_32f"}, {"kernelType", ovkType32f}},
    {"FilterBilateral", {"FilterBilateralGetBufSize_8u_C1R", "FilterBilateralInit_8u_C1R"}},
    {"ResampleRow", {"ResampleRowGetSize_32f", "ResampleRowInit_32f"}},
    {R"((DeconvFFT|DeconvLR)(?:Free)?_(\w+))", {"$1InitAlloc_$2"}},

    {R"((.FT)Init_(\w+))", {"$1GetSize_$2"}},
    {R"((.FT|DCT...)(?:Free|GetBufSize)_(\w+))", {"$1InitAlloc_$2"}},
    {"(.FT)..._CToC", {"$1InitAlloc_C_32fc", "$1GetBufSize_C_32fc"}},
    {"(.FT)..._(RToPack|PackToR)_32f", {"$1InitAlloc_R_32f", "$1GetBufSize_R_32f"}},
    {"(.FT)..._(RToPack_8u|PackToR_32s)", {"$1InitAlloc_R_32s", "$1GetBufSize_R_32s"}},
    {"(DCT...)_32f", {"$1InitAlloc_32f", "$1GetBufSize_32f"}},
    {R"((WT...)\w+(C.R))", {"$1InitAlloc_32f_$2", "$1GetBufSize_$2"}},

    {R"(Resize(?:Nearest|Get)\w*?_(8u|16.|32f))",
     {"ResizeGetSize_$1", "ResizeNearestInit_$1", "ResizeGetBufferSize_$1"},
     {"interpolation", ovkInterpNearest}},
    {R"(Resize(?:Linear|Get)\w*?_(8u|16.|..f))",
     {"ResizeGetSize_$1", "ResizeLinearInit_$1", "ResizeGetBufferSize_$1"},
     {"interpolation", ovkInterpLinear}},
    {R"(Resize(?:Cubic|Get)\w*?_(8u|16.|32f))",
     {"ResizeGetSize_$1", "ResizeCubicInit_$1", "ResizeGetBufferSize_$1"},
     {"interpolation", ovkInterpCubicB0C05}},
    {R"(Resize(?:Lanczos|Get)\w*?_(8u|16.|32f))",
     {"ResizeGetSize_$1", "ResizeLanczosInit_$1", "ResizeGetBufferSize_$1"},
     {"interpolation", ovkInterpLanczos}},
    {R"(Resize(?:Super|Get)\w*?_(8u|16.|32f))",
     {"ResizeGetSize_$1", "ResizeSuperInit_$1", "ResizeGetBufferSize_$1"},
     {"interpolation", ovkInterpSuper}},
    {"ResizeYUV420(Lanczos|Get)",
     {"ResizeYUV420GetSize", "ResizeYUV420LanczosInit", "ResizeYUV420GetBufferSize"},
     {"interpolation", ovkInterpLanczos}},
    {"ResizeYUV420(Super|Get)",
     {"ResizeYUV420GetSize", "ResizeYUV420SuperInit", "ResizeYUV420GetBufferSize"},
     {"interpolation", ovkInterpSuper}},
    {"ResizeYUV422(Nearest|Get)",
     {"ResizeYUV422GetSize", "ResizeYUV422NearestInit", "ResizeYUV422GetBufSize"},
     {"interpolation", ovkInterpNearest}},
    {"ResizeYUV422(Linear|Get)",
     {"ResizeYUV422GetSize", "ResizeYUV422LinearInit", "ResizeYUV422GetBufSize"},
     {"interpolation", ovkInterpLinear}},
    {"ResizeFilter", {"ResizeFilterGetSize_8u_C1R", "ResizeFilterInit_8u_C1R"}},
    {"ResizeSqrPixel_(8u|16.|32f)", {"ResizeGetBufSize"}},
    {"ResizeSqrPixel_64f", {"ResizeGetBufSize_64f"}},
    {"(SuperSampling|ResizeYCbCr422|ResizeYUV420)_", {"$1GetBufSize"}},
};

std::vector<Preparation> fromRecipes(const Export& function) {
    // Compiled on first use and kept, since building a regex is slow.
    static std::map<const Recipe*, std::regex> patterns;
    const std::string name(function.name);
    std::vector<Preparation> found;
    for (const Recipe& recipe : recipes) {
        const std::regex& pattern = patterns.try_emplace(&recipe, recipe.pattern).first->second;
        std::smatch match;
        // This ties the match to the start of the name but not to its end: FilterBilateral also
        // takes FilterBilateralInit_8u_C1R.
        if (!std::regex_search(name, match, pattern, std::regex_constants::match_continuous)) continue;
        std::vector<const Export*> steps;
        for (const char* step : recipe.steps) {
            // An export that is itself a step needs just those before it: ResizeLinearInit_8u gets
            // ResizeGetSize_8u alone, and doesn't prepare itself by a call to itself.
            if (match.format(step) == name) break;
            steps.push_back(exportNamed(match.format(step)));
        }
        // If one step doesn't exist, the whole recipe is dropped, since the others can't do
        // without it.
        if (std::ranges::count(steps, nullptr) == 0) found.push_back({steps, recipe.fixed});
    }
    if (found.empty()) throw std::runtime_error("no recipe for the plan or the buffer of ovki" + name);
    return found;
}

}  // namespace

const std::vector<Preparation>& preparationsOf(const Export& function) {
    static std::map<const Export*, std::vector<Preparation>> known;
    // The key is the address, so pass an entry of allExports, not a copy. References to the values
    // stay valid while the map grows.
    std::vector<Preparation>& preparations = known[&function];
    if (preparations.empty()) {
        // An export without plan or buffer gets one preparation with no steps, so there is an
        // index 0 to choose. An initialiser that allocates its plan takes a pointer to a pointer,
        // which isPlan doesn't count.
        const bool needsSome = function.find(&Parameter::isPlan) || function.find(&Parameter::isBuffer);
        preparations = needsSome ? fromRecipes(function) : std::vector<Preparation>(1);
    }
    return preparations;
}

}  // namespace calls
