/*
 * Keeps the popups on a stack and shows, hides and closes the top one. A popup asked for while
 * another is up waits as a request until that one has hidden; closing a popup destroys it and
 * brings back the one below. Input is blocked before each of these animations and freed when it
 * ends, so every path has to reach that end. The factory finds the template in the loaded table
 * and makes the popup from it. Starting to load a level drops the whole stack at once.
 */
#include "ui/popups/popup_manager.h"

#include "app/loading/level_changer.h"
#include "app/storage/file_manager.h"
#include "engine/core/log.h"
#include "engine/data/codecs.h"
#include "engine/objects/world.h"
#include "engine/platform/preferences.h"
#include "sound/sound_manager.h"
#include "ui/popups/abstract_popup_screen.h"

namespace UI {

using engine::Action;
using engine::World;

REFLECT(PopupData, void, PopupId, ResourcesPath)
REFLECT(PopupManager, Component, _levelCanger, _soundManager, popupsOffset, _popupCamera)
REFLECT(PopupFactory, Service, _diContainer, _popupManager)
REFLECT(PopupOpenButton, AbstractButton, _popupManager, _popupId)
REFLECT(PopupCloseButton, AbstractButton, _popupManager)
REFLECT(CommonPopupInstaller, Installer)

/// The input is unlocked after it, whatever it does.
static void CallBack(const Action<>& callback) {
  engine::Guarded(callback, [] { return "the callback of a popup"; });
}

void PopupsInstaller::Install(engine::Container& container, engine::Ref<engine::Template> popupsCameraTemplate) {
  container.BindInterfacesAndSelf<PopupManager>().FromTemplate(popupsCameraTemplate).Eager();
}

std::vector<PopupData> PopupsConfigLoader::LoadConfig() {
  using Table = std::vector<PopupData>;
  // If nothing can be loaded the table is empty, and ShowPopup then finds no popup to show.
  return Common::Utils::FileManager::LoadFromResources<Table>(PopupsConfigFilePath).value_or(Table());
}

void PopupManager::Initialize() {
  _popupDatas = PopupsConfigLoader::LoadConfig();
}

bool PopupManager::IsPopupTryToCloseIgnored() {
  return engine::Preferences::GetInt(DeterminePopupTryToClosePrefs) == 0;
}

void PopupManager::SetIsPopupTryToCloseIgnored(bool ignored) {
  // The stored number is the reverse of the flag: 0 means ignored.
  engine::Preferences::SetInt(DeterminePopupTryToClosePrefs, ignored ? 0 : 1);
}

void PopupManager::OnEnable() {
  _levelCanger->OnStartLoad += Action{this, &PopupManager::StartLoad};
  _popupCamera->SetCameraEnabled(false);
}

void PopupManager::OnDisable() {
  _levelCanger->OnStartLoad -= Action{this, &PopupManager::StartLoad};
}

void PopupManager::OnUpdate() {
  if (const AbstractPopupScreen* top = Top()) top->FitCamera();  // the window may be resized at any time
}

AbstractPopupScreen* PopupManager::Top() const {
  return _popupsStack.empty() ? nullptr : _popupsStack.back().Get();
}

PopupId PopupManager::LastPopupId() const {
  return Top() ? Top()->PopupData().PopupId : PopupId::None;
}

bool PopupManager::IsPopupExist(PopupId id) const {
  return std::any_of(_popupDatas.begin(), _popupDatas.end(), [id](const PopupData& row) { return row.PopupId == id; });
}

void PopupManager::ShowPopup(PopupId id, Action<> callback, engine::Arguments arguments) {
  if (!_popupFactory || !_popupCamera || !_popupCamera->Camera()) return;
  // Before anything is hidden for it: a popup that can't be made must not leave the child before a dark screen.
  const PopupData* data = _popupFactory->GetPopupData(id);
  // Here, as at the other early returns, the callback is not called.
  if (!data) return;

  if (AbstractPopupScreen* top = Top(); top && top->IsShown()) {
    // There is one place for a request. A later one replaces it, and the callback of the replaced
    // one is never called.
    _popupCloseEvent = Request{id, std::move(callback), std::move(arguments)};
    // If the top one is hiding already, the end of that hide picks the request up.
    if (!top->IsHiding()) HidePopup();
  } else {
    AbstractPopupScreen* popup = _popupFactory->Create(*data, arguments);
    if (!popup) return;
    const auto index = static_cast<float>(_popupsStack.size());
    _popupsStack.emplace_back(popup);
    // The index is taken before the popup joins the stack, so the first stands at popupsOffset and
    // the third at popupsOffset - 10.
    popup->Owner()->SetLocalPosition({0, 0, popupsOffset - 5 * index});
    _popupCamera->SetCameraEnabled(true);
    _popupCamera->SetInputEnabled(false);
    if (popup->Settings().PopupType() == PopupType::window) _popupCamera->ShowDummy();
    // A fullscreen popup gets no backdrop but needs the collider all the same.
    _popupCamera->SetBlockColliderEnabled(true);
    Present(*popup, *data, callback);
    PopupShowEvent(id);
  }
  ChangeMusicVolume(0.5f);
}

void PopupManager::Present(AbstractPopupScreen& popup, const PopupData& data, const Action<>& callback) {
  const auto shown = [this, callback] {
    CallBack(callback);
    _popupCamera->SetInputEnabled(true);
  };
  // What can't be shown may have no button to close it by.
  const auto failed = [this, &popup, callback] {
    // The opener is called back on failure too. The input is freed at the end of the close, which
    // here doesn't ask TryToClose.
    CallBack(callback);
    ClosePopup(&popup, {});
  };
  popup.Show(data, {this, shown}, {&popup, failed});
}

bool PopupManager::RunRequest() {
  if (!_popupCloseEvent) return false;
  // The request is taken out before it runs, because ShowPopup may put a new one in the same
  // place.
  const Request request = std::move(*_popupCloseEvent);
  _popupCloseEvent.reset();
  const AbstractPopupScreen* before = Top();
  ShowPopup(request.id, request.callback, request.arguments);
  // A request that waits again counts as well. When a close has just brought back the popup below,
  // ShowPopup stores the request once more and hides that popup first.
  return Top() != before || _popupCloseEvent;
}

void PopupManager::ClosePopup(Action<> callback) {
  AbstractPopupScreen* top = Top();
  // The popup is remembered, since another may be on top by the time it agrees.
  if (top) top->TryToClose({top, [this, top, callback] { ClosePopup(top, callback); }});
}

void PopupManager::ClosePopup(AbstractPopupScreen* popup, Action<> callback) {
  // Two quick presses: the second finds it closing already, or gone.
  const bool onStack = std::find(_popupsStack.begin(), _popupsStack.end(), popup) != _popupsStack.end();
  // The pointer is looked up on the stack before it is used, so one that was destroyed is not
  // touched.
  if (!onStack || popup->IsHiding()) return;
  _popupCamera->SetInputEnabled(false);
  popup->Hide({popup, [this, popup, callback] {
                 // The id is read now because the next call destroys the popup, and the event
                 // still needs it.
                 const PopupId id = popup->PopupData().PopupId;
                 ComleteClosePopup(popup);
                 CallBack(callback);
                 RunRequest();
                 PopupCloseEvent(id);
                 _popupCamera->SetInputEnabled(true);
               }});
}

void PopupManager::ComleteClosePopup(AbstractPopupScreen* popup) {
  // It leaves the stack first, so that Top() is the popup below.
  std::erase(_popupsStack, popup);
  World::Destroy(popup->Owner());
  if (AbstractPopupScreen* top = Top()) {
    BringBack(*top);
    return;
  }
  _popupCamera->HideDummy(false);
  _popupCamera->SetCameraEnabled(false);
  // This comes after HideDummy to cancel what its fade would do at the end: the collider goes now,
  // not when the fade is over.
  _popupCamera->SetBlockColliderEnabled(false);
  ChangeMusicVolume(1);
}

void PopupManager::BringBack(AbstractPopupScreen& popup) {
  _popupCamera->SetInputEnabled(false);
  popup.Owner()->SetActive(true);
  // The callback is empty because the opener was already called at the first show.
  Present(popup, popup.PopupData(), {});
  PopupShowEvent(popup.PopupData().PopupId);
  // A fullscreen popup needs no backdrop, but the collider stays to keep fingers from the game.
  if (popup.Settings().PopupType() == PopupType::fullscreen) _popupCamera->HideDummy(true);
}

void PopupManager::HidePopup(Action<> callback) {
  AbstractPopupScreen* top = Top();
  if (!top || top->IsHiding()) return;
  _popupCamera->SetInputEnabled(false);
  top->Hide({top, [this, top, callback] {
               const PopupId id = top->PopupData().PopupId;
               // A hidden popup stays on the stack, only inactive, until it is brought back or
               // removed.
               top->Owner()->SetActive(false);
               CallBack(callback);
               // This has to be asked before RunRequest, which empties the place. Without a
               // request the popup simply stays hidden.
               const bool expected = _popupCloseEvent.has_value();
               if (!RunRequest() && expected) BringBack(*top);  // what it made room for could not be made
               PopupHideEvent(id);
               _popupCamera->SetInputEnabled(true);
             }});
}

void PopupManager::StartLoad(App::LevelId) {
  // The popups go without a hide animation, a callback or a close event.
  for (const auto& popup : _popupsStack) {
    if (popup) World::Destroy(popup->Owner());
  }
  _popupsStack.clear();
  _popupCloseEvent.reset();  // its arguments belong to the scene that ends
  _popupCamera->HideDummy(false);
  _popupCamera->SetBlockColliderEnabled(false);
  // A show or hide cut off here may never call back, so its block on the input is lifted now.
  _popupCamera->SetInputEnabled(true);
}

void PopupManager::RemovePopupFromStack(int index) {
  if (index < 0 || index >= static_cast<int>(_popupsStack.size())) return;
  const auto place = _popupsStack.begin() + index;
  // The object is destroyed first, because erasing makes the iterator invalid.
  World::Destroy((*place)->Owner());
  _popupsStack.erase(place);
}

void PopupManager::RemoveAllFromStack() {
  for (std::size_t i = 0; i < _popupsStack.size();) {
    if (_popupsStack[i]->IsShown()) {
      // The index moves on only past a popup that stays, since a removal shifts the next one into
      // its place. From hidden, shown, hidden, only the middle one is left.
      ++i;
    } else {
      RemovePopupFromStack(static_cast<int>(i));
    }
  }
}

void PopupManager::ChangeMusicVolume(float volume) {
  if (_soundManager) _soundManager->ChangeSoundVolume(Sound::SoundKeyType::tag, "bgmusic", volume, 0.1f);
}

const PopupData* PopupFactory::GetPopupData(PopupId id) const {
  for (const PopupData& row : _popupManager->PopupDatas()) {
    if (row.PopupId != id) continue;
    // The first row with the id decides; if its template is missing, later rows are not tried.
    if (engine::Resources::HasData(row.ResourcesPath)) return &row;
    engine::LogWarning("the popup ", engine::EnumName(id), " has no template: there is no ", row.ResourcesPath);
    return nullptr;
  }
  engine::LogWarning("Popup with id: ", engine::EnumName(id), " not found in dictionary");
  return nullptr;
}

AbstractPopupScreen* PopupFactory::Create(const PopupData& data, const engine::Arguments& arguments) const {
  engine::SceneObject* made = _diContainer->Instantiate(data.ResourcesPath, _popupManager->Owner(), arguments);
  AbstractPopupScreen* popup = made ? made->Get<AbstractPopupScreen>() : nullptr;
  if (popup) return popup;
  engine::LogWarning("Popup with id: ", engine::EnumName(data.PopupId),
                     " AbstractPopupScreen component not found with path: ", data.ResourcesPath);
  // What was made hangs under the manager, and without the component nobody would ever close it.
  if (made) World::Destroy(made);
  return nullptr;
}

}  // namespace UI
