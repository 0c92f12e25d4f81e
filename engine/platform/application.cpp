/*
 * Holds one process-wide record of the running game: its identity, platform, pause, wish to quit
 * and launch link. The window or a test reports a change through the setters, which store the new
 * value before they raise the event, so a listener that asks back sees the new state. Going to
 * pause and quitting also save the preferences, and do so last, so that what listeners store there
 * is saved as well.
 */
#include "engine/platform/application.h"

#include <utility>

#include "engine/core/log.h"
#include "engine/platform/input.h"
#include "engine/platform/preferences.h"

namespace engine {
namespace {

struct State {
  ApplicationIdentity identity;
  Platform platform = Platform::Android;
  bool paused = false, wantsToQuit = false;
  std::string launchLink;
  Event<bool> pausedChanged;
  Event<> quitting, launchLinkChanged;
};

State& Now() {
  static State& state = *new State;  // listeners may go after it would have gone
  return state;
}

}  // namespace

void Application::SetIdentity(const ApplicationIdentity& identity) {
  Now().identity = identity;
}
const ApplicationIdentity& Application::Identity() {
  return Now().identity;
}

Platform Application::GetPlatform() {
  return Now().platform;
}
void Application::SetPlatform(Platform platform) {
  Now().platform = platform;
}

Event<bool>& Application::Paused() {
  return Now().pausedChanged;
}
bool Application::IsPaused() {
  return Now().paused;
}
Event<>& Application::Quitting() {
  return Now().quitting;
}
bool Application::WantsToQuit() {
  return Now().wantsToQuit;
}

void Application::Quit() {
  // The exchange gives the old value, so a second call, even one from a listener, ends here.
  if (std::exchange(Now().wantsToQuit, true)) return;
  Guarded([] { Now().quitting(); }, [] { return "a listener to the end of the game"; });
  Preferences::Save();
}

const std::string& Application::LaunchLink() {
  return Now().launchLink;
}
Event<>& Application::LaunchLinkChanged() {
  return Now().launchLinkChanged;
}

void Application::SetPaused(bool paused) {
  if (std::exchange(Now().paused, paused) == paused) return;
  // The cancels are only queued here and take effect in the next Input::Sample.
  if (paused) Input::CancelTouches();
  Guarded([&] { Now().pausedChanged(paused); }, [] { return "a listener to the pause of the game"; });
  if (paused) Preferences::Save();  // a phone may end a paused game without a word
}

void Application::SetLaunchLink(const std::string& link) {
  Now().launchLink = link;
  Guarded([] { Now().launchLinkChanged(); }, [] { return "a listener to the launch link"; });
}

// Listeners stay registered, and none is told that the values went back.
void Application::Reset() {
  State& state = Now();
  state.identity = {};
  state.platform = Platform::Android;
  state.paused = state.wantsToQuit = false;
  state.launchLink.clear();
}

}  // namespace engine
