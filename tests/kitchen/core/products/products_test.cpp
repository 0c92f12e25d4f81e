/*
 * Checks how food changes its look as it is roasted, sauced, spiced and coated, and how products
 * offer their parts, reactions and ids. The wrapping tests share a scene in which an installer
 * supplies the real wrapping data. They change states on a slice, directly or through its heap,
 * and read the results from the shader values of its renderer. The remaining tests build small
 * scenes of their own or call plain functions on ids.
 */
#include <gtest/gtest.h>

#include "engine/animation/animator.h"
#include "kitchen/core/hands/grabbable_element.h"
#include "kitchen/core/products/product_heap.h"
#include "kitchen/core/products/product_id_utils.h"
#include "kitchen/core/products/product_view.h"
#include "kitchen/core/products/product_wrapping_data.h"
#include "tests/kit/test_game.h"

namespace test {

using namespace engine;
using namespace Kitchen;

// Binds the wrapping data named in the scene, so that the wrapping elements get it by injection as
// they would in the game.
class WrappingInstaller : public engine::Installer {
  REFLECTED(WrappingInstaller)
 public:
  void InstallBindings(Container& container) override {
    container.BindInterfacesAndSelf<ProductWrappingData>().From(data.Get());
  }
  Ref<ProductWrappingData> data;
};
REFLECT(WrappingInstaller, engine::Installer, data)

/// A heap of one slice that can take every look, and a piece that takes none.
class Wrapping : public testing::Test {
 protected:
  void SetUp() override {
    // Slice lists all four states, while Plain has neither states nor a renderer. As both belong
    // to the heap, every call on the heap also shows that such a piece is passed over.
    game.Open(R"({"objects": [
      {"name": "Installer", "components": [{"type": "test.WrappingInstaller",
        "data": "kitchen/products/wrapping/wrapping_data"}]},
      {"name": "Heap", "components": [{"type": "Kitchen.ProductHeap", "_products": ["Slice", "Plain"]}], "children": [
        {"name": "Crumbs", "active": false},
        {"name": "Plain", "components": [{"type": "Kitchen.UniversalProduct",
          "_interactionElement": [{"type": "Kitchen.BaseWrappingElement"}]}]},
        {"name": "Slice", "components": [{"type": "engine.MeshRenderer"},
          {"type": "Kitchen.UniversalProduct", "_interactionElement": [
            {"type": "Kitchen.BaseWrappingElement", "_meshRenderer": ".", "_states": [
              {"type": "Kitchen.Roasted"}, {"type": "Kitchen.Sauced"}, {"type": "Kitchen.Spiced", "_color": "#000000"},
              {"type": "Kitchen.Coated", "_objectsToAdd": ["Crumbs"]}]}]}]}]}]})");
    slice = game.Get<UniversalProduct>("Slice")->GetElements<IWrappingElement>().at(0);
    // The states are used only after this call, which prepares the element.
    slice->Init();
  }
  const ShaderValues& Look() { return game.Get<MeshRenderer>("Slice")->Values(); }
  // Falls back to a colour with alpha 0, so a layer that was never set reads as no spice.
  float Spice(const char* layer) { return Look().GetColor(layer, {0, 0, 0, 0}).a; }
  ProductWrappingData& Data() { return *game.Get<WrappingInstaller>("Installer")->data; }

  TestGame game{TestGame::With::GameResources};
  IWrappingElement* slice = nullptr;
};

