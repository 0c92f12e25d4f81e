#pragma once

#include <algorithm>

#include "engine/data/enumeration.h"

namespace App::EnumUtil {

/// All members of an enumeration, as lists for developers show them: from 0 up, then those below 0.
template <engine::NamedEnum E>
std::vector<E> GetValues() {
  std::vector<E> values = engine::EnumValues<E>();
  std::stable_sort(values.begin(), values.end(),
                   [](E a, E b) { return static_cast<unsigned>(a) < static_cast<unsigned>(b); });
  return values;
}

}  // namespace App::EnumUtil
