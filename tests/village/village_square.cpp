/*
 * Builds the scene that the village tests run in and puts villagers into it. The constructor opens
 * a scene written as JSON, in which the Services object carries the installers, plays one frame
 * and then initialises the pools. Put draws its villagers from those pools and warps them into
 * place, so it relies on the constructor having finished.
 */
#include "tests/village/village_square.h"

#include "app/scenes/scene_cameras.h"
#include "engine/container/signal_bus.h"
#include "engine/data/codecs.h"
#include "gameplays/input/input_availability_checker.h"
#include "village/ai/activity_controller.h"
#include "village/order_preview_service.h"
#include "village/signals.h"
#include "village/villagers/abilities/move_abilities.h"
#include "village/villagers/all_characters_controller.h"
#include "village/villagers/observers/base_character_observer.h"
#include "village/zones/zones_holder.h"

/// Binds what villagers need of the village's scene.
class SquareInstaller : public engine::Installer {
  REFLECTED(SquareInstaller)
 public:
  void InstallBindings(engine::Container& container) override {
    using namespace Village;
    const engine::World& world = engine::World::Current();
    container.BindTo<ICharactersPoolController, CharactersPoolController>().From(
        world.Find<CharactersPoolController>(true));
    container.BindTo<IZonesHolder, ZonesHolder>().From(world.Find<ZonesHolder>(true));
    // Get looks on the installer's own object, so App.SceneCameras has to stand beside
    // SquareInstaller in the scene text below.
    container.Bind<App::SceneCameras>().From(Get<App::SceneCameras>());
    InputManager::BindInputGate(container);
    container.Bind<AllCharactersController>().FromNewObject("AllCharacters");
    container.Bind<AI::ActivitiesSystem::ActivityController>().FromNewObject("Activities");
    container.Bind<App::OrderPreviewLoaderFactory>();
    container.Bind<App::OrderPreviewService>();
    container.Bind<engine::SignalBus>();
    container.Resolve<engine::SignalBus>()->Declare<Common::Signals::CharacterClickedSignal>();
  }
};
REFLECT(SquareInstaller, Installer)

VillageSquare::VillageSquare(const std::string& more, engine::Engine::Options options)
    : TestGame(With::GameResources, std::move(options)) {
  // The extra text lands between the last template and the closing bracket, so it has to begin
  // with a comma; left empty, the list simply ends there.
  Open(R"({"objects": [
    {"name": "Services", "components": [{"type": "UI.CommonPopupInstaller"}, {"type": "SquareInstaller"},
      {"type": "InputManager.InputController"},
      {"type": "App.SceneCameras", "_mainCamera": {"_transform": "Camera", "_camera": "Camera"}}]},
    {"name": "Camera", "position": [0, 3.6, -13], "rotation": [4, 0, 0], "components": [
      {"type": "engine.Camera", "_layers": ["Default"], "_fieldOfView": 41, "_farPlane": 120}]},
    {"template": "village/square"}, {"template": "village/villagers/villagers"})" +
       more + "]}");
  Frame();
  pools = Get<Village::CharactersPoolController>("Pools");
  pools->Init();
}

// The pool may hand out a villager that was disposed of before, so a reference kept from an
// earlier Put can come to mean this new one.
Village::Character& VillageSquare::Put(App::CharacterTypeId species, const engine::vec3& position) {
  Village::Character* villager =
      pools->CreateCharacterManualVisual(Village::ArchetypeId::Orderer, Village::ArchetypeVariantId::Standing, species,
                                         App::CharacterTypeVariantId::Regular);
  villager->GetAbility<Village::MoveAbility>()->WarpTo(position);
  return *villager;
}

void VillageSquare::StartObservers() {
  Get<Village::CharacterObserversHolder>("Observers")->Init();
}
