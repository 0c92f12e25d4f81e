/*
 * Colours cut pieces of food as they fry, keeps them together while they are stirred, and lays
 * them where the slices of a finished heap lie. Fry has to come first, as it sets the heap and the
 * list that the other methods work on. Until a piece has a place in the heap, physics moves it and
 * the fixed step corrects its velocity. The first Gather hands out the places and drops the pieces
 * into them; later calls push them there by tweens.
 */
#include "kitchen/stations/hot/griddle/stirred_pieces.h"

#include <algorithm>
#include <cmath>
#include <utility>

#include "engine/core/time.h"
#include "engine/data/codecs.h"
#include "engine/drawing/material.h"
#include "engine/drawing/mesh.h"
#include "engine/drawing/renderer.h"
#include "engine/objects/scene_object.h"
#include "engine/physics/collider.h"
#include "engine/physics/rigid_body.h"
#include "engine/tween/tween.h"
#include "kitchen/stations/hot/griddle/flat_slice.h"

namespace Kitchen::SceneParts::HotProcessing {

using engine::BoxCollider;
using engine::Color;
using engine::Ease;
using engine::MeshRenderer;
using engine::quat;
using engine::Ref;
using engine::RigidBody;
using engine::SceneObject;
using engine::Tween;
using engine::vec3;

REFLECT(StirredPieces, Component, _pushSeconds, _hop, _moving, _inwards, _rising, _load, _plough, _spatula, Gather)

static constexpr float kGravity = 9.81f;

// Pieces match by the whole that their meshes name, whatever the size or shape of the cut.
static bool AreOfOneFood(const MeshRenderer& a, const MeshRenderer& b) {
  return a.GetMesh()->Inside().whole == b.GetMesh()->Inside().whole;
}

void StirredPieces::Fry(const std::vector<Ref<UniversalProduct>>& pieces, Ref<SceneObject> heap, float seconds) {
  _heap = heap;
  // The new entries have no places, so the next Gather will be a fall again.
  _pieces.clear();
  const std::vector<MeshRenderer*> fried = heap->GetAllInChildren<MeshRenderer>(true);
  for (const auto& piece : pieces) {
    const Ref<MeshRenderer> look = piece->Owner()->GetInChildren<MeshRenderer>();
    _pieces.push_back({piece->Get<RigidBody>(), look, {}});
    if (auto* slice = piece->Get<FlatSlice>()) slice->Stir();
    const auto same = std::ranges::find_if(fried, [&](const MeshRenderer* one) { return AreOfOneFood(*one, *look); });
    // A food that the heap lacks keeps its size and colour. It stays in the list and is stirred
    // like the rest.
    if (same == fried.end()) continue;
    // As thick as its collider for now: thinner slices would hover over each other.
    const vec3 size = (*same)->Owner()->LocalScale();
    Tween::Scale(look->Owner(), {1, size.y, size.z}, seconds).SetEase(Ease::Linear);
    Tween::Value(
        this, [] { return Color(1, 1, 1, 1); },
        [look](const Color& color) { look->Values().SetColor("_Color", color); }, (*same)->SharedMaterial().GetColor(),
        seconds)
        .SetEase(Ease::Linear);
    Tween::Value(
        this, [] { return 0.0f; }, [look](float browned) { look->Values().SetFloat("_GrillProgress", browned); },
        (*same)->SharedMaterial().GetFloat("_GrillProgress"), seconds)
        .SetEase(Ease::Linear);
  }
}

// Measured along the plough's own axes from the centre of its box, so it holds for a tilted blade
// too. A box 0.2 wide reaches 0.1 to either side, and the height has to be above 0 and below
// _load.
bool StirredPieces::IsOnSpatula(const vec3& place) const {
  const auto* blade = _plough->Get<BoxCollider>();
  const vec3 from = _plough->ToLocal(place) - blade->Center(), reach = blade->Size() / 2.0f;
  return std::abs(from.x) < reach.x && std::abs(from.z) < reach.z && from.y > 0 && from.y < _load;
}

void StirredPieces::OnFixedUpdate() {
  for (const auto& [body, look, place] : _pieces) {
    // From here on the tweens of Gather move it, and a velocity set here would work against them.
    if (place) continue;
    const vec3 at = body->Owner()->Position();
    if (auto* slice = body->Get<FlatSlice>())
      slice->SetGround(IsOnSpatula(at) ? _plough->Rotation() * engine::kUp : engine::kUp);
    vec3 velocity = body->Velocity();
    // Without this, the pull below would make resting pieces creep to the middle. The ground is
    // set before it, so that resting slices get theirs too.
    if (glm::length(velocity) < _moving) continue;
    const vec3 from = at - Owner()->Parent()->Position();
    // With _inwards at 60, a piece 0.1 m out is drawn in at 6 metres a second squared, or by 0.12
    // metres a second in a step of 0.02 s.
    velocity -= vec3(from.x, 0, from.z) * _inwards * engine::Time::FixedDelta();
    // Only upward speed is capped; a falling piece keeps its own.
    velocity.y = std::min(velocity.y, _rising);
    body->SetVelocity(velocity);
  }
}

void StirredPieces::OnUpdate() {
  // The pieces lie where the last frame's clip pushed them. Drawn a frame ahead of them, the blade would cut through.
  _spatula->SetPosition(_plough->Position());
  _spatula->SetRotation(_plough->Rotation());
}

void StirredPieces::FindPlaces() {
  for (const MeshRenderer* fried : _heap->GetAllInChildren<MeshRenderer>(true)) {
    // The first free piece of the same food gets the place, near or far. The swaps below put the
    // distances right.
    const auto piece =
        std::ranges::find_if(_pieces, [&](const Piece& one) { return !one.place && AreOfOneFood(*one.look, *fried); });
    if (piece != _pieces.end()) piece->place = fried->Owner()->Parent();
  }
  // Those that can swap for shorter ways do, until none can (2-opt).
  const auto way = [&](const Piece& piece, const Ref<SceneObject>& place) {
    // The piece is taken relative to the surface and the place relative to the heap, as if the
    // heap stood on the surface. So the heap may be elsewhere meanwhile.
    const vec3 from = Owner()->Parent()->ToLocal(piece.body->Owner()->Position());
    const float length = glm::distance(from, _heap->ToLocal(place->Position()));
    // Squares count one long way as worse than two middling ones: 3 and 3 give 18, but 1 and 5
    // give 26.
    return length * length;
  };
  for (bool better = true; std::exchange(better, false);) {
    for (Piece& a : _pieces) {
      for (Piece& b : _pieces) {
        if (!a.place || !b.place || !AreOfOneFood(*a.look, *b.look)) continue;
        // A swap has to shorten the sum by more than this margin, so rounding can't keep two
        // pieces swapping for ever.
        if (way(a, b.place) + way(b, a.place) < way(a, a.place) + way(b, b.place) - 1e-6f) {
          std::swap(a.place, b.place);
          better = true;
        }
      }
    }
  }
}

void StirredPieces::Gather(float strewn) {
  // This has to be read before FindPlaces, which fills in the places.
  const bool fall = std::ranges::none_of(_pieces, [](const Piece& piece) { return bool(piece.place); });
  if (fall) FindPlaces();
  const SceneObject& surface = *Owner()->Parent();
  for (const auto& [body, look, place] : _pieces) {
    if (!place) continue;
    SceneObject* piece = body->Owner();
    vec3 at = _heap->ToLocal(place->Position());
    // With strewn at 0.5, a place 0.1 to the right goes out to 0.15, while one 0.1 to the left
    // stays.
    at.x += std::max(at.x, 0.0f) * strewn;
    at = surface.ToWorld(at);
    if (!fall) {
      Tween::Move(piece, at, _pushSeconds).SetEase(Ease::InOutSine);
      continue;
    }
    body->SetEnabled(false);
    // Free fall, from where the spatula drops it.
    const float hop = std::max(_hop, (piece->Position().y - at.y) / 4);
    const float seconds = std::sqrt(8 * hop / kGravity);
    Tween::Jump(piece, at, hop, 1, seconds).SetEase(Ease::Linear);
    // The turn of the place within the heap, carried over to the surface, as was done with its
    // position.
    const quat turn = surface.Rotation() * glm::inverse(_heap->Rotation()) * place->Rotation();
    Tween::Rotate(piece, turn, seconds).SetEase(Ease::Linear);
    // Now the thickness, which Fry held at 1, becomes that of the heap's slice as well. This
    // counts on the slice being the first child of its place.
    Tween::Scale(look->Owner(), place->Child(0)->LocalScale(), seconds);
  }
}

}  // namespace Kitchen::SceneParts::HotProcessing
