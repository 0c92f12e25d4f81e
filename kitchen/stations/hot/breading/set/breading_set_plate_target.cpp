/*
 * Hands out landing spots on a plate and plays what happens to a product that lands there.
 * ReactProduct starts the reactions together and keeps a list of those still running. Each
 * reaction reports itself through Reporting, and the report that empties the list passes the
 * product on.
 */
#include "kitchen/stations/hot/breading/set/breading_set_plate_target.h"

#include "app/helpers/list_extensions.h"
#include "engine/data/codecs.h"
#include "engine/drawing/texture.h"
#include "engine/tween/sequence.h"
#include "sound/station/universal_sfx_handler.h"

namespace Kitchen::Burgers::SceneParts::HotProcessing::Breading {

using engine::Action;
using engine::Ref;
using engine::Tween;

namespace BreadingReactions {

using DragProducts::BreadingProduct;

REFLECT(AbstractBreadingProductReaction, Component)
REFLECT(BreadingPlayParticlesReaction, AbstractBreadingProductReaction, _particles, _sfxHandler, _sound)
REFLECT(BreadingPoductReactionRotation, AbstractBreadingProductReaction)
REFLECT(BreadingCoatReaction, AbstractBreadingProductReaction, _coat, _seconds)

Action<> AbstractBreadingProductReaction::Reporting(Done onComplete) {
  // The report carries the reaction itself, because ReactProduct strikes it off its list by that
  // pointer.
  return {this, [this, onComplete] { onComplete(this); }};
}

void BreadingPlayParticlesReaction::ProcessBreadingProduct(Ref<BreadingProduct>, Done onComplete) {
  for (const auto& particles : _particles) {
    if (particles) particles->Play();
  }
  if (_sfxHandler) _sfxHandler->PlaySFX(_sound);
  // The short wait keeps the report out of the call. It does not wait for the particles or the
  // sound to end.
  Tween::Call(0.01f, Reporting(std::move(onComplete)));
}

void BreadingPoductReactionRotation::ProcessBreadingProduct(Ref<BreadingProduct> product, Done onComplete) {
  product->Wobble();
  // Six loops of half a second make three seconds of twirling.
  Tween::TurnLocal(product->Root(), {0, 360, 0}, 0.5f).SetLoops(6).OnComplete(Reporting(std::move(onComplete)));
}

void BreadingCoatReaction::ProcessBreadingProduct(Ref<BreadingProduct> product, Done onComplete) {
  engine::MeshRenderer* skin = &*product->Skin();
  const auto strength = [skin] { return skin->Values().GetFloat("_WrapStrength", 0); };
  const auto fade = [&](float to, float seconds) {
    return Tween::Value(
        skin, strength, [skin](float value) { skin->Values().SetFloat("_WrapStrength", value); }, to, seconds);
  };
  // The coat of the plate before is washed off first.
  constexpr float kSecondsOfWashing = 0.3f;
  // The texture is swapped while the strength is 0, so the change is not seen. A product that is
  // already coated takes 0.3 seconds longer than a bare one, whose washing has no length.
  engine::Sequence::Create()
      .Append(fade(0, strength() > 0 ? kSecondsOfWashing : 0))
      .AppendCallback({skin, [skin, coat = _coat] { skin->Values().SetTexture("_WrapTex", coat); }})
      .Append(fade(1, _seconds))
      .OnComplete(Reporting(std::move(onComplete)));
}

}  // namespace BreadingReactions

namespace DragProducts {

REFLECT(BreadingSetPlateTarget, Gameplays::DragNDrop::DropTarget, _dropWaypoints, _reactions)

Ref<engine::SceneObject> BreadingSetPlateTarget::GetDropWaypoint() {
  // Once the list is empty, _lastWaypoint keeps the spot given last. A plate set up without spots
  // falls back to its own object.
  if (!_dropWaypoints.empty()) _lastWaypoint = App::ListExtensions::RemoveRandomItem(_dropWaypoints);
  return _lastWaypoint ? _lastWaypoint : Ref(Owner());
}

void BreadingSetPlateTarget::ReactProduct(Ref<BreadingProduct> product, Action<Ref<BreadingProduct>> onComplete) {
  using Reaction = BreadingReactions::AbstractBreadingProductReaction;
  if (_reactions.empty()) return onComplete(product);
  // The copies of the callback share this one list, and each call makes its own, so several
  // products can react on a plate at once.
  const auto running = std::make_shared<std::vector<Ref<Reaction>>>(_reactions);
  const Reaction::Done done{this, [=](Reaction* reaction) {
                              // A second report from the same reaction erases nothing, so it
                              // cannot complete the product twice.
                              if (std::erase(*running, reaction) && running->empty()) onComplete(product);
                            }};
  for (const Ref<Reaction>& reaction : _reactions) reaction->ProcessBreadingProduct(product, done);
}

}  // namespace DragProducts
}  // namespace Kitchen::Burgers::SceneParts::HotProcessing::Breading
