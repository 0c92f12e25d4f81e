/*
 * Takes a product through its frying. On creation each renderer that wears a listed material gets
 * its own copy; later one tween drives the fried value in all the copies, while particles run and
 * the physics of loose pieces is switched apart from that. The holder passes calls on to the
 * product it remembers, or to none. A physics product needs its steps in order: physics off, then
 * ResetPosition, which reads where the loose pieces lie, then ReplaceComposition, which shows the
 * fried ones.
 */
#include "kitchen/stations/hot/fryer/frying_product.h"

#include <algorithm>

#include "engine/core/log.h"
#include "engine/data/codecs.h"
#include "engine/drawing/material.h"
#include "engine/effects/particles.h"
#include "engine/physics/collider.h"
#include "engine/physics/rigid_body.h"
#include "engine/tween/tween.h"

namespace Kitchen::SceneParts::HotProcessing::DeepFryer {

using engine::Action;
using engine::SceneObject;

REFLECT(FryingProduct, Component, _parent, _fryingParticles, _materials, _fryingDuration, _isPhysicsProduct,
        _rawComposition, _fryingComposition, _turningOverWp, _rigidbodies)
REFLECT(FryingProductHolder, Component, _product)

void FryingProduct::OnCreate() {
  CopyMaterials();
  if (!_isPhysicsProduct) return;
  // Pieces stay kinematic until the product has reached the plate's place in PlaceProduct; with
  // physics on they could fall off while they are carried.
  SetPhysicsState(false);
  // ParentRoot() names this object as the carrier, so the content has to hang under it to be moved
  // along.
  if (_parent->Parent() != _turningOverWp.Get()) _parent->SetParent(&*_turningOverWp);
}

/// Or the next burger's product would start as fried as this one ends.
void FryingProduct::CopyMaterials() {
  for (engine::Renderer* renderer : _parent->GetAllInChildren<engine::Renderer>(true)) {
    for (int i = 0; i < renderer->MaterialCount(); ++i) {
      // Slots are matched by the identity of the shared material. With two slots of which only the
      // second is listed, one copy is made and the first slot keeps its shared material.
      const auto isWorn = [&](const auto& material) { return material.Get() == &renderer->SharedMaterial(i); };
      if (std::ranges::any_of(_materials, isWorn)) _ownMaterials.emplace_back(&renderer->OwnMaterial(i));
    }
  }
}

void FryingProduct::ResetPosition() {
  // The loose pieces are read first: moving this object would shift those that hang under it, and
  // where they came to rest would be lost.
  if (_isPhysicsProduct) LayFriedPieces();
  Owner()->SetLocalPosition(engine::vec3(0));
  Owner()->SetLocalEulerAngles(engine::vec3(0));
}

/// Each will lie as the loose piece of its name came to rest, once this object is back in its place.
void FryingProduct::LayFriedPieces() {
  // After the reset this object coincides with its parent, so the parent's space serves for the
  // pieces. With an unturned, unscaled parent at (2,0,0), a loose piece at (3,1,0) gives (1,1,0).
  const SceneObject* place = Owner()->Parent();
  for (const auto& body : _rigidbodies) {
    const SceneObject* loose = body->Owner();
    SceneObject* fried = _fryingComposition->Find(loose->Name());
    if (!fried) continue;
    fried->SetLocalPosition(place->ToLocal(loose->Position()));
    // Takes the parent's turn out of the world rotation: 120 degrees in a parent turned by 90
    // about the same axis leaves 30.
    fried->SetLocalRotation(glm::inverse(place->Rotation()) * loose->Rotation());
  }
}

void FryingProduct::ReplaceComposition() {
  if (!_isPhysicsProduct) return;
  _rawComposition->SetActive(false);
  _fryingComposition->SetActive(true);
}

void FryingProduct::SetPhysicsState(bool state) {
  for (const auto& body : _rigidbodies) body->SetKinematic(!state);
}

void FryingProduct::SetFryingParticlesState(bool state, const CollisionPlanes& triggers) {
  if (_fryingParticles.empty()) return engine::LogInfo("No particles added");
  for (const auto& particles : _fryingParticles) {
    // The index is the trigger slot, so an empty entry leaves a gap: {A, none, B} fills slots 0
    // and 2.
    for (std::size_t i = 0; i < triggers.size(); ++i) {
      engine::Collider* collider = triggers[i] ? triggers[i]->Get<engine::Collider>() : nullptr;
      if (collider) particles->SetTrigger(static_cast<int>(i), collider);
    }
    state ? particles->Play() : particles->Stop();
  }
}

void FryingProduct::SetMaterialState(Action<> endCallback) {
  if (_ownMaterials.empty()) {
    // "the product is frying"
    engine::LogInfo("Продукт жарится");
    return endCallback();
  }
  // The first copy gives the start value for all: if it is at 0.2, the others are also led from
  // there to 1.
  engine::Tween::Value(
      this, [this] { return _ownMaterials.front()->GetFloat(MaterialParameterName); },
      [this](float value) { SetFriedValue(value); }, ParameterMaxValue, _fryingDuration)
      .OnComplete(std::move(endCallback));
}

void FryingProduct::SetFriedValue(float value) {
  // A uniform can't have a Cyrillic name: the "Food" shader shows the value as it shows grilling.
  static const engine::ShaderValueId Fried = MaterialParameterName, Browned = "_GrillProgress";
  // Both get the same number; the first must be written too, as SetMaterialState reads its start
  // from it.
  for (const auto& material : _ownMaterials) {
    material->SetFloat(Fried, value);
    material->SetFloat(Browned, value);
  }
}

void FryingProductHolder::ResetProductPosition() {
  if (_product) _product->ResetPosition();
}

void FryingProductHolder::SetProductPhysicsState(bool state) {
  if (_product) _product->SetPhysicsState(state);
}

void FryingProductHolder::SetFryingParticlesState(bool state, const CollisionPlanes& triggers) {
  if (_product) _product->SetFryingParticlesState(state, triggers);
}

void FryingProductHolder::SetProductMaterialState(Action<> endCallback) {
  if (_product) return _product->SetMaterialState(std::move(endCallback));
  engine::LogWarning(Owner()->Path(), ": there is nothing to fry");
  endCallback();
}

}  // namespace Kitchen::SceneParts::HotProcessing::DeepFryer
