#pragma once

#include <string_view>

#include "app/ids.h"

/// From now on the kitchen cooks this in place of that burger's recipe. Call it when the game exists, before the
/// kitchen opens. The text is written like any recipe:
///
///     ["heat", "place", "salt"]                       these steps and no others, not even the preparation steps
///     {"_coldProcessingHub": {...}}                   a recipe with some places filled, and the five preparation steps
///     {"_collectingRack": {...}, "_steps": [...]}     these steps, which may read the rest of the recipe
void UseRecipe(std::string_view text, App::BurgerId burger = App::BurgerId::Hamburger);
