/*
 * Turns the deaths of enemies and bosses into random drops of two captain resources, dog tags and
 * medals. Init reads the rates and the limit for the player's current zone, level and mode, and
 * must run before the first death: until then the limit is 0 and nothing drops. While the
 * component is enabled, the death of an enemy or boss is tried once for either resource, and their
 * drops are counted apart.
 */
#include "game/battle/rewards/new_battle_reward.h"

#include "game/battle/effects/pool_manager.h"
#include "game/battle/maps/wave_campaign.h"
#include "game/battle/pickups/misc_drop_battle.h"
#include "game/core/utils/random_picks.h"
#include "game/data/rewards/reward_kinds.h"
#include "game/data/tables/campaign_tables.h"
#include "game/profile/player.h"
#include "game/units/game_unit.h"
#include "game/units/messages.h"

namespace ZD {

static const engine::Registered<NewBattleReward> registered;

// Where there are bosses, half of the chance is theirs.
void BaseDropResource::Init(const WaveCampaign& wave) {
  const Player& player = *Player::Instance;
  const NewZoneResource& row = GetZoneResource(player.CurrentZone);
  const int bosses = wave.TotalBoss();
  // With a rate of 20, 40 enemies and 2 bosses, both halves are 10, so an enemy drops at 0.25
  // percent and a boss at 5. Without bosses the enemies share the full 20, at 0.5 percent each.
  const float rate = row.GetRate(player.CurrentLevel, player.CurrentMode) * (bosses > 0 ? 0.5f : 1);
  rateUnit = rate / static_cast<float>(wave.TotalEnemy());
  rateBoss = bosses > 0 ? rate / static_cast<float>(bosses) : 0;
  maxDrop = row.GetQuantity(player.CurrentLevel, player.CurrentMode);
  currentDrop = 0;
}

void BaseDropResource::CheckDrop(const engine::Vec3& position, bool isBoss) {
  // The limit is tested before the dice, so a full count stops bosses' drops as well.
  if (currentDrop >= maxDrop || !Utils::Chance((isBoss ? rateBoss : rateUnit) / 100)) return;
  ++currentDrop;
  EmitResource(position);
}

void BaseDropResource::EmitResource(const engine::Vec3& position) const {
  PoolManager::Instance->GetMisc(position).InitReward(std::make_shared<ResourceCaptainPackage>(kind, 1));
}

const NewZoneResource& DropResourceDogTag::GetZoneResource(int zone) const {
  return Tables::dropResourceData->GetDogTagZoneResource(zone);
}

const NewZoneResource& DropResourceMedal::GetZoneResource(int zone) const {
  return Tables::dropResourceData->GetMedalZoneResource(zone);
}

void NewBattleReward::Init(const WaveCampaign& wave) {
  dogTags.Init(wave);
  medals.Init(wave);
}

void NewBattleReward::OnEnabled() { Messages::UnitDie.Listen(this, &NewBattleReward::OnUnitDie); }
void NewBattleReward::OnDisabled() { Messages::UnitDie.Unlisten(this, &NewBattleReward::OnUnitDie); }

void NewBattleReward::OnUnitDie(GameUnit& unit) {
  const bool isBoss = unit.InforType == EInforTypeChoice::BOSS;
  if (!isBoss && unit.InforType != EInforTypeChoice::ENEMY) return;
  dogTags.CheckDrop(unit.transform.Position(), isBoss);
  medals.CheckDrop(unit.transform.Position(), isBoss);
}

}  // namespace ZD
