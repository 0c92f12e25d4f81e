#pragma once

#include "engine/container/services.h"
#include "engine/objects/component.h"

namespace engine {
class Text;
}

namespace Services {

class AppInfo;

/// Writes "v1.4.2f(57)" when it starts: the version, the kind of build, its number, and a "d" for a developers' build.
class BuildVersionLabel : public engine::Component {
  REFLECTED(BuildVersionLabel)
 protected:
  void OnStart() override;

 private:
  engine::Injected<AppInfo> _appInfo;
  engine::Ref<engine::Text> _textMesh;
};

}  // namespace Services
