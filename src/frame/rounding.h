// The processor's rounding mode, which every conversion from float to integer follows, and its traps. Nothing else in
// the library touches their register.
#pragma once

#include <ovki/types.h>

#include <cstdint>

namespace ovk {

namespace detail {

// Volatile and with memory clobbered, so that no conversion moves across a change of mode.
inline uint32_t control() {
    uint32_t value;
    asm volatile("stmxcsr %0" : "=m"(value) : : "memory");
    return value;
}
inline void setControl(uint32_t value) { asm volatile("ldmxcsr %0" : : "m"(value) : "memory"); }

}  // namespace detail

// Sets the rounding mode of the calling thread until the end of a scope, in which floats don't trap either. Then the
// whole register is as it was found, the flags that the operations raised included.
class RoundingMode {
public:
    enum Field : uint32_t { nearestEven = 0x0000, down = 0x2000, up = 0x4000, towardZero = 0x6000 };

    explicit RoundingMode(Field wanted) : saved(detail::control()) {
        const uint32_t noTraps = 0x1F80, changed = (saved & ~towardZero) | wanted | noTraps;
        if (saved != changed) detail::setControl(changed);
    }
    ~RoundingMode() {
        if (detail::control() != saved) detail::setControl(saved);
    }
    static Field current() { return Field(detail::control() & towardZero); }
    // Runs conversions to 32-bit integers, and tells whether they met a float that is NaN or beyond their range.
    template <class Run> bool findsInvalid(const Run& run) const {
        detail::setControl(detail::control() & ~invalid);
        run();
        return detail::control() & invalid;
    }
    RoundingMode(const RoundingMode&) = delete;
    RoundingMode& operator=(const RoundingMode&) = delete;

private:
    static constexpr uint32_t invalid = 1;

    const uint32_t saved;
};

// Until the end of a scope underflow does not trap, and it leaves no flag. The rest of the register goes its way.
class QuietUnderflow {
public:
    QuietUnderflow() : saved(detail::control()) { detail::setControl(saved | noTrap); }
    ~QuietUnderflow() { detail::setControl((detail::control() & ~(noTrap | flag)) | (saved & (noTrap | flag))); }

private:
    static constexpr uint32_t noTrap = 0x0800, flag = 0x0010;
    const uint32_t saved;
};

}  // namespace ovk
