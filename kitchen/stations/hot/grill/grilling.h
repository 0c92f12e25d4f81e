/*
 * Puts the grill of one burger behind the IGrilling interface. Grilling keeps the camera target
 * and the animation helper and answers product queries through _set, so a set has to be loaded
 * before the calls that go straight to it. GrillingAnimation knows only the spots it is given and
 * calls back for sound and for the end.
 */
#pragma once

#include <vector>

#include "engine/objects/component.h"
#include "kitchen/stations/hot/grill/grilling_set.h"
#include "kitchen/stations/hot/grill/i_grill.h"

namespace Sound {
class GrillingSFXPlayer;
class UniversalSFXHandler;
}  // namespace Sound

namespace Kitchen::SceneParts::HotProcessing {

/// The two shows in which the food browns.
class GrillingAnimation : public engine::Tracked {
 public:
  /// Chooses where the low camera starts, on the patty if there is one, and where it glides to.
  void WormViewInit(std::vector<GrillingSet::WpData> takenWps, engine::SceneObject& follow);
  // Plays what WormViewInit chose, so that has to be called before. sfxCallback runs once, as the
  // glide starts; endCallback runs at once if the first spot holds no product.
  void WormViewAnimation(engine::Ref<engine::SceneObject> follow, engine::Action<> sfxCallback,
                         engine::Action<> endCallback);
  // Takes its own spots and needs no WormViewInit. sfxCallback runs once for each of them.
  void OverviewAnimation(std::vector<GrillingSet::WpData> takenWps, engine::Action<> sfxCallback,
                         engine::Action<> endCallback);

 private:
  // _secondWp equals _firstWp when there is only one spot to choose from.
  GrillingSet::WpData _firstWp, _secondWp;
  std::vector<GrillingSet::WpData> _wps;         // all of the close look but the first
  std::vector<GrillingSet::WpData> _meatBeside;  // browns with the first, though the camera doesn't go to it
};

class Grilling : public engine::Component, public IGrilling {
  REFLECTED(Grilling)
 public:
  static constexpr const char* GrillingCinemaFollowName = "GrillingCinemaFollow";
  static constexpr const char* SaltingProductComponentName = "SaltingProduct";

  // Held for callers; Grilling itself doesn't run it.
  engine::Action<> FryingAction() const override { return _fryingAction; }
  void SetFryingAction(engine::Action<> action) override { _fryingAction = std::move(action); }
  engine::Action<> AdditionalProductReaction() const override { return _additionalProductReaction; }
  void SetAdditionalProductReaction(engine::Action<> action) override {
    _additionalProductReaction = std::move(action);
  }

  void LoadGrillingSet(const LoadGrillingSetDelegate& load, App::BurgerId burger) override;
  engine::Ref<SimpleGrilledProduct> GetProduct(ProductId id) const override;
  bool TryGetProduct(ProductId id, engine::Ref<SimpleGrilledProduct>& product) const override;
  std::vector<engine::Ref<SimpleGrilledProduct>> GetProducts(const std::vector<ProductId>& ids) const override;
  // Also marks the pick as salted, so asking changes the state.
  bool TryGetRandomUnsaltedProduct(engine::Ref<SimpleGrilledProduct>& product, bool fallbackToSalted) override;
  InputManager::InputItems GetProductInputItems(ProductId id) const override { return _set->GetProductInputItems(id); }
  engine::Ref<engine::SceneObject> GetProductTutorialObject(ProductId id) const override {
    return _set->GetProductTutorialItem(id);
  }
  // Only switches the object off; the set stays until LoadGrillingSet replaces it and switches the
  // object on again.
  void Dispose() override { Owner()->SetActive(false); }
  void PlaceProduct(engine::Ref<SimpleGrilledProduct> product, bool moveToZero) override {
    _set->PlaceProduct(product, moveToZero);
  }
  // Hands out the object that GrillingWormViewAnimation later moves, already placed at the first
  // spot.
  engine::Ref<engine::SceneObject> GrillingWormViewInit() override;
  void GrillingWormViewAnimation(engine::Action<> endCallback) override;
  void GrillingOverviewAnimation(engine::Action<> endCallback) override;
  std::vector<ProductId> GetProductsForTurning() const override { return _set->GetProductsForTurning(); }
  engine::Ref<engine::SceneObject> GetWp(ProductId id) const override;

 private:
  /// Once for each kind of food: the two halves of a bun make one sound.
  void ForEachSoundId(const std::function<void()>& call);

  engine::Ref<Sound::UniversalSFXHandler> _sfxHandler;
  // ForEachSoundId selects the product here before _sfxHandler plays or stops its sound.
  engine::Ref<Sound::GrillingSFXPlayer> _sfxPlayer;

  // Null when LoadGrillingSet got an empty delegate.
  engine::Ref<GrillingSet> _set;
  engine::Ref<engine::SceneObject> _grillingCinemaFollow;
  GrillingAnimation _grillingAnimation;
  engine::Action<> _fryingAction, _additionalProductReaction;
};

}  // namespace Kitchen::SceneParts::HotProcessing
