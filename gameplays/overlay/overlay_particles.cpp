/*
 * Plays the overlay's effects: stars and confetti start together with their sound, while the grill
 * smoke is started and cleared without one. The anchors are tied to the UI camera once, when the
 * component is created.
 */
#include "gameplays/overlay/overlay_particles.h"

#include "app/scenes/scene_cameras.h"
#include "engine/data/codecs.h"
#include "engine/drawing/camera.h"
#include "engine/effects/particles.h"
#include "engine/toolkit2d/camera_anchor.h"
#include "sound/station/universal_sfx_handler.h"

namespace Kitchen::Overlay {

// The list names the four public methods beside the fields, so renaming one of them means changing
// it here too.
REFLECT(OverlayParticles, Component, _sceneCameras, _gratsStarsFx, _grillSmokeFx, _confettiFx, _anchors, _sfxHandler,
        PlayGratsParticles, PlayConfettiFx, PlayGrillSmokeParticles, StopGrillSmokeParticles)

void OverlayParticles::OnCreate() {
  for (const auto& anchor : _anchors) anchor->SetAnchorCamera(_sceneCameras->UiCamera().Camera());
}

void OverlayParticles::PlayGratsParticles() {
  _sfxHandler->PlaySFX("Stars");
  for (const auto& stars : _gratsStarsFx) stars->Play();
}

void OverlayParticles::PlayConfettiFx() {
  _sfxHandler->PlaySFX("Confetti");
  for (const auto& confetti : _confettiFx) confetti->Play();
}

void OverlayParticles::PlayGrillSmokeParticles() {
  _grillSmokeFx->Play();
}

void OverlayParticles::StopGrillSmokeParticles() {
  _grillSmokeFx->StopAndClear();
}

}  // namespace Kitchen::Overlay
