#pragma once

#include <filesystem>
#include <memory>
#include <string>
#include <typeindex>
#include <vector>

#include "engine/container/container.h"
#include "engine/frame/frame.h"
#include "engine/objects/scenes.h"
#include "engine/objects/world.h"

namespace engine {

/// The running engine: its modules, the process's services and the loop of frames. One at a time.
class Engine {
 public:
  struct Options {
    std::vector<std::filesystem::path> resources;  // the folder of the game's data, and of pictures made at build time
    std::filesystem::path privateFolder;           // preferences and saves; empty for the user's own
    bool window = true;                            // false: no window, no drawing; tests run so
    bool visible = true;                           // false: draws, but on no screen
    ivec2 size{1280, 720};
    std::string title;
  };

  explicit Engine(Options options);
  ~Engine();
  static Engine& Current();

  const Options& GetOptions() const { return _options; }
  Frame& GetFrame() { return _frame; }
  Container& Services() { return *_services; }

  /// Makes the objects of project.json, whose installers bind the process's services, and opens the first scene.
  void Start(const std::string& scene);
  /// One frame; the length is capped, so that a hiccup never makes the game jump.
  void RunFrame(float seconds);
  /// Frames until the window closes or Application::Quit is called.
  void Run();

  /// Gives a game without a window a hidden one, in which it runs unseen (see Drawing::SetUnseen).
  void RequireGraphics();

  /// A module that the constructor made: Get<Physics>(). Null when this run has none.
  template <class M>
  M* Get() const {
    for (const auto& [type, module] : _modules) {
      if (type == typeid(M)) return static_cast<M*>(module.get());
    }
    return nullptr;
  }

 private:
  void AddModules();
  template <class M, class... A>
  M& AddModule(A&&... arguments) {
    auto module = std::make_shared<M>(std::forward<A>(arguments)...);
    M& result = *module;
    _modules.emplace_back(typeid(M), std::move(module));
    return result;
  }

  Options _options;
  Frame _frame;
  std::vector<std::pair<std::type_index, std::shared_ptr<void>>> _modules;
  std::unique_ptr<World> _world;
  std::unique_ptr<Container> _services;
  std::unique_ptr<Scenes> _scenes;
};

}  // namespace engine
