#pragma once

#include <vector>

#include "engine/core/action.h"
#include "engine/objects/component.h"

namespace Kitchen::SceneParts::ColdProcessing {

/// A cutting board, with the places where food lies on it.
class ITableDeck {
 public:
  using Wp = engine::Ref<engine::SceneObject>;

  virtual ~ITableDeck() = default;
  virtual Wp DeckTransform() const = 0;
  virtual Wp DeckWp() const = 0;
  virtual Wp CuttingProductWp() const = 0;
  virtual Wp CuttingCubesProductWp() const = 0;
  virtual const std::vector<Wp>& GreenPickOneGreenWps() const = 0;
  virtual const std::vector<Wp>& GreenPickTwoGreensWps() const = 0;

  /// Slides there in two seconds.
  virtual void Move(Wp target, engine::Action<> onComplete) = 0;
  /// Slides back to its parent's origin.
  virtual void MoveBack(engine::Action<> onComplete) = 0;
  virtual void SetState(bool shown) = 0;
};

class TableDeck : public engine::Component, public ITableDeck {
  REFLECTED(TableDeck)
 public:
  Wp DeckTransform() const override { return Owner(); }
  Wp DeckWp() const override { return _onDeckWp; }
  Wp CuttingProductWp() const override { return _cuttingProductWp; }
  Wp CuttingCubesProductWp() const override { return _cuttingCubesProductWp; }
  const std::vector<Wp>& GreenPickOneGreenWps() const override { return _greenPickOneGreenWps; }
  const std::vector<Wp>& GreenPickTwoGreensWps() const override { return _greenPickTwoGreensWps; }

  void Move(Wp target, engine::Action<> onComplete) override;
  void MoveBack(engine::Action<> onComplete) override;
  void SetState(bool shown) override { Owner()->SetActive(shown); }

 private:
  Wp _onDeckWp;
  Wp _cuttingProductWp;
  Wp _cuttingCubesProductWp;
  std::vector<Wp> _greenPickOneGreenWps;
  std::vector<Wp> _greenPickTwoGreensWps;
};

/// Cut food that only lies on the board to be seen, until a hand or the mincer takes it.
class DeckPreviewProduct : public engine::Component {
  REFLECTED(DeckPreviewProduct)
 public:
  engine::Ref<engine::SceneObject> HandWp() const { return _handWp; }

 private:
  engine::Ref<engine::SceneObject> _handWp;  // where the pouring hand reaches for it
};

}  // namespace Kitchen::SceneParts::ColdProcessing
