#pragma once

#include "engine/objects/component.h"

namespace Localization {

/// Stands beside a text that is always Hindi, and spells it in the glyphs of the Hindi font whenever it is switched on.
class HindiTransform : public engine::Component {
  REFLECTED(HindiTransform)
 protected:
  void OnEnable() override;
};

}  // namespace Localization
