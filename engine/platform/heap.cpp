#include "engine/platform/heap.h"

#include <cstdlib>  // says which C library this is

#ifdef __GLIBC__
#include <malloc.h>
#endif

namespace engine {

void Heap::KeepFreedMemory() {
#ifdef __GLIBC__
  mallopt(M_TRIM_THRESHOLD, 128 << 20);
  mallopt(M_MMAP_THRESHOLD, 32 << 20);
  // Each thread that decodes music would fill an arena of its own with 30 MB, and malloc_trim leaves those as they are.
  mallopt(M_ARENA_MAX, 1);
#endif
}

void Heap::ReturnFreedMemory() {
#ifdef __GLIBC__
  malloc_trim(0);
#endif
}

}  // namespace engine
