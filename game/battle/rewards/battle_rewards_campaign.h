// What a battle of the campaign pays. Before it begins, the level's coins are shared out among its enemies, and the
// chances of other finds are fixed. Then kills become pickups, and what the vehicle collects is kept here until the
// battle's end pays it, won or lost.
#pragma once

#include <memory>
#include <vector>

#include "engine/core/component.h"
#include "game/battle/rewards/mission_campaign_statistics.h"
#include "game/core/sole.h"
#include "game/data/rewards/base_package.h"

namespace ZD {

class ConfigDropResourcesEvent;
class GameUnit;
struct DataItemMuseumElement;

class BattleRewards_Campaign : public engine::Component {
 public:
  static inline Sole<BattleRewards_Campaign> Instance;  // none outside of such battles

  void Init(WaveCampaign& level);
  static int SkillsInLevel();  // drawn: how many drop at most
  const WaveCampaign& Wave() const { return *wave; }

  // --- Kills
  void UpdateUnit(GameUnit& unit);
  void UpdateKillEnemy(int value);
  void CountUnsent(GameUnit& spawner);  // whoever breaks one has beaten all that it would still have sent
  void ShowSkill(GameUnit& unit);       // it drops one, if the level has any left
  int TotalKillEnemy() const { return totalKillEnemy; }
  int TotalKillBoss() const { return totalKillBoss; }

  // --- What the missions ask
  MissionCampaignStatistics missionCampaignStatistics{*this};
  int revivalCount = 0;
  // Those on board, who have been freed but not yet brought to the helicopter.
  int TotalPrisioner() const { return totalPrisionerHelp; }
  void UpdatePrisionHelper(int value) { totalPrisionerHelp += value; }
  void MinusPrisioner(int value) { totalPrisionerHelp -= value <= totalPrisionerHelp ? value : 0; }

  // --- What the vehicle collects
  void UpdateCoin(int coins);
  void Collect(std::shared_ptr<BasePackage> reward);           // anything else
  void AddMuseumReceiver(const DataItemMuseumElement& relic);  // it goes to the museum at once
  const DataItemMuseumElement* itemMuseum = nullptr;
  std::shared_ptr<ConfigDropResourcesEvent> resourcesEvent;  // none outside of a season
  int TotalCoinReceive() const { return totalCoinReceive; }
  PackageList GetPackagesEndBattle() const;  // the coins first, with the vehicle's bonus
  PackageList GetPackagesUnpaid() const;     // if there are any; also the coins that a fallen boss still throws
  void RessetRewards();                      // all of that is gone; kills and chances stay
  bool isPaid = false;                       // the player has it, and gets at once what is still picked up

  void OnCreated() override { Instance = this; }
  void OnDisabled() override { Instance = nullptr; }

 private:
  struct Find {
    float rate = 0;   // in percent of the kills
    int maxDrop = 0;  // still to come
  };
  void ShareCoins(float base);
  void DropCoins(GameUnit& unit);
  void DropFinds(const engine::Vec3& position);
  int CoinsWithBonus(int coins) const;

  engine::Ref<WaveCampaign> wave;
  int totalKillEnemy = 0, totalKillBoss = 0, totalPrisionerHelp = 0;
  std::vector<int> dropCoinEnemy, dropCoinBoss;  // of the first kill, the second ...
  Find blueprint, equipment, titanium;
  int totalCoinReceive = 0;
  PackageList collected;  // one of a kind, but for equipment
};

}  // namespace ZD
