#pragma once

#include <string>
#include <vector>

#include "gameplays/overlay/cinematic_bars_show_mode.h"
#include "kitchen/core/recipes/step_params.h"

namespace engine {
class Container;
}

namespace Kitchen::Configs {

class AbstractStep;
using Steps = std::vector<engine::Ref<AbstractStep>>;

/// A node of a recipe's tree. The walk pulls: each call of GetNextStep gives the next leaf, and every container stays
/// on its current child until that is completed. Steps keep the state of that walk, so each kitchen has its own.
class AbstractStep : public engine::Asset {
  REFLECTED(AbstractStep)
 public:
  /// Of a single step: the identifier of the storyboard that plays it.
  const std::string& Name() const { return _name; }
  void SetName(std::string name) { _name = std::move(name); }

  virtual bool Completed() const = 0;
  /// Fills in the services of this step and of all inside it.
  virtual void Inject(engine::Container& container);
  /// Starts it over.
  virtual void Init() {}
  /// The next single step, with its parameters added to the dictionary; null when nothing is left to play in here.
  virtual AbstractStep* GetNextStep(ParamDictionary& dictionary) = 0;
  /// All that it may play, whatever is chosen on the way.
  virtual Steps Children() const { return {}; }

  void OnLoaded() override;

 private:
  std::string _name;
};

/// What one top-level storyboard plays.
class SingleStep : public AbstractStep {
  REFLECTED(SingleStep)
 public:
  Overlay::CinematicBarsShowMode CinematicBarsShowMode() const { return _cinematicBarsShowMode; }
  void SetCinematicBarsShowMode(Overlay::CinematicBarsShowMode mode) { _cinematicBarsShowMode = mode; }
  const std::string& GdId() const { return _gdId; }

  bool Completed() const override { return true; }
  AbstractStep* GetNextStep(ParamDictionary&) override { return this; }

 private:
  Overlay::CinematicBarsShowMode _cinematicBarsShowMode = Overlay::CinematicBarsShowMode::Inherited;
  std::string _gdId;  // what the game designers call it
};

/// The step in which the child chooses the next branch: its storyboard writes the choice here, the recipe reads it.
template <class T>
class AbstractHubStep : public SingleStep {
 public:
  T Id() const { return _id; }
  void SetId(T id) { _id = id; }

 private:
  T _id{};
};

class ProductHubStep : public AbstractHubStep<ProductId> {
  REFLECTED(ProductHubStep)
};

class BreadingPlateHubStep : public AbstractHubStep<BreadingPlate> {
  REFLECTED(BreadingPlateHubStep)
};

/// A member that data fills with a step, in any of the forms that StepCatalog reads.
template <class T = AbstractStep>
struct StepRef : engine::Ref<T> {
  using engine::Ref<T>::Ref;
};

}  // namespace Kitchen::Configs
