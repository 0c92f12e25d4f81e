// The steps that open and close the work at the cold table, and the work on each product.

#include <strings.h>

#include "app/helpers/transform_extensions.h"
#include "engine/cameras/virtual_camera.h"
#include "engine/data/codecs.h"
#include "gameplays/camera/main_camera_controller.h"
#include "gameplays/camera/virtual_camera_behaviors.h"
#include "gameplays/overlay/overlay_controller.h"
#include "kitchen/core/cast/grabber.h"
#include "kitchen/core/cast/watcher.h"
#include "kitchen/core/composition/factories.h"
#include "kitchen/core/holders/common_holder.h"
#include "kitchen/core/kitchen_scene_controller.h"
#include "kitchen/core/products/product_view.h"
#include "kitchen/core/storyboards/simple_storyboards.h"
#include "kitchen/stations/cold/cold_step.h"
#include "kitchen/stations/cold/deck/cold_processing_ending.h"
#include "kitchen/stations/cold/deck/start_character.h"
#include "kitchen/stations/cold/deck/table_deck.h"
#include "kitchen/stations/cold/hub/cold_processing_hub.h"
#include "kitchen/stations/cold/press/i_press_cutlet.h"
#include "kitchen/stations/phases/cold_processing_holder.h"
#include "sound/players/deck_players.h"

namespace Kitchen::Storyboards::ColdProcessing {

using engine::Action;
using engine::Injected;
using engine::Ref;
using engine::SceneObject;
using engine::Tween;

/// The table is ready as the collecting left it.
class PrepareColdProcessing : public AbstractPrepareCookingPhaseStoryboard {
  REFLECTED(PrepareColdProcessing)
 protected:
  void Prepare() override {}
};
REFLECT(PrepareColdProcessing, AbstractPrepareCookingPhaseStoryboard)

class ColdProcessingStart : public ColdStep<SimpleCinemaStoryBoard> {
  REFLECTED(ColdProcessingStart)
 protected:
  // ColdProcessingEnd switches the deck off again.
  void EnterInner() override { _coldProcessingHolder->Deck()->SetState(true); }
};
// The holder is listed here because the base named is SimpleCinemaStoryBoard. Steps that name
// AbstractPraiseStoryboard as their base leave it out, since that one lists it already.
REFLECT(ColdProcessingStart, SimpleCinemaStoryBoard, _coldProcessingHolder)

/// The picked product hops onto the board.
class StartDeck : public ColdStep<SimpleCinemaStoryBoard> {
  REFLECTED(StartDeck)
 public:
  // The turn fits inside the hop: it runs from 0.25 s to 0.75 s, while the hop takes a full
  // second. The sound comes halfway, at 0.5 s.
  void MoveProductToDeck() {
    // The player must know the product before the delayed call below asks it for the sound.
    _sfxPlayer->SelectProduct(_coldProcessingHolder->CurrentProductId());
    SceneObject* product = _coldProcessingHolder->CurrentProductView()->Owner();
    const Ref<SceneObject> board = _coldProcessingHolder->Deck()->DeckWp();
    Tween::Rotate(product, board->EulerAngles(), 0.5f).SetDelay(0.25f);
    Tween::Jump(product, board->Position(), 0.2f, 1, 1).SetEase(engine::Ease::OutQuint);
    // This call is set to the real clock, while the two tweens above keep their default one.
    Tween::Call(0.5f, {this, [this] { _sfxPlayer->SfxHandler()->PlaySFX(Sound::StartDeckSFXPlayer::Put); }})
        .SetClock(engine::TweenClock::Real);
  }

 private:
  Ref<Sound::StartDeckSFXPlayer> _sfxPlayer;
};
REFLECT(StartDeck, SimpleCinemaStoryBoard, _coldProcessingHolder, _sfxPlayer, MoveProductToDeck)

/// A stunt double takes the meat's leap onto the board.
class StartCharacter : public ColdStep<SimpleCinemaStoryBoard> {
  REFLECTED(StartCharacter)
 public:
  void PickProduct(Action<> onComplete) { Stunt()->PickProduct(onComplete); }
  void ShowFallWormView(Action<> onComplete) { Stunt()->ShowFallWormView(onComplete); }
  void ShowFallFrontView(Action<> onComplete) { Stunt()->ShowFallFrontView(onComplete); }

 protected:
  // The real product is hidden while its double performs, and ExitInner brings it back.
  void EnterInner() override { _coldProcessingHolder->CurrentProductView()->Owner()->SetActive(false); }
  // The product ends up on the board whichever of the three animations were played, as nothing
  // here depends on them.
  void ExitInner() override {
    Stunt()->Dispose();
    SceneObject* product = _coldProcessingHolder->CurrentProductView()->Owner();
    const Ref<SceneObject> board = _coldProcessingHolder->Deck()->DeckWp();
    // The pose is set before the product is shown, so that it doesn't appear for a moment where it
    // was hidden.
    App::TransformExtensions::CopyPose(*product, *board);
    product->SetActive(true);
  }

 private:
  Ref<Cold::IStartCharacterAnimation> Stunt() const { return _coldProcessingHolder->StartCharacterAnimation(); }
};
REFLECT(StartCharacter, SimpleCinemaStoryBoard, _coldProcessingHolder, PickProduct, ShowFallWormView, ShowFallFrontView)

/// A hand carries the picked product off.
class StartCharacterPick : public ColdStep<SimpleCinemaStoryBoard> {
  REFLECTED(StartCharacterPick)
 public:
  // The hand comes in for the current product, and each follow camera is aimed at the pick's
  // focus. MoveAway then uses the same grabber to carry the product out, so it belongs after Grab
  // has completed.
  void Grab(Action<> onComplete) {
    const Ref<Cold::IStartCharacterPick> pick = _coldProcessingHolder->StartCharacterPick();
    pick->PlayInAnimation(_commonHolder->Grabber(), _coldProcessingHolder->CurrentProductView(), onComplete);
    for (const auto& camera : _followCameras) camera->SetFollow(pick->FocusRoot().Get());
  }
  void MoveAway(Action<> onComplete) {
    _coldProcessingHolder->StartCharacterPick()->PlayOutAnimation(_commonHolder->Grabber(), onComplete);
  }

