#pragma once

#include <ctime>

inline double Milliseconds(clockid_t clock) {
  timespec time{};
  clock_gettime(clock, &time);
  return double(time.tv_sec) * 1e3 + double(time.tv_nsec) / 1e6;
}

// Processor time: other programs on the machine hardly change it.
inline double MainThreadMilliseconds() {
  return Milliseconds(CLOCK_THREAD_CPUTIME_ID);
}
inline double AllThreadsMilliseconds() {
  return Milliseconds(CLOCK_PROCESS_CPUTIME_ID);
}
