// The start of the breading, the choice of a plate, and the steps that fill one.

#include "engine/data/codecs.h"
#include "gameplays/overlay/overlay_controller.h"
#include "gameplays/overlay/overlay_particles.h"
#include "kitchen/core/composition/factories.h"
#include "kitchen/core/kitchen_scene_controller.h"
#include "kitchen/core/storyboards/composite_storyboards.h"
#include "kitchen/core/storyboards/gameplay/distance_gameplay_storyboards.h"
#include "kitchen/core/storyboards/gameplay/hold_gameplay_storyboard.h"
#include "kitchen/core/storyboards/gameplay/swype_gameplay_storyboard.h"
#include "kitchen/core/storyboards/gameplay/tap_gameplay_storyboards.h"
#include "kitchen/core/storyboards/simple_storyboards.h"
#include "kitchen/stations/hot/breading/props/egg_beat_up.h"
#include "kitchen/stations/hot/breading/props/egg_break.h"
#include "kitchen/stations/hot/breading/props/loose_pouring.h"
#include "kitchen/stations/hot/breading/steps/breading_step.h"
#include "kitchen/stations/hot/sauce/i_sauce_data.h"
#include "kitchen/stations/hot/sauce/mixing/whisk.h"
#include "sound/players/breading_players.h"

using BreadingParts::Set::BreadingSetPlate;
using Kitchen::FollowWith;

/// The grains on the flour of a plate.
static std::vector<Kitchen::Spiced*> SpicesOn(const BreadingSetPlate& plate) {
  // Flour without this state is passed over, so the list may be empty and the callers' loops then
  // do nothing. The pointers lead to states of the plate's own products.
  std::vector<Kitchen::Spiced*> spices;
  for (const auto* flour : plate.GetProduct<Kitchen::IWrappingElement>(Kitchen::ProductId::Flour)) {
    if (auto* spiced = flour->GetWrapState<Kitchen::Spiced>()) spices.push_back(spiced);
  }
  return spices;
}

// Brings the worktop in at the start. Entering prepares the hub, and the public hooks then play
// the arrival of the plates and of the products, and send the shown product away.
class BreadingStart : public BreadingStep<Kitchen::SimpleCinemaStoryBoard> {
  REFLECTED(BreadingStart)
 public:
  void StartPlatesAnimation(engine::Action<> onComplete) { Set().PlatesAnimation(std::move(onComplete)); }
  void StartProductsAnimation(engine::Action<> onComplete) { Set().ProductsAnimation(std::move(onComplete)); }
  // The empty action means that nothing waits for this movement.
  void MoveProductOutOfScreen() { Set().MoveOutProduct({}); }

 private:
  void EnterInner() override {
    // The hub gets a way to load a set by burger, not a finished set. The hooks reach the set
    // through the hub, so this has to come before them.
    Hub().Init([this](App::BurgerId burger) { return _breadingFactory->LoadBreadingSet(burger); });
  }

  engine::Injected<BreadingParts::Factory::BreadingFactory> _breadingFactory;
};
REFLECT(BreadingStart, Kitchen::SimpleCinemaStoryBoard, _hotProcessingHolder, _breadingFactory, StartPlatesAnimation,
        StartProductsAnimation, MoveProductOutOfScreen)

class BreadingHubChoosePlateStoryboard
    : public BreadingStep<Kitchen::AbstractTapOneOfManyGameplayStoryboard<Kitchen::BreadingPlate>> {
  // Offers the plates that are still to be chosen and records the one that is tapped. The later
  // steps find their plate through the hub, so the pick made here decides where they work.
  REFLECTED(BreadingHubChoosePlateStoryboard)

  void EnterInner() override {
    // The cast is done on the first entry and kept for the next ones. PickInner uses the result
    // without a check, so this storyboard has to run on a plate hub step.
    if (!_hubStep) _hubStep = dynamic_cast<Kitchen::Configs::BreadingPlateHubStep*>(Step());
    Hub().HubStart();
  }
  TutorialSettings GetTutorialSettings() override {
    // The tutorial shakes the plates that are still free, so it does not point at one already
    // chosen.
    return {{Gameplays::ShakeTutorialLayerSettings(Set().GetAvailablePlates(), 1), std::nullopt}};
  }
  Choices GetInputItems() override { return Set().GetInputItems(); }
  void PickInner(const Choice& choice) override {
    const Kitchen::BreadingPlate plate = choice.first;
    engine::LogInfo("pick ", engine::EnumName(plate));
    // The choice goes to three places: the step gets the id, the hub remembers it for Plate() in
    // the steps that follow, and the set takes the plate out of the next choice.
    _hubStep->SetId(plate);
    Hub().PickPlate(plate);
    Set().DisablePlate(plate);
    _sfxHandler->PlaySFX(Sound::BreadingSFXPlayer::Pick);
  }

  engine::Ref<Sound::UniversalSFXHandler> _sfxHandler;

  engine::Ref<Kitchen::Configs::BreadingPlateHubStep> _hubStep;
};
REFLECT(BreadingHubChoosePlateStoryboard, Kitchen::BaseTapGameplayStoryboard, _hotProcessingHolder, _sfxHandler)

