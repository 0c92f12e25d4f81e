#include "kitchen/stations/hot/sauce/pan/sauce_frying_pan.h"

#include <algorithm>
#include <cmath>
#include <stdexcept>

#include "engine/core/approximately.h"
#include "engine/data/codecs.h"
#include "engine/effects/particles.h"
#include "kitchen/core/physics/physics_element.h"
#include "kitchen/core/products/product_heap.h"
#include "kitchen/core/products/product_wrapping_data.h"
#include "kitchen/stations/hot/sauce/sauce_layer.h"

namespace Kitchen::SceneParts::HotProcessing::Sauce {

using engine::MeshRenderer;
using engine::Ref;
using engine::SceneObject;
using engine::vec3;

REFLECT(SauceFryingPan::LiquidVisual, DataObject, MeshRenderer)
REFLECT(SauceFryingPan::ColorLiquidVisual, SauceFryingPan::LiquidVisual)
REFLECT(SauceFryingPan::LiquidBehaviour, DataObject)
REFLECT(SauceFryingPan::ScaleLiquidBehaviour, SauceFryingPan::LiquidBehaviour, _scaleParent, _fryingPan)
REFLECT(SauceFryingPan::LiquidData, void, ProductId, _liquidBehaviours, _liquidVisuals)
REFLECT(SauceFryingPan, Component, _cookedSauceLayer, _graterWp, _sauceAddWp, _tipPourWp, _liquidPourWp, _rootWp,
        _visualRoot, _pourOutWp, _spatulaStartWp, _spatulaWp, _drownContentWp, _butterSlideWp, _drainRoot, _levelSauce,
        _fryingFx, _smokeFx, _liquidBehaviours, StartFrying)

void SauceFryingPan::ColorLiquidVisual::SetVisual(ProductId productId, const ProductWrappingData& wrappingConfig) {
  MeshRenderer->OwnMaterial().SetColor(wrappingConfig.GetProductColor(productId));
}

void SauceFryingPan::ScaleLiquidBehaviour::Process(float progress) {
  _scaleParent->SetLocalScale(vec3(progress));
  if (engine::Approximately(progress, 1)) _fryingPan->StartFrying();
}

void SauceFryingPan::OnCreate() {
  _originRootLocalPos = _rootWp->LocalPosition();
  _pourOutLocalPos = _pourOutWp->LocalPosition();
}

void SauceFryingPan::Prepare() {
  Owner()->SetActive(true);
  // Back on the stove, if an earlier sauce was poured out of it.
  for (const auto& [part, place] : {std::pair(_visualRoot, vec3(0)), std::pair(_pourOutWp, _pourOutLocalPos)}) {
    part->SetParent(Owner());
    part->SetLocalPosition(place);
    part->SetLocalEulerAngles(vec3(0));
  }
  _visualRoot->SetActive(true);
  _drainedFood.clear();
  Drain(0, 0);
}

void SauceFryingPan::Dispose() {
  Owner()->SetActive(false);
  _visualRoot->SetActive(false);  // the pouring rig has carried it off
}

void SauceFryingPan::AddProduct(Ref<ProductHeap> heap) {
  _content.Add(heap, *_rootWp);
}

const SauceFryingPan::LiquidData& SauceFryingPan::Liquid(ProductId productId) const {
  const auto found = std::ranges::find(_liquidBehaviours, productId, &LiquidData::ProductId);
  if (found != _liquidBehaviours.end()) return *found;
  throw std::runtime_error(DebugName() + " has no liquid " + std::string(engine::EnumName(productId)));
}

void SauceFryingPan::InitLiquid(ProductId productId) {
  for (const auto& visual : Liquid(productId)._liquidVisuals) visual->SetVisual(productId, *_content.WrappingConfig);
}

void SauceFryingPan::ProcessLiquid(ProductId productId, float progress) {
  for (const auto& behaviour : Liquid(productId)._liquidBehaviours) behaviour->Process(progress);
}

void SauceFryingPan::StartFrying() {
  _fryingFx->Play();
}

void SauceFryingPan::SetSauceMaterial(ProductId productId, Ref<MeshRenderer> spatulaMesh) {
  _content.SetSauceMaterial(productId, *_cookedSauceLayer, spatulaMesh);
}

std::vector<Ref<SceneObject>> SauceFryingPan::RotationTransforms() const {
  return {_rootWp, _cookedSauceLayer->Owner()};
}

void SauceFryingPan::InitSauceLayer(std::function<float()> calculateSauceLayer) {
  _cookedSauceLayer->GetLerpFactor = std::move(calculateSauceLayer);
}

void SauceFryingPan::ShowSauceLayer() {
  _cookedSauceLayer->Show({this, [this] { _cookedSauceLayer->Refresh(); }}, false);
}

void SauceFryingPan::UpdateSauceLayer() {
  _cookedSauceLayer->Refresh();
  // It darkens as it rises, from melted butter to caramel.
  _cookedSauceLayer->Mesh()->Values().SetFloat("_GrillProgress", _cookedSauceLayer->GetLerpFactor());
}

void SauceFryingPan::DrownContent(float progress) {
  _rootWp->SetLocalPosition(
      glm::mix(_originRootLocalPos, _drownContentWp->LocalPosition(), std::clamp(progress, 0.0f, 1.0f)));
}

void SauceFryingPan::ChangePhysicsState(bool state) {
  for (const auto& heap : _content.Heaps) {
    heap->GroupAction<PhysicsElement>(
        [state](PhysicsElement& piece) { state ? piece.ActivatePhysics() : piece.DeactivatePhysics(); });
  }
}

void SauceFryingPan::SwitchSmokeFx(bool state) {
  state ? _smokeFx->Play() : _smokeFx->Stop();
}

void SauceFryingPan::CollectFood() {
  for (const auto& heap : _content.Heaps) {
    for (const auto& piece : heap->Products()) {
      if (!piece->Owner()->ActiveInHierarchy()) continue;  // it went into an earlier sauce
      const vec3 place = _visualRoot->ToLocal(piece->Owner()->Position());
      _drainedFood.push_back({piece->Owner(), place - _drainRoot->LocalPosition()});
    }
  }
  // What has melted by now went into the sauce.
  for (const auto& child : _rootWp->Children()) {
    if (!child->Get<ProductHeap>()) child->SetActive(false);
  }
  for (const auto& liquid : _liquidBehaviours) ProcessLiquid(liquid.ProductId, 0);
}

void SauceFryingPan::Drain(float tilt, float poured) {
  constexpr float kPool = 0.25f;  // the share of the sauce that stands below its level at the lip
  constexpr float kSlide = 0.2f;  // how far the food slides before only that pool is left
  constexpr float kGone = 0.03f;  // food this near the lip is out with the stream
  if (tilt > 0 && _drainedFood.empty()) CollectFood();

  const float left = 1 - std::clamp(poured, 0.0f, 1.0f);
  const float onFloor = std::clamp((left - kPool) / (1 - kPool), 0.0f, 1.0f);
  const float inLip = std::cbrt(std::min(1.0f, left / kPool));
  // On the slope it runs together into a tongue, whose end follows it down to the lip.
  const float length = glm::mix(1.0f, glm::mix(0.15f, 1.0f, onFloor), tilt);
  const float width = glm::mix(1.0f, glm::mix(0.25f, 1.0f, onFloor * onFloor), tilt);
  _drainRoot->SetLocalScale(vec3(length * inLip, glm::mix(0.3f, 1.0f, left), width * inLip));
  _levelSauce->SetActive(tilt > 0);
  _levelSauce->SetLocalScale(vec3(inLip, tilt, inLip));
  for (const auto& [piece, place] : _drainedFood) {
    const float slid = kSlide * (1 - onFloor);
    const vec3 carried(place.x - slid * tilt, place.y * width, place.z * width);
    piece->SetPosition(_visualRoot->ToWorld(_drainRoot->LocalPosition() + carried));
    piece->SetActive(onFloor == 1 || place.x - slid > kGone);
  }
}

}  // namespace Kitchen::SceneParts::HotProcessing::Sauce
