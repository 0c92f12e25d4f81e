#include <benchmark/benchmark.h>

#include "benchmark/cooking.h"
#include "engine/core/log_terminal.h"

int main(int count, char** arguments) {
  benchmark::Initialize(&count, arguments);
  if (benchmark::ReportUnrecognizedArguments(count, arguments)) return 2;
  engine::SetTerminalLogLevel(engine::LogLevel::Warning);
  RegisterCooking();
  benchmark::RunSpecifiedBenchmarks();
  benchmark::Shutdown();
}
