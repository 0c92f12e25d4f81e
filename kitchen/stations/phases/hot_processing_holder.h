/*
 * Gives the cooking steps one object through which they reach the hot stations. Unlike a holder
 * that follows a product, it has no setters and no start step: each getter returns a reference
 * that this class never changes. Whatever state cooking has is kept by the stations themselves.
 */
#pragma once

#include "engine/objects/component.h"

// Lives in the global namespace. The code below finds it by its bare name from inside Kitchen, so
// a type of the same name declared in Kitchen would take its place.
class IBreading;
namespace Kitchen::SceneParts::HotProcessing {
class IGrill;
class IHotProcessingWaypointsHolder;
}  // namespace Kitchen::SceneParts::HotProcessing
namespace Kitchen::SceneParts::HotProcessing::DeepFryer {
class IDeepFrying;
}
namespace Kitchen::SceneParts::HotProcessing::Sauce {
class ISauceData;
}
namespace Kitchen::Burgers::SceneParts::HotProcessing::Common::SpiceMill {
// This path runs through Kitchen::Burgers, so its SceneParts is not the Kitchen::SceneParts of the
// other stations. Leaving out Burgers would name a type that is not declared here.
class ISpiceMill;
}

namespace Kitchen {

/// The grill, the sauce station, the deep fryer and the breading, for the steps that cook.
class IHotProcessingHolder {
 public:
  virtual ~IHotProcessingHolder() = default;
  virtual engine::Ref<SceneParts::HotProcessing::IGrill> Grill() const = 0;
  virtual engine::Ref<SceneParts::HotProcessing::Sauce::ISauceData> SauceData() const = 0;
  virtual engine::Ref<SceneParts::HotProcessing::DeepFryer::IDeepFrying> DeepFrying() const = 0;
  virtual engine::Ref<IBreading> Breading() const = 0;
  virtual engine::Ref<Burgers::SceneParts::HotProcessing::Common::SpiceMill::ISpiceMill> SpiceMillAnimationObject()
      const = 0;
  virtual engine::Ref<SceneParts::HotProcessing::IHotProcessingWaypointsHolder> WaypointsHolder() const = 0;
};

// A new station needs a forward declaration, a getter in the interface, its override and field
// here, and an entry in the reflection list of the source file.
class HotProcessingHolder : public engine::Component, public IHotProcessingHolder {
  REFLECTED(HotProcessingHolder)
 public:
  engine::Ref<SceneParts::HotProcessing::IGrill> Grill() const override { return _grill; }
  engine::Ref<SceneParts::HotProcessing::Sauce::ISauceData> SauceData() const override { return _sauceData; }
  engine::Ref<SceneParts::HotProcessing::DeepFryer::IDeepFrying> DeepFrying() const override { return _deepFrying; }
  engine::Ref<IBreading> Breading() const override { return _breading; }
  engine::Ref<Burgers::SceneParts::HotProcessing::Common::SpiceMill::ISpiceMill> SpiceMillAnimationObject()
      const override {
    return spiceMillAnimationObject;
  }
  engine::Ref<SceneParts::HotProcessing::IHotProcessingWaypointsHolder> WaypointsHolder() const override {
    return _waypointsHolder;
  }

 private:
  engine::Ref<SceneParts::HotProcessing::IGrill> _grill;
  engine::Ref<SceneParts::HotProcessing::Sauce::ISauceData> _sauceData;
  engine::Ref<SceneParts::HotProcessing::DeepFryer::IDeepFrying> _deepFrying;
  engine::Ref<IBreading> _breading;
  // Spelled without the underscore in the reflection list too; rename both or neither.
  engine::Ref<Burgers::SceneParts::HotProcessing::Common::SpiceMill::ISpiceMill> spiceMillAnimationObject;
  engine::Ref<SceneParts::HotProcessing::IHotProcessingWaypointsHolder> _waypointsHolder;
};

}  // namespace Kitchen
