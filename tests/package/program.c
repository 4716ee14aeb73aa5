/* Adds two small images with the installed library. */
#include <ovki.h>
#include <stdio.h>

int main(void) {
    const uint8_t a[4] = {1, 2, 3, 250}, b[4] = {1, 1, 1, 250};
    uint8_t sum[4];
    const OvkSize2D size = {2, 2};
    /* With a scale factor of 0 the sums are not divided, so 250 + 250 = 500 saturates to 255 in
       the last byte. */
    const OvkResult result = ovkiAdd_8u_C1RSfs(a, 2, b, 2, sum, 2, size, 0);
    printf("%s: %d, %d %d %d %d\n", ovkiGetLibVersion()->name, (int)result, sum[0], sum[1], sum[2], sum[3]);
    return result == ovkOk && sum[0] == 2 && sum[3] == 255 ? 0 : 1;
}
