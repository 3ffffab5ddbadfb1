// A blade that flies in a bow to just beyond its target, and home in a bow on the other side. A wall knocks it off its
// way. Its root stays where it was thrown and only moves the rest.
#pragma once

#include "engine/time/curve.h"
#include "game/enemy/bullets/bullet.h"

namespace ZD {

class KnifeBulletHit;
class RaycastReflection;

class KnifeBullet : public Bullet {
 public:
  engine::Ref<KnifeBulletHit> hit;
  engine::Ref<engine::Object> knifeTransform, center;  // what flies, and the hit box's place on that
  engine::Ref<RaycastReflection> raycast;
  float Width = 1;               // of the bow: how far aside its control point lies
  float OffSetCheckPlayer = 1;   // beyond the target
  float SpeedTemp = 1;           // legs a second,
  engine::Curve animationCurve;  // times this, by the seconds since the throw
  float SpeedTurnOut = 1, TimeExistPopOut = 1;
  engine::Ref<engine::Object> FxHidden;  // where it ends without a hit
  float timeFxHit = 0.2f;

  // A throw: first this, then the target.
  void ResetTransform(Weapon& thrower);
  void SetTarget(engine::Vec2 place, bool check);  // `check` chooses the side of the bow
  void CollisionPopsOut();

  bool IsSeen() const override { return false; }
  void Hit(GameUnit& unit) override;
  void Despawn() override;

  void Fields(engine::FieldList& f) override;
  void OnEnabled() override;
  void OnFrame() override;
  void OnEnter(engine::Collider&) override {}
  void OnFar() override {}

 private:
  void Bend(bool toPlusSide);
  void KeepPace();
  void FlyOnWay();
  void Bounce();
  void LookAhead();

  struct Flight {
    engine::Vec2 a, b, c;  // of this leg: start, control point and end
    float t = 0;
    float Speed = 1, TimeTemp = 0, timeExistTemp = 0;
    bool isOnWay = true, checkPlay = false, checkDirection = false;  // checkPlay: on its way home
  };
  Flight flight;
};

class KnifeBulletHit : public Bullet {
 public:
  engine::Ref<KnifeBullet> Parent;
  engine::Ref<engine::Object> Fxhit;  // on the vehicle
  float timeFxHit = 0.2f;

  void ResetPos(const engine::Object& place) { transform.SetPosition(place.transform.Position()); }
  void Despawn() override;  // the whole knife

  void Fields(engine::FieldList& f) override;
  void OnEnter(engine::Collider& other) override;
};

}  // namespace ZD
