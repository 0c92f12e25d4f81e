/*
 * Opens a small kitchen scene for the tests: a services object, a camera and the overlay template,
 * with room for a test's own objects. The installer named in the scene fills the container, which
 * is why the constructor can resolve the overlay and the mascot right after Open. The screen size
 * is global state, set before opening and reset by the destructor.
 */
#include "tests/gameplays/overlay/overlay_scene.h"

#include "app/scenes/scene_cameras.h"
#include "engine/container/signal_bus.h"
#include "engine/data/codecs.h"
#include "engine/platform/screen.h"
#include "gameplays/camera/main_camera_controller.h"
#include "gameplays/overlay/cinematic_effect_controller.h"
#include "gameplays/tutorial/maskot_tutorial_layer.h"
#include "gameplays/tutorial/shake_tutorial_layer.h"
#include "gameplays/tutorial/tutorial_controller_3d.h"
#include "kitchen/core/composition/factories.h"
#include "sound/kitchen_sounds_controller.h"

class OverlaySceneInstaller : public engine::Installer {
  REFLECTED(OverlaySceneInstaller)
 public:
  // What the scene itself holds is looked up in the current world, so these objects must be there
  // when the bindings are installed. The tutorial layers, sounds and factories have no scene
  // object here and are left to the container.
  void InstallBindings(engine::Container& container) override {
    const engine::World& world = engine::World::Current();
    container.Bind<App::SceneCameras>().From(world.Find<App::SceneCameras>(true));
    container.Bind<Kitchen::MainCameraController>().From(world.Find<Kitchen::MainCameraController>(true));
    container.Bind<Kitchen::Overlay::OverlayController>().From(world.Find<Kitchen::Overlay::OverlayController>(true));
    container.BindInterfacesAndSelf<Kitchen::Mascot::Mascot>().From(world.Find<Kitchen::Mascot::Mascot>(true));
    container.Bind<Gameplays::TutorialController3D>().FromNewObject("TutorialController3D");
    container.BindInterfaces<Gameplays::MaskotTutorialLayer>();
    container.BindInterfaces<Gameplays::ShakeTutorialLayer>();
    container.BindInterfacesAndSelf<Sound::KitchenSoundsController>();
    container.Bind<Kitchen::Common::CinematicEffectController>();
    container.Bind<Kitchen::ProductsFactory>();
    // The hint host's tests fire this signal through the same bus.
    container.Resolve<engine::SignalBus>()->Declare<Kitchen::RightActionSignal>();
  }
};
REFLECT(OverlaySceneInstaller, Installer)

OverlayScene::OverlayScene(const std::string& objects, engine::Engine::Options options)
    : TestGame(With::GameResources, options) {
  engine::Screen::SetSize(options.size);
  // The extra objects go first in the list and fixed ones follow, so an empty string still gives
  // valid JSON. The camera's tilt comes from its place: 0.3 above and 0.6 in front of its target,
  // and atan(0.3 / 0.6) is 26.565 degrees.
  Open(R"({"objects": [)" + objects + R"(
    {"name": "Services", "components": [{"type": "UI.CommonPopupInstaller"}, {"type": "OverlaySceneInstaller"},
      {"type": "App.SceneCameras", "_mainCamera": {"_transform": "Camera", "_camera": "Camera"},
       "_uiCamera": {"_transform": "UiCamera", "_camera": "UiCamera", "_toolkitCamera": "UiCamera"},
       "_additionalCameras": [{"_id": "OverlayMask", "_camera": "OverlayMask"}]}]},
    {"name": "Camera", "position": [0, 1.2, -0.6], "rotation": [26.565, 0, 0], "components": [
      {"type": "engine.Camera", "_layers": ["Default"], "_fieldOfView": 35, "_nearPlane": 0.05},
      {"type": "Kitchen.MainCameraController"}]},
    {"template": "kitchen/overlay/overlay"}]})");
  overlay = Service<Kitchen::Overlay::OverlayController>();
  mascot = Service<Kitchen::Mascot::Mascot>();
  Frame();
}

OverlayScene::~OverlayScene() {
  // Without this the next test would start with this one's screen size.
  engine::Screen::Reset();
}
