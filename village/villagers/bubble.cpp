/*
 * Drives a speech bubble by its scale. Show and Hide start half-second tweens, and each late
 * update reads the scale to decide whether the object is active and needs turning with the camera.
 * Icons come from a caller's maker, and the bubble disposes of them.
 */
#include "village/villagers/bubble.h"

#include "app/scenes/scene_cameras.h"
#include "engine/data/codecs.h"
#include "engine/drawing/camera.h"
#include "engine/tween/tween.h"
#include "engine/tween/tweens.h"
#include "sound/sound_manager.h"
#include "village/villagers/bubble_icon.h"

namespace Village {
namespace {

constexpr float kBubbleSeconds = 0.5f;

}  // namespace

REFLECT(Bubble, Component, _bubble, _previewParent, _sceneCameras, _soundManager, Show, Hide)

void Bubble::Show() {
  _bubble->SetActive(true);
  engine::Tween::Scale(_bubble, 1, kBubbleSeconds);
  if (_soundManager) _soundManager->PlaySfx("s_Villager.Wish");
}

void Bubble::Hide() {
  // The object stays active while it shrinks; the late update switches it off once the scale is 0.
  engine::Tween::Scale(_bubble, 0, kBubbleSeconds);
}

void Bubble::Clear() {
  // A tween still running would overwrite the scale set below.
  engine::Tweens::Kill(_bubble.Get());
  _bubble->SetLocalScale(engine::vec3(0));
  if (_icon) _icon->DisposeAbility.Dispose();
  _icon = nullptr;
}

void Bubble::SetIcon(const IconMaker& makeIcon) {
  BubbleIcon* icon = makeIcon(_previewParent.Get());
  // Tested before the old icon is disposed of, so a maker that gives none leaves the old picture
  // in place.
  if (!icon) return;
  if (_icon) _icon->DisposeAbility.Dispose();
  _icon = icon;
  // A world pose can't be kept under a bubble of no size.
  if (icon->Root()->Parent() != _previewParent.Get()) {
    icon->Root()->SetParent(_previewParent.Get(), _bubble->LocalScale().x > 0);
  }
}

void Bubble::OnLateUpdate() {
  // Most villagers wish for nothing: their bubbles are neither animated nor drawn.
  const bool shown = _bubble->LocalScale().x > 0;
  if (shown != _bubble->ActiveSelf()) _bubble->SetActive(shown);
  if (!shown) return;
  const engine::Ref<engine::Camera> camera = _sceneCameras ? _sceneCameras->MainCamera().Camera() : nullptr;
  Owner()->SetRotation(camera ? camera->Owner()->Rotation() : engine::quat(1, 0, 0, 0));
}

}  // namespace Village
