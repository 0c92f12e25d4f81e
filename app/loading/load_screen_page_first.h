#pragma once

#include "app/loading/abstract_screen_page.h"
#include "engine/drawing/sprite_renderer.h"

namespace App {

/// A flying saucer with blinking lights sways over food that bobs up and down.
class LoadScreenPageFirst : public DottedScreenPage {
  REFLECTED(LoadScreenPageFirst)
 public:
  void Show() override;
  void Hide() override;

 private:
  void ShowUfo();
  void MoveUfo(const engine::Ref<engine::SceneObject>& waypoint);
  void TiltUfo(float angle, float time, engine::Ease ease);
  void ShowFood();
  void ShowLights();
  void StopAll();

  engine::Ref<engine::SceneObject> _ufoMoveParent;    // goes up and down
  engine::Ref<engine::SceneObject> _ufoRotateParent;  // and tilts
  engine::Ref<engine::SceneObject> _ufoTopWp;         // they mark the heights between which it goes
  engine::Ref<engine::SceneObject> _ufoBottomWp;
  float _ufoMoveTime = 2;      // seconds from one height to the other
  float _ufoRotateAngle = 10;  // degrees to each side

  std::vector<engine::Ref<engine::SceneObject>> _foodList;
  float _foodMoveTimeMin = 0.8f;  // seconds up, and as many down
  float _foodMoveTimeMax = 1.3f;
  float _foodMoveDeltaY = 0.1f;  // metres

  std::vector<engine::Ref<engine::SpriteRenderer>> _lightList;
  float _lightAlpha = 0.4f;  // when dimmed
  float _lightAlphaTime = 1;

  engine::Sequence _ufoSequence;
  engine::Tween _ufoMove, _ufoTilt;
  std::vector<engine::Tween> _foodTweens;
  std::vector<engine::Tween> _lightTweens;
};

}  // namespace App
