/*
 * Buttons and labels that know nothing of what they show or do: the owner passes in functions
 * through Init, which must come before a refresh or a click.
 */
#include "debug/village/debug_widgets.h"

#include "engine/data/codecs.h"
#include "engine/drawing/sprite_renderer.h"
#include "engine/text/text.h"

namespace Village::Common::Debug {

REFLECT(DebugButton, Component, OnButtonClicked)
REFLECT(DebugLabel, Component, _nameText, _image, Click)
REFLECT(DebugIcon, Component, _kitchenId)

void DebugLabel::Init(std::function<std::string()> getName, std::function<engine::Ref<engine::Sprite>()> getPreview,
                      engine::Action<> click) {
  GetName = std::move(getName);
  GetPreview = std::move(getPreview);
  ClickAction = std::move(click);
}

void DebugLabel::Refresh() {
  _nameText->SetText(GetName());
  if (const engine::Ref<engine::Sprite> preview = GetPreview()) _image->SetSprite(preview);
}

void DebugLabel::Click() {
  ClickAction();
  // The click may change what the entry shows, as switching the overlay swaps its icon.
  Refresh();
}

}  // namespace Village::Common::Debug