 protected:
  // The product isn't put on the board at once but when the next step comes, so the jump from the
  // hand to the board doesn't show in this step.
  void ExitInner() override {
    // Product and board are looked up when the switcher fires, not when it is added, so the
    // current product must still be the same one by then. Only the position is set; the rotation
    // stays as the hand left it.
    const auto layOnBoard = [this] {
      const engine::vec3 board = _coldProcessingHolder->Deck()->DeckWp()->Position();
      _coldProcessingHolder->CurrentProductView()->Owner()->SetPosition(board);
    };
    _coldProcessingHolder->ColdProcessingSwitcher().AddSwitcher({BaseSwitcher::AtNextStep(), {this, layOnBoard}});
  }

 private:
  Injected<ICommonHolder> _commonHolder;
  std::vector<Ref<engine::VirtualCamera>> _followCameras;
};
REFLECT(StartCharacterPick, SimpleCinemaStoryBoard, _coldProcessingHolder, _commonHolder, _followCameras, Grab,
        MoveAway)

/// A closing step: something is done, and the child is praised.
class AbstractPraiseStoryboard : public ColdStep<SimpleCinemaStoryBoard> {
  REFLECTED(AbstractPraiseStoryboard)
 public:
  void PlayGratsParticles() { _overlayController->OverlayParticles()->PlayGratsParticles(); }

 private:
  Injected<Overlay::OverlayController> _overlayController;
};
REFLECT(AbstractPraiseStoryboard, SimpleCinemaStoryBoard, _coldProcessingHolder, _overlayController, PlayGratsParticles)

/// The camera closes in on the finished product, wherever that has come to lie.
class EndZoom : public AbstractPraiseStoryboard {
  REFLECTED(EndZoom)
 public:
  void ProductAnimation() { _coldProcessingHolder->CurrentProductView()->PlayZoomEnd(); }
  // The camera is the one whose shot is current at the moment of the call, so this must be called
  // once the intended shot is on.
  void StartWatcher() {
    const Ref<AbstractVirtualCameraBehavior> shot = _mainCameraController->CurrentCameraBehavior();
    _commonHolder->Watcher()->StartWatch(_coldProcessingHolder->ProcessedProduct(), _watcherSettings,
                                         shot->VirtualCamera()->Owner());
  }
  void StopWatcher() { _commonHolder->Watcher()->StopWatch(); }

 protected:
  // Disposal waits for the next step, because the product is still in the picture while this one
  // ends.
  void ExitInner() override {
    _coldProcessingHolder->ColdProcessingSwitcher().AddSwitcher(
        {BaseSwitcher::AtNextStep(), {this, [this] { _coldProcessingHolder->DisposeProduct(); }}});
  }

 private:
  Injected<ICommonHolder> _commonHolder;
  Injected<MainCameraController> _mainCameraController;
  SceneParts::Common::WatcherSerializableSettings _watcherSettings;
};
REFLECT(EndZoom, AbstractPraiseStoryboard, _commonHolder, _mainCameraController, _watcherSettings, ProductAnimation,
        StartWatcher, StopWatcher)

/// Closes the work on meat and shrimps.
class EndCharacter : public AbstractPraiseStoryboard {
  REFLECTED(EndCharacter)
 protected:
  // The press is disposed of in every case, without a check on which product was worked on.
  void ExitInner() override { _coldProcessingHolder->PressCutlet()->Dispose(); }
};
REFLECT(EndCharacter, AbstractPraiseStoryboard)

/// Shows all that was prepared. It stays on the table until the grill has it.
class ColdProcessingEnd : public AbstractPraiseStoryboard {
  REFLECTED(ColdProcessingEnd)
 protected:
  // The work area is cleared first: the deck goes off and the hub is disposed of before the
  // finished set for the recipe's burger appears.
  void EnterInner() override {
    _coldProcessingHolder->Deck()->SetState(false);
    _coldProcessingHolder->Hub()->Dispose();
    // The lambda may capture this plainly, because Show calls the loader before it returns and
    // doesn't keep it.
    _coldProcessingHolder->Ending()->Show(
        [this](auto burger, auto parent) { return _setsFactory->LoadColdProcessingCompleteSet(burger, parent); },
        _sceneController->RecipeHolder().BurgerId());
  }
  // Leaving this step hides nothing yet. It only leaves word with the scene's common switcher, not
  // with the cold table's own, since the step that it waits for belongs to the hot processing.
  void ExitInner() override {
    const auto atTheGrill = [](const std::string& step) {
      // The whole id must match, but its case doesn't matter:
      // "c_hotprocessing_grill_overviewproducts" would do, while an id with anything added at the
      // end would not.
      return strcasecmp(step.c_str(), "C_HotProcessing_Grill_OverviewProducts") == 0;
    };
    // The display is looked up through the holder only when that step arrives.
    _sceneController->CommonSwitcher().AddSwitcher(
        {atTheGrill, {this, [this] { _coldProcessingHolder->Ending()->Hide(); }}});
  }

 private:
  Injected<SetsFactory> _setsFactory;
  Injected<KitchenSceneController> _sceneController;
};
REFLECT(ColdProcessingEnd, AbstractPraiseStoryboard, _setsFactory, _sceneController)

}  // namespace Kitchen::Storyboards::ColdProcessing
