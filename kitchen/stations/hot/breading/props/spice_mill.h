/*
 * Holds the parts of a spice mill: waypoints for one plate, a view that turns the head, and a
 * component that moves the whole and passes Animate on to the view. The expected order is Init,
 * Show, Animate, Hide. Each step after Init takes a callback, from which the next can be started.
 */
#pragma once

#include "engine/objects/scene_object.h"
#include "kitchen/stations/hot/breading/i_spice_mill.h"

namespace engine {
class ImpulseSource;
class Particles;
}  // namespace engine
namespace Sound {
class UniversalSFXHandler;
}

/// The mill's way at one plate.
struct SpiceMillAnimationSettings {
  REFLECTED_RECORD(SpiceMillAnimationSettings)
  using Waypoint = engine::Ref<engine::SceneObject>;

  // Has to be spelled out, as the constructor below suppresses the implicit one, and the component
  // holds an empty record until Init.
  SpiceMillAnimationSettings() = default;
  SpiceMillAnimationSettings(Waypoint start, Waypoint show, Waypoint hide)
      : _startWP(start), _showWP(show), _hideWP(hide) {}

  Waypoint StartWp() const { return _startWP; }
  Waypoint ShowWp() const { return _showWP; }
  // Without a place of its own to leave for, the mill goes back to where it came from.
  Waypoint HideWp() const { return _hideWP ? _hideWP : _startWP; }

 private:
  Waypoint _startWP, _showWP, _hideWP;
};

namespace Kitchen::Burgers::SceneParts::HotProcessing::Common::SpiceMill {

/// The mill's head, and what falls out while it turns.
class SpiceMillAnimationView : public engine::Component {
  REFLECTED(SpiceMillAnimationView)
 public:
  // These three set the length of Animate: 3 * (1 + 0.3) = 3.9 seconds, as the last turn is
  // followed by a pause too.
  static constexpr int RotateCount = 3;
  static constexpr float RotateSeconds = 1;
  static constexpr float DelayBetweenRotates = 0.3f;

  void Animate(engine::Action<> onComplete);

 private:
  void StartTurn();

  engine::Ref<engine::SceneObject> _rotatePart;
  engine::Ref<engine::Particles> _spiceParticles;
  engine::Ref<engine::ImpulseSource> _impulseSource;
  engine::Ref<Sound::UniversalSFXHandler> _sfxHandler;
};

class SpiceMillAnimationObject : public engine::Component, public ISpiceMill {
  REFLECTED(SpiceMillAnimationObject)
 public:
  void Init(const SpiceMillAnimationSettings& settings) override;
  void Show(engine::Action<> onComplete) override;
  void Animate(engine::Action<> onComplete) override { _spiceMillAnimationView->Animate(std::move(onComplete)); }
  void Hide(engine::Action<> onComplete) override;
  const Gameplays::Swipe::SwipeGameplayComponentsSettings& SwipeGameplayComponentsSettings() const override {
    // A reference into this component, valid only as long as the component lives.
    return _swipeGameplayComponentsSettings;
  }

 private:
  void SetShown(bool shown);

  engine::Ref<SpiceMillAnimationView> _spiceMillAnimationView;
  Gameplays::Swipe::SwipeGameplayComponentsSettings _swipeGameplayComponentsSettings;

  // A copy made by Init; Show and Hide read their waypoints from it.
  SpiceMillAnimationSettings _settings;
};

}  // namespace Kitchen::Burgers::SceneParts::HotProcessing::Common::SpiceMill
