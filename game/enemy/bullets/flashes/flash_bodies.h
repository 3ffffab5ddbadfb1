// The bodies of lightning that others draw. They go through all that they touch.
#pragma once

#include "game/enemy/bullets/hit_filter_bullets.h"

namespace ZD {

class LightingFXFix;
class RandomPointCollider2D;

// Hurts whom the player's bullets hurt, but its own weapon's owner. A wall cuts its zigzag short.
class FlashControlHiden : public HitEnemyBullet {
 public:
  engine::Ref<RandomPointCollider2D> childFlash;

  void SetWeapon(Weapon& firedBy);

  void ImpactGameUnit(GameUnit& unit) override { Hit(unit); }
  void ImpactObstacle(engine::Collider& obstacle) override;
  void Hit(GameUnit& unit) override;
  void PlayFx() override;

  void Fields(engine::FieldList& f) override;
  void OnEnter(engine::Collider& other) override;

 private:
  engine::LifeRef<engine::Object> TargetEnemy;  // what it touched last
};

// The same with a bolt between two points.
class FlashControllerNew : public FlashControlHiden {
 public:
  engine::Ref<LightingFXFix> FlashMain;

  void SetFlash(engine::Vec2 from, engine::Vec2 to);

  void Fields(engine::FieldList& f) override;
};

// Hurts nobody: it sparks on the first unit that it touches, and ends there.
class FlashCircleCast : public HitEnemyBullet {
 public:
  float TimeExist = 1.5f;

  void DespawnThisBullet();  // after that time

  void ImpactObstacle(engine::Collider& /*obstacle*/) override {}
  void Hit(GameUnit& /*unit*/) override {}

  void Fields(engine::FieldList& f) override;
};

// Beside a FlashControllerNew: its bolt leaps ahead, pulls its tail after it, and is gone.
class FlashAnimation : public engine::Component {
 public:
  engine::Ref<FlashControllerNew> flashController;
  engine::Ref<engine::Object> start, end;  // children of the bullet
  float Speed = 10;                        // times what is left of the way, each second
  float Length = 2;

  void Shot() { Run(Leap()); }

  void Fields(engine::FieldList& f) override;
  void OnEnabled() override;

 private:
  engine::Routine Leap();
  engine::Routine Pull(engine::Vec2& point);

  engine::Vec2 startPos, endPos;  // as drawn
};

}  // namespace ZD
