#pragma once

#include <memory>
#include <string>

#include "engine/container/container.h"
#include "engine/core/event.h"

namespace engine {

/// The scenes, each a file under resources/scenes/: {"objects": [...]}, the objects as in a template. One is open at a
/// time. Opening one goes in this order: the scene's name is known; its installers bind; objects are made, filled and
/// injected; creation hooks; the services' initialize hooks; enable hooks; OnLoaded; from the next frame on, start
/// hooks and frames.
class Scenes {
 public:
  static Scenes& Current();

  explicit Scenes(Container& services);
  ~Scenes();

  const std::string& ActiveName() const { return _name; }
  static bool Exists(const std::string& name);
  /// At the end of this frame. False, with a log line, when there is no such scene or its file is broken.
  bool Open(const std::string& name);
  void Reopen() { Open(_name); }

  /// The open scene's container, or the process's while none is open.
  Container& Services() { return _container ? *_container : _processContainer; }

  Event<const std::string&> OnLoaded;     // its objects run
  Event<const std::string&> OnUnloading;  // its objects still run, for the last time

  /// Before the process's services are initialized: they may ask for the name of the scene that will open first.
  void Announce(const std::string& name) { _name = name; }
  // Called by the frame.
  void OpenRequested();

 private:
  void Close();
  void Load(const std::string& name);

  Container& _processContainer;
  std::unique_ptr<Container> _container;
  std::string _name;
  std::string _requested;
};

/// Runs the installers among these sleeping objects, makes the services, and fills them into all components.
void InstallServices(const std::vector<SceneObject*>& roots, Container& container);

}  // namespace engine
