// A clock that goes on while the device sleeps, and that nobody can set.
#pragma once

#include <ctime>

namespace engine {

inline double SecondsSinceBoot() {
#ifdef CLOCK_BOOTTIME
  constexpr clockid_t CLOCK = CLOCK_BOOTTIME;
#else
  constexpr clockid_t CLOCK = CLOCK_MONOTONIC;
#endif
  timespec now{};
  clock_gettime(CLOCK, &now);
  return static_cast<double>(now.tv_sec) + static_cast<double>(now.tv_nsec) * 1e-9;
}

}  // namespace engine
