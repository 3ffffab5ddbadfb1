/*
 * Presents a vehicle with its name, levels and skill, then celebrates it with sound and fireworks.
 * The opener and the sample both lead to Show, which fills the window before the base class shows
 * it and starts Celebrate last.
 */
#include "game/home/popups/ui_popup_new_car.h"

#include "engine/anim/skeleton.h"
#include "engine/ui/image.h"
#include "engine/ui/label.h"
#include "game/data/data_system.h"
#include "game/data/tables/skills.h"
#include "game/data/tables/vehicles.h"
#include "game/home/vehicle_preview.h"
#include "game/ui/openers.h"
#include "game/ui/window.h"

namespace ZD {

static void Sample() { Open<UIPopupNewCar>(EVehicleId::JEEP); }
static const RegisteredWindow<UIPopupNewCar> registered{"UI/Home/NewCar", {.sample = Sample}};
static const Binding binding{Openers::ShowPopupNewCar, [](EVehicleId id) { Open<UIPopupNewCar>(id); }};

void UIPopupNewCar::Fields(engine::FieldList& f) {
  UIBase::Fields(f);
  f("spineCar", spineCar)("labelCarName", labelCarName)("labelDesc", labelDesc)("labelLevels", labelLevels);
  f("partilceFireWork", partilceFireWork)("objectSkillInfo", objectSkillInfo)("iconSkill", iconSkill);
  f("skillName", skillName)("soundFireWorkBorn", soundFireWorkBorn)("soundOpen", soundOpen);
}

void UIPopupNewCar::Show(EVehicleId vehicleId) {
  const Data::BaseTank* vehicle = DataSystem::GetBaseTank(vehicleId);
  // An id without vehicle data closes the window instead of leaving it half filled.
  if (!vehicle) return Hide();
  ShowVehicle(*spineCar, *vehicle);
  labelCarName->SetText(vehicle->Name());
  labelDesc->SetText(vehicle->Desc());
  // The text gets the range of levels: for a maxLevel of 30 the values are 1 and 30.
  labelLevels->SetKey("txt_new_car_levels", 1, vehicle->maxLevel);
  ShowSkill(SkillOf(*vehicle));
  UIBase::Show();
  Run(Celebrate());
}

// A null skill is allowed and hides the whole skill block.
void UIPopupNewCar::ShowSkill(const SkillInfo* skill) {
  objectSkillInfo->SetActive(skill != nullptr);
  if (!skill) return;
  iconSkill->picture = skill->skillIcon;
  skillName->SetText(skill->Name());
}

engine::Routine UIPopupNewCar::Celebrate() {
  SoundManager::PlaySoundFx(soundOpen);
  // The fireworks and their sound start one frame after the opening sound.
  co_await engine::NextFrame();
  partilceFireWork->SetActive(true);
  SoundManager::PlaySoundFx(soundFireWorkBorn);
}

}  // namespace ZD
