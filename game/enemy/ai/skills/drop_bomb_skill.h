// Lets a fixed pattern of bombs fall down the screen.
#pragma once

#include <vector>

#include "engine/core/math.h"
#include "game/enemy/ai/base_skill_action.h"

namespace ZD {

class Bomb;

class DropBombSkill : public BaseSkillAction {
 public:
  engine::Ref<Bomb> BombPrefab;
  std::vector<engine::Vec2> Positions;  // from the skill
  float BombMoveSpeed = 1, Height = 3;
  engine::Ref<engine::Object> fxExplosion;

  DropBombSkill() { Damage = 10; }
  void Init(const SkillStats& /*stats*/, const GameMultiplier& /*multiplier*/) override {}  // whatever that table says
  void Play() override;
  void Fields(engine::FieldList& f) override;
};

}  // namespace ZD
