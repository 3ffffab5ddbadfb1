// Weapons that strike the ground, once or wave after wave. Their blows are no bullets: each hurts who stands there.
#pragma once

#include <functional>

#include "engine/time/routine.h"
#include "game/enemy/weapons/throws/throw_weapon.h"

namespace engine {
class Collider;
class ParticleSystem;
}  // namespace engine

namespace ZD {

class AOEEffectBoss4;

class BaseFireworkSkill : public ThrowWeapon {
 public:
  engine::Vec3 scaleSubFx{1, 1, 1};

  using Weapon::Shot;
  void Shot() override { Play(); }
  void PlayFx() override { ShowMuzzle(&object); }
  virtual void Play() = 0;  // the whole attack
  virtual void SubAttack(engine::Vec2 /*position*/) {}

  void Fields(engine::FieldList& f) override;

 protected:
  // These two are copies, for they may outlive the weapon.
  struct Blow {
    float damage = 0, radius = 0.3f;
    engine::Ref<GameUnit> owner;
    engine::Ref<engine::Object> effect;
    engine::Vec3 effectScale{1, 1, 1};
    engine::Asset<engine::Sound> sound;

    void operator()(engine::Vec2 place) const;
    void HitPlayer(const engine::Collider* collider) const;
  };
  struct Waves {
    int numberOfSpread = 0;
    float timeEachSpread = 0, distanceEachSpread = 0;  // from one to the next
    float offsetStart = 0;                             // added to the distance of each
    int numWay = 1;
    float angleBetweenBullet = 20;

    void Fields(engine::FieldList& f);
    void FanFields(engine::FieldList& f);
  };

  // `heading` is counter-clockwise from +x.
  static engine::Routine Spread(Waves waves, engine::Vec2 from, float heading, std::function<void(engine::Vec2)> land);
  float Heading() const { return engine::AngleOf(transform.Up()) + angle; }
  void RunBurst(engine::Routine burst);  // also when the weapon is switched off by now
  void ShowMuzzle(engine::Object* parent);
  bool FiresBullets() const override { return false; }
};

// Sends a firework to where the target is; its attack begins where that bursts.
class AimedFirework : public BaseFireworkSkill {
 public:
  engine::Ref<engine::Object> FireworkBulletPrefab;  // a FireworkBullet
  float FireworkDamageMultiplier = 1;                // of the blows
  engine::Ref<engine::Object> breakAttackEffect, DestroyedMarkPrefab;
  engine::Asset<engine::Sound> soundBreak;

  void Play() override;
  void PlayFx() override { ShowMuzzle(nullptr); }
  void Fields(engine::FieldList& f) override;

 protected:
  virtual float Reach() const { return MaxDistance; }
  virtual engine::Vec3 BurstScale(const engine::Vec3& own) const { return own; }
  engine::Vec2 direction;  // of the last firework

 private:
  void Burst(engine::Vec2 place);
};

// One circle cracks, a while after the burst.
class FireworkCrack : public AimedFirework {
 public:
  float maxDistance = 0;
  float radius = 0, timeDelayCrack = 0;

  void SubAttack(engine::Vec2 position) override;
  void Fields(engine::FieldList& f) override;

 private:
  float Reach() const override { return maxDistance; }
  engine::Vec3 BurstScale(const engine::Vec3& /*own*/) const override { return scaleSubFx; }
  static engine::Routine Crack(Blow blow, engine::Vec2 place, float delay);
};

// Waves fan out from the burst, the way that the firework flew.
class FireworkSpread : public AimedFirework {
 public:
  Waves waves;
  engine::Ref<engine::Object> subAttackEffect;
  engine::Asset<engine::Sound> soundSubAttack;

  void SubAttack(engine::Vec2 position) override;
  void Fields(engine::FieldList& f) override;
};

// A jet of flame, which sets the ground before it alight, patch by patch.
class LineFlameSkill : public BaseFireworkSkill {
 public:
  Waves waves;
  engine::Ref<AOEEffectBoss4> subAttackEffect;
  engine::Ref<engine::ParticleSystem> FX;  // its flames live for half a second
  float FlameStartSize = 0.3f, FlameEndSize = 1;

  void Play() override;
  using BaseFireworkSkill::SubAttack;
  virtual void SubAttack(engine::Vec2 position, engine::Vec2 direction);
  void Fields(engine::FieldList& f) override;

 private:
  static engine::Routine ThenStop(engine::Routine fire, engine::Ref<engine::ParticleSystem> jet);
};

// Waves fan out from the weapon itself.
class PressureWave : public BaseFireworkSkill {
 public:
  using EachSpreadAttackEvent = engine::Event<engine::Vec3>;

  Waves waves;
  engine::Ref<engine::Object> subAttackEffect;
  EachSpreadAttackEvent OnEachSpreadAttack;  // with the place of each blow

  void Play() override;
  void Fields(engine::FieldList& f) override;
};

}  // namespace ZD
