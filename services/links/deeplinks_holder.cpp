/*
 * Keeps a copy of the latest launch link and tells listeners after storing it, so they can read
 * the new address from Deeplink.
 */
#include "services/links/deeplinks_holder.h"

#include "engine/data/codecs.h"
#include "engine/platform/application.h"

namespace Common::Utils::Deeplinks {

using engine::Application;

REFLECT(DeeplinksHolder, Service)

void DeeplinksHolder::Initialize() {
  Application::LaunchLinkChanged() += engine::Action{this, &DeeplinksHolder::DeeplinkHandler};
  // Picks up a link that was there before the subscription.
  if (!Application::LaunchLink().empty()) DeeplinkHandler();
}

void DeeplinksHolder::DeeplinkHandler() {
  _deeplink = Application::LaunchLink();
  OnDeeplinkUpdated();
}

}  // namespace Common::Utils::Deeplinks
