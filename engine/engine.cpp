/*
 * Builds the engine's parts, ties their work to the stages of a frame and runs frames until the
 * application wants to quit. The constructor makes the world, the services and the modules; Start
 * then builds the project's objects and opens the first scene, and Run or RunFrame drives the
 * frames. Work within a stage runs in the order in which it was added, so the order of
 * construction matters. Teardown goes the other way: scenes, world and services end before the
 * modules.
 */
#include "engine/engine.h"

#include <algorithm>
#include <chrono>
#include <stdexcept>
#include <thread>

#include "engine/animation/animator.h"
#include "engine/cameras/constraints.h"
#include "engine/cameras/virtual_cameras.h"
#include "engine/core/log.h"
#include "engine/core/time.h"
#include "engine/data/codecs.h"
#include "engine/drawing/camera.h"
#include "engine/drawing/drawing.h"
#include "engine/drawing/quality.h"
#include "engine/navigation/navigation.h"
#include "engine/physics/physics.h"
#include "engine/platform/application.h"
#include "engine/platform/files.h"
#include "engine/platform/heap.h"
#include "engine/platform/platform.h"
#include "engine/platform/screen.h"
#include "engine/platform/window.h"
#include "engine/routine/routine.h"
#include "engine/sound/speakers.h"
#include "engine/toolkit2d/ui_touches.h"
#include "engine/tween/tweens.h"

namespace engine {
namespace {

// Set while an Engine exists; Current() must not be called before or after.
Engine* current = nullptr;

/// Ticks the services of a container; it stands before the components of usual order.
class ServiceTicker : public Component {
  REFLECTED(ServiceTicker)
 public:
  static constexpr int kOrder = -1;

