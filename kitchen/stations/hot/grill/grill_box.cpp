/*
 * Animates the grill being switched on and heated up. SwitcherOnAnimation turns the knob and the
 * needle; HeatOnAnimation lights the fire, starts its sounds and lets coals and metal glow through
 * GlowUp. Each runs its callback when one chosen tween ends, which need not be the last to finish.
 */
#include "kitchen/stations/hot/grill/grill_box.h"

#include "engine/data/codecs.h"
#include "engine/drawing/material.h"
#include "engine/drawing/renderer.h"
#include "engine/effects/particles.h"
#include "engine/tween/sequence.h"
#include "gameplays/drag_n_drop/drag_object.h"
#include "kitchen/core/kitchen_scene_controller.h"
#include "sound/players/grill_players.h"
#include "sound/station/universal_sfx_handler.h"

namespace Kitchen::SceneParts::HotProcessing {

using engine::Action;
using engine::Ease;
using engine::Ref;
using engine::Sequence;
using engine::Tween;

REFLECT(GrillBox, Component, _sceneController, _grillInputItem, _grillSwitcherInputItem, _switcher, _hotIndicator,
        _grillHotMetal, _grillHotCoals, _fireFx, _placeProductsDragPlane, _placeProductsDropTarget, _sfxHandler)

void GrillBox::SwitcherOnAnimation(Action<> endCallback) {
  _sfxHandler->PlaySFX(Sound::GrillBoxSFXPlayer::TurnOn);
  // The callback comes with the end of the knob's turn at 0.7 s, while the needle goes on until
  // 5.75 s.
  Tween::Spin(_switcher, {0, 0, 45}, 0.7f).SetEase(Ease::OutBack).OnComplete(std::move(endCallback));
  Sequence::Create()
      .AppendInterval(0.25f)
      .Append(Tween::Spin(_hotIndicator, {0, 45, 0}, 0.5f).SetEase(Ease::OutBack))
      .Append(Tween::Spin(_hotIndicator, {0, 180, 0}, 5).SetEase(Ease::InOutSine));
}

void GrillBox::HeatOnAnimation(Action<> endCallback) {
  using Sounds = Sound::GrillBoxSFXPlayer;
  _fireFx->Play();
  _sfxHandler->PlaySFX(Sounds::FlamesOn);
  _sfxHandler->PlaySFX(Sounds::GrillLoop);
  GlowUp({_grillHotCoals}, 4);
  // The metal starts a second after the coals and is done at 6 s, two seconds after them. So the
  // callback waits for the slower of the two.
  GlowUp(_grillHotMetal, 5).SetDelay(1).OnComplete(std::move(endCallback));
  // The loop has no end of its own here, so it is stopped when the next step begins.
  _sceneController->CommonSwitcher().AddSwitcher(
      {Storyboards::BaseSwitcher::AtNextStep(), {this, [this] { _sfxHandler->StopSFX(Sounds::GrillLoop); }}});
}

Tween GrillBox::GlowUp(std::vector<Ref<engine::MeshRenderer>> renderers, float seconds) {
  static const engine::ShaderValueId Alpha = "_Alpha";
  // The list is captured by value, since the tween goes on after GlowUp has returned.
  const auto glow = [renderers](float heat) {
    // Each renderer's own material is changed, so that others sharing the material don't glow too.
    for (const auto& renderer : renderers) renderer->OwnMaterial().SetFloat(Alpha, heat);
  };
  return Tween::Value(
             this, [] { return 0.0f; }, glow, 1, seconds)
      .SetEase(Ease::Linear);
}

}  // namespace Kitchen::SceneParts::HotProcessing
