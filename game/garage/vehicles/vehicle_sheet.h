// A vehicle with its name, level, attack, hit points and skill: what the garage and the upgrade window both show.
#pragma once

#include "engine/core/component.h"
#include "game/data/ids/vehicle_ids.h"

namespace engine {
class Image;
class Label;
class Skeleton;
class Slider;
}  // namespace engine

namespace ZD {

namespace Data {
class BaseTank;
}

class TankInfo;

class VehicleSheet : public engine::Component {
 public:
  void Show(const Data::BaseTank& vehicle);  // at level 1 when the player lacks it
  void Show(const TankInfo& tank, ESkinVehicle skin);
  void Celebrate();  // it was chosen, or raised
  engine::Ref<engine::Skeleton> vehicleAnimation;

  void Fields(engine::FieldList& f) override;

 private:
  void ShowSkill(const Data::BaseTank& vehicle);

  engine::Ref<engine::Label> txtName, txtLevel, txtAtk, txtHp, labelSkillName, labelSkillDesc;
  engine::Ref<engine::Slider> progressLevel;
  engine::Ref<engine::Object> objectSkillInfo, fxUpgrade;
  engine::Ref<engine::Image> iconSkill;
};

}  // namespace ZD
