/*
 * Lets a bunch of greens give up its leaves group by group, moving them with tweens. OnStart
 * copies the groups into a queue, and each Gather sends off the front one. The full list stays
 * untouched, which lets Dispose find the leaves that have already left.
 */
#include "kitchen/stations/cold/greens/green_isolation_element.h"

#include "engine/data/codecs.h"
#include "engine/tween/sequence.h"
#include "gameplays/input/base_input_item.h"

namespace Kitchen::SceneParts::ColdProcessing {

using engine::Ease;
using engine::SceneObject;
using engine::Tween;

REFLECT(GreenIsolationElement::GatherGroup, void, _root)
REFLECT(GreenIsolationElement, Component, _inputItem, _gatherGroups)

void GreenIsolationElement::GatherGroup::Gather(SceneObject& end) const {
  _root->SetParent(&end);
  // The target's position and rotation are read once, here; the turn runs alongside the jump.
  engine::Sequence::Create()
      .Append(Tween::Jump(_root, end.Position(), 0.5f, 1, 1).SetEase(Ease::OutQuad))
      .Join(Tween::Rotate(_root, end.Rotation(), 1).SetEase(Ease::InQuad));
}

void GreenIsolationElement::GatherGroup::Dispose(SceneObject* newParent) const {
  _root->SetParent(newParent);
  _root->SetActive(false);
}

engine::Ref<InputManager::IInputItem> GreenIsolationElement::InputItem() const {
  return _inputItem;
}

Tween GreenIsolationElement::MoveBack() {
  // The move is local, so the bunch must already hang under its new place, or it would glide to
  // the old one.
  return Tween::MoveLocal(Owner(), engine::vec3(0), 1.5f).SetEase(Ease::InOutQuint);
}

void GreenIsolationElement::Gather(SceneObject& end) {
  if (IsGatherAvailable()) {
    _groupsQueue.front().Gather(end);
    _groupsQueue.pop_front();
  }
  // Checked after the pop, so the tap that takes the last group also switches the input off.
  if (!IsGatherAvailable()) _inputItem->SetInputState(false);
}

void GreenIsolationElement::Hide(const SceneObject& end) {
  // Hide is called right after the last Gather, and the delay gives those leaves time to fly, as
  // their turn takes 1 second.
  Tween::Jump(Owner(), end.Position(), 0.3f, 1, 2).SetDelay(1);
}

void GreenIsolationElement::Dispose() {
  // Goes through the full list, not the queue, because picked groups are no longer in the queue.
  for (const GatherGroup& group : _gatherGroups) group.Dispose(Owner());
}

}  // namespace Kitchen::SceneParts::ColdProcessing
