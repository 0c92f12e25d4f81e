/*
 * Halves the current product with the level knife, either after the child's swipe or as a plain
 * cinema step. Both steps use the same hands: first the knife is taken, then the cut plays, and
 * its callback reports the end. On exit both turn the product into its half while keeping its
 * view.
 */
#include "engine/data/codecs.h"
#include "kitchen/core/products/product_id_utils.h"
#include "kitchen/core/products/product_view.h"
#include "kitchen/core/storyboards/gameplay/swype_gameplay_storyboard.h"
#include "kitchen/core/storyboards/simple_storyboards.h"
#include "kitchen/stations/cold/cold_step.h"
#include "kitchen/stations/cold/halving/cutting_horizontal_animation.h"
#include "kitchen/stations/phases/cold_processing_holder.h"

namespace Kitchen {

/// The view stays: it has fallen into halves by itself.
static void GoOnWithHalves(IColdProcessingHolder& holder) {
  // The half is worked out from the id that is current now, and RefreshProduct then replaces that
  // id. This must therefore run once per cut, or it would ask for the half of a half.
  holder.RefreshProduct(ProductIdUtils::GetHalfProductId(holder.CurrentProductId()));
  holder.SetProcessedProduct(holder.CurrentProductView()->Owner());
}

/// The child swipes across the product, and the knife follows.
class СuttingHorizontal : public ColdStep<AbstractSwypeGameplayStoryboard> {
  REFLECTED(СuttingHorizontal)
 public:
  void StartPickKnifeAnimation() {
    // The accessor is spelt with the Cyrillic letter too, and no alias covers it, so copy the name
    // instead of typing it.
    _coldProcessingHolder->СuttingHorizontalAnimation()->TakeKnifeAnimation(
        _coldProcessingHolder->CurrentProductView());
  }

 protected:
  Gameplays::Swipe::SwipeGameplayComponentsSettings SwipeGameplayComponentsSettings() override {
    // The swipe's settings come from the product, so each product view can bring its own.
    return _coldProcessingHolder->CurrentProductView()->SwipeGameplayComponentsSettings();
  }
  void EndGameplay() override {
    // The finished swipe only starts the cut; the step ends when the clip's EndAnimation event
    // calls back. The lambda names the base class because a plain EndGameplay would land in this
    // override and start the cut again.
    _coldProcessingHolder->СuttingHorizontalAnimation()->CutAnimation(
        {this, [this] { AbstractSwypeGameplayStoryboard::EndGameplay(); }});
  }
  void ExitInner() override { GoOnWithHalves(*_coldProcessingHolder); }
};
using CuttingHorizontal = СuttingHorizontal;
REFLECT(CuttingHorizontal, AbstractSwypeGameplayStoryboard, _coldProcessingHolder, StartPickKnifeAnimation)

namespace ColdProcessing {

/// The hands halve the product by themselves.
class СuttingHorizontalCinema : public ColdStep<SimpleCinemaStoryBoard> {
  REFLECTED(СuttingHorizontalCinema)
 public:
  void StartPickKnifeAnimation() { Hands()->TakeKnifeAnimation(_coldProcessingHolder->CurrentProductView()); }
  void StartPickKnifeSkip() { Hands()->TakeKnifeSkip(_coldProcessingHolder->CurrentProductView()); }
  // Needs one of the two StartPickKnife methods before it, as they give the hands their product.
  void CutAnimation(engine::Action<> onComplete) { Hands()->CutAnimation(onComplete); }

 protected:
  void ExitInner() override { GoOnWithHalves(*_coldProcessingHolder); }

 private:
  engine::Ref<Cold::ICuttingHorizontalAnimation> Hands() const {
    return _coldProcessingHolder->СuttingHorizontalAnimation();
  }
};
using CuttingHorizontalCinema = СuttingHorizontalCinema;
REFLECT(CuttingHorizontalCinema, SimpleCinemaStoryBoard, _coldProcessingHolder, StartPickKnifeAnimation,
        StartPickKnifeSkip, CutAnimation)

}  // namespace ColdProcessing
}  // namespace Kitchen