// Flour and crumbs.

class LoosePouringStoryboard : public Kitchen::SequenceStoryBoard {
  // Adds nothing to the plain sequence; the pouring itself is in the gameplay and finish
  // storyboards below.
  REFLECTED(LoosePouringStoryboard)
};
REFLECT(LoosePouringStoryboard, Kitchen::SequenceStoryBoard)

namespace Kitchen::Burgers::StoryBoards::HotProcessing::Breading::LoosePouring {

/// The container of the step's product tips while the child holds it, and the plate fills.
class LoosePouringGameplayStoryboard : public BreadingStep<AbstractHoldGameplayStoryboard> {
  // Two kinds of progress drive the step. The hold progress goes to Tilt, which turns the
  // container and starts or stops the stream, while the gameplay progress goes to Fill, which
  // raises what is seen on the plate.
  REFLECTED(LoosePouringGameplayStoryboard)
 public:
  void MoveProductIntoAnimationObject(engine::Action<> onComplete) {
    // The rig is looked up when the short delay has passed, not when the hook is called. The delay
    // runs on the real clock.
    engine::Tween::Call(0.01f, {this, [this, onComplete] { Rig().MoveProductToWaypoint(onComplete); }})
        .SetClock(engine::TweenClock::Real);
  }

 private:
  using Container = BreadingParts::Loose::Pouring::BreadingLoosePouringProduct;

  void EnterInner() override {
    FollowWith(_camerasToFollow, Plate().PlateBottomWp());
    // The rig needs the plate and the container's pivot before Tilt turns it, so this stands ahead
    // of the subscriptions.
    Rig().Init(Plate().PlateBottomWp(), Poured().VisualPivot());
    // A plate may have no Add layer for this product; then the container still pours, but nothing
    // rises on the plate.
    if (const auto* layer = Layer()) layer->SwitchState(true);
    // Both handlers are added before the base class enters, so that no change it reports from then
    // on is missed.
    GameplayController()->HoldProgressChanged += engine::Action{this, &Self::Tilt};
    GameplayController()->GameplayProgressChanged += engine::Action{this, &Self::Fill};
    AbstractHoldGameplayStoryboard::EnterInner();
  }
  void ExitInner() override {
    // These must name the same object and methods as in EnterInner, or the handlers would stay
    // subscribed after the step and run again on the next one.
    GameplayController()->HoldProgressChanged -= engine::Action{this, &Self::Tilt};
    GameplayController()->GameplayProgressChanged -= engine::Action{this, &Self::Fill};
    Tilt(0);  // a step that is skipped ends in the middle of the pouring
  }
  InputManager::InputItems Items() override { return {Poured().InputItem()}; }

  void Tilt(float share) {
    Rig().UpdateRotation(share);
    // The stream starts at the full tilt: a share of 0.9 only turns the container, and a share of
    // 1 makes it pour.
    const bool pours = share >= 1;
    // The new state is stored and compared with the old one in one go, so particles and sound
    // switch only on a change. Shares of 0.5, 1, 1 and 0.7 give one start, at the first 1, and one
    // stop, at 0.7.
    if (std::exchange(_pours, pours) == pours) return;
    Poured().SetParticlesState(pours);
    pours ? _sfxHandler->PlaySFX(Poured().Sound()) : _sfxHandler->StopSFX(Poured().Sound());
  }
  void Fill(float progress) {
    if (const auto* layer = Layer()) layer->HandleProgress(progress);
  }

  BreadingParts::Loose::Pouring::ILoosePouringAnimationObject& Rig() const {
    return *Hub().LoosePouringAnimationObject();
  }
  // The product is a parameter of the recipe's current step, so the same storyboard serves
  // whichever ingredient the recipe asks for.
  ProductId Product() const { return _kitchenSceneController->RecipeSequentor().GetParam<ProductId>(); }
  Container& Poured() const { return Set().GetProduct<Container>(Hub().PickedPlate(), Product()); }
  const BreadingSetPlate::PlateLayer* Layer() const {
    return Plate().GetLayer(Product(), BreadingSetPlate::PlateLayerID::Add);
  }

