#include "tests/rehearsal/run/rehearsal.h"

#include <iomanip>

#include "app/folders.h"
#include "app/helpers/enum_util.h"
#include "app/loading/level_changer.h"
#include "app/orders/order.h"
#include "app/saves/saves_service.h"
#include "app/storage/file_manager.h"
#include "debug/debug_panel.h"
#include "engine/core/time.h"
#include "engine/drawing/drawing.h"
#include "engine/engine.h"
#include "engine/platform/application.h"
#include "engine/platform/input.h"
#include "engine/platform/screen.h"
#include "gameplays/input/input_manager.h"
#include "kitchen/core/recipes/recipe_holder.h"
#include "tests/kit/fresh_saves.h"
#include "tests/kit/trial_recipe.h"
#include "tests/rehearsal/child/child.h"
#include "tests/rehearsal/run/checks.h"
#include "tests/rehearsal/run/mascot_check.h"
#include "tests/rehearsal/run/menus.h"
#include "tests/rehearsal/run/mischief.h"
#include "tests/rehearsal/run/resting_places.h"
#include "tests/rehearsal/run/sheets.h"
#include "tests/rehearsal/run/step_log.h"
#include "ui/popups/popup_manager.h"
#include "ui/touch/input_block_manager.h"

namespace Rehearsal {
namespace {

using App::BurgerId;
using App::LevelId;

constexpr float kLongestStep = 60;        // seconds, without those in which the child dawdles or is in a popup
constexpr float kSecondsForHints = 4.5f;  // the mascot is the last to come
constexpr float kSecondsToPoint = 1.5f;   // then it jabs once a loop
constexpr std::size_t kMostFailures = 40;

/// Tells of every warning and error for as long as it lives.
class LogWatch {
 public:
  explicit LogWatch(std::function<void(const std::string&)> tell)
      : _listener(engine::AddLogListener([tell](engine::LogLevel level, const std::string& text) {
          if (level != engine::LogLevel::Info) tell("the log says: " + text);
        })) {}
  LogWatch(const LogWatch&) = delete;
  ~LogWatch() { engine::RemoveLogListener(_listener); }

 private:
  int _listener;
};

/// One sitting of one child.
class Sitting {
 public:
  /// With places, chance falls the same for every child. The hesitant one's food must rest there; for any other they
  /// are noted.
  Sitting(const Options& options, std::ostream& out, RestingPlaces* places)
      : _options(options), _out(out), _child(options.fps), _steps(options.fps, out), _sheets(options), _places(places) {
    _child.beforeFrame = [this] { BeforeFrame(); };
    _child.onMove = [this](const std::string& name, const engine::Collider* thing) {
      _steps.NoteTouch(name);
      ++_moves;
      if (thing) GoOn(PathWithoutHints(*thing->Owner()));
    };
    _child.isDistracted = [this] { return IsPopupExpected() || MustStop() || IsFedUp(); };
    if (options.runFrame) {
      _child.runFrame = [this](float seconds) {
        _options.runFrame(seconds, _steps.Current() ? _steps.Current()->name : "");
      };
    }
    _child.slow = options.child == Temper::slow;
    if (options.child == Temper::wild) _mischief.emplace(_child);
    if (!places) return;
    _steps.onStoryBoard = [this] {
      _moves = _frames = 0;
      GoOn(_steps.StoryBoardName());
      SeedChance();
    };
  }

  Result Play() {
    engine::Guarded([this] { PlayAll(); }, [] { return "the rehearsal was broken off"; });
    _steps.EndStep();
    _sheets.Save();
    return {_failures, _steps.Records(), _visits, _steps.NeverEntered(), _sheets.Count()};
  }

 private:
  void PlayAll() {
    engine::Resources::AddData("scenes/Rehearsal", R"({"objects": []})");
    engine::Engine::Current().Start(_options.fromLogo ? "Logo" : "Rehearsal");
    GameService<App::SavesService>().ProjectUserInfo().SetInteractionRatio(_options.ratio);
    // The very first visit has no chooser, and its one wish is a hamburger.
    if (!_options.burgers.empty() && _options.burgers.front() != BurgerId::Hamburger) {
      GameService<App::SavesService>().MarkLogoAsCompleted();
    }
    if (_options.fromLogo && !PassFirstStart(_child)) return Fail("the first start never led to the village");
    for (const BurgerId burger : _options.burgers) {
      if (!_options.recipe.empty()) UseRecipe(_options.recipe, burger);
      if (!EnterKitchen(burger) || !Cook(burger) || (_options.fromLogo && !HandOver())) return;
      if (!_options.afterOrder) continue;
      _steps.ForgetRecords();
      _options.afterOrder();
    }
    if (!_options.leaveIn.empty() && !_hasLeft) Fail("the child never left in the step " + _options.leaveIn);
  }

