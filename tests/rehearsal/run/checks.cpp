/*
 * Inspects the live scene and tells each flaw as a text. Inside, an empty text stands for no flaw,
 * and such texts are removed before a list is returned. Hints are judged by the current scene's
 * hint layers and by where the things are drawn in the picture; the mascot's pointing is left to
 * FlawsOfPointing. SinkingWatch is the one part with a memory: it compares poses between calls and
 * measures a thing against the surfaces once it has come to rest.
 */
#include "tests/rehearsal/run/checks.h"

#include "engine/drawing/camera.h"
#include "engine/drawing/mesh.h"
#include "engine/drawing/renderer.h"
#include "engine/objects/scenes.h"
#include "engine/sound/audio_source.h"
#include "engine/toolkit2d/ui_camera.h"
#include "engine/toolkit2d/ui_touches.h"
#include "gameplays/mascot/mascot.h"
#include "gameplays/overlay/lined_tips.h"
#include "gameplays/tutorial/maskot_tutorial_layer.h"
#include "gameplays/tutorial/shake_tutorial_layer.h"
#include "kitchen/core/hands/grabbable_element.h"
#include "kitchen/core/hands/sleeve.h"
#include "kitchen/core/hands/tool_view.h"
#include "sound/sound_item_pool_object.h"
#include "tests/rehearsal/child/sight.h"
#include "tests/rehearsal/run/mascot_check.h"

