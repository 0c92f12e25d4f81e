#pragma once

#include <map>
#include <set>
#include <string>
#include <vector>

#include "tests/rehearsal/child/offer.h"

// What a grown-up who watches the child would find wrong.

namespace Rehearsal {

/// After the child has waited long enough for all hints: those of the step that didn't come, or point at nothing on
/// offer.
std::vector<std::string> FlawsOfHints(const Offer& offer);

/// The keys of the sounds that loop now.
std::set<std::string> SoundLoops();

/// The whole to which the object belongs: something that a hand can take, or what a factory has made ("[Raw]Tomato").
/// Null when it is neither food nor a tool.
const engine::SceneObject* FoodOrToolOf(const engine::SceneObject& object);

/// Finds food and tools in the picture that rest more than 2 mm below the top of a counter or a board. Those are the
/// meshes whose objects have "Worktop", "Counter", "Table", "Board" or "Deck" in their names.
class SinkingWatch {
 public:
  static constexpr float kRestSeconds = 0.5f;

  /// Once in that time: what hasn't moved since the last call is at rest.
  std::vector<std::string> Inspect();

 private:
  struct Pose {
    engine::mat4 matrix;
    int inspections = 0;  // in a row, at this pose
  };
  std::map<const engine::Component*, Pose> _poses;
};

}  // namespace Rehearsal
