#pragma once

#include <functional>
#include <memory>
#include <vector>

#include "engine/container/container.h"
#include "engine/core/event.h"
#include "services/cloud/cloud_sdk.h"

namespace Services {

/// Starts the SDK, once for all services that stand on it. Main thread only.
class CloudAppController {
 public:
  /// Only the first call counts. On a device where the SDK can't run it never becomes ready.
  static void Init();
  static bool IsInitialized();
  /// Raised once, when it has become ready.
  static engine::Event<>& OnInitialized();
  static CloudSdk& Sdk();

  /// For a new game in the same process, such as the next test, which may bring an SDK of its own.
  static void Reset(std::unique_ptr<CloudSdk> sdk = std::make_unique<CloudSdk>());
};

/// The base of services over the SDK: their calls wait in line until it is ready.
class AbstractCloudAppService : public engine::Service, public virtual engine::IInitializable {
  REFLECTED(AbstractCloudAppService)
 public:
  void Initialize() override;
  bool IsInitialized() const { return CloudAppController::IsInitialized(); }

 protected:
  /// Every call to the SDK goes through here. One that fails is logged and keeps nothing else from happening.
  void CheckAction(std::function<void(CloudSdk&)> call);

 private:
  void InitializedHandler();

  std::vector<std::function<void(CloudSdk&)>> _delayedCalls;
};

}  // namespace Services
