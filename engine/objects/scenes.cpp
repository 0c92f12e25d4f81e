/*
 * Opens and closes scenes in two steps. Open only checks the file and notes the name;
 * OpenRequested later closes the old scene and loads the new one. Load builds sleeping objects,
 * lets installers bind, injects, and wakes everything last.
 */
#include "engine/objects/scenes.h"

#include "engine/container/signal_bus.h"
#include "engine/core/log.h"
#include "engine/data/codecs.h"
#include "engine/objects/world.h"

namespace engine {
namespace {

Scenes* current = nullptr;

std::string FileOf(const std::string& scene) {
  return "scenes/" + scene;
}

}  // namespace

Scenes& Scenes::Current() {
  return *current;
}

Scenes::Scenes(Container& services) : _processContainer(services) {
  current = this;
}

Scenes::~Scenes() {
  Close();
  _processContainer.Dispose();  // the scene may use its services to the last
  current = nullptr;
}

bool Scenes::Exists(const std::string& name) {
  return Resources::HasData(FileOf(name));
}

bool Scenes::Open(const std::string& name) {
  if (!Exists(name)) {
    LogError("there is no scene \"", name, "\" under resources/scenes/");
    return false;
  }
  if (!ResolvedData(FileOf(name))["objects"].IsList()) {  // whoever plays stays in the scene that works
    LogError("the scene ", name, " can't open: its file is broken, or has no \"objects\": [...]");
    return false;
  }
  // A second request before the switch replaces the first.
  _requested = name;
  return true;
}

void Scenes::OpenRequested() {
  if (_requested.empty()) return;
  // The request is taken out before closing and loading, so an Open called meanwhile survives for
  // the next round.
  const std::string name = std::exchange(_requested, {});
  Close();
  Load(name);
}

void Scenes::Close() {
  if (!_container) return;
  OnUnloading(_name);
  // The container is disposed while the objects still exist, and reset only after they are gone,
  // so Services() keeps returning it until then.
  _container->Dispose();
  World::Current().DestroyScene();
  _container.reset();
}

void Scenes::Load(const std::string& name) {
  // Set before anything is built, so that installers and hooks already see the new name.
  _name = name;
  const Value objects = ResolvedData(FileOf(name))["objects"];
  _container = std::make_unique<Container>(&_processContainer);
  _container->Bind<SignalBus>();

  std::vector<Value> nodes;
  for (std::size_t i = 0; i < objects.Size(); ++i) nodes.push_back(objects[i]);
  const std::vector<SceneObject*> roots = BuildObjects(nodes, FileOf(name), nullptr, _container->GetAssets());
  InstallServices(roots, *_container);
  World::Current().WakeAll(roots, {_container.get(), [this] { _container->Initialize(); }});
  OnLoaded(_name);
}

void InstallServices(const std::vector<SceneObject*>& roots, Container& container) {
  for (SceneObject* root : roots) {
    // Without true nothing would be found, as the roots still sleep. Installers on inactive
    // objects therefore bind as well; only their own switch keeps them out.
    for (Installer* installer : root->GetAllInChildren<Installer>(true)) {
      if (!installer->Enabled()) continue;
      container.Inject(*installer);
      Guarded([&] { installer->InstallBindings(container); }, [&] { return installer->DebugName(); });
    }
  }
  container.MakeEager();
  // Waits until all installers have run, so components don't depend on the installers' order.
  for (SceneObject* root : roots) container.InjectAll(*root);
}

}  // namespace engine
