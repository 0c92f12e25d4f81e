/*
 * Keeps a stack of open screens inside one fading panel. ShowScreen pushes a screen and
 * CloseLastScreen pops it; both line up the fade of what leaves and the fade of what comes, and
 * the panel itself fades just for the first and the last screen. Opening a screen switches the
 * game's input off through InputBlockManager.
 */
#include "ui/screens/marlune_screens.h"

#include <algorithm>
#include <stdexcept>

#include "engine/core/log.h"
#include "engine/tween/sequence.h"
#include "services/parental/parental_control.h"
#include "ui/touch/input_block_manager.h"

namespace UI {

using AlphaPanel = AbstractScreenPanel<AlphaShowBehavior, AlphaHideBehavior>;
REFLECT(MarluneScreens, AlphaPanel, _parentalControl, (ShowScreen, MarluneScreenId), CloseLastScreen)
REFLECT(OpenMarluneScreenButton, AbstractButton, _marluneScreens, _screenId)

void MarluneScreens::OnCreate() {
  _screens = Owner()->GetAllInChildren<IMarluneScreen>();
  HideInstant();
  for (IMarluneScreen* screen : _screens) screen->HideInstant();
}

void MarluneScreens::Initialize() {
  if (!_parentalControl) return;
  _parentalControl->OnShow += {this, [this] { MakeRoomForGate(true); }};
  _parentalControl->OnHide += {this, [this] { MakeRoomForGate(false); }};
}

void MarluneScreens::MakeRoomForGate(bool asked) {
  // With no screen open the panel is hidden already, and the end of the gate must not bring it up.
  if (!IsAnyScreenOpened()) return;
  Owner()->SetActive(!asked);
  // The gate's popup needs the input that ShowScreen has switched off.
  InputBlockManager::SetInputState(this, asked);
}

void MarluneScreens::ShowScreen(MarluneScreenId id) {
  if (IsAnyScreenOpened() && _openedScreens.back()->MarluneScreenId() == id) return;
  const auto found = std::find_if(_screens.begin(), _screens.end(),
                                  [id](const IMarluneScreen* screen) { return screen->MarluneScreenId() == id; });
  if (found == _screens.end()) {
    throw std::invalid_argument(engine::Concat("Missing screen with id: ", engine::EnumName(id)));
  }
  const engine::Sequence sequence = engine::Sequence::Create();
  sequence.Append(IsAnyScreenOpened() ? _openedScreens.back()->Hide() : Show());
  sequence.Append((*found)->Show());
  _openedScreens.push_back(*found);
  InputBlockManager::SetInputState(this, false);
}

void MarluneScreens::CloseLastScreen() {
  if (!IsAnyScreenOpened()) return;
  IMarluneScreen* closed = _openedScreens.back();
  // Popped before the fades are put together, so that the test below already speaks of the screen
  // underneath.
  _openedScreens.pop_back();
  engine::Sequence::Create()
      .Append(closed->Hide())
      .Append(IsAnyScreenOpened() ? _openedScreens.back()->Show() : Hide())
      .AppendCallback({this, [this] { InputBlockManager::SetInputState(this, true); }});
}

}  // namespace UI
