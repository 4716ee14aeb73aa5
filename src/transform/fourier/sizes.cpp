/*
 * Works out by arithmetic alone how many bytes a transform's plan, scratch memory and work buffer
 * take. Each side of an image gives a Side; ofImage adds up the plans and scratch of the sides,
 * but takes the largest work, and keeps the first refusal. Orders go straight to the power-of-two
 * formulas, while dft chooses for a length between those, sums, factors and a chirp, which asks
 * dft again for its inner length. Cosine transforms borrow only the work of the power-of-two
 * formulas.
 */
#include "transform/fourier/sizes.h"

#include <algorithm>

#include "frame/image.h"
#include "transform/fourier/lengths.h"

namespace ovk::fourier {
namespace {

constexpr int boundary = 64, highestOrder = 28;

Size whole(Size bytes) { return roundUp(bytes, boundary); }
// Zero stays zero, so that a buffer that isn't needed is not reported as 64 bytes.
Size withRoom(Size bytes) { return bytes.value() > 0 ? bytes + boundary : 0; }
Size power(int exponent) { return int64_t{1} << exponent; }

// The share of one side.
struct Side {
    Size plan, scratch, work;
    // Equal to the work unless a fourth value is given. dft rounds the work up and adds room, but
    // passes this on as it is.
    Size allocatedWork = work;
    OvkResult status = ovkOk;
};
Side refused(OvkResult status) { return {0, 0, 0, 0, status}; }

// Powers of two above 2^17 are counted as blocks of shorter ones.
[[gnu::noinline]] Side blocks(int order) {
    if (order <= 17) return {whole(power(order) * 8 + 8), 0, power(order) * 8};
    const bool isHuge = order >= 20;
    // Four orders come off per step, or eight from order 20 on, until 17 or fewer are left: 28
    // goes by 20 to 12, and 19 to 15.
    const Side inner = blocks(order - (isHuge ? 8 : 4));
    return {inner.plan + power(order) * 4, 0, larger(inner.work, power(isHuge ? 14 : 10) * 8)};
}

[[gnu::noinline]] Side complexFft(int order) {
    if (order > highestOrder) return refused(ovkErrFftOrder);
    if (order <= 5) return {208, 0, 0};
    const Side core = blocks(order);
    const Size quarterWave = whole(power(order) + 4),
               reversal = order <= 18 ? quarterWave : power(order - 12) * 4 + 4160;
    return {core.plan + reversal + 256, order >= 11 ? withRoom(quarterWave) : 0,
            withRoom(order >= 19 ? larger(core.work, 65536) : core.work)};
}

Side realFft(int order) {
    if (order > highestOrder) return refused(ovkErrFftOrder);
    if (order <= 4) return {208, 0, 0};
    const Side half = complexFft(order - 1);
    const Size recombination = order <= 18 ? power(order) * 2 : power(order - 12) * 8 + 8192;
    // For 32 real points the half needs 208 bytes and counts as 256; with twice 64 for the
    // recombination the plan is 384.
    return {larger(half.plan, 256) + recombination * 2, complexFft(order).scratch, half.work};
}

Side fft(Numbers numbers, int order) { return numbers == Numbers::real ? realFft(order) : complexFft(order); }

// The factors by which the tables of a length are counted.
struct Factors {
    int count = 0, factor[32] = {};

