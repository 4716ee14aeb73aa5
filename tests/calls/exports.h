// The list of all exports, with their parameters as the headers declare them, and one way to call any of them.
#pragma once

#include <ovki.h>

#include <functional>
#include <span>
#include <string>
#include <string_view>
#include <vector>

namespace calls {

inline bool contains(std::string_view text, std::string_view part) { return text.find(part) != text.npos; }

// `const float* const pSrc[3]` has the type "float", the name "pSrc" and a depth of 2, and is constant.
struct Parameter {
    std::string_view type, name;
    int depth;
    bool isConstant;

    // Where a query puts a size in bytes.
    bool isReportedSize() const { return type == "int" && depth == 1 && contains(name, "Size"); }
    bool isPlan() const { return depth == 1 && type != "int" && (name.ends_with("Spec") || isOpaque()); }
    // Where an initialiser puts the plan that it has allocated.
    bool isNewPlan() const { return depth == 2 && isOpaque(); }
    bool isBuffer() const { return name == "pBuffer"; }

private:
    bool isOpaque() const { return contains(type, "Plan") || contains(type, "State"); }
};

// A value for a parameter of any type, which takes the member that suits it.
struct Argument {
    double number = 0;
    const void* pointer = nullptr;
    OvkRect2D rectangle = {};  // a point is its corner, and a size its size
};

struct Export {
    using Function = void (*)();
    std::string_view name;  // without "ovki"
    std::vector<Parameter> parameters;
    Function function;
    OvkResult (*invoke)(Function, const Argument*);

    // Those without a status give ovkOk, or ovkErrNoMemory for a null pointer.
    OvkResult operator()(std::span<const Argument> arguments) const { return invoke(function, arguments.data()); }
    template <class Test> const Parameter* find(Test test) const {
        for (const Parameter& parameter : parameters)
            if (std::invoke(test, parameter)) return &parameter;
        return nullptr;
    }
    const Parameter* named(std::string_view wanted) const {
        return find([=](const Parameter& parameter) { return parameter.name == wanted; });
    }
};

const std::vector<Export>& allExports();
// Null if there is none, as in a build of some families only.
const Export* exportNamed(std::string_view name);

}  // namespace calls
