/* Memory and cache size: the small library under libovkiq3, usable on its own. ovki.h doesn't include this header. */
#ifndef OVKCORE_H
#define OVKCORE_H

#include <stddef.h>

#ifdef __cplusplus
extern "C" {
#endif

/* Allocates `size` bytes at an address that is a multiple of 64. The result is null if memory has run out, and for a size of 0. */
void* ovkMalloc(size_t size);

/* Releases a block of ovkMalloc; null is accepted. */
void ovkFree(void* p);

/* How much the last level of cache holds, as one core sees it. With a result of 0, *pSize has that many bytes. Any other result
   means that pSize is null or that the processor doesn't describe its caches, and nothing is written. */
int ovkGetMaxCacheSizeB(int* pSize);

#ifdef __cplusplus
}
#endif

#endif
