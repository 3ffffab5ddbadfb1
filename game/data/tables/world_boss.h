// The world boss: rewards, rolls for bonuses, what drops, and tickets.
#pragma once

#include <string>
#include <vector>

#include "game/data/tables/rankings.h"

namespace ZD {

// A roll for a bonus; each one after another has its own.
struct DataPercentAtkBonus {
  std::vector<float> ListPercent;  // the chance of each outcome
  int price = 0;                   // in cash
  void Fields(engine::FieldList& f);
};
// One of several things, with its weight.
struct DataDropItemWB {
  int id = 0;
  Package reward;
  float percent = 0;
  void Fields(engine::FieldList& f);
};
// At this score one more thing may drop.
struct DataHPDropItemWB {
  float HP = 0, percent = 0;
  void Fields(engine::FieldList& f);
};

class DataWorldBoss {
 public:
  std::vector<DataPercentAtkBonus> PercentRandomAtkBonus, PercentRandomHPBonus;
  std::vector<int> PercentAtkBonus, PercentHpBonus;  // what each outcome gives
  std::vector<int> PriceRandomSkill;                 // of each roll after another; then the last one's
  std::vector<DataDropItemWB> PercentDropItemWB;     // what a rubik holds
  std::vector<DataHPDropItemWB> HPDropItemWB;
  std::vector<DataDropItemWB> PercentItemVipGloryChest, PercentItemGloryChest;
  std::vector<float> hpPercentReward;  // the marks on its bar, as falling shares of its hit points,
  std::vector<Package> dataRewards;    // and what the server mails for each
  int CashBuyTicket = 0, NumTicket_Ads = 0, NumTicket_Cash = 0, NumTicket_Pack = 0;
  std::string IDPack;  // the product with tickets

  void Fields(engine::FieldList& f);
  const std::vector<Package>& GetRewardsTop(int place) const { return RewardsOfPlace(RewardsTopWorldBoss, place); }

 private:
  std::vector<RewardsTopPVP> RewardsTopWorldBoss;
};

namespace Tables {
extern Table<DataWorldBoss> dataWorldBoss;
}

}  // namespace ZD
