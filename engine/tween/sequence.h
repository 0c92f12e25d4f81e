#pragma once

#include "engine/tween/tween.h"

namespace engine {

/// Tweens, waits and calls one after another. It starts at the next tween update after it was made, and an empty one
/// ends there. Each member reads its start value when its turn comes. What a callback starts runs beside the sequence,
/// not inside it. An ease on the whole sequence makes members linear that have none of their own.
///
///     Sequence::Create()
///         .Append(Tween::Jump(_bun, _plate->Position(), 0.2f, 1, 0.6f))
///         .Join(Tween::Rotate(_bun, vec3(0), 0.6f))
///         .AppendInterval(0.2f)
///         .AppendCallback({this, [this] { Squash(); }})
///         .OnComplete(onComplete);
class Sequence : public TweenOptions<Sequence> {
 public:
  Sequence() = default;  // none
  static Sequence Create();

  // Members are whole tweens or sequences with their options set; a tween that has ended adds nothing.
  const Sequence& Append(const Tween& tween) const;
  /// Together with whatever was added last.
  const Sequence& Join(const Tween& tween) const;
  const Sequence& Insert(float seconds, const Tween& tween) const;
  const Sequence& AppendInterval(float seconds) const;
  const Sequence& AppendCallback(Action<> call) const;
  const Sequence& InsertCallback(float seconds, Action<> call) const;

  /// Seconds from its start to the end of its last member so far, for one loop.
  float Length() const;

 private:
  friend class Tween;
};

}  // namespace engine
