/*
 * Gives a storyboard of any kind short ways to the grill, the griddle, its body, and the products
 * and spots on it. All of them start from one injected holder and walk the chain anew at each
 * call, so the holder is the one thing stored.
 */
#pragma once

#include "kitchen/stations/hot/griddle/i_teppan.h"
#include "kitchen/stations/hot/grill/steps/grill_step.h"

namespace Kitchen::Storyboards::HotProcessing {

/// A step of any kind that works on the griddle. Its class lists `_hotProcessingHolder` among its members.
template <class Kind>
class GriddleStep : public Kind {
 protected:
  engine::Ref<SceneParts::HotProcessing::IGrill> Grill() const { return _hotProcessingHolder->Grill(); }
  engine::Ref<SceneParts::HotProcessing::ITeppan> Teppan() const { return Grill()->Teppan(); }
  engine::Ref<SceneParts::HotProcessing::ITeppanBody> Body() const { return Teppan()->TeppanBody(); }
  // Steps that depend on a product check it with Lacks first, as LacksAMeatBall does.
  engine::Ref<SimpleGrilledProduct> Product(ProductId id) const { return Grill()->Grilling()->GetProduct(id); }
  engine::Ref<engine::SceneObject> Spot(ProductId id) const { return Grill()->Grilling()->GetWp(id); }
  // Stops at the first ball that is lacking, so the second is checked only when the first is
  // there.
  bool LacksAMeatBall() const {
    return Lacks(*this, Product(ProductId::MeatballFirst), "MeatballFirst") ||
           Lacks(*this, Product(ProductId::MeatballSecond), "MeatballSecond");
  }

  // The ways above go through this, so they can be used only once it has been injected.
  engine::Injected<IHotProcessingHolder> _hotProcessingHolder;
};

}  // namespace Kitchen::Storyboards::HotProcessing
