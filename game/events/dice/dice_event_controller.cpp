/*
 * Runs a dice event in seasons: throws, gifts for many throws, free dice and purchases. LoadData
 * reads the saved records and the config, starts a new day or season if one is due, and sets the
 * state; MinusTime then watches for the next change. The dice themselves are held by Player, while
 * diceEventInfo and dataBonus keep the counts around them. Throws, gifts and cash purchases go
 * through a Trade whose Then step changes and saves those counts.
 */
#include "game/events/dice/dice_event_controller.h"

#include <algorithm>

#include "game/core/clock/server_time.h"
#include "game/core/clock/timed_controllers.h"
#include "game/core/game_manager.h"
#include "game/core/saved_record.h"
#include "game/data/config/config_record.h"
#include "game/data/config/game_config_manager.h"
#include "game/data/rewards/reward_kinds.h"
#include "game/profile/held_counters.h"
#include "game/profile/player.h"
#include "game/profile/trade.h"
#include "game/shop/store/product_grant.h"

namespace ZD {

using engine::Date;
using engine::TimeSpan;
using enum ETimeType;
using Controller = DiceEventController;

static const SavedRecord<DiceEventInfo> PREF_DICE_EVENT("PREF_DICE_EVENT");
static const SavedRecord<InfoBonusRewardsDice> PREF_INFO_BONUS_REWARDS_DICE("INFO_REWARDS_DICE");
static const Saved<int> PREF_SEASON_DICE("PREF_SEASON_DICE");
static const Saved<int> PAID_LATE("DICE_PAID_LATE");  // bought dice that came between two seasons: the next keeps them

static const Timed<DiceEventController> registered;

static const DataDiceEvent& Rules() { return *Tables::dataDiceEvent; }
static Date ResetDate() { return ServerTime::Now().NextMidnight(); }

// A product that isn't the first pack is taken for the second, both for its amount and in the
// day's count.
static bool IsFirstPack(const BoughtProduct& bought) { return bought.productId == Rules().InAppPack1.ProductID; }
static int DiceOf(const BoughtProduct& bought) {
  return (IsFirstPack(bought) ? Rules().InAppPack1 : Rules().InAppPack2).Amount;
}

static PackageList PackRewards(const BoughtProduct& bought) {
  return {std::make_shared<CommonPackage>(ECommon::Dice, DiceOf(bought))};
}

static void GrantPack(const BoughtProduct& bought) {
  Controller::Current().Deliver(bought);
  if (!bought.isAwaited) bought.Show(bought.Rewards());
}

static const ProductGrant grant("dice_pack_", GrantPack, PackRewards);

// --- Records

void DataConfigEvent::Fields(engine::FieldList& f) {
  f("IsOn", IsOn)("StartDate", StartDate)("EndDate", EndDate)("Season", Season);
}

void DiceEventInfo::Fields(engine::FieldList& f) {
  f("buyCashInDay", buyCashInDay)("buyMoney1InDay", buyMoney1InDay)("buyMoney2InDay", buyMoney2InDay);
  f("totalBuyed", totalBuyed)("totalRolled", totalRolled)("NextDay", NextDay)("ReceivedFreeDice", ReceivedFreeDice);
}

void DiceEventInfo::ResetBuyNumber() {
  ReceivedFreeDice = false;
  buyCashInDay = buyMoney1InDay = buyMoney2InDay = 0;
}

void InfoBonusRewardsDice::Fields(engine::FieldList& f) { f("totalDice", totalDice)("stateRewards", stateRewards); }

InfoBonusRewardsDice InfoBonusRewardsDice::GetInfo() {
  InfoBonusRewardsDice info = PREF_INFO_BONUS_REWARDS_DICE.Get();
  info.Update();
  return info;
}

void InfoBonusRewardsDice::Reset() {
  *this = {};
  // The emptied record has no gift states, so they are filled in from the table and saved at once.
  Update();
}

void InfoBonusRewardsDice::Update() {
  // The list is built anew from the table, so gifts no longer in it drop out and new ones appear,
  // while claims already made are kept. With gifts at 10 and 30 throws and a totalDice of 12, the
  // first is reached and the second isn't.
  auto before = std::exchange(stateRewards, {});
  for (const RewardsBonusDice& gift : Rules().rewardsBonus) {
    const int needed = gift.counterDice;
    stateRewards.Set(needed, ClaimState(totalDice >= needed, before[needed] == EClaimState::Claimed));
  }
  PREF_INFO_BONUS_REWARDS_DICE.Set(*this);
}

// --- The season

Controller& Controller::Current() { return TimedControllers::Get<Controller>(); }

void Controller::LoadData() {
  const Date now = ServerTime::Now();
  diceEventInfo = PREF_DICE_EVENT.Find().value_or(DiceEventInfo{.NextDay = ResetDate()});
  dataBonus = InfoBonusRewardsDice::GetInfo();
  eventConfig = ConfigRecord<DataConfigEvent>(GameConfigManager::CONFIG_EVENT_DICE());
  // Pulls a NextDay beyond the coming midnight back to it. One saved three days ahead would
  // otherwise hold up the daily reset for that long.
  if (TimerSystem::IsLoginServerSuccess()) diceEventInfo.NextDay = std::min(diceEventInfo.NextDay, ResetDate());
  // Has to come before GiveFreeDice, which pays only while ReceivedFreeDice is false.
  if (now > diceEventInfo.NextDay) {
    diceEventInfo.NextDay = ResetDate();
    diceEventInfo.ResetBuyNumber();
  }
  // The season counts as begun a minute early, so a load at 30 seconds before the start already
  // prepares it, though the state is still WAITING.
  if (eventConfig.StartEvent() - TimeSpan::FromSeconds(60) < now && now < eventConfig.EndEvent()) {
    // BeginSeason pays out PAID_LATE, so it must run before that is set to 0. In a season already
    // begun the sum is just dropped, because Deliver gave those dice to the player and nothing has
    // cleared them.
    if (PREF_SEASON_DICE.Get() != eventConfig.Season) BeginSeason();
    PAID_LATE.Set(0);
    GiveFreeDice();
  }
  SaveData();
  const bool isOn = eventConfig.IsOn || GameManager::IsTesterVarlok();
  // Set last, so those who hear EventChangeState find the data loaded and saved. IsTesterVarlok
  // stands in for IsOn only; the dates still count.
  SetStateEvent(!isOn ? CLOSE : now < eventConfig.StartEvent() ? WAITING : now < eventConfig.EndEvent() ? OPEN : CLOSE);
}

void Controller::SaveData() { PREF_DICE_EVENT.Set(diceEventInfo); }

void Controller::BeginSeason() {
  // Clearing sets the player's dice to 0, so the late ones can only be added after it.
  // PREF_SEASON_DICE is written at the end, when all the rest is done.
  ClearDataDie();
  AddDice(PAID_LATE.Get());
  dataBonus.Reset();
  PREF_SEASON_DICE.Set(eventConfig.Season);
}

void Controller::ClearDataDie() {
  diceEventInfo = {.NextDay = ResetDate()};
  SaveData();
  Player::Instance->SetDice(0);
}

void Controller::GiveFreeDice() {
  // The flag goes up even if nothing is given, so someone with enough dice gets none later that
  // day either. With both table values at 2, a player holding 1 gets min(2, 1) = 1; one holding 5
  // gets min(2, -3) = -3, which AddDice ignores.
  if (std::exchange(diceEventInfo.ReceivedFreeDice, true)) return;
  AddDice(std::min(Rules().DailyFreeDice, Rules().MaxDiceReceiveFreeDice - Player::Instance->Dice()));
}

void Controller::AddDice(int amount) {
  // GiveFreeDice may come with a negative amount and BeginSeason with 0, and both rely on this.
  if (amount <= 0) return;
  // Free dice count here too. The record isn't saved in this method, so callers must do it.
  diceEventInfo.totalBuyed += amount;
  CommonPackage(ECommon::Dice, amount).Receive(PlacementLog::Dice);
}

Date Controller::NextChange() const {
  return stateEvent == WAITING ? eventConfig.StartEvent() : eventConfig.EndEvent();
}

void Controller::SetStateEvent(ETimeType state) {
  stateEvent = state;
  if (state != CLOSE) cooldownEvent = NextChange() - ServerTime::Now();
  EventChangeState.Raise(state);
}

// The server's clock gets these seconds only after this. So a load may find the start still ahead, and is tried again.
void Controller::MinusTime(float second) {
  if (stateEvent == CLOSE) return;
  // Counted from the dates each time instead of summed up, so errors don't gather.
  cooldownEvent = NextChange() - ServerTime::Now() - TimeSpan::FromSeconds(second);
  // Acts only when the change is more than a second past. An open event closes; a waiting one
  // loads again, and if it is still WAITING afterwards, a later call repeats this.
  if (cooldownEvent.TotalSeconds() < -1) IsOpen() ? SetStateEvent(CLOSE) : LoadData();
}

std::string Controller::ConverTimeEvent() const { return Helper::TimeToString_HMS(cooldownEvent); }

bool Controller::CanTimeExpiresExchangeRewards() const {
  return cooldownEvent.TotalSeconds() <= GameConfigManager::CONFIG_TIME_WARNING_END_EVENT_EXCHANGE_REWARDS;
}

bool Controller::IsNotice() const { return Player::Instance->Dice() > 0; }

bool Controller::CanShowNotifyRewardsBonus() const {
  return std::ranges::any_of(dataBonus.stateRewards, [](auto& gift) { return gift.second == EClaimState::Avaiable; });
}

// --- Playing and buying

std::optional<DiceThrow> Controller::RollDice() {
  Player& player = *Player::Instance;
  if (!IsOpen() || player.Dice() < 1) return {};
  // The top prize sets totalRolled to 0 here, and the Then step adds 1 for the throw itself, so
  // the next throw starts from 1.
  const RewardDiceGame& prize = Rules().GetRandomDice(diceEventInfo.totalRolled);
  Trade trade(PlacementLog::Dice);
  // The step refers to locals of this method, so the trade must be made before it returns.
  trade.Give(prize.Reward).Then([&] {
    player.SetDice(player.Dice() - 1);
    ++diceEventInfo.totalRolled;
    ++dataBonus.totalDice;
    dataBonus.Update();
    SaveData();
  });
  HeldCounters::During([&] { trade.Make(); });
  return DiceThrow{prize.Type, prize.GetResultDice(), trade.Given()};
}

PackageList Controller::ClaimRewardBonus(int numCounter) {
  EClaimState* state = dataBonus.stateRewards.Find(numCounter);
  // Update builds the states from the gift table, so a count found here also has a gift there, and
  // GetRewardsBonus below doesn't return null.
  if (!state || *state != EClaimState::Avaiable) return {};
  Trade trade(PlacementLog::DiceBonus);
  // The claim must be written before Update, which carries it over from the old states. Update
  // also replaces those states, so the pointer must not be used after it.
  trade.Give(Rules().GetRewardsBonus(numCounter)->rewards).Then([&] {
    *state = EClaimState::Claimed;
    dataBonus.Update();
  });
  trade.Make();
  return trade.Given();
}

bool Controller::BuyByCash() {
  const DiceCashPack& pack = Rules().CashPack;
  Trade trade(PlacementLog::Dice);
  // With MaxAmountCanBuy 3, purchases pass at counts 0, 1 and 2, and the fourth of the day is
  // refused.
  trade.Require(IsOpen() && diceEventInfo.buyCashInDay < pack.MaxAmountCanBuy).Take(ECurrency::Cash, pack.Price);
  trade.Then([&] {
    AddDice(pack.Amount);
    ++diceEventInfo.buyCashInDay;
    SaveData();
  });
  return trade.Make();
}

void Controller::Deliver(const BoughtProduct& bought) {
  AddDice(DiceOf(bought));
  ++(IsFirstPack(bought) ? diceEventInfo.buyMoney1InDay : diceEventInfo.buyMoney2InDay);
  // The player has these dice already, but the next BeginSeason sets the dice to 0 and gives this
  // sum again. Late packs of 10 and 20 add up to 30.
  if (!IsOpen()) PAID_LATE.Set(PAID_LATE.Get() + DiceOf(bought));
  SaveData();
}

}  // namespace ZD
