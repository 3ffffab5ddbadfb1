// The turret that the cab sets on a square around its target, and its gun.
#pragma once

#include <optional>

#include "engine/time/tween.h"
#include "game/enemy/weapons/weapon.h"
#include "game/units/enemy.h"

namespace engine {
class Animator;
}

namespace ZD {

class USung_MB25 : public StaticEnemy {
 public:
  engine::Ref<engine::Animator> Anim;

  // Where on the square it stands in this life.
  std::optional<int> corner;  // 0 and 1 on the left, 0 and 2 below
  bool thisRight = false;     // without a corner: its side runs from left to right

  void Fields(engine::FieldList& f) override;
  void OnEnabled() override;
};

// Two streams of shells along the square's sides. Where they have landed, fans of four burst out.
class UsungSkill : public Weapon {
 public:
  engine::Ref<USung_MB25> uSung_MB25;
  int numberShoot = 4;  // of a stream
  float interval = 0.5f;
  float discaneShot = 5;  // a side's length, and the radius of a fan
  engine::Curve animationCurve;
  float delayDespawn = 1;  // so long a landed shell lies

  engine::Ref<engine::Object> PointLeft, PointRight, PointUp, PointDown;  // the fans' centres
  float startAngle = 0;
  float delayPart2 = 2, BulletSpeedPart2 = 3;

  using Weapon::Attack;
  void Attack() override { Run(IEAttack()); }

  void Fields(engine::FieldList& f) override;
  void OnDisabled() override;

 private:
  enum class ESide { Left, Right, Up, Down };
  struct Stream {
    engine::Vec3 landing;
    ESide fan;
  };

  std::array<Stream, 2> Streams() const;
  engine::Vec3 FanPoint(ESide fan, float angle) const;
  engine::Routine IEAttack();
  engine::Routine IEShoot(engine::Vec3 landing);
  void IEShootPart2(const engine::Vec3& target, const engine::Vec3& start);
};

}  // namespace ZD
