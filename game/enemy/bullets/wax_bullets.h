// What the people of wax throw and leave.
#pragma once

#include "engine/time/routine.h"
#include "engine/time/tween.h"
#include "game/enemy/bullets/enemy_bullet.h"
#include "game/enemy/zones/contact_clock.h"
#include "game/enemy/zones/mark.h"

namespace engine {
class SpriteRenderer;
}

namespace ZD {

// How far a lob seen from above leaves the straight way, to its left: most when it goes across, not at all upward.
engine::Vec2 LobBulge(engine::Vec2 way, float height);
// A puddle that hurts in a weapon's name.
void LeavePuddle(const EnemyBullet& original, engine::Vec2 place, float scale, float damage, Weapon* weapon);

// A glob that is lobbed to a place, and leaves a puddle there.
class AxitBullet : public EnemyBullet {
 public:
  engine::Ref<EnemyBullet> BaiAxit;
  float scaleAxit = 1;
  engine::Ref<engine::Object> landingMark;
  engine::Curve bulletMoveCurve;
  float bouceHeights = 0;

  void ShotRocket(const engine::Vec3& place);  // at its bulletSpeed
  void SpawnAxit();

  void Fields(engine::FieldList& f) override;

 private:
  engine::Routine Lob(engine::Vec3 jumpPos, engine::Vec3 bouncePos);
};

// A puddle: it hurts the vehicle that stays in it, and then cools off.
class BaiAxitBullet : public EnemyBullet {
 public:
  float fireHitInterval = 0.1f;
  float timeAlive = 3, timeFade = 3;
  engine::Ref<engine::SpriteRenderer> Icon;

  void Fields(engine::FieldList& f) override;
  void OnEnabled() override { Run(Live()); }
  void OnEnter(engine::Collider& /*other*/) override {}
  void OnStay(engine::Collider& other) override;

 private:
  engine::Routine Live();
  ContactClock clock;
};

// A splash that hurts the vehicle once.
class ZombieFatExploseBullet : public EnemyBullet {
 public:
  void OnEnabled() override { Run(Live()); }
  void OnEnter(engine::Collider& other) override;

 private:
  engine::Routine Live();
};

}  // namespace ZD
