// Grapnels on ropes. They stick where they arrive or strike, and stay until their weapon takes them back.
#pragma once

#include "engine/core/layers.h"
#include "engine/time/routine.h"
#include "game/enemy/bullets/enemy_bullet.h"

namespace engine {
class LineRenderer;
}

namespace ZD {

class LightningFXRaylight;

class RopeBullet : public EnemyBullet {
 public:
  engine::Ref<engine::LineRenderer> ropeLine;   // in the world
  engine::Callback<engine::Vec3> OnPlugGround;  // in this life
  engine::Event<> OnUpdateRope;                 // each frame while it sticks
  bool isPlugGround = false;
  bool rootIsWeapon = true;
  engine::Ref<engine::Object> otherRoot;  // else the rope begins here, or where it was thrown

  void SetWeapon(Weapon& thrower);
  void SetMaxDistace(float maxDistance);  // it sticks there; no limit at 0 or less
  void SetDestination(const engine::Vec3& position) { destination = position; }
  void SetDirection(engine::Vec2 direction) { SetAngle(engine::AngleOf(direction) - 90); }
  virtual void BulletPlugGround();

  void ImpactGameUnit(GameUnit& unit) override;
  void ImpactObstacle(engine::Collider& obstacle) override;
  void Hit(GameUnit& unit) override { Bullet::Hit(unit); }  // whoever it is

  void Fields(engine::FieldList& f) override;
  void OnEnabled() override;
  void OnDisabled() override;
  void OnFrame() override;
  void OnFar() override;

 private:
  engine::Vec2 Root() const;
  void Fly();

  engine::Vec3 startPos, destination;
};

// Soon after it sticks, current runs through it.
class RopeShockBullet : public RopeBullet {
 public:
  engine::Ref<LightningFXRaylight> prfFXLightning;
  float radiusLine = 0.2f, timeDPS = 0.5f, delayAppear = 0.2f;
  engine::LayerMask layerDealDamage;
  engine::Ref<engine::Object> wayMark;  // a unit long, and stretched along the rope once that sticks

  void BulletPlugGround() override;

  void Fields(engine::FieldList& f) override;
  void OnCreated() override;
  void OnDisabled() override;

 private:
  void UpdateSkill();
  engine::Routine IExcuteSkill(float delay);

  engine::LifeRef<LightningFXRaylight> fxLight;
};

}  // namespace ZD
