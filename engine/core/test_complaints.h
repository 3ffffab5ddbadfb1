// A warning or an error in the log fails the test that runs, unless the test expects it or listens itself.
#pragma once

#include <string>
#include <vector>

#include "engine/core/log.h"

namespace engine {

struct ExpectedComplaint {
  std::string words;
  bool isDue;  // the test fails if it ends so
};
inline std::vector<ExpectedComplaint> expectedComplaints;  // of the test that runs

// From here to the test's end, complaints with these words are right, and at least one must come.
inline void ExpectComplaint(std::string words) { expectedComplaints.push_back({std::move(words), true}); }
// The same where none need come: for tests that do harm at random.
inline void AllowComplaint(std::string words) { expectedComplaints.push_back({std::move(words), false}); }

// Takes the warnings and errors while it lives, a line each: for tests that look at their wording.
struct Complaints {
  std::string text;
  LogListener listener{[this](ELog level, std::string_view line) {
    if (level != ELog::Info) (text += line) += '\n';
  }};
};

}  // namespace engine
