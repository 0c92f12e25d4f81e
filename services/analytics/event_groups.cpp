/*
 * Turns what happened in the game into named events and user properties, sent through the two
 * actions that each group was built with.
 */
#include "services/analytics/event_groups.h"

namespace Services {

static EventValue TextOrAbsent(const std::optional<std::string>& text) {
  // An absent text keeps its key in the event, with the empty alternative as its value.
  return text ? EventValue(*text) : EventValue();
}

void ApplicationEventGroup::SendExitApplicationEvent(const std::optional<std::string>& storyboardName) const {
  LogEvent("exit", {{"close", TextOrAbsent(storyboardName)}});
}

void KitchenEventsGroup::SendExitFromKitchenEvent(const std::optional<std::string>& storyboardName) const {
  LogEvent("exit", {{"back", TextOrAbsent(storyboardName)}});
}

void UserEventGroup::SendUserAgeGroupUpdateEvent(const std::string& age, const std::string& ratio) const {
  SetProperty("user_age", age);
  SetProperty("user_interactive", ratio);
  LogEvent("player_info", {{"age", age}, {"interactive", ratio}});
  // Age "4_5" and ratio "50" give the event "age_4_5" with interactive_50=50, then "i_50" with
  // age=4_5.
  LogEvent("age_" + age, {{"interactive_" + ratio, ratio}});
  LogEvent("i_" + ratio, {{"age", age}});
}

}  // namespace Services
