#pragma once

#include <string>

namespace engine {

/// Whether the system knows an app by this id, such as "org.example.Paint". A computer looks for its desktop entry.
bool IsAppInstalled(const std::string& id);

/// Whether an installed app takes addresses of this scheme, such as "mailto", by its own word or by the user's choice.
bool IsAppInstalledFor(const std::string& scheme);

/// Whether a command of this name is on the search path.
bool IsProgramInstalled(const std::string& name);

}  // namespace engine
