/*
 * Plays the hand's gestures as tween sequences. AbstractTutor::Show asks for fresh settings, gets
 * an empty sequence from StartCycle, lets FillCycle append the gesture, and closes it with a rest
 * and a callback that calls Show again. The sequence is kept in _tween, so killing that one handle
 * ends the loop. FillCycle runs while the cycle is being built: what it sets directly holds at
 * once, and what it appends waits its turn.
 */
#include "gameplays/tutorial/tutors/tutors.h"

#include <cmath>

#include "app/helpers/fades.h"
#include "app/helpers/transform_extensions.h"
#include "engine/data/codecs.h"
#include "engine/effects/trail.h"
#include "engine/tween/tweens.h"
#include "gameplays/tutorial/tutors/drag_and_drop_phantom.h"

namespace Gameplays::Tutorial {

using engine::Sequence;
using engine::Tween;
using engine::vec3;

REFLECT(TutorHand, Component, _rotatable, _visualRoot, _sprites)
REFLECT(TapTutor, TutorHand)
REFLECT(SwypeTutor, TutorHand, _trail, _arrowRoot, _arrowSprite)
REFLECT(DragAndDropTutor, TutorHand, _phantomsParent)

void TutorHand::SyncScale(float zoomFactor) {
  Owner()->SetLocalScale({1 / zoomFactor, 1 / zoomFactor, 1});
}

Tween TutorHand::SetVisualAlpha(float targetAlpha, float time) {
  return App::SpriteRendererExtensions::SetAlphaOfAll(this, _sprites, targetAlpha, time);
}

Sequence TutorHand::StartCycle(const AbstractTutorialObjectSettings& settings) {
  if (_rotatable) _visualRoot->SetEulerAngles({0, 0, settings.VisualRotationZ});
  // A fade left by FadeOut sits in the same handle and is killed too, or it would go on dimming
  // the hand while the new cycle shows it.
  _tween.Kill();
  const Sequence cycle = Sequence::Create().SetTarget(this);
  _tween = cycle;
  return cycle;
}

void TutorHand::FadeOut(float time) {
  _tween.Kill();
  _tween = SetVisualAlpha(0, time);
}

void TapTutor::SetPosition(const vec3& position) {
  App::TransformExtensions::SetXY(*Owner(), engine::vec2(position));
}

void TapTutor::FillCycle(const Sequence& cycle, const TapTutorialObjectSettings& settings) {
  Owner()->SetLocalScale(vec3(1));
  SetPosition(settings.Position);
  _visualRoot->SetLocalScale(vec3(1));
  // The four yoyo loops go down, up, down, up, which makes two presses and ends at scale 1. With
  // both fades the gesture takes 0.4 + 1.6 + 0.4 = 2.4 s before its rest.
  cycle.Append(SetVisualAlpha(1, 0.4f))
      .Append(Tween::Scale(_visualRoot, kPressedScale, 0.4f).SetYoyoLoops(4))
      .Append(SetVisualAlpha(0, 0.4f));
}

void SwypeTutor::OnCreate() {
  // SetTrailAlpha overwrites the trail's own keys, so the ones from the data are kept here to
  // scale from.
  _previousAlphaKeys = _trail->Colors().alphas;
}

void SwypeTutor::SyncScale(float zoomFactor) {
  TutorHand::SyncScale(zoomFactor);
  _trail->SetWidthMultiplier(1 / zoomFactor);
}

void SwypeTutor::FillCycle(const Sequence& cycle, const SwypeTutorialObjectSettings& settings) {
  // Draws reads this copy, both below and in callbacks that run after this call has returned, so
  // it is stored first.
  _settings = settings;
  Owner()->SetPosition(settings.StartPos);
  if (Draws(SwypeTutorialType::Arrow)) {
    engine::Tweens::Kill(_arrowSprite.Get());
    _arrowSprite->SetAlpha(1);
    _arrowRoot->SetLocalScale(vec3(0));
  }
  if (Draws(SwypeTutorialType::Hand)) {
    cycle.Append(SetVisualAlpha(1, 0.4f)).Append(Tween::Scale(_visualRoot, kPressedScale, 0.1f)).AppendInterval(0.2f);
  }
  // Move() is called now, not when its turn comes, and reads the owner's depth, so the owner has
  // to be at the start position already.
  cycle.AppendCallback({this, &SwypeTutor::StartTrail}).Append(Move()).Append(Tween::Scale(_visualRoot, 1, 0.1f));
  if (Draws(SwypeTutorialType::Trail)) {
    // EndTrail only starts the fade and returns. The interval of the same length holds the cycle
    // until the fade is over.
    cycle.AppendCallback({this, &SwypeTutor::EndTrail}).AppendInterval(kTrailFadeTime);
  }
  if (Draws(SwypeTutorialType::Hand)) {
    cycle.Append(SetVisualAlpha(0, 0.4f)).AppendCallback({this, [this] { _trail->Clear(); }}).AppendInterval(0.2f);
  }
}

Sequence SwypeTutor::Move() {
  engine::Path path{_settings.Path};
  // The points take the owner's z, so the slide stays at one depth whatever depth the path's
  // objects have.
  for (vec3& point : path.points) point.z = Owner()->Position().z;
  const Sequence move = Sequence::Create();
  const Tween slide = Tween::Follow(Owner(), path, _settings.Duration).SetEase(_settings.EaseType);
  if (Draws(SwypeTutorialType::Arrow)) {
    _previousPos = _arrowRoot->Position();
    move.AppendCallback({this, [this] { Tween::Scale(_arrowRoot, 1, 0.2f); }});
    slide.OnUpdate({this, &SwypeTutor::AimArrow});
  }
  return move.Append(slide).AppendInterval(0.2f);
}

void SwypeTutor::AimArrow() {
  const vec3 way = _arrowRoot->Position() - std::exchange(_previousPos, _arrowRoot->Position());
  // A step of (1, 1) turns the arrow to 45 degrees. A step of almost no length keeps the last
  // angle, because atan2(0, 0) gives 0 and would snap the arrow to the right.
  if (glm::length(way) > 1e-5f) _arrowRoot->SetEulerAngles({0, 0, glm::degrees(std::atan2(way.y, way.x))});
}

void SwypeTutor::StartTrail() {
  // A fade from EndTrail may still be running, and would dim the new trail. It is found by its
  // target, which EndTrail sets to the trail.
  engine::Tweens::Kill(_trail.Get());
  _trail->Clear();
  _trail->Owner()->SetActive(Draws(SwypeTutorialType::Trail));
  SetTrailAlpha(1);
}

void SwypeTutor::EndTrail() {
  // The getter gives a constant 1, so the proportion runs from 1 to 0 whatever alpha the trail has
  // now.
  Tween::Value(
      this, [] { return 1.0f; }, [this](float proportion) { SetTrailAlpha(proportion); }, 0, kTrailFadeTime)
      .SetTarget(_trail.Get());
  if (Draws(SwypeTutorialType::Arrow)) App::SpriteRendererExtensions::SetAlpha(_arrowSprite, 0, kTrailFadeTime);
}

void SwypeTutor::SetTrailAlpha(float proportion) {
  engine::Gradient colors = _trail->Colors();
  colors.alphas = _previousAlphaKeys;
  // Scaling starts from the saved keys each time, so fades don't add up: a key of 0.8 becomes 0.4
  // at proportion 0.5 and is 0.8 again at 1.
  for (engine::Gradient::AlphaKey& key : colors.alphas) key.alpha *= std::clamp(proportion, 0.0f, 1.0f);
  _trail->SetColors(std::move(colors));
}

void SwypeTutor::Hide() {
  FadeOut(0.2f);
  EndTrail();
  _trail->Owner()->SetActive(false);
}

void DragAndDropTutor::SyncScale(float zoomFactor) {
  TutorHand::SyncScale(zoomFactor);
  // Undoes the hand's scale for what hangs below: at zoom 2 the hand gets 0.5 and this parent 2,
  // and their product is 1.
  _phantomsParent->SetLocalScale({zoomFactor, zoomFactor, 1});
}

void DragAndDropTutor::FillCycle(const Sequence& cycle, const DragAndDropObjectSettings& settings) {
  const bool withHand = HasFlag(settings.Type, DragAndDropTutorialType::Hand);
  _currentPhantom = settings.Phantom;
  DragAndDropPhantom* ghost =
      HasFlag(settings.Type, DragAndDropTutorialType::Phantom) ? _currentPhantom.Get() : nullptr;
  Owner()->SetPosition(settings.StartPos());
  if (ghost) {
    ghost->Instance()->SetParent(_phantomsParent.Get(), false);
    ghost->Instance()->SetLocalPosition(vec3(0));
  }
  if (withHand) {
    cycle.Append(SetVisualAlpha(1, 0.4f)).Append(Tween::Scale(_visualRoot, kPressedScale, 0.2f)).AppendInterval(0.2f);
  }
  // The callback is tied to the ghost, not to the tutor, since the ghost belongs to the hint
  // object and may be gone before the cycle is.
  if (ghost) cycle.AppendCallback({ghost, [ghost] { ghost->SetAlpha(0.5f, 0); }});
  cycle.Append(Tween::Follow(Owner(), engine::Path{settings.Path}, settings.Duration).SetEase(engine::Ease::Linear));
  if (ghost) cycle.AppendCallback({ghost, [ghost] { ghost->SetAlpha(0, 0.1f); }});
  if (withHand) {
    // The last fade is started from a callback and not appended, so the sequence doesn't wait for
    // it: its 0.2 s run during the rest between cycles.
    cycle.AppendInterval(0.2f).Append(Tween::Scale(_visualRoot, 1, 0.2f)).AppendCallback({this, [this] {
                                                                                            SetVisualAlpha(0, 0.2f);
                                                                                          }});
  }
}

void DragAndDropTutor::Hide() {
  FadeOut(0.2f);
  if (_currentPhantom) _currentPhantom->SetAlpha(0, 0.2f);
}

}  // namespace Gameplays::Tutorial
