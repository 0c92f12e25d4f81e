/*
 * Passes the addresses of received links on to its own event. It attaches to the SDK at once if
 * that is ready, otherwise when it becomes so, and never starts it itself.
 */
#include "services/cloud/dynamic_links.h"

#include "engine/data/codecs.h"

namespace Services {

REFLECT(CloudDynamicLinksService, Service)

void CloudDynamicLinksService::Initialize() {
  if (CloudAppController::IsInitialized()) return Subscribe();
  CloudAppController::OnInitialized() += engine::Action{this, &CloudDynamicLinksService::Subscribe};
}

void CloudDynamicLinksService::Subscribe() {
  CloudAppController::Sdk().OnDynamicLink += engine::Action{this, &CloudDynamicLinksService::DynamicLinkHandler};
}

void CloudDynamicLinksService::DynamicLinkHandler(const CloudSdk::LinkEventArgs& arguments) {
  // Arguments of another type carry no address and are ignored.
  if (const auto* link = dynamic_cast<const CloudSdk::ReceivedLinkEventArgs*>(&arguments)) {
    OnDynamicLinkReceived(link->url);
  }
}

}  // namespace Services
