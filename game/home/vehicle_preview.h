// The player's vehicle as it stands at home, with the gun and the drones that it wears. The gun fires now and then.
#pragma once

#include "engine/core/asset.h"
#include "engine/core/component.h"
#include "engine/time/routine.h"

namespace engine {
class Skeleton;
class SkeletonData;
}  // namespace engine

namespace ZD {

namespace Data {
class BaseTank;
}

// A vehicle that the tables have no figure for stays as the template shows it.
void ShowVehicle(engine::Skeleton& figure, const Data::BaseTank& vehicle);

class VehiclePreview : public engine::Component {
 public:
  void Fields(engine::FieldList& f) override;
  void OnCreated() override;
  void OnEnabled() override;

 private:
  void LoadVehicle();  // and the gun, which stands elsewhere on another one
  void LoadAnimationSkinVehicle();
  void LoadGun();
  void LoadDrone();
  void LoadCaptain();
  engine::Routine AutoShoot();

  engine::Ref<engine::Skeleton> vehicleAnimation, mainGunAnimation, leftDroneAnimation, rightDroneAnimation;
  engine::Ref<engine::Skeleton> skeletonCaptain;
  engine::Asset<engine::SkeletonData> ownGun;  // shown when none is worn
  engine::RoutineHandle shooting;
};

}  // namespace ZD
