/*
 * Salts the sauce with two clips of one rig, the shaking and the leaving. Init must come first, as
 * it hands over the salt cellar that the later events use. StartAdding and Hide each trigger a
 * clip, whose events come back to play effects, move the camera and report the end. Both ends
 * arrive in End, and _ended tells FinishHide whether it still has to wait.
 */
#include "kitchen/stations/hot/sauce/add/salt.h"

#include "engine/animation/animator.h"
#include "engine/data/codecs.h"
#include "engine/effects/particles.h"
#include "engine/objects/scene_object.h"
#include "gameplays/animation/universal_animator_handler.h"
#include "gameplays/input/i_input_item.h"
#include "sound/players/sauce_players.h"

namespace Kitchen::SceneParts::HotProcessing::Sauce {

using engine::Action;

REFLECT(Saltcellar, Component, _moveWp, _contentRoot, _inputItem, _particleSystem)
REFLECT(SaltingAnimation, AddingRig, _player)

void Saltcellar::Prepare() {
  _moveWp->SetParent(Owner(), false);  // the rig may still have it from an earlier sauce
  Owner()->SetActive(true);
}

void Saltcellar::PlayFx() {
  if (_particleSystem) _particleSystem->Play();
}

void SaltingAnimation::OnCreate() {
  _animatorHandler->Init({{"EndAnimation", {this, &Self::End}},
                          {"PlaySpiceFx", {this, &Self::PlaySpiceFx}},
                          {"MoveCamera", {this, [this] { Action<>{_moveCamera}(); }}}});
}

void SaltingAnimation::Init(engine::Ref<Saltcellar> saltcellar) {
  _player->Init();
  _sfxHandler->PlaySFX(Sound::SaltingSfxPlayer::Pick);
  _saltcellar = saltcellar;
}

void SaltingAnimation::StartAdding(Action<> onEndAdding) {
  Owner()->SetActive(true);
  _onEndAdding = std::move(onEndAdding);
  // Cleared before the trigger, so that the end of an earlier clip is not taken for the end of
  // this one.
  _ended = false;
  _animator->SetTrigger(TAdd);
}

void SaltingAnimation::Hide(Action<> onMoveCamera) {
  _moveCamera = std::move(onMoveCamera);
  _ended = false;
  _animator->SetTrigger(TOut);
}

void SaltingAnimation::FinishHide(Action<> onEnd) {
  _onEndAdding = onEnd;
  // If End came first, it has already run its callback, so this one is called now; otherwise End
  // calls it later.
  if (_ended) onEnd();
}

void SaltingAnimation::Dispose() {
  PutAway();
  _saltcellar->Owner()->SetActive(false);
}

void SaltingAnimation::PlaySpiceFx() {
  _sfxHandler->PlaySFX(Sound::SaltingSfxPlayer::Salting);
  _saltcellar->PlayFx();
}

void SaltingAnimation::End() {
  // Set before the callback: if that calls Hide, the flag Hide clears must stay cleared.
  _ended = true;
  Action<>{_onEndAdding}();
}

}  // namespace Kitchen::SceneParts::HotProcessing::Sauce
