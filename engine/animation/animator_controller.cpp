/*
 * Turns a controller's data, which refers to things by name, into the indices that the animator
 * works with. OnLoaded lists the parameters first, because the states and conditions are checked
 * against them, then tidies the states and last builds the steps. Names that lead nowhere are
 * warned of here, so that playing can go on without checks of its own.
 */
#include "engine/animation/animator_controller.h"

#include <algorithm>
#include <charconv>

#include "engine/animation/animator.h"
#include "engine/data/codecs.h"

namespace engine {

REFLECT(AnimatorMixedClip, void, at, clip)
REFLECT(AnimatorState, void, name, clip, next, blend, speedBy, offsetBy, mixBy, clips)
REFLECT(AnimatorTransition, void, from, to, when, blend)
REFLECT(AnimatorController, Asset, triggers, bools, numbers, states, transitions, poses)

void AnimatorController::OnLoaded() {
  const auto add = [this](const std::string& name, float start) {
    _parameters.push_back({name, AnimatorParameter(name).id, start});
  };
  // Triggers have to come first, as IsTrigger only compares the index with their number: with two
  // triggers, the first bool has index 2.
  for (const std::string& name : triggers) add(name, 0);
  for (const std::string& name : bools) add(name, 0);
  for (const auto& [name, start] : numbers) add(name, start);
  // The animator enters state 0 without asking whether there is one.
  if (states.empty()) states.emplace_back();

  const auto state = [this](const std::string& name) {
    const int index = FindState(name);
    if (index < 0) LogWarning(DebugName(), ": there is no state \"", name, "\"");
    return index;
  };
  const auto known = [this](const std::string& name) {
    if (!name.empty() && FindParameter(name) < 0) {
      LogWarning(DebugName(), ": \"", name,
                 "\" stands neither in its \"triggers\", nor its \"bools\", nor its \"numbers\"");
    }
  };
  for (AnimatorState& one : states) {
    // Called only for its warning; the name is looked up again when the clip ends.
    if (!one.next.empty()) state(one.next);
    for (const std::string& name : {one.speedBy, one.offsetBy, one.mixBy}) known(name);
    std::erase_if(one.clips, [](const AnimatorMixedClip& mixed) { return !mixed.clip; });
    // Animator::Clips searches for the first clip above a number and needs this order.
    std::stable_sort(one.clips.begin(), one.clips.end(), [](const auto& a, const auto& b) { return a.at < b.at; });
    // A single clip becomes a blend tree of one, so playing has just one case to handle. Where
    // `clips` has entries, `clip` is ignored.
    if (one.clips.empty() && one.clip) one.clips.push_back({0, one.clip});
  }
  for (const auto& [name, clip] : poses) known(name);
  for (const AnimatorTransition& transition : transitions) {
    Step step{{}, state(transition.to), {}, transition.blend};
    // An unknown name stays in the list as -1, which matches no state. Leaving it out could empty
    // the list, and the step would then start from any state.
    for (const std::string& name : transition.from) step.from.push_back(state(name));
    for (const std::string& text : transition.when) step.when.push_back(ReadCondition(text));
    const bool whole =
        std::none_of(step.when.begin(), step.when.end(), [](const Condition& c) { return c.parameter < 0; });
    // One unreadable condition drops the whole step, since without it the step would fit too
    // often. A step with no conditions would fit in every frame.
    if (step.to >= 0 && whole && !step.when.empty()) _steps.push_back(std::move(step));
  }
}

// Splits at the spaces: in "f_speed > 0.5" the name ends at 7, the sign stands at 8 and the number
// starts at 10. Without a sign the whole text is the name.
AnimatorController::Condition AnimatorController::ReadCondition(const std::string& text) const {
  using Test = Condition::Test;
  std::string_view name = text;
  Condition condition{-1, Test::Set, 0};
  if (name.starts_with('!')) {
    condition.test = Test::NotSet;
    name.remove_prefix(1);
  } else if (const std::size_t space = name.find(' '); space != std::string_view::npos) {
    const std::size_t number = name.find_first_not_of(' ', std::min(name.find(' ', space + 1), name.size()));
    const std::string_view sign = name.substr(space + 1, name.find(' ', space + 1) - space - 1);
    // Any other sign becomes Equal for now; the check below then accepts only "==".
    condition.test = sign == ">" ? Test::Above : sign == "<" ? Test::Below : Test::Equal;
    const char* end = name.data() + name.size();
    // The number has to reach to the end of the text, so "0.5x" is broken.
    const bool broken = number == std::string_view::npos ||
                        std::from_chars(name.data() + number, end, condition.value).ptr != end ||
                        (condition.test == Test::Equal && sign != "==");
    // An empty name lets broken texts and unknown names share the warning below.
    name = broken ? std::string_view() : name.substr(0, space);
  }
  condition.parameter = FindParameter(name);
  if (condition.parameter < 0) {
    LogWarning(DebugName(), ": the condition \"", text,
               "\" should be a name that the controller lists, such as \"t_spin\", ",
               "\"!b_walk\", \"f_speed > 0.5\" or \"state == 2\"");
  }
  return condition;
}

// The first match counts, so a trigger hides a bool of the same name.
int AnimatorController::FindParameter(std::string_view name) const {
  const auto found =
      std::find_if(_parameters.begin(), _parameters.end(), [&](const Parameter& one) { return one.name == name; });
  return found != _parameters.end() ? static_cast<int>(found - _parameters.begin()) : -1;
}

int AnimatorController::FindState(std::string_view name) const {
  const auto found =
      std::find_if(states.begin(), states.end(), [&](const AnimatorState& one) { return one.name == name; });
  return found != states.end() ? static_cast<int>(found - states.begin()) : -1;
}

// Relies on OnLoaded having moved each state's single clip into `clips`. A clip used twice is
// listed twice.
std::vector<const AnimationClip*> AnimatorController::AllClips() const {
  std::vector<const AnimationClip*> clips;
  for (const AnimatorState& state : states) {
    for (const AnimatorMixedClip& mixed : state.clips) clips.push_back(mixed.clip.Get());
  }
  for (const auto& [name, clip] : poses) {
    if (clip) clips.push_back(clip.Get());
  }
  return clips;
}

}  // namespace engine
