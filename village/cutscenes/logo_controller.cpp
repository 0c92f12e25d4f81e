/*
 * Shows a logo over a blurred picture, hides it, fades the blur and then fires a signal. PlayLogo
 * sets off the whole course with two delayed calls, so it returns long before the end.
 * LogoLauncher wraps this in a single callback, by listening for the signal while its logo plays.
 */
#include "village/cutscenes/logo_controller.h"

#include "engine/animation/animator.h"
#include "engine/container/signal_bus.h"
#include "engine/data/codecs.h"
#include "engine/tween/sequence.h"
#include "sound/sound_manager.h"
#include "ui/blur/post_processing_controller.h"

namespace Village::Logo {

using engine::Tween;

REFLECT(LogoController, Component, _soundManager, _signals, _postProcessingController, _logoRoot, _logoInnerObject,
        _logoAnimator, _startHideAnimationDelay, _endHideAnimationDelay, _fadeOutBlurTime, PlayLogo)

void LogoController::PlayLogo() {
  Init();
  _postProcessingController->CreatePostProcessing();
  ShowLogoAnimation();
  // With the defaults the hiding starts at 4 seconds, the blur fades from 5, and the object goes
  // off at 5.5.
  Tween::Call(_startHideAnimationDelay, {this, &LogoController::HideLogoAnimation});
  Tween::Call(_endHideAnimationDelay, {this, &LogoController::Unblur});
  _soundManager->PlaySfx("s_Common.Intro");
}

void LogoController::Init() {
  _currentMaterial = _postProcessingController->Settings().PostEffectMaterial();
  Owner()->SetActive(true);
}

void LogoController::ShowLogoAnimation() {
  _postProcessingController->SetNonProcessedObject(&*_logoInnerObject);
}

void LogoController::HideLogoAnimation() {
  _logoAnimator->SetTrigger("t_hide");
}

void LogoController::Unblur() {
  ReturnLogoToRoot();
  const auto setAlpha = [this](float alpha) { _currentMaterial->SetFloat(BlurFloatParameterName, alpha); };
  // The getter is a constant 1, so the fade starts there whatever the material holds. The object
  // is off before the signal goes out.
  engine::Sequence::Create()
      .Append(Tween::Value(
          this, [] { return 1.0f; }, setAlpha, 0, _fadeOutBlurTime))
      .AppendCallback({this, &LogoController::Dispose})
      .OnComplete({this, [this] { _signals->Fire<Services::LogoFinishedSignal>(); }});
}

void LogoController::ReturnLogoToRoot() {
  _logoInnerObject->SetParent(&*_logoRoot);
  _logoInnerObject->SetLayerRecursively(_logoRoot->Layer());
}

}  // namespace Village::Logo

namespace Village {

REFLECT(LogoLauncher, Component, _signals, _logoController, StartLogoScenario)

void LogoLauncher::StartLogoScenario(engine::Action<> onComplete) {
  _completeCallback = std::move(onComplete);
  // Subscribed before the start, so the signal cannot be missed.
  _signals->Subscribe(engine::Action{this, &LogoLauncher::FinishLogoScenario});
  _logoController->PlayLogo();
}

void LogoLauncher::FinishLogoScenario(const Services::LogoFinishedSignal&) {
  _signals->Unsubscribe(engine::Action{this, &LogoLauncher::FinishLogoScenario});
  // The member is emptied before the call, so the callback may start a new scenario without losing
  // what that one stores.
  std::exchange(_completeCallback, nullptr)();
}

}  // namespace Village
