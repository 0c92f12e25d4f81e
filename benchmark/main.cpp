#include <benchmark/benchmark.h>

#include "benchmark/cooking.h"

int main(int count, char** arguments) {
  benchmark::Initialize(&count, arguments);
  if (benchmark::ReportUnrecognizedArguments(count, arguments)) return 2;
  RegisterCooking();
  benchmark::RunSpecifiedBenchmarks();
  benchmark::Shutdown();
}
