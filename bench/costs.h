// What the game costs: time of its thread alone, as what else runs on the machine doesn't count, and memory.
#pragma once

#include <ctime>
#include <fstream>

#include "engine/core/world.h"

inline double Milliseconds() {
  timespec now{};
  clock_gettime(CLOCK_THREAD_CPUTIME_ID, &now);
  return static_cast<double>(now.tv_sec) * 1e3 + static_cast<double>(now.tv_nsec) / 1e6;
}

// Runs one, and says what it took.
inline double Frame(engine::World& world) {
  const double begin = Milliseconds();
  world.Frame(1.0 / 60);
  return Milliseconds() - begin;
}

// All that this process holds.
inline double Megabytes() {
  long all = 0, resident = 0;
  std::ifstream("/proc/self/statm") >> all >> resident;
  return static_cast<double>(resident) * 4096 / 1e6;
}
