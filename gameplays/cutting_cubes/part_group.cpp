/*
 * Works on a stored list of the group's children. The list is a snapshot: pieces that slicing adds
 * count only after RefreshChildren, which DestroyNegParts calls by itself and SetKinematicState
 * does not.
 */
#include "gameplays/cutting_cubes/part_group.h"

#include "engine/data/codecs.h"
#include "engine/objects/world.h"
#include "engine/physics/rigid_body.h"
#include "engine/tween/tween.h"

namespace Gameplays::CuttingCubes {

REFLECT(PartGroup, Component, _childParts, _cuttingLines, _cutlinesHideDelay)

void PartGroup::HideCutlines() {
  // The lines are looked at when the delay is over, as they may be gone by then.
  engine::Tween::Call(_cutlinesHideDelay, {this, [this] {
                                             if (_cuttingLines) _cuttingLines->SetActive(false);
                                           }});
}

void PartGroup::RefreshChildren() {
  _childParts.assign(Owner()->Children().begin(), Owner()->Children().end());
}

void PartGroup::DestroyNegParts() {
  RefreshChildren();
  std::erase_if(_childParts, [](const engine::Ref<engine::SceneObject>& part) {
    const bool negative = part->Name().ends_with("_neg");
    // The part leaves the list in the same pass, so that SetKinematicState does not reach for
    // something being destroyed.
    if (negative) engine::World::Destroy(part.Get());
    return negative;
  });
}

void PartGroup::SetKinematicState(bool isKinematic) {
  for (const engine::Ref<engine::SceneObject>& part : _childParts) {
    if (auto* body = part ? part->Get<engine::RigidBody>() : nullptr) body->SetKinematic(isKinematic);
  }
}

}  // namespace Gameplays::CuttingCubes
