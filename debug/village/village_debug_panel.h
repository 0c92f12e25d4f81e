#pragma once

#include <functional>
#include <string>
#include <vector>

#include "debug/village/debug_widgets.h"
#include "engine/container/container.h"
#include "engine/tween/tween.h"

namespace InputManager {
class InputController;
}

namespace Village::Common::Debug {

class DebugConfig;
class IDebugKitchenModule;

/// A page that slides from place to place and lists the entries of a module.
class DebugContentPage : public engine::Component {
  REFLECTED(DebugContentPage)
 public:
  /// Without a module the page has only its header.
  void Init(std::function<std::string()> getHeaderText, std::function<IDebugKitchenModule*()> getKitchenModule);
  void Refresh();

  /// After the last comes the first. The page goes there at the next refresh.
  engine::SceneObject* ActivateNextPosition();
  void Switch() { ActivateNextPosition(); }
  bool IsAnyShowed() const { return _currentPosition != _positions.front(); }
  bool IsFullyShowed() const { return _currentPosition == _positions.back(); }

  /// Made if need be, with all before it.
  DebugLabel& GetLabel(int index);

 private:
  engine::Ref<engine::Text> _header;
  engine::Ref<engine::SceneObject> _page;
  std::vector<engine::Ref<engine::SceneObject>> _positions;  // from hidden to fully shown
  engine::Ref<engine::Template> _debugLabelPrefab;
  engine::Ref<engine::SceneObject> _contentRoot;
  engine::Injected<engine::Container> _container;

  engine::Ref<engine::SceneObject> _currentPosition;
  std::vector<engine::Ref<DebugLabel>> _labels;
  std::function<std::string()> GetHeaderText;
  std::function<IDebugKitchenModule*()> GetKitchenModule;
  engine::Tween _slide;
};

/// One of the village's own pages for developers. The village takes no taps while any of them is out.
class DebugPanel : public engine::Component {
  REFLECTED(DebugPanel)
 public:
  App::KitchenId ActiveKitchen() const { return App::KitchenId::Burger; }
  void Refresh() { _contentPage->Refresh(); }

 protected:
  void OnStart() override;

 private:
  void OnButtonClicked();

  engine::Injected<engine::Container> _container;
  engine::Injected<InputManager::InputController> _inputController;
  engine::Ref<DebugContentPage> _contentPage;
  engine::Ref<DebugConfig> _contentConfig;
  std::vector<engine::Ref<DebugButton>> _buttons;
};

}  // namespace Village::Common::Debug