  engine::Injected<KitchenSceneController> _kitchenSceneController;
  Kitchen::VirtualCameras _camerasToFollow;
  engine::Ref<Sound::UniversalSFXHandler> _sfxHandler;

  bool _pours = false;
};
REFLECT(LoosePouringGameplayStoryboard, AbstractHoldGameplayStoryboard, _hotProcessingHolder, _kitchenSceneController,
        _camerasToFollow, _sfxHandler, MoveProductIntoAnimationObject)

}  // namespace Kitchen::Burgers::StoryBoards::HotProcessing::Breading::LoosePouring

// Takes the container away with the same rig that the pouring step set up, so it has to follow
// that step.
class LoosePouringFinish : public BreadingStep<Kitchen::SimpleCinemaStoryBoard> {
  REFLECTED(LoosePouringFinish)
 public:
  void MoveProductOut(engine::Action<> onComplete) {
    Hub().LoosePouringAnimationObject()->MoveProductOut(std::move(onComplete));
  }
};
REFLECT(LoosePouringFinish, Kitchen::SimpleCinemaStoryBoard, _hotProcessingHolder, MoveProductOut)

// Pepper.

class SpiceMillStoryboard : public BreadingStep<Kitchen::SequenceStoryBoard> {
  // Points the cameras at the chosen plate once for the whole sequence; the gameplay and the
  // reaction below do not set them.
  REFLECTED(SpiceMillStoryboard)

  void EnterInner() override { FollowWith(_followCameras, Plate().PlateBottomWp()); }

  Kitchen::VirtualCameras _followCameras;
};
REFLECT(SpiceMillStoryboard, Kitchen::SequenceStoryBoard, _hotProcessingHolder, _followCameras)

/// One swipe sets the mill going; the step ends when it stands still again.
class SpiceMillGameplay : public BreadingStep<Kitchen::AbstractSwypeGameplayStoryboard> {
  // Entering gives the mill the plate's settings, ShowSpiceMill brings it in, and the swipe leads
  // to EndGameplay, where the grinding and the falling pepper start together.
  REFLECTED(SpiceMillGameplay)
 public:
  void ShowSpiceMill(engine::Action<> onComplete) { Mill().Show(std::move(onComplete)); }

 protected:
  // Virtual, so that a derived step can run the mill with settings that are not the plate's.
  virtual const SpiceMillAnimationSettings& GetSettings() const { return Plate().SpiceMillAnimationSettings(); }

 private:
  void EnterInner() override { Mill().Init(GetSettings()); }
  void EndGameplay() override {
    constexpr float kSecondsOfGrinding = 3.6f;
    // The base class's ending is put off until the mill reports. Calling it right here would end
    // the step while the mill is still turning.
    Mill().Animate({this, [this] { AbstractSwypeGameplayStoryboard::EndGameplay(); }});
    // The flour is initialised before its grains are asked for and wrapped. The grains then take
    // 3.6 seconds to appear, alongside the mill's own animation.
    for (auto* flour : Plate().GetProduct<Kitchen::IWrappingElement>(Kitchen::ProductId::Flour)) flour->Init();
    for (Kitchen::Spiced* spice : SpicesOn(Plate())) spice->Wrap(kSecondsOfGrinding);
  }
  Gameplays::Swipe::SwipeGameplayComponentsSettings SwipeGameplayComponentsSettings() override {
    return Mill().SwipeGameplayComponentsSettings();
  }
  Kitchen::Burgers::SceneParts::HotProcessing::Common::SpiceMill::ISpiceMill& Mill() const {
    // The mill belongs to the hot processing holder, not to the breading hub, so the reaction
    // below reaches the same one in the same way.
    return *_hotProcessingHolder->SpiceMillAnimationObject();
  }
};
REFLECT(SpiceMillGameplay, Kitchen::AbstractSwypeGameplayStoryboard, _hotProcessingHolder, ShowSpiceMill)

class SpiceMillReaction : public BreadingStep<Kitchen::SimpleCinemaStoryBoard> {
  // Sends the mill off once the grinding is over, and reports when it has gone.
  REFLECTED(SpiceMillReaction)
 public:
  void HideSpiceMill(engine::Action<> onComplete) {
    _hotProcessingHolder->SpiceMillAnimationObject()->Hide(std::move(onComplete));
  }
};
REFLECT(SpiceMillReaction, Kitchen::SimpleCinemaStoryBoard, _hotProcessingHolder, HideSpiceMill)

