/*
 * Gives field names to the world boss's settings and to the entries that its lists hold, each kind
 * of entry through a Fields of its own.
 */
#include "game/data/tables/world_boss.h"

namespace ZD {

Table<DataWorldBoss> Tables::dataWorldBoss("dataWorldBoss");

void DataPercentAtkBonus::Fields(engine::FieldList& f) { f("ListPercent", ListPercent)("price", price); }

void DataDropItemWB::Fields(engine::FieldList& f) { f("id", id)("reward", reward)("percent", percent); }

void DataHPDropItemWB::Fields(engine::FieldList& f) { f("HP", HP)("percent", percent); }

void DataWorldBoss::Fields(engine::FieldList& f) {
  // RewardsTopWorldBoss is private, so its places get in through this binding and are read through
  // GetRewardsTop.
  f("RewardsTopWorldBoss", RewardsTopWorldBoss)("PercentRandomAtkBonus", PercentRandomAtkBonus);
  f("PercentRandomHPBonus", PercentRandomHPBonus)("PercentAtkBonus", PercentAtkBonus)("PercentHpBonus", PercentHpBonus);
  f("PriceRandomSkill", PriceRandomSkill)("PercentDropItemWB", PercentDropItemWB)("HPDropItemWB", HPDropItemWB);
  f("PercentItemVipGloryChest", PercentItemVipGloryChest)("PercentItemGloryChest", PercentItemGloryChest);
  f("CashBuyTicket", CashBuyTicket)("NumTicket_Ads", NumTicket_Ads)("NumTicket_Cash", NumTicket_Cash);
  f("NumTicket_Pack", NumTicket_Pack)("IDPack", IDPack);
  // These two go together by position: a share added to one list needs its package at the same
  // index in the other.
  f("hpPercentReward", hpPercentReward)("dataRewards", dataRewards);
}

}  // namespace ZD
