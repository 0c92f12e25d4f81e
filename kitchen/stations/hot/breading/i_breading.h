#pragma once

#include "engine/core/lifetime.h"

class IBreadingHub;
namespace Kitchen::Burgers::SceneParts::HotProcessing::Breading::Loose::Mixing {
class ILooseMixingWhiskAnimationObject;
}

/// The breading station: three plates to fill, and the whisk that mixes them.
class IBreading {
 public:
  using IWhisk = Kitchen::Burgers::SceneParts::HotProcessing::Breading::Loose::Mixing::ILooseMixingWhiskAnimationObject;

  virtual ~IBreading() = default;
  virtual engine::Ref<IBreadingHub> BreadingHub() const = 0;
  virtual engine::Ref<IWhisk> LooseMixingWhiskAnimationObject() const = 0;
};
