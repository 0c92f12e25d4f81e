#pragma once

#include "engine/tween/tween.h"
#include "village/props/interactable_object.h"

namespace engine {
class AudioSource;
}

namespace Village {

/// Lets a prop answer every touch, also one that is too long for a tap and too short for a drag: it wobbles, and each
/// thing that happens to it has a sound. Any of the sounds may be left out.
class PropFeedback : public AbstractEventHandler,
                     public IPressHandler,
                     public IClickHandler,
                     public IEndDragHandler,
                     public IHoverEventHandler,
                     public IDragInteractionHandler {
  REFLECTED(PropFeedback)
 public:
  void Press() override;
  void Click() override;
  void EndDragHandler() override;
  void HoverHandler(AbstractTarget& target) override;
  void HoverOverEventHandler(AbstractTarget& target) override;
  void DragInteractionHandler(AbstractTarget& target) override;

 private:
  engine::Ref<engine::SceneObject> _body;  // what wobbles; its scale is 1
  engine::Ref<engine::AudioSource> _pressSound, _clickSound, _letGoSound, _dropSound;
  engine::Ref<engine::AudioSource> _hoverSound;  // for as long as it is held over a target

  engine::Tween _wobble;
};

}  // namespace Village
