#pragma once

#include "engine/container/services.h"
#include "engine/objects/component.h"

namespace Services {

class IMonetizationController;

/// Shows one of two objects: the one for schools, or the usual one. It chooses once, when it starts.
class TeacherApprovedObject : public engine::Component {
  REFLECTED(TeacherApprovedObject)
 protected:
  void OnStart() override;

 private:
  engine::Injected<IMonetizationController> _monetizationController;
  engine::Ref<engine::SceneObject> _defaultObject;
  engine::Ref<engine::SceneObject> _teacherApprovedObject;
};

}  // namespace Services
