#pragma once

#include <filesystem>
#include <string>
#include <vector>

#include "engine/drawing/picture.h"

namespace engine {

/// Several pictures tiled into one, each with a small caption: a movement or a whole step at one look.
///
///     Drawing::SetUnseen(true);      // the game runs without paying for its pictures
///     ContactSheet sheet;
///     sheet.AddScreen("before the cut");
///     ...
///     sheet.Save("cutting.png");
class ContactSheet {
 public:
  /// Without a number of columns the sheet is about as wide as high, counted in pictures.
  explicit ContactSheet(int columns = 0) : _columns(columns) {}

  void Add(Picture picture, std::string caption);
  /// Draws what the running cameras see now, also while the game runs unseen, and adds it.
  void AddScreen(std::string caption);

  bool Empty() const { return _cells.empty(); }
  Picture Compose() const;
  /// Makes the file's folder if need be; throws when it can't be written.
  void Save(const std::filesystem::path& file) const;

 private:
  struct Cell {
    Picture picture;
    std::string caption;
  };

  int _columns;
  std::vector<Cell> _cells;
};

}  // namespace engine
