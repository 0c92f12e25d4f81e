/*
 * Shows sauce running from a nozzle by moving the two clip ends of a spline mesh. Both types share
 * the same squirt and differ in their points: SauceAnimations binds the last two of its spline,
 * AddSauceSpline all four. Preparing comes before squeezing, because it sets the points through
 * which the stream runs.
 */
#include "kitchen/stations/assembly/sauce/sauce_animations.h"

#include "engine/data/codecs.h"
#include "engine/splines/spline_mesh.h"
#include "engine/tween/sequence.h"
#include "engine/tween/tweens.h"

namespace Kitchen::SceneParts::BuildingBurger {

using engine::SplineMesh;
using engine::Tween;

REFLECT(SauceAnimations, Component, _bottleTopWp, _splineRoot, _spline, _splineMesh)
REFLECT(AddSauceSpline, void, _spline)

namespace {

constexpr float kBlobLength = 0.03f;  // of the stream's way

void DrawBackIntoNozzle(SplineMesh& stream) {
  stream.SetClip(0, kBlobLength);
}

/// The head runs down, and the tail follows it.
void Squirt(SplineMesh* stream, float lasts = 0) {
  const auto zero = [] { return 0.f; };
  const auto moveHead = [stream](float to) { stream->SetClipTo(to); };
  const auto moveTail = [stream](float from) { stream->SetClipFrom(from); };
  // An earlier squirt still running would move the clip ends too, and its completion would hide
  // the new stream. SetTarget below lets Kill find it.
  engine::Tweens::Kill(stream);
  DrawBackIntoNozzle(*stream);
  stream->Owner()->SetActive(true);
  // With `lasts` at 0.45 the head arrives at 0.2 seconds, the tail leaves at 0.65 and the stream
  // is hidden at 0.85.
  engine::Sequence::Create()
      .Append(Tween::Value(stream, zero, moveHead, 1, 0.2f))
      .AppendInterval(lasts)
      .Append(Tween::Value(stream, zero, moveTail, 1 - kBlobLength, 0.2f))
      .SetTarget(stream)
      .OnComplete({stream, [stream] { stream->Owner()->SetActive(false); }});
}

}  // namespace

void SauceAnimations::Prepare(const SplineNodes& nodes) {
  if (nodes.size() != 2) return;
  _splineRoot->SetActive(true);
  // The nodes are captured by value, as the caller's list may be gone when this runs.
  const auto bind = [this, nodes] {
    _spline->Bind(2, nodes[0].Get());
    _spline->Bind(3, nodes[1].Get());
    ResetValues();
  };
  Tween::Call(0, {this, bind}).SetClock(engine::TweenClock::Real);
}

void SauceAnimations::Squeeze(float lasts) {
  Squirt(&*_splineMesh, lasts);
}

void SauceAnimations::ResetValues() {
  DrawBackIntoNozzle(*_splineMesh);
}

void AddSauceSpline::PrepareSpline(const SplineNodes& nodes, SplineMesh* splineMesh) {
  // A wrong number of nodes also drops an earlier mesh, which turns the other two methods into
  // no-ops.
  _splineMesh = nodes.size() == 4 ? splineMesh : nullptr;
  if (!_splineMesh) return;
  int point = 0;
  for (const auto& node : nodes) _spline->Bind(point++, node.Get());
  _splineMesh->SetSpline(_spline.Get());
  ResetValues();
}

void AddSauceSpline::SqueezeSpline() {
  if (_splineMesh) Squirt(_splineMesh.Get());
}

void AddSauceSpline::ResetValues() {
  if (_splineMesh) DrawBackIntoNozzle(*_splineMesh);
}

}  // namespace Kitchen::SceneParts::BuildingBurger
