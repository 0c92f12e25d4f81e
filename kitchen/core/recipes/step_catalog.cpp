/*
 * Turns the short notation of recipe data into step objects and owns the ones it makes. Reading
 * the catalog first collects the named blocks of all block files; later Read takes a value and
 * sends it on by its shape: text to ReadMention, a list to a queue, an object to a variant, hub,
 * parameter wrapper or recipe. These readers call Read again for nested steps. Whatever can't be
 * read goes through Refuse, which logs it, counts a fault and yields null, so reading carries on
 * and finds further trouble.
 */
#include "kitchen/core/recipes/step_catalog.h"

#include <cctype>

#include "engine/data/assets.h"
#include "engine/data/codecs.h"
#include "engine/data/nearest_name.h"
#include "kitchen/core/recipes/hub_sequence.h"
#include "kitchen/core/recipes/variant_step.h"

namespace Kitchen::Configs {

using engine::Reading;
using engine::Resources;
using engine::Type;
using engine::TypeOf;
using engine::Value;
using Overlay::CinematicBarsShowMode;

REFLECT(StepBlocks, Asset)
REFLECT(StepCatalog, Asset, _blocksFolder)

static bool IsBlockName(std::string_view name) {
  // An empty name counts as a block, so a mention such as "!" is looked up among the blocks and
  // does not become a nameless single step. The cast is needed because islower is undefined for
  // negative chars.
  return name.empty() || std::islower(static_cast<unsigned char>(name.front()));
}

/// Whether it has these keys, or some of them, and no others.
static bool HasOnly(const Value& object, std::initializer_list<std::string_view> keys) {
  const auto known = std::ranges::count_if(keys, [&](std::string_view key) { return bool(object[key]); });
  std::ptrdiff_t all = 0;
  object.Each([&](std::string_view, const Value&) { ++all; });
  // With the keys "with" and "steps", an object that has both and a third one gives 2 against 3
  // and fails. An empty object fails on the first test.
  return known > 0 && known == all;
}

StepCatalog& StepCatalog::Of(engine::Assets& assets) {
  return *engine::Ref(assets.Load<StepCatalog>("kitchen/recipes/catalog"));
}

void StepBlocks::ReadData(const Value& data, Reading& reading) {
  data.Each([&](std::string_view name, const Value& steps) {
    // This only warns. The block is still stored, but ReadMention takes such a name for a file or
    // a single step and never looks it up here.
    if (!IsBlockName(name)) reading.Warn(steps, engine::Concat("is named \"", name, "\": blocks start in lower case"));
    if (name != "type") _byName.emplace(name, steps);
  });
}

void StepCatalog::ReadData(const Value& data, Reading& reading) {
  // Must come first: it reads _blocksFolder, which the loop filters the files by.
  Asset::ReadData(data, reading);
  for (const std::string& file : Resources::All(".json")) {
    const StepBlocks* blocks = file.starts_with(_blocksFolder) ? reading.GetAssets().Load<StepBlocks>(file) : nullptr;
    if (!blocks) continue;
    for (const auto& [name, steps] : blocks->ByName()) {
      // The first block of a name stays; a later one is reported and dropped.
      const auto [block, isNew] = _blocks.try_emplace(name, Block{file, steps});
      if (!isNew) engine::LogWarning(file, ": the block \"", name, "\" stands in ", block->second.file, " already");
    }
  }
}

std::vector<std::string> StepCatalog::BlockNames() const {
  std::vector<std::string> names;
  for (const auto& [name, block] : _blocks) names.push_back(name);
  return names;
}

std::nullptr_t StepCatalog::Refuse(const Value& from, Reading& reading, const std::string& trouble) {
  // Returning nullptr lets callers refuse and leave in one statement, whatever pointer type they
  // return.
  ++_faults;
  reading.Warn(from, trouble);
  return nullptr;
}

/// A variant remembers what it has played by names, so those of nameless containers are their text.
template <class T>
T* StepCatalog::Keep(std::unique_ptr<T> step, std::string name) {
  T* kept = step.get();
  kept->SetName(std::move(name));
  // The catalog owns the step from here on; sequences and callers work with the pointer taken
  // before the move.
  _steps.push_back(std::move(step));
  return kept;
}

SingleStep* StepCatalog::Single(std::string_view name, const Type& type) {
  // One step per name, shared by all who mention it. The type counts only on the first call: a
  // name first made as a plain SingleStep stays one, and ReadHub then refuses it as a hub.
  SingleStep*& step = _singles[std::string(name)];
  if (!step) step = Keep(std::unique_ptr<SingleStep>(static_cast<SingleStep*>(type.Create())), std::string(name));
  return step;
}

AbstractStep* StepCatalog::LoadFile(engine::Assets& assets, std::string_view name) {
  const std::shared_ptr<const engine::Document> document = Resources::Data(name);
  // The type is checked in the raw document, so a file that is missing or holds no step gives null
  // without being loaded as one.
  const Type* type = document ? Type::Find(document->Root()["type"].Text()) : nullptr;
  return type && type->Is(TypeOf<AbstractStep>()) ? assets.Load<AbstractStep>(name) : nullptr;
}

SingleStep* StepCatalog::Declare(const Value& from, Reading& reading) {
  if (from.IsNull()) return nullptr;
  if (from.IsString()) {
    auto* step = dynamic_cast<SingleStep*>(LoadFile(reading.GetAssets(), from.Text()));
    return step ? step : Refuse(from, reading, "is no file of a single step; write {\"bars\": \"Show\"} or the like");
  }
  const Type* type = from["type"] ? Type::Find(from["type"].Text()) : &TypeOf<SingleStep>();
  // The declared step takes the name of the object being read, so there has to be one. An object
  // without "type" declares a plain SingleStep.
  if (!reading.Self() || !HasOnly(from, {"bars", "type"}) || !type || !type->Is(TypeOf<SingleStep>())) {
    return Refuse(from, reading,
                  "should be {\"bars\": \"Show\"}, \"Hide\" or \"Inherited\"; a hub adds its step's \"type\"");
  }
  // This is the same object that mentions of the name receive, so the bars mode set below holds
  // for them too.
  SingleStep* step = Single(reading.Self()->Name(), *type);
  CinematicBarsShowMode bars = CinematicBarsShowMode::Inherited;
  if (from["bars"]) engine::Codec<CinematicBarsShowMode>::Read(bars, from["bars"], reading);
  step->SetCinematicBarsShowMode(bars);
  return step;
}

AbstractStep* StepCatalog::Read(const Value& from, Reading& reading) {
  // Empty text falls through to ReadObject, which refuses it.
  if (from.IsString() && !from.Text().empty()) return ReadMention(from.Text(), from, reading);
  if (from.IsList()) return Keep(std::make_unique<QueueSequence>(ReadList(from, reading)), from.ToText());
  return ReadObject(from, reading);
}

QueueSequence* StepCatalog::ReadQueue(const Value& from, Reading& reading) {
  AbstractStep* step = Read(from, reading);
  if (!step) return nullptr;
  if (auto* queue = dynamic_cast<QueueSequence*>(step)) return queue;
  // Any other kind of step is wrapped in a queue of one that takes over its name.
  return Keep(std::make_unique<QueueSequence>(Steps{step}), step->Name());
}

Steps StepCatalog::ReadList(const Value& from, Reading& reading) {
  if (!from.IsList()) Refuse(from, reading, "should be a list of steps: [...]");
  Steps steps;
  for (std::size_t i = 0; from.IsList() && i < from.Size(); ++i) {
    // A refused entry is left out and the rest of the list is still read; its fault stays counted.
    if (AbstractStep* step = Read(from[i], reading)) steps.push_back(step);
  }
  return steps;
}

AbstractStep* StepCatalog::ReadMention(std::string_view text, const Value& from, Reading& reading) {
  if (text.ends_with('!')) {
    // The flag holds for everything read below this mention, nested blocks included, and is then
    // put back so that neighbouring steps keep their interactive side.
    const bool before = std::exchange(_watchedOnly, true);
    AbstractStep* step = ReadMention(text.substr(0, text.size() - 1), from, reading);
    _watchedOnly = before;
    return step;
  }
  // The last pair of brackets is taken off first and so becomes the outermost queue. In
  // "cut<Salt>" the bracket opens at 3 of 9 characters, which leaves 9 - 3 - 2 = 4 for "Salt".
  if (const std::size_t open = text.rfind('<'); open != std::string_view::npos && text.ends_with('>')) {
    AbstractStep* step = ReadMention(text.substr(0, open), from, reading);
    return step ? WithParam({step}, text.substr(open + 1, text.size() - open - 2), from, reading) : nullptr;
  }
  if (IsBlockName(text)) return ReadBlock(std::string(text), from, reading);
  AbstractStep* filed = LoadFile(reading.GetAssets(), text);
  // A name without a step file becomes a single step of that name on its first mention.
  return filed ? filed : Single(text, TypeOf<SingleStep>());
}

AbstractStep* StepCatalog::WithParam(Steps steps, std::string_view param, const Value& from, Reading& reading) {
  const Param parsed = ParseParam(param);
  if (!parsed) {
    return Refuse(from, reading,
                  "has no parameter such as true, Salt, Tool.Forceps or Layer.Bacon" + DidYouMeanParam(param));
  }
  return Keep(std::make_unique<QueueSequence>(std::move(steps), ParamList{parsed}), from.ToText());
}

AbstractStep* StepCatalog::ReadBlock(const std::string& name, const Value& from, Reading& reading) {
  const auto found = _blocks.find(name);
  if (found == _blocks.end()) {
    std::vector<std::string> known;
    for (const auto& [block, steps] : _blocks) known.push_back(block);
    return Refuse(from, reading, "is no block of any file in " + _blocksFolder + engine::DidYouMean(name, known));
  }
  Block& block = found->second;
  // The mark is set while the block's steps are being read, so meeting it again means a circle
  // that would recurse without end.
  if (block.inWork) return Refuse(from, reading, "is a block that holds itself");
  engine::Scope scope;
  scope.file = block.file;
  Reading inBlock(reading.GetAssets(), scope);
  block.inWork = true;
  // Read anew for each mention, so containers don't share their progress between two places, and a
  // "!" affects only the mention that carries it.
  AbstractStep* step = Read(block.steps, inBlock);
  block.inWork = false;
  // A block that is mere text may stand for a step shared with others, and naming it after the
  // block would rename it for them as well.
  if (step && !block.steps.IsString()) step->SetName(name);
  return step;
}

AbstractStep* StepCatalog::ReadObject(const Value& from, Reading& reading) {
  // Asked first, because a recipe has keys of its own that none of the shapes below would accept.
  if (from["type"]) return ReadRecipe(from, reading);
  if (HasOnly(from, {"turns"}) || HasOnly(from, {"cinema", "interactive"})) return ReadVariant(from, reading);
  if (HasOnly(from, {"with", "steps"})) {
    return WithParam(ReadList(from["steps"], reading), from["with"].Text(), from, reading);
  }
  if (HasOnly(from, {"hub", "branches"})) {
    bool ofPlates = false;
    // One branch id with this prefix makes it a hub of plates; otherwise the branches are
    // products.
    from["branches"].Each([&](std::string_view id, const Value&) { ofPlates |= id.starts_with("Plate_"); });
    return ofPlates ? ReadHub<BreadingPlateHubStep>(from, reading) : ReadHub<ProductHubStep>(from, reading);
  }
  return Refuse(from, reading, "is no step: write a name, a list, a variant or a hub");
}

Steps StepCatalog::ReadSide(const Value& from, Reading& reading) {
  if (!from) return {};
  // Each entry of "turns" is a turn of its own, while a plain list is a single turn that plays as
  // a queue.
  if (HasOnly(from, {"turns"})) return ReadList(from["turns"], reading);
  AbstractStep* step = Read(from, reading);
  return step ? Steps{step} : Steps{};
}

AbstractStep* StepCatalog::ReadVariant(const Value& from, Reading& reading) {
  // A bare "turns" object fills the cinema side and leaves the interactive one empty.
  Steps cinema = ReadSide(from["turns"] ? from : from["cinema"], reading);
  // When only watching is wanted, the interactive side is not even read, unless there is no cinema
  // side to play instead.
  Steps interactive = _watchedOnly && !cinema.empty() ? Steps{} : ReadSide(from["interactive"], reading);
  return Keep(std::make_unique<VariantStep>(std::move(cinema), std::move(interactive)), from.ToText());
}

template <class HubStep>
AbstractStep* StepCatalog::ReadHub(const Value& from, Reading& reading) {
  using Id = decltype(HubStep().Id());
  auto* hub = dynamic_cast<HubStep*>(Single(from["hub"].Text(), TypeOf<HubStep>()));
  if (!hub) return Refuse(from, reading, "needs a hub whose \"_step\" has the \"type\" " + TypeOf<HubStep>().Name());
  std::vector<StepData<Id>> branches;
  from["branches"].Each([&](std::string_view key, const Value& steps) {
    const std::optional<Id> id = engine::EnumValue<Id>(key);
    // Only the unknown branch is lost; the hub is still built from the others.
    if (!id) Refuse(from, reading, engine::Concat("has a branch for \"", key, "\", which is nothing to choose"));
    if (AbstractStep* step = id ? Read(steps, reading) : nullptr) branches.push_back({*id, step});
  });
  return Keep(std::make_unique<AbstractHubSequence<Id>>(hub, std::move(branches)), from.ToText());
}

AbstractStep* StepCatalog::ReadRecipe(const Value& from, Reading& reading) {
  std::unique_ptr<engine::Object> made = reading.Create(from, nullptr);
  // On refusal the unique_ptr destroys the object. Past this check it is known to be a step, which
  // is what makes the static_cast below valid.
  if (!dynamic_cast<AbstractQueueSequence*>(made.get())) return Refuse(from, reading, "is no recipe");
  return Keep(std::unique_ptr<AbstractStep>(static_cast<AbstractStep*>(made.release())), from.ToText());
}

}  // namespace Kitchen::Configs
