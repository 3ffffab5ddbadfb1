/*
 * Decides at the start of a campaign battle how many of each of two items will fall and at which
 * kills, then drops them as the kills come. AddItemDropWithLevel makes one plan for each item, and
 * OnUnitDie reads the plans by the battle's own kill counts. Until the battle starts the plans are
 * empty, and a death drops nothing.
 */
#include "game/events/season/drop_item_event.h"

#include <algorithm>

#include "engine/time/random.h"
#include "game/battle/effects/pool_manager.h"
#include "game/battle/gameplay_manager.h"
#include "game/battle/maps/wave_campaign.h"
#include "game/battle/rewards/battle_rewards_campaign.h"
#include "game/events/season/config_drop_resources_event.h"
#include "game/events/season/event_generaity_context.h"
#include "game/modes/campaign/campaign_news.h"
#include "game/profile/player.h"
#include "game/units/enemy.h"
#include "game/units/messages.h"
#include "game/units/unit_kind.h"

namespace ZD {

static const engine::Registered<DropItemEvent> registered;
// Asked once as the battle begins: one begun while the season is closed doesn't get the component.
static const CampaignBegins drops([](engine::Object& battle) {
  if (Season().IsOpen()) Renew<DropItemEvent>(battle);
});

void DropItemEvent::OnCreated() {
  Messages::UnitDie.Listen(this, &DropItemEvent::OnUnitDie);
  GameplayManager::Instance->OnStartBattle.Add(this, &DropItemEvent::AddItemDropWithLevel);
}

void DropItemEvent::OnDisabled() {
  Messages::UnitDie.Unlisten(this, &DropItemEvent::OnUnitDie);
  // The manager may be gone before this component when a battle is torn down.
  if (GameplayManager::Instance)
    GameplayManager::Instance->OnStartBattle.Remove(this, &DropItemEvent::AddItemDropWithLevel);
}

std::vector<int> DropItemEvent::WrapArray(int length, int total) {
  if (length < 1) return {};
  std::vector<int> slots(length);
  if (length < total) {
    slots[0] = total;
  } else {
    // The other slots stay 0. Here total is no more than length, so the fill can't run past the
    // end.
    std::fill_n(slots.begin(), total, 1);
    engine::RandomShuffle(slots);
  }
  return slots;
}

void DropItemEvent::AddItemDropWithLevel() {
  isMapBoss = Player::Instance->CurrentLevel % 5 == 0;
  const auto [level, first, second] = DataDropCampaignEventGenerality::OfChosenLevel();
  plans = {GetArrayItem(first.minQuantity, first.maxQuantity), GetArrayItem(second.minQuantity, second.maxQuantity)};
}

DropItemEvent::Plan DropItemEvent::GetArrayItem(int least, int most) const {
  const WaveCampaign& level = BattleRewards_Campaign::Instance->Wave();
  // The + 1 lets the highest amount be drawn too.
  const int total = engine::RandomInt(least, most + 1);
  // The bosses' half is rounded up: of 5 items, 3 go to bosses and 2 to the rest. A boss's level
  // without bosses leaves all to the other enemies.
  const int withBosses = isMapBoss && level.TotalBoss() > 0 ? (total + 1) / 2 : 0;
  return {.arrayEnemy = WrapArray(level.TotalEnemy(), total - withBosses),
          .arrayBoss = WrapArray(level.TotalBoss(), withBosses),
          .maxItem = total};
}

void DropItemEvent::OnUnitDie(GameUnit& unit) {
  if (!AsEnemy(&unit) || !BattleRewards_Campaign::Instance) return;
  for (size_t item = 0; item < plans.size(); ++item) DropItem(unit, item);
}

void DropItemEvent::DropItem(const GameUnit& unit, size_t item) {
  Plan& plan = plans[item];
  const BattleRewards_Campaign& battle = *BattleRewards_Campaign::Instance;
  const bool isBoss = isMapBoss && unit.unitType == EEnemyType::Boss;
  const std::vector<int>& drops = isBoss ? plan.arrayBoss : plan.arrayEnemy;
  // Slot 0 belongs to the first kill, so the count must already include this unit.
  const int kills = isBoss ? battle.TotalKillBoss() : battle.TotalKillEnemy();
  // Kills beyond the planned slots, such as enemies over the level's total, drop nothing.
  if (plan.currentDrop >= plan.maxItem || kills < 1 || kills > std::ssize(drops) || drops[kills - 1] < 1) return;
  plan.currentDrop += drops[kills - 1];
  PoolManager::Instance->GetItemEvent_Campaign(CAMPAIGN_ITEMS[item], drops[kills - 1], unit.transform.Position());
}

}  // namespace ZD
