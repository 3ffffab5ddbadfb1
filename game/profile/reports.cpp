#include "game/profile/reports.h"

#include "game/profile/player.h"

namespace ZD {

// TODO(profile): tell Analytics and DailyQuestManager, which are on their way.
void Reports::Currency(const CurrencyChange&) {}
void Reports::Revivals(int, int, PlacementLog) {}
void Reports::Merges(int) {}
void Reports::Arpu() {}
void Player::LogEventUnlockLevel() const {}
void Player::LogEventLevelPlay() const {}
void Player::LogEventEndGame(bool) const {}

}  // namespace ZD
