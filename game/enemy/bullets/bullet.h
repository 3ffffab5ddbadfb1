// What enemies, their towers and launchers fire. It hurts the unit that it touches and ends there, at a wall or where
// its reach ends, and goes back to its pool. Weapons spawn it and set it up.
#pragma once

#include "engine/bullets/bullet.h"
#include "engine/core/event.h"
#include "engine/time/callback.h"
#include "game/enemy/bullets/missile.h"

namespace engine {
class Collider;
}

namespace ZD {

class Weapon;

class Bullet : public engine::BulletBase, public Missile {
 public:
  engine::Event<> OnImpact, OnMaxDistance, OnDestroyUE;
  // For who fired it, in this life of the bullet.
  engine::Callback<Bullet&> OnDestroy, OnMaxDistanceReached;

  float damage = 1;
  float range = 0;                         // how far it flies unless its weapon says; without end at 0
  engine::Ref<engine::Collider> collider;  // on its own object unless said
  bool canDespawn = true;                  // by itself
  bool canImpactObstacle = true;           // else it flies through what is no unit
  engine::Ref<Weapon> weapon;
  engine::Ref<GameUnit> OwnerBase;  // who hurts; the weapon's owner unless said
  engine::LifeRef<engine::Object> target;
  engine::Vec3 PositionImpact;  // of the last touch

  virtual void Setup(Weapon& firedBy, float maxDistance, const engine::Vec3& startPosition);
  void SetAngle(float degrees) { transform.SetAngle(degrees); }
  GameUnit* Shooter() const override;

  // How far it may get from where; there is no limit at 0 or less. Beyond that OnFar ends it. A kind that knows no
  // limit overrides OnFar with nothing.
  void LimitDistance(const engine::Vec3& start, float distance);
  float MaxDistance() const { return way.maxDistance; }
  const engine::Vec3& StartPos() const { return way.startPos; }

  // Its way is over, also one that a tween took it: calls OnMaxDistanceReached, once. False when nobody listens.
  bool Arrive();
  void EndWay();  // the same, and it despawns unless it has landed by that
  // Lands: it stays where it is, and in play until it despawns itself. For handlers of the arrival, too.
  void Halt();
  bool IsOver() const { return way.isOver; }  // it has despawned in this life

  virtual void ImpactGameUnit(GameUnit& unit);
  virtual void ImpactObstacle(engine::Collider& obstacle);
  virtual void PlayFx() {}
  virtual void Hit(GameUnit& unit);  // whoever lives; the vehicle learns who shot
  virtual void Despawn();

  void Fields(engine::FieldList& f) override;
  void OnCreated() override;
  void OnTaken(const engine::Component& original) override;
  void OnDisabled() override;
  void OnEnter(engine::Collider& other) override;
  void OnFar() override;

 private:
  struct Way {  // of one life
    engine::Vec3 startPos;
    float maxDistance = 0;
    bool hasHalted = false, isOver = false;
  };
  Way way;
};

}  // namespace ZD