 protected:
  void OnUpdate() override {
    Engine::Current().Services().Tick();
    // The process's services tick before the scene's, and a scene container is ticked here only if
    // it has a parent.
    if (Container& scene = Scenes::Current().Services(); scene.Parent()) scene.Tick();
  }
  void OnLateUpdate() override {
    Engine::Current().Services().LateTick();
    if (Container& scene = Scenes::Current().Services(); scene.Parent()) scene.LateTick();
  }
};
REFLECT(ServiceTicker, Component)

}  // namespace

Engine& Engine::Current() {
  return *current;
}

Engine::Engine(Options options) : _options(std::move(options)) {
  // Set first, so that what is made below can already call Current().
  current = this;
  Time::Reset();
  Quality::SetLevel(0);
  Resources::Open(_options.resources);
  Layers::Load();
  _world = std::make_unique<World>();
  _services = std::make_unique<Container>();
  _scenes = std::make_unique<Scenes>(*_services);
  AddModules();

  // The modules have added their work by now, so in a shared stage it runs before the world's.
  _frame.At(Stage::Start, [this] { _world->StartNew(); });
  _frame.At(Stage::Update, [this] { _world->Call(Hook::Update); });
  _frame.At(Stage::LateUpdate, [this] { _world->Call(Hook::LateUpdate); });
  // Marked objects are destroyed before the next scene opens, so the new one doesn't meet them.
  _frame.At(Stage::Destruction, [this] {
    _world->DestroyMarked();
    _scenes->OpenRequested();
  });
}

/// What the engine is made of besides objects and services. Each module adds its work to the stages of the frame.
void Engine::AddModules() {
  if (!_options.privateFolder.empty()) SetPrivateFolder(_options.privateFolder);
  if (_options.window) {
    Window& window = AddModule<Window>(
        Window::Settings{.title = _options.title, .size = _options.size, .visible = _options.visible});
    window.onEvent = HandleWindowEvent;
    _frame.At(Stage::Input, [&window] { window.ReadEvents(); });
    // Not before: the new scene first fills the holes that the old one has left.
    _scenes->OnLoaded += {&AddModule<Tracked>(), [](const std::string&) { Heap::ReturnFreedMemory(); }};
  }
  // Added after ReadEvents, so with a window it runs once the events of this frame have been read.
  _frame.At(Stage::Input, BeginPlatformFrame);
  AddModule<Physics>(_frame);
  AddModule<Navigation>(_frame);
  AddModule<UiTouches>(_frame);
  AddModule<VirtualCameras>(_frame);
  // Comes after anything that VirtualCameras has put into the same stage when it was made.
  _frame.At(Stage::Cameras, Constraint::UpdateAll);
  Application::Paused() += {&AddModule<Tracked>(), [this](bool paused) { _world->CallPause(paused); }};
  if (_options.window && _options.visible) {
    Speakers& speakers = AddModule<Speakers>();
    _frame.At(Stage::EndOfFrame, [&speakers] { speakers.Update(); });
  }
  _frame.At(Stage::Drawing, Camera::DrawAll);
  AddModule<Routines>(_frame);
  AddModule<Tweens>(_frame);
  AddModule<Animators>(_frame);
}

// Does nothing if there is a window already. The new one gets no event handler and no work in the
// Input stage.
void Engine::RequireGraphics() {
  if (Get<Window>()) return;
  AddModule<Window>(Window::Settings{.size = Screen::Size(), .visible = false});
  Drawing::SetUnseen(true);
}

// The modules go from last to first, so a later one may still use an earlier one while it ends. A
// vector doesn't promise that order by itself.
Engine::~Engine() {
  _scenes.reset();
  _world.reset();
  _services.reset();
  while (!_modules.empty()) _modules.pop_back();
  current = nullptr;
}

void Engine::Start(const std::string& scene) {
  _scenes->Announce(scene);
  std::vector<SceneObject*> roots;
  // A missing project is allowed and leaves no roots; one that exists but can't be read stops the
  // start.
  if (const Value project = ResolvedData("project")) {
    roots = BuildObjects({project}, "project", nullptr, _services->GetAssets());
  } else if (Resources::HasData("project")) {
    throw std::runtime_error("resources/project.json is broken, and no scene works without its services");
  }
  InstallServices(roots, *_services);
  for (SceneObject* root : roots) World::KeepAcrossScenes(root);
  World::KeepAcrossScenes(SceneObject::Create("Services"));
  // Takes the last root to be the object just created, so no other root may be made in between.
  _world->Roots().back()->Add<ServiceTicker>();
  _world->WakeAll(roots, {_services.get(), [this] { _services->Initialize(); }});
  _scenes->Open(scene);
  // Opens the scene now; otherwise it would wait for the end of the first frame.
  _scenes->OpenRequested();
}

void Engine::RunFrame(float seconds) {
  // After a hiccup the game goes on where it was instead of jumping ahead. Eight frames a second still keep time.
  static constexpr float kLongestFrame = 0.125f;
  // A gap of 0.5 s counts as 0.125 s, and the other 0.375 s are dropped, not caught up later.
  _frame.Run(std::min(seconds, kLongestFrame));
}

void Engine::Run() {
  using Clock = std::chrono::steady_clock;
  AdaptiveQuality quality;
  Clock::time_point last = Clock::now();
  while (!Application::WantsToQuit()) {
    const Clock::time_point now = Clock::now();
    if (Application::IsPaused()) {
      std::this_thread::sleep_for(std::chrono::milliseconds(50));
      if (Window* window = Get<Window>()) window->ReadEvents();  // among them is the one that ends the pause
    } else {
      RunFrame(std::chrono::duration<float>(now - last).count());
      // Measures the work alone, before the wait for the next frame, which would hide how much
      // time is to spare.
      quality.AddFrame(std::chrono::duration<float>(Clock::now() - now).count());
      Screen::WaitForNextFrame();
    }
    // Also set during a pause, so the time spent paused isn't handed to the first frame
    // afterwards.
    last = now;
  }
}

}  // namespace engine
