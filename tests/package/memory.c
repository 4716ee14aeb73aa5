// Part of every program here, so that one calls the library's companion by itself.
#include <ovkcore.h>

void* takeMemory(size_t size) { return ovkMalloc(size); }
