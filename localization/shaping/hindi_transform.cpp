/*
 * Sets the speller before the converted text, so the glyph codes from HindiConverter meet a Text
 * that can already respell them; without a Text nothing happens.
 */
#include "localization/shaping/hindi_transform.h"

#include "engine/data/codecs.h"
#include "engine/text/text.h"
#include "localization/shaping/hindi_converter.h"
#include "localization/shaping/hindi_speller.h"

namespace Localization {

REFLECT(HindiTransform, Component)

void HindiTransform::OnEnable() {
  engine::Text* text = Get<engine::Text>();
  if (!text) return;
  text->SetSpeller(SpellHindiPlainly);
  text->SetText(HindiConverter().Convert(text->GetText()));
}

}  // namespace Localization
