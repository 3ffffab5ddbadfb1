// How rewards are given that a higher folder owns: captains, avatars, points of an event. It registers there:
//   static const RewardTaker taker("CaptainPackage", [](const BasePackage& reward, PlacementLog placement) { ... });
// A reward that nobody takes yet is kept with the profile and given as soon as somebody does.
#pragma once

#include <memory>
#include <string_view>

#include "game/data/placement_log.h"

namespace ZD {

class BasePackage;

struct RewardTaker {
  using Take = void (*)(const BasePackage& reward, PlacementLog placement);
  RewardTaker(std::string_view what, Take take);
};

void GiveToOwner(std::string_view what, std::shared_ptr<BasePackage> reward, PlacementLog placement);
void GiveKeptRewards();  // when the profile is loaded

}  // namespace ZD
