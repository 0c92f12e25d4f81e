/*
 * Models the flow of the game as modules with a common life cycle. The public calls of the base
 * set the active flag and then run the module's own hook. A finished scene comes in through
 * SceneCompleted, and CompleteModule raises OnModuleCompleted, on which GameFlowService switches
 * to the next module. The village puts an order into the shared OrderHolder, where the kitchen
 * finds it.
 */
#pragma once

#include <map>

#include "app/flow/scene_types_config.h"
#include "app/loading/level_changer.h"
#include "app/orders/order_service.h"
#include "engine/container/services.h"
#include "ui/popups/popup_id.h"

namespace Services {
class IFeedbackRequestChecker;
}
namespace UI {
class PopupManager;
}

namespace App {

class SavesService;

/// One kind of scene in the flow of the game: what entering it means, and when it is complete.
class AbstractFlowModule : public engine::Service {
  REFLECTED(AbstractFlowModule)
 public:
  // The flag changes before the hook runs, so the hook already sees the new state.
  void OnEnter() { _isActive = true, OnEnterInner(); }
  void OnRestart() { _isActive = true, OnRestartInner(); }
  void OnExit() { _isActive = false, OnExitInner(); }
  void OnInterrupt() { _isActive = false, OnInterruptInner(); }
  bool IsActive() const { return _isActive; }

  /// The module's scene reports that it is done.
  virtual void SceneCompleted() = 0;

  // Passes the module itself, so that one handler can tell which of them is done.
  engine::Event<AbstractFlowModule*> OnModuleCompleted;

 protected:
  virtual void OnEnterInner() {}
  virtual void OnRestartInner() {}
  virtual void OnExitInner() {}
  virtual void OnInterruptInner() {}
  virtual void CompleteModule() { OnModuleCompleted(this); }

 private:
  bool _isActive = false;
};

class LogoModule : public AbstractFlowModule {
  REFLECTED(LogoModule)
 public:
  void SceneCompleted() override { CompleteModule(); }
};

/// The village, where orders are made.
class GallivoModule : public AbstractFlowModule {
  REFLECTED(GallivoModule)
 public:
  // Replaces the order that was held before.
  void MakeOrder(std::shared_ptr<Order> order) { _orderHolder->CurrentOrder = std::move(order); }
  void SceneCompleted() override { CompleteModule(); }

 protected:
  void OnEnterInner() override;
  // Unlike entering, a restart loads the level even when it is already open.
  void OnRestartInner() override { LoadGallivoScene(); }

 private:
  void LoadGallivoScene();

  engine::Injected<SceneTypesConfig> _sceneTypes;
  engine::Injected<LevelChanger> _levelChanger;
  engine::Injected<OrderHolder> _orderHolder;
};

/// The kitchen, where the order is cooked.
class KitchenModule : public AbstractFlowModule {
  REFLECTED(KitchenModule)
 public:
  void SceneCompleted() override;

 protected:
  void OnEnterInner() override;
  void OnRestartInner() override { LoadKitchenScene(); }
  // Ends the wait for the rating, so that a popup closed later can't complete a module that was
  // left.
  void OnExitInner() override { StopWaitingForPopup(); }
  void OnInterruptInner() override;

 private:
  void LoadKitchenScene();
  void OnPopupClosed(UI::PopupId popup);
  /// Another scene takes the popup away without closing it.
  void OnStartLoad(LevelId) { StopWaitingForPopup(); }
  void StopWaitingForPopup();

  // The two tables mirror each other, so a new kitchen needs an entry in both. Without one here
  // its level is never loaded; without one in _kitchens its level gets a Burger order.
  const std::map<KitchenId, LevelId> _levels{{KitchenId::Burger, LevelId::KitchenBurger}};
  const std::map<LevelId, KitchenId> _kitchens{{LevelId::KitchenBurger, KitchenId::Burger}};
  engine::Injected<SceneTypesConfig> _sceneTypes;
  engine::Injected<LevelChanger> _levelChanger;
  engine::Injected<OrderService> _orderService;
  engine::Injected<OrderHolder> _orderHolder;
  engine::Injected<UI::PopupManager> _popupManager;
  engine::Injected<SavesService> _savesService;
  engine::Injected<Services::IFeedbackRequestChecker> _feedbackRequestChecker;
};

}  // namespace App
