#include "ui/sprites/sprite_renderer_atlas_outlining.h"

#include "engine/core/log.h"
#include "engine/data/codecs.h"
#include "engine/drawing/sprite_renderer.h"

namespace UI {

REFLECT(SpriteRendererAtlasOutlining, Component)

engine::Routine SpriteRendererAtlasOutlining::SetScale() {
  co_await engine::Wait::EndOfFrame();  // the atlas has come by then
  auto* renderer = Get<engine::SpriteRenderer>();
  if (!renderer || !renderer->GetSprite() || !renderer->GetSprite()->Packed()) co_return;
  const std::string& shader = renderer->SharedMaterial().ShaderName();
  if (shader == "Custom/Sprite/SpriteOutline" || shader == "Custom/Sprite/SpriteUniversal") {
    renderer->OwnMaterial().SetFloat("_atlasScale", renderer->GetSprite()->AtlasScale());
  } else {
    // "AtlasScale of the outline on the SpriteRenderer of ...: it lacks the material SpriteOutline or SpriteUniversal"
    engine::LogError("При попытке использования AtlasScale для Outline на компоненте SpriteRenderer объекта \"",
                     Owner()->Name(), "\" не найден нужный материал SpriteOutline/SpriteUniversal");
  }
}

}  // namespace UI
