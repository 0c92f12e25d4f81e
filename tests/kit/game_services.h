#pragma once

/// Lets a test game with the game's own resources start with all of the game's services.
void AddGameServices();
