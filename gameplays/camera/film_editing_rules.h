#pragma once

#include <string>
#include <vector>

#include "gameplays/camera/compare_rules.h"

namespace App {
class IDebugService;
}

namespace Kitchen {
class MainCameraController;
class StoryboardTransitionsCacheHolder;
}  // namespace Kitchen

namespace Kitchen::FilmEditing {

/// Chooses how a step is filmed: it avoids cuts that look bad after the live shot, and lets all ways have their turn.
class FilmEditingRules : public engine::Component {
  REFLECTED(FilmEditingRules)
 public:
  static constexpr const char* FilmEditingRulesDebugTag = "[FIED]";
  using Transitions = std::vector<engine::Ref<KitchenCameraTransition>>;

  /// None when there is nothing to choose from.
  KitchenCameraTransition* Pick(const std::string& id, const Transitions& transitions);
  /// By chance alone, among those not yet used for this id; when all were, it starts over.
  KitchenCameraTransition* PickRandomTransition(const std::string& id, const Transitions& transitions);
  /// Those of the transition that started last.
  void SetExitRules(const GroupFilters& rules);

 private:
  KitchenCameraTransition* PickCameraTransition(const std::string& id, const Transitions& transitions);
  std::vector<const GroupFilter*> GroupsByPriority() const;
  KitchenCameraTransition* SaveLastZoomFactor(KitchenCameraTransition* chosen);
  void Log(const std::string& message) const;

  engine::Injected<App::IDebugService> _debugService;
  engine::Injected<MainCameraController> _mainCameraController;
  engine::Injected<StoryboardTransitionsCacheHolder> _storyboardTransitionsCacheHolder;
  GroupFilters _commonCompareRules;

  std::vector<engine::Ref<GroupFilter>> _exitCompareRules;
  CameraZoomFactor _lastTransitionLastCameraZoomFactor = CameraZoomFactor::X0_;
};

}  // namespace Kitchen::FilmEditing
