#pragma once

#include "engine/container/services.h"
#include "kitchen/stations/hot/fryer/deep_fryer.h"
#include "kitchen/stations/hot/fryer/i_deep_frying.h"
#include "kitchen/stations/phases/hot_processing_holder.h"

namespace Kitchen::Storyboards::HotProcessing::DeepFryer {

/// A storyboard of that base at the deep fryer. Its class lists _hotProcessingHolder among its fields.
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
