/*
 * Dresses the vehicle, gun, drones and captain of a preview and lets the gun fire at intervals. A
 * preview that follows the player loads everything when it is enabled and again piece by piece as
 * messages tell of changes; another one is filled through Show. Both ways meet in ShowVehicle,
 * ShowGun and ShowDrone, which look up the base data and put it on the skeletons. AutoShoot runs
 * beside them and is stopped while the gun changes.
 */
#include "game/home/vehicle_preview.h"

#include "engine/core/world.h"
#include "engine/time/random.h"
#include "game/captains/captain_inventory.h"
#include "game/captains/messages.h"
#include "game/captains/ui/captain_looks.h"
#include "game/data/items/enums.h"
#include "game/data/items/skins.h"
#include "game/data/tables/equipment.h"
#include "game/data/tables/skills.h"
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
  f("skeletonCaptain", skeletonCaptain)("followsPlayer", followsPlayer);
}

void VehiclePreview::OnCreated() {
  // Without listeners, the player's own changes don't overwrite an outfit given to Show.
  if (!followsPlayer) return;
  Messages::Event_Select_Tank.Listen(this, &VehiclePreview::LoadAnimationSkinVehicle);
  Messages::EVENT_CHANGE_SKIN_TANK.Listen(this, &VehiclePreview::LoadAnimationSkinVehicle);
  Messages::EVENT_SELECT_GUN_MAIN.Listen(this, &VehiclePreview::LoadGun);
  Messages::EVENT_SELECT_DRONE.Listen(this, &VehiclePreview::LoadDrone);
  Messages::EVENT_SELECT_CURRENT_CAPTAIN.Listen(this, &VehiclePreview::LoadCaptain);
  Messages::EVENT_CHANGE_SKIN_CAPTAIN.Listen(this, &VehiclePreview::LoadCaptain);
}

void VehiclePreview::OnEnabled() {
  // Started before the gun is loaded; ShowGun stops this run and starts its own.
  shooting = Run(AutoShoot());
  if (!followsPlayer) return;
  LoadAnimationSkinVehicle();
  LoadGun();
  LoadDrone();
  LoadCaptain();
}

void VehiclePreview::LoadCaptain() {
  const ECaptain captain = CaptainInventory::Current().CurrentCaptain();
  skeletonCaptain->object.SetActive(captain != NO_CAPTAIN);
  if (captain != NO_CAPTAIN) ShowCaptain(*skeletonCaptain, captain);
}

void ShowVehicle(engine::Skeleton& figure, const Data::BaseTank& vehicle) {
  // The skin comes from the player's own inventory, so somebody else's vehicle needs the overload
  // that takes one.
  ShowVehicle(figure, vehicle, Player::Instance->tankInventory.GetCurrentSkinVehicle(vehicle.VehicleId));
}

void ShowVehicle(engine::Skeleton& figure, const Data::BaseTank& vehicle, ESkinVehicle skin) {
  const SkinVehicle* skins = Tables::dataTankSkin->GetDataSkinVehicle(vehicle.VehicleId);
  // A vehicle with an entry in the skin table takes its figure from there, others from their own
  // data. If that asset is empty, the figure keeps what it had.
  if (const auto& data = skins ? skins->dataAsset34 : vehicle.dataAsset34) figure.Use(data);
  if (skins) Helper::LoadSkinTank(figure, skin);
  figure.Play("animation", true);
}

void VehiclePreview::LoadAnimationSkinVehicle() {
  const auto tank = Player::Instance->GetCurrentTank();
  if (tank && tank->GetBaseTank()) ShowVehicle(*vehicleAnimation, *tank->GetBaseTank());
}

const SkillInfo* SkillOf(const Data::BaseTank& vehicle) {
  // Only the first attribute can name the skill. The check for an empty list must stand first, as
  // the next one reads element 0.
  if (vehicle.attributes.empty() || vehicle.attributes[0].find("None") != std::string::npos) return nullptr;
  const Helper::SubStats attribute = Helper::GetSubStats(vehicle.attributes[0]);
  return &Tables::dataSkills->GetSkillInfo(Utils::ToEnum<IDSkill>(attribute.At("IdSkill")));
}

// False means that the figure is hidden and has nothing to play, so callers stop there. The name
// serves only the log.
static bool ShowFigure(engine::Skeleton& figure, const engine::Asset<engine::SkeletonData>& data,
                       const std::string& name) {
  figure.object.SetActive(static_cast<bool>(data));
  data ? figure.Use(data) : engine::LogError("NOT FOUND spine dataAsset: " + name);
  return static_cast<bool>(data);
}

// Drones share their figures, and each brings its picture. So do guns.
static void ShowDrone(engine::Skeleton& figure, const std::string& id) {
  const Data::BaseDrone* drone = Tables::databaseDrones->Find(id);
  // An id that the table doesn't know hides the figure, without an entry in the log.
  if (!drone) return figure.object.SetActive(false);
  if (!ShowFigure(figure, drone->dataAsset34, drone->id)) return;
  figure.SetPicture("drone", drone->GetSprite());
  figure.Play("Idle", true);
}

std::string WornIn(int slot) {
  const auto worn = Player::Instance->GetEquipmentWearing(slot);
  return worn ? worn->BaseId : "";
}

void VehiclePreview::LoadDrone() {
  // Slot 4 holds the left drone and slot 5 the right one; the gun is in slot 0.
  ShowDrone(*leftDroneAnimation, WornIn(4));
  ShowDrone(*rightDroneAnimation, WornIn(5));
}

void VehiclePreview::LoadGun() { ShowGun(WornIn(0)); }

void VehiclePreview::Show(const Outfit& outfit) {
  ShowVehicle(*vehicleAnimation, outfit.vehicle, outfit.skin);
  ShowGun(outfit.gun);
  ShowDrone(*leftDroneAnimation, outfit.leftDrone);
  ShowDrone(*rightDroneAnimation, outfit.rightDrone);
}

void VehiclePreview::ShowGun(const std::string& id) {
  // The routine plays on the very skeleton whose data is about to change, so it stops first. If no
  // figure is found, it stays stopped.
  shooting.Stop();
  const Data::BaseWeapon* worn = Tables::Weapon->Find(id);
  // An unknown id falls back to the default gun, which gets no picture from a weapon template.
  const auto& figure = worn ? worn->dataAsset34 : Tables::Weapon->dataAsset34DefaulGun;
  if (!ShowFigure(*mainGunAnimation, figure, worn ? worn->id : "the default gun")) return;
  if (const engine::Object* gun = worn ? object.world.Template("Weapons/" + worn->id) : nullptr)
    mainGunAnimation->SetPicture("gun", gun->Need<TankWeapon>().picture);
  // A preview that isn't running doesn't start firing here; OnEnabled does that later.
  if (IsRunning()) shooting = Run(AutoShoot());
}

engine::Routine VehiclePreview::AutoShoot() {
  while (true) {
    // Nothing plays before the next frame, when the loading that started this routine is through.
    co_await engine::NextFrame();
    mainGunAnimation->Play("Action");
    // Waits for the whole shot before Idle replaces it, then idles for a newly drawn number of
    // seconds.
    co_await engine::RealSeconds(mainGunAnimation->LengthOf("Action"));
    mainGunAnimation->Play("Idle", true);
    co_await engine::RealSeconds(engine::RandomInt(4, 7));
  }
}

}  // namespace ZD
