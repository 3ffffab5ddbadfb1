/*
 * Finds the taker registered under a reward's name and calls it, or else keeps the reward in a
 * saved Package. GiveKeptRewards later sends the saved ones through Receive again.
 */
#include "game/data/rewards/reward_taker.h"

#include <map>

#include "engine/core/log.h"
#include "game/core/saved_record.h"
#include "game/data/rewards/package.h"

namespace ZD {

namespace {

const SavedRecord<Package> KEPT("PREF_REWARDS_KEPT");

std::map<std::string_view, RewardTaker::Take>& Takers() {
  // Built on first use, since static takers in other files may register before this file's own
  // statics exist.
  static std::map<std::string_view, RewardTaker::Take> takers;
  return takers;
}

}  // namespace

RewardTaker::RewardTaker(TakenReward what, Take take) { Takers()[what.name] = take; }

void GiveToOwner(TakenReward what, std::shared_ptr<BasePackage> reward, PlacementLog placement) {
  if (auto taker = Takers().find(what.name); taker != Takers().end()) return taker->second(*reward, placement);
  engine::LogOnce(engine::ELog::Info, "kept until somebody takes it: " + std::string(what.name));
  Package kept = KEPT.Get();
  kept.Add(std::move(reward));
  KEPT.Set(kept);
}

void GiveKeptRewards() {
  const std::optional<Package> kept = KEPT.Find();
  if (!kept) return;
  // Emptied first, because Receive can keep a reward again, and emptying afterwards would lose it.
  KEPT.Set({});
  kept->Receive(PlacementLog::None);
}

}  // namespace ZD
