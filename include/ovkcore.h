/* Memory and cache size: the small library under libovkiq3, usable on its own. */
#ifndef OVKCORE_H
#define OVKCORE_H

#include <stddef.h>

#ifdef __cplusplus
extern "C" {
#endif

/* A block of at least `size` bytes that starts on a 64-byte boundary, or null when there is none to be had or `size` is 0. */
void* ovkMalloc(size_t size);

/* Releases a block of ovkMalloc; null is accepted. */
void ovkFree(void* p);

/* Writes the size in bytes of the processor's largest cache and returns 0. Where it cannot be told, returns another value
   and leaves *pSize as it was. */
int ovkGetMaxCacheSizeB(int* pSize);

#ifdef __cplusplus
}
#endif

#endif
