// The rope press of Chalk Quarry, and the little one that it carries. With its first group it loses its ropes, sets the
// child down and uncovers its gun; with its second it falls. Each of the two fights on without the other.
#pragma once

#include "game/bosses/main_gun_boss.h"
#include "game/bosses/offspring.h"

namespace ZD {

class FXGameObjectAction;
class RopeGoreSkill;
class RopeShockSkill;
class SpawnBaseEnemy;

class Boss_9_sub : public Offspring<TimedBoss> {
 public:
  enum EAttack { VOLLEYS, ROPE_RING };

  engine::Ref<RopeShockSkill> ropeShock;
  float timeIdle = 6;  // how long its ropes stay

  Boss_9_sub() { DeathCount = 1; }
  void Fields(engine::FieldList& f) override;

 private:
  engine::Routine Perform(int attack) override { return attack == VOLLEYS ? FireAtTarget() : SpanRopes(); }
  engine::Routine FireAtTarget();
  engine::Routine SpanRopes();
  engine::Routine Dying() override;
};

class Boss_9_new : public MainGunBoss {
 public:
  enum EAttack { HOOK, ROPE_RING, TOWERS, PRESS, GUN, SECOND_GUN };  // each has the group of its number

  engine::Ref<engine::Animator> AnimTop;
  engine::Ref<ComboFx> comboFxPhase;
  engine::Ref<FXGameObjectAction> XacBoss;  // leaves its wreck
  engine::Ref<Boss_9_sub> boss_sub;
  engine::Vec3 Position;  // where that is set down, in the boss's own space

  engine::Ref<RopeGoreSkill> ropeSkill;
  float ropeSpeed = 4;
  engine::Ref<RopeShockSkill> ropeShock;
  float timeIdle = 5, timeUseSubAttack = 3;  // how long the ring stays, and when in that the drills come out
  engine::Ref<SpawnBaseEnemy> muiKhoanPrefabs1, muiKhoanPrefabs2;
  engine::Vec3 towerOffset;  // in the world: it sows its towers that way
  int CurrentTower = 0;      // that stand
  engine::Ref<engine::Object> glowSkillPress;
  float timeDelaySkillPress = 2;
  float timeFollowPlayer = 3;

  Boss_9_new();
  void MainGunReturnDirection() override { Run(ReturnGun()); }

  void Fields(engine::FieldList& f) override;

 private:
  std::vector<Choice> Choices() const override;
  engine::Routine Perform(int attack) override;
  engine::Routine RopeSkill_A1();
  engine::Routine SpanRopes();
  engine::Routine SowTowers();
  engine::Routine Press();
  engine::Routine FireMainGun(int group);
  engine::Routine ReturnGun();
  engine::Routine RestBeside(int group);
  float GoreTime() const override { return timeFollowPlayer; }

  void OnGroupFell(int count) override;
  void ReleaseChild();
  void Phase1();
  engine::Routine Dying() override;
};

}  // namespace ZD
