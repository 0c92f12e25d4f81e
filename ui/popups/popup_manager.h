#pragma once

#include <optional>
#include <vector>

#include "app/ids.h"
#include "engine/container/container.h"
#include "engine/core/event.h"
#include "ui/popups/popup_camera.h"
#include "ui/popups/popup_data.h"
#include "ui/touch/abstract_button.h"

namespace App {
class LevelChanger;
}

namespace UI {

class AbstractPopupScreen;
class PopupFactory;

/// Reads the table that names a template for each popup.
struct PopupsConfigLoader {
  static constexpr const char* PopupsConfigFilePath = "Configs/PopupsConfig.json";
  /// Empty when the file is missing.
  static std::vector<PopupData> LoadConfig();
};

/// The one stack of popups. Only the top one is seen: asking for another hides it first, and closing the top one brings
/// back the one below. While something moves, fingers reach nothing; another scene ends them all.
class PopupManager : public engine::Component, public engine::IInitializable {
  REFLECTED(PopupManager)
 public:
  using Interfaces = engine::Contracts<engine::IInitializable>;

  static constexpr const char* DeterminePopupTryToClosePrefs = "IS_POPUP_TRY_TO_CLOSE_IGNORED";

  engine::Event<PopupId> OnPopupShow;   // created, or back again
  engine::Event<PopupId> OnPopupHide;   // hidden and kept
  engine::Event<PopupId> OnPopupClose;  // closed and gone

  void Initialize() override;

  /// `callback` runs when the popup is up; `arguments` go to the popup's own services. While another popup is shown
  /// the request waits until that one has hidden, and the newest request wins.
  virtual void ShowPopup(PopupId id, engine::Action<> callback = {}, engine::Arguments arguments = {});
  /// Asks the top popup to close; it may refuse.
  virtual void ClosePopup(engine::Action<> callback = {});
  /// Closes this one without asking.
  void ClosePopup(AbstractPopupScreen* popup, engine::Action<> callback);
  /// Hides the top popup and keeps it.
  virtual void HidePopup(engine::Action<> callback = {});

  // Without animation or events.
  virtual void RemovePopupFromStack(int index);
  virtual void RemovePenultPopupFromStack() { RemovePopupFromStack(static_cast<int>(_popupsStack.size()) - 2); }
  virtual void RemoveAllFromStack();  // but the one that is shown

  /// The last step of a close: the popup is destroyed, and the one below it or the game comes back.
  virtual void ComleteClosePopup(AbstractPopupScreen* popup);

  virtual void PopupShowEvent(PopupId id) { OnPopupShow(id); }
  virtual void PopupHideEvent(PopupId id) { OnPopupHide(id); }
  virtual void PopupCloseEvent(PopupId id) { OnPopupClose(id); }

  /// A switch that the device remembers; on until somebody turns it off.
  static bool IsPopupTryToCloseIgnored();
  static void SetIsPopupTryToCloseIgnored(bool ignored);

  bool IsPopupExist(PopupId id) const;
  bool IsAnyPopupsOpened() const { return !_popupsStack.empty(); }
  /// Whether a popup is up, or a request waits for its turn.
  bool IsAnyPopupExpected() const { return IsAnyPopupsOpened() || _popupCloseEvent.has_value(); }
  /// Of the top popup; None without one.
  PopupId LastPopupId() const;

  engine::Ref<UI::PopupCamera> PopupCamera() const { return _popupCamera; }
  const std::vector<PopupData>& PopupDatas() const { return _popupDatas; }
  void RegisterFactory(PopupFactory* factory) { _popupFactory = factory; }

 protected:
  void OnEnable() override;
  void OnDisable() override;
  void OnUpdate() override;
  virtual void StartLoad(App::LevelId level);

 private:
  struct Request {
    PopupId id;
    engine::Action<> callback;
    engine::Arguments arguments;
  };

  AbstractPopupScreen* Top() const;
  void Present(AbstractPopupScreen& popup, const PopupData& data, const engine::Action<>& callback);
  void BringBack(AbstractPopupScreen& popup);
  /// Runs the waiting request, if there is one. Gives whether a popup came of it.
  bool RunRequest();
  void ChangeMusicVolume(float volume);

  engine::Injected<App::LevelChanger> _levelCanger;
  engine::Optional<Sound::SoundManager> _soundManager;
  float popupsOffset = 80;  // depth of the lowest popup; each next one stands nearer
  engine::Ref<UI::PopupCamera> _popupCamera;

  std::optional<Request> _popupCloseEvent;
  std::vector<engine::Ref<AbstractPopupScreen>> _popupsStack;
  engine::Ref<PopupFactory> _popupFactory;  // the open scene's
  std::vector<PopupData> _popupDatas;
};

/// Makes popups with the services of the open scene.
class PopupFactory : public engine::Service, public engine::IInitializable {
  REFLECTED(PopupFactory)
 public:
  using Interfaces = engine::Contracts<engine::IInitializable>;

  void Initialize() override { _popupManager->RegisterFactory(this); }

  /// Null, with a warning, when the table has no row for it or the row's template is missing.
  const PopupData* GetPopupData(PopupId id) const;
  virtual AbstractPopupScreen* Create(const PopupData& data, const engine::Arguments& arguments) const;

 private:
  engine::Injected<engine::Container> _diContainer;
  engine::Injected<PopupManager> _popupManager;
};

class PopupOpenButton : public AbstractButton {
  REFLECTED(PopupOpenButton)
 protected:
  void ButtonAction() override { _popupManager->ShowPopup(_popupId); }

 private:
  engine::Injected<PopupManager> _popupManager;
  PopupId _popupId = PopupId::None;
};

class PopupCloseButton : public AbstractButton {
  REFLECTED(PopupCloseButton)
 protected:
  void ButtonAction() override { _popupManager->ClosePopup(); }

 private:
  engine::Injected<PopupManager> _popupManager;
};

class PopupsInstaller {
 public:
  static void Install(engine::Container& container, engine::Ref<engine::Template> popupsCameraTemplate);
};

/// Lets a scene show popups.
class CommonPopupInstaller : public engine::Installer {
  REFLECTED(CommonPopupInstaller)
 public:
  void InstallBindings(engine::Container& container) override { container.BindInterfacesAndSelf<PopupFactory>(); }
};

}  // namespace UI