TEST_F(Wrapping, FoodBrownsSlowlyAndTakesTwoSpicesOverItsCrust) {
  slice->GetWrapState<Roasted>()->Wrap(2);
  game.Run(0.5f);
  EXPECT_GT(Look().GetFloat("_WrapStrength"), 0.1f);
  EXPECT_LT(Look().GetFloat("_WrapStrength"), 0.9f);
  // Brings the time to 2.1 s, just past the 2 s of roasting, so the crust is complete before any
  // spice is added.
  game.Run(1.6f);

  Spiced& spiced = *slice->GetWrapState<Spiced>();
  spiced.Wrap(0);
  spiced.WrapAllToValue(0.5f);
  // Only the first of the two layers is in use so far, and the value applies to it alone.
  EXPECT_EQ(Spice("_Spice1Color"), 0.5f);
  EXPECT_EQ(Spice("_Spice2Color"), 0);
  spiced.Wrap(0.2f);
  game.Run(0.3f);
  spiced.SetColor({1, 1, 1, 0.1f});
  spiced.Wrap(0);
  EXPECT_EQ(Spice("_Spice1Color"), 0.5f);
  // The second spice fills its own layer fully, although the colour passed in has an alpha of 0.1:
  // the strength comes from the wrapping, not from the colour. The first layer keeps its 0.5.
  EXPECT_EQ(Spice("_Spice2Color"), 1);
  // Spices have layers of their own, so the roasted texture and its strength must be the same as
  // before them.
  EXPECT_EQ(Look().GetFloat("_WrapStrength"), 1);
  EXPECT_TRUE(Look().GetTexture("_WrapTex") && Look().GetTexture("_WrapTex") == Data().RoastedTexture);

  slice->GetWrapState<Coated>()->Wrap(5);
  // No time has passed since Wrap, so the added objects appear at once and not at the end of its 5
  // s.
  EXPECT_TRUE(game.Find("Crumbs")->ActiveSelf());
}

TEST_F(Wrapping, AHeapTakesSauceAndSpiceTogether) {
  ProductHeap& heap = *game.Get<ProductHeap>("Heap");
  heap.SetTexture(Data().GetSauceTexture(ProductId::SauceKetchup));
  heap.UpdateSaucedTexture(0.5f);
  heap.UpdateSpiceColor(0.4f);
  EXPECT_TRUE(Look().GetTexture("_WrapTex") == Data().SauceKetchupTexture);
  // Sauce at full progress has a strength of 0.75, so a progress of 0.5 gives 0.5 * 0.75 = 0.375.
  EXPECT_EQ(Look().GetFloat("_WrapStrength"), 0.375f);
  EXPECT_EQ(Spice("_Spice1Color"), 0) << "no spice was given yet";
  heap.SetSpiceColor(Data().GetProductColor(ProductId::Salt));
  // The same progress as before, but now there is a colour to show it with.
  heap.UpdateSpiceColor(0.4f);
  EXPECT_EQ(Spice("_Spice1Color"), 0.4f);

  // Checked without running any time: a fade would start again from a low value, while sauce
  // already present goes straight to its full 0.75.
  slice->GetWrapState<Sauced>()->Wrap(1.5f);
  EXPECT_EQ(Look().GetFloat("_WrapStrength"), 0.75f) << "sauce that is there already doesn't fade in again";
  heap.Dispose();
  EXPECT_FALSE(game.Find("Slice")->ActiveSelf());
}

