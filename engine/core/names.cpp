/*
 * Turns a compiler's type name into dotted text; a name that can't be demangled is kept, apart
 * from its dots.
 */
#include "engine/core/names.h"

#include <cxxabi.h>

#include <cstdlib>
#include <memory>

namespace engine {

std::string ReadableTypeName(const char* typeidName) {
  int status = 0;
  // The demangler allocates its result with malloc, so free must release it.
  const std::unique_ptr<char, decltype(&std::free)> plain(abi::__cxa_demangle(typeidName, nullptr, nullptr, &status),
                                                          &std::free);
  std::string name = status == 0 ? plain.get() : typeidName;
  for (std::size_t at = name.find("::"); at != std::string::npos; at = name.find("::", at)) name.replace(at, 2, ".");
  return name;
}

}  // namespace engine
