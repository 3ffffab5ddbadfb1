// The two ends of a bulb: it bursts by itself, or it is shot first.
#include "engine/anim/animator.h"
#include "engine/audio/sound.h"
#include "engine/physics/collider.h"
#include "engine/physics/query.h"
#include "game/core/pool/spawn.h"
#include "game/enemy/bullets/thorn_bullets.h"
#include "game/enemy/weapons/weapon.h"
#include "game/enemy/zones/hurt_vehicle.h"

namespace ZD {

// It swells, bursts on the nearest unit, and is gone.
class DomsSkill : public Weapon {
 public:
  float timeExlose = 4;
  engine::Ref<engine::Animator> Anim;
  engine::Ref<engine::Object> warning;
  engine::Ref<engine::Object> fxBigFire;  // without it the burst is harmless
  float rotateBigFx = 0, damageRadiusBigFX = 0;
  engine::Vec3 scaleBigFx{1, 1, 1};
  engine::Vec2 offsetBigFx;
  engine::Asset<engine::Sound> soundExplosion;
  engine::LayerMask layerTakeDamage;
  bool useSkill = false;  // it has burst in this life

  void Attack() override {
    useSkill = false;
    Run(Explose());
  }
  void Fields(engine::FieldList& f) override {
    Weapon::Fields(f);
    f("timeExlose", timeExlose).Required("Anim", Anim).Required("warning", warning)("fxBigFire", fxBigFire);
    f("rotateBigFx", rotateBigFx)("scaleBigFx", scaleBigFx)("offsetBigFx", offsetBigFx);
    f("soundExplosion", soundExplosion)("damageRadiusBigFX", damageRadiusBigFX)("layerTakeDamage", layerTakeDamage);
  }
  void OnEnabled() override { useSkill = false; }
  void OnDisabled() override {
    Weapon::OnDisabled();
    if (warning) warning->SetActive(false);
  }

 private:
  engine::Routine Explose() {
    Anim->Trigger("Explose");
    warning->SetActive(true);
    co_await engine::Seconds(timeExlose);
    useSkill = true;
    SpawnFxFireBig(transform.ToWorld(offsetBigFx));
    co_await engine::Seconds(0.2f);
    Owner->Die();
  }
  void SpawnFxFireBig(engine::Vec3 point) {
    if (!fxBigFire) return;
    Utils::Spawn(*fxBigFire, point, rotateBigFx).transform.SetLocalScale(scaleBigFx);
    Run(IEAttack(damageRadiusBigFX, point));
    if (soundExplosion) engine::PlayOnce(soundExplosion);
  }
  engine::Routine IEAttack(float radius, engine::Vec2 point) {
    co_await engine::NextFrame();
    const engine::Collider* struck = engine::FirstInCircle(point, radius, layerTakeDamage, &object);
    GameUnit* unit = struck ? struck->object.Get<GameUnit>() : nullptr;
    if (unit && IsLivingVehicle(*struck))
      unit->TakeDamage(damage, Owner.Get());
    else if (unit)
      unit->TakeDamage(damage, true);
  }
};

// A thorn weaves off, away from the vehicle.
class DomsDieSkill : public Weapon {
 public:
  engine::Ref<DomsSkill> skill;
  float sinStep = 2, sinDistance = 2;

  void Attack() override {
    if (skill->useSkill || !OwnerTarget()) return;
    const engine::Vec2 away = Owner->transform.Position() - OwnerTarget()->transform.Position();
    BulletThornGate::Send(*this, away, sinStep, sinDistance);
  }
  void Fields(engine::FieldList& f) override {
    Weapon::Fields(f);
    f.Required("skill", skill)("sinStep", sinStep)("sinDistance", sinDistance);
  }
};

static const engine::Registered<DomsSkill> registeredBurst;
static const engine::Registered<DomsDieSkill> registeredThorn;

}  // namespace ZD
