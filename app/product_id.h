#pragma once

#include "engine/data/enumeration.h"

namespace Kitchen {

/// Everything that is cooked with, poured, packed or worn while serving. Templates, stations and sounds are named after
/// the members, and the endings carry meaning: Half, RemovePart, Peeled, Single, Dirty.
ENUM(ProductId,
     // Raw food
     Unknown = 0, MeatRed = 10, Shrimp = 11, ShrimpPeeled = 12, Cutlet = 19, Pickles = 20, Brine = 21, Onion = 30,
     OnionRemovePart = 31, OnionHalf = 32, Bun = 40, BunTop = 41, BunBottom = 42, CheeseCheddar = 50,
     CheeseEmmental = 51, CheeseSwiss = 52, CheeseDorblu = 53, CheeseBrie = 54, Lettuce = 60, LettuceLeaf = 61,
     LettuceLastLeaf = 62, Tomato = 70, Bacon = 80, Garlic = 90, MushroomChampignons = 100, GreenOnion = 111, Egg = 120,
     Butter = 130, TeppanMix = 140, TrufflePaste = 150, SunflowerOil = 160, Flour = 180, Breadcrumbs = 181,
     Meatball = 200, MeatballFirst = 201, MeatballSecond = 202,
     // Spices
     Salt = 1000, Pepper = 1010, Sugar = 1020,
     // Sauces from the bottle, and those made in the kitchen
     SauceKetchup = 2000, SauceMustard = 2010, SauceChili = 2020, SauceMayonnaise = 2030, SauceBurger = 2200,
     SauceCheese = 2210, SauceMayonnaiseTruffle = 2220, SauceBbq = 2230, SauceCaramelOnion = 2240,
     SauceGarlicMayonnaiseTruffle = 2250, SauceMayonnaiseMustard = 2260,
     // Beside the burger
     DrinkCoca = 3000, DrinkLime = 3010, DrinkDrew = 3020, DrinkOrange = 3030, DrinkPerry = 3040, DrinkSoda = 3050,
     PotatoFrenchFries = 4000, PotatoWedges = 4010, PackagedSauceKetchup = 5000, PackagedSauceMustard = 5010,
     PackagedSauceMayonnaise = 5020, PackagedSauceCheese = 5030, PackagedSauceBbq = 5040, PackagedSauceSweetSour = 5050,
     HomemadeSauceRed = 6000, ServingGlovesBlack = 7000, ServingGlovesWhite = 7010)

/// What the chef's hand holds.
ENUM(ToolId, None = 0, Knife = 1, Forceps = 2, Spatula = 3, Spoon = 4, SiliconeSpatula = 5)

/// The burger's layers, as the assembly names them.
ENUM(BurgerLayerId, None = 0, BunTop = 1, Cutlet = 2, OnionRings = 3, PicklesSlices = 10, TomatoSlices = 11,
     OnionCubes = 12, GreenOnionPieces = 13, FriedOnionMushroom = 14, CheeseSlices = 20, SaladLeafs = 30,
     SauceBurger = 40, SauceCaramelOnion = 41, Bacon = 50, BunBottom = 100)

}  // namespace Kitchen
