/*
 * Waits for one tap and reports it. With items, their press events lead to OnItemPress; without
 * any, Update polls the start checker instead. Each way of ending goes through Complete, which
 * closes the items to input and unsubscribes from them before it calls back.
 */
#include "gameplays/simple_tap/tap_gameplay_data.h"

#include "engine/core/time.h"
#include "engine/objects/scene_object.h"
#include "engine/tween/sequence.h"
#include "engine/tween/tweens.h"

namespace Gameplays::SimpleTap {

TapGameplayData::TapGameplayData(SimpleTapGameplaySettings settings, StartInputChecker startInputChecker,
                                 engine::Action<TapGameplayData*> endGameCallback)
    : _settings(std::move(settings)),
      _startInputChecker(std::move(startInputChecker)),
      _endGameCallback(std::move(endGameCallback)),
      _firstFrame(engine::Time::Frame()) {
  SetPauseState(true);
  for (const auto& item : Items()) {
    if (item) item->OnPress += engine::Action{this, &TapGameplayData::OnItemPress};
  }
}

void TapGameplayData::Update() {
  // The touch that ended the step before must not end this one as well.
  if (Items().empty() && engine::Time::Frame() != _firstFrame && _startInputChecker()) Complete(true);
}

void TapGameplayData::SetPauseState(bool state) {
  for (const auto& item : Items()) {
    if (item) item->SetInputState(state);
  }
}

void TapGameplayData::PlayTutorial(const engine::Sequence& sequence) const {
  constexpr float kHopHeight = 0.02f, kSecondsPerItem = 0.5f;
  if (_settings.DisableSimpleTutor()) return;
  for (const auto& item : Items()) {
    engine::SceneObject* object = item ? item->Transform() : nullptr;
    if (!object) continue;
    // The interval outlasts the 0.4 s hop, so an item has landed before the next one starts: three
    // items start at 0, 0.5 and 1 s. An item without an object takes up no time.
    sequence
        .AppendCallback(
            {object,
             [object] { engine::Tween::Jump(object, object->Position(), kHopHeight, 2, TutorialAnimationTime); }})
        .AppendInterval(kSecondsPerItem);
  }
}

void TapGameplayData::OnItemPress(InputManager::IInputItem* item) {
  if (const engine::SceneObject* object = item->Transform()) engine::Tweens::Kill(object);
  Complete(true);
}

void TapGameplayData::Complete(bool success) {
  SetPauseState(false);
  for (const auto& item : Items()) {
    if (item) item->OnPress -= engine::Action{this, &TapGameplayData::OnItemPress};
  }
  if (!success) return;
  // The callback may destroy this object along with its members, so a copy is called, and nothing
  // after the call may touch a member.
  const auto callback = _endGameCallback;
  callback(this);
}

}  // namespace Gameplays::SimpleTap
