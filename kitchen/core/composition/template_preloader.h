#pragma once

#include <string>
#include <vector>

#include "engine/container/services.h"
#include "engine/objects/component.h"
#include "engine/routine/routine.h"

namespace Kitchen {

class KitchenSceneController;

/// Builds the meshes and loads the pictures of all that the factories may make for this burger, one in each frame
/// while the child is still collecting. Else a step would stutter as it slices its tomato for the first time.
class TemplatePreloader : public engine::Component {
  REFLECTED(TemplatePreloader)
 protected:
  void OnStart() override;

 private:
  /// Those that are tagged for the burger, "[HubSet]BigTasty", or for one of its products, "[Raw]OnionPeeled".
  std::vector<std::string> TemplatesOfBurger() const;
  engine::Routine Preload();

  engine::Injected<engine::Container> _container;
  engine::Injected<KitchenSceneController> _sceneController;
};

}  // namespace Kitchen
