#pragma once

#include "app/loading/abstract_screen_page.h"

namespace App {

/// A ring of food that turns while each piece stays upright and swells and shrinks.
class LoadScreenPageSecond : public DottedScreenPage {
  REFLECTED(LoadScreenPageSecond)
 public:
  void Show() override;
  void Hide() override;

 private:
  void ShowRing();
  void StopAll();

  engine::Ref<engine::SceneObject> _foodParent;  // the whole ring
  std::vector<engine::Ref<engine::SceneObject>> _foodRotateParents;
  float _dotRotationTime = 3;      // seconds of a full turn
  float _foodScaleTimeMin = 0.5f;  // seconds in which a piece swells or shrinks
  float _foodScaleTimeMax = 0.9f;

  engine::Tween _ringTween;
  std::vector<engine::Tween> _foodTweens;
};

}  // namespace App
