#pragma once

#include <map>
#include <optional>
#include <string>
#include <vector>

#include "engine/container/container.h"

namespace Kitchen {

/// Remembers which shots and variants of each step the child has seen, from one visit of the kitchen to the next, so
/// that the others get their turn. Nothing of it is saved.
class StoryboardTransitionsCacheHolder : public engine::Service {
  REFLECTED(StoryboardTransitionsCacheHolder)
 public:
  void AddUsage(const std::string& storyboardId, const std::string& transitionId);
  std::optional<std::vector<std::string>> GetAllUsages(const std::string& storyboardId) const;
  void Reset(const std::string& storyboardId) { _cache.erase(storyboardId); }

 private:
  std::map<std::string, std::vector<std::string>> _cache;
};

}  // namespace Kitchen
