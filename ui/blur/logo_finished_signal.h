#pragma once

namespace Services {

/// The game's logo over the village has gone.
struct LogoFinishedSignal {};

}  // namespace Services
