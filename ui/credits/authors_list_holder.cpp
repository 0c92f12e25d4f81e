#include "ui/credits/authors_list_holder.h"

#include "app/storage/file_manager.h"

namespace UI {

REFLECT(PostData, void, PostId, PostName, Members)
REFLECT(CategoryData, void, CategoryId, CategoryName, Posts)
REFLECT(AuthorsListHolder, Service)

const std::vector<CategoryData>& AuthorsListHolder::GetAuthorsList() {
  using Common::Utils::FileManager;
  if (_cachedList.empty()) {
    _cachedList = FileManager::LoadFromResources<std::vector<CategoryData>>(AutorsFilePath).value_or(_cachedList);
  }
  return _cachedList;
}

}  // namespace UI
