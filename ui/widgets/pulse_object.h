#pragma once

#include "engine/toolkit2d/ui_item.h"
#include "engine/tween/tween.h"

namespace UI {

/// Makes its object breathe, to draw a child's eye to it. While a finger holds it, it keeps still.
class PulseObject : public engine::Component {
  REFLECTED(PulseObject)
 public:
  void PulseStart();
  void PulseStart(float delay);
  void PulseStop();
  bool IsTweening() const { return _isTweening; }

 protected:
  void OnCreate() override { _startScale = Owner()->LocalScale(); }
  void OnEnable() override;
  void OnDisable() override;
  void OnStart() override;
  void OnDestroy() override { _tween.Kill(); }

 private:
  void Pause() { _tween.Pause(); }
  void Resume() { _tween.Resume(); }

  float _finishScale = 1.1f;  // at the top of a pulse, whatever the object's own scale
  float _time = 0.8f;         // to get there
  engine::Ease _easeType = engine::Ease::InOutSine;
  float _startDelay = 0;
  float _delayBetweenPulse = 0;
  int _loopsCount = engine::kEndless;
  bool _autoStart = true;
  engine::Ref<engine::UiItem> _uiItem;

  engine::vec3 _startScale{1};
  engine::Tween _tween;
  bool _isTweening = false;
};

/// Turns a little wheel while something loads.
class IconLoadRotation : public engine::Component {
  REFLECTED(IconLoadRotation)
 protected:
  void OnEnable() override;
  void OnDisable() override;
};

}  // namespace UI
