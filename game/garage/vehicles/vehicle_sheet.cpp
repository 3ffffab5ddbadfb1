/*
 * Fills the panel that shows one vehicle, for the garage and the upgrade window alike. The first
 * Show looks up the player's own level and skin and hands them to the second, which writes the
 * texts, moves the level bar and draws the figure and the skill.
 */
#include "game/garage/vehicles/vehicle_sheet.h"

#include "engine/anim/skeleton.h"
#include "engine/core/object.h"
#include "engine/language/language.h"
#include "engine/time/tween.h"
#include "engine/ui/image.h"
#include "engine/ui/label.h"
#include "engine/ui/slider.h"
#include "game/data/tables/skills.h"
#include "game/data/tables/vehicles.h"
#include "game/home/vehicle_preview.h"
#include "game/profile/player.h"

namespace ZD {

static const engine::Registered<VehicleSheet> registered;

void VehicleSheet::Fields(engine::FieldList& f) {
  f("vehicleAnimation", vehicleAnimation)("txtName", txtName)("txtLevel", txtLevel)("progressLevel", progressLevel);
  f("txtAtk", txtAtk)("txtHp", txtHp)("fxUpgrade", fxUpgrade)("objectSkillInfo", objectSkillInfo);
  f("iconSkill", iconSkill)("labelSkillName", labelSkillName)("labelSkillDesc", labelSkillDesc);
}

void VehicleSheet::Show(const Data::BaseTank& vehicle) {
  const auto owned = Player::Instance->tankInventory.GetTankInfo(vehicle.VehicleId);
  // Stands in for a vehicle that the player lacks, so that both cases are drawn by the same code.
  const TankInfo fresh{.BaseId = vehicle.Id};
  Show(owned ? *owned : fresh, Player::Instance->tankInventory.GetCurrentSkinVehicle(vehicle.VehicleId));
}

void VehicleSheet::Show(const TankInfo& tank, ESkinVehicle skin) {
  const Data::BaseTank& vehicle = *tank.GetBaseTank();
  txtName->SetText(vehicle.Name());
  txtLevel->SetKey("lb_short_level", engine::Format("{0}/{1}", tank.Level(), vehicle.maxLevel));
  txtAtk->SetMarkup(tank.DescCurrentAtk());
  txtHp->SetMarkup(tank.DescCurrentHp());
  // Cast first, as whole numbers would give 0 below the highest level; level 5 of 20 gives 0.25.
  // The bar glides there from where it stands.
  const float share = static_cast<float>(tank.Level()) / static_cast<float>(vehicle.maxLevel);
  engine::Vary(this, progressLevel->Value(), share, 0.2f, [this](float shown) { progressLevel->SetValue(shown); });
  ShowVehicle(*vehicleAnimation, vehicle, skin);
  ShowSkill(vehicle);
}

void VehicleSheet::ShowSkill(const Data::BaseTank& vehicle) {
  const SkillInfo* skill = SkillOf(vehicle);
  // A vehicle without a skill hides the whole block, so old texts in it don't matter.
  objectSkillInfo->SetActive(skill != nullptr);
  if (!skill) return;
  iconSkill->picture = skill->skillIcon;
  labelSkillName->SetText(skill->Name());
  labelSkillDesc->SetMarkup(skill->Desc());
}

void VehicleSheet::Celebrate() {
  // Turned off first, so that an effect still on from the last time starts again.
  fxUpgrade->SetActive(false);
  fxUpgrade->SetActive(true);
  engine::PunchScale(vehicleAnimation->transform, 0.08f, 0.25);
}

}  // namespace ZD