  bool EnterKitchen(BurgerId burger) {
    if (!engine::Resources::HasData(Kitchen::Configs::RecipeLoader::RecipeName(burger))) {
      return Fail("there is no recipe " + Kitchen::Configs::RecipeLoader::RecipeName(burger)), false;
    }
    std::shared_ptr<App::Order>& order = GameService<App::OrderHolder>().CurrentOrder;
    if (_options.fromLogo) {
      OrderInVillage(_child, burger);
    } else {
      if (order) ArrivesAt(_child, LevelId::Village);  // the burger before is still on its way there
      order = std::make_shared<App::Order>(
          App::OrdererInfo{App::CharacterTypeId::Cat, App::CharacterTypeVariantId::Regular}, App::KitchenId::Burger,
          static_cast<int>(burger));
      order->SetState(App::Order::OrderStatus::Started);
      GameService<App::LevelChanger>().LoadLevel(LevelId::KitchenBurger);
    }
    if (ArrivesAt(_child, LevelId::KitchenBurger) && order && order->OrderIndex == static_cast<int>(burger))
      return true;
    return Fail("the child never got into the kitchen with an order of " + engine::EnumName(burger)), false;
  }

  bool Cook(BurgerId burger) {
    const std::shared_ptr<App::Order> order = GameService<App::OrderHolder>().CurrentOrder;
    const double start = engine::Time::UnscaledNow();
    double lastBusy = start, longestWait = 0;
    _cooking = true;
    while (order->Status() == App::Order::OrderStatus::Started && !MustStop() && IsAt(LevelId::KitchenBurger)) {
      if (IsFedUp()) {
        if (GiveUp(*order)) return EnterKitchen(burger) && Cook(burger);
        continue;
      }
      const bool busy = TakeTurn();
      const double now = engine::Time::UnscaledNow();
      if (busy) lastBusy = now;
      longestWait = std::max(longestWait, now - lastBusy);
    }
    _cooking = false;
    if (_mischief) _mischief->LiftOtherFinger();
    if (_steps.SecondsOfPlay() > kLongestStep) {
      const FoundOffer found = FindOffer();
      Fail(found ? "the child has played " + found.source->DebugName() + " for a minute, and it doesn't end"
                 : "it has lasted a minute, and the child sees nothing to do");
    }
    const bool ready = order->Status() == App::Order::OrderStatus::Ready;
    if (!ready && !MustStop()) Fail("the kitchen was left before the order was ready");
    _steps.EndStep();
    _out << engine::EnumName(burger) << ": " << (ready ? "" : "NOT FINISHED after ") << std::fixed
         << std::setprecision(1) << (engine::Time::UnscaledNow() - start) / 60 << " minutes, at most " << longestWait
         << " s with nothing to do" << std::endl;
    return ready;
  }

  /// In the step that it is to leave in: once its finger has been at work for a moment or it has watched a while, and
  /// at the end of a step that is shorter than that.
  bool IsFedUp() const {
    if (_hasLeft || _options.leaveIn.empty()) return false;
    const auto step = std::ranges::find_if(_steps.Records(), [&](const StepRecord& one) {
      return one.name == _options.leaveIn || std::to_string(one.number) == _options.leaveIn;
    });
    if (step == _steps.Records().end()) return false;
    return &*step != _steps.Current() || static_cast<float>(step->touchFrames.size()) > _options.fps / 3 ||
           static_cast<float>(step->frames) > _options.fps * 1.5f;
  }

  /// Gives whether the child is back in the village without a burger; near the end the order may be quicker.
  bool GiveUp(const App::Order& order) {
    _hasLeft = true;
    const bool left = LeaveTheKitchen(_child) && ArrivesAt(_child, LevelId::Village);
    if (!left) Fail("the back button doesn't lead to the village");
    if (!left || order.Status() != App::Order::OrderStatus::Started) return false;
    _steps.EndStep();
    _cooking = false;
    _out << "(gives up)" << std::endl;
    if (CyclesInSaveFile() != _handedOver) Fail("an order that was given up is counted");
    CheckSilence();
    return true;
  }

  static int CyclesInSaveFile() {
    const auto saved = Common::Utils::FileManager::Load<App::SavesData>(App::SavesService::SaveFileName);
    return saved ? saved->CompletedCycles : 0;
  }

