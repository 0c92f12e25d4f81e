#pragma once

namespace engine {

/// What the engine layer is allowed to report of itself, apart from the game's own analytics. It has no reporter today;
/// one that is added has to ask here first.
struct Telemetry {
  inline static bool analytics = true;
  inline static bool deviceStatistics = true;
  inline static bool performanceReporting = true;
};

}  // namespace engine
