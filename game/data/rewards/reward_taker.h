// How rewards are given that a higher folder owns: captains, avatars, points of an event. It registers there:
//   static const RewardTaker taker("CaptainPackage", [](const BasePackage& reward, PlacementLog placement) { ... });
// A reward that nobody takes yet is kept with the profile and given as soon as somebody does.
#pragma once

#include <algorithm>
#include <memory>
#include <string_view>

#include "game/data/placement_log.h"

namespace ZD {

class BasePackage;

// What can be taken. Any other name doesn't compile.
struct TakenReward {
  static constexpr std::string_view NAMES[] = {"CaptainPackage",         "CaptainPiecePackage", "CaptainSkinPackage",
                                               "ResourceCaptainPackage", "AvatarPack",          "FramePack",
                                               "LuckyChest_ChestPack",   "LuckyChest_KeyPack",  "TicketBossEvent",
                                               "PVP_HONOR_POINT",        "QUEST_7_DAYS_EXP",    "Vip_Point"};
  consteval TakenReward(const char* name) : name(*std::ranges::find(NAMES, std::string_view(name))) {}
  std::string_view name;
};

// It skips what the player owns already, and what its tables don't know.
struct RewardTaker {
  using Take = void (*)(const BasePackage& reward, PlacementLog placement);
  RewardTaker(TakenReward what, Take take);
};

void GiveToOwner(TakenReward what, std::shared_ptr<BasePackage> reward, PlacementLog placement);
void GiveKeptRewards();  // when the profile is loaded

}  // namespace ZD
