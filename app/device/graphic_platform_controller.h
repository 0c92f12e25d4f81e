#pragma once

#include <string>

#include "engine/container/container.h"
#include "engine/data/enumeration.h"

namespace engine {
class SpriteAtlas;
}

namespace App {

class IDebugService;

/// Sprites come in two sizes: for usual screens, and twice as big for large ones.
ENUM(GraphicPlatform, x1 = 0, x2 = 1)

/// Finds atlases of either size: resources/GraphicPlatforms/AtlasesData/Menu.x2.json.
class PlatformsAtlasesHolder : public engine::Service {
  REFLECTED(PlatformsAtlasesHolder)
 public:
  /// Null when there is none.
  engine::SpriteAtlas* GetSpriteAtlas(GraphicPlatform platform, const std::string& atlasName) const;
  /// "Menu.x2" for "Menu", "Menu.x1" and "Menu.x2".
  static std::string GetAtlasName(const std::string& atlasName, GraphicPlatform platform);

 private:
  engine::Injected<engine::Container> _container;
};

/// Chooses the size by the device's screen when the game first runs on it, and keeps to it.
class GraphicPlatformController : public engine::Service, public engine::IInitializable, public engine::IDisposable {
  REFLECTED(GraphicPlatformController)
 public:
  using Interfaces = engine::Contracts<engine::IInitializable, engine::IDisposable>;

  void Initialize() override;
  void Dispose() override;

  App::GraphicPlatform GraphicPlatform() const { return _graphicPlatform; }
  void SetGraphicPlatform(App::GraphicPlatform platform);

 private:
  void AtlasRequestHandler(const std::string& atlasName, const engine::Action<engine::Ref<engine::SpriteAtlas>>& found);

  engine::Injected<IDebugService> _debugService;
  engine::Injected<PlatformsAtlasesHolder> _atlasesHolder;
  App::GraphicPlatform _graphicPlatform = App::GraphicPlatform::x2;
};

}  // namespace App
