#include "game/home/vehicle_preview.h"

#include "engine/core/world.h"
#include "engine/time/random.h"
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
}

void VehiclePreview::OnStarted() {
  ownGun = mainGunAnimation->Data();
  LoadVehicle();
  Messages::Event_Select_Tank.Listen(this, &VehiclePreview::LoadVehicle);
  Messages::EVENT_CHANGE_SKIN_TANK.Listen(this, &VehiclePreview::LoadAnimationSkinVehicle);
  Messages::EVENT_SELECT_GUN_MAIN.Listen(this, &VehiclePreview::LoadGun);
}

void VehiclePreview::LoadVehicle() {
  LoadAnimationSkinVehicle();
  LoadGun();
}

void VehiclePreview::LoadAnimationSkinVehicle() {
  const auto tank = Player::Instance->GetCurrentTank();
  const Data::BaseTank* base = tank ? tank->GetBaseTank() : nullptr;
  if (!base) return;
  const SkinVehicle* skins = Tables::dataTankSkin->GetDataSkinVehicle(base->VehicleId);
  const auto& figure = skins ? skins->dataAsset34 : base->dataAsset34;
  if (figure) vehicleAnimation->Use(figure);
  if (skins)
    Helper::LoadSkinTank(*vehicleAnimation, Player::Instance->tankInventory.GetCurrentSkinVehicle(base->VehicleId));
  vehicleAnimation->Play("animation", true);
}

// Guns without a figure for previews look as in battle.
void VehiclePreview::LoadGun() {
  const Data::BaseWeapon* worn = Player::Instance->GetBaseCurrentWeapon();
  const auto& figure = worn ? worn->dataAsset34 : Tables::Weapon->dataAsset34DefaulGun;
  const engine::Object* gun = worn && !figure ? object.world.Template("Weapons/" + worn->id) : nullptr;
  mainGunAnimation->Use(figure ? figure : gun ? engine::Asset<engine::SkeletonData>("vehicles/gun_yard") : ownGun);
  if (gun) mainGunAnimation->SetPicture("gun", gun->Need<TankWeapon>().picture);
  shooting.Stop();
  shooting = Run(AutoShoot());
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
