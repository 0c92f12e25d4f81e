#pragma once

namespace Kitchen {

/// The base of what goes over the kitchen's signal bus.
struct AbstractSignal {};

/// The child did the right thing; the mascot cheers.
struct RightActionSignal : AbstractSignal {};

}  // namespace Kitchen
