// The player's vehicle as it stands at home, with the gun and the drones that it wears. The gun fires now and then.
#pragma once

#include "engine/core/asset.h"
#include "engine/core/component.h"
#include "engine/time/routine.h"

namespace engine {
class Skeleton;
}  // namespace engine

namespace ZD {

namespace Data {
class BaseTank;
}

struct SkillInfo;

void ShowVehicle(engine::Skeleton& figure, const Data::BaseTank& vehicle);  // in the skin that it wears
const SkillInfo* SkillOf(const Data::BaseTank& vehicle);  // that it begins each battle with; none for some

class VehiclePreview : public engine::Component {
 public:
  void Fields(engine::FieldList& f) override;
  void OnCreated() override;
  void OnEnabled() override;

 private:
  void LoadAnimationSkinVehicle();  // the gun follows its bone by itself
  void LoadGun();
  void LoadDrone();
  void LoadCaptain();
  engine::Routine AutoShoot();

  engine::Ref<engine::Skeleton> vehicleAnimation, mainGunAnimation, leftDroneAnimation, rightDroneAnimation;
  engine::Ref<engine::Skeleton> skeletonCaptain;
  engine::RoutineHandle shooting;
};

}  // namespace ZD
