/*
 * Runs the sale of vehicle packs as a state that is waiting, open or closed, with an end time for
 * each pack. LoadData restores it from the config and the saved record and rebuilds the list of
 * packs that can still be bought. A campaign battle can turn waiting into open; after that, time
 * running out or a vehicle gained takes packs off the list, and the last one to go closes the
 * sale. State changes reach the windows through the two events.
 */
#include "game/shop/vehicle_pack/pack_vehicle_fixed_context.h"

#include "game/core/clock/server_time.h"
#include "game/core/clock/timed_controllers.h"
#include "game/core/clock/timer_system.h"
#include "game/core/saved_record.h"
#include "game/core/utils/comparisons.h"
#include "game/core/utils/time_texts.h"
#include "game/data/config/config_record.h"
#include "game/data/config/game_config_manager.h"
#include "game/modes/campaign/campaign_news.h"
#include "game/modes/campaign/map_controller.h"
#include "game/profile/messages.h"
#include "game/profile/player.h"

namespace ZD {

using enum ETimeType;

namespace {

constexpr int LEVELS_OF_DEFEAT = 3;

const SavedRecord<InfoSaleVehicleFixed> PREF_INFO_PACK_VEHICLE_FIXED("PREF_INFO_PACK_VEHICLE_FIXED");
const Saved<int> PREF_IS_SHOWING_IN_DAYS("EVHICLE_FIXED_PREF_IS_SHOWING_IN_DAYS", 1);

const Timed<PackVehicleFixedContext> registered;

const CampaignEnded condition([](const QuestBattle& battle) {
  PackVehicleFixedContext::Current().CanUnlockPack(!battle.isWin);
});

// `index` counts from 1, while the arrays of end times count from 0. Days are passed on as hours,
// so 3 days become 72.
int64_t EndIfStartedToday(int index) {
  return Helper::GetNextTime(ServerTime::Now(), PackVehicleModel::GetPackIAPFixed(index).totalDays * 24).UnixSeconds();
}

}  // namespace

void ConfigSaleVehicleFixed::Fields(engine::FieldList& f) {
  f("IsOnSale", IsOnSale)("ConditionLevelPlayerPass", ConditionLevelPlayerPass);
  f("ConditionLevelPlayerDie", ConditionLevelPlayerDie);
}

void InfoSaleVehicleFixed::Fields(engine::FieldList& f) {
  f("eCurrentMode", eCurrentMode);
  // The keys count from 1 and the array from 0. They are written out one by one, so a larger COUNT
  // needs new lines here.
  f("TimeEndPack_1", TimeEndPack[0])("TimeEndPack_2", TimeEndPack[1])("TimeEndPack_3", TimeEndPack[2]);
  f("TimeStamp_EndPack_1", TimeStamp_EndPack[0])("TimeStamp_EndPack_2", TimeStamp_EndPack[1]);
  f("TimeStamp_EndPack_3", TimeStamp_EndPack[2]);
}

PackVehicleFixedContext::PackVehicleFixedContext() {
  Messages::Event_AddTank.Listen(this, &PackVehicleFixedContext::CheckPackVehicle);
}

PackVehicleFixedContext& PackVehicleFixedContext::Current() { return TimedControllers::Get<PackVehicleFixedContext>(); }

// A sale that was closed while the game ran begins anew; one that ran out while it didn't stays closed.
void PackVehicleFixedContext::LoadData() {
  // Closed until the load shows otherwise. The old state is kept so that the event at the end is
  // raised only for a change.
  const ETimeType before = std::exchange(statePack, CLOSE);
  configPackIAP = ConfigRecord<ConfigSaleVehicleFixed>(GameConfigManager::CONFIG_IAP_PACK_VEHICLE_FIXED());
  if (!configPackIAP.IsOnSale) return;
  LoadDataPackElement();
  const ETimeType mode = configElementPack.eCurrentMode;
  // End times count only for an open sale. Otherwise they may still be 0 and would drop every
  // pack.
  LoadPack(mode == OPEN);
  if (!lstPack.empty()) {
    if (mode != OPEN && HasPassedLevel()) return StartSalePack();
    statePack = mode;
  }
  if (statePack != before) OnChangeStatePack.Raise(statePack);
}

void PackVehicleFixedContext::LoadDataPackElement() {
  configElementPack = PREF_INFO_PACK_VEHICLE_FIXED.Get();
  if (!PREF_INFO_PACK_VEHICLE_FIXED.Exists()) PREF_INFO_PACK_VEHICLE_FIXED.Set(configElementPack);
  for (int i = 0; i < PackVehicleModel::COUNT; ++i)
    if (const auto end = engine::ParseDate(configElementPack.TimeEndPack[i]); end && *end > ServerTime::Now())
      configElementPack.TimeStamp_EndPack[i] = std::min(end->UnixSeconds(), EndIfStartedToday(i + 1));
}

void PackVehicleFixedContext::LoadPack(bool withEndTimes) {
  lstPack.clear();
  for (int index = 1; index <= PackVehicleModel::COUNT; ++index) {
    PackVehicleModel pack = PackVehicleModel::GetPackIAPFixed(index);
    pack.EndTimePack = configElementPack.TimeStamp_EndPack[index - 1];
    if (pack.CanBuyPack() && (!withEndTimes || pack.GetCooldown() > 0)) lstPack.push_back(std::move(pack));
  }
  // Has to precede the next line, which reads the same setting: a new day makes the window welcome
  // again.
  if (!lstPack.empty() && TimerSystem::Instance->IsNewDayServer) SetupOpenPopupInDay(true);
  isOpenWhenStartGame = !lstPack.empty() && IsShowpopupInday();
}

bool PackVehicleFixedContext::HasPassedLevel() const {
  const int level = configPackIAP.ConditionLevelPlayerPass;
  return MapController::Current().IsCompleteLevel(level, Helper::GetZoneCampaign(level), EModeCampaign::EASY);
}

void PackVehicleFixedContext::CanUnlockPack(bool isPlayerDie) {
  // Only a waiting sale reacts to battles, so one that is open isn't started over and one that was
  // closed stays so until the next load.
  if (!TimerSystem::IsLoginServerSuccess() || statePack != WAITING) return;
  const Player& player = *Player::Instance;
  // If the first level is 4, a defeat with the current level at 4, 5 or 6 starts the sale, and at
  // 7 no longer does. A victory asks for the completed level instead.
  const int first = configPackIAP.ConditionLevelPlayerDie, beyond = player.CurrentLevel - first;
  const bool isNear = player.CurrentZone == Helper::GetZoneCampaign(first) && beyond >= 0 && beyond < LEVELS_OF_DEFEAT;
  if (isPlayerDie ? isNear : HasPassedLevel()) StartSalePack();
}

void PackVehicleFixedContext::StartSalePack() {
  statePack = configElementPack.eCurrentMode = OPEN;
  // The end times must be set before LoadPack(true), which leaves out packs whose time is up.
  for (int i = 0; i < PackVehicleModel::COUNT; ++i) configElementPack.TimeStamp_EndPack[i] = EndIfStartedToday(i + 1);
  LoadPack(true);
  if (lstPack.empty()) return CloseSalePack();
  isOpenWhenStartGame = true;
  PREF_INFO_PACK_VEHICLE_FIXED.Set(configElementPack);
  OnChangeStatePack.Raise(OPEN);
}

void PackVehicleFixedContext::CloseSalePack() {
  statePack = CLOSE;
  // The new record also clears the end times and the old dates, so nothing of this sale is taken
  // up at the next load.
  PREF_INFO_PACK_VEHICLE_FIXED.Set(configElementPack = {.eCurrentMode = CLOSE});
  OnChangeStatePack.Raise(CLOSE);
}

void PackVehicleFixedContext::MinusTime(float /*seconds*/) {
  if (TimerSystem::IsLoginServerSuccess() && statePack == OPEN)
    Remove([](const PackVehicleModel& pack) { return pack.GetCooldown() <= 0; });
}

// So a pack that is bought leaves too.
void PackVehicleFixedContext::CheckPackVehicle() {
  Remove([](const PackVehicleModel& pack) { return !pack.CanBuyPack(); });
}

// If nothing was removed no event is raised, so MinusTime can call this again and again. The last
// pack to leave reports a closed sale instead of a removed pack.
void PackVehicleFixedContext::Remove(bool (*isGone)(const PackVehicleModel&)) {
  if (std::erase_if(lstPack, isGone) == 0) return;
  lstPack.empty() ? CloseSalePack() : OnRemoveVehiclePack.Raise();
}

bool PackVehicleFixedContext::IsShowpopupInday() { return PREF_IS_SHOWING_IN_DAYS.Get() == 1; }
void PackVehicleFixedContext::SetupOpenPopupInDay(bool isWanted) { PREF_IS_SHOWING_IN_DAYS.Set(isWanted ? 1 : 0); }

}  // namespace ZD
