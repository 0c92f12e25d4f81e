/*
 * Lists the used transitions of each storyboard in order of first use, each one once.
 */
#include "gameplays/camera/storyboard_transitions_cache_holder.h"

#include "engine/data/codecs.h"

namespace Kitchen {

REFLECT(StoryboardTransitionsCacheHolder, Service)

void StoryboardTransitionsCacheHolder::AddUsage(const std::string& storyboardId, const std::string& transitionId) {
  std::vector<std::string>& used = _cache[storyboardId];
  if (std::ranges::find(used, transitionId) == used.end()) used.push_back(transitionId);
}

std::optional<std::vector<std::string>> StoryboardTransitionsCacheHolder::GetAllUsages(
    const std::string& storyboardId) const {
  const auto found = _cache.find(storyboardId);
  // No entry means nothing used yet, or a reset; a list that is returned has at least one item.
  if (found == _cache.end()) return std::nullopt;
  return found->second;
}

}  // namespace Kitchen
