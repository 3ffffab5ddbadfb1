// The one path from a list of rewards to the player: give, save, then present.
//   Utils::ReceiveAndShowRewardBasePackage(quest.reward.GetAvaiablePackages(), PlacementLog::Daily_Quest);
// Entries that are none are passed over. Random rewards remember what they came to, so show them after they are given.
#pragma once

#include <functional>

#include "engine/core/math.h"
#include "game/data/rewards/base_package.h"

namespace ZD {

class Package;
enum class ERewardType;

// How the popup presents them.
struct Presentation {
  bool isShowAnim = true;                 // coins, cash and gas fly to their counters when it closes
  float timeOn = 0;                       // seconds of game time over which they come one by one; 0 for all at once
  bool mainThreadIgnoreTimeScale = true;  // off: it can't be closed while the game stands still
  const char* noteKey = nullptr;          // a text above them: what they are for
  std::function<void()> actionClosePopup;
};

namespace Utils {

void ReceiveAndShowRewardBasePackage(const PackageList& packages, PlacementLog placement, Presentation how = {});
// Coins, cash and gas fly from that place of the world at once.
void ReceiveAndShowRewardBasePackage(const PackageList& packages, PlacementLog placement, engine::Vec2 coinFlyPos);

// --- Its steps, for who needs only one.

void ReceiveBasePackage(BasePackage* package, PlacementLog placement);  // without saving
void ReceiveRewardBasePackageOnly(const PackageList& packages, PlacementLog placement, engine::Vec2 coinFlyPos);
// One of a basic kind; equipment is none.
void ReceiveReward(ERewardType rewardType, int quantity, engine::Vec2 clickPos, PlacementLog placement);

// Nothing for an empty list, as a refused claim answers it. New captains and their skins open their own windows too.
// Vehicles, their skins, avatars, frames and experience by percent get no cell.
void ShowRewardBasePackage(const PackageList& packages, Presentation how = {});
void ShowRewardOneBasePackage(const BasePackage* package, Presentation how = {});
void GetUIReceiveBasePackage(const BasePackage* package);  // the window that fits that one reward best

// The flight alone, of what is coins, cash or gas. Nothing outside of home.
void ShowFXReward(ERewardType rewardType, engine::Vec2 clickPos);
void ShowFXReward(const BasePackage& reward, engine::Vec2 clickPos);
void ShowFXReward(const Package& packageFX, engine::Vec2 clickPos);

std::shared_ptr<BasePackage> FakeReward();  // any one of the shop's

}  // namespace Utils

}  // namespace ZD
