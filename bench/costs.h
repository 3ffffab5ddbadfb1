// What the game costs: time of its thread alone, as what else runs on the machine doesn't count, and memory.
#pragma once

#include <algorithm>
#include <ctime>
#include <fstream>
#include <vector>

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

// The longest of so many percent of the frames: 50 gives the median, 100 the longest of all.
inline double LongestOf(std::vector<double> frames, size_t percent) {
  if (frames.empty()) return 0;
  std::ranges::sort(frames);
  return frames[(frames.size() - 1) * percent / 100];
}

// All that this process holds.
inline double Megabytes() {
  long all = 0, resident = 0;
  std::ifstream("/proc/self/statm") >> all >> resident;
  return static_cast<double>(resident) * 4096 / 1e6;
}
