#pragma once

namespace Services {

/// Fired when the game's logo over the village has gone.
struct LogoFinishedSignal {};

}  // namespace Services
