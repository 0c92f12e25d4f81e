/*
 * Plays wiggles on carriers, extra objects put between a thing and its children, so that the
 * thing's own pose stays free for the game. The settings create the carriers; ActivateInner builds
 * a sequence for one round, whose last callback starts the next round from the settings of that
 * moment. DeactivateInner stops it and puts the carriers to rest at once, while their renderers
 * glide down.
 */
#include "gameplays/tutorial/shake_tutorial_layer.h"

#include <algorithm>

#include "app/helpers/list_extensions.h"
#include "app/helpers/transform_extensions.h"
#include "engine/data/codecs.h"
#include "engine/drawing/renderer.h"

namespace Gameplays {

using engine::mat4;
using engine::Ref;
using engine::Renderer;
using engine::SceneObject;
using engine::Sequence;
using engine::Tween;
using engine::vec3;

REFLECT(ShakeTutorialLayerSettings, void, AnimationObjects, ShakeTweenID, ShakePower)
REFLECT(ShakeTutorialLayer, engine::Service)

namespace {

/// Hangs the object's other children under its carrier. That lies exactly on the object while it rests, so local poses
/// hold, even while the object has no size yet.
void GatherChildren(SceneObject& carrier) {
  for (SceneObject* child : App::TransformExtensions::GetChildsList(*carrier.Parent())) {
    if (child != &carrier) child->SetParent(&carrier, false);
  }
}

// Looking for an existing carrier first lets new settings for the same object reuse it instead of
// nesting another.
SceneObject* ShakeCarrierOf(SceneObject& object) {
  SceneObject* carrier = object.Find(ShakeTutorialLayerSettings::ShakeObjectName);
  if (!carrier) {
    carrier = SceneObject::Create(ShakeTutorialLayerSettings::ShakeObjectName, &object);
    carrier->SetLayer(object.Layer());
  }
  GatherChildren(*carrier);
  return carrier;
}

// Scale is left out, so the matrix can be inverted even when the object has size zero.
mat4 PoseOf(const SceneObject& object) {
  return engine::Compose(object.Position(), object.Rotation(), vec3(1));
}

}  // namespace

ShakeTutorialLayerSettings::ShakeTutorialLayerSettings(const std::vector<Ref<SceneObject>>& animationObjects,
                                                       float shakePower, Gameplays::ShakeTweenID shakeTweenId)
    : ShakeTweenID(shakeTweenId), ShakePower(shakePower) {
  for (const Ref<SceneObject>& object : animationObjects) {
    if (object) AnimationObjects.emplace_back(ShakeCarrierOf(*object));
  }
}

namespace ShakeTweenLibrary {

// With power 1 it goes up 0.02 in 0.15 s, rocks for 0.3 s and comes down in 0.15 s. The way down
// aims at local zero instead of undoing the step, so rounds can't add up to a drift.
Tween Default(const Ref<SceneObject>& carrier, float power) {
  return Sequence::Create()
      .Append(Tween::MoveY(carrier, power * 0.02f, 0.15f).SetRelative())
      .Append(Tween::ShakeRotation(carrier, vec3(2 * power, 0, 2 * power), 0.3f))
      .Append(Tween::MoveLocal(carrier, vec3(0), 0.15f));
}

Tween Knife(const Ref<SceneObject>& carrier, float power) {
  return Tween::ShakeRotation(carrier, vec3(0, 0, 2 * power), 0.3f);
}

Tween ColoringFromTop(const Ref<SceneObject>& carrier, float power) {
  return Tween::RotateLocal(carrier, vec3(0, 2 * power, 0), 0.1f).SetYoyoLoops(4);
}

Maker Get(ShakeTweenID id) {
  return id == ShakeTweenID::Knife ? Knife : id == ShakeTweenID::ColoringFromTop ? ColoringFromTop : Default;
}

}  // namespace ShakeTweenLibrary

void ShakeTutorialLayer::ResetSettings() {
  // Must come first: the running sequence calls ActivateInner again, which reads _settings and
  // would find null.
  Interrupt();
  AbstractTutorialLayer::ResetSettings();
}

void ShakeTutorialLayer::Forget(const SceneObject& thing) {
  if (!_settings) return;
  // The settings are shared and const, so the thing is taken out of a copy; other holders keep the
  // full list.
  auto rest = std::make_shared<ShakeTutorialLayerSettings>(*_settings);
  std::erase(rest->AnimationObjects, thing.Find(ShakeTutorialLayerSettings::ShakeObjectName));
  _settings = std::move(rest);
}

std::vector<Ref<SceneObject>> ShakeTutorialLayer::ChooseObjects() const {
  std::vector<Ref<SceneObject>> chosen = _settings->AnimationObjects;
  std::erase(chosen, nullptr);
  if (chosen.size() <= MaxAnimationObjectsCount) return chosen;
  // With 5 carriers the middle is index 2: one round takes the first 2, the next the other 3. Up
  // to 4 are all taken, in their given order.
  const auto middle = chosen.begin() + std::ssize(chosen) / 2;
  _firstHalf ? chosen.erase(middle, chosen.end()) : chosen.erase(chosen.begin(), middle);
  App::ListExtensions::Shuffle(chosen);
  return chosen;
}

void ShakeTutorialLayer::ActivateInner() {
  const ShakeTweenLibrary::Maker shake = ShakeTweenLibrary::Get(_settings->ShakeTweenID);
  _shaking = ChooseObjects();
  _firstHalf = !_firstHalf;
  for (const Ref<SceneObject>& carrier : _shaking) GatherChildren(*carrier);
  _shakeSequence = Sequence::Create().SetTarget(this);
  for (const Ref<SceneObject>& carrier : _shaking) _shakeSequence.Append(shake(carrier, _settings->ShakePower));
  _shakeSequence.AppendInterval(DelayBetweenAnimations).AppendCallback({this, &ShakeTutorialLayer::ActivateInner});
}

void ShakeTutorialLayer::DeactivateInner() {
  _shakeSequence.Kill();
  _firstHalf = true;
  // At once, since a hand that takes the thing in this very frame looks where it lies. Only the picture comes down.
  for (const Ref<SceneObject>& carrier : std::exchange(_shaking, {})) {
    if (!carrier) continue;
    const mat4 hop = PoseOf(*carrier);
    carrier->SetLocalPosition(vec3(0));
    carrier->SetLocalRotation({1, 0, 0, 0});
    // The step from rest back to the hop: a carrier caught 0.02 up gives a shift of 0.02 up, from
    // which the pictures glide to where the carrier now lies.
    const mat4 back = hop * glm::inverse(PoseOf(*carrier));
    for (Renderer* picture : carrier->GetAllInChildren<Renderer>(true)) picture->GlideFrom(back, TimeToComeDown);
  }
}

}  // namespace Gameplays
