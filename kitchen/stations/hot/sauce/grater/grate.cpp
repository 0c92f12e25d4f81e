/*
 * Brings a grater and a piece of food together over the bowl and clears them away afterwards. Init
 * chooses the grater, loads the piece and shows it in the given pose; Prepare then moves both at
 * the same time. While grating goes on, progress is passed down to the piece. EndingAnimation
 * destroys the piece first and then sends the grater out, after which Init can start again with
 * another product.
 */
#include "kitchen/stations/hot/sauce/grater/grate.h"

#include "engine/data/codecs.h"
#include "engine/objects/world.h"
#include "engine/tween/sequence.h"
#include "kitchen/stations/hot/sauce/grater/product_to_grate.h"

namespace Kitchen::SceneParts::HotProcessing::Sauce {

using engine::Action;
using engine::Ref;
using engine::SceneObject;
using engine::Sequence;
using engine::Tween;
using engine::vec3;

REFLECT(Grater, Component, _productId, _productWp, _limiter1, _limiter2)
REFLECT(GratersHolder, Component, _graters, _inOutDuration, _inOutEase)
REFLECT(GrateProductHolder, Component, _productRoot, _jumpPower, _prepareDuration, _prepareEase)
REFLECT(Grate, Component, _gratersHolder, _grateProductHolder)

void Grater::OnCreate() {
  // The piece rests midway between the ends of the stroke: with limits at 0 and 4 along an axis it
  // lies at 2.
  _productWp->SetPosition((_limiter1->Position() + _limiter2->Position()) / 2.0f);
  _productWp->SetRotation(Owner()->Rotation());
}

Ref<Grater> GratersHolder::ChooseGrater(ProductId product) {
  const auto found = std::ranges::find_if(_graters, [&](const auto& grater) { return grater->ProductId() == product; });
  // A failed search also clears the earlier choice, so the previous product's grater is not kept.
  return _currentGrater = found != _graters.end() ? *found : nullptr;
}

void GratersHolder::Prepare(Action<> onComplete) {
  // Needs a grater found by ChooseGrater.
  _currentGrater->Show();
  Tween::MoveLocal(Owner(), vec3(0), _inOutDuration).SetEase(_inOutEase).OnComplete(std::move(onComplete));
}

void GratersHolder::OutAnimation(Action<> onComplete) {
  // With the default duration of 1 s the grater is hidden after 1.5 s: half a second of rest, then
  // the way out.
  Sequence::Create()
      .AppendInterval(0.5f)
      .Append(Tween::Move(Owner(), _outPosition, _inOutDuration).SetEase(_inOutEase))
      .AppendCallback({this, [this] { _currentGrater->Owner()->SetActive(false); }})
      .OnComplete(std::move(onComplete));
}

Ref<ProductToGrate> GrateProductHolder::Piece() const {
  return _productContainer->ComponentsHolder().GetData<ProductToGrate>(ProductComponentName);
}

void GrateProductHolder::LoadProduct(ProductId product, const LoadProductToGrate& load) {
  // Without a loader there is no piece, a case that Dispose allows for.
  _productContainer = load ? load(product, _productRoot.Get()) : nullptr;
}

void GrateProductHolder::InitProduct(const Pose& pose) {
  _productRoot->SetPosition(pose.position);
  _productRoot->SetRotation(pose.rotation);
  Owner()->SetActive(true);
}

void GrateProductHolder::Prepare(Ref<SceneObject> waypoint, Action<> onComplete) {
  // Under the waypoint the landing point is local zero, so the hop still ends on it if the
  // waypoint moves meanwhile.
  _productRoot->SetParent(&*waypoint);
  // The piece is looked up now and kept for the landing; its particles start after onComplete has
  // run.
  const auto landed = [piece = Piece(), onComplete] {
    onComplete();
    if (piece) piece->StartParticlesSystem();
  };
  Sequence::Create()
      .Append(Tween::JumpLocal(_productRoot, vec3(0), _jumpPower, 1, _prepareDuration))
      .Join(Tween::Rotate(_productRoot, waypoint->Rotation(), _prepareDuration))
      .SetEase(_prepareEase)
      .OnComplete({this, landed});
}

void GrateProductHolder::SetDiveProgress(float progress) {
  Piece()->SetDiveProgress(progress);
}

void GrateProductHolder::Dispose() {
  if (_productContainer) {
    // Piece reads the container, so the particles are stopped before the container is given up.
    Piece()->StopParticlesSystem();
    engine::World::Destroy(std::exchange(_productContainer, nullptr)->Owner());
  }
  // Taken back from the grater's waypoint, so that the root is not hidden along with the grater.
  _productRoot->SetParent(Owner());
  Owner()->SetActive(false);
}

void Grate::Init(Ref<SceneObject> graterWp, ProductId product, const Pose& pose,
                 const IGrateProductHolder::LoadProductToGrate& load) {
  Owner()->SetPosition(graterWp->Position());
  // The result is not needed here, since the holder keeps it for CurrentGraterObject.
  _gratersHolder->ChooseGrater(product);
  _grateProductHolder->LoadProduct(product, load);
  _grateProductHolder->InitProduct(pose);
  Owner()->SetActive(true);
}

void Grate::Prepare(Action<> onComplete) {
  // Set before either movement starts. The first arrival brings it to 1, the second to 0, and that
  // one calls onComplete, whichever of the two it is.
  _underWay = 2;
  const auto arrived = [this, onComplete] {
    if (--_underWay == 0) onComplete();
  };
  _gratersHolder->Prepare({this, arrived});
  _grateProductHolder->Prepare(CurrentGraterObject()->ProductWp(), {this, arrived});
}

void Grate::EndingAnimation(Action<> onComplete) {
  // The piece goes at once, while the grater still rests before leaving.
  _grateProductHolder->Dispose();
  _gratersHolder->OutAnimation(std::move(onComplete));
}

}  // namespace Kitchen::SceneParts::HotProcessing::Sauce
