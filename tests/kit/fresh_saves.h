#pragma once

#include <filesystem>

/// An empty folder for the saves while it lives, so that what one test cooks doesn't count in the next.
class FreshSaves {
 public:
  FreshSaves();
  ~FreshSaves();

 private:
  std::filesystem::path _before;
};
