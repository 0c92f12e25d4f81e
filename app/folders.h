#pragma once

#include <filesystem>

/// The game's data: it lies beside the program or in a folder above it, wherever the game was started from.
std::filesystem::path ResourcesFolder();
