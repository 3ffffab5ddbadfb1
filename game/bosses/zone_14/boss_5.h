// The furnace. Two guns and a flame guard it; when they have fallen a gun comes out that can be hit only while it
// fires, and its door lets soldiers out. It stays as a wreck.
#pragma once

#include "game/bosses/timed_boss.h"

namespace engine {
class Animator;
class SpriteRenderer;
}  // namespace engine

namespace ZD {

class FlameGun;
class SpawnEnemySkill;

class Boss5 : public TimedBoss {
 public:
  static constexpr int ATTACK_1 = 0, ATTACK_2 = 1, ATTACK_3 = 2, ATTACK_4 = 3, ATTACK_5 = 4;

  engine::Ref<FlameGun> attack3Gun;
  engine::Ref<SpawnEnemySkill> Attack_5;
  int Attack5MaxEnemiesAtOnce = 6;
  engine::Ref<engine::SpriteRenderer> attack5_Meshrenderer;  // comes to the front when the door's group falls
  engine::Ref<engine::Animator> attack5_Anim;

  bool CanAttack5Spawn() const;
  void Despawn(float /*delay*/ = 0) override {}

  void Fields(engine::FieldList& f) override;
  void OnStarted() override;

 private:
  std::vector<Choice> Choices() const override;
  engine::Routine Perform(int attack) override;
  void OnGroupFell(int count) override;
  engine::Routine Dying() override { return DieAsWreck(); }

  engine::Routine FireWarned();
  engine::Routine FireSeries();
  engine::Routine Burn();
  engine::Routine FireExposed();
  engine::Routine LetOut();

  bool attack5FirstTime = true;
};

}  // namespace ZD
