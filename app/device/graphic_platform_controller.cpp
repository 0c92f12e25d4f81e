/*
 * Chooses between the x1 and x2 graphics and answers the engine's requests for sprite atlases with
 * the matching set. The choice is made from the display on the first run and read from the
 * preferences afterwards. A request then goes from AtlasRequestHandler to PlatformsAtlasesHolder,
 * which loads a data asset by a name ending in the platform.
 */
#include "app/device/graphic_platform_controller.h"

#include "app/device/device_info.h"
#include "app/logging/debug_service.h"
#include "engine/data/codecs.h"
#include "engine/drawing/sprite.h"
#include "engine/platform/preferences.h"
#include "engine/toolkit2d/ui_sprite.h"

namespace App {

using engine::Preferences;

REFLECT(PlatformsAtlasData, Asset, _spriteAtlas)
REFLECT(AtlasHolderData, void, _atlasName)
REFLECT(PlatformsAtlasesHolder, Service, _container)
REFLECT(GraphicPlatformController, Service, _debugService, _atlasesHolder)

static constexpr const char* kGraphicPlatformPrefs = "GraphicPlatformPrefs";
static constexpr float kLargeScreen = 1600;  // pixels

std::string GraphicPlatformUtils::GetAtlasName(const std::string& atlasName, App::GraphicPlatform platform) {
  // A platform suffix already there is replaced, not doubled: for x2 both "Food" and "Food.x1"
  // give "Food.x2".
  const bool named = atlasName.ends_with(".x1") || atlasName.ends_with(".x2");
  return atlasName.substr(0, atlasName.size() - (named ? 3 : 0)) + "." + engine::EnumName(platform);
}

engine::SpriteAtlas* PlatformsAtlasData::SpriteAtlas() const {
  return _spriteAtlas.Get();
}

void PlatformsAtlasData::Refresh(engine::SpriteAtlas* atlas) {
  _spriteAtlas = atlas;
}

engine::SpriteAtlas* PlatformsAtlasesHolder::GetSpriteAtlas(App::GraphicPlatform platform,
                                                            const std::string& atlasName) const {
  const auto* data = _container->GetAssets().Load<PlatformsAtlasData>(
      engine::Concat(GraphicPlatformUtils::GraphicPlatformsFolderName, "/", GraphicPlatformUtils::AtlasesDataFolderName,
                     "/", GraphicPlatformUtils::GetAtlasName(atlasName, platform)));
  return data ? data->SpriteAtlas() : nullptr;
}

static GraphicPlatform FitsScreen() {
  const engine::vec2 size = DeviceInfo::RealResolution();
  // One long side is enough: 2400 by 1080 gets x2, 1280 by 720 gets x1. The size is zero until a
  // DeviceInfo has been constructed, so that has to come first.
  return size.x >= kLargeScreen || size.y >= kLargeScreen ? GraphicPlatform::x2 : GraphicPlatform::x1;
}

void GraphicPlatformController::Initialize() {
  if (!Preferences::Has(kGraphicPlatformPrefs)) {
    Preferences::SetInt(kGraphicPlatformPrefs, static_cast<int>(FitsScreen()));
  }
  // Set before subscribing, so that the first request already finds the right platform.
  SetGraphicPlatform(static_cast<App::GraphicPlatform>(Preferences::GetInt(kGraphicPlatformPrefs)));
  engine::SpriteAtlas::Requested() += engine::Action{this, &GraphicPlatformController::AtlasRequestHandler};
}

void GraphicPlatformController::Dispose() {
  engine::SpriteAtlas::Requested() -= engine::Action{this, &GraphicPlatformController::AtlasRequestHandler};
}

// Does not write the preferences: a platform set from elsewhere lasts until the next Initialize.
void GraphicPlatformController::SetGraphicPlatform(App::GraphicPlatform platform) {
  _graphicPlatform = platform;
  engine::SpriteCollection::SetCurrentPlatform(platform == App::GraphicPlatform::x2 ? "2x" : "1x");
  _debugService->Log("Set current GraphicPlatform to: " + engine::EnumName(platform));
}

void GraphicPlatformController::AtlasRequestHandler(const std::string& atlasName,
                                                    const engine::Action<engine::Ref<engine::SpriteAtlas>>& found) {
  // When there is no such atlas, found is not called at all.
  if (engine::SpriteAtlas* atlas = _atlasesHolder->GetSpriteAtlas(_graphicPlatform, atlasName)) found(atlas);
}

}  // namespace App
