/*
 * Keeps the scene markers for offering tools, one set for the grill and one for the sauce station.
 * A caller goes through the interface to the record, and from there to the set of its station; the
 * show and hide markers are a pair such as PickTool::InitWps takes.
 */
#pragma once

#include "engine/objects/component.h"

namespace Kitchen::SceneParts::HotProcessing {

/// Where tools are offered at each station.
struct PickToolWps {
  REFLECTED_RECORD(PickToolWps)

  struct WpsSet {
    REFLECTED_RECORD(WpsSet)
    engine::Ref<engine::SceneObject> ShowWp() const { return _showWp; }
    /// Out of the picture; the tool comes from there.
    engine::Ref<engine::SceneObject> HideWp() const { return _hideWp; }
    engine::Ref<engine::SceneObject> MaskotWp() const { return _maskotWP; }

   private:
    engine::Ref<engine::SceneObject> _showWp, _hideWp, _maskotWP;
  };

  const WpsSet& GrillWps() const { return _grillWps; }
  const WpsSet& SauceWps() const { return _sauceWps; }

 private:
  WpsSet _grillWps, _sauceWps;
};

class IHotProcessingWaypointsHolder {
 public:
  virtual ~IHotProcessingWaypointsHolder() = default;
  // The type is qualified because the method of the same name hides it inside the class.
  virtual const HotProcessing::PickToolWps& PickToolWps() const = 0;
};

class HotProcessingWaypointsHolder : public engine::Component, public IHotProcessingWaypointsHolder {
  REFLECTED(HotProcessingWaypointsHolder)
 public:
  const HotProcessing::PickToolWps& PickToolWps() const override { return _pickToolWps; }

 private:
  HotProcessing::PickToolWps _pickToolWps;
};

}  // namespace Kitchen::SceneParts::HotProcessing
