#pragma once

#include "engine/objects/component.h"

namespace Kitchen {

/// Stands on a hand's forearm. However a clip turns the hand, it bends the wrist a little and leads the sleeve away:
/// backwards, to its own side and up as if from a shoulder, so that it clears both the worktop and a camera behind it.
class Sleeve : public engine::Component {
  REFLECTED(Sleeve)
 public:
  void SetShoulder(engine::Ref<engine::SceneObject> shoulder) { _shoulder = shoulder; }

 protected:
  void OnEnable() override { Lay(); }
  void OnLateUpdate() override { Lay(); }

 private:
  void Lay();
  engine::vec3 WayOut(const engine::vec3& back) const;

  engine::Ref<engine::SceneObject> _end;       // the last point of the sleeve's spline
  engine::Ref<engine::SceneObject> _shoulder;  // where the sleeve ends; none: it finds its own way out of the picture
  bool _left = false;
};

}  // namespace Kitchen
