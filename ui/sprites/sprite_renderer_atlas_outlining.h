#pragma once

#include "engine/objects/component.h"
#include "engine/routine/routine.h"

namespace UI {

/// Stands beside a sprite from an atlas that has an outline, and tells the outline how big the sprite is on its atlas.
class SpriteRendererAtlasOutlining : public engine::Component {
  REFLECTED(SpriteRendererAtlasOutlining)
 protected:
  void OnStart() override { engine::Routines::Start(this, SetScale()); }

 private:
  engine::Routine SetScale();
};

}  // namespace UI
