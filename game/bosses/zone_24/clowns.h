// A clown lobs surprise boxes, and falls apart into two: himself and a double. Who strikes the real one is rid of
// both; who strikes the double is answered by both.
#pragma once

#include <vector>

#include "engine/time/curve.h"
#include "engine/time/routine.h"
#include "game/enemy/weapons/weapon.h"
#include "game/units/ground_enemy.h"

namespace engine {
class Animator;
}

namespace ZD {

// One of the pair. It follows the other within a frame, and its first skill is its answer.
class TwinClown : public GroundEnemy {
 public:
  engine::Ref<engine::Object> effectSmoke;

  void PairWith(TwinClown& other);
  void Die() override;

  void Fields(engine::FieldList& f) override;
  void OnEnabled() override;
  void OnLateFrame() override;

 protected:
  virtual engine::Routine BowOut(bool wasFirst) = 0;
  void Vanish();
  void StrikeBack();

 private:
  struct Life {
    engine::LifeRef<TwinClown> twin;
    bool twinDied = false;
  } life;
};

class ClowerReal : public TwinClown {
  engine::Routine BowOut(bool wasFirst) override;
};

class ClowerFaker : public TwinClown {
  engine::Routine BowOut(bool wasFirst) override;
};

class ClowerSkill : public Weapon {
 public:
  engine::Ref<engine::Animator> Anim;
  engine::Curve CurveBoom;
  float distance = 9;  // how far beyond the vehicle the box lands
  float power = 2, duration = 2;
  engine::Ref<engine::Object> shadow;
  float speedShadow = 0.2f;

  engine::Ref<ClowerFaker> clowerFaker;
  engine::Ref<ClowerReal> clowerReal;
  std::vector<engine::Vec3> spawnDie;  // where the left one appears, and the right
  float distanceStart = 2;             // how far they run apart

  void Attack() override;
  void ClowerDie();

  void Fields(engine::FieldList& f) override;

 private:
  engine::Routine Lob(engine::Vec2 target);
  TwinClown& Release(const TwinClown& original, int side);
};

// The answer of a clown: a blast, and a bullet that stays in it.
class ClowerFakerSkill : public Weapon {
 public:
  engine::Ref<engine::Object> fxExplosion;
  engine::Vec2 fxExplosionOffset;
  float scaleFX = 1;

  void Attack() override;
  void Fields(engine::FieldList& f) override;
};

// Leaves a bullet when an event of its template says so.
class FireSkill : public Weapon {
 public:
  void Explosion() { SpawnBullet(transform.Position()); }
  void Fields(engine::FieldList& f) override;
};

}  // namespace ZD
