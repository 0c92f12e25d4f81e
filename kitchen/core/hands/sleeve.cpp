/*
 * Bends the forearm from the hand's backward direction towards the sleeve's end, within a limit,
 * and places that end at the shoulder or at a point it works out.
 */
#include "kitchen/core/hands/sleeve.h"

#include <algorithm>
#include <cmath>

#include "engine/data/codecs.h"

namespace Kitchen {

using engine::vec3;

REFLECT(Sleeve, Component, _end, _shoulder, _left)

namespace {
constexpr float kSleeveLength = 2.4f;  // metres; past the edge of the picture, also for a whole fridge
constexpr float kMostWristBend = 28;   // degrees; more looks broken
}  // namespace

vec3 Sleeve::WayOut(const vec3& back) const {
  const vec3 outwards = glm::cross(back, engine::kUp) * (_left ? -1.0f : 1.0f);
  // From 0.7 for a level or sinking arm to 1 for one straight up.
  const float rise = std::max(back.y, 0.0f) * 0.3f + 0.7f;
  return glm::normalize(vec3(back.x, rise, back.z) + outwards * 0.9f);
}

void Sleeve::Lay() {
  const engine::SceneObject& hand = *Owner()->Parent();
  const vec3 wrist = Owner()->Position(), back = -hand.Forward();
  const vec3 end = _shoulder ? _shoulder->Position() : wrist + WayOut(back) * kSleeveLength;

  const vec3 axis = glm::cross(back, end - wrist);
  const float sine = glm::length(axis);
  // An end 45 degrees off bends the wrist by 28; one 10 degrees off, by 10.
  const float bend = std::min(std::atan2(sine, glm::dot(back, end - wrist)), glm::radians(kMostWristBend));
  // With no sine there is no axis to divide by, so the hand's rotation is kept.
  Owner()->SetRotation(sine > 1e-6f ? glm::angleAxis(bend, axis / sine) * hand.Rotation() : hand.Rotation());
  _end->SetPosition(end);
}

}  // namespace Kitchen
