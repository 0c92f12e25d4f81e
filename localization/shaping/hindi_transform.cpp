#include "localization/shaping/hindi_transform.h"

#include "engine/data/codecs.h"
#include "engine/text/text.h"
#include "localization/shaping/hindi_converter.h"

namespace Localization {

REFLECT(HindiTransform, Component)

void HindiTransform::OnEnable() {
  if (engine::Text* text = Get<engine::Text>()) text->SetText(HindiConverter().Convert(text->GetText()));
}

}  // namespace Localization
