/*
 * Hands a product's carrier over to an animated tool: the rig may first be turned to face it, then
 * the carrier becomes the tool's child and glides to local zero.
 */
#include "kitchen/stations/hot/common/prepare_animation_transforms.h"

#include <cmath>

#include "app/helpers/transform_extensions.h"
#include "engine/objects/scene_object.h"
#include "engine/tween/tween.h"

namespace Kitchen::SceneParts::HotProcessing::PrepareAnimationTransforms {

using engine::Action;
using engine::Ref;
using engine::SceneObject;
using engine::Tween;
using engine::vec3;

void Rotate(SceneObject& from, const SceneObject& to) {
  const vec3 way = to.Position() - from.Position();
  // Straight above or below there is no heading to take, so the yaw is 0. Otherwise atan2(x, z)
  // gives 0 degrees along +z and 90 along +x.
  const bool above = std::hypot(way.x, way.z) < 1e-5f;
  from.SetEulerAngles({0, above ? 0 : glm::degrees(std::atan2(way.x, way.z)), 0});
}

void Prepare(const Sauce::Cold::IAddProduct& product, const IAddProductAnimation& animation, Ref<SceneObject> tipWp,
             Action<> onComplete, bool rotate) {
  SceneObject& carrier = *product.MoveParent();
  if (rotate) {
    SceneObject& root = *animation.RootWp();
    SceneObject& tip = *animation.CustomParentWp();
    root.SetLocalEulerAngles(vec3(0));
    if (tipWp) tip.SetPosition(tipWp->Position());
    Rotate(root, carrier);
    Rotate(tip, carrier);

    // What is to be seen of it stays as it stands while the carrier turns.
    const std::vector<SceneObject*> children = App::TransformExtensions::GetChildsList(carrier);
    for (SceneObject* child : children) child->SetParent(nullptr);
    // The parent turns first, because turning it later would carry the carrier's own rotation
    // along.
    if (carrier.Parent()) Rotate(*carrier.Parent(), root);
    carrier.SetRotation(tip.Rotation());
    for (SceneObject* child : children) child->SetParent(&carrier);
  }
  SceneObject& tool = *animation.ToolWp();
  carrier.SetParent(&tool);
  carrier.SetActive(true);
  const Ref<SceneObject> hand = animation.Hand();
  const float wait = hand ? kGraspSeconds : 0;
  if (hand) {
    // The hand starts as far from its parent as the carrier is from the tool, so both cover the
    // same way in the same 0.75 seconds.
    hand->SetPosition(hand->Parent()->Position() + carrier.Position() - tool.Position());
    Tween::MoveLocal(hand, vec3(0), 0.75f).SetDelay(wait);
  }
  Tween::RotateLocal(&carrier, vec3(0), 0.5f).SetDelay(wait);
  // The move outlasts the turn, 0.75 against 0.5 seconds, so the callback hangs on it. With a hand
  // it runs after 0.95 seconds.
  Tween::MoveLocal(&carrier, vec3(0), 0.75f).SetDelay(wait).OnComplete(std::move(onComplete));
}

}  // namespace Kitchen::SceneParts::HotProcessing::PrepareAnimationTransforms
