#include "game/battle/pickups/boss_drop_coin.h"

#include "engine/core/box_format.h"
#include "game/battle/effects/pool_manager.h"
#include "game/battle/pickups/coin_drop_battle.h"
#include "game/core/sound/sound_manager.h"
#include "game/core/utils/geometry.h"
#include "game/core/utils/random_picks.h"
#include "game/units/battle_targets.h"
#include "game/units/game_unit.h"

namespace ZD {

static const engine::Registered<BossDropCoin> registered;

void BossDropCoin::Fields(engine::FieldList& f) {
  f("dropZones", dropZones)("dropCount", dropCount)("dropInterval", dropInterval)("dropForce", dropForce);
  f("coinFlySpeed", coinFlySpeed)("coinDropSound", coinDropSound);
}

void BossDropCoin::OnCreated() {
  if (!Instance) Instance = this;
}

void BossDropCoin::DropCoin(int coins, const engine::Vec3& start, engine::Ref<engine::Object> boss) {
  if (dropZones.empty()) return PoolManager::Instance->GetCoinDrop_Campaign(coins, start).InitCoin(coins);
  Shares shares;
  for (int part : Utils::GetNumbersNot0(static_cast<int>(dropZones.size()), coins))
    shares.push_back(Utils::GetNumbersNot0(dropCount, part));
  held += coins;
  Run(Shower(std::move(shares), start, boss));
}

void BossDropCoin::DropRest() {
  StopRoutines();
  if (held > 0) Throw(held, transform.Position(), transform.Position());
}

int BossDropCoin::CoinsToCome() {
  if (!Instance) return 0;
  int coins = Instance->held;
  for (const CoinDropBattle* pickup : Instance->object.world.FindAll<CoinDropBattle>()) coins += pickup->CoinsToCome();
  return coins;
}

void BossDropCoin::Throw(int coins, const engine::Vec3& start, const engine::Vec2& end) {
  held -= coins;
  CoinDropBattle& pickup = PoolManager::Instance->GetCoinDrop_Campaign(coins, start);
  pickup.InitBossCoin(coins, end, dropForce, coinFlySpeed);
  pickup.ComeFromAnywhere();
}

engine::Routine BossDropCoin::Shower(Shares shares, engine::Vec3 start, engine::Ref<engine::Object> boss) {
  const GameUnit* vehicle = BattleTargets::Current().Vehicle.Get();
  const engine::Vec2 middle = vehicle ? vehicle->transform.Position() : start;
  for (size_t step = 0; step < static_cast<size_t>(dropCount); ++step) {
    if (boss && boss->IsActiveInScene()) start = boss->transform.Position();
    for (size_t zone = 0; zone < shares.size(); ++zone) {
      if (step >= shares[zone].size()) continue;
      Throw(shares[zone][step], start, middle + Utils::RandomPlace(dropZones[zone]));
    }
    SoundManager::PlaySoundEatCoin(coinDropSound);
    co_await engine::Seconds(dropInterval);
  }
}

}  // namespace ZD
