#include "game/home/vehicle_preview.h"

#include "engine/core/world.h"
#include "engine/time/random.h"
#include "game/captains/captain_inventory.h"
#include "game/captains/messages.h"
#include "game/captains/ui/captain_looks.h"
#include "game/data/items/skins.h"
#include "game/data/tables/equipment.h"
#include "game/data/tables/vehicle_skins.h"
#include "game/data/tables/vehicles.h"
#include "game/profile/messages.h"
#include "game/profile/player.h"
#include "game/vehicle/weapons/tank_weapon.h"

namespace ZD {

static const engine::Registered<VehiclePreview> registered;

void VehiclePreview::Fields(engine::FieldList& f) {
  f("vehicleAnimation", vehicleAnimation)("mainGunAnimation", mainGunAnimation);
  f("leftDroneAnimation", leftDroneAnimation)("rightDroneAnimation", rightDroneAnimation);
  f("skeletonCaptain", skeletonCaptain);
}

void VehiclePreview::OnCreated() {
  ownGun = mainGunAnimation->Data();
  Messages::Event_Select_Tank.Listen(this, &VehiclePreview::LoadVehicle);
  Messages::EVENT_CHANGE_SKIN_TANK.Listen(this, &VehiclePreview::LoadAnimationSkinVehicle);
  Messages::EVENT_SELECT_GUN_MAIN.Listen(this, &VehiclePreview::LoadGun);
  Messages::EVENT_SELECT_DRONE.Listen(this, &VehiclePreview::LoadDrone);
  Messages::EVENT_SELECT_CURRENT_CAPTAIN.Listen(this, &VehiclePreview::LoadCaptain);
  Messages::EVENT_CHANGE_SKIN_CAPTAIN.Listen(this, &VehiclePreview::LoadCaptain);
}

void VehiclePreview::OnEnabled() {
  LoadVehicle();
  LoadDrone();
  LoadCaptain();
}

void VehiclePreview::LoadCaptain() {
  const ECaptain captain = CaptainInventory::Current().CurrentCaptain();
  skeletonCaptain->object.SetActive(captain != NO_CAPTAIN);
  if (captain != NO_CAPTAIN) ShowCaptain(*skeletonCaptain, captain);
}

void VehiclePreview::LoadVehicle() {
  LoadAnimationSkinVehicle();
  LoadGun();
}

void ShowVehicle(engine::Skeleton& figure, const Data::BaseTank& vehicle) {
  const SkinVehicle* skins = Tables::dataTankSkin->GetDataSkinVehicle(vehicle.VehicleId);
  if (const auto& data = skins ? skins->dataAsset34 : vehicle.dataAsset34) figure.Use(data);
  if (skins) Helper::LoadSkinTank(figure, Player::Instance->tankInventory.GetCurrentSkinVehicle(vehicle.VehicleId));
  figure.Play("animation", true);
}

void VehiclePreview::LoadAnimationSkinVehicle() {
  const auto tank = Player::Instance->GetCurrentTank();
  if (tank && tank->GetBaseTank()) ShowVehicle(*vehicleAnimation, *tank->GetBaseTank());
}

// Drones without a figure for previews hover with their picture from the garage.
static void ShowDrone(engine::Skeleton& figure, int slot) {
  const auto worn = Player::Instance->GetEquipmentWearing(slot);
  const Data::BaseDrone* drone = worn ? Tables::databaseDrones->Find(worn->BaseId) : nullptr;
  figure.object.SetActive(drone != nullptr);
  if (!drone) return;
  figure.Use(drone->dataAsset34 ? drone->dataAsset34 : engine::Asset<engine::SkeletonData>("vehicles/drone_yard"));
  if (!drone->dataAsset34) figure.SetPicture("drone", drone->GetSprite());
  figure.Play("Idle", true);
}

void VehiclePreview::LoadDrone() {
  ShowDrone(*leftDroneAnimation, 4);
  ShowDrone(*rightDroneAnimation, 5);
}

// Guns without a figure for previews look as in battle.
void VehiclePreview::LoadGun() {
  const Data::BaseWeapon* worn = Player::Instance->GetBaseCurrentWeapon();
  const auto& figure = worn ? worn->dataAsset34 : Tables::Weapon->dataAsset34DefaulGun;
  const engine::Object* gun = worn && !figure ? object.world.Template("Weapons/" + worn->id) : nullptr;
  mainGunAnimation->Use(figure ? figure : gun ? engine::Asset<engine::SkeletonData>("vehicles/gun_yard") : ownGun);
  if (gun) mainGunAnimation->SetPicture("gun", gun->Need<TankWeapon>().picture);
  shooting.Stop();
  if (IsRunning()) shooting = Run(AutoShoot());
}

engine::Routine VehiclePreview::AutoShoot() {
  while (true) {
    mainGunAnimation->Play("Idle", true);
    co_await engine::Seconds(engine::RandomInt(4, 7));
    mainGunAnimation->Play("Action");
    co_await engine::Seconds(mainGunAnimation->LengthOf("Action"));
  }
}

}  // namespace ZD
