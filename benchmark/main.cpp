/*
 * Runs the registered benchmarks and turns errors logged by the game into failures. A listener
 * keeps the logged text until the framework reports the runs, which are then marked with it. The
 * exit code tells the outcome: 2 for unknown arguments, 1 for a logged error, otherwise 0.
 */
#include <benchmark/benchmark.h>

#include <memory>

#include "benchmark/cooking.h"
#include "engine/core/log.h"
#include "engine/core/log_terminal.h"

namespace {

/// Reports a benchmark in which the game logged an error as failed: it measured something broken.
class Reporter : public benchmark::BenchmarkReporter {
 public:
  Reporter() {
    engine::AddLogListener([this](engine::LogLevel level, const std::string& text) {
      // Keeps the first error until ReportRuns clears it; later ones are dropped.
      if (level == engine::LogLevel::Error && _error.empty()) _error = text;
    });
  }
  bool ReportContext(const Context& context) override { return _usual->ReportContext(context); }
  void ReportRuns(const std::vector<Run>& report) override {
    std::vector<Run> runs = report;
    for (Run& run : runs) {
      if (_error.empty()) break;
      run.error_occurred = true;
      run.error_message = "the game logged: " + _error;
    }
    _failed |= !_error.empty();
    // Forgotten here, so that the next benchmark isn't blamed for it; _failed remembers it for the
    // exit code.
    _error.clear();
    _usual->ReportRuns(runs);
  }
  void Finalize() override { _usual->Finalize(); }

  bool HasFailed() const { return _failed; }

 private:
  std::unique_ptr<benchmark::BenchmarkReporter> _usual{benchmark::CreateDefaultDisplayReporter()};
  std::string _error;
  bool _failed = false;
};

}  // namespace

int main(int count, char** arguments) {
  benchmark::Initialize(&count, arguments);
  if (benchmark::ReportUnrecognizedArguments(count, arguments)) return 2;
  engine::SetTerminalLogLevel(engine::LogLevel::Warning);
  RegisterCooking();
  Reporter reporter;
  benchmark::RunSpecifiedBenchmarks(&reporter);
  benchmark::Shutdown();
  return reporter.HasFailed() ? 1 : 0;
}
