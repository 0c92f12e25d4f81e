#pragma once

#include "app/storage/serialized_prefs.h"
#include "engine/container/container.h"

namespace Debug {

/// The developers' panel over the game. For now it only knows whether it may be used on this device.
class DebugPanel : public engine::Component {
  REFLECTED(DebugPanel)
 public:
  using Interfaces = engine::Contracts<>;

  /// On in development builds until somebody switches it.
  bool Enabled() const;
  void SetEnabled(bool enabled);
};

}  // namespace Debug
