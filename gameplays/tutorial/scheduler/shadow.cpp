/*
 * Fades the sheet with a single tween and keeps its collider and events in step.
 */
#include "gameplays/tutorial/scheduler/shadow.h"

#include "app/helpers/fades.h"
#include "engine/data/codecs.h"
#include "engine/physics/collider.h"

namespace Gameplays::Tutorial {

REFLECT(Shadow, Component, _showAlpha, _sprite, _collider)

void Shadow::Show() {
  Fade(_showAlpha);
  // Must follow Fade: cutting a running Hide short runs its finish, which switches the collider
  // off.
  _collider->SetEnabled(true);
  OnShow();
}

void Shadow::Hide(engine::Action<> callback) {
  const auto finish = [this, callback] {
    if (_collider) _collider->SetEnabled(false);
    callback();
    OnHide();
  };
  Fade(0, {this, finish});
}

void Shadow::Fade(float alpha, engine::Action<> onEnd) {
  _tween.Kill();
  _tween = App::SpriteRendererExtensions::SetAlpha(_sprite, alpha, 0.2f).OnEnd(std::move(onEnd));
}

}  // namespace Gameplays::Tutorial
