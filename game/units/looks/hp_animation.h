// Shows how badly a unit is hurt: each threshold that its hit points fall below plays something, once.
#pragma once

#include <string>
#include <vector>

#include "game/units/game_unit.h"

namespace engine {
class Animator;
}

namespace ZD {

class ChangeAnimByHp : public engine::Component {
 public:
  struct HpConfig {
    float precentHp = 50;  // at this percentage or below
    std::string triggerString;
    void Fields(engine::FieldList& f);
  };
  engine::Ref<GameUnit> owner;  // the nearest above unless said
  engine::Ref<engine::Animator> anim;
  std::vector<HpConfig> hpConfigs;

  void SortConfigs();  // all are to come again

  void Fields(engine::FieldList& f) override;
  void OnTaken(const engine::Component& /*original*/) override { SortConfigs(); }
  void OnStarted() override;

 private:
  void OnChangeHP(float value, GameUnit& unit);
  std::vector<HpConfig> left;  // the highest last
};

}  // namespace ZD
