// The rules of the battle pass: points of daily quests unlock its tiers, and each tier has a reward on three tracks.
// A tier's id counts from 0. The season is APIBattlePass's.
#pragma once

#include <string>

#include "game/data/rewards/base_package.h"

namespace ZD {

class Package;
class Trade;
enum class EClaimState;

enum class EPassTrack { Free, Normal, Vip };

namespace BattlePass {

// As bars show it: at the last tier they stay full.
struct Progress {
  int tier, points, needed;
};
Progress GetProgress();

const std::string& ProductOf(EPassTrack track);
bool Owns(EPassTrack track);
void SetPurchased(EPassTrack track);

const Package& RewardOf(EPassTrack track, int id);
EClaimState State(EPassTrack track, int id);
bool HasRewardWaiting();
PackageList Claim(EPassTrack track, int id);  // what it gave

int UnlockPrice();   // of the next tier, in cash
Trade UnlockNext();  // as things stand now

void ResetBattlePass();  // for a new season

}  // namespace BattlePass

}  // namespace ZD
