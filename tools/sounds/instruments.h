#pragma once

#include <string>

#include "tools/sounds/wave.h"

/// One note of a marimba, kalimba, ukulele, violin (plucked), bass or ocarina, or one beat of a clap, shaker, tap or
/// woodblock. `seconds` is how long it is held, for those that can. Throws for any other instrument.
Wave PlayNote(const std::string& instrument, float hertz, float seconds);
