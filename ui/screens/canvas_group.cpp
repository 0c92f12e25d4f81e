/*
 * Hands an object's fade down to the renderers below it: groups on the way multiply, so 0.5 inside
 * 0.5 draws at 0.25.
 */
#include "ui/screens/canvas_group.h"

#include "engine/data/codecs.h"
#include "engine/drawing/renderer.h"

namespace UI {

REFLECT(CanvasGroup, Component)

/// `alpha` is that of all groups above the object.
static void Show(const engine::SceneObject& object, float alpha) {
  if (const CanvasGroup* group = object.Get<CanvasGroup>()) alpha *= group->Alpha();
  for (engine::Renderer* renderer : object.GetAll<engine::Renderer>()) renderer->Values().SetFloat("_Alpha", alpha);
  for (const engine::SceneObject* child : object.Children()) Show(*child, alpha);
}

void CanvasGroup::SetAlpha(float alpha) {
  _alpha = alpha;
  float above = 1;
  // Starts at the parent, because Show multiplies in this object's own group and it would count
  // twice.
  for (const engine::SceneObject* object = Owner()->Parent(); object; object = object->Parent()) {
    if (const CanvasGroup* group = object->Get<CanvasGroup>()) above *= group->Alpha();
  }
  Show(*Owner(), above);
}

}  // namespace UI
