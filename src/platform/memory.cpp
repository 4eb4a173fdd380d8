/*
 * Raises two malloc limits so that freed picture memory stays in the process.
 */
#include "platform/memory.h"

#include <malloc.h>

void KeepFreedMemory() {
  constexpr int kMegabyte = 1 << 20;
  mallopt(M_MMAP_THRESHOLD, 32 * kMegabyte);
  mallopt(M_TRIM_THRESHOLD, 512 * kMegabyte);
}
