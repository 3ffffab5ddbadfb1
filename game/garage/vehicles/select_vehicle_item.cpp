/*
 * Keeps one vehicle's cell in step with the profile: picture, level, lock, worn mark and videos
 * watched. Messages about tanks and skins run the whole InitData, while a login or an opened video
 * only refreshes the counter through ShowVideosWatched. OnSelect and OnDeselect touch nothing but
 * the highlight.
 */
#include "game/garage/vehicles/select_vehicle_item.h"

#include "engine/core/enum_names.h"
#include "engine/core/log.h"
#include "engine/core/object.h"
#include "engine/language/language.h"
#include "engine/ui/image.h"
#include "engine/ui/label.h"
#include "game/core/clock/timer_system.h"
#include "game/data/data_system.h"
#include "game/data/tables/vehicles.h"
#include "game/garage/vehicles/vehicle_levels.h"
#include "game/garage/vehicles/vehicle_offer.h"
#include "game/profile/messages.h"
#include "game/profile/player.h"
#include "game/rewards/vehicle/time_unlock_vehicle_controller.h"
#include "game/ui/widgets/notify_dot.h"

namespace ZD {

static const engine::Registered<SelectVehicleItem> registered;

void SelectVehicleItem::Fields(engine::FieldList& f) {
  f("vehicleId", vehicleId)("imgIcon", imgIcon)("txtLevel", txtLevel)("goEquiped", goEquiped)("goLock", goLock);
  f("goSelecting", goSelecting)("gNotiUpgrade", gNotiUpgrade)("regionAds", regionAds)("lbQuantityAds", lbQuantityAds);
  f("Select", &SelectVehicleItem::Select);
}

void SelectVehicleItem::OnCreated() {
  // The test reads vehicleId each time it runs, so it follows the cell's current vehicle.
  gNotiUpgrade->Watch([this] { return VehicleLevels::CanRaise(vehicleId); });
  Messages::Event_AddTank.Listen(this, &SelectVehicleItem::InitData);
  Messages::Event_Select_Tank.Listen(this, &SelectVehicleItem::InitData);
  Messages::Event_UpgradeLevel_Tank.Listen(this, &SelectVehicleItem::InitData);
  Messages::EVENT_CHANGE_SKIN_TANK.Listen(this, &SelectVehicleItem::InitData);
  TimerSystem::Instance->OnLoginSuccess.Add(this, &SelectVehicleItem::ShowVideosWatched);
  TimeUnlockVehicleController::Current().OnOpenAds.Add(this, &SelectVehicleItem::ShowVideosWatched);
}

void SelectVehicleItem::InitData() {
  const Data::BaseTank* data = DataSystem::GetBaseTank(vehicleId);
  // Everything below needs the table's row, so a cell without one logs its id and hides itself.
  if (!data) {
    engine::LogError("Null data Exception: no vehicle " + std::string(engine::NameOf(vehicleId)));
    return object.SetActive(false);
  }
  const Player& player = *Player::Instance;
  const auto owned = player.tankInventory.GetTankInfo(vehicleId);
  imgIcon->picture = player.tankInventory.GetAvatarVehicle(vehicleId);
  // A vehicle not yet owned shows as level 1 of its maximum.
  txtLevel->SetKey("lb_level_of", owned ? owned->Level() : 1, data->maxLevel);
  goLock->SetActive(!owned);
  // The first test matters: without it, a missing vehicle would match a missing current tank and
  // be marked as worn.
  goEquiped->SetActive(owned && owned == player.GetCurrentTank());
  // Must come before ShowVideosWatched, which looks at whether this region is active.
  ActiveRegionAds(VehicleOffer::Of(*data).way == VehicleOffer::EWay::Videos);
  ShowVideosWatched();
}

void SelectVehicleItem::ShowVideosWatched() {
  const auto& videos = TimeUnlockVehicleController::Current();
  // Writes watched over needed, as in 2/5. When the region is off or nothing is being counted, the
  // label keeps its old text.
  if (regionAds->IsActive() && videos.IsCounting())
    SetLabelQuantityAds(engine::Format("{0}/{1}", videos.GetTotalAdsUnlock(), videos.GetMaximumVideoUnlock()));
}

void SelectVehicleItem::OnSelect() { goSelecting->SetActive(true); }

void SelectVehicleItem::OnDeselect() { goSelecting->SetActive(false); }

void SelectVehicleItem::ActiveRegionAds(bool isActive) { regionAds->SetActive(isActive); }

void SelectVehicleItem::SetLabelQuantityAds(std::string_view message) { lbQuantityAds->SetText(message); }

}  // namespace ZD
