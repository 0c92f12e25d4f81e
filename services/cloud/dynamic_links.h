#pragma once

#include "services/cloud/cloud_app_controller.h"

namespace Services {

class IDynamicLinksService : public virtual engine::IInitializable {
 public:
  /// With the address exactly as it came.
  engine::Event<const std::string&> OnDynamicLinkReceived;
};

/// Passes on the links that the SDK receives, once another service has started it.
class CloudDynamicLinksService : public engine::Service, public IDynamicLinksService {
  REFLECTED(CloudDynamicLinksService)
 public:
  void Initialize() override;

 private:
  void Subscribe();
  void DynamicLinkHandler(const CloudSdk::LinkEventArgs& arguments);
};

/// For a build that takes its links from the SDK; the game as it is has DeeplinksHolder.
struct DynamicLinksInstaller {
  template <class Links>
  static void Install(engine::Container& container) {
    container.BindTo<IDynamicLinksService, Links>();
  }
};

}  // namespace Services
