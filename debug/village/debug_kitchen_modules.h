#pragma once

#include <memory>
#include <optional>
#include <string>
#include <vector>

#include "app/ids.h"
#include "app/storage/serialized_prefs.h"
#include "engine/container/container.h"
#include "kitchen/core/products/components_holder.h"

namespace App {
class LevelChanger;
class OrderHolder;
}  // namespace App
namespace engine {
class Sprite;
}

// What the village's page for developers may list.
namespace Village::Common::Debug {

/// Has something to do once its services are there.
class IInitElement {
 public:
  virtual ~IInitElement() = default;
  virtual void Init() = 0;
};

/// The entries for one kitchen.
class IDebugKitchenModule {
 public:
  virtual ~IDebugKitchenModule() = default;
  virtual App::KitchenId KitchenId() const = 0;
  virtual int GetCapacity() const = 0;
  virtual std::string GetName(int index) const = 0;
  /// May be none.
  virtual engine::Ref<engine::Sprite> GetPreview(int index) const = 0;
  virtual void Select(int index) = 0;
};

class IDebugAction {
 public:
  virtual ~IDebugAction() = default;
  virtual std::string Name() const = 0;
  virtual engine::Ref<engine::Sprite> Icon() const = 0;
  virtual void Execute() = 0;
};

/// Cooks any burger at once, for the cat.
class BurgerDebugModule : public engine::DataObject, public IDebugKitchenModule, public IValidateElement {
  REFLECTED(BurgerDebugModule)
 public:
  struct BurgerInfo {
    REFLECTED_RECORD(BurgerInfo)
    void Rename() { _name = engine::EnumName(Burger); }

    std::string _name;
    App::BurgerId Burger{};
    engine::Ref<engine::Sprite> Icon;
  };

  App::KitchenId KitchenId() const override { return App::KitchenId::Burger; }
  int GetCapacity() const override { return static_cast<int>(_burgersAvailableForBuild.size()); }
  std::string GetName(int index) const override { return engine::EnumName(_burgersAvailableForBuild.at(index).Burger); }
  engine::Ref<engine::Sprite> GetPreview(int index) const override { return _burgersAvailableForBuild.at(index).Icon; }
  /// Orders by the entry's place, not by its burger.
  void Select(int index) override;
  void Validate() override;

 private:
  std::vector<BurgerInfo> _burgersAvailableForBuild;  // in the order of BurgerId, from Hamburger on
  engine::Injected<App::LevelChanger> _levelChanger;
  engine::Injected<App::OrderHolder> _orderHolder;
};

/// A list of named actions.
class ActionDebugModule : public engine::DataObject, public IDebugKitchenModule, public IInitElement {
  REFLECTED(ActionDebugModule)
 public:
  void Init() override;
  App::KitchenId KitchenId() const override { return _kitchenId; }
  int GetCapacity() const override { return static_cast<int>(_debugActions.size()); }
  std::string GetName(int index) const override { return _debugActions.at(index)->Name(); }
  engine::Ref<engine::Sprite> GetPreview(int index) const override { return _debugActions.at(index)->Icon(); }
  void Select(int index) override { _debugActions.at(index)->Execute(); }

 private:
  App::KitchenId _kitchenId{};
  std::vector<std::unique_ptr<IDebugAction>> _debugActions;
  engine::Injected<engine::Container> _container;
};

/// Flips the same setting as "Overlay Enabled" on the construction page.
class EnableDebugOverlay : public engine::DataObject, public IDebugAction, public IInitElement {
  REFLECTED(EnableDebugOverlay)
 public:
  void Init() override;
  std::string Name() const override { return "Overlay"; }
  engine::Ref<engine::Sprite> Icon() const override { return _enabled->Value() ? _enabledSprite : _disabledSprite; }
  void Execute() override { _enabled->SetValue(!_enabled->Value()); }

 private:
  engine::Ref<engine::Sprite> _enabledSprite, _disabledSprite;

  std::optional<App::SerializedPrefsBool> _enabled;
};

class DebugConfig : public engine::Asset {
  REFLECTED(DebugConfig)
 public:
  void Init(engine::Container& container);
  /// The first one for that kitchen, or null.
  IDebugKitchenModule* GetModule(App::KitchenId kitchen) const;
  void OnLoaded() override;

 private:
  std::vector<std::unique_ptr<IDebugKitchenModule>> _modules;
};

}  // namespace Village::Common::Debug
