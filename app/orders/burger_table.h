#pragma once

#include "app/ids.h"
#include "engine/objects/object.h"

namespace App {

/// What the game's content says of each burger: resources/Configs/Burgers.json.
class BurgerTable : public engine::Asset {
  REFLECTED(BurgerTable)
 public:
  static constexpr bool kKept = true;

  /// Shown in the chooser, but not to be ordered yet.
  bool IsComingSoon(BurgerId burger) const;

 private:
  std::vector<BurgerId> _comingSoon;
};

}  // namespace App
