/*
 * Has a spatula stir loose products and then collect them, and shows one finished heap in the end.
 * SetUp places the spatula and hangs the cage on its points, StartMixing starts the browning and
 * the stirring, and EndMixing triggers the collecting. Both phases end in Finish through the
 * handler's EndAnimation event, and ReplaceProducts then hides the spatula and shows the heap.
 */
#include "kitchen/stations/hot/griddle/mixing.h"

#include <utility>

#include "engine/animation/animator.h"
#include "engine/data/codecs.h"
#include "engine/objects/scene_object.h"
#include "gameplays/animation/universal_animator_handler.h"
#include "kitchen/core/products/universal_product.h"
#include "kitchen/stations/hot/grill/simple_grilled_product.h"

namespace Kitchen::SceneParts::HotProcessing {

using engine::Action;
using engine::Ref;
using engine::SceneObject;
using engine::vec3;

REFLECT(Mixing, Component, _mixingAnimator, _mixingAnimationObject, _mixingAnimationHandler, _mixingFinishMesh,
        teppanCage, _spatulaCollider, _stirredPieces)

void Mixing::SetUp(Ref<SceneObject> wp, const TeppanCage& cage) {
  _mixingAnimationObject->SetParent(&*wp);
  _mixingAnimationObject->SetLocalPosition(vec3(0));
  _mixingAnimationObject->SetLocalEulerAngles({0, 180, 0});
  // Each point goes below its namesake in teppanCage, so whatever moves those points moves the
  // cage too.
  for (const auto point : {&TeppanCage::Up, &TeppanCage::Left, &TeppanCage::Right, &TeppanCage::Down,
                           &TeppanCage::UpLeft, &TeppanCage::UpRight, &TeppanCage::DownLeft, &TeppanCage::DownRight}) {
    (cage.*point)->SetParent(&*(teppanCage.*point));
  }
}

void Mixing::StartMixing(Action<> onComplete) {
  Owner()->SetActive(true);
  Roast();
  _mixingFinishEvent = std::move(onComplete);
  _mixingAnimationObject->SetActive(true);
  _mixingAnimationHandler->Init({{"DisableCollider", {this, [this] { _spatulaCollider->SetEnabled(false); }}},
                                 {"EndAnimation", {this, &Mixing::Finish}}});
}

void Mixing::Roast() {
  constexpr float kSeconds = 6;
  for (const auto& product : _products) {
    for (IWrappingElement* element : product->GetElements<IWrappingElement>()) {
      element->Init();
      // Elements without a Roasted state are passed over.
      if (Roasted* roasted = element->GetWrapState<Roasted>()) roasted->Wrap(kSeconds);
    }
  }
  // The finished heap is optional; with one, the frying gets the same six seconds as the roasting.
  if (_mixingFinishMesh) _stirredPieces->Fry(_products, _mixingFinishMesh->Root(), kSeconds);
}

void Mixing::EndMixing(Action<> onComplete) {
  _mixingFinishEvent = std::move(onComplete);
  _mixingAnimator->SetTrigger("t_collect");
  _mixingAnimationHandler->Init({{"EndAnimation", {this, &Mixing::Finish}}});
}

void Mixing::Finish() {
  // Empties the member before the call, so that a callback which starts EndMixing can store the
  // next one without its being wiped afterwards.
  std::exchange(_mixingFinishEvent, {})();
}

void Mixing::ReplaceProducts() {
  _mixingAnimationObject->SetActive(false);
  if (!_mixingFinishMesh) return;
  SceneObject* heap = _mixingFinishMesh->Root();
  // Zero in local terms puts the heap exactly on its parent, before it is shown.
  heap->SetLocalPosition(vec3(0));
  heap->SetLocalEulerAngles(vec3(0));
  heap->SetActive(true);
}

}  // namespace Kitchen::SceneParts::HotProcessing
