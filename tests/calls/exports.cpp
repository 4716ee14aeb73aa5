/*
 * Builds a table of exports from prototypes.inc and calls any of them through one signature. Each
 * entry keeps the function as a pointer of a common type, next to an invoke made for its real
 * signature, which turns the Arguments into typed values. allExports parses the parameter texts
 * once and sorts the result by name, and the binary search in exportNamed depends on that order.
 */
#include "exports.h"

#include <algorithm>
#include <type_traits>
#include <utility>

namespace calls {
namespace {

template <class T> T as(const Argument& argument) {
    const auto [x, y, width, height] = argument.rectangle;
    if constexpr (std::is_pointer_v<T>) return (T)argument.pointer;
    else if constexpr (std::is_same_v<T, OvkRect2D>) return {x, y, width, height};
    else if constexpr (std::is_same_v<T, OvkPoint2D>) return {x, y};
    else if constexpr (std::is_same_v<T, OvkSize2D>) return {width, height};
    else if constexpr (std::is_class_v<T>) return {as<decltype(T::re)>(argument), as<decltype(T::im)>(argument)};
    else return T(argument.number);
}

OvkResult statusOf(OvkResult status) { return status; }
OvkResult statusOf(const OvkVersionRecord*) { return ovkOk; }
// Takes the image that an allocating export returns and frees it at once, as only the status goes
// back to the caller. The version record above is left alone.
OvkResult statusOf(void* image) {
    const OvkResult status = image ? ovkOk : ovkErrNoMemory;
    ovkiFree(image);
    return status;
}

template <class Signature, class Indices> struct Invoker;
template <class R, class... A, std::size_t... i> struct Invoker<R(A...), std::index_sequence<i...>> {
    static OvkResult invoke(Export::Function function, [[maybe_unused]] const Argument* arguments) {
        // Calling a function through a type other than its own is undefined, so the pointer is
        // cast back first.
        const auto typed = reinterpret_cast<R (*)(A...)>(function);
        if constexpr (std::is_void_v<R>) return typed(as<A>(arguments[i])...), ovkOk;
        else return statusOf(typed(as<A>(arguments[i])...));
    }
};
template <class R, class... A> constexpr auto invokerOf(R (*)(A...)) {
    return Invoker<R(A...), std::index_sequence_for<A...>>::invoke;
}

const struct Declaration {
    const char *name, *parameters;
    Export::Function function;
    decltype(Export::invoke) invoke;
} declarations[] = {
#define PROTOTYPE(name, parameters) {#name, parameters, reinterpret_cast<Export::Function>(name), invokerOf(name)},
#include <prototypes.inc>
};

Parameter parseParameter(std::string_view text) {
    // The rows of a matrix follow one another: it is one pointer.
    const int depth = std::ranges::count(text, '*') + contains(text, "[");
    const bool isConstant = text.starts_with("const ");
    // The size of the literal is 6 with its terminating null, which is just the length of "const"
    // and the space after it.
    if (isConstant) text.remove_prefix(sizeof "const");
    text = text.substr(0, text.find('['));
    return {text.substr(0, text.find_first_of(" *")), text.substr(text.find_last_of(" *") + 1), depth, isConstant};
}

Export parse(const Declaration& declaration) {
    Export result{declaration.name + std::string_view("ovki").size(), {}, declaration.function, declaration.invoke};
    for (std::string_view rest = declaration.parameters; !rest.empty() && rest != "void";) {
        const std::string_view first = rest.substr(0, rest.find(", "));
        result.parameters.push_back(parseParameter(first));
        // No separator follows the last parameter, so the length is limited to what is left.
        rest.remove_prefix(std::min(first.size() + 2, rest.size()));
    }
    return result;
}

}  // namespace

const std::vector<Export>& allExports() {
    // Built once and not changed afterwards, so pointers to its entries stay valid, as exportNamed
    // and preparationsOf need.
    static const std::vector<Export> exports = [] {
        std::vector<Export> parsed;
        for (const Declaration& declaration : declarations) parsed.push_back(parse(declaration));
        std::ranges::sort(parsed, {}, &Export::name);
        return parsed;
    }();
    return exports;
}

const Export* exportNamed(std::string_view name) {
    const auto found = std::ranges::lower_bound(allExports(), name, {}, &Export::name);
    return found != allExports().end() && found->name == name ? &*found : nullptr;
}

}  // namespace calls
