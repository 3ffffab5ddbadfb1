#include "game/data/rewards/reward_taker.h"

#include <map>

#include "engine/core/log.h"
#include "engine/store/record.h"
#include "game/data/rewards/package.h"

namespace ZD {

namespace {

constexpr const char* KEPT = "PREF_REWARDS_KEPT";

std::map<std::string_view, RewardTaker::Take>& Takers() {
  static std::map<std::string_view, RewardTaker::Take> takers;
  return takers;
}

}  // namespace

RewardTaker::RewardTaker(std::string_view what, Take take) { Takers()[what] = take; }

void GiveToOwner(std::string_view what, std::shared_ptr<BasePackage> reward, PlacementLog placement) {
  if (auto taker = Takers().find(what); taker != Takers().end()) return taker->second(*reward, placement);
  engine::LogOnce(engine::ELog::Info, "kept until somebody takes it: " + std::string(what));
  engine::Store& store = engine::Store::Current();
  Package kept;
  engine::ReadRecord(store, KEPT, kept);
  kept.Add(std::move(reward));
  engine::WriteRecord(store, KEPT, kept);
}

void GiveKeptRewards() {
  engine::Store& store = engine::Store::Current();
  Package kept;
  if (!engine::ReadRecord(store, KEPT, kept)) return;
  store.Delete(KEPT);
  kept.Receive(PlacementLog::None);
}

}  // namespace ZD
