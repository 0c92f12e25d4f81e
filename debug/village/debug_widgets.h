#pragma once

#include <functional>
#include <string>

#include "app/ids.h"
#include "engine/objects/component.h"

namespace engine {
class Sprite;
class SpriteRenderer;
class Text;
}  // namespace engine

namespace Village::Common::Debug {

class DebugButton : public engine::Component {
  REFLECTED(DebugButton)
 public:
  void Init(engine::Action<> action) { ClickAction = std::move(action); }
  void OnButtonClicked() { ClickAction(); }

 private:
  engine::Action<> ClickAction;
};

/// One entry of the page: a picture and a name.
class DebugLabel : public engine::Component {
  REFLECTED(DebugLabel)
 public:
  void Init(std::function<std::string()> getName, std::function<engine::Ref<engine::Sprite>()> getPreview,
            engine::Action<> click);
  void Enable() { Owner()->SetActive(true); }
  void Disable() { Owner()->SetActive(false); }
  /// Without a picture of its entry it keeps the one it has.
  void Refresh();
  void Click();

 private:
  engine::Ref<engine::Text> _nameText;
  engine::Ref<engine::SpriteRenderer> _image;

  engine::Action<> ClickAction;
  std::function<std::string()> GetName;
  std::function<engine::Ref<engine::Sprite>()> GetPreview;
};

/// Shows its object while its kitchen is the chosen one.
class DebugIcon : public engine::Component {
  REFLECTED(DebugIcon)
 public:
  void Init(std::function<App::KitchenId()> getKitchenId) { GetKitchenId = std::move(getKitchenId); }
  void Refresh() { Owner()->SetActive(GetKitchenId() == _kitchenId); }

 private:
  App::KitchenId _kitchenId{};

  std::function<App::KitchenId()> GetKitchenId;
};

}  // namespace Village::Common::Debug
