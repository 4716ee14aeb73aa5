/* The library's version, and memory for images. */
#ifndef OVKI_MEMORY_H
#define OVKI_MEMORY_H

#include "../types.h"

#ifdef __cplusplus
extern "C" {
#endif

typedef struct {
    int32_t major, minor, update, revision;
    char cpuCode[4];
    const char* name;
    const char* versionText;
    const char* buildDate;
} OvkVersionRecord;

/* The library's version record; it is constant and belongs to the library. Programs compare it, so every build has the same:
   buildDate doesn't tell when yours was made. */
const OvkVersionRecord* ovkiGetLibVersion(void);

/* Memory for an image of width x height pixels, released by ovkiFree. Every row starts on a 64-byte boundary; *pStep gets the
   distance between rows in bytes. Returns null when a size is below 1 or too large (*pStep is then 0), or when there is no
   memory. */
uint8_t* ovkiMalloc_8u_C1(int width, int height, int* pStep);
uint8_t* ovkiMalloc_8u_C2(int width, int height, int* pStep);
uint8_t* ovkiMalloc_8u_C3(int width, int height, int* pStep);
uint8_t* ovkiMalloc_8u_C4(int width, int height, int* pStep);
uint8_t* ovkiMalloc_8u_AC4(int width, int height, int* pStep);
uint16_t* ovkiMalloc_16u_C1(int width, int height, int* pStep);
uint16_t* ovkiMalloc_16u_C2(int width, int height, int* pStep);
uint16_t* ovkiMalloc_16u_C3(int width, int height, int* pStep);
uint16_t* ovkiMalloc_16u_C4(int width, int height, int* pStep);
uint16_t* ovkiMalloc_16u_AC4(int width, int height, int* pStep);
int16_t* ovkiMalloc_16s_C1(int width, int height, int* pStep);
int16_t* ovkiMalloc_16s_C2(int width, int height, int* pStep);
int16_t* ovkiMalloc_16s_C3(int width, int height, int* pStep);
int16_t* ovkiMalloc_16s_C4(int width, int height, int* pStep);
int16_t* ovkiMalloc_16s_AC4(int width, int height, int* pStep);
int32_t* ovkiMalloc_32s_C1(int width, int height, int* pStep);
int32_t* ovkiMalloc_32s_C2(int width, int height, int* pStep);
int32_t* ovkiMalloc_32s_C3(int width, int height, int* pStep);
int32_t* ovkiMalloc_32s_C4(int width, int height, int* pStep);
int32_t* ovkiMalloc_32s_AC4(int width, int height, int* pStep);
float* ovkiMalloc_32f_C1(int width, int height, int* pStep);
float* ovkiMalloc_32f_C2(int width, int height, int* pStep);
float* ovkiMalloc_32f_C3(int width, int height, int* pStep);
float* ovkiMalloc_32f_C4(int width, int height, int* pStep);
float* ovkiMalloc_32f_AC4(int width, int height, int* pStep);
Ovk32sc* ovkiMalloc_32sc_C1(int width, int height, int* pStep);
Ovk32sc* ovkiMalloc_32sc_C2(int width, int height, int* pStep);
Ovk32sc* ovkiMalloc_32sc_C3(int width, int height, int* pStep);
Ovk32sc* ovkiMalloc_32sc_C4(int width, int height, int* pStep);
Ovk32sc* ovkiMalloc_32sc_AC4(int width, int height, int* pStep);
Ovk32fc* ovkiMalloc_32fc_C1(int width, int height, int* pStep);
Ovk32fc* ovkiMalloc_32fc_C2(int width, int height, int* pStep);
Ovk32fc* ovkiMalloc_32fc_C3(int width, int height, int* pStep);
Ovk32fc* ovkiMalloc_32fc_C4(int width, int height, int* pStep);
Ovk32fc* ovkiMalloc_32fc_AC4(int width, int height, int* pStep);

/* Releases an image of the functions above; null is accepted. */
void ovkiFree(void* p);

#ifdef __cplusplus
}
#endif

#endif