TEST(ProductTables, GiveWhatIsAskedForOrNothing) {
  TestGame game;
  game.Open(R"({"objects": [
    {"name": "Top", "components": [{"type": "engine.MeshRenderer"}]}, {"name": "Bottom"},
    {"name": "Handle", "components": [{"type": "Common.InteractionElement.BasicGrabbableElement"}]},
    {"name": "Bun", "components": [{"type": "Kitchen.ProductView",
      "_componentsHolder": {"Halves": ["Top", "Bottom"]}}]},
    {"name": "Jar", "components": [{"type": "Kitchen.ProductView", "_componentsHolder": {"_objects": [
      {"type": "ComponentHolder", "_component": "Handle"}, {"type": "ComponentHolder", "_component": "Top"}]}}]},
    {"name": "Ring", "components": [{"type": "Kitchen.UniversalProduct", "_interactionElement": [
      {"type": "ComponentHolderAdapter", "_componentsHolder": {"Crust": "Top"}}]}]}]})");
  const UniversalComponentsHolder& bun = game.Get<ProductView>("Bun")->ComponentsHolder();
  // The key holds a list, and asking for a single value gives its first entry.
  EXPECT_EQ(bun.GetData<SceneObject>("Halves"), game.Find("Top"));
  EXPECT_FALSE(bun.GetDataList<MeshRenderer>("Halves")) << "only one of them has a renderer";
  // Keys are compared with their case, so "halves" finds nothing.
  EXPECT_FALSE(bun.GetData<SceneObject>("halves"));
  const UniversalComponentsHolder& jar = game.Get<ProductView>("Jar")->ComponentsHolder();
  // Entries of "_objects" have no key in the data. The grabbable Handle is found under "Grab",
  // while Top, a plain renderer, is found under the name of its object.
  EXPECT_TRUE(jar.GetData<IGrabbableElement>("Grab"));
  EXPECT_EQ(jar.GetData<MeshRenderer>("Top"), game.Get<MeshRenderer>("Top"));
  const auto tables = game.Get<UniversalProduct>("Ring")->GetElements<ComponentHolderAdapter>();
  EXPECT_EQ(tables.at(0)->ComponentsHolder().GetData<SceneObject>("Crust"), game.Find("Top"));
}

TEST(ProductViews, EachReactionSetsItsOwnTriggerAndNeedsNoAnimator) {
  // Pairs each method with the trigger it must set, so that a new reaction needs only one more row
  // here.
  const std::pair<void (ProductView::*)(), const char*> reactions[] = {
      {&ProductView::PlayTapReaction, "t_tap"},
      {&ProductView::PlayAttractAttention, "t_attention"},
      {&ProductView::PlaySlicePrepare, "t_sliceStart"},
      {&ProductView::PlayZoomEnd, "t_zoomEnd"},
      {&ProductView::PlayIdle, "t_idle"},
      {&ProductView::PlayJarOpenReaction, "t_jarOpen_reaction"}};
  TestGame game;
  for (const auto& [play, trigger] : reactions) {
    // The scene is opened anew for each reaction, with an animator that knows just the one
    // trigger, so nothing can be left over from the round before.
    game.Open(Concat(R"({"objects": [{"name": "Still", "components": [{"type": "Kitchen.ProductView"}]},
      {"name": "Jar", "components": [{"type": "Kitchen.ProductView", "_animator": "."},
        {"type": "engine.Animator", "_controller": {"states": [{"name": "Rest"}], "triggers": [")",
                     trigger, R"("]}}]}]})"));
    // Still has no animator, and for it the test is that the call returns. For Jar the trigger is
    // read before any frame could use it up.
    for (const char* product : {"Still", "Jar"}) (game.Get<ProductView>(product)->*play)();
    EXPECT_TRUE(game.Get<Animator>("Jar")->GetBool(trigger)) << trigger;
  }
}

TEST(ProductIds, HalvesAndTrimmedOnesLeadBackToTheWhole) {
  using namespace ProductIdUtils;
  EXPECT_EQ(GetHalfProductId(ProductId::Onion), ProductId::OnionHalf);
  EXPECT_EQ(GetRemovePartProductId(ProductId::Onion), ProductId::OnionRemovePart);
  EXPECT_EQ(RevertHalfProductId(ProductId::OnionHalf), ProductId::Onion);
  EXPECT_EQ(RevertRemovePartProductId(ProductId::OnionRemovePart), ProductId::Onion);
  // Ids without a half or a trimmed form come back unchanged, even a number that belongs to no
  // member, so callers may pass any id.
  for (const ProductId other : {ProductId::Tomato, static_cast<ProductId>(77777)}) {
    EXPECT_EQ(GetHalfProductId(other), other);
    EXPECT_EQ(RevertRemovePartProductId(other), other);
  }
}

}  // namespace test
