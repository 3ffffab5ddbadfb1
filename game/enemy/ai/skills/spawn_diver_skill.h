// Sends divers overboard: each walks to the edge, waits, jumps, and fights on as an enemy where he lands.
#pragma once

#include <vector>

#include "engine/core/math.h"
#include "engine/time/routine.h"
#include "game/enemy/ai/base_skill_action.h"

namespace engine {
class Animator;
}

namespace ZD {

class SpawnDiverBoss3;

class DiverJump : public engine::Component {
 public:
  engine::Ref<Enemy> EnemyPrefab;
  engine::Vec3 StartOffset;
  std::vector<engine::Vec3> PatrolPath;  // of the jump, from where he appears
  engine::Ref<engine::Animator> Anim;    // "Walk", "Idle", "Jump"
  float timeWalk = 0.3f, timeWait = 3, timeJump = 1;

  void Play(SpawnDiverBoss3* skill = nullptr);
  void ReversePath();
  void Kill();  // he turns into his enemy: at the end of the jump, or when an animation says

  void Fields(engine::FieldList& f) override;
  void OnDisabled() override;

 private:
  engine::Routine Act();
  void Show(const char* state) const;
  engine::Ref<SpawnDiverBoss3> mySkill;
};

class SpawnDiverBoss3 : public BaseSkillAction {
 public:
  engine::Ref<DiverJump> DiverPrefab;
  float radiusOffset = 0.5f;
  int CurrentNumUnits = 0;  // those on their way too

  void Register(Enemy& enemy);  // whom a diver has become
  void Play() override;
  void Fields(engine::FieldList& f) override;

 private:
  void OnEnemyDie() { --CurrentNumUnits; }
};

}  // namespace ZD
