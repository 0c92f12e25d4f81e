#include <gtest/gtest.h>

#include <sstream>

#include "engine/core/log.h"
#include "engine/drawing/material.h"
#include "engine/drawing/mesh.h"
#include "engine/drawing/renderer.h"
#include "engine/engine.h"
#include "engine/objects/world.h"
#include "kitchen/core/kitchen_state_machine.h"
#include "tests/rehearsal/run/rehearsal.h"

namespace second_helping_test {

using App::BurgerId;

/// For the name of each object, the looks in which one of that name came into being.
using FirstLooks = std::map<std::string, std::set<std::string>>;

void Print(std::ostream& out, const engine::ShaderValues& values) {
  for (const auto& [id, value] : values.Entries()) {
    out << ' ' << id.Name() << '=';
    if (const auto* number = std::get_if<float>(&value)) out << *number;
    if (const auto* four = std::get_if<engine::vec4>(&value)) {
      out << four->x << ',' << four->y << ',' << four->z << ',' << four->w;
    }
    if (const auto* texture = std::get_if<engine::Ref<engine::Texture>>(&value); texture && *texture) {
      out << (*texture)->AssetName();
    }
  }
}

/// What a station does to food or a bowl: it shows, colours and coats them.
std::string LookOf(engine::MeshRenderer& renderer) {
  std::ostringstream look;
  look << (renderer.Owner()->ActiveSelf() ? "shown" : "hidden");
  for (int i = 0; i < std::max(renderer.MaterialCount(), 1); ++i) Print(look, renderer.OwnMaterial(i).Values());
  Print(look, renderer.Values());
  return look.str();
}

/// Notes every mesh of every visit to the kitchen, in the first frame that has it.
class Watch {
 public:
  void Look() {
    engine::World& world = engine::World::Current();
    if (!_kitchen) {
      _kitchen = world.Find<Kitchen::KitchenStateMachine>(true);
      if (!_kitchen) return;
      visits.emplace_back();
    }
    for (engine::MeshRenderer* renderer : world.FindAll<engine::MeshRenderer>(true)) {
      engine::Ref<engine::MeshRenderer>& seen = _seen[renderer];
      if (seen) continue;
      seen = renderer;
      visits.back()[renderer->Owner()->Path()].insert(LookOf(*renderer));
      CheckShape(*renderer);
    }
  }

  std::vector<FirstLooks> visits;

 private:
  struct Shape {
    engine::Ref<engine::Mesh> mesh;
    std::vector<engine::vec3> positions;
    std::size_t visit = 0;
  };

  /// Pieces are never cut alike twice, but the meshes that outlive a visit must come through it unchanged.
  void CheckShape(const engine::MeshRenderer& renderer) {
    const engine::Ref<engine::Mesh> mesh = renderer.GetMesh();
    if (!mesh) return;
    Shape& first = _shapes[mesh.Get()];
    if (!first.mesh) first = {mesh, mesh->Data().positions, visits.size()};
    EXPECT_TRUE(first.visit == visits.size() || first.positions == mesh->Data().positions) << renderer.Owner()->Path();
  }

  std::map<const void*, Shape> _shapes;
  engine::Ref<Kitchen::KitchenStateMachine> _kitchen;
  std::map<const void*, engine::Ref<engine::MeshRenderer>> _seen;  // an address may come again for another
};

class SecondHelping : public testing::TestWithParam<BurgerId> {};

TEST_P(SecondHelping, FindsEverythingAsFreshAsTheFirstDid) {
  Watch watch;
  Rehearsal::Options options{.burgers = {GetParam(), GetParam()}, .fps = 10};
  options.runFrame = [&](float seconds, const std::string&) {
    engine::Engine::Current().RunFrame(seconds);
    watch.Look();
  };
  std::ostringstream steps;
  for (const std::string& failure : Rehearsal::Rehearse(options, steps).failures) ADD_FAILURE() << failure;

  ASSERT_EQ(watch.visits.size(), 2u);
  int compared = 0;
  for (const auto& [path, looks] : watch.visits[0]) {
    const auto again = watch.visits[1].find(path);
    if (again == watch.visits[1].end()) continue;  // the child chose otherwise
    ++compared;
    EXPECT_EQ(again->second, looks) << path;
  }
  EXPECT_GT(compared, watch.visits[0].size() * 0.8);
}

// Between them: grill, breading and fryer; griddle and cold sauce; hot sauce.
INSTANTIATE_TEST_SUITE_P(Rehearsed, SecondHelping,
                         testing::Values(BurgerId::BaconCheeseburger, BurgerId::DoubleSmash, BurgerId::BigBro),
                         [](const auto& info) { return engine::EnumName(info.param); });

}  // namespace second_helping_test
