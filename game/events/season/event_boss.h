// The season's boss: tickets and turns for the day, the items that it drops as its hit points fall, the chests for
// beating it often, and its strength, which grows with each defeat of the day. The battle is game/modes/boss/'s.
#pragma once

#include <cstdint>
#include <vector>

#include "engine/core/math.h"
#include "game/data/offer_states.h"
#include "game/events/season/data_event_generality.h"

namespace ZD {

struct TurnKillBossTicket {
  int Ticket = 0, TurnToday = 0;
  int TurnBuyAds = 0;  // videos watched for tickets today
  int64_t NextDay = 0;

  void ResetNewDay();
  void Fields(engine::FieldList& f);
};

struct QuestBossSave {
  int idQuest = 0;
  bool isDone = false, isReceived = false;
  void Fields(engine::FieldList& f);
};

struct InfoQuestKillBoss {
  int quantiyBossKill = 0;
  std::vector<QuestBossSave> lstData;

  void AddKillBoss(int quantity);  // also gives each chest of the table its entry
  void Fields(engine::FieldList& f);
};

struct InforPercentHPBossController {
  float PercentHP = 0;
  bool IsDone = false;
  int QuantityItem = 0;
};

class EventBoss {
 public:
  void Load(const DataConfigEventGen& schedule);
  void ResetNewSeason();
  void ResetDay();

  // --- Tickets and turns
  int QuantityTicketCurrent() const { return ticketKillBoss.Ticket; }
  int QuantityTurnToDayCurrent() const { return ticketKillBoss.TurnToday; }
  int QuantityAdsTicket() const { return ticketKillBoss.TurnBuyAds; }
  void AddTicket(int quantity);
  bool CanBuyPackAds(const ShopPackTicket& pack) const { return QuantityAdsTicket() < pack.quantityBuy; }
  PackageList BuyPackAds(const ShopPackTicket& pack);  // after its video; answers what it has given

  // --- The chests
  int CurrentKillBoss() const { return lstQuestKillBoss.quantiyBossKill; }
  static int MaxKillBoss();
  void KillBoss(int quantity);
  EClaimState StateOfQuest(int id) const;
  PackageList ReceiveQuestKillBoss(int id);  // answers what it has given

  // --- A fight
  float DamageMultiplier() const { return GetDataEventGenerality().GetMultiplier(dayCurrent).numberMultiplyAtk; }
  float HPMultiplier() const { return GetDataEventGenerality().GetMultiplier(dayCurrent).numberMultiplyHP; }
  bool PlayModeEventBoss();  // takes a ticket and a turn, and readies the fight; false without them
  void UpdateHpBoss(float percent, const engine::Vec3& position);  // what is left of it; where its items fall

 private:
  void Save() const;

  bool isLoaded = false;
  InfoQuestKillBoss lstQuestKillBoss;
  TurnKillBossTicket ticketKillBoss;
  int dayCurrent = 0;  // bosses beaten today
  std::vector<InforPercentHPBossController> lstControllerPercentHPBoss;
  bool isFighting = false;
};

}  // namespace ZD
