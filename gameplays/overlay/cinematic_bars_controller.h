#pragma once

#include <vector>

#include "engine/data/enumeration.h"
#include "engine/objects/component.h"

namespace Kitchen::Overlay {

/// The letterbox bars that tell the child: now just watch. Their heights suit the camera of overlay/ui_camera.
class CinematicBarsController : public engine::Component {
  REFLECTED(CinematicBarsController)
 public:
  static constexpr float BarsMoveSpeed = 3;  // units a second
  // From the middle of the screen to a bar's inner edge.
  static constexpr float CinematicBarPosition_16_9 = 4.76f;
  static constexpr float CinematicBarPosition_4_3 = 5.89f;

  struct CinematicBar {
    REFLECTED_RECORD(CinematicBar)
    ENUM_IN_CLASS(Position, Top = 1, Bottom = -1)

    engine::Ref<engine::SceneObject> _root;  // on while the bar is used
    engine::Ref<engine::SceneObject> _bar;   // out of sight at local height 0
    engine::Ref<engine::SceneObject> _showWP;
    Position _position = Position::Top;
  };

  /// The callback comes when the last bar has arrived, unless the other call comes first.
  void Show(engine::Action<> callback = {});
  void Hide(engine::Action<> callback = {});
  /// From Show until they are out again.
  bool IsShowed() const { return _isShowed; }

 protected:
  void OnCreate() override;

 private:
  void OnBarArrived();

  std::vector<CinematicBar> _bars;

  bool _isShowed = false;
  std::size_t _barsMoving = 0;
  engine::Action<> _onArrived;
};

}  // namespace Kitchen::Overlay
