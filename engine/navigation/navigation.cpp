#include "engine/navigation/navigation.h"

#include <algorithm>

#include "engine/core/log.h"
#include "engine/core/time.h"
#include "engine/data/assets.h"
#include "engine/frame/frame.h"
#include "engine/navigation/ground.h"
#include "engine/navigation/navigation_agent.h"
#include "engine/navigation/walk_area.h"

namespace engine {
namespace {

Navigation* current = nullptr;

}  // namespace

Navigation& Navigation::Current() {
  return *current;
}

Navigation::Navigation(Frame& frame) {
  current = this;
  if (const std::shared_ptr<const Document> file = Resources::Data("navigation")) {
    const Value names = file->Root()["areas"];
    _areaNames.clear();
    for (std::size_t i = 0; i < names.Size(); ++i) _areaNames.emplace_back(names[i].Text());
    if (_areaNames.size() > Ground::kMostAreas) {
      LogWarning("resources/navigation.json lists more than ", Ground::kMostAreas, " areas; the rest is left out");
      _areaNames.resize(Ground::kMostAreas);
    }
  }
  frame.At(Stage::Update, [this] {
    if (Time::Delta() <= 0) return;
    for (NavigationAgent* agent : _agents) agent->Walk(Time::Delta());
  });
}

Navigation::~Navigation() {
  current = nullptr;
}

int Navigation::FindArea(std::string_view name) {
  const std::vector<std::string>& names = current->_areaNames;
  const auto found = std::find(names.begin(), names.end(), name);
  return found == names.end() ? -1 : static_cast<int>(found - names.begin());
}

const std::shared_ptr<Ground>& Navigation::GetGround() {
  if (!_outdated) return _ground;
  _outdated = false;
  std::vector<GroundSurface> surfaces;
  for (const WalkArea* area : _areas) {
    surfaces.push_back(area->GetSurface());
    if (area->_area == "Not Walkable") {
      surfaces.back().area = Ground::kBlocked;
    } else if (const int number = FindArea(area->_area); number >= 0) {
      surfaces.back().area = number;
    } else {
      LogWarning(area->Place(), ": resources/navigation.json lists no area \"", area->_area, "\"");
      surfaces.pop_back();
    }
  }
  _ground = Ground::Build(surfaces);
  return _ground;
}

std::optional<vec3> Navigation::Nearest(const vec3& point, float distance, std::uint32_t areas) {
  const std::shared_ptr<Ground>& ground = current->GetGround();
  vec3 found;
  if (!ground || !ground->Nearest(point, distance, areas, found) || glm::distance(point, found) > distance) {
    return std::nullopt;
  }
  return found;
}

}  // namespace engine
