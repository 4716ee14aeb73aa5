// Sums in an order that a test writes down as text.
#pragma once

// Reads up to the end of the text, or of the bracket that is open.
template <class Real> Real readBrackets(const char*& formula, Real sum, const auto& term) {
    const auto operand = [&]() -> Real {
        if (*formula == '+') ++formula;
        const char c = *formula++;
        if (c == '(') return readBrackets(formula, sum, term);
        return c == 's' ? sum : term(c <= '9' ? c - '0' : c - 'a' + 10);
    };
    Real value = operand();
    while (*formula && *formula != ')') value += operand();
    if (*formula) ++formula;
    return value;
}

// Adds up a formula such as "(0+s)+(1+2)" from left to right, brackets first: s is the sum so far, and the hexadecimal
// digit k is term(k). The signs may be left out: "(01)(23)".
template <class Real> Real bracketed(const char* formula, Real sum, const auto& term) {
    return readBrackets(formula, sum, term);
}
