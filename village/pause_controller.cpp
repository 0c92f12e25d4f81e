/*
 * Stops and restarts the village's motion when the pause and resume signals arrive on the signal
 * bus. Both end in SetAll, which hands one flag, true for running, to a step for each kind of
 * moving thing. Apart from the tweens, the steps search the current world anew at each call, so no
 * list of paused objects is kept between the two signals.
 */
#include "village/pause_controller.h"

#include "engine/animation/animator.h"
#include "engine/behavior/behavior_tree.h"
#include "engine/container/signal_bus.h"
#include "engine/data/codecs.h"
#include "engine/effects/particles.h"
#include "engine/tween/tweens.h"
#include "ui/animations/animation_element.h"
#include "village/decor/jumping_balls.h"

namespace Village {

using engine::Action;
using engine::World;

REFLECT(PauseController, Component, _signals, PauseAll, ResumeAll)

void PauseController::OnEnable() {
  _signals->Subscribe(Action{this, &PauseController::OnPauseSignal});
  _signals->Subscribe(Action{this, &PauseController::OnResumeSignal});
}

void PauseController::OnDisable() {
  // These must name the same object and methods as in OnEnable, or the subscriptions would stay
  // behind.
  _signals->Unsubscribe(Action{this, &PauseController::OnPauseSignal});
  _signals->Unsubscribe(Action{this, &PauseController::OnResumeSignal});
}

void PauseController::SetAll(bool state) {
  ParticleSystemsState(state);
  AnimationsState(state);
  TweensState(state);
  BehaviorTreesState(state);
  JumpingBallsState(state);
  SetUIState(state);  // after the tweens, so that its own ones run
}

void PauseController::ParticleSystemsState(bool state) {
  for (engine::Particles* particles : World::Current().FindAll<engine::Particles>()) {
    if (!state) {
      particles->StopAndClear();
    } else if (particles->PlaysWhenCreated()) {
      // Effects that are started from code stay off after a pause, since nothing here records
      // whether they were running.
      particles->Play();
    }
  }
}

void PauseController::AnimationsState(bool state) {
  for (engine::Animator* animator : World::Current().FindAll<engine::Animator>()) animator->SetEnabled(state);
}

void PauseController::TweensState(bool state) {
  // No search of the scene here: the tween engine is paused or resumed as a whole.
  state ? engine::Tweens::ResumeAll() : engine::Tweens::PauseAll();
}

void PauseController::BehaviorTreesState(bool state) {
  for (auto* tree : World::Current().FindAll<engine::Behavior::BehaviorTree>()) tree->SetEnabled(state);
}

void PauseController::JumpingBallsState(bool state) {
  for (JumpingBalls* balls : World::Current().FindAll<JumpingBalls>()) balls->SetEnabled(state);
}

void PauseController::SetUIState(bool state) {
  for (UI::ShowHideElement* element : World::Current().FindAll<UI::ShowHideElement>()) {
    state ? element->Show({}) : element->Hide({});
  }
}

}  // namespace Village
