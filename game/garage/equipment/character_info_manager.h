// What the player takes into battle: firepower, hit points and attack, and the vehicle's name and level.
#pragma once

#include "engine/core/component.h"

namespace engine {
class Label;
}

namespace ZD {

class CharacterInfoManager : public engine::Component {
 public:
  void Fields(engine::FieldList& f) override;
  void OnStarted() override;

 private:
  void LoadStats();
  void UpdateChangeNameCar();

  engine::Ref<engine::Label> txtFirepower, txtATKNum, txtHPNum, labelTextLevel;
};

}  // namespace ZD
