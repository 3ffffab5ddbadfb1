/*
 * Fills the vehicles tab of another player's profile: a grid of what they own, a preview of the
 * vehicle in use and icons for what it wears. Show reads the lists out of the save once and hands
 * the same results to all three parts. A tap on a cell opens a window with that vehicle's sheet
 * and substats, fed from the cell's own copy, since the list that was read is gone when Show
 * returns.
 */
#include "game/garage/others/other_user_vehicles.h"

#include <algorithm>

#include "engine/core/world.h"
#include "engine/ui/image.h"
#include "engine/ui/label.h"
#include "game/data/data_system.h"
#include "game/data/tables/vehicle_skins.h"
#include "game/data/tables/vehicles.h"
#include "game/garage/others/other_user_equipment.h"
#include "game/garage/vehicles/substat_upgrade_item.h"
#include "game/garage/vehicles/vehicle_sheet.h"
#include "game/home/vehicle_preview.h"
#include "game/profile/inventory/tank_inventory.h"
#include "game/ui/widgets/children.h"
#include "game/ui/window.h"

namespace ZD {

// The table entry is used without a check, so the BaseID must be one the tables know; the lists
// read from a save leave out the others.
static const Data::BaseTank& BaseOf(const OtherUserVehicles& vehicle) {
  return *DataSystem::GetBaseTank(vehicle.BaseID);
}

// One of another player's vehicles from near.
class UIOtherUserVehicleInfo : public UIBase {
 public:
  void Show(const OtherUserVehicles& vehicle) {
    UIBase::Show();
    const TankInfo tank{vehicle.ID, vehicle.BaseID, vehicle.Level, vehicle.LevelNew};
    sheet->Show(tank, vehicle.skin);
    // The window may have shown another vehicle before, whose lines would otherwise stay above the
    // new ones.
    DestroyChildren(*substatsHolder);
    const std::vector<std::string> substats = tank.DescSubstatsAttribute();  // the first is its skill
    for (int i = 1; i < std::ssize(substats); ++i) {
      const int required = SubstatUpgradeItem::LEVELS_A_SUBSTAT * i;
      auto& line = object.world.Copy(*prfSubstat, substatsHolder.Get()).Need<SubstatUpgradeItem>();
      line.UpdateState(tank.Level() >= required, required, substats[i]);
    }
  }

  void Fields(engine::FieldList& f) override {
    UIBase::Fields(f);
    f("sheet", sheet)("substatsHolder", substatsHolder)("prfSubstat", prfSubstat);
  }

 private:
  engine::Ref<VehicleSheet> sheet;
  engine::Ref<engine::Object> substatsHolder, prfSubstat;
};

// A cell of the grid.
class UIOtherUserVehicleItem : public engine::Component {
 public:
  void Show(const OtherUserVehicles& vehicle, bool isInUse) {
    cachedVehicle = vehicle;
    const Data::BaseTank& base = BaseOf(vehicle);
    // The plain icon serves for Skin_0 and also for a vehicle without an entry in the skin table,
    // whatever skin the save claims.
    const bool hasSkin =
        vehicle.skin != ESkinVehicle::Skin_0 && Tables::dataTankSkin->GetDataSkinVehicle(base.VehicleId);
    imgIcon->picture = hasSkin ? Tables::dataTankSkin->GetSprite(base.VehicleId, vehicle.skin) : base.iconSprite;
    txtLevel->SetKey("lb_level_of", vehicle.LevelSum(), base.maxLevel);
    IconEquiped->SetActive(isInUse);
  }

  void Fields(engine::FieldList& f) override {
    f("imgIcon", imgIcon)("txtLevel", txtLevel)("IconEquiped", IconEquiped);
    f("SelectVehicle", &UIOtherUserVehicleItem::SelectVehicle);
  }

 private:
  void SelectVehicle() { Open<UIOtherUserVehicleInfo>(cachedVehicle); }

  engine::Ref<engine::Image> imgIcon;
  engine::Ref<engine::Label> txtLevel;
  engine::Ref<engine::Object> IconEquiped;
  // A copy, not a pointer, as the cell outlives the list it was made from.
  OtherUserVehicles cachedVehicle;
};

static void Sample() { Open<UIOtherUserVehicleInfo>(OtherUserVehicles{"id", "TANK_575", 45}); }

static const RegisteredWindow<UIOtherUserVehicleInfo> registeredWindow{"UI/Player/Vehicle", {.sample = Sample}};
static const engine::Registered<UIOtherUserVehicleItem> registeredItem;
static const engine::Registered<OtherUserVehiclesTab> registeredTab;

void OtherUserVehiclesTab::Fields(engine::FieldList& f) {
  f("vehicleCell", vehicleCell)("emptyCell", emptyCell)("ContainerVehicle", ContainerVehicle)("preview", preview);
  f("labelTextLevel", labelTextLevel)("lstEquipmentIcon", lstEquipmentIcon);
}

void OtherUserVehiclesTab::Show(const OtherUserInfo& user) {
  const std::vector<OtherUserVehicles> vehicles = user.GetCharacter();
  // Matched by the vehicle's own ID, not its BaseID, as two owned vehicles can share a base. An ID
  // that isn't in the list leaves inUse null, and the preview is then hidden.
  const auto found = std::ranges::find(vehicles, user.CurrentVehicleID, &OtherUserVehicles::ID);
  const OtherUserVehicles* inUse = found == vehicles.end() ? nullptr : &*found;
  const WornEquipment worn = user.GetEquipmentWearing();
  InitOwnedVehicles(vehicles, inUse);
  LoadVehiclePreview(inUse, worn);
  for (const auto& cell : lstEquipmentIcon) cell->SetEquipment(worn);
}

void OtherUserVehiclesTab::InitOwnedVehicles(const std::vector<OtherUserVehicles>& vehicles,
                                             const OtherUserVehicles* inUse) {
  DestroyChildren(*ContainerVehicle);
  // The one in use is told by its address, so at most one cell is marked even if IDs repeat. inUse
  // must therefore point into this very list, not into a copy.
  for (const OtherUserVehicles& vehicle : vehicles)
    object.world.Copy(*vehicleCell, ContainerVehicle.Get())
        .Need<UIOtherUserVehicleItem>()
        .Show(vehicle, &vehicle == inUse);
  // Up to eight vehicles are filled up to eight cells, so 3 get 5 fillers. Beyond that the last
  // row of four is filled: 9 get 3 and 10 get 2.
  const size_t count = vehicles.size(), fillers = count <= 8 ? 8 - count : 4 - count % 4;
  for (size_t i = 0; i < fillers; ++i) object.world.Copy(*emptyCell, ContainerVehicle.Get());
}

void OtherUserVehiclesTab::LoadVehiclePreview(const OtherUserVehicles* inUse, const WornEquipment& worn) {
  preview->object.SetActive(inUse != nullptr);
  labelTextLevel->SetText(inUse ? BaseOf(*inUse).Name() + " - " + engine::Translate("lb_short_level", inUse->LevelSum())
                                : "");
  // An empty slot gives an empty id. Just slots 0, 4 and 5 reach the preview, while the icons get
  // the whole set.
  const auto idIn = [&](int slot) { return worn[slot] ? worn[slot]->BaseID : std::string(); };
  if (inUse) preview->Show({BaseOf(*inUse), inUse->skin, idIn(0), idIn(4), idIn(5)});
}

}  // namespace ZD