  void CheckSilence() {
    _child.Wait(2);
    for (const std::string& key : SoundLoops()) {
      if (_kitchenLoops.contains(key)) Fail("the kitchen's sound " + key + " still loops in the village");
    }
  }

  /// Gives whether there was something to do.
  bool TakeTurn() {
    if (IsPopupExpected()) {
      _steps.NoteTouch("(" + engine::EnumName(GameService<UI::PopupManager>().LastPopupId()) + ")");
      DismissPopup(_child);
      return true;
    }
    if (_mischief && _steps.Current()) _mischief->PerhapsScribble();
    FoundOffer found = FindOffer();
    if (!found) return _child.Wait(0.1f), false;
    if (_options.child == Temper::hesitant) {
      Hesitate();
      found = FindOffer();
    }
    if (_places) SeedChance();
    if (IsNew(found.offer)) {
      if (_options.child == Temper::idle) Dawdle(found);
      if (_mischief) _mischief->GetExcited();
    }
    _child.Play(found);
    return true;
  }

  /// Once in each storyboard, and again whenever other things are on offer.
  bool IsNew(const Offer& offer) {
    const bool isNew = _offeredAt != _steps.StoryBoardsEntered() || _offeredThings != offer.things;
    _offeredAt = _steps.StoryBoardsEntered();
    _offeredThings = offer.things;
    return isNew;
  }

  void Hesitate() {
    constexpr float kLongest = 8;  // seconds
    _dawdling = true;
    // For whole frames, so that its finger then moves just like the eager child's.
    _child.Wait(std::round(_child.Chance(0, kLongest) * _options.fps) / _options.fps);
    _dawdling = false;
  }

  /// By where in the order the child is, and not by how long it took to get there.
  void SeedChance() {
    unsigned seed = 0;
    std::seed_seq{_options.seed, unsigned(_steps.StoryBoardsEntered()), _moves}.generate(&seed, &seed + 1);
    engine::SeedRandom(seed);
    _child.SeedChance(seed);
  }

  /// Only children who have gone the same way, and chosen the same things in the same order, can be compared.
  void GoOn(const std::string& event) { _way = std::hash<std::string>()(engine::Concat(_way, event)); }

  /// Twice a second from the start of each storyboard to the child's first touch: until then all must go alike.
  void CompareRest() {
    const unsigned phase = _frames++ % static_cast<unsigned>(_options.fps / 2);
    if (_moves > 0 || phase > 1) return;
    if (phase == 0) return _places->Look();
    const std::string moment = engine::Concat(_way, " ", _frames);
    if (_options.child != Temper::hesitant) return _places->Note(moment);
    for (const std::string& flaw : _places->FlawsAt(moment)) Fail(flaw);
  }

  void Dawdle(const FoundOffer& found) {
    // What hops is off the finger's line now and then: a hint is wrong if it is so at every glance.
    constexpr int kGlances = 10;
    constexpr float kSecondsBetween = 0.2f;
    std::vector<std::string> flaws;
    _dawdling = true;
    _child.Wait(kSecondsForHints);
    for (int glance = 0; glance == 0 || (glance < kGlances && !flaws.empty()); ++glance) {
      if (glance > 0) _child.Wait(kSecondsBetween);
      _child.WaitUntil([] { return !IsMascotStillMoving(); }, kSecondsToPoint);
      const bool isOver = !found.source || _offeredAt != _steps.StoryBoardsEntered();
      const Offer offer = isOver ? Offer() : OfferOf(*found.source);
      flaws = offer.move ? FlawsOfHints(offer) : std::vector<std::string>();
    }
    _dawdling = false;
    for (const std::string& flaw : flaws) Fail(flaw);
  }

  bool HandOver() {
    if (!ArrivesAt(_child, LevelId::Village)) return Fail("the ready order never got to the village"), false;
    ++_handedOver;
    if (CyclesInSaveFile() != _handedOver) Fail("the order doesn't stand in the save file");
    WatchTheReward(_child, *GameService<App::OrderHolder>().CurrentOrder);
    CheckSilence();
    if (WaitForNextOrder(_child)) return true;
    return Fail("the village takes no next order"), false;
  }

