/*
 * Collects benchmark bodies before main starts, runs the chosen ones once for each size and prints
 * milliseconds beside multiples of a plain copy. main sets current and calls a body; the body
 * calls measure, which reads current to size its copy and adds a result to the row of that name.
 * The table is printed only after the last body has returned.
 */
#include "bench.h"

#include <algorithm>
#include <chrono>
#include <cstdio>
#include <cstring>
#include <string>
#include <vector>

namespace bench {
namespace {

constexpr OvkSize2D sizes[] = {{1920, 1080}, {512, 256}};

struct Benchmark {
    std::string name;
    void (*body)(OvkSize2D);
};
std::vector<Benchmark>& benchmarks() {
    // Other source files register before main, in no fixed order between them, so the list is made
    // on first use; a plain global might not be constructed yet.
    static std::vector<Benchmark> all;
    return all;
}

struct Result {
    double milliseconds, copies;
};
struct Row {
    std::string name;
    std::vector<Result> results;  // one for each of the sizes
};
std::vector<Row> table;
OvkSize2D current;

// The shortest of many runs: whatever else the machine does only ever adds time.
double shortest(double best, int repeats, const std::function<void()>& run) {
    using Clock = std::chrono::steady_clock;
    for (int i = 0; i < repeats; ++i) {
        const auto start = Clock::now();
        run();
        best = std::min(best, std::chrono::duration<double, std::milli>(Clock::now() - start).count());
    }
    return best;
}

}  // namespace

Registration::Registration(const char* name, void (*body)(OvkSize2D)) { benchmarks().push_back({name, body}); }

void measure(const char* name, const std::function<void()>& operation) {
    const std::size_t bytes = std::size_t(current.width) * current.height;
    // Sized by the first entry of sizes, which therefore has to be the largest: the copy touches
    // width * height bytes of current.
    static std::vector<char> from(sizes[0].width * sizes[0].height, 1), to(from.size());
    const auto copy = [&] {
        std::memcpy(to.data(), from.data(), bytes);
        // Claims to read the copy, so that the compiler can't drop a memcpy whose result is never
        // used.
        asm volatile("" : : "r"(to.data()) : "memory");
    };
    double operationTime = 1e9, copyTime = 1e9;
    for (int turn = 0; turn < 12; ++turn) {
        // Taking turns lets a slow spell of the machine fall on both sides: 144 copies and 72
        // calls in all.
        copyTime = shortest(copyTime, 12, copy);
        operationTime = shortest(operationTime, 6, operation);
    }
    auto row = std::find_if(table.begin(), table.end(), [&](const Row& r) { return r.name == name; });
    if (row == table.end()) row = table.insert(row, {name, {}});
    // An operation of 0.6 ms beside a copy of 0.2 ms counts as 3 copies.
    row->results.push_back({operationTime, operationTime / copyTime});
}

}  // namespace bench

// Runs the benchmarks whose BENCHMARK(name) contains one of the arguments, or all of them.
int main(int count, char** argument) {
    using namespace bench;
    // The sizes form the outer loop, so each row gets its results in the order of the printed
    // headings.
    for (const OvkSize2D size : sizes)
        for (const Benchmark& benchmark : benchmarks()) {
            const auto wanted = [&](const char* word) { return benchmark.name.find(word) != std::string::npos; };
            // A word matches anywhere in the registered name: median also picks colormedian and
            // fixedmedian.
            if (count > 1 && std::none_of(argument + 1, argument + count, wanted)) continue;
            current = size;
            benchmark.body(size);
        }
    int width = 0;
    for (const Row& row : table) width = std::max(width, int(row.name.size()));
    std::printf("%*s%20s%20s\n", width, "", "1920 x 1080", "in the cache");
    std::printf("%*s%10s%10s%10s%10s\n", width, "", "ms", "copies", "ms", "copies");
    for (const Row& row : table) {
        std::printf("%-*s", width, row.name.c_str());
        for (const Result& result : row.results) std::printf("%10.3f%10.2f", result.milliseconds, result.copies);
        std::printf("\n");
    }
}