// The whisk in the flour.

class LooseMixingStoryboard : public BreadingStep<Kitchen::SequenceStoryBoard> {
  // Points the cameras at the chosen plate for the whole sequence, as with the pepper.
  REFLECTED(LooseMixingStoryboard)

  void EnterInner() override { FollowWith(_followCameras, Plate().PlateBottomWp()); }

  Kitchen::VirtualCameras _followCameras;
};
REFLECT(LooseMixingStoryboard, Kitchen::SequenceStoryBoard, _hotProcessingHolder, _followCameras)

/// The flour turns under the sauce station's whisk, and half of the pepper disappears in it.
class LooseMixingGameplay : public BreadingStep<Kitchen::AbstractTraceDistanceGameplayStoryboard> {
  // Stirring distance becomes progress, and each update moves the whisk, turns the flour layer and
  // thins out the pepper. The sound and the hint are left to the cues beside this step.
  REFLECTED(LooseMixingGameplay)
 public:
  void ShowWhisk(engine::Action<> onComplete) { Whisk().Show(std::move(onComplete)); }
  void HideWhisk(engine::Action<> onComplete) { Whisk().Hide(std::move(onComplete)); }

 private:
  void EnterInner() override {
    // A copy, because the whisk to move comes from the sauce station and is filled in here. The
    // plate's own settings stay as they are.
    BreadingParts::Loose::Mixing::LooseMixingWhiskSettings settings = Plate().MixingWhiskSettings();
    settings.Whisk = _hotProcessingHolder->SauceData()->GrabbableWhisk()->MoveParent();
    Whisk().Init(settings);
    // The layer and the grains are looked up once on entry, which spares a search on every
    // progress update. The layer may be null, and is then left out.
    _reactionLayer = Plate().GetLayer(Kitchen::ProductId::Flour, BreadingSetPlate::PlateLayerID::Mixing);
    if (_reactionLayer) _reactionLayer->SwitchState(true);
    _spicedLayer = SpicesOn(Plate());
    // The base class enters last, when the whisk, the layer and the grains are ready for its first
    // progress.
    AbstractTraceDistanceGameplayStoryboard::EnterInner();
  }
  void StartGameplay() override {
    // The hint belongs to the stirring itself, so it waits for the gameplay to start and does not
    // show on entry.
    _cues->Begin(*Plate().PlateBottomWp());
    AbstractTraceDistanceGameplayStoryboard::StartGameplay();
  }
  void ExitInner() override {
    AbstractTraceDistanceGameplayStoryboard::ExitInner();
    // Ends the sound and the hint even if the step is left while the finger is still down.
    _cues->End();
  }
  // No tip is handed to the base class; the whisk is moved by its own Movement in ProgressUpdated.
  engine::Ref<engine::SceneObject> TipWp() override { return nullptr; }
  void InputStarted() override { _cues->FingerDown(); }
  void InputEnded() override { _cues->FingerUp(); }
  // The pepper goes from full to half. Progress 0.4 leaves 0.8 of it and progress 1 leaves 0.5. A
  // progress of 1.4 is held at 1 and also leaves 0.5, where it would otherwise drop to 0.3.
  void ProgressUpdated(float progress) override {
    Whisk().Movement();
    if (_reactionLayer) _reactionLayer->HandleProgress(progress);
    // Taps push the progress on past 1.
    for (Kitchen::Spiced* spice : _spicedLayer) spice->WrapAllToValue(1 - 0.5f * std::min(progress, 1.0f));
  }
  IBreading::IWhisk& Whisk() const { return *_hotProcessingHolder->Breading()->LooseMixingWhiskAnimationObject(); }

  engine::Ref<StirringCues> _cues;

  // Of the set, which stays as long as the kitchen.
  const BreadingSetPlate::PlateLayer* _reactionLayer = nullptr;
  std::vector<Kitchen::Spiced*> _spicedLayer;
};
REFLECT(LooseMixingGameplay, Kitchen::AbstractTraceDistanceGameplayStoryboard, _hotProcessingHolder, _cues, ShowWhisk,
        HideWhisk)

class LooseMixingReaction : public Kitchen::SimpleCinemaStoryBoard {
  // Rewards the stirring with particles on the overlay. It needs neither the set nor the plate, so
  // it does not derive from BreadingStep.
  REFLECTED(LooseMixingReaction)
 public:
  void ShowStarsParticles() { _overlayController->OverlayParticles()->PlayGratsParticles(); }

