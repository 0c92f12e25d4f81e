#pragma once

#include <deque>
#include <vector>

#include "engine/core/action.h"
#include "engine/objects/scene_object.h"

namespace Sound {
class UniversalSFXHandler;
}

namespace Kitchen::SceneParts::ColdProcessing {

class GreenIsolationElement;

/// The greens are set apart beside the board, and their leaves are picked onto it.
class IIsolation {
 public:
  using Wp = engine::Ref<engine::SceneObject>;
  using Greens = std::vector<engine::Ref<GreenIsolationElement>>;

  virtual ~IIsolation() = default;
  /// Where the board goes for the picking.
  virtual Wp DeckWp() const = 0;
  virtual const Greens& Elements() const = 0;
  virtual Wp GreensHidePosition() const = 0;

  virtual void Prepare() = 0;
  virtual void AddGreen(engine::Ref<GreenIsolationElement> element) = 0;
  /// Gives each green its place, from left to right. Throws std::invalid_argument when no layout has just that many.
  virtual void RefreshParents() = 0;
  /// The same with the next larger layout; without one, the greens share the places of the largest.
  virtual void RefreshParentsWithNearestLayout() = 0;
  /// Where picked leaves land, in random order.
  virtual void SetGatheringWps(const std::vector<Wp>& gatherWaypoints) = 0;
  /// They set off to their places one after another. It calls back when all are on their way.
  virtual void MoveGreens(engine::Action<> onComplete) = 0;
  virtual void Gather(engine::Ref<GreenIsolationElement> plant) = 0;
  virtual void Dispose() = 0;
};

class Isolation : public engine::Component, public IIsolation {
  REFLECTED(Isolation)
 public:
  /// The places for one number of greens.
  struct WaypointsInfo {
    REFLECTED_RECORD(WaypointsInfo)
    std::vector<Wp> Waypoints;
  };

  Wp DeckWp() const override { return _deckWp; }
  const Greens& Elements() const override { return _elements; }
  Wp GreensHidePosition() const override { return _hideWp; }

  void Prepare() override { Owner()->SetActive(true); }
  void AddGreen(engine::Ref<GreenIsolationElement> element) override { _elements.push_back(element); }
  void RefreshParents() override;
  void RefreshParentsWithNearestLayout() override;
  void SetGatheringWps(const std::vector<Wp>& gatherWaypoints) override;
  void MoveGreens(engine::Action<> onComplete) override;
  void Gather(engine::Ref<GreenIsolationElement> plant) override;
  void Dispose() override;

 private:
  Greens ElementsFromLeft() const;
  void HangUnder(std::vector<Wp> places);

  std::vector<WaypointsInfo> _movingWaypointsInfos;
  Wp _deckWp;
  Wp _hideWp;
  engine::Ref<Sound::UniversalSFXHandler> _sfxHandler;  // none: silent

  Greens _elements;
  std::deque<Wp> _gatherWaypointsQueue;
};

}  // namespace Kitchen::SceneParts::ColdProcessing
