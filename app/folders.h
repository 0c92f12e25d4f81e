#pragma once

#include <filesystem>
#include <vector>

/// The game's data, and the pictures drawn from it when the game was built. They lie beside the program or one folder
/// up, wherever the game was started from. Throws when there is no data.
std::vector<std::filesystem::path> ResourceFolders();
