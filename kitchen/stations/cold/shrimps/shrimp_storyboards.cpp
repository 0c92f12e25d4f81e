// Each shrimp loses head, shell and tail, then its vein, and hops onto the plate.

#include "engine/data/codecs.h"
#include "kitchen/core/products/product_view.h"
#include "kitchen/core/storyboards/composite_storyboards.h"
#include "kitchen/core/storyboards/gameplay/swype_gameplay_storyboard.h"
#include "kitchen/core/storyboards/simple_storyboards.h"
#include "kitchen/stations/cold/cold_step.h"
#include "kitchen/stations/cold/deck/table_deck.h"
#include "kitchen/stations/cold/shrimps/peeling_shrimp.h"
#include "kitchen/stations/phases/cold_processing_holder.h"

namespace Kitchen::Storyboards::ColdProcessing {

using engine::Action;

// Frames the whole shrimp stage. Its Init puts the shrimp index back to zero and clears the
// current shrimp, so it has to run before the steps below, which work on that shrimp.
class PeelingShrimpSequence : public ColdStep<SequenceStoryBoard> {
  REFLECTED(PeelingShrimpSequence)
 protected:
  void EnterInner() override {
    _coldProcessingHolder->CurrentProductView()->Owner()->SetActive(false);
    _coldProcessingHolder->PeelingShrimp()->Init(_coldProcessingHolder->Deck()->DeckWp());
  }
  // The plate stands where the next product is prepared.
  void ExitInner() override {
    const auto clearAway = [this] { _coldProcessingHolder->PeelingShrimp()->Dispose(); };
    _coldProcessingHolder->ColdProcessingSwitcher().AddSwitcher({BaseSwitcher::Never(), {this, clearAway}});
  }
};
REFLECT(PeelingShrimpSequence, SequenceStoryBoard, _coldProcessingHolder)

/// One pass for each shrimp.
class PeelingQueue : public ColdStep<AbstractDynamicQueueStoryBoard> {
  REFLECTED(PeelingQueue)
 protected:
  // True as soon as no further shrimp waits, which is already so while the last one is being
  // peeled: with two shrimps, the index is 2 once the second has arrived. It does not tell that
  // the current shrimp is finished.
  bool IsCompleted() const override { return _coldProcessingHolder->PeelingShrimp()->IsCompleted(); }
};
REFLECT(PeelingQueue, AbstractDynamicQueueStoryBoard, _coldProcessingHolder)

class ShrimpPrepare : public ColdStep<SimpleCinemaStoryBoard> {
  REFLECTED(ShrimpPrepare)
 public:
  // For the first shrimp onComplete runs at once, for the later ones after their hop.
  void Prepare(Action<> onComplete) { _coldProcessingHolder->PeelingShrimp()->PrepareShrimp(onComplete); }

 protected:
  // The current shrimp must be chosen before Prepare, which moves it and then advances the index.
  // The waypoint index restarts as well, because the shells of all shrimps go to the same row of
  // waypoints.
  void EnterInner() override {
    _coldProcessingHolder->PeelingShrimp()->InitShrimp();
    _coldProcessingHolder->PeelingShrimp()->ShellOff()->ResetPartIndex();
  }
};
REFLECT(ShrimpPrepare, SimpleCinemaStoryBoard, _coldProcessingHolder, Prepare)

class PeelingSwipeAction : public ColdStep<AbstractSwypeGameplayStoryboard> {
  REFLECTED(PeelingSwipeAction)
 public:
  using ActionType = Cold::ShellActionType;

 protected:
  Gameplays::Swipe::SwipeGameplayComponentsSettings SwipeGameplayComponentsSettings() override {
    return _coldProcessingHolder->PeelingShrimp()->ShellOff()->GetSwipeSettings(_actionType);
  }

