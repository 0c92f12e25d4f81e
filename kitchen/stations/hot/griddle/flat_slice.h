#pragma once

#include "engine/objects/component.h"

namespace Kitchen::SceneParts::HotProcessing {

/// On a slice that tumbles: it comes to rest on a face, however it was thrown, and not on its edge.
class FlatSlice : public engine::Component {
  REFLECTED(FlatSlice)
 public:
  /// Keeps it flat from now on, also in its fall and however it is wedged between others, where a spin alone wouldn't
  /// get it off its edge. While all of them are stirred, nobody sees it tremble.
  void Stir();
  /// The normal of what it lies on: upwards, unless it is told.
  void SetGround(const engine::vec3& normal) { _ground = normal; }

 protected:
  void OnFixedUpdate() override;

 private:
  float _leaning = 20;    // degrees by which it may lean on another one
  float _levelling = 9;   // share of the rest that it makes up in a second
  float _falling = 0.3f;  // metres a second; what is faster tumbles freely
  float _seconds = 0.5f;  // after its fall; what is wedged by then stays so, and doesn't tremble
  float _stirredLeaning = 4, _stirredLevelling = 50;  // the same two while it is stirred

  bool _isStirred = false;
  float _sinceFall = 0;
  engine::vec3 _ground = engine::kUp;
};

}  // namespace Kitchen::SceneParts::HotProcessing
