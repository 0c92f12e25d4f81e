#pragma once

#include <vector>

#include "gameplays/tutorial/tutorial_layer.h"

namespace Gameplays {

/// The hint host of the mini-games. While it is on, each of its layers waits for the child and then helps: first the
/// things to touch wiggle, later the mascot comes and points at them.
class TutorialController3D : public engine::Component {
  REFLECTED(TutorialController3D)
 public:
  bool IsActive() const { return _isActive; }
  /// Switching it off interrupts the hints.
  void SetActive(bool active);
  /// The child did something that counts: hints stop, and their waits start over.
  void Interrupt();
  /// The child is done with this thing: no hint shows it any more.
  void Forget(const engine::SceneObject& thing);

  void ResetSettings();
  void SetSettings(const std::vector<SharedTutorialSettings>& settings);
  /// Goes to the layer that takes this very class; dropped when there is none.
  void SetSettings(const SharedTutorialSettings& settings);

 protected:
  void OnUpdate() override;

 private:
  std::vector<engine::Injected<ITutorialLayer>> _layers;

  bool _isActive = false;
};

}  // namespace Gameplays
