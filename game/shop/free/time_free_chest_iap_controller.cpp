/*
 * Counts down the seconds until the silver and the golden chest open for a video, and carries them
 * over a restart. Loading takes the time away off the stored waits, ticks lower them in memory
 * only, and a claim puts the full wait back and saves it. The queries and the claim reach a wait
 * through WaitOf, whose null stands both for a chest without a wait and for the time before
 * LoadData has filled infoChest.
 */
#include "game/shop/free/time_free_chest_iap_controller.h"

#include <algorithm>

#include "game/core/clock/server_time.h"
#include "game/core/clock/timed_controllers.h"
#include "game/core/clock/timer_system.h"
#include "game/core/saved_record.h"
#include "game/core/utils/time_texts.h"
#include "game/shop/store/iap_item_configs.h"

namespace ZD {

namespace {

const Timed<TimeFreeChestIAPController> registered;
const SavedRecord<TimeFreeChestIAPController::InfoFreeChest> WAITS("TIME_COOLDOWN_FREE_CHEST");
const Saved<std::string> READY_AT("PREF_SHOP_CHEST_FREE_OPEN_TIME_");  // of older saves
constexpr EShopChest CHESTS[] = {EShopChest::Silver_Chest, EShopChest::Golden_Chest};

double FullWait(EShopChest chest) { return Tables::iapItemConfigs->GetIapChestConfig(chest)->TimeFreeOpen; }

// Used when no record is stored. An old save holds the moment of opening as text, so what is left
// is that moment less the server's time, and 0 once it has passed.
double FirstWait(EShopChest chest) {
  const Saved<std::string> readyAt = READY_AT.Of(engine::NameOf(chest));
  if (!readyAt.Exists()) return FullWait(chest);
  return std::max(0.0, (Helper::ParseDateTime(readyAt.Get()) - ServerTime::Now()).TotalSeconds());
}

// Never negative, so a clock that was set back cannot lengthen a wait.
double SecondsAway() {
  const TimerSystem& clock = *TimerSystem::Instance;
  return std::max(0.0,
                  clock.testTimeServer ? clock.totalTimeFromLastLogin.TotalSeconds() : clock.TotalTimeOffline_Server);
}

}  // namespace

void TimeFreeChestIAPController::InfoFreeChest::Fields(engine::FieldList& f) {
  f("timeCoolDown_ChestSliver", timeCoolDown_ChestSliver)("timeCoolDown_GoldenChest", timeCoolDown_GoldenChest);
}

TimeFreeChestIAPController& TimeFreeChestIAPController::Current() {
  return TimedControllers::Get<TimeFreeChestIAPController>();
}

// The time away shortens stored waits: first ones begin now.
void TimeFreeChestIAPController::LoadData() {
  const auto stored = WAITS.Find();
  infoChest = stored.value_or(InfoFreeChest());
  for (EShopChest chest : CHESTS) {
    double& wait = *WaitOf(chest);
    // A stored 600 after 200 seconds away becomes 400, and after 900 it becomes -300, which counts
    // as ready. The cap lets a shorter TimeFreeOpen in the table reach waits that were stored
    // under a longer one.
    wait = std::min(stored ? wait - SecondsAway() : FirstWait(chest), FullWait(chest));
  }
  SaveData();
}

void TimeFreeChestIAPController::SaveData() {
  // Before LoadData there is nothing to write, and zeros written here would make both chests
  // ready.
  if (infoChest) WAITS.Set(*infoChest);
}

void TimeFreeChestIAPController::MinusTime(float seconds) {
  if (!infoChest || !TimerSystem::IsLoginServerSuccess()) return;
  // A wait may end below zero, as 0.4 less 1 gives -0.6, and then stays there until the next
  // claim.
  for (EShopChest chest : CHESTS)
    if (double& wait = *WaitOf(chest); wait > 0) wait -= seconds;
  OnChangeValueTimer.Raise();
}

double* TimeFreeChestIAPController::WaitOf(EShopChest chest) {
  if (!infoChest) return nullptr;
  if (chest == EShopChest::Silver_Chest) return &infoChest->timeCoolDown_ChestSliver;
  return chest == EShopChest::Golden_Chest ? &infoChest->timeCoolDown_GoldenChest : nullptr;
}

bool TimeFreeChestIAPController::CanOpenChest_ByAds(EShopChest chest) { return WaitOf(chest) && *WaitOf(chest) <= 0; }

std::string TimeFreeChestIAPController::ConvertTimeCooldown(EShopChest chest) {
  return WaitOf(chest) ? Helper::TimeToString_HMS(engine::TimeSpan::FromSeconds(*WaitOf(chest))) : "";
}

void TimeFreeChestIAPController::ClickButton_ClaimByAds(EShopChest chest) {
  if (!WaitOf(chest)) return;
  *WaitOf(chest) = FullWait(chest);
  SaveData();
  TimerSystem::Instance->SaveData();  // for the mark from which a killed game reckons the time away
}

}  // namespace ZD
