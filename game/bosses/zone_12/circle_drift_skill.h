// Shoots a hook at the target, and swings round where that sticks, with fire behind its wheels, until the arc ends or a
// wall is in the way.
#pragma once

#include "game/bosses/zone_12/wall_probe.h"
#include "game/enemy/ai/skills/scripted_skill.h"
#include "game/enemy/zones/ground_fire.h"

namespace engine {
class Animator;
}

namespace ZD {

class RopeBullet;
class Weapon;

class CircleDriftSkill : public ScriptedSkill {
 public:
  engine::Ref<RopeBullet> RopeBulletPrefab;
  engine::Ref<Weapon> FakeWeapon;  // the rope needs one
  engine::Ref<engine::Object> RootRope;
  engine::Ref<engine::Object> MainGun;  // its bottom keeps to the hook
  engine::Ref<engine::Object> wayMark;  // while it aims
  float MaxDistance = 0;

  float AngleRotate = 180, SpeedRotate = 360;
  // Above and right of this point of the world, or below and left of it, it swings counter-clockwise.
  engine::Vec3 PointCheckSide;
  // How it is turned in a clockwise swing and in the other; at 0 its right side is to the hook.
  float OffsetAngleRotateLeft = 0, OffsetAngleRotateRight = 0;
  WallProbe probe;

  engine::Ref<AOEEffectBoss4> FirePrefab;
  GroundFire fire;
  engine::Vec2 OffsetSpawn1, OffsetSpawn2;
  float IntervalSpawnFire = 0.3f, DamageFireMulti = 1;

  engine::Ref<engine::Animator> BodyAnim, ArrowAnim;
  bool isEndDrift = false;  // however it ended

  void Init(const SkillStats& stats, const GameMultiplier& multiplier) override;
  void Warning(bool show) override;
  void Fields(engine::FieldList& f) override;

 private:
  engine::Routine Perform() override;
  void Relax() override;
  void ShotRope();
  engine::Routine StartDriftCircle(engine::Vec2 anchor);
  bool SwingsCounterClockwise() const;

  engine::LifeRef<RopeBullet> currentRopes;
};

}  // namespace ZD
