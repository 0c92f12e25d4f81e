/*
 * Draws a small status overlay on the kitchen scene and lets its button freeze time. KitchenDevUi
 * supplies three getters, and the overlay calls them whenever it is refreshed, so it stores no
 * values itself. Changes of the story board or of the project settings lead to
 * KitchenDevUi::Refresh, which first decides whether the overlay is seen and then renews its
 * texts.
 */
#include "debug/kitchen/kitchen_dev_ui.h"

#include "app/loading/level_changer.h"
#include "app/settings/project_settings_provider.h"
#include "debug/construction/construction_elements.h"
#include "debug/panel/debug_texts.h"
#include "debug/village/debug_widgets.h"
#include "engine/core/time.h"
#include "engine/data/codecs.h"
#include "engine/text/text.h"
#include "kitchen/core/kitchen_scene_controller.h"
#include "kitchen/core/kitchen_state_machine.h"
#include "ui/popups/popup_manager.h"

namespace DEV::Kitchen {

REFLECT(DebugOverlay, Component, _higherLable, _lowerLable, _ratioLable, _debugButton, _levelChanger, _popupManager)
REFLECT(KitchenDevUi, Component, _stateMachine, _sceneController, _provider, _constructionDebug, _debugOverlay)

void DebugOverlay::Init(TextGetter higher, TextGetter lower, TextGetter ratio) {
  // The getters are stored before anything can call Refresh, which runs them without testing for
  // an empty function.
  GetHigherLableText = std::move(higher);
  GetLowerLableText = std::move(lower);
  GetRatioLableText = std::move(ratio);
  _debugButton->Init({this, &DebugOverlay::SwitchPausedState});
  // Popups and the load screen move in game time: in a frozen game they would never come or go.
  _levelChanger->OnLoadScreenShow += engine::Action{this, &DebugOverlay::Resume};
  _popupManager->OnPopupShow += {this, [this](UI::PopupId) { Resume(); }};
  Refresh();
}

void DebugOverlay::Refresh() {
  _higherLable->SetText(GetHigherLableText());
  _lowerLable->SetText(GetLowerLableText());
  _ratioLable->SetText(GetRatioLableText());
}

// Refreshes too, so a press of the button also brings the texts up to date.
void DebugOverlay::SwitchPausedState() {
  _isPaused = !_isPaused;
  engine::Time::SetScale(_isPaused ? 0 : 1);
  Refresh();
}

// Touches the time scale only if this overlay had frozen the game. A popup opened in a running
// game therefore leaves a scale set elsewhere alone, and repeated calls do nothing. OnDisable
// comes here as well, so hiding the overlay can't leave the game frozen without a button to free
// it.
void DebugOverlay::Resume() {
  if (std::exchange(_isPaused, false)) engine::Time::SetScale(1);
}

void KitchenDevUi::OnStart() {
  // The holder is asked only when there is a recipe; until then the text is the name of None.
  const auto burger = [this] {
    return engine::EnumName(_sceneController->HasRecipe() ? _sceneController->RecipeHolder().BurgerId()
                                                          : App::BurgerId::None);
  };
  // The ratio is a fraction: 0.25 becomes 25 and is shown as "25%".
  _debugOverlay->Init([this] { return _stateMachine->CurrentStoryBoardName(); }, burger,
                      [this] { return Debug::Fixed(_provider->GetProjectData()->InteractiveRatio() * 100, 0) + "%"; });

  // Set before the subscriptions and the routine, because Refresh reads it without a null test.
  _element = &_constructionDebug->GetConstructionElement<Debug::ProjectSettingsConstructionElement>();
  const auto refresh = [this](const auto&) { Refresh(); };
  _element->OnOverrideStateChanged += {this, refresh};
  _element->OnOverrideInteractiveRatioChanged += {this, refresh};
  _element->OnOverlayStateChanged += {this, refresh};
  _stateMachine->OnChangeStoryBoard += {this, refresh};
  engine::Routines::Start(this, RefreshSoon());
}

// The first refresh is put off a little after OnStart instead of running inside it. The wait is in
// real seconds, not in the scaled time that the pause button stops.
engine::Routine KitchenDevUi::RefreshSoon() {
  co_await engine::Wait::RealSeconds(0.01f);
  Refresh();
}

void KitchenDevUi::Refresh() {
  // Both the override and the overlay switch must be on. With the override off, the overlay stays
  // hidden whatever the project data says.
  const bool wanted = _element->OverrideEnabled() && _provider->GetProjectData()->IsOverlayEnabled();
  _debugOverlay->Owner()->SetActive(wanted);
  if (wanted) _debugOverlay->Refresh();
}

}  // namespace DEV::Kitchen
