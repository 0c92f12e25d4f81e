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

namespace GraphicPlatformUtils {

inline constexpr const char* GraphicPlatformsFolderName = "GraphicPlatforms";
inline constexpr const char* AtlasesDataFolderName = "AtlasesData";

/// "Menu.x2" for "Menu", "Menu.x1" and "Menu.x2".
std::string GetAtlasName(const std::string& atlasName, GraphicPlatform platform);

}  // namespace GraphicPlatformUtils

/// Says which atlas serves one name at one size: {"_spriteAtlas": "ui/menu_large"}.
class PlatformsAtlasData : public engine::Asset {
  REFLECTED(PlatformsAtlasData)
 public:
  static constexpr bool kKept = true;

  engine::SpriteAtlas* SpriteAtlas() const;
  void Refresh(engine::SpriteAtlas* atlas);

 private:
  engine::Ref<engine::SpriteAtlas> _spriteAtlas;
};

/// Names an atlas in data, whatever its size.
class AtlasHolderData {
  REFLECTED_RECORD(AtlasHolderData)
  const std::string& AtlasName() const { return _atlasName; }

 private:
  std::string _atlasName;
};

/// Finds atlases of either size: resources/GraphicPlatforms/AtlasesData/Menu.x2.json.
class PlatformsAtlasesHolder : public engine::Service {
  REFLECTED(PlatformsAtlasesHolder)
 public:
  /// Null when there is none.
  engine::SpriteAtlas* GetSpriteAtlas(GraphicPlatform platform, const std::string& atlasName) const;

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
