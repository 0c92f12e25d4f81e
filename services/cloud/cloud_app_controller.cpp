/*
 * Starts one SDK for the whole process and holds back the calls of its services until it is ready.
 * Init asks the SDK whether it can run; a yes sets the flag and raises the event, and each
 * subscribed service then empties its line in InitializedHandler. Calls made after that still pass
 * through the line but run at once.
 */
#include "services/cloud/cloud_app_controller.h"

#include <utility>

#include "engine/data/codecs.h"

namespace Services {

REFLECT(AbstractCloudAppService, Service)

namespace {

struct CloudApp {
  std::unique_ptr<CloudSdk> sdk = std::make_unique<CloudSdk>();
  bool isInitializeStarted = false;
  bool isInitialized = false;
  engine::Event<> onInitialized;
};

CloudApp& TheCloudApp() {
  static CloudApp app;
  return app;
}

}  // namespace

void CloudAppController::Init() {
  if (std::exchange(TheCloudApp().isInitializeStarted, true)) return;
  Sdk().CheckDependencies([](bool available) {
    if (!available) return;
    // Set before the event is raised, so that handlers already see IsInitialized() as true.
    TheCloudApp().isInitialized = true;
    OnInitialized()();
  });
}

bool CloudAppController::IsInitialized() {
  return TheCloudApp().isInitialized;
}

engine::Event<>& CloudAppController::OnInitialized() {
  return TheCloudApp().onInitialized;
}

CloudSdk& CloudAppController::Sdk() {
  return *TheCloudApp().sdk;
}

void CloudAppController::Reset(std::unique_ptr<CloudSdk> sdk) {
  TheCloudApp() = {.sdk = std::move(sdk)};
}

void AbstractCloudAppService::Initialize() {
  // Subscribed before Init, since the SDK may answer within that very call and the event would
  // then be missed.
  CloudAppController::OnInitialized() += engine::Action{this, &AbstractCloudAppService::InitializedHandler};
  CloudAppController::Init();
}

void AbstractCloudAppService::CheckAction(std::function<void(CloudSdk&)> call) {
  // Through the line even when the SDK is ready: whoever hears of that before this service must not overtake it.
  _delayedCalls.push_back(std::move(call));
  if (IsInitialized()) InitializedHandler();
}

void AbstractCloudAppService::InitializedHandler() {
  // The line is taken out before the first call runs, so a call that uses CheckAction itself adds
  // to a fresh vector and not to the one being walked.
  for (const auto& call : std::exchange(_delayedCalls, {})) {
    try {
      call(CloudAppController::Sdk());
    } catch (...) {
      engine::LogInfo("the analytics dropped a call: ", engine::CurrentExceptionText());
    }
  }
}

}  // namespace Services
