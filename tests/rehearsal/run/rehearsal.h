#pragma once

#include <filesystem>
#include <functional>
#include <iosfwd>
#include <map>
#include <optional>
#include <set>
#include <string>
#include <vector>

#include "app/ids.h"
#include "engine/core/math.h"

namespace Rehearsal {

/// The eager child does each step at once. The idle one first waits for the hints. The wild one throws in random taps,
/// drags, second fingers, the settings and the back key. The slow one presses for half a second where others tap, drag
/// or rub. The hesitant one waits up to eight seconds before each touch, so that it comes in any phase of a hint; the
/// eager one plays before it, out of sight, and shows where food must come to rest.
ENUM(Temper, eager, idle, wild, slow, hesitant)

/// For each sheet, by the name of its step, the frames to draw, counted from the step's start.
using Moments = std::map<std::string, std::vector<long>>;

struct Options {
  std::vector<App::BurgerId> burgers{App::BurgerId::Hamburger};
  float ratio = 1;  // the share of steps that are played and not only watched
  unsigned seed = 1;
  Temper child = Temper::eager;
  engine::ivec2 size{640, 360};
  float fps = 30;
  bool fromLogo = true;           // false: the kitchen alone, without the village before and after
  std::string recipe;             // in place of the burgers' own; see UseRecipe
  std::string leaveIn;            // a step's name or number: there the child gives up once, and then orders again
  std::function<void()> prepare;  // before the game starts: a test may add data of its own
  /// For whoever measures memory, when the village waits for the next order. The result then has no steps.
  std::function<void()> afterOrder;
  /// In place of Engine::RunFrame, for whoever measures it; with the name of the step, or none outside the steps.
  std::function<void(float seconds, std::string step)> runFrame;

  // A run that draws ends with its last picture. An earlier run with the same options tells what to draw.
  Moments moments;
  std::filesystem::path pictures;
};

/// One top-level storyboard, as it went, or a visit to the village.
struct StepRecord {
  int number = 0;  // from 1, through all burgers; a visit has that of the step before it
  std::string name;
  long frames = 0;
  std::vector<long> touchFrames;  // in which the child's finger was at work

  /// "007_Name"
  std::string SheetName() const;
};

struct Result {
  std::vector<std::string> failures;  // none: every order was handed over, and nothing was wrong on the way
  std::vector<StepRecord> steps;
  std::vector<StepRecord> visits;      // to the village: the first one, and one after each burger
  std::set<std::string> neverEntered;  // storyboard classes, but for those that are only bases
  int sheets = 0;                      // of pictures, written
};

/// Starts the real game without a screen, on a device that has never seen it, and lets a child cook the burgers by
/// touches alone. Prints a line for each step and each burger. No other engine may exist meanwhile.
Result Rehearse(const Options& options, std::ostream& out);

std::vector<App::BurgerId> BurgersWithRecipe();

}  // namespace Rehearsal
