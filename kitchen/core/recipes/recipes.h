#pragma once

#include "app/ids.h"
#include "kitchen/core/recipes/hub_sequence.h"
#include "kitchen/core/recipes/recipe_parts.h"

ENUM(CookingPhaseId, Init = 0, Collecting = 1, ColdProcessing = 2, HotProcessing = 3, BuildingBurger = 4, Serving = 5)

namespace Kitchen::Configs {

/// A queue with named places for its steps. Places that are left empty are passed over.
class AbstractRecipe : public AbstractQueueSequence {
  REFLECTED(AbstractRecipe)
};

/// A whole visit of the kitchen: five phases, each behind the preparation step that all burgers share.
class BurgerRecipe : public AbstractRecipe {
  REFLECTED(BurgerRecipe)
 public:
  App::BurgerId BurgerId() const { return _burgerId; }
  FridgeRecipePart& CollectingFridge() { return _collectingFridge; }
  RackRecipePart& CollectingRack() { return _collectingRack; }
  ProductHubSequence* ColdProcessingHub() const { return _coldProcessingHub.Get(); }

  Steps Children() const override;
  ParamList Params() const override { return {}; }
  void ReadData(const engine::Value& data, engine::Reading& reading) override;

 private:
  App::BurgerId _burgerId = App::BurgerId::None;

  // The designers' marks on the phases. Every phase is played, whatever they say.
  bool _collectingEnabled = true;
  bool _coldProcessingEnabled = true;
  bool _hotProcessingEnabled = true;
  bool _buildingBurgerEnabled = true;
  bool _servingEnabled = true;

  StepRef<QueueSequence> _collectingStart;
  FridgeRecipePart _collectingFridge;
  RackRecipePart _collectingRack;
  StepRef<QueueSequence> _collectingEnd;
  StepRef<QueueSequence> _coldProcessingStart;
  StepRef<ProductHubSequence> _coldProcessingHub;
  StepRef<QueueSequence> _coldProcessingEnd;
  std::vector<StepRef<AbstractRecipe>> _additionalHotProcessingRecipes;  // sauces and breading, before the grill
  std::vector<StepRef<>> _hotProcessingGrillSteps;
  std::vector<StepRef<>> _buildingBurgerSteps;
  std::vector<StepRef<QueueSequence>> _servingSteps;

  std::map<CookingPhaseId, engine::Ref<AbstractStep>> _preparations;
};

class BreadingProcessingRecipe : public AbstractRecipe {
  REFLECTED(BreadingProcessingRecipe)
 public:
  Steps Children() const override;
  ParamList Params() const override { return _params; }

 private:
  ParamList _params;
  StepRef<QueueSequence> _start;
  StepRef<BreadingPlateHubSequence> _hub;
  StepRef<QueueSequence> _process;
};

class ColdSauceRecipe : public AbstractRecipe {
  REFLECTED(ColdSauceRecipe)
 public:
  Steps Children() const override;
  ParamList Params() const override { return _params; }

 private:
  ParamList _params;
  StepRef<QueueSequence> _start;
  StepRef<ProductHubSequence> _hub;
  StepRef<QueueSequence> _mixing;
  StepRef<QueueSequence> _end;
};

class HotSauceRecipe : public AbstractRecipe {
  REFLECTED(HotSauceRecipe)
 public:
  Steps Children() const override;
  ParamList Params() const override { return _params; }

 private:
  ParamList _params;
  std::vector<StepRef<QueueSequence>> _steps;
};

}  // namespace Kitchen::Configs
