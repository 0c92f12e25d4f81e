/*
 * Fills the scene's container with controllers, holders, factories and settings, and then declares
 * the kitchen's signal. Parts that the scene refers to are bound as they are, and are skipped when
 * the reference is empty; the others are bound by type and left to the container. Declaring the
 * signal comes last and uses the signal bus at once, so the bus must be resolvable by then.
 */
#include "kitchen/installer.h"

#include "app/scenes/scene_cameras.h"
#include "engine/container/signal_bus.h"
#include "engine/data/codecs.h"
#include "gameplays/camera/film_editing_rules.h"
#include "gameplays/camera/main_camera_controller.h"
#include "gameplays/input/input_availability_checker.h"
#include "gameplays/input/input_manager.h"
#include "gameplays/mascot/mascot.h"
#include "gameplays/overlay/cinematic_effect_controller.h"
#include "gameplays/overlay/overlay_controller.h"
#include "gameplays/tutorial/maskot_tutorial_layer.h"
#include "gameplays/tutorial/shake_tutorial_layer.h"
#include "gameplays/tutorial/tutorial_controller_3d.h"
#include "kitchen/core/analytics/kitchen_analytics_service.h"
#include "kitchen/core/composition/factories.h"
#include "kitchen/core/holders/common_holder.h"
#include "kitchen/core/kitchen_scene_controller.h"
#include "kitchen/core/kitchen_state_machine.h"
#include "kitchen/core/products/product_wrapping_data.h"
#include "kitchen/core/props/sauce_materials_config.h"
#include "kitchen/games/gameplays_holder.h"
#include "kitchen/stations/phases/building_burger_holder.h"
#include "kitchen/stations/phases/cold_processing_holder.h"
#include "kitchen/stations/phases/collecting_holder.h"
#include "kitchen/stations/phases/hot_processing_holder.h"
#include "kitchen/stations/phases/serving_holder.h"
#include "sound/kitchen_music.h"
#include "sound/kitchen_sounds_controller.h"

namespace Kitchen {

using engine::Container;

REFLECT(Installer, engine::Installer, _sceneCameras, _mainCameraController, _sceneController, overlayController,
        _kitchenStateMachine, _filmEditingRules, _devUi, _inputManager, _mascot, _commonHolder, _gameplaysHolder,
        _collectingHolder, _coldProcessingHolder, _hotProcessingHolder, _buildingBurgerHolder, _servingHolder,
        _wrappingData, _materialsConfig)

template <class T>
static void BindPart(Container& container, const engine::Ref<T>& part) {
  // T comes from the type of the field, so that type is also what the part is found by: a field of
  // type ICommonHolder is bound as ICommonHolder, whatever class stands behind it. To change the
  // field's type is to change the binding.
  if (part) container.Bind<T>().From(part.Get());
}

// Needs no field of the installer, and so no reference from the scene: these are bound in every
// kitchen, even where holders are left out.
static void InstallFactories(Container& container) {
  container.Bind<ProductsFactory>();
  container.Bind<SetsFactory>();
  container.Bind<GameplaysFactory>();
  container.Bind<ColdProcessingFactory>();
  container.Bind<GrillFactory>();
  container.Bind<SauceFactory>();
  container.Bind<Burgers::SceneParts::HotProcessing::Breading::Factory::BreadingFactory>();
}

void Installer::InstallBindings(Container& container) {
  InstallControllers(container);
  InstallHolders(container);
  InstallFactories(container);
  InstallConfigs(container);
  InstallerSignals::Install(container);
}

void Installer::InstallControllers(Container& container) {
  BindPart(container, _sceneCameras);
  BindPart(container, _mainCameraController);
  container.BindInterfacesAndSelf<Sound::KitchenMusic>().Eager();
  BindPart(container, _sceneController);
  BindPart(container, overlayController);
  BindPart(container, _kitchenStateMachine);
  // The field's type is just Component, so BindPart would bind it as that. This takes the object
  // itself, to go by its real class.
  if (_devUi) container.BindOwnClass(*_devUi);
  BindPart(container, _inputManager);
  // BindPart binds one type only, and the mascot is to be found by its interfaces too, so the
  // check for an empty reference is repeated here.
  if (_mascot) container.BindInterfacesAndSelf<Mascot::Mascot>().From(_mascot.Get());
  BindPart(container, _filmEditingRules);
  container.Bind<Gameplays::TutorialController3D>().FromNewObject("TutorialController3D");
  // These two layers and the analytics service are bound by their interfaces alone, so a request
  // for the concrete class isn't met by these lines.
  container.BindInterfaces<Gameplays::MaskotTutorialLayer>();
  container.BindInterfaces<Gameplays::ShakeTutorialLayer>();
  container.BindInterfaces<KitchenAnalyticsService>();
  container.BindInterfacesAndSelf<Sound::KitchenSoundsController>();
  container.Bind<Common::CinematicEffectController>();
  InputManager::BindInputGate(container);
}

void Installer::InstallHolders(Container& container) {
  BindPart(container, _commonHolder);
  BindPart(container, _gameplaysHolder);
  BindPart(container, _collectingHolder);
  BindPart(container, _coldProcessingHolder);
  BindPart(container, _hotProcessingHolder);
  BindPart(container, _buildingBurgerHolder);
  BindPart(container, _servingHolder);
}

void Installer::InstallConfigs(Container& container) {
  // Like the mascot, it is bound by its interfaces as well as by its class, which BindPart doesn't
  // do.
  if (_wrappingData) container.BindInterfacesAndSelf<ProductWrappingData>().From(_wrappingData.Get());
  BindPart(container, _materialsConfig);
}

// Unlike a binding, this resolves the bus there and then, so it can't be moved ahead of whatever
// makes the bus available.
template <class Signal>
void InstallerSignals::DeclareSignal(Container& container) {
  container.Resolve<engine::SignalBus>()->Declare<Signal>();
}

void InstallerSignals::Install(Container& container) {
  DeclareSignal<RightActionSignal>(container);
}

}  // namespace Kitchen
