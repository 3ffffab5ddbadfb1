// The attacks in which the Chandler comes for its target, and pours hot wax.
#pragma once

#include "game/bosses/zone_25/wax_works.h"
#include "game/enemy/zones/mark.h"

namespace engine {
class Animator;
}

namespace ZD {

class NewBossKillZone;

// It charges through its target, then winds inward round it and leaves puddles on its way.
class Skill3_SpawnPosition : public WaxBossSkill {
 public:
  float distanceGo = 10;                       // beyond the target
  float deltaY = 0.3f, deltaYMultiple = 1.2f;  // their product is what the spiral loses in a turn
  int circlePoint = 8;                         // points a turn
  engine::EPath pathType = engine::EPath::Straight;
  engine::Curve speedCurve;
  engine::Ref<engine::Object> SmokePosition;
  engine::Ref<NewBossKillZone> killZone;
  float timeSpawnKillZone = 0.2f, timeZoneLasts = 4;

  std::vector<engine::Vec3> Spiral(const engine::Vec3& from, const engine::Vec3& center) const;

  void Fields(engine::FieldList& f) override;

 private:
  engine::Routine IEAttack() override;
  engine::Routine SpawnKillZone();
  engine::Tween Fly(engine::Waypoints points);

  bool canSpawnKillZone = false;
};

// It hovers over its target, and jets of wax turn around it. From the second phase on another one is aimed.
class Skill4_RotatePosition : public WaxBossSkill {
 public:
  float radius = 1;  // how far from its target it may stop
  engine::Curve speedCurve;
  engine::Ref<engine::Animator> Anim, AnimShadow;
  engine::Ref<NewBossKillZone> SmokePosition;  // a jet, which points to its left
  int numbSmoke = 6;
  float timeAttack = 10;
  float phase1RotateSpeed = 20;
  int randomRotate = 0;     // counter-clockwise at 0
  float offsetAngle = -25;  // of an aimed jet
  engine::Ref<engine::Object> warningPrefab;

  void Fields(engine::FieldList& f) override;
  void OnFrame() override;

 private:
  engine::Routine IEAttack() override;
  engine::Routine SpawnDoc(bool aimsToo);
  engine::Routine IEAttackPhuPhase2();
  Mark Jet(float angle);

  bool attackPhu = false;  // aimed jets keep coming
};

}  // namespace ZD
