#pragma once

#include "engine/objects/component.h"

namespace Debug {

class AbstractGameplayStarter;

/// Leads the developers' scene: the keys 1 to 9 start one mini-game each, and the space bar breaks it off.
class DEVSceneController : public engine::Component {
  REFLECTED(DEVSceneController)
 public:
  void StartGameplay(AbstractGameplayStarter& starter);
  /// Without the load screen.
  void RestartScene();
  /// Null while it waits for a key.
  AbstractGameplayStarter* CurrentGameplay() const;

 protected:
  void OnUpdate() override;

 private:
  engine::Ref<AbstractGameplayStarter> _fridge, _rack, _peeling, _tap, _swipe, _cuttingPieces, _dragNDropMincer,
      _dragNDropGrill, _painting;

  engine::Ref<AbstractGameplayStarter> _currentGameplay;
};

}  // namespace Debug
