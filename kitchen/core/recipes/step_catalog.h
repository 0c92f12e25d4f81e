#pragma once

#include <map>
#include <memory>

#include "engine/data/reading.h"
#include "kitchen/core/recipes/queue_sequence.h"

namespace Kitchen::Configs {

/// A file of named pieces of recipes: {"type": "Kitchen.Configs.StepBlocks", "salt": ["take<Salt>",
/// "C_Grill_Salting"]}.
class StepBlocks final : public engine::Asset {
  REFLECTED(StepBlocks)
 public:
  const std::map<std::string, engine::Value>& ByName() const { return _byName; }
  void ReadData(const engine::Value& data, engine::Reading& reading) override;

 private:
  std::map<std::string, engine::Value> _byName;  // read anew for each mention
};

/// The steps of one kitchen scene, and the notation in which recipes are written:
///
///     "C_Grill_Salting"                         the single step that the storyboard of this name plays
///     "salt"                                    a block: any of these forms, named in a file of the blocks' folder
///     ["take<Salt>", "C_Grill_Salting"]         a queue; <...> is a parameter for all inside (see ParseParam)
///     {"with": "Onion", "steps": [...]}         a queue with a parameter
///     {"cinema": ..., "interactive": ...}       a variant: watched or played
///     {"turns": [..., ...]}                     a variant whose members take turns; also as one side of the above
///     "patty!"                                  the block, with the watched side of every variant
///     {"hub": "G_Cold_Hub", "branches": {"Bun": "bun", "MeatRed": "patty"}}      by products or breading plates
///     {"type": "Kitchen.Configs.HotSauceRecipe", ...}                            a recipe inside the recipe
///
/// There is one single step of each name, so that a hub's storyboard and the recipe talk of the same one. Containers
/// are made anew for each mention.
class StepCatalog final : public engine::Asset {
  REFLECTED(StepCatalog)
 public:
  /// The one of this scene. Throws when the game's data lacks it.
  static StepCatalog& Of(engine::Assets& assets);

  /// Null, with a warning, for what is no step.
  AbstractStep* Read(const engine::Value& from, engine::Reading& reading);
  /// The same; any other step is put into a queue of its own.
  QueueSequence* ReadQueue(const engine::Value& from, engine::Reading& reading);
  /// The step of the storyboard being read, named after its object: {"bars": "Show"}, for a hub with the "type" of its
  /// step; or the name of a step that has a file.
  SingleStep* Declare(const engine::Value& from, engine::Reading& reading);
  /// The step or recipe that has a file of this name, or null.
  static AbstractStep* LoadFile(engine::Assets& assets, std::string_view name);

  std::vector<std::string> BlockNames() const;
  /// Warns of something that leaves a hole in a recipe, and counts it.
  std::nullptr_t Refuse(const engine::Value& from, engine::Reading& reading, const std::string& trouble);
  int Faults() const { return _faults; }

  void ReadData(const engine::Value& data, engine::Reading& reading) override;

 private:
  struct Block {
    std::string file;
    engine::Value steps;
    bool inWork = false;  // being read right now
  };

  AbstractStep* ReadMention(std::string_view text, const engine::Value& from, engine::Reading& reading);
  AbstractStep* ReadBlock(const std::string& name, const engine::Value& from, engine::Reading& reading);
  AbstractStep* ReadObject(const engine::Value& from, engine::Reading& reading);
  AbstractStep* ReadVariant(const engine::Value& from, engine::Reading& reading);
  AbstractStep* ReadRecipe(const engine::Value& from, engine::Reading& reading);
  template <class HubStep>
  AbstractStep* ReadHub(const engine::Value& from, engine::Reading& reading);
  Steps ReadList(const engine::Value& from, engine::Reading& reading);
  Steps ReadSide(const engine::Value& from, engine::Reading& reading);
  AbstractStep* WithParam(Steps steps, std::string_view param, const engine::Value& from, engine::Reading& reading);
  /// The one of that name; the first to ask decides its class.
  SingleStep* Single(std::string_view name, const engine::Type& type);
  template <class T>
  T* Keep(std::unique_ptr<T> step, std::string name);

  std::string _blocksFolder;

  std::map<std::string, Block, std::less<>> _blocks;
  std::map<std::string, SingleStep*, std::less<>> _singles;
  std::vector<std::unique_ptr<AbstractStep>> _steps;
  bool _watchedOnly = false;  // inside a mention with "!"
  int _faults = 0;
};

}  // namespace Kitchen::Configs

template <class T>
struct engine::Codec<Kitchen::Configs::StepRef<T>> {
  static void Read(Kitchen::Configs::StepRef<T>& into, const Value& from, Reading& reading) {
    auto& catalog = Kitchen::Configs::StepCatalog::Of(reading.GetAssets());
    if constexpr (std::is_same_v<T, Kitchen::Configs::QueueSequence>) {
      into = catalog.ReadQueue(from, reading);
    } else if constexpr (std::is_same_v<T, Kitchen::Configs::SingleStep>) {
      into = catalog.Declare(from, reading);
    } else {
      Kitchen::Configs::AbstractStep* step = catalog.Read(from, reading);
      into = dynamic_cast<T*>(step);
      if (step && !into) catalog.Refuse(from, reading, "is a kind of step that doesn't fit here");
    }
  }
};
