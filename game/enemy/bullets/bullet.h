// What enemies, their towers and launchers fire. It hurts the unit that it touches and ends there, at a wall or where
// its reach ends, and goes back to its pool. Weapons spawn it and set it up.
#pragma once

#include "engine/bullets/bullet.h"
#include "engine/core/event.h"
#include "engine/time/callback.h"

namespace engine {
class Collider;
}

namespace ZD {

class GameUnit;
class Weapon;

class Bullet : public engine::BulletBase {
 public:
  engine::Event<> OnImpact, OnMaxDistance, OnDestroyUE;
  // For who fired it, in this life of the bullet.
  engine::Callback<Bullet&> OnDestroy, OnMaxDistanceReached;

  float damage = 1;
  engine::Ref<engine::Collider> collider;  // on its own object unless said
  bool canDespawn = true;                  // by itself
  bool canImpactObstacle = true;           // else it flies through what is no unit
  engine::Ref<Weapon> weapon;
  engine::Ref<GameUnit> OwnerBase;  // who hurts; the weapon's owner unless said
  engine::LifeRef<engine::Object> target;
  engine::Vec3 PositionImpact;  // of the last touch

  virtual void Setup(Weapon& firedBy, float maxDistance, const engine::Vec3& startPosition);
  void SetAngle(float degrees) { transform.SetAngle(degrees); }

  virtual void ImpactGameUnit(GameUnit& unit);
  virtual void ImpactObstacle(engine::Collider& obstacle);
  virtual void PlayFx() {}
  virtual void Hit(GameUnit& unit);
  virtual void Despawn();

  void Fields(engine::FieldList& f) override;
  void OnCreated() override;
  void OnDisabled() override;
  void OnEnter(engine::Collider& other) override;
  void OnFar() override;

 protected:
  GameUnit* Shooter() const;
};

}  // namespace ZD
