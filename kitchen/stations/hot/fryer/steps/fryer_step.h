#pragma once

#include "engine/container/services.h"
#include "kitchen/stations/hot/fryer/deep_fryer.h"
#include "kitchen/stations/hot/fryer/i_deep_frying.h"
#include "kitchen/stations/phases/hot_processing_holder.h"

namespace Kitchen::Storyboards::HotProcessing::DeepFryer {

/// A storyboard at the deep fryer, derived from any other class of storyboards. Its own class lists
/// _hotProcessingHolder in REFLECT.
template <class Base>
class FryerStep : public Base {
 protected:
  engine::Ref<SceneParts::HotProcessing::DeepFryer::IDeepFrying> Station() const {
    return _hotProcessingHolder->DeepFrying();
  }
  engine::Ref<SceneParts::HotProcessing::DeepFryer::IDeepFryer> Fryer() const { return Station()->DeepFryer(); }
  engine::Ref<SceneParts::HotProcessing::DeepFryer::ICell> Basket() const { return Fryer()->DeepFryerCell(); }

  engine::Injected<IHotProcessingHolder> _hotProcessingHolder;
};

}  // namespace Kitchen::Storyboards::HotProcessing::DeepFryer
