// The next upgrade of the player's talents: they pay, and the game chooses which one it raises.
#pragma once

#include <optional>

#include "game/data/ids/talent_ids.h"

namespace ZD {

struct TalentUpgrade {
  static std::optional<TalentUpgrade> Next();  // none once all are done
  static bool IsWaiting();                     // for the dot: it is open, and the player has its full price

  // Pays, raises and saves. None, with nothing changed, when it is locked, can't be paid or nothing is left to raise.
  static std::optional<ETalentType> Buy();

  int price = 0;  // today's, in coins
  int levelPlayer = 0;
  bool isLocked = false;  // the player is below that level
};

}  // namespace ZD
