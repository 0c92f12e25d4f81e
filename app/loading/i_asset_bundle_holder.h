#pragma once

#include <string>

namespace engine {
class AudioClip;
}

namespace App {

/// Content that is downloaded after the game was installed.
class IAssetBundleHolder {
 public:
  virtual ~IAssetBundleHolder() = default;
  /// Null when it isn't there.
  virtual engine::AudioClip* LoadAudioClip(const std::string& path) = 0;
};

}  // namespace App
