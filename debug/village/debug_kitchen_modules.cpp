/*
 * Fills the developers' page with what can be picked for a kitchen. DebugConfig injects and starts
 * its modules, then hands out the first one whose kitchen matches. Picking an entry either puts an
 * order in the order holder and loads the kitchen level, or runs an action. Init has to come
 * before Select, since the overlay setting and the services are there only after it.
 */
#include "debug/village/debug_kitchen_modules.h"

#include "app/loading/level_changer.h"
#include "app/orders/order.h"
#include "debug/construction/construction_elements.h"
#include "engine/data/codecs.h"
#include "engine/drawing/sprite.h"

namespace Village::Common::Debug {

REFLECT(BurgerDebugModule::BurgerInfo, void, _name, Burger, Icon)
REFLECT(BurgerDebugModule, DataObject, _burgersAvailableForBuild, _levelChanger, _orderHolder)
REFLECT(ActionDebugModule, DataObject, _kitchenId, _debugActions, _container)
REFLECT(EnableDebugOverlay, DataObject, _enabledSprite, _disabledSprite)
REFLECT(DebugConfig, Asset, _modules)

namespace {

template <class T>
void InjectAndInit(std::vector<std::unique_ptr<T>>& entries, engine::Container& container) {
  // The whole list is injected before the first Init runs, because an Init may use its services,
  // as ActionDebugModule does with its container. The cast throws std::bad_cast for an entry that
  // isn't an engine::Object.
  for (const auto& entry : entries) container.Inject(dynamic_cast<engine::Object&>(*entry));
  for (const auto& entry : entries) {
    if (auto* element = dynamic_cast<IInitElement*>(entry.get())) element->Init();
  }
}

}  // namespace

void BurgerDebugModule::Select(int index) {
  const App::OrdererInfo cat{App::CharacterTypeId::Cat, App::CharacterTypeVariantId::Regular};
  // Entry 0 orders 1, entry 2 orders 3. The order is in place before the load starts.
  _orderHolder->CurrentOrder = std::make_shared<App::Order>(cat, KitchenId(), index + 1);
  _levelChanger->StartLoadLevel(App::LevelId::KitchenBurger, true);
}

void BurgerDebugModule::Validate() {
  for (BurgerInfo& burger : _burgersAvailableForBuild) burger.Rename();
}

void ActionDebugModule::Init() {
  InjectAndInit(_debugActions, *_container);
}

void EnableDebugOverlay::Init() {
  _enabled.emplace(::Debug::ProjectSettingsConstructionElement::kOverlayKey, false);
}

void DebugConfig::Init(engine::Container& container) {
  InjectAndInit(_modules, container);
}

IDebugKitchenModule* DebugConfig::GetModule(App::KitchenId kitchen) const {
  const auto found = std::ranges::find_if(_modules, [=](const auto& one) { return one->KitchenId() == kitchen; });
  return found == _modules.end() ? nullptr : found->get();
}

void DebugConfig::OnLoaded() {
  for (const auto& module : _modules) {
    if (auto* element = dynamic_cast<IValidateElement*>(module.get())) element->Validate();
  }
}

}  // namespace Village::Common::Debug
