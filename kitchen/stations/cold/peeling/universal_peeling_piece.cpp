/*
 * Makes a tapped piece of skin fly off the product and vanish. Init records where the piece starts
 * and what it flies from, Execute draws a random spin, distance and speed, and Fly then moves the
 * piece frame by frame as a coroutine. Init must come before Execute, which uses the settings and
 * ground it stored.
 */
#include "kitchen/stations/cold/peeling/universal_peeling_piece.h"

#include <algorithm>
#include <numbers>

#include "engine/core/time.h"
#include "engine/data/codecs.h"

namespace Kitchen::SceneParts::ColdProcessing {

using engine::RandomFloat;
using engine::vec3;

REFLECT(PeelingPieceSettings, Asset, MinDistance, MaxDistance, MinSpeed, MaxSpeed, ArcHeight, ScaleDownDelay,
        ScaleDownTime, CollapseDuration, MinRotationSpeed, MaxRotationSpeed)
REFLECT(UniversalPeelingPiece, Component)
REFLECT(OuterPeel, UniversalPeelingPiece)
REFLECT(InnerPeel, UniversalPeelingPiece)

static vec3 DirectionOrZero(const vec3& vector) {
  return glm::length(vector) > 0.00001f ? glm::normalize(vector) : vec3(0);
}

void OuterPeel::Init(const vec3& explosionCenter, engine::Ref<engine::SceneObject> groundReference,
                     engine::Ref<PeelingPieceSettings> settings) {
  _explosionCenter = explosionCenter;
  _groundReference = groundReference;
  _settings = settings;
  _startPos = Owner()->Position();
}

void OuterPeel::Execute(engine::Action<> endAnimationCallback) {
  // Taken off the product, the piece no longer moves with it.
  Owner()->SetParent(&*_groundReference);
  _rotationAxis = DirectionOrZero(engine::RandomInUnitSphere());
  _rotationSpeed = RandomFloat(_settings->MinRotationSpeed, _settings->MaxRotationSpeed);
  // Normalised again after flattening, so that steep pieces go the full distance too: an offset of
  // (3, 4, 0) becomes (0.6, 0.8, 0), then (0.6, 0, 0), then (1, 0, 0). A piece straight above the
  // centre gets zero and comes down where it is.
  const vec3 outwards = DirectionOrZero(DirectionOrZero(_startPos - _explosionCenter) * vec3(1, 0, 1));
  const float distance = RandomFloat(_settings->MinDistance, _settings->MaxDistance);
  const float speed = RandomFloat(_settings->MinSpeed, _settings->MaxSpeed);
  vec3 target = _startPos + outwards * distance;
  target.y = _groundReference->Position().y;
  engine::Routines::Start(this, Fly(target, distance / speed, std::move(endAnimationCallback)));
}

engine::Routine OuterPeel::Fly(vec3 target, float duration, engine::Action<> onLanded) {
  // Read after Execute has changed the parent, since a local scale is relative to it.
  const vec3 startScale = Owner()->LocalScale();
  for (float elapsed = 0; elapsed < duration;) {
    const float way = elapsed / duration;
    // Half a sine wave: zero at both ends, and the full ArcHeight halfway.
    const float arc = std::sin(way * std::numbers::pi_v<float>) * _settings->ArcHeight;
    Owner()->SetPosition(glm::mix(_startPos, target, way) + engine::kUp * arc);
    // With the default settings a piece is at half size after 0.45 s: (0.45 - 0.1) / 0.7 = 0.5.
    const float shrunk = std::clamp((elapsed - _settings->ScaleDownDelay) / _settings->ScaleDownTime, 0.0f, 1.0f);
    Owner()->SetLocalScale(startScale * (1 - shrunk));
    const float frame = engine::Time::Delta();
    Owner()->SetRotation(glm::angleAxis(glm::radians(_rotationSpeed * frame), _rotationAxis) * Owner()->Rotation());
    elapsed += frame;
    co_await engine::Wait::NextFrame();
  }
  // Called before the collapse, so the caller doesn't wait for the leftover to vanish.
  onLanded();
  Owner()->SetPosition(target);

  const vec3 leftover = Owner()->LocalScale();
  // The dot product is a squared length, so this skips the collapse at a scale length of 0.01 or
  // less.
  if (glm::dot(leftover, leftover) <= 0.0001f) co_return;
  for (float elapsed = 0; elapsed < _settings->CollapseDuration;) {
    Owner()->SetLocalScale(leftover * (1 - elapsed / _settings->CollapseDuration));
    elapsed += engine::Time::Delta();
    co_await engine::Wait::NextFrame();
  }
  Owner()->SetLocalScale(vec3(0));
}

}  // namespace Kitchen::SceneParts::ColdProcessing
