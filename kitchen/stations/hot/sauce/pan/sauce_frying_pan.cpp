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
using engine::quat;
using engine::Ref;
using engine::SceneObject;
using engine::vec3;

REFLECT(SauceFryingPan::LiquidVisual, DataObject, MeshRenderer)
REFLECT(SauceFryingPan::ColorLiquidVisual, SauceFryingPan::LiquidVisual)
REFLECT(SauceFryingPan::LiquidBehaviour, DataObject)
REFLECT(SauceFryingPan::ScaleLiquidBehaviour, SauceFryingPan::LiquidBehaviour, _scaleParent, _fryingPan)
REFLECT(SauceFryingPan::LiquidData, void, ProductId, _liquidBehaviours, _liquidVisuals)
REFLECT(SauceFryingPan, Component, _cookedSauceLayer, _graterWp, _sauceAddWp, _tipPourWp, _liquidPourWp, _rootWp,
        _visualRoot, _pourOutWp, _spatulaStartWp, _spatulaWp, _drownContentWp, _butterSlideWp, _surfaceRoot, _fryingFx,
        _smokeFx, _liquidBehaviours, StartFrying)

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
  _surfaceLocalPos = _surfaceRoot->LocalPosition();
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
  LevelSauce();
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
  const float sunk = std::clamp(progress, 0.0f, 1.0f);
  _rootWp->SetLocalPosition(glm::mix(_originRootLocalPos, _drownContentWp->LocalPosition(), sunk));

  // What lay on top of other food, or leaned on it, comes to lie flat in the sauce.
  constexpr float kPiled = 0.02f, kAfloat = 0.004f;  // of a piece's middle over the root, at most
  const float highest = _rootWp->Position().y + glm::mix(kPiled, kAfloat, sunk);
  const float steepest = glm::half_pi<float>() * (1 - sunk);
  for (const auto& heap : _content.Heaps) {
    for (const auto& product : heap->Products()) {
      SceneObject& piece = *product->Owner();
      const vec3 place = piece.Position(), upright = piece.Rotation() * engine::kUp;
      if (place.y > highest) piece.SetPosition({place.x, highest, place.z});
      const vec3 up = upright.y < 0 ? -upright : upright;
      const float lean = std::acos(std::min(up.y, 1.0f));
      if (lean <= steepest) continue;
      const quat level = glm::slerp(quat(1, 0, 0, 0), quat(up, engine::kUp), 1 - steepest / lean);
      piece.SetRotation(level * piece.Rotation());
    }
  }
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
  constexpr float kFirst = 0.08f, kLast = 0.8f;  // the pieces go while so much is poured
  const quat upright = glm::inverse(_visualRoot->Rotation());
  const vec3 lip(_pourOutLocalPos.x, _surfaceLocalPos.y, 0);
  for (const auto& heap : _content.Heaps) {
    std::vector<DrainedPiece> pieces;
    for (const auto& piece : heap->Products()) {
      const vec3 place = _visualRoot->ToLocal(piece->Owner()->Position());
      pieces.push_back(
          {piece->Owner(), _drainedFood.size() + pieces.size(), place - lip, upright * piece->Owner()->Rotation()});
    }
    std::ranges::sort(pieces, {}, [](const DrainedPiece& piece) { return piece.place.x; });
    for (size_t i = 0; i < pieces.size(); ++i) {
      pieces[i].leaves = std::lerp(kFirst, kLast, static_cast<float>(i + 1) / static_cast<float>(pieces.size()));
    }
    _drainedFood.insert(_drainedFood.end(), pieces.begin(), pieces.end());
  }
  _content.Heaps.clear();
  // What has melted by now went into the sauce.
  for (const auto& child : _rootWp->Children()) {
    if (!child->Get<ProductHeap>()) child->SetActive(false);
  }
  for (const auto& liquid : _liquidBehaviours) ProcessLiquid(liquid.ProductId, 0);
}

std::vector<ISauceFryingPan::PouredPiece> SauceFryingPan::Drain(float tilt, float poured) {
  if (tilt + poured > 0 && !_content.Heaps.empty()) CollectFood();
  _tilt = tilt;
  _poured = poured;

  std::vector<PouredPiece> gone;
  std::erase_if(_drainedFood, [&](const DrainedPiece& food) {
    if (poured < food.leaves) return false;
    gone.push_back({food.piece, food.number, food.place + vec3(_pourOutLocalPos.x, 0, 0), food.turn});
    return true;
  });
  return gone;
}

void SauceFryingPan::OnLateUpdate() {
  if (_visualRoot->Parent() != Owner()) LevelSauce();  // the rig has just tipped it
}

void SauceFryingPan::LevelSauce() {
  // The pan's measures, as in stations/hot/sauce/stove/frying_pan.json.
  constexpr float kFloor = 0.012f;
  constexpr float kWall = 0.045f;    // from the floor up to the lip
  constexpr float kDepth = 0.016f;   // of the sauce
  constexpr float kRadius = 0.117f;  // of its surface
  constexpr float kRim = 0.035f;     // food this near the lip rises, to go over it
  constexpr float kOverRim = 0.007f;

  // In the pan's own space: the sauce stays level while the pan tips, and stands no higher than its lip.
  const vec3 up = glm::inverse(_visualRoot->Rotation()) * engine::kUp;
  const quat level(engine::kUp, up);
  // In the end it runs down to the last drop.
  const vec3 lip = _pourOutLocalPos - up * (kDepth * std::pow(_poured, 8.0f));
  vec3 middle = _surfaceLocalPos - vec3(0, kDepth * _poured, 0);
  middle -= up * std::max(0.0f, glm::dot(middle - lip, up));
  // Upright, the last of it is a puddle. The tipped pan is longer at that level, and the swirls in the sauce run flat.
  const float width = glm::mix(std::min(1.0f, std::cbrt(2 * (1 - _poured))), 1.3f, _tilt);
  // There it is an ellipse from the lip to where it reaches the floor, and follows the wall at the lip: thick sauce has
  // no corners.
  const vec3 along = level * engine::kRight;
  const float end = (middle.y - kFloor) / std::max(-along.y, 0.001f);
  const float whole = kRadius * width;
  const float half = std::clamp((end - glm::dot(lip - middle, along)) / 2, 0.0f, whole);
  _surfaceRoot->SetActive(_poured < 1);
  _surfaceRoot->SetLocalPosition(middle + along * std::min(0.0f, end - half));
  _surfaceRoot->SetLocalRotation(level);
  _surfaceRoot->SetLocalScale(vec3(half, kRadius * glm::mix(1.0f, 0.05f, _tilt), std::sqrt(half * whole)) / kRadius);

  // The food swims on it, one piece after another to the lip.
  const float length = -2 * lip.x;
  const float reach = std::min(1.0f, kWall / (length * std::sqrt(std::max(0.0f, 1 - up.y * up.y))));
  const vec3 edge = middle + along * glm::dot(lip - middle, along);
  for (const auto& [piece, number, place, turn, leaves] : _drainedFood) {
    const float way = reach * (1 - _tilt * _poured / leaves);
    const float x = place.x * way;
    const float rise = _tilt * kOverRim * std::max(0.0f, 1 - x / kRim);
    piece->SetPosition(_visualRoot->ToWorld(edge + level * vec3(x, place.y + rise, place.z * std::sqrt(way))));
    piece->SetRotation(_visualRoot->Rotation() * level * turn);
  }
}

}  // namespace Kitchen::SceneParts::HotProcessing::Sauce
