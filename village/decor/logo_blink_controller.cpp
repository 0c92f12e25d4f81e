/*
 * Runs two independent loops on a glint: a sequence that moves it between two points, and colour
 * changes that each start the next on arrival. The first is endless in itself, the second goes on
 * because ChangeColor is called again at its end.
 */
#include "village/decor/logo_blink_controller.h"

#include "app/helpers/list_extensions.h"
#include "engine/data/codecs.h"
#include "engine/drawing/sprite_renderer.h"
#include "engine/tween/tweens.h"

namespace Village {

using engine::Tween;

REFLECT(LogoBlinkController, Component, _blink, _startWP, _endWP, _blinkSprite, _colors)

void LogoBlinkController::OnStart() {
  engine::SpriteRenderer* sprite = _blinkSprite.Get();
  _blink->SetLocalPosition(_startWP->LocalPosition());
  Tween::Value(
      sprite, [sprite] { return sprite->Alpha(); }, [sprite](float alpha) { sprite->SetAlpha(alpha); }, 1, 0.2f);
  ChangeColor();
  // The move back takes no time, so only the sweep is seen. The pause is drawn once, when the
  // sequence is built: a draw of 3 makes each round 4.8 seconds.
  _sequence = engine::Sequence::Create()
                  .Append(Tween::MoveLocal(_blink, _endWP->LocalPosition(), 1.8f))
                  .Append(Tween::MoveLocal(_blink, _startWP->LocalPosition(), 0))
                  .AppendInterval(engine::RandomFloat(2, 5))
                  .SetLoops(engine::kEndless);
}

void LogoBlinkController::ChangeColor() {
  engine::SpriteRenderer* sprite = _blinkSprite.Get();
  std::vector<engine::Color> others = _colors;
  // The present colour is left out so that each change shows; _colors therefore needs at least one
  // other.
  std::erase(others, sprite->GetColor());
  const engine::Color next = App::ListExtensions::GetRandomItem(others);
  const auto arrived = [this, next] {
    _blinkSprite->SetColor(next);  // to the last bit, or it might be picked again
    ChangeColor();
  };
  Tween::Value(
      sprite, [sprite] { return sprite->GetColor(); },
      [sprite](const engine::Color& color) { sprite->SetColor(color); }, next, 1.2f)
      .OnComplete({this, arrived});
}

void LogoBlinkController::OnDestroy() {
  _sequence.Kill();
  // The fade and the colour changes run on the sprite, so ending the sequence does not stop them.
  if (_blinkSprite) engine::Tweens::Kill(_blinkSprite.Get());
}

}  // namespace Village
