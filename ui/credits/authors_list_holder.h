#pragma once

#include <string>
#include <vector>

#include "engine/container/container.h"

namespace UI {

/// What some people did for the game, and who they are.
struct PostData {
  REFLECTED_RECORD(PostData)
  std::string PostId;
  std::string PostName;
  std::vector<std::string> Members;
};

struct CategoryData {
  REFLECTED_RECORD(CategoryData)
  std::string CategoryId;
  std::string CategoryName;
  std::vector<PostData> Posts;
};

/// Everybody who made the game.
class AuthorsListHolder : public engine::Service {
  REFLECTED(AuthorsListHolder)
 public:
  static constexpr const char* AutorsFilePath = "Configs/AutorsList.json";

  const std::vector<CategoryData>& GetAuthorsList();
  /// Reads the table anew; empty when it is missing.
  static std::vector<CategoryData> Load();

 private:
  std::vector<CategoryData> _cachedList;
};

}  // namespace UI
