#pragma once

#include <string>

#include "engine/container/services.h"
#include "engine/tween/tween.h"
#include "ui/popups/popup_manager.h"
#include "ui/widgets/pulse_object.h"

namespace App {
class SavesService;
}
namespace Sound {
class VoiceManager;
}

namespace UI::PagesList {

class PagesList;

/// Turns the page, once. It grows when its time has come.
class NextPageButton : public AbstractButton {
  REFLECTED(NextPageButton)
 public:
  virtual void Hide() { Owner()->SetLocalScale(engine::vec3(0)); }
  virtual void Show(float delay, engine::Action<> callback);

 protected:
  void ButtonAction() override;

 private:
  engine::Ref<PagesList> _pagesList;
};

/// Closes the popup from the page, in the game's stricter mode only.
class PopupClosePageButton : public PopupCloseButton {
  REFLECTED(PopupClosePageButton)
 public:
  void Show();

 protected:
  void OnStart() override;

 private:
  engine::Injected<App::SavesService> _savesService;
};

struct PageSettings {
  REFLECTED_RECORD(PageSettings)
  std::string _showVoice;  // the key of what is said when the page arrives; may be empty
};

class AbstractPage : public engine::Component {
  REFLECTED(AbstractPage)
 public:
  // Each may be missing.
  virtual PopupClosePageButton* PopupCloseButton() const = 0;
  virtual UI::PagesList::NextPageButton* NextPageButton() const = 0;
  virtual UI::PulseObject* PulseObject() const = 0;

  void Init() { Owner()->SetActive(false); }
  virtual void SetPosition(const engine::vec3& position) { Owner()->SetLocalPosition(position); }
  /// Moves there; then it speaks, and its buttons come.
  virtual void Show(const engine::vec3& position, float time, engine::Ease ease, float nextButtonDelay,
                    engine::Action<> callback);
  virtual void PlayVoice();
  /// Moves there and is gone.
  virtual void Hide(const engine::vec3& position, float time, engine::Ease ease, engine::Action<> callback);
  virtual void Move(const engine::vec3& position, float time, engine::Ease ease, engine::Action<> callback);

 protected:
  virtual void ShowButtonCallback();

 private:
  engine::Injected<Sound::VoiceManager> _voiceManager;
  PageSettings _settings;
};

class BasePage : public AbstractPage {
  REFLECTED(BasePage)
 public:
  PopupClosePageButton* PopupCloseButton() const override { return _popupCloseButton.Get(); }
  UI::PagesList::NextPageButton* NextPageButton() const override { return _nextPageButton.Get(); }
  UI::PulseObject* PulseObject() const override { return _pulseObject.Get(); }

 private:
  engine::Ref<PopupClosePageButton> _popupCloseButton;
  engine::Ref<UI::PagesList::NextPageButton> _nextPageButton;
  engine::Ref<UI::PulseObject> _pulseObject;
};

/// A page that is laid out differently on different phones.
class VariantPage : public AbstractPage {
  REFLECTED(VariantPage)
 public:
  struct PageVariantData {
    REFLECTED_RECORD(PageVariantData)
    engine::Ref<engine::SceneObject> _root;
    engine::Ref<PopupClosePageButton> _popupCloseButton;
    engine::Ref<UI::PagesList::NextPageButton> _nextPageButton;
    engine::Ref<UI::PulseObject> _pulseObject;
  };
  const PageVariantData& CurrentVariant() const { return _androidVariant; }

  PopupClosePageButton* PopupCloseButton() const override { return CurrentVariant()._popupCloseButton.Get(); }
  UI::PagesList::NextPageButton* NextPageButton() const override { return CurrentVariant()._nextPageButton.Get(); }
  UI::PulseObject* PulseObject() const override { return CurrentVariant()._pulseObject.Get(); }

 protected:
  void OnCreate() override;

 private:
  PageVariantData _iosVariant;
  PageVariantData _androidVariant;
};

}  // namespace UI::PagesList
