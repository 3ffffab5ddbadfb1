#include "game/garage/equipment/owned_chests.h"

#include <algorithm>

#include "game/core/utils/weighted_random.h"
#include "game/data/rewards/reward_kinds.h"
#include "game/data/tables/world_boss.h"
#include "game/online/context.h"
#include "game/profile/player.h"
#include "game/ui/rewards/glory_chest_resource.h"
#include "game/ui/rewards/reward_look.h"

namespace ZD {

namespace {

struct Chest {
  int (Player::*count)() const;
  void (Player::*setCount)(int);
  std::vector<DataDropItemWB> DataWorldBoss::*drops;
  PlacementLog placement;
};

constexpr Chest CHESTS[] = {
    {&Player::Glory_Chest, &Player::SetGlory_Chest, &DataWorldBoss::PercentItemGloryChest, PlacementLog::Glory_Chest},
    {&Player::Vip_Glory_Chest, &Player::SetVip_Glory_Chest, &DataWorldBoss::PercentItemVipGloryChest,
     PlacementLog::Vip_Glory_Chest},
    {&Player::RubikChest, &Player::SetRubikChest, &DataWorldBoss::PercentDropItemWB, PlacementLog::Rubik}};

const Chest& ChestOf(ECommon kind) { return CHESTS[std::ranges::find(OwnedChests::KINDS, kind) - OwnedChests::KINDS]; }

PackageList DrawBundle(ECommon kind) {
  Utils::WeightedRandomBag<const Package*> bag;
  for (const DataDropItemWB& drop : (*Tables::dataWorldBoss).*ChestOf(kind).drops)
    bag.AddEntry(&drop.reward, drop.percent);
  const Package* drawn = bag.GetRandom();
  return drawn ? drawn->GetAvaiablePackages(1) : PackageList();
}

// A cube holds one whole bundle, a chest the first reward of three.
PackageList Draw(ECommon kind) {
  if (kind == ECommon::Rubik_Chest) return DrawBundle(kind);
  PackageList rewards;
  for (int i = 0; i < 3; ++i)
    if (const PackageList bundle = DrawBundle(kind); !bundle.empty()) rewards.push_back(bundle.front());
  return rewards;
}

}  // namespace

int OwnedChests::Count(ECommon kind) { return ((*Player::Instance).*ChestOf(kind).count)(); }

RewardLook OwnedChests::LookOf(ECommon kind) {
  RewardLook look = Utils::LookOf(CommonPackage(kind, static_cast<float>(Count(kind))));
  look.background = GloryChestResource(kind, Count(kind)).itemBg();
  return look;
}

PackageList OwnedChests::OpenOne(ECommon kind) {
  const PackageList rewards = Count(kind) > 0 ? Draw(kind) : PackageList();
  if (rewards.empty()) return {};
  ((*Player::Instance).*ChestOf(kind).setCount)(Count(kind) - 1);
  return Context::Recieve(rewards, ChestOf(kind).placement);
}

}  // namespace ZD
