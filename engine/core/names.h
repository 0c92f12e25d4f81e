#pragma once

#include <string>

namespace engine {

/// Demangles: "Kitchen.Knife" for what typeid calls "N7Kitchen5KnifeE".
std::string ReadableTypeName(const char* typeidName);

}  // namespace engine
