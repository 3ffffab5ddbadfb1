// Of a pay lorry: it loses coins with its hit points, and played as a skill it makes off for good.
#pragma once

#include "engine/core/math.h"
#include "game/enemy/ai/base_skill_action.h"

namespace ZD {

class Truck_Treasure_Controller : public BaseSkillAction {
 public:
  float ratioHpDropCoin = 10;  // percent of its hit points for each coin

  void Play() override;
  void OnChangeHp(float current, float full);
  void DropCoin();
  void DropSkill();  // if the campaign has one left
  int CountDrop() const { return countDrop; }

  void Fields(engine::FieldList& f) override;
  void OnEnabled() override { countDrop = 0; }

 private:
  static engine::Vec2 RandomPosCoin(engine::Vec2 start);

  int countDrop = 0;
};

}  // namespace ZD
