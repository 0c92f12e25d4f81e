/*
 * Fills the village scene's container. Objects that already stand in the scene are bound as
 * instances, some under their own class and some under an interface, while factories and services
 * are bound by type for the container to make. The signals come last and are declared on a bus
 * that is resolved on the spot. A new scene object needs a field in the header, a place in the
 * REFLECT list and a line in BindControllers or BindHolders.
 */
#include "village/installer.h"

#include "app/scenes/scene_cameras.h"
#include "engine/container/signal_bus.h"
#include "engine/data/codecs.h"
#include "gameplays/camera/main_camera_controller.h"
#include "gameplays/input/input_availability_checker.h"
#include "gameplays/input/input_controller.h"
#include "gameplays/overlay/overlay_controller.h"
#include "services/analytics/village_analytics_service.h"
#include "ui/blur/post_processing_controller.h"
#include "village/ai/activity_controller.h"
#include "village/camera/village_camera_simple_controller.h"
#include "village/cutscenes/logo_controller.h"
#include "village/order_preview_service.h"
#include "village/props/interactable_object.h"
#include "village/scene_controller.h"
#include "village/signals.h"
#include "village/village_ui.h"
#include "village/villagers/all_characters_controller.h"
#include "village/villagers/observers/base_character_observer.h"
#include "village/villagers/pools/characters_pool_controller.h"
#include "village/zones/interaction_point.h"
#include "village/zones/zones_holder.h"

namespace Village {
namespace {

/// One that a broken file has cost the scene is left out: the rest of the village may do without it.
template <class Contract, class T>
void BindFromScene(engine::Container& container, const engine::Ref<T>& instance) {
  // Callers name only the contract, and T is deduced from the reference. The contract is what
  // other code has to ask for.
  if (instance) container.BindTo<Contract, T>().From(instance.Get());
}

// Binds each object under its own class. The fold calls BindFromScene once for each argument, from
// left to right, so the references may all be of different types.
template <class... T>
void BindEach(engine::Container& container, const engine::Ref<T>&... instances) {
  (BindFromScene<T>(container, instances), ...);
}

void DeclareSignals(engine::Container& container) {
  container.Bind<engine::SignalBus>();
  // Declaring needs the bus itself, so it is resolved here, right after its binding; the other way
  // round there would be nothing to resolve.
  engine::SignalBus& signals = *container.Resolve<engine::SignalBus>();
  signals.Declare<Common::Signals::ResumeGameSignal>();
  signals.Declare<Common::Signals::PauseGameSignal>();
  signals.Declare<Services::LogoFinishedSignal>();
  signals.Declare<Common::Signals::CharacterClickedSignal>();
  signals.Declare<Common::Signals::WatercanPlacedSignal>();
  signals.Declare<Common::Signals::WatercanRemovedSignal>();
}

}  // namespace

REFLECT(Installer, engine::Installer, _sceneCameras, _mainCameraController, _sceneController, _inputController,
        _overlayController, _ui, _cameraController, _allCharactersController, _activityController, _logoController,
        _postProcessingController, _charactersPoolController, _characterObserversHolder, _interactableObjectsHolder,
        _zonesHolder)

void Installer::InstallBindings(engine::Container& container) {
  BindControllers(container);
  BindHolders(container);
  container.Bind<InteractionPointFactory>();
  container.Bind<App::OrderPreviewLoaderFactory>();
  container.Bind<App::OrderPreviewService>();
  DeclareSignals(container);
}

void Installer::BindControllers(engine::Container& container) const {
  BindEach(container, _overlayController, _sceneCameras, _mainCameraController, _sceneController, _ui, _inputController,
           _cameraController, _activityController, _allCharactersController, _logoController,
           _postProcessingController);
  // Bound under the interface, which is how LineController has it injected. In the list above it
  // would be bound as CharactersPoolController, and a request for the interface would not find it.
  BindFromScene<ICharactersPoolController>(container, _charactersPoolController);
  container.BindInterfaces<Services::VillageAnalyticsService>();
  InputManager::BindInputGate(container);
}

// The holders are known to the container by their interfaces alone, so code that asks for a
// concrete holder class gets nothing from these bindings.
void Installer::BindHolders(engine::Container& container) const {
  BindFromScene<ICharacterObserversHolder>(container, _characterObserversHolder);
  BindFromScene<IInteractableObjectsHolder>(container, _interactableObjectsHolder);
  BindFromScene<IZonesHolder>(container, _zonesHolder);
}

}  // namespace Village
