#pragma once

#include <string>

#include "engine/container/services.h"
#include "engine/objects/component.h"

namespace Kitchen::Overlay {

class OverlayController;

/// Stands beside something in the kitchen and keeps it bright while the masked shadow darkens all but its group.
class SceneMask : public engine::Component {
  REFLECTED(SceneMask)
 protected:
  void OnEnable() override;
  void OnDisable() override;

 private:
  void OnShowMaskGroup(const std::string& group);
  void OnHideMaskGroup(const std::string& group);

  engine::Injected<OverlayController> _overlayController;
  std::string _maskGroupName;
  engine::Ref<engine::SceneObject> _visual;  // what the mask camera sees: it cuts the hole
};

}  // namespace Kitchen::Overlay
