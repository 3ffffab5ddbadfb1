/*
 * Keeps the day's four packs: the variant drawn for each kind, what has been taken and when the
 * next day and the next support pack are due. LoadData restores the saved record and brings it up
 * to date, and from then on MinusTime resets it at the day's end or brings the support pack back
 * after its wait. Claims and purchases both end in SetBuyPack, which saves and tells the
 * listeners. The arrays in info are indexed by the value of EDailyPackType.
 */
#include "game/shop/daily/daily_pack_controller.h"

#include "game/core/clock/server_time.h"
#include "game/core/clock/timed_controllers.h"
#include "game/core/clock/timer_system.h"
#include "game/core/saved_record.h"
#include "game/core/utils/random_picks.h"
#include "game/core/utils/time_texts.h"
#include "game/data/config/game_config_manager.h"
#include "game/profile/quests/daily_quest_manager.h"
#include "game/profile/trade.h"
#include "game/shop/daily/pack_tables.h"
#include "game/shop/store/product_grant.h"

namespace ZD {

using engine::TimeSpan;
using enum EDailyPackType;

static const Timed<DailyPackController> registered;
static const ProductGrant grant("daily_pack_",
                                [](const BoughtProduct& bought) { DailyPackController::Current().Grant(bought); });
static const SavedRecord<DailyPackInfo> INFO("PREF_DAILY_PACK_INFO");

static size_t At(EDailyPackType kind) { return static_cast<size_t>(kind); }
// Turns the configured minutes into seconds, read anew at each call.
static int SecondsBetweenAds() { return 60 * GameConfigManager::DAILY_PACK_ADS_COOLDOWN(); }
static void CountForQuest() { DailyQuestManager::UpdateProgressDailyQuest(EDailyQuestId::CLAIM_OR_BUY_DAILY_PACK, 1); }

void DailyPackInfo::Fields(engine::FieldList& f) {
  // Saves are read by these keys, odd spellings included, so renaming one would lose its value
  // from existing saves.
  f("NextTime", NextTime)("NextAds", NextAds)("currentAds", currentAds);
  f("BuyPackSupportToDay", isBought[0])("BuyPackBossterToDay", isBought[1])("BuyPackAdvanceToDay", isBought[2]);
  f("BuyPackRevolutionToDay", isBought[3]);
  f("CurrentPackSupport", variant[0])("CurrentPackBooster", variant[1])("CurrentPackAdvance", variant[2]);
  f("CurrentPackRevolution", variant[3])("timeLongNextDays", timeLongNextDays)("timeLongNextAds", timeLongNextAds);
}

DailyPackController::DailyPackController() : info(INFO.Get()) {}  // a purchase may complete before any login
DailyPackController& DailyPackController::Current() { return TimedControllers::Get<DailyPackController>(); }

void DailyPackController::LoadData() {
  isInitilazied = true;
  info = INFO.Get();
  // An older save has only the date, so the seconds are taken from it once.
  if (info.timeLongNextDays == 0) info.timeLongNextDays = info.NextTime.UnixSeconds();
  // The reset draws every kind and saves, so the repairs below are not needed after it.
  if (ServerTime::HasCome(info.timeLongNextDays)) return ResetDailyPack();
  // An end a whole day or more ahead is pulled back to the next day. Purchases and variants stay;
  // without this the sold packs would remain sold until that far time.
  if (ServerTime::Until(info.timeLongNextDays) >= TimeSpan(1, 0, 0)) info.timeLongNextDays = ServerTime::NextDay();
  ServerTime::LimitWait(info.timeLongNextAds, SecondsBetweenAds());
  // Fills in missing variants only. A name that the table does not know is kept, and GetPack
  // answers with the kind's first pack.
  for (EDailyPackType kind : DRAWING_ORDER)
    if (info.variant[At(kind)].empty()) Draw(kind);
  SaveData();
}

void DailyPackController::SaveData() { INFO.Set(info); }

void DailyPackController::MinusTime(float) {
  if (!isInitilazied || !TimerSystem::IsLoginServerSuccess()) return;
  if (ServerTime::HasCome(info.timeLongNextDays)) ResetDailyPack();
  // After a reset the support pack is there again, so the first test fails and it is not drawn a
  // second time.
  if (!CanBuyDailyPack() && HaveNextAds() && !ShowCooldown()) SetCanWatchAds();
  OnValueChangeTimer.Raise();
}

// The wait for the next video is left as it is. It does not hold back the new day's support pack,
// because only isBought decides whether that can be had.
void DailyPackController::ResetDailyPack() {
  info.currentAds = 0;
  info.isBought = {};
  info.timeLongNextDays = ServerTime::NextDay();
  for (EDailyPackType kind : DRAWING_ORDER) Draw(kind);
  SaveData();
  OnChangeNotify.Raise(true);
  OnResetTime.Raise();
}

// Brings both deadlines nearer instead of moving the clock, and lets MinusTime act on them at
// once.
void DailyPackController::Hasten(int seconds) {
  info.timeLongNextDays -= seconds;
  info.timeLongNextAds -= seconds;
  MinusTime(0);
}

void DailyPackController::Draw(EDailyPackType kind) {
  info.variant[At(kind)] = engine::NameOf(Utils::Random(Tables::dataDailyShop->Packs(kind)).PackType);
}

// currentAds is kept, as it counts the claims of the whole day.
void DailyPackController::SetCanWatchAds() {
  Draw(SUPPORT);
  info.isBought[At(SUPPORT)] = false;
  SaveData();
  OnChangeNotify.Raise(true);
}

const ConfigDailyShop& DailyPackController::Pack(EDailyPackType kind) const {
  return Tables::dataDailyShop->GetPack(kind, info.variant.at(At(kind)));
}

bool DailyPackController::CanBuyDailyPack(EDailyPackType kind) const {
  return TimerSystem::IsLoginServerSuccess() && !info.isBought.at(At(kind));
}

bool DailyPackController::HaveNextAds() const { return info.currentAds < GameConfigManager::DAILY_PACK_MAX_ADS(); }

bool DailyPackController::ShowCooldown() const { return !ServerTime::HasCome(info.timeLongNextAds); }

std::string DailyPackController::ConvertTimeCooldown() const {
  return isInitilazied ? ServerTime::Countdown(info.timeLongNextDays) : "";
}
std::string DailyPackController::ShortCooldown() const {
  return isInitilazied ? Helper::TimeToString_HMS_TWO(ServerTime::Until(info.timeLongNextDays)) : "";
}
std::string DailyPackController::ConvertAdsCooldown() const { return ServerTime::Countdown(info.timeLongNextAds); }

// The reward comes from the pack that the caller showed, even if another has been drawn since.
PackageList DailyPackController::ClaimSupport(const ConfigDailyShop& shown) {
  Trade trade(PlacementLog::ADS);
  trade.Require(CanBuyDailyPack()).Give(shown.reward).Then([this] {
    ++info.currentAds;
    // The claim is counted first, so the last one allowed starts no new wait. With a maximum of 2,
    // the first claim sets the deadline and the second does not.
    if (HaveNextAds()) info.timeLongNextAds = ServerTime::In(SecondsBetweenAds());
    SetBuyPack(SUPPORT);
    CountForQuest();
  });
  trade.Make();
  return trade.Given();
}

std::string DailyPackController::Note() const { return std::to_string(info.timeLongNextDays); }

void DailyPackController::Grant(const BoughtProduct& bought) {
  bought.ClaimRewardBase();
  CountForQuest();
  // The reward has been given by now, whatever the day. A note from another day only keeps today's
  // pack from being marked as sold; an empty note counts as today's.
  if (!bought.note.empty() && bought.note != Note()) return;
  for (EDailyPackType kind : {BOOSTER, ADVANCE, REVOLUTION})
    if (Pack(kind).ProductId == bought.productId) SetBuyPack(kind);
}

void DailyPackController::SetBuyPack(EDailyPackType kind) {
  info.isBought[At(kind)] = true;
  SaveData();
  // The event carries the state of the support pack, whichever kind was bought.
  OnChangeNotify.Raise(CanBuyDailyPack());
}

}  // namespace ZD
