// The player's vehicle as it stands at home, with the gun that it wears. The gun fires now and then.
#pragma once

#include "engine/core/asset.h"
#include "engine/core/component.h"
#include "engine/time/routine.h"

namespace engine {
class Skeleton;
class SkeletonData;
}  // namespace engine

namespace ZD {

class VehiclePreview : public engine::Component {
 public:
  void Fields(engine::FieldList& f) override;
  void OnStarted() override;

 private:
  void LoadVehicle();  // and the gun, which stands elsewhere on another one
  void LoadAnimationSkinVehicle();
  void LoadGun();
  engine::Routine AutoShoot();

  // A vehicle that the tables have no figure for stays as the template shows it.
  engine::Ref<engine::Skeleton> vehicleAnimation, mainGunAnimation;
  engine::Asset<engine::SkeletonData> ownGun;  // shown when none is worn
  engine::RoutineHandle shooting;
};

}  // namespace ZD
