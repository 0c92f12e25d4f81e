#include "village/scene_controller.h"

#include "app/loading/level_changer.h"
#include "engine/data/codecs.h"
#include "sound/sound_manager.h"

namespace Village {

using engine::Action;

REFLECT(SceneController, Component, _soundManager, _levelChanger)

void SceneController::OnStart() {
  if (_levelChanger->IsLoadScreenShowed()) {
    _levelChanger->OnLoadScreenHide += Action{this, &SceneController::Play};
  } else {
    Play();
  }
}

void SceneController::OnDestroy() {
  _levelChanger->OnLoadScreenHide -= Action{this, &SceneController::Play};
}

void SceneController::Play() {
  _levelChanger->OnLoadScreenHide -= Action{this, &SceneController::Play};
  _soundManager->PlayMusic("m_location_music");
}

}  // namespace Village