namespace Rehearsal {
namespace {

using engine::Bounds;
using engine::MeshRenderer;
using engine::SceneObject;
using engine::vec2;
using engine::vec3;

template <class Layer>
const Layer* HintLayer() {
  // The first layer of the asked type decides: when it has no hint, the result is null and later
  // layers aren't looked at.
  for (const auto* layer : engine::Scenes::Current().Services().ResolveAll<Gameplays::ITutorialLayer>()) {
    if (const auto* fitting = dynamic_cast<const Layer*>(layer)) return fitting->HasHint() ? fitting : nullptr;
  }
  return nullptr;
}

/// Of all that is drawn on the object and below it, but for sleeves, which always run far out of the picture.
Bounds SeenBounds(const SceneObject& object) {
  Bounds bounds;
  for (const engine::Renderer* renderer : object.GetAllInChildren<engine::Renderer>()) {
    // Renderers that aren't running are left out too. When none remains the bounds stay empty,
    // which the callers take as not seen.
    if (renderer->IsRunning() && !renderer->Get<Kitchen::Sleeve>()) bounds.Include(renderer->GetBounds());
  }
  return bounds;
}

// Boxes that only touch count as overlapping. They must meet on all three axes.
bool Overlap(const Bounds& a, const Bounds& b) {
  return glm::all(glm::lessThanEqual(a.min, b.max)) && glm::all(glm::lessThanEqual(b.min, a.max));
}

// The carrier belongs to the offer when it is part of an offered object, contains one, or overlaps
// its collider's box. An offer without things accepts any carrier that is seen in the picture.
bool WigglesSomethingOnOffer(const SceneObject& carrier, const Offer& offer) {
  const Bounds seen = SeenBounds(carrier);
  if (seen.Empty() || !IsInPicture(seen.Center())) return false;
  const auto belongs = [&](const SceneObject* object) {
    return object && (carrier.IsInside(object) || object->IsInside(&carrier));
  };
  return offer.things.empty() ||
         std::ranges::any_of(
             offer.things,
             [&](const auto& thing) { return belongs(thing->Owner()) || Overlap(seen, thing->GetBounds()); }) ||
         std::ranges::any_of(offer.alsoHinted, [&](const auto& object) { return belongs(object.Get()); });
}

// A step without such a hint has no flaw here; a hint that exists but doesn't play is one.
std::string FlawOfWiggle(const Offer& offer) {
  const auto* layer = HintLayer<Gameplays::ShakeTutorialLayer>();
  if (!layer) return {};
  if (!layer->IsPlaying()) return "the wiggle doesn't come";
  const auto& carriers = layer->Settings()->AnimationObjects;
  if (std::ranges::any_of(carriers,
                          [&](const auto& carrier) { return carrier && WigglesSomethingOnOffer(*carrier, offer); }))
    return {};
  return "nothing on offer is seen to wiggle (only the children of a hinted object move)" +
         (carriers[0] ? ": " + carriers[0]->Path() : "");
}

std::string FlawOfMascot() {
  const auto* layer = HintLayer<Gameplays::MaskotTutorialLayer>();
  if (!layer) return {};
  const auto* mascot = engine::World::Current().Find<Kitchen::Mascot::Mascot>();
  const Bounds seen = mascot ? SeenBounds(*mascot->Owner()) : Bounds();
  // Without a mascot in the world the bounds are empty as well. This must be asked before the
  // centre is used, since empty bounds have no meaningful one.
  if (!layer->IsPlaying() || seen.Empty()) return "the mascot doesn't come";
  if (!IsInPicture(seen.Center())) return "the mascot stands outside the picture";
  return {};
}

std::string FlawOfArrow(const Offer& offer) {
  if (!offer.withTip) return {};
  const auto* tip = engine::World::Current().Find<Kitchen::Overlay::BaseTip>();
  if (!tip) return "the arrow doesn't come";
  // The tip belongs to the 2D interface, so its place comes from that item's own camera and not
  // from the main one.
  const engine::Camera* camera = engine::UiTouches::Current().CameraOf(*tip->Owner())->GetCamera();
  const vec2 place(camera->WorldToScreen(SeenBounds(*tip->Owner()).Center()));
  return IsOnScreen(place) ? "" : "the arrow stands outside the picture";
}

// The name alone decides, and upper case matters: "CuttingBoard" is a surface, "Cupboard" isn't.
bool IsSurface(const SceneObject& object) {
  constexpr const char* kWords[] = {"Worktop", "Counter", "Table", "Board", "Deck"};
  return std::ranges::any_of(kWords, [&](const char* word) { return object.Name().find(word) != std::string::npos; });
}

// Goes through the vertices, because DepthUnder needs to know where the lowest point lies, and the
// bounds would give only its height.
vec3 LowestPoint(const MeshRenderer& renderer) {
  vec3 lowest(1e9f);
  for (const vec3& local : renderer.GetMesh()->Data().positions) {
    if (const vec3 point = renderer.Owner()->ToWorld(local); point.y < lowest.y) lowest = point;
  }
  return lowest;
}

/// How far above the point the nearest level, upward face of the surface lies; nothing when there is none within reach.
std::optional<float> DepthUnder(const MeshRenderer& surface, const vec3& point, float reach) {
  // Allows a tilt of about 8 degrees.
  constexpr float kLevel = 0.99f;  // the cosine of its slope
  const engine::MeshData& mesh = surface.GetMesh()->Data();
  std::optional<float> depth;
  for (std::size_t i = 0; i + 2 < mesh.indices.size(); i += 3) {
    const auto corner = [&](std::size_t k) {
      // Relative to the point, which makes the point the origin: a.y is then the height of the
      // face above it.
      return surface.Owner()->ToWorld(mesh.positions[mesh.indices[i + k]]) - point;
    };
    const vec3 a = corner(0), b = corner(1), c = corner(2), normal = glm::cross(b - a, c - a);
    // Also drops triangles without an area: their normal is zero, and 0 <= 0 holds. As the face is
    // nearly level, the height of one corner serves for all of it.
    if (normal.y <= kLevel * glm::length(normal) || a.y < 0 || a.y > reach) continue;
    // Seen from above, the point lies within the triangle when it is on the same side of all three
    // edges. The face looks upward, so that side is the one with positive signs; zero means on an
    // edge, which counts as inside.
    if (glm::cross(a, b).y >= 0 && glm::cross(b, c).y >= 0 && glm::cross(c, a).y >= 0)
      depth = std::min(a.y, depth.value_or(reach));
  }
  return depth;
}

std::string FlawOfRest(const MeshRenderer& thing, const std::vector<const MeshRenderer*>& surfaces) {
  constexpr float kAllowed = 0.002f;
  constexpr float kBuried = 0.03f;  // what lies wholly deeper is put away, and not sunk
  const Bounds bounds = thing.GetBounds();
  const vec3 lowest = LowestPoint(thing);
  // Looks upward as far as the thing is high, but at least 30 mm. For a slice 5 mm high a top 20
  // mm above its lowest point is found, and one 40 mm above isn't.
  const float reach = std::max(bounds.max.y - lowest.y, kBuried);
  for (const MeshRenderer* surface : surfaces) {
    if (!Overlap(surface->GetBounds(), {lowest, lowest + engine::kUp * reach})) continue;
    // An empty depth compares as less than any number, so no face within reach means no flaw. A
    // depth of 0.002 is still allowed, and 0.004 is reported as 4 mm.
    if (const std::optional<float> depth = DepthUnder(*surface, lowest, reach); depth > kAllowed) {
      return engine::Concat(thing.Owner()->Path(), " rests ", std::lround(*depth * 1000), " mm below the top of ",
                            surface->Owner()->Name());
    }
  }
  return {};
}

}  // namespace

std::vector<std::string> FlawsOfHints(const Offer& offer) {
  std::vector<std::string> flaws{FlawOfWiggle(offer), FlawOfMascot(), FlawOfArrow(offer)};
  // Done before the pointing flaws are added, which come without empty texts.
  std::erase(flaws, "");
  std::ranges::copy(FlawsOfPointing(offer), std::back_inserter(flaws));
  return flaws;
}

std::set<std::string> SoundLoops() {
  std::set<std::string> keys;
  for (const auto* sound : engine::World::Current().FindAll<Sound::SoundItemPoolObject>()) {
    const auto* source = sound->Owner()->GetInChildren<engine::AudioSource>();
    if (source && source->Loop()) keys.insert(sound->SoundKey());
  }
  return keys;
}

const SceneObject* FoodOrToolOf(const SceneObject& object) {
  const SceneObject* whole = &object;
  // Climbs from the object itself to the nearest one that qualifies: from "Skin" to its parent
  // "[Raw]Tomato". Past the root the result is null.
  while (whole && !whole->Name().starts_with('[') && !whole->Get<Kitchen::BaseToolView>() &&
         !whole->Get<IInteractionElement>()) {
    whole = whole->Parent();
  }
  return whole;
}

// A thing that stays put has the count 1 at the first call, 2 at the second, when it is measured,
// and 3 at the third, when it is passed over. So each rest is judged once, and a move starts the
// count again.
std::vector<std::string> SinkingWatch::Inspect() {
  const engine::LayerMask seenLayers = MainCamera().SeenLayers();
  std::vector<const MeshRenderer*> surfaces, comeToRest;
  std::map<const engine::Component*, Pose> poses;
  for (const MeshRenderer* renderer : engine::World::Current().FindAll<MeshRenderer>()) {
    const SceneObject& object = *renderer->Owner();
    if (!renderer->IsRunning() || !renderer->GetMesh() || !seenLayers.Has(object.Layer())) continue;
    if (IsSurface(object)) {
      surfaces.push_back(renderer);
    } else if (IsInPicture(renderer->GetBounds().Center()) && FoodOrToolOf(object)) {
      const auto before = _poses.find(renderer);
      // The matrices must be exactly equal, so even a slight motion counts as not resting.
      const bool rests = before != _poses.end() && before->second.matrix == object.WorldMatrix();
      const Pose& pose = poses[renderer] = {object.WorldMatrix(), rests ? before->second.inspections + 1 : 1};
      if (pose.inspections == 2) comeToRest.push_back(renderer);
    }
  }
  // Holds only what was seen this time: whatever left the picture or was switched off starts at 1
  // when it returns. Old keys are compared but never read through, as their renderers may be gone.
  _poses = std::move(poses);
  std::vector<std::string> flaws;
  // Waits until the loop is over, because a surface may come after the things that lie on it.
  for (const MeshRenderer* thing : comeToRest) flaws.push_back(FlawOfRest(*thing, surfaces));
  std::erase(flaws, "");
  return flaws;
}

}  // namespace Rehearsal
