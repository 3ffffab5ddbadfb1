// The player's vehicle as it stands at home, with the gun and the drones that it wears. The gun fires now and then.
#pragma once

#include <string>

#include "engine/core/asset.h"
#include "engine/core/component.h"
#include "engine/time/routine.h"
#include "game/data/ids/vehicle_ids.h"

namespace engine {
class Skeleton;
}  // namespace engine

namespace ZD {

namespace Data {
class BaseTank;
}

struct SkillInfo;

void ShowVehicle(engine::Skeleton& figure, const Data::BaseTank& vehicle);  // in the skin that it wears
void ShowVehicle(engine::Skeleton& figure, const Data::BaseTank& vehicle, ESkinVehicle skin);
const SkillInfo* SkillOf(const Data::BaseTank& vehicle);  // that it begins each battle with; none for some
std::string WornIn(int slot);  // the base id of what the player's vehicle wears there; empty for none

class VehiclePreview : public engine::Component {
 public:
  struct Outfit {
    const Data::BaseTank& vehicle;
    ESkinVehicle skin;
    std::string gun, leftDrone, rightDrone;  // base ids; empty for none
  };
  void Show(const Outfit& outfit);  // somebody else's, in a preview that doesn't follow the player

  void Fields(engine::FieldList& f) override;
  void OnCreated() override;
  void OnEnabled() override;

 private:
  void LoadAnimationSkinVehicle();  // the gun follows its bone by itself
  void LoadGun();
  void LoadDrone();
  void LoadCaptain();
  void ShowGun(const std::string& id);
  engine::Routine AutoShoot();

  bool followsPlayer = true;
  engine::Ref<engine::Skeleton> vehicleAnimation, mainGunAnimation, leftDroneAnimation, rightDroneAnimation;
  engine::Ref<engine::Skeleton> skeletonCaptain;
  engine::RoutineHandle shooting;
};

}  // namespace ZD
