/*
 * Runs the enabled constraints in the order they were enabled, so one tied to another constrained
 * object gets that one's new pose only if it was enabled later.
 */
#include "engine/cameras/constraints.h"

#include "engine/data/codecs.h"

namespace engine {

REFLECT(Constraint, Component, _source)
REFLECT(PositionConstraint, Constraint)
REFLECT(RotationConstraint, Constraint)

static std::vector<Constraint*> running;

void Constraint::OnEnable() {
  running.push_back(this);
}
void Constraint::OnDisable() {
  std::erase(running, this);
}

void Constraint::UpdateAll() {
  for (Constraint* constraint : running) {
    if (constraint->_source) constraint->Follow(*constraint->_source);
  }
}

}  // namespace engine
