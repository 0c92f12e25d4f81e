/*
 * Shows and hides parts of the interface in ways that can be combined. The instant switchers
 * finish inside the call; ScaleSwitcher and AlphaSwitcher gather their tweens in one sequence,
 * kept in _running; DelayedPageSwitcher and GroupPageSwitcher pass the call on to others. A
 * callback travels with its switch, so a newer switch has to end the older one and let its
 * callback run.
 */
#include "ui/animations/page_switchers.h"

#include <utility>

#include "app/helpers/fades.h"
#include "engine/data/codecs.h"
#include "ui/touch/abstract_touche_object.h"

namespace UI {

using engine::Action;
using engine::Sequence;
using engine::Tween;
using engine::vec3;

REFLECT(InstantSwitcher, DataObject)
REFLECT(ComponentSwitcher, InstantSwitcher, _colliders)
REFLECT(SetActiveSwitcher, InstantSwitcher, _roots)
REFLECT(ToucheObjectAvailabilitySwitcher, InstantSwitcher, _items)
REFLECT(ScaleSwitcher, DataObject, _scaleTransform, _scaleTransforms, _scaleShow, _scaleHide, _showTime, _hideTime,
        _showEase, _hideEase)
REFLECT(AlphaSwitcher, DataObject, _alphaShow, _alphaHide, _showTime, _hideTime)
REFLECT(SpriteAlphaSwitcher, AlphaSwitcher, _sprites)
REFLECT(TextAlphaSwitcher, AlphaSwitcher, _texts)
REFLECT(DelayedPageSwitcher, DataObject, _pageSwitcher, _delayForShow, _delayForHide)
REFLECT(GroupPageSwitcher, DataObject, _switchers)

void ComponentSwitcher::SwitchImmediate(bool state, Action<> callback) {
  for (const auto& collider : _colliders) {
    if (collider) collider->SetEnabled(state);
  }
  callback();
}

void SetActiveSwitcher::SwitchImmediate(bool state, Action<> callback) {
  for (const auto& root : _roots) {
    if (root) root->SetActive(state);
  }
  callback();
}

void ToucheObjectAvailabilitySwitcher::SwitchImmediate(bool state, Action<> callback) {
  for (const auto& item : _items) {
    if (item) item->SetAvailability(state);
  }
  callback();
}

void ScaleSwitcher::TakeSingle() {
  // This runs at every switch, so without the search the list would grow each time and one object
  // would get several tweens.
  const auto known = std::find(_scaleTransforms.begin(), _scaleTransforms.end(), _scaleTransform);
  if (_scaleTransform && known == _scaleTransforms.end()) _scaleTransforms.push_back(_scaleTransform);
}

void ScaleSwitcher::Switch(bool state, Action<> callback) {
  TakeSingle();
  const Sequence sequence = Sequence::Create();
  for (const auto& transform : _scaleTransforms) {
    if (!transform) continue;
    sequence.Insert(0, Tween::Scale(transform, state ? _scaleShow : _scaleHide, state ? _showTime : _hideTime)
                           .SetEase(state ? _showEase : _hideEase));
  }
  // The new sequence is in place before the old one is killed. Kill runs the old callback, and if
  // that starts another switch, it finds the new sequence in _running and can end it.
  std::exchange(_running, sequence.OnEnd(std::move(callback))).Kill();
}

void ScaleSwitcher::SwitchImmediate(bool state, Action<> callback) {
  TakeSingle();
  for (const auto& transform : _scaleTransforms) {
    if (transform) transform->SetLocalScale(vec3(state ? _scaleShow : _scaleHide));
  }
  // The scales are set by now, so the overtaken callback, which comes before the new one, already
  // sees the final state.
  _running.Kill();
  callback();
}

void AlphaSwitcher::Switch(bool state, Action<> callback) {
  const Sequence sequence = Sequence::Create();
  Fade(state ? _alphaShow : _alphaHide, state ? _showTime : _hideTime, sequence);
  std::exchange(_running, sequence.OnEnd(std::move(callback))).Kill();
}

void AlphaSwitcher::SwitchImmediate(bool state, Action<> callback) {
  // With time 0 and an empty sequence, Fade has to set the alpha itself and have nothing to
  // insert.
  Fade(state ? _alphaShow : _alphaHide, 0, {});
  _running.Kill();
  callback();
}

void SpriteAlphaSwitcher::Fade(float alpha, float time, const Sequence& sequence) {
  for (const auto& sprite : _sprites) {
    if (const Tween fade = App::SpriteRendererExtensions::SetAlpha(sprite, alpha, time)) sequence.Insert(0, fade);
  }
}

void TextAlphaSwitcher::Fade(float alpha, float time, const Sequence& sequence) {
  for (const auto& text : _texts) {
    if (!text) continue;
    if (const Tween fade = App::RichTextExtensions::SetAlpha(*text, alpha, time)) sequence.Insert(0, fade);
  }
}

void DelayedPageSwitcher::Switch(bool state, Action<> callback) {
  // _waiting holds a callback only during the delay; then it moves on to the inner switcher. If a
  // hide comes 0.2 s into a show delayed by 0.5 s, that show never reaches the inner switcher, and
  // its callback is called at 0.2 s.
  const Action<> overtaken = std::exchange(_waiting, std::move(callback));
  _delay.Kill();
  _delay =
      Tween::Call(state ? _delayForShow : _delayForHide,
                  {this, [this, state] { SwitchInner(&IPageSwitcher::Switch, state, std::exchange(_waiting, {})); }});
  // Last, as the callback may call Switch again and must find the new delay in place.
  overtaken();
}

void DelayedPageSwitcher::SwitchImmediate(bool state, Action<> callback) {
  const Action<> overtaken = std::exchange(_waiting, {});
  _delay.Kill();
  // The inner switch gets no callback, so that the overtaken one can come before the new one.
  SwitchInner(&IPageSwitcher::SwitchImmediate, state, {});
  overtaken();
  callback();
}

void DelayedPageSwitcher::SwitchInner(void (IPageSwitcher::*how)(bool, Action<>), bool state, Action<> callback) {
  if (!_pageSwitcher) return callback();
  (_pageSwitcher.get()->*how)(state, std::move(callback));
}

void GroupPageSwitcher::Switch(bool state, Action<> callback) {
  // Without switchers nobody would count down to 0.
  if (_switchers.empty()) return callback();
  // Shared, as the switchers may finish long after this returns. With three of them it goes from 3
  // to 0, and the last one calls back. Each switch has a counter of its own, so an overtaken one
  // doesn't disturb it.
  const auto left = std::make_shared<std::size_t>(_switchers.size());
  const Action<> one{this, [left, callback] {
                       if (--*left == 0) callback();
                     }};
  for (const auto& switcher : _switchers) switcher->Switch(state, one);
}

void GroupPageSwitcher::SwitchImmediate(bool state, Action<> callback) {
  for (const auto& switcher : _switchers) switcher->SwitchImmediate(state, {});
  callback();
}

}  // namespace UI
