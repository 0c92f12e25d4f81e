/*
 * Writes the version text once at the start, from the application's identity and the build number
 * in AppInfo: version 1.4.2 with code 57 in a development build gives "v1.4.2f(57d)".
 */
#include "services/app_info/build_version_label.h"

#include "engine/data/codecs.h"
#include "engine/platform/application.h"
#include "engine/text/text.h"
#include "services/app_info/app_info.h"

namespace Services {

REFLECT(BuildVersionLabel, Component, _appInfo, _textMesh)

void BuildVersionLabel::OnStart() {
  constexpr char kBuildType = 'f';  // Freemium
  const engine::ApplicationIdentity& app = engine::Application::Identity();
  _textMesh->SetText(engine::Concat("v", app.version, kBuildType, "(", _appInfo->Data().AppVersionCode,
                                    app.developmentBuild ? "d" : "", ")"));
}

}  // namespace Services
