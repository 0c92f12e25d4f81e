/*
 * Loads the credits table from a resource when it is first asked for and then hands out the kept
 * copy.
 */
#include "ui/credits/authors_list_holder.h"

#include "app/storage/file_manager.h"

namespace UI {

REFLECT(PostData, void, PostId, PostName, Members)
REFLECT(CategoryData, void, CategoryId, CategoryName, Posts)
REFLECT(AuthorsListHolder, Service)

std::vector<CategoryData> AuthorsListHolder::Load() {
  using Table = std::vector<CategoryData>;
  return Common::Utils::FileManager::LoadFromResources<Table>(AutorsFilePath).value_or(Table());
}

const std::vector<CategoryData>& AuthorsListHolder::GetAuthorsList() {
  // An empty list counts as not loaded, so a missing table is looked for again at each call.
  if (_cachedList.empty()) _cachedList = Load();
  return _cachedList;
}

}  // namespace UI
