#pragma once

#include <vector>

#include "gameplays/swipe/swipe_settings.h"

namespace Kitchen::SceneParts::ColdProcessing {

/// A shrimp in its shell. Its own swipe is the one along its back.
class Shrimp : public engine::Component, public Gameplays::Swipe::ISwipeable {
  REFLECTED(Shrimp)
 public:
  const Gameplays::Swipe::SwipeGameplayComponentsSettings& SwipeGameplayComponentsSettings() const override {
    return _swipeGameplayComponentsSettings;
  }
  engine::SceneObject* Root() const { return Owner(); }
  /// Each is handed out once; then none.
  engine::Ref<engine::SceneObject> GetShellPart();
  /// Only logged: there is no see-through look.
  void SetXRayState(bool state);

 private:
  Gameplays::Swipe::SwipeGameplayComponentsSettings _swipeGameplayComponentsSettings;
  std::vector<engine::Ref<engine::SceneObject>> _shellParts;  // in the order in which they come off
};

class IShrimpsHolder {
 public:
  virtual ~IShrimpsHolder() = default;
  /// None outside the list.
  virtual engine::Ref<Shrimp> GetShrimp(int index) const = 0;
  virtual bool HasNewShrimp(int index) const = 0;
};

class ShrimpsHolder : public engine::Component, public IShrimpsHolder {
  REFLECTED(ShrimpsHolder)
 public:
  engine::Ref<Shrimp> GetShrimp(int index) const override;
  bool HasNewShrimp(int index) const override { return index >= 0 && index < std::ssize(_shrimps); }

 private:
  std::vector<engine::Ref<Shrimp>> _shrimps;
};

}  // namespace Kitchen::SceneParts::ColdProcessing
