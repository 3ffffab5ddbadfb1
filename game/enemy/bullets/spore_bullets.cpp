// Bullets that don't fly: clouds and bursts that hurt the vehicle each time it gets into them.
#include "engine/render/particles.h"
#include "engine/time/routine.h"
#include "engine/time/tween.h"
#include "game/core/pool/spawn.h"
#include "game/enemy/bullets/enemy_bullet.h"
#include "game/enemy/zones/hurt_vehicle.h"
#include "game/units/game_unit.h"

namespace ZD {

class LyingBullet : public EnemyBullet {
 public:
  float timeLife = 1;

  void Fields(engine::FieldList& f) override {
    EnemyBullet::Fields(f);
    f("timeLife", timeLife);
  }
  void OnEnabled() override { Run(Live()); }
  void OnEnter(engine::Collider& other) override { HurtVehicle(&other, damage, Shooter()); }

 protected:
  virtual engine::Routine Live() {
    co_await engine::Seconds(timeLife);
    Despawn();
  }
};

// A cloud of spores that thins out. On water it stays as it is to its end.
class PositionMushroom : public LyingBullet {
 public:
  engine::Ref<engine::ParticleSystem> effect;
  bool positionWater = false;

  PositionMushroom() { timeLife = 5; }
  void Fields(engine::FieldList& f) override {
    LyingBullet::Fields(f);
    f.Required("effect", effect)("positionWater", positionWater);
  }

 protected:
  engine::Routine Live() override {
    constexpr float FRESH = 0.45f;
    if (!positionWater) {
      effect->alpha = FRESH;
      engine::Vary(&object, FRESH, 0, timeLife, [this](float alpha) {
        effect->alpha = alpha;
      }).Ease(engine::EEase::Linear);
    }
    return LyingBullet::Live();
  }
};

// A burst that takes a moment to hurt.
class MushroomBullet : public LyingBullet {
 public:
  float timeStart = 0.2f;

  void Fields(engine::FieldList& f) override {
    LyingBullet::Fields(f);
    f("timeStart", timeStart);
  }

 protected:
  engine::Routine Live() override {
    collider->SetEnabled(false);
    co_await engine::Seconds(timeStart);
    collider->SetEnabled(true);
    co_await LyingBullet::Live();
  }
};

// The blast of a wreck, which also hurts other units.
class CarBoss23Die : public LyingBullet {
 public:
  engine::LayerMask mask;

  void Fields(engine::FieldList& f) override {
    LyingBullet::Fields(f);
    f("mask", mask);
  }
  void OnEnter(engine::Collider& other) override {
    LyingBullet::OnEnter(other);
    GameUnit* unit = mask.Has(other.object.Layer()) ? other.Get<GameUnit>() : nullptr;
    if (unit && unit->IsAlive()) unit->TakeDamage(damage, Shooter());
  }
};

// A shell that turns into another bullet, as harmful as itself, when an event tells it to burst.
class SporeShell : public EnemyBullet {
 public:
  engine::Ref<Bullet> cloud;

  void Burst() {
    Bullet& left = Utils::Spawn(*cloud, transform.Position());
    left.damage = damage;
    left.OwnerBase = Shooter();
    Despawn();
  }
  void Fields(engine::FieldList& f) override {
    EnemyBullet::Fields(f);
    f.Required("cloud", cloud)("Burst", &SporeShell::Burst);
  }
};

static const engine::Registered<PositionMushroom> registeredCloud;
static const engine::Registered<MushroomBullet> registeredBurst;
static const engine::Registered<CarBoss23Die> registeredBlast;
static const engine::Registered<SporeShell> registeredShell;

}  // namespace ZD
