#pragma once

#include <vector>

#include "engine/objects/component.h"

namespace engine {

struct View;

/// Occlusion culling for full-screen popups. It says that the sprite beside it is one plain colour, the sprite
/// renderer's. While that is opaque and fills a camera's whole picture, the cameras below that one draw nothing.
class Occluder final : public Component {
  REFLECTED(Occluder)
 public:
  /// The one that fills this view, or null.
  static const Occluder* Filling(const View& view);

 protected:
  void OnEnable() override { _running.push_back(this); }
  void OnDisable() override { std::erase(_running, this); }

 private:
  bool Fills(const View& view) const;

  inline static std::vector<const Occluder*> _running;
};

}  // namespace engine
