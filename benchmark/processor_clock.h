#pragma once

#include <algorithm>
#include <ctime>
#include <thread>

/// Processor time since it was made, in milliseconds: other programs on the machine hardly change it.
class ProcessorClock {
 public:
  double MainThread() const { return Read(CLOCK_THREAD_CPUTIME_ID) - _main; }
  /// An estimate of how long it takes on a quiet machine: the main thread's work, and then that of the software
  /// rasterizer's threads, spread over the cores.
  double WhenQuiet() const {
    const double serial = MainThread(), parallel = Read(CLOCK_PROCESS_CPUTIME_ID) - _all - serial;
    return serial + parallel / std::max(std::thread::hardware_concurrency(), 1u);
  }

 private:
  static double Read(clockid_t clock) {
    timespec time{};
    clock_gettime(clock, &time);
    return double(time.tv_sec) * 1e3 + double(time.tv_nsec) / 1e6;
  }

  double _all = Read(CLOCK_PROCESS_CPUTIME_ID), _main = Read(CLOCK_THREAD_CPUTIME_ID);
};
