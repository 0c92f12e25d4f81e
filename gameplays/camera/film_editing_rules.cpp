/*
 * Picks one of several transitions for a step. Pick settles the simple cases itself: nothing to
 * choose from, a single entry, or no live camera to compare with. Otherwise PickCameraTransition
 * narrows the candidates stage by stage with the common filters and the exit rules of the
 * transition that started last, and chance decides among those left, with unused ones preferred.
 * The size of the last shot is kept from one pick to the next, as the filters compare against it.
 * What was picked after filtering is noted in the usage cache under the step's id.
 */
#include "gameplays/camera/film_editing_rules.h"

#include <cstdio>

#include "app/helpers/list_extensions.h"
#include "app/helpers/string_extensions.h"
#include "app/logging/debug_service.h"
#include "engine/core/approximately.h"
#include "gameplays/camera/camera_transition.h"
#include "gameplays/camera/main_camera_controller.h"
#include "gameplays/camera/storyboard_transitions_cache_holder.h"

namespace Kitchen::FilmEditing {
namespace {

using engine::Concat;

std::string Yellow(const std::string& text) {
  return App::StringExtensions::Color(text, {1, 0.92156863f, 0.015686275f, 1});
}
std::string Green(const std::string& text) {
  return App::StringExtensions::Color(text, {0, 1, 0, 1});
}
std::string Red(const std::string& text) {
  return App::StringExtensions::Color(text, {1, 0, 0, 1});
}
std::string Cyan(const std::string& text) {
  return App::StringExtensions::Color(text, {0, 1, 1, 1});
}
std::string CountOf(const FilmEditingRules::Transitions& list) {
  return Green(std::to_string(list.size()));
}
std::string NameOf(const KitchenCameraTransition* transition) {
  // Usage is recorded under this name, so two transitions whose owners share a name count as one.
  return transition ? transition->Owner()->Name() : "";
}

std::string StageHeading(const std::string& id, int stage, float priority) {
  char number[64];
  std::snprintf(number, sizeof number, "%.2f", priority);
  return Concat("Storyboard: ", Yellow(id), ", filters ", Cyan("#" + std::to_string(stage)),
                "  with priority = ", Cyan(number), ": ");
}

// Works on its own copy, so the caller's list keeps its empty entries.
FilmEditingRules::Transitions WithoutEmpty(FilmEditingRules::Transitions transitions) {
  std::erase(transitions, nullptr);
  return transitions;
}

}  // namespace

REFLECT(FilmEditingRules, Component, _debugService, _mainCameraController, _storyboardTransitionsCacheHolder,
        _commonCompareRules)

KitchenCameraTransition* FilmEditingRules::Pick(const std::string& id, const Transitions& transitions) {
  if (WithoutEmpty(transitions).empty()) {
    Log(Yellow(id) + " transitions.IsNullOrEmpty(), returned null");
    return nullptr;
  }
  // The check above found an entry that isn't empty, so a list of one holds exactly that entry.
  if (transitions.size() == 1) {
    Log(Yellow(id) + " transitions.Count == 1, returned transitions[0]");
    return SaveLastZoomFactor(transitions[0].Get());
  }
  if (!_mainCameraController->CurrentCameraBehavior()) {
    KitchenCameraTransition* first = SaveLastZoomFactor(PickRandomTransition(id, transitions));
    Log(Yellow(id) + " _exitCamera == null, returned transitions.GetRandomItem() = " + Green(NameOf(first)));
    return first;
  }
  KitchenCameraTransition* chosen = PickCameraTransition(id, transitions);
  _storyboardTransitionsCacheHolder->AddUsage(id, NameOf(chosen));
  return SaveLastZoomFactor(chosen);
}

KitchenCameraTransition* FilmEditingRules::PickCameraTransition(const std::string& id, const Transitions& transitions) {
  Log("Start pick " + Yellow(id) + " with total variants count = " + CountOf(transitions));
  // Pick has made sure that there is a current behaviour; calling this without that check would
  // dereference null.
  const AbstractVirtualCameraBehavior& exitCamera = *_mainCameraController->CurrentCameraBehavior();
  const std::vector<const GroupFilter*> groups = GroupsByPriority();
  Transitions candidates = WithoutEmpty(transitions);
  int stage = 0;
  for (auto group = groups.begin(); group != groups.end();) {
    const float priority = (*group)->Priority();
    // The stage filters a copy. The candidates stay as the previous stage left them, to fall back
    // on if nobody survives.
    Transitions survivors = candidates;
    do {
      std::erase_if(survivors, [&](const auto& candidate) {
        return (*group)->Filtered(*candidate, exitCamera, _lastTransitionLastCameraZoomFactor);
      });
    } while (++group != groups.end() && engine::Approximately((*group)->Priority(), priority));

    const std::string heading = StageHeading(id, ++stage, priority);
    if (survivors.empty()) {
      // The stage rejected everyone, so the choice is made among those that passed all earlier
      // stages. Later groups aren't asked any more: a smaller priority number therefore weighs
      // more.
      KitchenCameraTransition* any = PickRandomTransition(id, candidates);
      Log(heading + "filtered.IsNullOrEmpty(), returned one of previous iteration: " + Red(NameOf(any)) + " ");
      return any;
    }
    // A single survivor is taken even if it was used before, and the remaining stages are skipped
    // because they could only reject it.
    if (survivors.size() == 1) {
      Log(heading + "filtered.Count == 1, returned " + Red(NameOf(survivors[0].Get())));
      return survivors[0].Get();
    }
    std::string winners;
    for (const auto& survivor : survivors) winners += (winners.empty() ? "" : ", ") + NameOf(survivor.Get());
    Log(heading + "iteration completed with count " + CountOf(survivors) + "\nWinners: " + Green(winners));
    candidates = std::move(survivors);
  }
  KitchenCameraTransition* any = PickRandomTransition(id, candidates);
  Log(Concat("All filter ", Yellow(id), " passed with ", CountOf(candidates),
             " transitions, returned random one: ", Red(NameOf(any))));
  return any;
}

KitchenCameraTransition* FilmEditingRules::PickRandomTransition(const std::string& id, const Transitions& transitions) {
  Transitions candidates = WithoutEmpty(transitions);
  // The cache may have no entry for this id; then all candidates count as unused.
  if (const auto used = _storyboardTransitionsCacheHolder->GetAllUsages(id)) {
    Transitions fresh = candidates;
    std::erase_if(fresh, [&](const auto& one) { return std::ranges::count(*used, NameOf(one.Get())) > 0; });
    // Only the candidates passed in are looked at. If A and B are used and the filters left just A
    // and B, the record for this id is cleared, though C may not have had its turn yet, and both
    // can be drawn again.
    if (fresh.empty()) {
      _storyboardTransitionsCacheHolder->Reset(id);
    } else {
      candidates = std::move(fresh);
    }
  }
  return App::ListExtensions::GetRandomItem(candidates).Get();
}

void FilmEditingRules::SetExitRules(const GroupFilters& rules) {
  // The rules of the previous transition go out entirely; the lists don't add up over several
  // steps. The entries are references, and the transition goes on owning its filters.
  _exitCompareRules.clear();
  for (const auto& rule : rules) _exitCompareRules.emplace_back(rule.get());
}

std::vector<const GroupFilter*> FilmEditingRules::GroupsByPriority() const {
  std::vector<const GroupFilter*> groups;
  for (const auto& group : _commonCompareRules) groups.push_back(group.get());
  for (const auto& group : _exitCompareRules) groups.push_back(group.Get());
  // Empty entries must go before the sort, which calls Priority on each one.
  std::erase(groups, nullptr);
  // Ascending, so the smallest number is applied first. The sort is stable: at equal priority the
  // common groups stay ahead of the exit rules.
  std::ranges::stable_sort(groups, {}, &GroupFilter::Priority);
  return groups;
}

KitchenCameraTransition* FilmEditingRules::SaveLastZoomFactor(KitchenCameraTransition* chosen) {
  // A transition without a camera leaves the live shot as it was, so the remembered size stays
  // valid and mustn't be overwritten. The argument can't be null here.
  if (chosen->ContainsAnyCamera()) _lastTransitionLastCameraZoomFactor = chosen->LastCameraZoomFactor();
  return chosen;
}

void FilmEditingRules::Log(const std::string& message) const {
  _debugService->Log(FilmEditingRulesDebugTag, message, {0.52f, 0.37f, 1, 1});
}

}  // namespace Kitchen::FilmEditing
