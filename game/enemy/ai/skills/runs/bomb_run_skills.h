// Runs inside the owner's patrol box, in which bombs do the damage.
#pragma once

#include "game/enemy/ai/skills/scripted_skill.h"
#include "game/enemy/bullets/explosives/wave_bombs.h"
#include "game/enemy/zones/mark.h"

namespace engine {
class Animator;
}

namespace ZD {

class BombRunSkill : public ScriptedSkill {
 public:
  engine::Ref<engine::Object> bombBase;  // where bombs appear; its own object unless said
  float rushSpeed = 10;
  BombWaves waves;
  bool bombPathEnd = false;  // the run is over, however it ended

  void Fields(engine::FieldList& f) override;

 protected:
  bool MayBegin() const override { return CanPlay; }
  void Relax() override { bombPathEnd = true; }
  engine::Vec3 InsideBox(engine::Vec3 place) const;
  engine::Object& BombBase() const { return bombBase ? *bombBase : object; }
};

// Takes a bomb, aims, and rushes straight ahead as far as the target is. There the bomb bursts.
class BombGoreSkill : public BombRunSkill {
 public:
  engine::Ref<GoreBomb> bombPrefabs;
  engine::Ref<engine::Animator> anim;  // "SkillEnd"
  engine::Ref<engine::Object> marker;  // a child that shows where the rush will end, until it has
  float targetOffset = 1;              // beyond the target
  float aimDelay = 2;
  int waveDirectionNumb = 5;
  float waveDirectionOffset = 0;

  void Fields(engine::FieldList& f) override;

 private:
  engine::Routine Perform() override;
  engine::Routine KeepMarker();
  void Send(const engine::Vec3& place) override;
  void Relax() override;
  engine::Vec3 Aim() const;
  void FaceTarget(bool on) const;

  engine::LifeRef<GoreBomb> bullet;
};

// Runs round the target from point to point, with rests, and drops fireworks on its way.
class BombPathSkill : public BombRunSkill {
 public:
  engine::Ref<FireWorkBombMiniBoss12> bombPrefabs;
  int pointNumb = 20;                      // two at least
  float minDistance = 1, maxDistance = 2;  // of each from where the target stood at the last rest
  int maxStep = 2;                         // points between two rests
  float stepDelay = 1;
  float bombSpawnCooldown = 0, bombCountDownTime = 5;
  engine::Ref<engine::Object> lane;  // marks its way to the next rest; then it also rests before the first
  float laneWidth = 1;

  void Fields(engine::FieldList& f) override;

 private:
  engine::Routine Perform() override;
  engine::Routine SpawnBomb();
  int FirstDirection() const;
  std::vector<engine::Vec3> DrawWay(int direction, int points) const;
};

}  // namespace ZD
