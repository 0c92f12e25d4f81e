/*
 * Turns the named places of each recipe into the flat list of children that the queue sequence
 * plays. Children() is called by Init, so the order written here is the order of play.
 * BurgerRecipe also fetches the shared preparation steps while its data is read, and sets one
 * before each phase.
 */
#include "kitchen/core/recipes/recipes.h"

#include "engine/data/codecs.h"
#include "kitchen/core/recipes/step_catalog.h"

namespace Kitchen::Configs {

REFLECT(AbstractRecipe, AbstractQueueSequence)
REFLECT(BurgerRecipe, AbstractRecipe, _burgerId, _collectingEnabled, _collectingStart, _collectingFridge,
        _collectingRack, _collectingEnd, _coldProcessingEnabled, _coldProcessingStart, _coldProcessingHub,
        _coldProcessingEnd, _hotProcessingEnabled, _additionalHotProcessingRecipes, _hotProcessingGrillSteps,
        _buildingBurgerEnabled, _buildingBurgerSteps, _servingEnabled, _servingSteps)
REFLECT(BreadingProcessingRecipe, AbstractRecipe, _params, _start, _hub, _process)
REFLECT(ColdSauceRecipe, AbstractRecipe, _params, _start, _hub, _mixing, _end)
REFLECT(HotSauceRecipe, AbstractRecipe, _params, _steps)

static void Append(Steps& steps, const engine::Ref<AbstractStep>& step) {
  // The queue calls its children without a null check, so empty places have to be dropped here.
  if (step) steps.push_back(step);
}
template <class T>
static void Append(Steps& steps, const std::vector<StepRef<T>>& list) {
  for (const StepRef<T>& step : list) Append(steps, step.Get());
}
/// Steps and lists of them as one list, without the empty places.
template <class... Place>
static Steps InOrder(const Place&... places) {
  // The fold over the comma runs from left to right, so the steps land in the order of the
  // arguments.
  Steps steps;
  (Append(steps, places), ...);
  return steps;
}

void BurgerRecipe::ReadData(const engine::Value& data, engine::Reading& reading) {
  AbstractRecipe::ReadData(data, reading);
  for (const CookingPhaseId phase : engine::EnumValues<CookingPhaseId>()) {
    // Init is no phase of play and has no preparation step.
    if (phase == CookingPhaseId::Init) continue;
    // Collecting has the value 1, which gives "1.PrepareCollecting".
    const std::string name = engine::Concat(static_cast<int>(phase), ".Prepare", engine::EnumName(phase));
    _preparations[phase] = StepCatalog::LoadFile(reading.GetAssets(), name);
    // The refusal adds to the catalog's fault count, and that rise makes RecipeLoader::LoadRecipe
    // return null instead of a recipe with a gap.
    if (!_preparations[phase]) StepCatalog::Of(reading.GetAssets()).Refuse(data, reading, "lacks the step " + name);
  }
}

Steps BurgerRecipe::Children() const {
  // Gives null for a phase without a preparation, as in a recipe that was not read from data;
  // InOrder then leaves it out.
  const auto prepare = [this](CookingPhaseId phase) {
    const auto found = _preparations.find(phase);
    return found != _preparations.end() ? found->second : nullptr;
  };
  using enum CookingPhaseId;
  // The fridge and the rack add only their steps; their product lists are no children and are
  // reached through the collecting module.
  return InOrder(prepare(Collecting), _collectingStart, _collectingFridge.Step(), _collectingRack.Step(),
                 _collectingEnd,                                                                         //
                 prepare(ColdProcessing), _coldProcessingStart, _coldProcessingHub, _coldProcessingEnd,  //
                 prepare(HotProcessing), _additionalHotProcessingRecipes, _hotProcessingGrillSteps,      //
                 prepare(BuildingBurger), _buildingBurgerSteps,                                          //
                 prepare(Serving), _servingSteps);
}

Steps BreadingProcessingRecipe::Children() const {
  return InOrder(_start, _hub, _process);
}

Steps ColdSauceRecipe::Children() const {
  return InOrder(_start, _hub, _mixing, _end);
}

Steps HotSauceRecipe::Children() const {
  return InOrder(_steps);
}

}  // namespace Kitchen::Configs
