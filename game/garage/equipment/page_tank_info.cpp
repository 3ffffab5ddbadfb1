#include "game/garage/equipment/page_tank_info.h"

#include <utility>

#include "engine/core/object.h"
#include "engine/ui/scroll.h"
#include "engine/ui/tab_bar.h"
#include "game/captains/captain_feature.h"
#include "game/captains/ui/ui_info_captain_character.h"
#include "game/data/tables/daily_quests.h"
#include "game/garage/equipment/equipment_inventory.h"
#include "game/garage/equipment/panel_sorting_equipment.h"
#include "game/garage/equipment/select_duplicate_equipment.h"
#include "game/garage/equipment/ui_fuse_dialog.h"
#include "game/garage/vehicles/ui_select_vehicle.h"
#include "game/garage/vehicles/vehicle_levels.h"
#include "game/home/tutorial/tutorial_controller.h"
#include "game/profile/inventory/better_pieces.h"
#include "game/profile/player.h"
#include "game/ui/home_pages.h"
#include "game/ui/openers.h"
#include "game/ui/page_back.h"
#include "game/ui/widgets/notify_dot.h"
#include "game/ui/window.h"

namespace ZD {

static bool IsWaiting() {
  return VehicleLevels::CanRaiseCurrent() || Player::Instance->equipmentInventory.CanUpgradeRarityEquipment() ||
         BetterPieces::AreWaiting();
}

static const RegisteredPage<PageTankInfo> registered{HomePage::EQUIPMENT, "Garage/Page", IsWaiting};

static const Binding fuse{Openers::ShowFuseDialog, ShowUIFuseEquipment};
static const Binding back{PageBack, [] { return PageTankInfo::Instance && PageTankInfo::Instance->Back(); }};
static const Binding vehicles{Openers::ShowSelectVehiclePopup, [] { Open<UISelectVehicle>(); }};

void PageTankInfo::Fields(engine::FieldList& f) {
  f("equipmentInventory", equipmentInventory)("duplicates", duplicates)("question", question)("btnFuse", btnFuse);
  f("gNotiUpgrade", gNotiUpgrade)("drawers", drawers)("captainsLock", captainsLock);
  f("scrolls", scrolls)("panelSortingEquipment", panelSortingEquipment);
  f("ShowFuseDialog", &PageTankInfo::ShowFuseDialog)("ShowSelectVehiclePopup", &PageTankInfo::ShowSelectVehiclePopup);
  f("DisableActiveDuplicate", &PageTankInfo::DisableActiveDuplicate);
  f("OpenUISelectCaptain", &PageTankInfo::OpenUISelectCaptain)("SortEquipment", &PageTankInfo::SortEquipment);
}

void PageTankInfo::OnCreated() {
  Instance = this;
  gNotiUpgrade->Watch(VehicleLevels::CanRaiseCurrent);
}

void PageTankInfo::OnEnabled() { captainsLock->SetActive(!IsCaptainFeatureOpen()); }

void PageTankInfo::ActiveDuplicate(const std::shared_ptr<EquipmentResource>& equipment) {
  for (const auto& chip : duplicates) chip->Init(equipment);
  question->SetActive(true);
}

void PageTankInfo::DisableActiveDuplicate() {
  for (const auto& chip : duplicates) chip->object.SetActive(false);
  question->SetActive(false);
}

bool PageTankInfo::Back() {
  if (!question->IsActiveInScene()) return false;
  DisableActiveDuplicate();
  return true;
}

void PageTankInfo::ShowFuseDialog() {
  DisableActiveDuplicate();
  ShowUIFuseEquipment();
}

void PageTankInfo::ShowSelectVehiclePopup() {
  DisableActiveDuplicate();
  Open<UISelectVehicle>();
}

void PageTankInfo::OpenUISelectCaptain() { OpenPopupCaptain(); }

void PageTankInfo::SortEquipment() {
  panelSortingEquipment->IsActive() ? panelSortingEquipment->Deactive() : panelSortingEquipment->Active();
}

void PageTankInfo::ResetScroll() {
  for (const auto& scroll : scrolls) {
    scroll->Stop();
    scroll->SetOffset({});
  }
}

void PageTankInfo::ActiveSroll(bool isActive) {
  for (const auto& scroll : scrolls) scroll->canDrag = isActive;
}

void PageTankInfo::CheckTutorials() {
  TutorialController& guide = TutorialController::Current();
  if (guide.IsActiveStep(TutStep::EQUIP_EQUIPMENT)) {
    drawers->Select(0);
    ActiveSroll(!equipmentInventory->CheckTutorials());
  }
  guide.RunIfActive(TutStep::FUSE_EQUIPMENT, btnFuse->transform);
}

void PageTankInfo::OnScrollPageHide() {
  ResetScroll();
  DisableActiveDuplicate();
  if (std::exchange(isCanCheckUnNewAll, true)) return;
  Player::Instance->equipmentInventory.SetUnnewAll();
  Player::Instance->equipmentInventory.Save();
}

}  // namespace ZD
