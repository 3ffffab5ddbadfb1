/*
 * Turns a level's budget of coins and finds into pickups, and keeps the account of what the
 * vehicle collects. Init comes first: it stores the level, splits the coins into one share for
 * each expected kill and sets the chances of the finds. UpdateUnit then uses the kill counters as
 * indexes into those shares and puts pickups into the world. What is picked up comes back through
 * UpdateCoin and Collect, which add to the totals and, once isPaid is set, also pay the player
 * directly. In versus mode a kill sends its points and drops nothing.
 */
#include "game/battle/rewards/battle_rewards_campaign.h"

#include <cmath>

#include "engine/core/object.h"
#include "game/battle/effects/pool_manager.h"
#include "game/battle/messages.h"
#include "game/battle/pickups/boss_drop_coin.h"
#include "game/battle/pickups/coin_drop_battle.h"
#include "game/battle/pickups/misc_drop_battle.h"
#include "game/battle/rewards/coin_bonus_campaign_controller.h"
#include "game/battle/skills/skill_service.h"
#include "game/battle/spawners/base_spawner.h"
#include "game/battle/spawners/enemy_spawner.h"
#include "game/core/game_mode.h"
#include "game/core/utils/random_picks.h"
#include "game/data/config/game_config_manager.h"
#include "game/data/data_system.h"
#include "game/data/rewards/join.h"
#include "game/data/rewards/reward_kinds.h"
#include "game/data/tables/campaign_tables.h"
#include "game/data/tables/equipment.h"
#include "game/data/tables/mission_tables.h"
#include "game/events/season/config_drop_resources_event.h"
#include "game/garage/collections/museum/museum_item_owned_controller.h"
#include "game/profile/player.h"
#include "game/profile/trade.h"
#include "game/pvp/match/pvp_context.h"
#include "game/shop/vip/vip_benefit.h"
#include "game/units/battle_targets.h"
#include "game/units/enemy.h"
#include "game/units/unit_kind.h"
#include "game/vehicle/base_tank.h"

