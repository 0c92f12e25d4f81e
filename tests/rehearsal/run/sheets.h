#pragma once

#include "engine/capture/contact_sheet.h"
#include "tests/rehearsal/run/rehearsal.h"

namespace Rehearsal {

class Child;

/// So many frames of a step, evenly from its first to its last. If the child touched something, one of them shows it.
std::vector<long> ChooseMoments(const StepRecord& step, int count);

/// Draws the moments of the options, with the child's finger in them, and writes a sheet for each step:
/// "007_Name.png". More than 64 moments take several: "007_Name_01.png".
class Sheets {
 public:
  explicit Sheets(const Options& options) : _options(options) {}

  /// Before each frame of a step.
  void Update(const StepRecord& step, const std::string& caption, const Child& child);
  /// What has been drawn and not yet written.
  void Save();
  /// Whether there were pictures to draw, and all are.
  bool IsDone() const { return _done; }
  /// How many sheets have been written.
  int Count() const { return _count; }

 private:
  const Options& _options;
  engine::ContactSheet _sheet;
  std::filesystem::path _file;
  bool _done = false;
  int _count = 0;
};

}  // namespace Rehearsal
