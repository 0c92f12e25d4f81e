#pragma once

#include <string>

#include "gameplays/mascot/mascot.h"
#include "gameplays/overlay/overlay_controller.h"
#include "tests/kit/test_game.h"

/// The kitchen's real overlay, mascot and hint host in front of a camera at (0, 1.2, -0.6) that looks at (0, 0.9, 0).
class OverlayScene : public TestGame {
 public:
  /// `objects`: more of them for the scene, each followed by a comma.
  explicit OverlayScene(const std::string& objects = {}, engine::Engine::Options options = {});
  ~OverlayScene();

  template <class T>
  T* Service() {
    return engine::Scenes::Current().Services().Resolve<T>();
  }

  Kitchen::Overlay::OverlayController* overlay;
  Kitchen::Mascot::Mascot* mascot;
};
