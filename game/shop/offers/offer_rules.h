// What several offers ask and count alike.
#pragma once

#include <optional>
#include <string>

#include "game/core/saved.h"
#include "game/data/config/lever.h"

namespace ZD {

int LevelsReached();  // of the whole campaign

// An offer that runs for so many days from its first load on, once in a player's life.
class OfferTime {
 public:
  OfferTime(const char* key, int days) : saved(key, -1), days(days) {}

  void Load();  // which starts it, unless it has started before
  void Forget() { end.reset(); }
  bool IsLoaded() const { return end.has_value(); }
  double SecondsLeft() const;
  std::string Text() const;  // empty until it is loaded

 private:
  Saved<int64_t> saved;
  int days;
  std::optional<int64_t> end;
};

// An offer that opens by itself after every so many lost battles in a row, so often at most.
struct DefeatPush {
  Saved<int> shown;
  Lever<int> most, period;

  bool Take() const;  // a yes counts
};

}  // namespace ZD
