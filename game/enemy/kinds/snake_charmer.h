// Enemies that do something to other enemies for as long as they stand.
#pragma once

#include <string>
#include <vector>

#include "game/units/enemy.h"

namespace engine {
class Animator;
}  // namespace engine

namespace ZD {

class SnakeBite;

class AOEEnemyControllerUnit : public Enemy {
 public:
  std::vector<engine::Ref<Enemy>> InEffectEnemy;

  virtual void DoEffect() = 0;
  virtual void EndEffect() = 0;
  void Fields(engine::FieldList& f) override;
};

// Rests and plays by turns. While he plays, his snakes are up and none of them can hide.
class SnakeCharmer : public AOEEnemyControllerUnit {
 public:
  engine::Ref<engine::Animator> anim;
  std::string animBoolTrigger = "Angry";  // 1 while he plays
  float IdleTime = 10, AngryTime = 20;

  void DoEffect() override;
  void EndEffect() override;

  void Init() override;
  void Die() override;
  void Fields(engine::FieldList& f) override;
  void OnEnabled() override;
  void OnDisabled() override;

 private:
  engine::Routine Charm();
  std::vector<engine::Ref<SnakeBite>> Snakes;
};

}  // namespace ZD
