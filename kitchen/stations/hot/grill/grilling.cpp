/*
 * Runs the food on the grate for one burger and the two shows in which it browns. Grilling holds
 * the loaded set, looks up products, spots and salting candidates in it, and hands the taken spots
 * to GrillingAnimation, which builds timed sequences and reports back through callbacks. Sounds
 * stay in Grilling, which wraps them in those callbacks. LoadGrillingSet has to come first, and
 * GrillingWormViewInit before GrillingWormViewAnimation, because the one picks the spots that the
 * other plays with.
 */
#include "kitchen/stations/hot/grill/grilling.h"

#include <algorithm>

#include "app/helpers/list_extensions.h"
#include "engine/data/codecs.h"
#include "engine/objects/scene_object.h"
#include "engine/tween/sequence.h"
#include "kitchen/stations/hot/grill/simple_grilled_product.h"
#include "sound/players/grill_players.h"
#include "sound/station/universal_sfx_handler.h"

namespace Kitchen::SceneParts::HotProcessing {

using engine::Action;
using engine::Ease;
using engine::Ref;
using engine::SceneObject;
using engine::Sequence;
using engine::Tween;

REFLECT(Grilling, Component, _sfxHandler, _sfxPlayer)

namespace {

using GrillingSounds = Sound::GrillingSFXPlayer;

constexpr float kBrowningSeconds = 2;
constexpr float kPauseSeconds = 0.5f;

Ref<SaltingProduct> SaltingMarkerOf(const SimpleGrilledProduct& product) {
  return product.ComponentsHolder().GetData<SaltingProduct>(Grilling::SaltingProductComponentName);
}

}  // namespace

void GrillingAnimation::WormViewInit(std::vector<GrillingSet::WpData> takenWps, SceneObject& follow) {
  _wps = std::move(takenWps);
  // The partition returns the tail that fails the test, here the meat balls, which move to
  // _meatBeside. Both groups keep their order.
  const auto balls = std::ranges::stable_partition(
      _wps, [](const auto& wp) { return !IsKindOf(wp.ProductId(), ProductId::Meatball); });
  _meatBeside.assign(balls.begin(), balls.end());
  _wps.erase(balls.begin(), balls.end());
  _firstWp = _secondWp = {};
  if (_wps.empty()) return;

  auto first = std::ranges::find(_wps, ProductId::Cutlet, &GrillingSet::WpData::ProductId);
  if (first == _wps.end()) first = _wps.begin() + engine::RandomInt(0, static_cast<int>(_wps.size()));
  _firstWp = *first;
  _wps.erase(first);
  // With a single spot the glide ends where it began.
  _secondWp = _wps.empty() ? _firstWp : App::ListExtensions::GetRandomItem(_wps);
  follow.SetPosition(_firstWp.Wp()->Position());
}

void GrillingAnimation::WormViewAnimation(Ref<SceneObject> follow, Action<> sfxCallback, Action<> endCallback) {
  const Ref<SimpleGrilledProduct> first = _firstWp.GrilledProduct();
  // If WormViewInit found no spots, or none but meat balls, _firstWp is empty and the show ends at
  // once.
  if (!first) return endCallback();
  // These tweens aren't part of the sequence, which therefore has to wait for them with an
  // interval.
  const auto brown = [](const std::vector<GrillingSet::WpData>& wps) {
    for (const GrillingSet::WpData& wp : wps) {
      const Ref<SimpleGrilledProduct> product = wp.GrilledProduct();
      product->SetGrillingValue(product->GrillingStep1(), kBrowningSeconds);
      product->SetGrillingParticlesState(true);
    }
  };
  const auto startTheMeat = [this, first, brown] {
    first->SetGrillingParticlesState(true);
    brown(_meatBeside);
  };
  // Lasts 0.5 + 2 + 0.5 + 2 + 2.5 = 7.5 seconds. The first product's tween and the target of the
  // glide are fixed here, when the sequence is built; the callbacks read _meatBeside and _wps only
  // when their turn comes.
  Sequence::Create()
      .AppendInterval(kPauseSeconds)
      .AppendCallback({this, startTheMeat})
      .Append(first->SetGrillingValue(first->GrillingStep1(), kBrowningSeconds))
      .AppendInterval(kPauseSeconds)
      .AppendCallback(std::move(sfxCallback))
      .Append(Tween::Move(follow, _secondWp.Wp()->Position(), 2).SetEase(Ease::Linear))
      .AppendCallback({this, [this, brown] { brown(_wps); }})
      .AppendInterval(kBrowningSeconds + kPauseSeconds)
      .AppendCallback(std::move(endCallback));
}

void GrillingAnimation::OverviewAnimation(std::vector<GrillingSet::WpData> takenWps, Action<> sfxCallback,
                                          Action<> endCallback) {
  // Keeps its own copy of the spots, since it runs half a second after the call has returned. The
  // sound callback runs once per product here, not once per show.
  const auto brownAll = [takenWps, sfxCallback] {
    for (const GrillingSet::WpData& wp : takenWps) {
      sfxCallback();
      const Ref<SimpleGrilledProduct> product = wp.GrilledProduct();
      product->SetGrillingValue(product->GrillingStep2(), kBrowningSeconds);
      product->AnimationPlay();
    }
  };
  Sequence::Create()
      .AppendInterval(kPauseSeconds)
      .AppendCallback({this, brownAll})
      .AppendInterval(kBrowningSeconds + kPauseSeconds)
      .AppendCallback(std::move(endCallback));
}

void Grilling::LoadGrillingSet(const LoadGrillingSetDelegate& load, App::BurgerId burger) {
  _set = load ? load(burger, Owner()) : nullptr;
  Owner()->SetActive(true);
  if (!_grillingCinemaFollow) _grillingCinemaFollow = SceneObject::Create(GrillingCinemaFollowName, Owner());
}

Ref<SimpleGrilledProduct> Grilling::GetProduct(ProductId id) const {
  Ref<SimpleGrilledProduct> product;
  TryGetProduct(id, product);
  return product;
}

// True means that the set has a spot for the id; product is still null while that spot is empty.
bool Grilling::TryGetProduct(ProductId id, Ref<SimpleGrilledProduct>& product) const {
  const GrillingSet::WpData* wp = _set ? _set->FindWp(id) : nullptr;
  product = wp ? wp->GrilledProduct() : nullptr;
  return wp != nullptr;
}

std::vector<Ref<SimpleGrilledProduct>> Grilling::GetProducts(const std::vector<ProductId>& ids) const {
  std::vector<Ref<SimpleGrilledProduct>> products;
  // Results come in the order of the spots, not of ids.
  for (const GrillingSet::WpData& wp : _set->TakenWps()) {
    if (std::ranges::count(ids, wp.ProductId())) products.push_back(wp.GrilledProduct());
  }
  return products;
}

// Picks among products with a salting marker and marks the pick as salted. The fallback applies
// only when none is left unsalted. On false no marker has changed.
bool Grilling::TryGetRandomUnsaltedProduct(Ref<SimpleGrilledProduct>& product, bool fallbackToSalted) {
  std::vector<Ref<SimpleGrilledProduct>> candidates, unsalted;
  for (const GrillingSet::WpData& wp : _set->TakenWps()) {
    const Ref<SaltingProduct> marker = SaltingMarkerOf(*wp.GrilledProduct());
    if (marker) candidates.push_back(wp.GrilledProduct());
    if (marker && !marker->IsSalted()) unsalted.push_back(wp.GrilledProduct());
  }
  product = App::ListExtensions::GetRandomItem(unsalted.empty() && fallbackToSalted ? candidates : unsalted);
  if (!product) return false;

  // Of two meat balls it is always the second that is seasoned.
  if (product->ProductId() == ProductId::MeatballFirst) {
    if (const Ref<SimpleGrilledProduct> second = GetProduct(ProductId::MeatballSecond)) product = second;
  }
  // Marked after the swap, so that the flag goes to the product handed back.
  if (const auto marker = SaltingMarkerOf(*product)) marker->SetSaltingState(true);
  return true;
}

Ref<SceneObject> Grilling::GrillingWormViewInit() {
  _grillingAnimation.WormViewInit(_set->TakenWps(), *_grillingCinemaFollow);
  return _grillingCinemaFollow;
}

void Grilling::ForEachSoundId(const std::function<void()>& call) {
  std::vector<ProductId> heard;
  // Goes through all spots, empty ones too. BunTop, MeatballFirst and MeatballSecond become Bun,
  // Meatball and Meatball, so call runs twice, not three times.
  for (ProductId id : _set->GetAllProductIds()) {
    for (const ProductId kind : {ProductId::Bun, ProductId::Meatball}) {
      if (IsKindOf(id, kind)) id = kind;
    }
    if (std::ranges::count(heard, id)) continue;
    heard.push_back(id);
    // The selection is shared by all sounds, so it has to be set before each call plays or stops
    // one.
    _sfxPlayer->SetSelectedProductId(id);
    call();
  }
}

void Grilling::GrillingWormViewAnimation(Action<> endCallback) {
  ForEachSoundId([this] { _sfxHandler->PlaySFX(GrillingSounds::Grilling); });
  _sfxHandler->PlaySFX(GrillingSounds::PlayStoveLoop);
  // Starts as the camera leaves the first product and goes on until the end callback stops it.
  const auto sizzle = [this] { ForEachSoundId([this] { _sfxHandler->PlaySFX(GrillingSounds::LoopedGrilling); }); };
  const auto end = [this, endCallback] {
    ForEachSoundId([this] { _sfxHandler->StopSFX(GrillingSounds::LoopedGrilling); });
    endCallback();
  };
  _grillingAnimation.WormViewAnimation(_grillingCinemaFollow, {this, sizzle}, {this, end});
}

void Grilling::GrillingOverviewAnimation(Action<> endCallback) {
  const auto toast = [this] {
    _sfxHandler->PlaySFX(GrillingSounds::PlayStoveLoop);
    _sfxHandler->PlaySFX(GrillingSounds::BunToasted);
  };
  const auto end = [this, endCallback] {
    _sfxHandler->StopSFX(GrillingSounds::StopStoveLoop);
    endCallback();
  };
  _grillingAnimation.OverviewAnimation(_set->TakenWps(), {this, toast}, {this, end});
}

Ref<SceneObject> Grilling::GetWp(ProductId id) const {
  const GrillingSet::WpData* wp = _set ? _set->FindWp(id) : nullptr;
  return wp ? wp->Wp() : nullptr;
}

}  // namespace Kitchen::SceneParts::HotProcessing
