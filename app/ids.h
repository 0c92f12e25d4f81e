#pragma once

#include "engine/data/enumeration.h"

// What scenes, files and saves name by number or by name, all over the game.

namespace App {

/// The scenes; each is named after its member.
ENUM(LevelId, Undefined = 0, Logo = 1, Village = 2, KitchenBurger = 10, Dev = 100)

/// The kinds of scene that the game flows through.
ENUM(SceneType, Gallivo = 0, Kitchen = 1, Logo = 100)

/// Kitchens that a villager may order from. Only the burger kitchen has a scene.
ENUM(KitchenId, Burger = 0, Pizza = 1)

ENUM(BurgerId, None = 0, Hamburger = 1, Cheeseburger = 2, BigTasty = 3, BigBro = 4, MushroomSwiss = 5, DoubleSmash = 6,
     Breakfast = 7, BaconCheeseburger = 8, SurfTurf = 9, SuperCheeseburger = 10)

/// Villagers who order, and how they are dressed.
ENUM(CharacterTypeId, Unknown = 0, Cat = 1, Panda = 2, Pig = 3, Elephant = 4, Fennec = 5, Giraffe = 6)
ENUM(CharacterTypeVariantId, Unknown = 0, Regular = 1)

}  // namespace App
