#pragma once

/// Adds the measurements of each burger that has a recipe.
void RegisterCooking();
