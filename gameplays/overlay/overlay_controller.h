#pragma once

#include "gameplays/overlay/camera_effects.h"
#include "gameplays/overlay/cinematic_bars_controller.h"
#include "gameplays/overlay/lined_tips.h"
#include "gameplays/overlay/masked_shadow.h"
#include "gameplays/overlay/overlay_particles.h"
#include "ui/animations/project_ui_controller.h"

namespace Kitchen::Overlay {

/// The flat layer over the kitchen, through which steps, mini-games and stations reach all that lies on it.
class OverlayController : public engine::Component {
  REFLECTED(OverlayController)
 public:
  engine::Ref<ILinedTips> LinedTips() const { return _linedTips; }
  engine::Ref<Overlay::OverlayParticles> OverlayParticles() const { return _overlayParticles; }
  engine::Ref<Overlay::MaskedShadow> MaskedShadow() const { return _maskedShadow; }
  engine::Ref<AbstractCameraEffect> BlackScreen() const { return _blackScreen; }
  engine::Ref<AbstractCameraEffect> WhiteScreen() const { return _whiteScreen; }
  engine::Ref<Overlay::CinematicBarsController> CinematicBarsController() const { return _cinematicBarsController; }
  engine::Ref<UI::ProjectUIController> UIController() const { return _uiController; }

  /// The point of the overlay that lies over something in the kitchen.
  engine::vec2 WorldToOverlayPosition(engine::Ref<engine::SceneObject> waypoint) const;

 private:
  engine::Injected<App::SceneCameras> _sceneCameras;
  engine::Ref<ILinedTips> _linedTips;
  engine::Ref<Overlay::OverlayParticles> _overlayParticles;
  engine::Ref<Overlay::MaskedShadow> _maskedShadow;
  engine::Ref<AbstractCameraEffect> _blackScreen, _whiteScreen;
  engine::Ref<Overlay::CinematicBarsController> _cinematicBarsController;
  engine::Ref<UI::ProjectUIController> _uiController;  // carries the back button
};

}  // namespace Kitchen::Overlay
