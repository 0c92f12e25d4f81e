#pragma once

#include <nlohmann/json_fwd.hpp>
#include <string>

#include "tools/sounds/wave.h"

/// One of the `sounds`, out of its layers and ready to be heard. `semitones` higher than written.
Wave MakeEffect(const nlohmann::json& sounds, const std::string& name, float semitones);
