/*
 * Keeps a list of waiting taps and updates them frame by frame until they complete, are skipped or
 * are dropped. A completed entry leaves the list before its callback runs, and the object is
 * switched off with the last one. Callbacks may change the list, so the loops that can trigger
 * them go over a copy.
 */
#include "gameplays/simple_tap/simple_tap_gameplay_controller.h"

#include "engine/data/codecs.h"
#include "gameplays/input/input_manager.h"
#include "gameplays/tutorial/tutorial_controller_3d.h"
#include "sound/sound_manager.h"

namespace Gameplays::SimpleTap {

REFLECT(SimpleTapGameplaySerializedSettings, void, _disableSimpleTutor)
REFLECT(SimpleTapGameplayController, AbstractGameplayController, _inputManager, _soundManager)

void SimpleTapGameplayController::StartGameplay(engine::Action<> endGameplayCallback,
                                                SimpleTapGameplaySettings settings) {
  const engine::Action<TapGameplayData*> onComplete{this, [this, endGameplayCallback](TapGameplayData* entry) {
                                                      _tutorialController->Interrupt();
                                                      Answer(*entry);
                                                      // Comes after Answer, which still reads the entry,
                                                      // and before the callback, so that an entry started
                                                      // there isn't followed by a removal that switches
                                                      // the object off.
                                                      Remove(entry);
                                                      endGameplayCallback();
                                                    }};
  _activeGameplays.push_back(std::make_shared<TapGameplayData>(
      std::move(settings), [this] { return _inputManager->CheckForInputStart(); }, onComplete));
  AbstractGameplayController::StartGameplay(std::move(endGameplayCallback));
}

void SimpleTapGameplayController::Answer(const TapGameplayData& entry) {
  if (_soundManager && !entry.IsSkipped()) _soundManager->PlaySfx("s_Common.Tap");
}

void SimpleTapGameplayController::Remove(const TapGameplayData* entry) {
  const bool removed = std::erase_if(_activeGameplays, [&](const auto& active) { return active.get() == entry; }) > 0;
  // An entry that is no longer listed changes nothing, and with two waiting the first removal
  // leaves the object on for the other.
  if (!removed || !_activeGameplays.empty()) return;
  Owner()->SetActive(false);
  _tutorialController->SetActive(false);
}

void SimpleTapGameplayController::ForEachEntry(void (TapGameplayData::*call)()) {
  for (const std::shared_ptr<TapGameplayData>& entry : std::vector(_activeGameplays)) {
    // The copy keeps the entries alive, but an earlier call may have dropped a later one: if the
    // first entry's callback calls BreakAll, the second isn't called any more.
    if (std::ranges::count(_activeGameplays, entry)) (*entry.*call)();
  }
}

void SimpleTapGameplayController::OnUpdate() {
  ForEachEntry(&TapGameplayData::Update);
}

void SimpleTapGameplayController::BreakAll() {
  ForEachEntry(&TapGameplayData::Break);
  _activeGameplays.clear();
  Owner()->SetActive(false);
}

void SimpleTapGameplayController::Skip() {
  ForEachEntry(&TapGameplayData::Skip);
}

void SimpleTapGameplayController::SkipFirst() {
  if (!_activeGameplays.empty()) _activeGameplays.front()->Skip();
}

void SimpleTapGameplayController::SetPauseState(bool state) {
  for (const std::shared_ptr<TapGameplayData>& entry : _activeGameplays) entry->SetPauseState(state);
}

void SimpleTapGameplayController::Dispose(bool) {
  // Unlike BreakAll, this neither calls Break on the entries nor switches the object off.
  _activeGameplays.clear();
}

}  // namespace Gameplays::SimpleTap
