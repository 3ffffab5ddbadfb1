// The two ends of a bulb: it bursts by itself, or it is shot first.
#include "engine/anim/animator.h"
#include "engine/physics/collider.h"
#include "engine/physics/query.h"
#include "game/enemy/bullets/fire_bursts.h"
#include "game/enemy/bullets/thorn_bullets.h"
#include "game/enemy/weapons/weapon.h"
#include "game/enemy/zones/hurt_vehicle.h"
#include "game/units/game_unit.h"

namespace ZD {

// It swells, bursts on the nearest unit, and is gone.
class DomsSkill : public Weapon {
 public:
  float timeExlose = 4;
  engine::Ref<engine::Animator> Anim;
  engine::Ref<engine::Object> warning;
  BigFire fire;
  engine::Vec2 offsetBigFx;
  // DomsDieSkill reads this to tell a bulb that burst by itself from one that was shot first.
  bool useSkill = false;  // it has burst in this life

  void Attack() override {
    useSkill = false;
    Run(Explose());
  }
  void Fields(engine::FieldList& f) override {
    Weapon::Fields(f);
    f("timeExlose", timeExlose).Required("Anim", Anim).Required("warning", warning)("offsetBigFx", offsetBigFx);
    fire.Fields(f);
  }
  void OnEnabled() override { useSkill = false; }
  void OnDisabled() override {
    Weapon::OnDisabled();
    // A bulb that is shot while it swells never gets to the end of Explose, so the warning is put
    // out here.
    if (warning) warning->SetActive(false);
  }

 private:
  engine::Routine Explose() {
    Anim->Trigger("Explose");
    warning->SetActive(true);
    co_await engine::Seconds(timeExlose);
    // Set before the owner dies, so that a thorn attack made on that death is left out.
    useSkill = true;
    const engine::Vec2 place = transform.ToWorld(offsetBigFx);
    // The blow runs beside this routine and lands a frame later. The 0.2 seconds below let it land
    // before the owner dies.
    if (fire.Show(place)) Run(IEAttack(fire.damageRadiusBigFX, place));
    co_await engine::Seconds(0.2f);
    Owner->Die();
  }
  engine::Routine IEAttack(float radius, engine::Vec2 point) {
    co_await engine::NextFrame();
    // One collider is struck at most. If it has no GameUnit on its object, nobody is hurt.
    const engine::Collider* struck = engine::FirstInCircle(point, radius, fire.layerTakeDamage, &object);
    GameUnit* unit = struck ? struck->object.Get<GameUnit>() : nullptr;
    // The vehicle is told who hurt it; other units take the damage without an owner.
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
    // No thorn after a burst, and none without a target to fly away from.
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
