/*
 * Converts the world position of a scene object into a point of the UI through the scene's
 * cameras, and registers the parts that the overlay hands out.
 */
#include "gameplays/overlay/overlay_controller.h"

#include "app/scenes/scene_cameras.h"
#include "engine/data/codecs.h"

namespace Kitchen::Overlay {

REFLECT(OverlayController, Component, _sceneCameras, _linedTips, _overlayParticles, _maskedShadow, _blackScreen,
        _whiteScreen, _cinematicBarsController, _uiController)

engine::vec2 OverlayController::WorldToOverlayPosition(engine::Ref<engine::SceneObject> waypoint) const {
  return _sceneCameras->WorldToUi(waypoint->Position());
}

}  // namespace Kitchen::Overlay
