#pragma once

#include <string>

namespace engine {

/// Whether the system knows an app by this id, such as "org.example.Paint". A computer looks for its desktop entry.
bool IsAppInstalled(const std::string& id);

}  // namespace engine
