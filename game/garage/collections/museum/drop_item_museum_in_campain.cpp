/*
 * Draws at the start of a campaign battle whether one of the zone's missing relics is in it, then
 * hides it behind a random number of breakable things. OnCreated makes the draw,
 * AddItemDropForEnemy sets the countdown once the battle starts, and OnUnitDie counts it down and
 * drops the relic.
 */
#include "game/garage/collections/museum/drop_item_museum_in_campain.h"

#include "game/battle/effects/pool_manager.h"
#include "game/battle/gameplay_manager.h"
#include "game/battle/maps/wave_campaign.h"
#include "game/battle/rewards/battle_rewards_campaign.h"
#include "game/core/utils/random_picks.h"
#include "game/garage/collections/museum/museum_item_owned_controller.h"
#include "game/modes/campaign/campaign_news.h"
#include "game/profile/player.h"
#include "game/units/game_unit.h"
#include "game/units/messages.h"

namespace ZD {

static const engine::Registered<DropItemMuseumInCampain> registered;
static const CampaignBegins drops(&Renew<DropItemMuseumInCampain>);

// Null stands for no relic and gets what the rates leave: missing relics of 5 and 10 percent leave
// 85 for it. With nothing missing it has the whole 100, and with rates of 100 or more it isn't
// among the choices.
const DataItemMuseumElement* DrawRelic(const std::vector<const DataItemMuseumElement*>& missing) {
  engine::Map<const DataItemMuseumElement*, float> rates;
  float rest = 100;
  for (const DataItemMuseumElement* relic : missing) rest -= rates[relic] = relic->DropRate;
  if (rest > 0) rates[nullptr] = rest;
  return Utils::GetRandomByPercent(rates);
}

void DropItemMuseumInCampain::OnCreated() {
  std::vector<const DataItemMuseumElement*> missing;
  for (const auto& one : Tables::dataMuseum->GetListDataWithZone(Player::Instance->CurrentZone))
    if (!MuseumItemOwnedController::Current().IsOwned(one)) missing.push_back(&one);
  relic = DrawRelic(missing);
  // Without a relic nothing is listened to, so OnUnitDie can use the pointer unchecked.
  if (!relic) return;
  GameplayManager::Instance->OnStartBattle.Add(this, &DropItemMuseumInCampain::AddItemDropForEnemy);
  Messages::UnitDie.Listen(this, &DropItemMuseumInCampain::OnUnitDie);
}

void DropItemMuseumInCampain::OnDisabled() { Messages::UnitDie.Unlisten(this, &DropItemMuseumInCampain::OnUnitDie); }

void DropItemMuseumInCampain::AddItemDropForEnemy() {
  // At least 1, so that the first thing to break can already bring the countdown to zero.
  killsToGo = 1 + engine::RandomInt(0, BattleRewards_Campaign::Instance->Wave().TotalHitable());
}

void DropItemMuseumInCampain::OnUnitDie(GameUnit& unit) {
  // The kind is tested first, so other units don't count. The countdown meets zero once and then
  // goes negative, which limits a battle to one relic.
  if (unit.unitType == EEnemyType::Hitable && --killsToGo == 0)
    PoolManager::Instance->GetItemMuseum_Campaign(*relic, unit.transform.Position());
}

}  // namespace ZD
