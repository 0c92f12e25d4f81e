/*
 * Polls the keys every frame and remembers the mini-game that is running. StartGameplay sets it
 * and the starter's completion callback clears it; until then the number keys are ignored.
 */
#include "debug/dev_scene/dev_scene_controller.h"

#include "debug/dev_scene/abstract_gameplay_starter.h"
#include "engine/data/codecs.h"
#include "engine/objects/scenes.h"
#include "engine/platform/input.h"

namespace Debug {

REFLECT(DEVSceneController, Component, _fridge, _rack, _peeling, _tap, _swipe, _cuttingPieces, _dragNDropMincer,
        _dragNDropGrill, _painting, RestartScene)

void DEVSceneController::StartGameplay(AbstractGameplayStarter& starter) {
  // Set before the start, so that the callback can only clear it afterwards.
  _currentGameplay = &starter;
  starter.StartGameplay({this, [this] { _currentGameplay = nullptr; }});
}

void DEVSceneController::RestartScene() {
  engine::Scenes::Current().Reopen();
}

AbstractGameplayStarter* DEVSceneController::CurrentGameplay() const {
  return _currentGameplay.Get();
}

void DEVSceneController::OnUpdate() {
  using engine::Input;
  using engine::Key;
  if (_currentGameplay) {
    if (Input::KeyDown(Key::Space)) _currentGameplay->BreakGameplay();
    return;
  }
  int key = int(Key::Digit1);
  // The order of this list assigns the keys: 1 starts _fridge and 9 starts _painting.
  for (const auto& starter :
       {_fridge, _rack, _peeling, _tap, _swipe, _cuttingPieces, _dragNDropMincer, _dragNDropGrill, _painting}) {
    if (Input::KeyDown(Key(key++))) StartGameplay(*starter);
  }
}

}  // namespace Debug
