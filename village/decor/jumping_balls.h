#pragma once

#include <vector>

#include "engine/objects/component.h"
#include "engine/routine/routine.h"

namespace Village {

/// Lets one ball after another hop on the spot.
class JumpingBalls : public engine::Component {
  REFLECTED(JumpingBalls)
 protected:
  void OnStart() override;
  void OnDestroy() override;

 private:
  engine::Routine Hop();
  void Jump(engine::Ref<engine::SceneObject> ball);

  std::vector<engine::Ref<engine::SceneObject>> _balls;

  std::vector<engine::Ref<engine::SceneObject>> _availableBalls;  // those that are not in the air
};

}  // namespace Village
