// The player's six currencies, and the one message that tells of every change of any of them.
#pragma once

#include "engine/core/bus.h"
#include "game/data/placement_log.h"

namespace ZD {

enum class ECurrency { Coin, Cash, Titanium, GoldenKey, SilverKey, Gas };

struct CurrencyChange {
  ECurrency kind;
  int amount;  // as it was asked for, negative to spend: less is taken from who has less
  int before, total;
  PlacementLog placement;
};

namespace Messages {
// For quests and statistics. Unlike "Coin" and "Cash", which counters follow, it is never held back.
inline constexpr engine::Message<CurrencyChange> CurrencyChanged{"CurrencyChanged"};
}  // namespace Messages

}  // namespace ZD
