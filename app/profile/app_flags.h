#pragma once

#include "engine/core/action.h"

namespace App {

struct AbstractSavesData;

/// Whether the game was ever started on this device.
class AppFlags {
 public:
  AppFlags(AbstractSavesData& data, engine::Action<> save);

  bool AppStarted() const;
  /// From now on it was; saves when that is news.
  void AppStart();

 private:
  AbstractSavesData& _data;
  engine::Action<> _save;
};

}  // namespace App