namespace ZD {

static const engine::Registered<BattleRewards_Campaign> registered;

// There nothing drops, and nothing is kept.
static bool IsVersus() { return IsMode(EModeGamePlay::PVP); }

// --- Before the battle

void BattleRewards_Campaign::Init(WaveCampaign& level) {
  // Has to be set before ShareCoins, which reads the numbers of enemies and bosses from it.
  wave = level;
  totalKillEnemy = totalKillBoss = totalPrisionerHelp = 0;
  isPaid = false;
  missionCampaignStatistics.Reset();
  // Packages for captains outlive this reset, whereas other finds of an earlier run are removed.
  // The coins received aren't touched here; RessetRewards clears those.
  std::erase_if(collected, [](const auto& find) { return !dynamic_cast<ResourceCaptainPackage*>(find.get()); });
  resourcesEvent = IsVersus() ? nullptr : ConfigDropResourcesEvent::GetConfigDropEventGenerality(level.TotalEnemy());

  const Player& player = *Player::Instance;
  // In versus the zone, level and mode come from the match, otherwise from the player's own
  // progress. The pointer doubles as the switch between the two.
  const PvpContext* match = IsVersus() ? &PvpContext::Instance() : nullptr;
  const ZoneResource& zone =
      Tables::dataDropResource_Campaign->GetZoneResource(match ? match->ZoneSelect : player.CurrentZone.Get());
  const int number = match ? match->WaveSelect : player.CurrentLevel.Get();
  const EModeCampaign mode = match ? match->ModeSelect : player.CurrentMode;
  ShareCoins(static_cast<float>(zone.GetQuantityCoin(number, mode)));
  const auto kills = static_cast<float>(level.TotalEnemy() + level.TotalBoss());
  // The table's rate is for the whole level, so it is spread over the kills. A rate of 50 with 3
  // enemies and 2 bosses gives 10 percent at each kill. The second value caps the drops, however
  // lucky the draws are.
  blueprint = {zone.GetRateBlueprint(number, mode) / kills, zone.GetMaxDropBlueprint(number, mode)};
  equipment = {zone.GetRateEquipmentConmon(number, mode) / kills, zone.GetMaxDropEquipmentCommon(number, mode)};
  titanium = {zone.GetRateTitanium(number, mode) / kills,
              zone.GetMaxDropTitanium(number, mode, player.TitaniumMaterial())};

  const int maxSkillInLevel = SkillsInLevel();
  if (SkillService::Instance) SkillService::Instance->skill_Campaign()->SetMaxSkill(maxSkillInLevel);
  level.InitHouseDropSkill(maxSkillInLevel);
}

int BattleRewards_Campaign::SkillsInLevel() {
  // RandomInt leaves out its upper bound, so the + 1 lets the configured maximum be drawn as well.
  return engine::RandomInt(GameConfigManager::MIN_SKILL_CAMPAIGN, GameConfigManager::MAX_SKILL_CAMPAIGN + 1);
}

void BattleRewards_Campaign::ShareCoins(float base) {
  // The two bonuses are rounded up separately. A base of 101 with 0.25 from VIP and 0.5 from the
  // talent gives 26 + 152 = 178 coins.
  const float vipCoins = std::ceil(VipBenefits::GetCoinPercentBonus() * base);
  const float talent = Player::Instance->talents.GetValueTalent(ETalentType::BonusCoin);
  const float coins = vipCoins + std::ceil(talent * base + base);
  const int bosses = wave->TotalBoss();
  const auto share = [&](float part, int kills) {
    return Utils::GetNumbers(kills, static_cast<int>(std::ceil(part * coins)));
  };
  // Emptied first, or a level without bosses would keep the shares of the one before.
  dropCoinBoss.clear();
  if (bosses > 0) dropCoinBoss = share(GameConfigManager::PERCENT_QUANTITY_COIN_BOSS_LEVEL_BOSS_CAMPAIGN, bosses);
  // Without bosses the enemies get the whole sum, as a part of 1.
  dropCoinEnemy =
      share(bosses > 0 ? GameConfigManager::PERCENT_QUANTITY_COIN_ENEMY_LEVEL_BOSS_CAMPAIGN : 1, wave->TotalEnemy());
}

// --- Kills

void BattleRewards_Campaign::UpdateUnit(GameUnit& unit) {
  // Animals and units that aren't enemies bring neither points nor drops, and don't count as
  // kills.
  if (!AsEnemy(&unit) || unit.unitType == EEnemyType::Animal) return;
  Messages::MatchPointsEarned.Send(GameConfigManager::PVP_POINT_KILL_ENEMY);
  if (IsVersus()) return;
  if (resourcesEvent) {
    resourcesEvent->DropGoldring(unit);
    resourcesEvent->DropGingerPie(unit);
  }
  DropCoins(unit);
  DropFinds(unit.transform.Position());
  // Sent after DropCoins, which raises the counter, so that whoever listens reads a total that
  // includes this kill.
  Messages::MissionCounted.Send(EMissionCampaign::COMPLETE_CAMPAIGN_KILL_90_PERCENT_ENEMY);
}

void BattleRewards_Campaign::UpdateKillEnemy(int value) {
  // The counter is also the index of the next share in DropCoins. Kills added here therefore skip
  // as many shares of coins.
  totalKillEnemy += value;
  Messages::MissionCounted.Send(EMissionCampaign::COMPLETE_CAMPAIGN_KILL_90_PERCENT_ENEMY);
}

void BattleRewards_Campaign::CountUnsent(GameUnit& spawner) {
  // With a total of 10 and 4 active, 6 are added. The lower limit of 0 keeps the counter from
  // running backwards when more are active than the total says.
  if (const auto* house = dynamic_cast<EnemySpawner*>(&spawner))
    UpdateKillEnemy(std::max(0, house->TotalEnemy() - house->ActiveEnemy()));
  if (const auto* waves = spawner.Get<BaseSpawner>())
    UpdateKillEnemy(std::max(0, waves->TotalUnit() - waves->EnemyCount()));
}

void BattleRewards_Campaign::ShowSkill(GameUnit& unit) { SkillService::Instance->DropSkill(unit.transform.Position()); }

void BattleRewards_Campaign::DropCoins(GameUnit& unit) {
  const std::vector<int>& shares = unit.IsBoss() ? dropCoinBoss : dropCoinEnemy;
  // The kill counts even if it pays nothing. With three shares the fourth kill has index 3, lies
  // past the end and drops no coins. An enemy's share of 0 makes no pickup, but a boss goes on
  // even with 0.
  const size_t kill = unit.IsBoss() ? totalKillBoss++ : totalKillEnemy++;
  if (kill >= shares.size() || (shares[kill] <= 0 && !unit.IsBoss())) return;
  // The multiplier is 0 while no buff runs, so it is raised to 1 to keep the plain share.
  const int coins = shares[kill] * std::max(1, CoinBonusCampaignController::Current().GetMultiplierCoinBonus());
  const engine::Vec3& position = unit.transform.Position();
  if (unit.IsBoss() && BossDropCoin::Instance) return BossDropCoin::Instance->DropCoin(coins, position, unit.object);
  PoolManager::Instance->GetCoinDrop_Campaign(coins, position).InitCoin(coins);
}

static ScrollPackage RandomBlueprint() {
  using enum EScroll;
  static constexpr EScroll KINDS[] = {Weapon, Armor, ModuleChip, DroneChip, Engine, Battery};
  return {KINDS[engine::RandomInt(0, std::size(KINDS))], 1};
}

// Batteries come seldom: only where a captain's place was drawn twice.
static EquipmentPacakge RandomEquipment() {
  auto draw = [] { return static_cast<EEquipment>(engine::RandomInt(0, static_cast<int>(EEquipment::Battery))); };
  EquipmentPacakge item;
  item.type = draw();
  if (item.type == EEquipment::Captain) item.type = draw();
  if (const Data::BaseEquipment* base = DataSystem::RandomEquipment(item.type)) item.baseEquipment = base->id;
  return item;
}

static void Drop(std::shared_ptr<BasePackage> find, const engine::Vec3& position) {
  PoolManager::Instance->GetMisc(position).InitReward(std::move(find));
}
static bool IsDrawn(float rate) { return Utils::Random_Conditional(100 - rate, rate); }

void BattleRewards_Campaign::DropFinds(const engine::Vec3& position) {
  auto drop = [&](Find& find, auto make) {
    // Each kind draws for itself, so one kill can drop up to three finds. The cap goes down when a
    // find drops, whether or not it is picked up later.
    if (!IsDrawn(find.rate) || find.maxDrop < 1) return;
    --find.maxDrop;
    Drop(std::make_shared<decltype(make())>(make()), position);
  };
  drop(blueprint, RandomBlueprint);
  drop(equipment, RandomEquipment);
  drop(titanium, [] { return TitaniumPackage(1); });
}

// --- What the vehicle collects

void BattleRewards_Campaign::UpdateCoin(int coins) {
  if (!IsVersus()) {
    // The bonus is cut to whole coins, so the payment is the difference of two totals and not a
    // bonus on each pickup. With a bonus of 0.5, two single coins pay 1 and then 2, together 3;
    // taken singly they would pay only 2.
    const int before = CoinsWithBonus(totalCoinReceive);
    totalCoinReceive += coins;
    if (isPaid) Player::Instance->AddCoin(CoinsWithBonus(totalCoinReceive) - before, PlacementLog::EndGame_Campaign);
    Messages::CoinsCollected.Send();
  }
  if (BattleTargets::Current().Vehicle)
    PoolManager::Instance->ShowTextDropCoin(coins, BattleTargets::Current().Vehicle->transform.Position());
}

void BattleRewards_Campaign::Collect(std::shared_ptr<BasePackage> reward) {
  if (IsVersus()) return;
  // Joined to the list below even when paid here, so the list at the end still shows it.
  if (isPaid) Trade(PlacementLog::EndGame_Campaign).Give(*reward).Make();
  Join(collected, *reward);
}

void BattleRewards_Campaign::AddMuseumReceiver(const DataItemMuseumElement& relic) {
  // Only the address is kept, so the relic must live until RessetRewards lets go of it.
  itemMuseum = &relic;
  MuseumItemOwnedController::Current().AddItem(relic);
}

void BattleRewards_Campaign::RessetRewards() {
  itemMuseum = nullptr;
  resourcesEvent = nullptr;
  totalCoinReceive = 0;
  collected.clear();
}

int BattleRewards_Campaign::CoinsWithBonus(int coins) const {
  // A missing vehicle, or one that isn't a BaseTank, has no bonus.
  const auto* tank = dynamic_cast<BaseTank*>(BattleTargets::Current().Vehicle.Get());
  const float bonus = tank ? tank->tankStats.BonusCoin * static_cast<float>(coins) : 0;
  return coins + static_cast<int>(bonus);
}

PackageList BattleRewards_Campaign::GetPackagesEndBattle() const {
  PackageList all = collected;
  // The coins stand in front even when they are 0, so this list is never empty.
  all.insert(all.begin(), std::make_shared<CurrencyPackage>(EMoney::Coin, CoinsWithBonus(totalCoinReceive)));
  return all;
}

PackageList BattleRewards_Campaign::GetPackagesUnpaid() const {
  PackageList unpaid = isPaid ? PackageList() : collected;
  // With 100 coins received, 20 to come and a bonus of 0.5, this is 180 before the payment and 180
  // - 150 = 30 after it.
  const int coins =
      CoinsWithBonus(totalCoinReceive + BossDropCoin::CoinsToCome()) - (isPaid ? CoinsWithBonus(totalCoinReceive) : 0);
  if (coins > 0) unpaid.insert(unpaid.begin(), std::make_shared<CurrencyPackage>(EMoney::Coin, coins));
  return unpaid;
}

}  // namespace ZD
