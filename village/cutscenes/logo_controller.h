#pragma once

#include "engine/container/services.h"
#include "engine/objects/component.h"
#include "ui/blur/logo_finished_signal.h"

namespace engine {
class Animator;
class Material;
class SignalBus;
}  // namespace engine
namespace Services {
class PostProcessingController;
}
namespace Sound {
class SoundManager;
}

namespace Village::Logo {

/// Shows the game's logo, sharp before a blurred picture of the village. LogoFinishedSignal tells when both have gone.
class LogoController : public engine::Component {
  REFLECTED(LogoController)
 public:
  static constexpr const char* BlurFloatParameterName = "_AlphaMultiplier";

  void PlayLogo();

 private:
  void Init();
  void ShowLogoAnimation();
  void HideLogoAnimation();
  void Unblur();
  void ReturnLogoToRoot();
  void Dispose() { Owner()->SetActive(false); }

  engine::Injected<Sound::SoundManager> _soundManager;
  engine::Injected<engine::SignalBus> _signals;
  engine::Ref<Services::PostProcessingController> _postProcessingController;
  engine::Ref<engine::SceneObject> _logoRoot;
  engine::Ref<engine::SceneObject> _logoInnerObject;  // what is seen; it hangs under the root between its shows
  engine::Ref<engine::Animator> _logoAnimator;
  // Seconds; the two delays count from the start.
  float _startHideAnimationDelay = 4;
  float _endHideAnimationDelay = 5;
  float _fadeOutBlurTime = 0.5f;

  engine::Ref<engine::Material> _currentMaterial;  // of the blurred picture
};

}  // namespace Village::Logo

namespace Village {

/// Lets a flight wait for the logo: {"await": "LogoLauncher:StartLogoScenario"}.
class LogoLauncher : public engine::Component {
  REFLECTED(LogoLauncher)
 public:
  void StartLogoScenario(engine::Action<> onComplete);

 private:
  void FinishLogoScenario(const Services::LogoFinishedSignal&);

  engine::Injected<engine::SignalBus> _signals;
  engine::Ref<Logo::LogoController> _logoController;

  engine::Action<> _completeCallback;
};

}  // namespace Village
