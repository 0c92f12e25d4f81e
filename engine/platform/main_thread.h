#pragma once

#include <functional>

namespace engine {

/// Hands work to the main thread, from any thread. It runs at the start of the next frame, in order.
void PostToMainThread(std::function<void()> work);

/// Called by the frame.
void RunPostedWork();

}  // namespace engine
