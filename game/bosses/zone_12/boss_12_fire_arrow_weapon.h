// Its car turns to the target and backs away behind a stream of bullets. Then it lobs arrows that set the ground
// alight.
#pragma once

#include "engine/time/tween.h"
#include "game/bosses/zone_12/wall_probe.h"
#include "game/enemy/bullets/explosives/wave_bombs.h"
#include "game/enemy/weapons/spinners/pacing_weapon.h"

namespace ZD {

class Boss12FireArrowWeapon : public PacingWeapon {
 public:
  bool attackComplete = false;                   // however it ended
  engine::Ref<engine::Object> baseGunTransform;  // the muzzle
  engine::Ref<engine::Animator> BodyAnim, ArrowAnim;

  float moveBackSpeed = 3, rotationSpeed = 180;
  float angleDynamic = 90;  // at -90 it keeps its nose to the target
  WallProbe probe;          // ends the retreat and the stream
  int bulletNumb = 10;
  float bulletDelay = 0.3f, betweenTwoTurnDelay = 1;

  engine::Ref<Boss12FireArrowBullet> ArrowPrefabs;
  int arrowNumb = 2;
  float arrowDelay = 1, endDelay = 1, arrowDamageMul = 2;
  float arrowSpeed = 10, minBulletSpeed = 1;  // on a way of 8, and its share on none at all
  float offsetMidX = 0, offsetMidY = 0;       // of the bow's middle: aside, and as a share of the way
  float offsetEndY = 0;                       // beyond the target
  engine::Curve animationCurve;
  bool isFixAnimatorSpeedBulletTime = false;
  float timeBase = 2;  // seconds of the arrow's animation
  engine::Ref<engine::Object> landingMark;

  int fireSpeareDirectionNumb = 4;
  BombWaves waves{.waveDistance = 0.8f, .waveCooldown = 0.3f, .rotateCap = 15};
  GroundFire fire;
  float FireLifeTimeEnd = 5, DamageFireMulti = 1;

  void PlayFx() override {}  // each bullet has its own
  void Fields(engine::FieldList& f) override;

 private:
  engine::Routine Perform() override;
  void Relax() override;
  engine::Routine FireStream();
  engine::Routine MoveBack();
  engine::Routine LobArrows();
  void ShootArrow();
  engine::Waypoints GetListPositon() const;
  engine::Vec2 TargetPosition() const;  // ahead, without a target
  float GetToTargetAngle() const;

  engine::RoutineHandle steering;
  bool isBlocked = false;
};

}  // namespace ZD
