#pragma once

#include <string>

#include "engine/container/container.h"
#include "engine/core/event.h"

namespace Common::Utils::Deeplinks {

/// The address that the game was opened with last.
class DeeplinksHolder : public engine::Service, public engine::IInitializable {
  REFLECTED(DeeplinksHolder)
 public:
  using Interfaces = engine::Contracts<engine::IInitializable>;

  void Initialize() override;

  /// Empty until one came.
  const std::string& Deeplink() const { return _deeplink; }
  engine::Event<> OnDeeplinkUpdated;

 private:
  void DeeplinkHandler();

  std::string _deeplink;
};

}  // namespace Common::Utils::Deeplinks
