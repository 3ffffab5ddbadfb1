// A bullet of the player's side: flies straight, hurts what it touches and leaves a spark there. Kinds that fly in
// another way steer in OnFrame or override Init; what happens at the end of the range is OnFar.
#pragma once

#include "engine/bullets/bullet.h"
#include "engine/core/event.h"

namespace engine {
class Collider;
}

namespace ZD {

class BaseEffect;

class BaseBullet : public engine::BulletBase {
 public:
  // The bullets of vehicle and drones fly so many times faster than the tables' numbers, which are balanced for it.
  static constexpr float DOUBLE_PACE = 2;

  float Damage = 0;
  bool IsThroughTarget = false;  // flies on after a hit; each flight begins with the template's value
  engine::Event<> EventHitCollider;

  // It flies from where it stands to where it looks.
  virtual void Init(float damage, float speed);
  virtual void Despawn();
  virtual void PlayFx(engine::Vec2 point) { ShowHit(point); }

  // All of these before or during the flight.
  void SetAngle(float degrees) { transform.SetAngle(degrees); }
  void SetDamage(float damage) { Damage = damage; }
  void SetSpeed(float speed);
  virtual void SetPace(float times);    // on its speed, for this flight
  void SetMaxDistance(float distance);  // none at 0
  void ThroughBullet() { IsThroughTarget = true; }
  void EnableCollider(bool on);

  float MoveSpeed() const { return moveSpeed; }  // without the pace
  const engine::Vec3& StartPosition() const { return startPosition; }
  void MeasureFrom(const engine::Vec3& start, float distance);  // its range begins anew
  void ExcuteHitCollider() { EventHitCollider.Raise(); }

  // This frame's turn towards a point: `rotateSpeed` degrees a second while that lies square to its way, ever less as
  // it comes to lie ahead.
  void SteerTo(engine::Vec2 point, float rotateSpeed);
  engine::Vec2 ImpactPoint(const engine::Collider& struck) const;  // of its own outline, nearest to that

  enum class EStruck {
    Wall,    // stops it, and takes no harm
    Cover,   // the same, by its tag
    Hazard,  // lies on the ground: no bullet minds it
    Target
  };
  static EStruck KindOfContact(const engine::Collider& other);
  static bool IsHazard(const engine::Collider& other);
  static bool IsCover(const engine::Collider& other);

  void Fields(engine::FieldList& f) override;
  void OnCreated() override;
  void OnDisabled() override;
  void OnEnter(engine::Collider& other) override;
  void OnFar() override { Despawn(); }

 protected:
  BaseEffect* ShowHit(engine::Vec2 point);  // none without an effect, or on a slow device
  void EndUnlessThrough();
  void TurnBack();  // and flies as far as it has come

  engine::Ref<BaseEffect> effectHit;
  engine::Ref<engine::Collider> colliderImpact;  // of the latest contact

 private:
  engine::Ref<engine::Collider> collider2D;
  engine::Vec3 startPosition;
  float maxDistance = 14;
  float moveSpeed = 0, pace = 1;
  bool goesThroughByNature = false;
};

// The escort truck's.
class PayloadBullet : public BaseBullet {};

// Of turrets. It flies over hazards, and leaves covers unharmed.
class SubMachineGunBullet : public BaseBullet {
 public:
  void OnEnter(engine::Collider& other) override;
};

}  // namespace ZD