 private:
  // Chooses the swipe settings and nothing else. The part that comes off is the next in the
  // shrimp's own list, so the steps have to follow the order of that list.
  ActionType _actionType = ActionType::Head;
};
REFLECT(PeelingSwipeAction, AbstractSwypeGameplayStoryboard, _coldProcessingHolder, _actionType)

class PeelingSwipeReaction : public ColdStep<SimpleCinemaStoryBoard> {
  REFLECTED(PeelingSwipeReaction)
 public:
  void Reaction(Action<> onComplete) {
    const Cold::IPeelingShrimp& station = *_coldProcessingHolder->PeelingShrimp();
    // GetShellPart takes the part off the shrimp's list, so each reaction uses one up. If none is
    // left, ShellOut gets null, logs a warning and still calls onComplete.
    station.ShellOff()->ShellOut(station.CurrentShrimp()->GetShellPart(), onComplete);
  }
};
REFLECT(PeelingSwipeReaction, SimpleCinemaStoryBoard, _coldProcessingHolder, Reaction)

class DeveiningPrepare : public ColdStep<SimpleCinemaStoryBoard> {
  REFLECTED(DeveiningPrepare)
 public:
  void XRayOn() { _coldProcessingHolder->PeelingShrimp()->SetShrimpXRayState(true); }
  void Prepare(Action<> onComplete) { _coldProcessingHolder->PeelingShrimp()->Deveining()->Show(onComplete); }

 protected:
  // The rig must hold the shrimp before Prepare turns it. From here on the shrimp hangs on the
  // rig, until PrepareShrimpPlacement gives it a place on the plate.
  void EnterInner() override {
    const Cold::IPeelingShrimp& station = *_coldProcessingHolder->PeelingShrimp();
    station.Deveining()->Init(station.CurrentShrimp()->Root());
  }
};
REFLECT(DeveiningPrepare, SimpleCinemaStoryBoard, _coldProcessingHolder, XRayOn, Prepare)

class DeveiningSwipeAction : public ColdStep<AbstractSwypeGameplayStoryboard> {
  REFLECTED(DeveiningSwipeAction)
 protected:
  Gameplays::Swipe::SwipeGameplayComponentsSettings SwipeGameplayComponentsSettings() override {
    // Read from the current shrimp, so each can have its own line along the back, whereas the
    // shell swipes belong to the station and are shared.
    return _coldProcessingHolder->PeelingShrimp()->CurrentShrimp()->SwipeGameplayComponentsSettings();
  }
};
REFLECT(DeveiningSwipeAction, AbstractSwypeGameplayStoryboard, _coldProcessingHolder)

class DeveiningReaction : public ColdStep<SimpleCinemaStoryBoard> {
  REFLECTED(DeveiningReaction)
 public:
  void MakeCut(Action<> onComplete) { _coldProcessingHolder->PeelingShrimp()->Deveining()->MakeCut(onComplete); }
  // Belongs after the cut: it takes the shrimp from the rig and makes it a child of a plate
  // waypoint. Done earlier, the rig would go on without the shrimp.
  void PrepareShrimpPlacement() {
    const Cold::IPeelingShrimp& station = *_coldProcessingHolder->PeelingShrimp();
    station.FinalComposition()->PreparePlacement(station.CurrentShrimp()->Root());
  }
};
REFLECT(DeveiningReaction, SimpleCinemaStoryBoard, _coldProcessingHolder, MakeCut, PrepareShrimpPlacement)

class FinishReaction : public ColdStep<SimpleCinemaStoryBoard> {
  REFLECTED(FinishReaction)
 public:
  void XRayOff() { _coldProcessingHolder->PeelingShrimp()->SetShrimpXRayState(false); }
  // Takes no shrimp, because FinalComposition moves the one it remembered in
  // PrepareShrimpPlacement.
  void PlaceProduct(Action<> onComplete) {
    _coldProcessingHolder->PeelingShrimp()->FinalComposition()->PlaceProduct(onComplete);
  }
};
REFLECT(FinishReaction, SimpleCinemaStoryBoard, _coldProcessingHolder, XRayOff, PlaceProduct)

}  // namespace Kitchen::Storyboards::ColdProcessing
