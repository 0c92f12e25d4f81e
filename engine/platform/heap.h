#pragma once

namespace engine {

/// How the C library's allocator deals with the system. With another library than glibc these do nothing.
struct Heap {
  /// A software rasterizer allocates and frees many megabytes in each frame. Left alone, the allocator hands them back
  /// to the system every time, and the page faults take longer than the drawing: 50 ms a frame in the village.
  static void KeepFreedMemory();
  /// Gives the system every page that is free now. It takes as long as a frame or two: for behind the load screen.
  static void ReturnFreedMemory();
};

}  // namespace engine
