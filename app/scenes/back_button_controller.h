#pragma once

#include "engine/container/container.h"
#include "engine/core/event.h"

namespace Services {
class IBackButtonListiner;
}
namespace UI {
class MarluneScreens;
class PopupManager;
}  // namespace UI
namespace engine {
class UiItem;
}

namespace App {

class LevelChanger;

/// The device's back key. It is for the first who can use it: an ad, the studio's screens, the popup on top, and at
/// last the scene's own back button, or else the one that closes the game.
class BackButtonController : public engine::Service, public engine::ITickable {
  REFLECTED(BackButtonController)
 public:
  using Interfaces = engine::Contracts<engine::ITickable>;
  static constexpr const char* BackButtonId = "BackButton";
  static constexpr const char* CloseAppButtonId = "CloseAppButton";
  static constexpr const char* CrosspromoAdViewId = "CrosspromoAdView";

  /// The key is for the scene.
  engine::Event<> OnBackButtonAction;

  void Tick() override;
  virtual void OnBackButtonPressed();

 protected:
  engine::Injected<UI::PopupManager> _popupManager;
  engine::Injected<UI::MarluneScreens> _marluneScreens;

 private:
  engine::Injected<LevelChanger> _levelChanger;
  engine::Optional<engine::UiItem, "BackButton"> _backButton;
  engine::Optional<engine::UiItem, "CloseAppButton"> _closeAppButton;
  engine::Optional<Services::IBackButtonListiner, "CrosspromoAdView"> _crosspromoAdView;
};

/// Lets the popups with pages of their own decide what the key does.
class ProjectBackButtonController : public BackButtonController {
  REFLECTED(ProjectBackButtonController)
 public:
  engine::Event<> OnBackButtonPressedWithPopupOpened;

  void OnBackButtonPressed() override;
};

/// Binds the back key and the buttons that it may press; either button may be missing.
class BackButtonInstaller : public engine::Installer {
  REFLECTED(BackButtonInstaller)
 public:
  void InstallBindings(engine::Container& container) override;

 protected:
  virtual void BindController(engine::Container& container);

 private:
  engine::Ref<engine::UiItem> _backButton;
  engine::Ref<engine::UiItem> _closeAppButton;
};

class ProjectBackButtonInstaller : public BackButtonInstaller {
  REFLECTED(ProjectBackButtonInstaller)
 protected:
  void BindController(engine::Container& container) override;
};

}  // namespace App
