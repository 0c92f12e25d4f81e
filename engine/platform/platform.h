#pragma once

union SDL_Event;

namespace engine {

/// The first step of every frame: samples touches and keys, runs the work that other threads handed over, and writes
/// changed preferences when it is time.
void BeginPlatformFrame();

/// Takes what the window heard: touches, mouse, keys, typed text, minimising, quitting.
void HandleWindowEvent(const SDL_Event& event);

}  // namespace engine
