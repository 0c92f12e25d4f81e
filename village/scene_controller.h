#pragma once

#include "engine/container/services.h"
#include "engine/objects/component.h"

namespace App {
class LevelChanger;
}
namespace Sound {
class SoundManager;
}

namespace Village {

/// Starts the village once it can be seen. For now that is its music; villagers come later.
class SceneController : public engine::Component {
  REFLECTED(SceneController)
 protected:
  void OnStart() override;
  void OnDestroy() override;

 private:
  void Play();

  engine::Injected<Sound::SoundManager> _soundManager;
  engine::Injected<App::LevelChanger> _levelChanger;
};

}  // namespace Village
