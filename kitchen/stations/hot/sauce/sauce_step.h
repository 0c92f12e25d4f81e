#pragma once

#include <stdexcept>

#include "engine/container/services.h"
#include "engine/core/log.h"
#include "engine/drawing/renderer.h"
#include "kitchen/stations/hot/grill/steps/grill_step.h"
#include "kitchen/stations/hot/sauce/i_sauce_data.h"
#include "kitchen/stations/hot/sauce/i_sauce_plate.h"
#include "kitchen/stations/hot/sauce/sauce_hub.h"
#include "kitchen/stations/phases/hot_processing_holder.h"

namespace Kitchen::Storyboards::HotProcessing {

namespace Sauce = SceneParts::HotProcessing::Sauce;

/// The part of an ingredient that is kept under that key. Throws when it has none.
template <class T>
engine::Ref<T> PartOf(const engine::Component& ingredient, const UniversalComponentsHolder& parts,
                      std::string_view key) {
  if (const engine::Ref<T> part = parts.GetData<T>(key)) return part;
  throw std::runtime_error(ingredient.DebugName() + " has no part " + std::string(key));
}

/// A storyboard at the sauce station, derived from any other class of storyboards. Its own class lists
/// _hotProcessingHolder in REFLECT.
template <class Base>
class SauceStep : public Base {
 protected:
  /// Throws when the recipe names an ingredient that this step can't work on. The step is then left out, since it would
  /// wait for ever for a prop that never comes into view.
  virtual void CheckIngredient() {}
  bool CheckForAutoSkip() override {
    CheckIngredient();
    return false;
  }

  Sauce::ISauceData& Station() const { return *_hotProcessingHolder->SauceData(); }
  Sauce::ISaucePlate& Bowl() const { return *Station().SaucePlate(); }
  Sauce::ISauceHub& Hub() const { return *Station().SauceHub(); }
  ProductId PickedId() const { return Station().CurrentProduct()->ProductId(); }
  /// Lets the prop that a rig moves take the place of the ingredient that the child has picked.
  void Replace(engine::SceneObject& prop) {
    prop.SetPosition(Hub().GetProductPosition(PickedId()));
    Hub().ChangeProductState(PickedId(), false);
    engine::Renderer::PassGlide(*Station().CurrentProduct()->Owner(), prop);
  }

  engine::Injected<IHotProcessingHolder> _hotProcessingHolder;
};

}  // namespace Kitchen::Storyboards::HotProcessing
