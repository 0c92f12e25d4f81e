#pragma once

#include "engine/container/services.h"
#include "engine/toolkit2d/camera_anchor.h"
#include "engine/tween/tween.h"
#include "ui/popups/popup_data.h"

namespace App {
class SavesService;
}
namespace Services {
class IMonetizationController;
}

namespace UI {

class PopupManager;

/// The base of every popup; it stands on the root of the popup's template. Its close button comes late, so that a
/// child who taps everywhere doesn't close it unseen.
class AbstractPopupScreen : public engine::Component {
  REFLECTED(AbstractPopupScreen)
 public:
  // For the popup manager. Fingers are locked out meanwhile, so even a broken popup answers: its show with `failed`.
  void Show(const UI::PopupData& data, engine::Action<> callback, engine::Action<> failed);
  void Hide(engine::Action<> callback);
  /// To the shape that the screen has now.
  void FitCamera() const;

  /// Calls back when the popup agrees to be closed; a request that it refuses is dropped.
  virtual void TryToClose(engine::Action<> callback);

  const PopupScreenSettings& Settings() const { return _settings; }
  const UI::PopupData& PopupData() const { return _popupData; }
  bool IsAvailableToClose() const { return _isAvailableToClose; }
  bool IsShown() const { return _isShown; }  // from the start of a show to the end of a hide
  bool IsHiding() const { return _isHiding; }
  /// How big its close buttons grow.
  engine::vec3 GetCloseButtonShowScale() const;

 protected:
  virtual void CloseButtonPrepair();
  virtual void CloseButtonInitStartState();
  virtual void CloseButtonShow();
  /// The animations; each calls back once when it is done.
  virtual void OnShow(engine::Action<> callback) = 0;
  virtual void OnHide(engine::Action<> callback) = 0;

  void SetAvailableToClose(bool available) { _isAvailableToClose = available; }

  engine::Injected<App::SavesService> _savesService;
  engine::Injected<PopupManager> _popupManager;
  engine::Injected<Services::IMonetizationController> _monetizationController;
  engine::Ref<engine::SceneObject> _closeButton;
  bool _closeButtonAutoShow = true;
  float _closeButtonShowTime = 3.5f;  // until the close button comes; 0: it is there from the start

 private:
  void StartShowing(engine::Action<> callback);
  /// Runs an animation; `failed` comes in place of `done` when it throws or never ends.
  void Await(void (AbstractPopupScreen::*animation)(engine::Action<>), engine::Action<> done, engine::Action<> failed);

  PopupScreenSettings _settings;
  std::vector<engine::Ref<engine::CameraAnchor>> _anchors;
  float _closeButtonScaleForTeacherApproved = 1;

  UI::PopupData _popupData;
  bool _isAvailableToClose = true;
  bool _isShown = false;
  bool _isHiding = false;
  engine::Tween _deadline;
};

}  // namespace UI