    explicit Factors(int length) {
        const int twos = std::countr_zero(unsigned(length));
        // Above three twos an odd number of them gives 8 and an even one 16, so that the rest pair
        // up as fours: 96 becomes 3, 4, 8.
        int even = 1 << (twos <= 3 ? twos : 4 - twos % 2), odd = length >> twos;
        // A lone two takes a three along: 18 becomes 3, 6.
        if (twos == 1 && odd % 3 == 0 && odd > 3) even = 6, odd /= 3;
        // The even factor stands last, the largest prime in its place; between them fours, then the other primes.
        if (even > 1) count = 1;
        for (int fours = length / odd / even; fours > 1; fours /= 4) factor[count++] = 4;
        for (int prime = 3; odd > 1; prime += 2)
            for (; odd % prime == 0; odd /= prime) factor[count++] = prime;
        if (even > 1) factor[0] = factor[count - 1], factor[count - 1] = even;
    }
};

// This and the next two give sizes without the room to reach a boundary.
Side byFactors(int length) {
    constexpr int largestUnrolled = 13, longestRegion = 2000;
    const Factors factors(length);
    Size plan = 0;
    int points = length, groups = 1, extraPoints = 0, tabled = 0;
    for (int i = 0; i < factors.count; ++i) {
        const int radix = factors.factor[i], rest = points / radix;
        if (radix > largestUnrolled && radix % 2 == 1) {
            // Equal radices in a row share one table.
            if (radix != tabled) plan += whole(16 * radix);
            tabled = radix;
            extraPoints = std::max(extraPoints, rest % 4 == 0 ? 4 * radix : radix);
        }
        if (i < factors.count - 1) plan += whole(Size(points) * 8);
        if (i < factors.count - 2) groups = points <= longestRegion ? groups * radix : 1;
        points = rest;
    }
    // For 96 points, as 3, 4, 8, the plan is 768 + 256 + 64 = 1088 bytes and the work 896.
    return {plan + whole(4 * groups), 0, (Size(length) + extraPoints) * 8 + 128};
}

Side bySums(int length, int pointBytes) {
    return {16 * length, 0, pointBytes * length, pointBytes * length + boundary};
}

Side dft(Numbers numbers, int length);

Side byChirp(int length) {
    if (length >= 1 << 26) return refused(ovkErrSize);
    const Side inner = dft(Numbers::complex, chirpLength(length));
    const Size line = Size(chirpLength(length)) * 8, work = whole(inner.work + line + boundary);
    // The local `work` already contains inner.work, and both scratch and work count it on top of
    // their own shares; allocatedWork takes the inner amount once.
    return {whole(Size(length) * 8) + whole(line) + inner.plan, whole(Size(length) * 16) + inner.scratch + work,
            inner.work + work, inner.allocatedWork + line + boundary};
}

Side anyLength(int length, int pointBytes) {
    if (length <= 16) return {0, 0, 0};
    if (needsChirp(length)) return byChirp(length);
    // A single factor means a prime here, because the length is above 16 and the even factor is
    // not.
    return Factors(length).count == 1 ? bySums(length, pointBytes) : byFactors(length);
}

Side dft(Numbers numbers, int length) {
    Side side{0, 0, 0};
    // Tested before the limit below, so that 2^27 and 2^28 points still pass. Longer powers of two
    // are refused by fft, with ovkErrFftOrder.
    if (length > 16 && isPowerOfTwo(length)) {
        side = fft(numbers, std::countr_zero(unsigned(length)));
    } else if (length >= 1 << 27) {
        return refused(ovkErrSize);
    } else if (length > 16) {
        const bool isReal = numbers == Numbers::real, isHalved = isReal && length % 2 == 0;
        side = isHalved ? anyLength(length / 2, 8) : anyLength(length, isReal ? 4 : 8);
        side.scratch += whole(Size(length) * 8);
        if (isHalved) side.plan += whole((length + 3) / 4 * 8) * 2;
    }
    // After a refusal the sums hold leftovers, but the status travels with them and ofImage then
    // reads nothing else.
    return {withRoom(whole(side.plan) + 768), withRoom(whole(side.scratch)), withRoom(whole(side.work)),
            side.allocatedWork, side.status};
}

// sideOf(numbers, length) is the share of a side. A side that is there twice has one plan.
template <class SideOf> Sizes ofImage(Numbers numbers, OvkSize2D size, const SideOf& sideOf) {
    Sizes sizes{boundary, 0, 0, 0, 0};
    const auto add = [&](Numbers kind, int length, int lineBytes, bool hasOwnPlan) {
        const Side side = sideOf(kind, length);
        if (sizes.status == ovkOk) sizes.status = side.status;
        if (sizes.status != ovkOk) return;
        if (hasOwnPlan) sizes.plan += whole(side.plan), sizes.scratch += whole(side.scratch);
        const Size lines = Size(length) * lineBytes + boundary;
        // The sides take turns in one buffer, so the largest need counts: 16 by 16 complex points
        // ask for 64 and 16 * 64 + 64 = 1088 bytes, which gives 1088.
        sizes.workAfterInit = larger(sizes.workAfterInit, side.work + lines);
        sizes.workAfterInitAlloc = larger(sizes.workAfterInitAlloc, side.allocatedWork + lines);
    };
    const bool isReal = numbers == Numbers::real, isSquare = size.width == size.height;
    add(numbers, size.width, isReal ? 16 : 0, true);
    if (isReal) add(Numbers::real, size.height, 16, !isSquare);
    add(Numbers::complex, size.height, 64, isReal || !isSquare);
    sizes.plan = withRoom(sizes.plan), sizes.scratch = withRoom(sizes.scratch), sizes.work = whole(sizes.workAfterInit);
    return sizes;
}

Size dctWorkOfSide(int length) {
    const Size line = Size(length) * 4 + boundary;
    if (isPowerOfTwo(length)) return length <= 8 ? 0 : realFft(std::countr_zero(unsigned(length))).work + line;
    if (length <= 35) return line;
    // There is no status to return, so an amount that can't fit says that the side is too long.
    if (length >= 1 << 25) return INT64_MAX;
    // The next power of two for an even length, or for twice an odd one: 36 gives order 6, and 37,
    // counted as 74, order 7.
    const int order = std::bit_width(unsigned(length % 2 ? 2 * length : length) - 2);
    return complexFft(order).work + power(order) * 8 + boundary;
}

}  // namespace

Sizes fftSizes(Numbers numbers, int orderX, int orderY) {
    const auto sideOf = [](Numbers kind, int length) { return fft(kind, std::countr_zero(unsigned(length))); };
    return ofImage(numbers, {1 << orderX, 1 << orderY}, sideOf);
}

Sizes dftSizes(Numbers numbers, OvkSize2D size) { return ofImage(numbers, size, dft); }

Size dctWork(OvkSize2D size) {
    if (isSquare(size, 8)) return 1024 + boundary;
    return larger(dctWorkOfSide(size.width) + Size(size.width) * 16,
                  dctWorkOfSide(size.height) + Size(size.height) * 32) +
           boundary;
}

}  // namespace ovk::fourier
