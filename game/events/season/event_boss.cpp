/*
 * Keeps the player's tickets, turns, kills and chests for the season's boss, and counts the kill
 * when a fight is won. Load comes first: before it Save, AddTicket and BuyPackAds do nothing.
 * After that, changes are made in memory and written out by Save as three records, under keys that
 * the edition names. PlayModeEventBoss opens a fight and UpdateHpBoss follows it down to zero,
 * where the day's count goes up and with it the boss's multipliers.
 */
#include "game/events/season/event_boss.h"

#include <algorithm>

#include "engine/time/format.h"
#include "engine/time/random.h"
#include "game/battle/effects/pool_manager.h"
#include "game/core/clock/server_time.h"
#include "game/core/saved_record.h"
#include "game/data/rewards/reward_taker.h"
#include "game/data/tables/game_multiplier.h"
#include "game/events/season/event_generaity_context.h"
#include "game/events/season/event_gifts.h"
#include "game/events/season/messages.h"
#include "game/modes/boss/event_boss_fight.h"

namespace ZD {

static const DataEventGenerality& Edition() { return GetDataEventGenerality(); }
// The records are made anew at each use, because their keys come from the edition, which can
// change while the game runs.
static auto Kills() { return SavedRecord<InfoQuestKillBoss>(Edition().EVENT_QUEST_KILL_BOSS); }
static auto Tickets() { return SavedRecord<TurnKillBossTicket>(Edition().EVENT_BOSS_SAVE_TICKET); }
static auto KillsToday() { return Saved<std::string>(Edition().TURN_PLAY_ON_DAY); }
static const Saved<int> KEPT_TICKETS("EVENT_BOSS_KEPT_TICKETS");  // they came between two events

static const ModeMultiplier multiplier(EModeGamePlay::EVENT_BOSS, [] {
  return GameMultiplier{Season().boss.HPMultiplier(), Season().boss.DamageMultiplier()};
});
static const RewardTaker taker("TicketBossEvent", [](const BasePackage& reward, PlacementLog) {
  const int tickets = static_cast<const TicketBossEvent&>(reward).quantity;
  // Outside a season the tickets are added to a separate count, which Load hands over once an
  // event is open.
  Season().IsOpen() ? Season().boss.AddTicket(tickets) : KEPT_TICKETS.Set(KEPT_TICKETS.Get() + tickets);
});

// --- Records

void TurnKillBossTicket::Fields(engine::FieldList& f) {
  f("Ticket", Ticket)("TurnToday", TurnToday)("TurnBuyAds", TurnBuyAds)("NextDay", NextDay);
}
void QuestBossSave::Fields(engine::FieldList& f) { f("idQuest", idQuest)("isDone", isDone)("isReceived", isReceived); }
void InfoQuestKillBoss::Fields(engine::FieldList& f) { f("quantiyBossKill", quantiyBossKill)("lstData", lstData); }

// Tickets are filled up to the day's amount, not added to it: with 10 a day, 3 left become 10 and
// 14 stay 14. TurnBuyAds isn't named, so it returns to 0.
void TurnKillBossTicket::ResetNewDay() {
  *this = {.Ticket = std::max(Ticket, Edition().TicketEventBoss),
           .TurnToday = Edition().TurnEventBoss,
           .NextDay = ServerTime::NextDay()};
}

void InfoQuestKillBoss::AddKillBoss(int quantity) {
  quantiyBossKill += quantity;
  for (const DataEventQuestBoss& quest : Edition().lstQuestBossKill) {
    auto entry = std::ranges::find(lstData, quest.idQuest, &QuestBossSave::idQuest);
    if (entry == lstData.end()) entry = lstData.insert(entry, {quest.idQuest});
    // Once done, a chest stays done, even if the table later asks for more kills.
    entry->isDone |= quantiyBossKill >= quest.quantityBossKill;
  }
}

void EventBoss::Load(const DataConfigEventGen& schedule) {
  EventBossFight::Current().ZoneConfig = schedule.ZoneBoss;
  EventBossFight::Current().LevelConfig = schedule.LevelBoss;
  lstQuestKillBoss = Kills().Get();
  // Adds no kill, but gives chests that are new in the table their entries and marks those already
  // earned.
  lstQuestKillBoss.AddKillBoss(0);
  ticketKillBoss = Tickets().Get();
  ServerTime::LimitDay(ticketKillBoss.NextDay);
  dayCurrent = static_cast<int>(engine::ParseInt(KillsToday().Get()).value_or(0));
  // Has to be set before the lines below, since Save and AddTicket return at once without it.
  isLoaded = true;
  ServerTime::SecondsUntil(ticketKillBoss.NextDay) < 0 ? ResetDay() : Save();
  if (!Season().IsOpen() || KEPT_TICKETS.Get() == 0) return;
  // Comes after the day's reset, which would swallow them: 4 kept tickets on top of 10 make 14,
  // but put in before the reset they would end as 10.
  AddTicket(KEPT_TICKETS.Get());
  KEPT_TICKETS.Set(0);
}

void EventBoss::Save() const {
  if (!isLoaded) return;
  Kills().Set(lstQuestKillBoss);
  Tickets().Set(ticketKillBoss);
  KillsToday().Set(std::to_string(dayCurrent));
}

// Empties the stored records only. Load has to follow before the next Save, which would write the
// old values back from memory. It then finds a NextDay of 0 and deals out a full day.
void EventBoss::ResetNewSeason() {
  Kills().Set({});
  Tickets().Set({});  // of a day long past
}

void EventBoss::ResetDay() {
  ticketKillBoss.ResetNewDay();
  dayCurrent = 0;
  Save();
  Messages::RECEIVED_TICKET_EVENT_BOSS.Send();
}

// --- Tickets

void EventBoss::AddTicket(int quantity) {
  if (!isLoaded) return;
  // Added in 64 bits, so a large gift stops at the highest int instead of overflowing, and taking
  // away stops at 0.
  ticketKillBoss.Ticket =
      static_cast<int>(std::clamp<int64_t>(int64_t{ticketKillBoss.Ticket} + quantity, 0, INT32_MAX));
  Save();
  Messages::RECEIVED_TICKET_EVENT_BOSS.Send();
}

PackageList EventBoss::BuyPackAds(const ShopPackTicket& pack) {
  if (!isLoaded || !CanBuyPackAds(pack)) return {};
  ++ticketKillBoss.TurnBuyAds;
  Save();
  return GiveForEvent({pack.GetRewards()});
}

// --- The chests

int EventBoss::MaxKillBoss() {
  // Takes the last row as the highest, so the table must be in rising order of kills.
  return Edition().lstQuestBossKill.empty() ? 0 : Edition().lstQuestBossKill.back().quantityBossKill;
}

void EventBoss::KillBoss(int quantity) {
  lstQuestKillBoss.AddKillBoss(quantity);
  Save();
}

EClaimState EventBoss::StateOfQuest(int id) const {
  const auto entry = std::ranges::find(lstQuestKillBoss.lstData, id, &QuestBossSave::idQuest);
  return entry == lstQuestKillBoss.lstData.end() ? EClaimState::Unavaiable
                                                 : ClaimState(entry->isDone, entry->isReceived);
}

PackageList EventBoss::ReceiveQuestKillBoss(int id) {
  const DataEventQuestBoss* quest = Edition().GetQuestInfo(id);
  if (!quest || StateOfQuest(id) != EClaimState::Avaiable) return {};
  std::ranges::find(lstQuestKillBoss.lstData, id, &QuestBossSave::idQuest)->isReceived = true;
  // Marked and saved before anything is given, so a second call finds the chest already received.
  Save();
  PackageList given = GiveForEvent({quest->GetAllRewards().at(0)});
  Messages::RECEIVED_MINESTONE_QUEST_BOSS.Send();
  return given;
}

// --- A fight

bool EventBoss::PlayModeEventBoss() {
  if (ticketKillBoss.Ticket <= 0 || ticketKillBoss.TurnToday <= 0) return false;
  --ticketKillBoss.TurnToday;
  // Also saves, which is why the turn is taken off first: one write covers both.
  AddTicket(-1);
  lstControllerPercentHPBoss.clear();
  for (const PercentBossHP& mark : Edition().percentHPBossConfig)
    lstControllerPercentHPBoss.push_back({.PercentHP = mark.PercentHPBoss, .QuantityItem = mark.quantityItem});
  EventBossFight::Current().packTmp = {SEASON_ITEM, 0};
  isFighting = true;
  return true;
}

// What falls is for the eye: the items are the player's already, picked up or not.
void EventBoss::UpdateHpBoss(float percent, const engine::Vec3& position) {
  if (!isFighting) return;
  for (InforPercentHPBossController& mark : lstControllerPercentHPBoss) {
    // One hard blow can pass several marks: from 80 to 40 percent, those at 75 and 50 pay and one
    // at 25 waits. IsDone is set only for a mark that has been reached, and each pays once a
    // fight.
    if (mark.PercentHP < percent || std::exchange(mark.IsDone, true)) continue;
    EventBossFight::Current().Earn(mark.QuantityItem);
    for (int i = 0; i < mark.QuantityItem && PoolManager::Instance; ++i)
      PoolManager::Instance->GetItemEvent_Campaign(SEASON_ITEM, 1, position + engine::Vec3(engine::RandomInCircle()));
    Messages::EVENT_DAMAGE_HP_BOSS_PERCENT.Send(mark.PercentHP);
  }
  // The marks come first, so the last blow still pays those left. Ending the fight here keeps a
  // second report of zero from counting another kill.
  if (percent > 0) return;
  isFighting = false;
  // Raised before KillBoss, whose Save writes this count as well.
  ++dayCurrent;
  KillBoss(1);
}

}  // namespace ZD
