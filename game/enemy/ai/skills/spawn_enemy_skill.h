// Skills that bring other enemies into the battle, one with each play, and count how many of them live. Who plays them
// decides how many that may be.
#pragma once

#include "engine/core/event.h"
#include "engine/core/math.h"
#include "game/enemy/ai/base_skill_action.h"

namespace ZD {

class UnitSpawnSkill : public BaseSkillAction {
 public:
  engine::Ref<Enemy> EnemyPrefab;
  engine::Vec3 StartOffset, TargetOffset;  // where it appears, and where it goes first
  engine::Vec2 TargetBoundSize{1, 1};      // how far it may miss that
  int CurrentNumUnits = 0;
  engine::Event<> OnOneEnemyDie;

  void Register(Enemy& enemy);  // one more

  void Fields(engine::FieldList& f) override;

 protected:
  engine::Vec2 Stray() const;

 private:
  void OnEnemyDie();
};

// It walks out of here to a point, and thinks from there on.
class SpawnBaseEnemy : public UnitSpawnSkill {
 public:
  engine::Box PatrolBox{{-2, -2}, {2, 2}};
  float spawnRotation = 0;
  bool haveStartMove = true;  // else it goes for the target at once
  bool relativeOwner = true;  // all places lie around the skill, else in the world
  bool safeWay = false;       // no shot hits it before it is out, or a stun would keep it in the door

  void Play() override;
  void Fields(engine::FieldList& f) override;
};

// It goes for the target at once.
class SingleEnemySpawnSkill : public UnitSpawnSkill {
 public:
  engine::Box PatrolBox{{-2, -2}, {2, 2}};  // in the world
  float spawnRotation = 0;

  void Play() override;
  void Fields(engine::FieldList& f) override;
};

// It leaves to where the skill looks.
class SpawnEnemySkill : public UnitSpawnSkill {
 public:
  float TargetDistance = 3;
  bool RandomStartRotation = false;
  float StartRotation = 0, MinStartRotation = 0, MaxStartRotation = 90;

  void Play() override;
  void Fields(engine::FieldList& f) override;
};

}  // namespace ZD
