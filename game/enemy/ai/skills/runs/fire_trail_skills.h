// Runs that leave burning ground behind.
#pragma once

#include <vector>

#include "game/enemy/ai/skills/scripted_skill.h"

namespace engine {
class ParticleSystem;
}

namespace ZD {

class DamageZone;
class HazardZone;
class PathToMove;

class FireTrailSkill : public ScriptedSkill {
 public:
  float timeBetweenSpwan = 0.5f;  // seconds before each fire
  engine::Vec3 StartOffset;
  float StartRotation = 0;
  bool raiLuaEnd = false;  // the run is over, however it ended

  bool raiLua() const { return IsPlaying(); }  // it is laying fire
  void Fields(engine::FieldList& f) override;

 protected:
  bool MayBegin() const override { return CanPlay; }
  void SetOff(float speed);
  void Relax() override { raiLuaEnd = true; }
  virtual void LayFire(const engine::Vec3& place) = 0;

 private:
  engine::Routine SpawnZones();
};

// At the target, and on to any cell of the owner's patrol box.
class MoveAndSpawnDamageZoneSkill : public FireTrailSkill {
 public:
  engine::Ref<DamageZone> ObstaclePrefab;
  float BoxStep = 3;  // between the cells
  float SpeedMultiplier = 2;

  void Fields(engine::FieldList& f) override;

 private:
  engine::Routine Perform() override;
  void LayFire(const engine::Vec3& place) override;
  float AnyStepOf(float length) const;
};

// Along one of its paths, never the same twice running.
class SpawnFlameSkill : public FireTrailSkill {
 public:
  engine::Ref<HazardZone> subAttackEffect;
  float timeDespawn = 30;  // of each fire
  float SpeedSpawn = 4;
  std::vector<engine::Ref<PathToMove>> paths;
  engine::Ref<engine::ParticleSystem> FX;  // meanwhile

  void Fields(engine::FieldList& f) override;

 private:
  engine::Routine Perform() override;
  void Relax() override;
  void LayFire(const engine::Vec3& place) override;

  size_t cachePath = 0;  // of the last run
};

}  // namespace ZD