  void BeforeFrame() {
    for (const std::string& complaint : _child.TakeComplaints()) Fail(complaint);
    if (GameService<Debug::DebugPanel>().Owner()->ActiveSelf()) Fail("the child can get at the debug panel");
    FollowVillage();
    _steps.FollowKitchen();
    if (!_cooking && !_steps.Current()) return;
    if (_mischief && _steps.Current()) _mischief->Update(1 / _options.fps);
    if (const StepRecord* step = _steps.Current()) _sheets.Update(*step, _steps.StoryBoardName(), _child);
    _steps.CountFrame(_child.IsPlaying() && _child.IsFingerDown(), _dawdling || IsPopupExpected());
    if (!_steps.Current() || !IsAt(LevelId::KitchenBurger)) return;
    if (_places) CompareRest();
    if (engine::Time::UnscaledNow() < _nextInspection) return;
    _nextInspection = engine::Time::UnscaledNow() + SinkingWatch::kRestSeconds;
    _kitchenLoops.merge(SoundLoops());
    for (const std::string& flaw : _sinking.Inspect()) Fail(flaw);
  }

  void FollowVillage() {
    const bool wasThere = std::exchange(_inVillage, _options.fromLogo && IsAt(LevelId::Village));
    if (!_inVillage) return;
    if (!wasThere) _visits.push_back({.number = static_cast<int>(_steps.Records().size()), .name = "Village"});
    StepRecord& visit = _visits.back();
    _sheets.Update(visit, visit.name, _child);
    if (_child.IsFingerDown()) visit.touchFrames.push_back(visit.frames);
    ++visit.frames;
  }

  bool MustStop() const {
    return _steps.SecondsOfPlay() > kLongestStep || _failures.size() >= kMostFailures || _sheets.IsDone();
  }

  void Fail(const std::string& what) {
    if (!_told.insert(what).second) return;
    _failures.push_back(_steps.Current() ? "in " + _steps.StoryBoardName() + ": " + what : what);
  }

  const Options& _options;
  std::ostream& _out;
  Child _child;
  std::optional<Mischief> _mischief;
  StepLog _steps;
  Sheets _sheets;
  SinkingWatch _sinking;
  RestingPlaces* _places;
  unsigned _moves = 0, _frames = 0;  // in this storyboard
  std::size_t _way = 0;              // a hash of all that led here
  std::set<std::string> _kitchenLoops;
  std::vector<std::string> _failures;
  std::set<std::string> _told;
  std::vector<StepRecord> _visits;
  bool _cooking = false, _dawdling = false, _hasLeft = false, _inVillage = false;
  int _offeredAt = -1, _handedOver = 0;
  Things _offeredThings;
  double _nextInspection = 0;
  LogWatch _log{[this](const std::string& line) { Fail(line); }};
};

Result RehearseOnce(const Options& options, std::ostream& out, RestingPlaces* places) {
  const FreshSaves saves;
  engine::Input::Reset();
  engine::Application::Reset();
  UI::InputBlockManager::Reset();
  InputManager::InputManager::ScreedClickDetectionDistance = 0;
  engine::SeedRandom(options.seed);

  // What is logged while the game starts up or shuts down counts too.
  std::vector<std::string> logged;
  bool sitting = false;
  const LogWatch log([&](const std::string& line) {
    if (!sitting) logged.push_back(line);
  });
  Result result;
  {
    // With a window in memory even when nothing is drawn: painting reads its picture back.
    engine::Engine game({.resources = ResourceFolders(), .visible = false, .size = options.size});
    engine::Time::DriveWallByFrames(true);
    engine::Drawing::SetUnseen(true);
    if (options.prepare) options.prepare();
    sitting = true;
    result = Sitting(options, out, places).Play();
    sitting = false;
    UI::InputBlockManager::Reset();  // it may have stopped in the middle of anything
  }
  result.failures.insert(result.failures.end(), logged.begin(), logged.end());
  return result;
}

}  // namespace

Result Rehearse(const Options& options, std::ostream& out) {
  if (options.child != Temper::hesitant) return RehearseOnce(options, out, nullptr);
  Options before = options;
  before.child = Temper::eager;
  before.fromLogo = false;
  before.leaveIn.clear();
  before.moments.clear();
  RestingPlaces places;
  std::ostringstream unheard;
  const Result eager = RehearseOnce(before, unheard, &places);
  return eager.failures.empty() ? RehearseOnce(options, out, &places) : eager;
}

std::vector<BurgerId> BurgersWithRecipe() {
  engine::Resources::Open(ResourceFolders());
  std::vector<BurgerId> burgers;
  for (const BurgerId burger : App::EnumUtil::GetValues<BurgerId>()) {
    if (engine::Resources::HasData(Kitchen::Configs::RecipeLoader::RecipeName(burger))) burgers.push_back(burger);
  }
  return burgers;
}

}  // namespace Rehearsal