 private:
  engine::Injected<Kitchen::Overlay::OverlayController> _overlayController;
};
REFLECT(LooseMixingReaction, Kitchen::SimpleCinemaStoryBoard, _overlayController, ShowStarsParticles)

// The egg.

/// Its members' shots call its hooks.
class BreadingEggBreak : public BreadingStep<Kitchen::SequenceStoryBoard> {
  // Entering clears the plate and prepares the egg, SetupAnimationObject then places and shows it,
  // and BreakEgg cracks it. The hooks have to come in that order.
  REFLECTED(BreadingEggBreak)
 public:
  void SetupAnimationObject(engine::Action<> onComplete) {
    // The egg is set to the chosen plate before it is shown, or it could appear in the wrong
    // place.
    Hub().EggBreakBreak()->SetUp(Plate().PlateBottomWp());
    Hub().EggBreakBreak()->Show(std::move(onComplete));
  }
  void BreakEgg(engine::Action<> onComplete) { Hub().EggBreakBreak()->Break(std::move(onComplete)); }

 private:
  void EnterInner() override {
    FollowWith(_camerasToFollow, Plate().PlateBottomWp());
    // The products that flew in at the start are switched off here, so that they are not seen
    // beside the egg that is about to be shown.
    Set().DisableProducts(Hub().PickedPlate());
    Hub().EggBreakBreak()->Init();
  }

  Kitchen::VirtualCameras _camerasToFollow;
};
REFLECT(BreadingEggBreak, Kitchen::SequenceStoryBoard, _hotProcessingHolder, _camerasToFollow, SetupAnimationObject,
        BreakEgg)

class BreadingEggBreakEnter : public Kitchen::SimpleCinemaStoryBoard {
  // Has no hooks of its own; those that its shots need are in BreadingEggBreak.
  REFLECTED(BreadingEggBreakEnter)
};
REFLECT(BreadingEggBreakEnter, Kitchen::SimpleCinemaStoryBoard)

/// A touch anywhere will do.
class BreadingEggBreakTapAction : public Kitchen::AbstractTapGameplayStoryboard {
  REFLECTED(BreadingEggBreakTapAction)

  InputManager::InputItems Items() override { return {}; }
};
REFLECT(BreadingEggBreakTapAction, Kitchen::AbstractTapGameplayStoryboard)

class BreadingEggBreakTapReaction : public Kitchen::SimpleCinemaStoryBoard {
  // Follows the tap, again without hooks of its own.
  REFLECTED(BreadingEggBreakTapReaction)
};
REFLECT(BreadingEggBreakTapReaction, Kitchen::SimpleCinemaStoryBoard)

class BreadingEggBeatUp : public BreadingStep<Kitchen::SimpleCinemaStoryBoard> {
  // Beats the egg without any input. StartAnimation sets it going and returns at once, and the two
  // waiting hooks let the shots hold on until the mixing ends and until the whole animation ends.
  REFLECTED(BreadingEggBeatUp)
 public:
  void StartAnimation() { Hub().BreadingEggBeatUp()->StartAnimation(); }
  void WaitForEndMixingEvent(engine::Action<> onComplete) {
    Hub().BreadingEggBeatUp()->WaitForEndMixingEvent(std::move(onComplete));
  }
  void WaifForEndAnimationEvent(engine::Action<> onComplete) {
    Hub().BreadingEggBeatUp()->WaitForEndAnimationEvent(std::move(onComplete));
  }

 private:
  void EnterInner() override {
    // Stays empty when the plate has no Mixing layer for the egg, and is handed over all the same.
    engine::Action<float> swirl;
    if (const auto* layer = Plate().GetLayer(Kitchen::ProductId::Egg, BreadingSetPlate::PlateLayerID::Mixing)) {
      layer->SwitchState(true);
      // Tied to the plate and not to this storyboard, because the captured layer lives in the
      // plate.
      swirl = {&Plate(), [layer](float progress) { layer->HandleProgress(progress); }};
    }
    // The plate and the swirl are handed over on entry, before a shot can call StartAnimation.
    Hub().BreadingEggBeatUp()->SetUp(Plate().PlateBottomWp(), std::move(swirl));
    FollowWith(_camerasToFollow, Plate().PlateBottomWp());
  }

  Kitchen::VirtualCameras _camerasToFollow;
};
REFLECT(BreadingEggBeatUp, Kitchen::SimpleCinemaStoryBoard, _hotProcessingHolder, _camerasToFollow, StartAnimation,
        WaitForEndMixingEvent, WaifForEndAnimationEvent)
