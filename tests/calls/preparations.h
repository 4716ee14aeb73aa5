// What has to be called before an export that takes a plan or a buffer.
#pragma once

#include "exports.h"

namespace calls {

// An argument of the steps that is not free, since the export at their end depends on it.
struct Fixed {
    std::string_view name;
    int value;
};

struct Preparation {
    std::vector<const Export*> steps;
    Fixed fixed;
};

// All ways to prepare for an export; one without steps where it needs nothing.
const std::vector<Preparation>& preparationsOf(const Export& function);

}  // namespace calls
