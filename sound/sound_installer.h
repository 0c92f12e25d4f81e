#pragma once

namespace engine {
class Container;
}

namespace Sound {

/// Binds the switches, the sound manager and the voices for the whole process.
class SoundInstaller {
 public:
  static void Install(engine::Container& container);
};

}  // namespace Sound
