/*
 * Holds what a sliding popup window can be tuned with: two positions, and a time, an easing and a
 * sound switch for each direction.
 */
#pragma once

#include "engine/container/services.h"
#include "ui/popups/abstract_popup_screen.h"

namespace Sound {
class SoundManager;
}

namespace UI {

/// A window that slides in from below the screen.
class PopupScreenWindow : public AbstractPopupScreen {
  REFLECTED(PopupScreenWindow)
 protected:
  void OnCreate() override;
  void OnShow(engine::Action<> callback) override;
  void OnHide(engine::Action<> callback) override;

 private:
  engine::Optional<Sound::SoundManager> _soundManager;
  engine::Ref<engine::SceneObject> _window;
  engine::vec3 _showedPos{0};
  engine::Ease _showEase = engine::Ease::OutBack;
  float _showTime = 0.2f;
  // With the default positions the window travels 20.48 units along y, up to 0 and back down.
  engine::vec3 _hiddenPos{0, -20.48f, 0};
  engine::Ease _hideEase = engine::Ease::InBack;
  float _hideTime = 0.2f;
  bool _isShowSound = false;
  bool _isHideSound = false;
};

}  // namespace UI
