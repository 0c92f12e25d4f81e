/*
 * Connects the jar's storyboards to the scene's jar hands. The sequence places the hands on the
 * deck, the swipe step takes its gesture from the product, and the reaction plays the clip until
 * its end event reports back. On leaving, the sequence only books the swap of the jar for a single
 * product, which is carried out at the next step.
 */
#include "engine/data/codecs.h"
#include "kitchen/core/composition/factories.h"
#include "kitchen/core/products/product_view.h"
#include "kitchen/core/storyboards/composite_storyboards.h"
#include "kitchen/core/storyboards/gameplay/swype_gameplay_storyboard.h"
#include "kitchen/core/storyboards/simple_storyboards.h"
#include "kitchen/stations/cold/cold_step.h"
#include "kitchen/stations/cold/deck/table_deck.h"
#include "kitchen/stations/cold/jar/jar_open.h"
#include "kitchen/stations/phases/cold_processing_holder.h"

namespace Kitchen::Storyboards::ColdProcessing {

/// The jar is opened; the next step finds one pickle on the board in its place.
class JarOpen : public ColdStep<SequenceStoryBoard> {
  REFLECTED(JarOpen)
 public:
  void PrepareAnimation() {
    // Has to run before JarOpenReaction plays the clip, whose events work on the view handed over
    // here.
    _coldProcessingHolder->JarOpen()->Prepare(_coldProcessingHolder->Deck()->DeckWp(),
                                              _coldProcessingHolder->CurrentProductView());
  }

 protected:
  void ExitInner() override {
    // Put off until the next step, so that the opened jar and the hands stay in place until that
    // step takes over.
    _coldProcessingHolder->ColdProcessingSwitcher().AddSwitcher(
        {BaseSwitcher::AtNextStep(), {this, &JarOpen::ReplaceJar}});
  }

 private:
  void ReplaceJar() {
    IColdProcessingHolder& holder = *_coldProcessingHolder;
    // Comes before the refresh: it hides the jar through the view kept since Prepare, and the new
    // product then takes its place on an empty deck.
    holder.JarOpen()->Dispose();
    // The product id stays the same; only its view changes, from the jar to a single piece created
    // at the deck's waypoint.
    holder.RefreshProductView(
        _productsFactory->CreateSingleProduct(holder.CurrentProductId(), holder.Deck()->DeckWp().Get()));
  }

  engine::Injected<ProductsFactory> _productsFactory;
};
REFLECT(JarOpen, SequenceStoryBoard, _coldProcessingHolder, _productsFactory, PrepareAnimation)

class JarOpenAction : public ColdStep<AbstractSwypeGameplayStoryboard> {
  REFLECTED(JarOpenAction)
 protected:
  Gameplays::Swipe::SwipeGameplayComponentsSettings SwipeGameplayComponentsSettings() override {
    // Read from the current view, so each product can bring its own swipe settings.
    return _coldProcessingHolder->CurrentProductView()->SwipeGameplayComponentsSettings();
  }
};
REFLECT(JarOpenAction, AbstractSwypeGameplayStoryboard, _coldProcessingHolder)

class JarOpenReaction : public ColdStep<SimpleCinemaStoryBoard> {
  REFLECTED(JarOpenReaction)
 public:
  void PlayOpenAnimation(engine::Action<> onComplete) {
    // `onComplete` is kept by the hands and called by the clip's last event, so the step lasts as
    // long as the clip.
    _coldProcessingHolder->JarOpen()->PlayOpenAnimation(onComplete);
  }
};
REFLECT(JarOpenReaction, SimpleCinemaStoryBoard, _coldProcessingHolder, PlayOpenAnimation)

}  // namespace Kitchen::Storyboards::ColdProcessing
