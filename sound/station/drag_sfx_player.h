#pragma once

#include "gameplays/drag_n_drop/drag_object.h"
#include "sound/station/abstract_sfx_player.h"

namespace Sound {

/// Raises events by itself: one when the child takes a thing up, and "TargetPlace" when it has landed where it belongs.
class DragSFXPlayer : public AbstractSFXPlayer {
  REFLECTED(DragSFXPlayer)
 public:
  static constexpr const char* TargetPlace = "TargetPlace";

 protected:
  explicit DragSFXPlayer(const char* startEvent) : _startEvent(startEvent) {}

  void OnEnable() override;
  void OnDisable() override;

 private:
  void PressHandler(InputManager::IInputItem* item);
  void TargetPlaceHandler();

  engine::Ref<Gameplays::DragNDrop::DragObject> _dragObject;
  const char* _startEvent;
};

}  // namespace Sound
