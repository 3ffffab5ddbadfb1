// What comes up out of the ground, and mushrooms that count their hits.
#include <utility>

#include "engine/anim/animator.h"
#include "engine/time/routine.h"
#include "engine/time/tween.h"
#include "game/core/pool/spawn.h"
#include "game/data/tables/unit_stat_tables.h"
#include "game/enemy/ai/skills/common_weapon_skill.h"
#include "game/enemy/ai/skills/performance_skill.h"
#include "game/enemy/weapons/weapon.h"
#include "game/enemy/zones/hurt_vehicle.h"
#include "game/enemy/zones/mark.h"
#include "game/units/enemy.h"

namespace ZD {

// A tree sinks, marks where the vehicle stands, and bursts up there.
class MiniTreeSkill2ShowUp : public PerformanceSkill {
 public:
  engine::Ref<engine::Object> warning, groundEffect;
  engine::Ref<engine::Animator> Anim;
  engine::Ref<engine::Collider> colliderSkill;
  float timeWarning = 2;
  engine::Vec3 offcetWarning, offcetGround;
  float reducePercent = 2;  // of its damage, for a touch

  void Play() override {
    if (std::exchange(canShowUp, false)) Run(IEAttack());
  }
  void Fields(engine::FieldList& f) override {
    PerformanceSkill::Fields(f);
    f("warning", warning)("groundEffect", groundEffect).Required("Anim", Anim).Required("colliderSkill", colliderSkill);
    f("timeWarning", timeWarning)("offcetWarning", offcetWarning)("offcetGround", offcetGround);
    f("reducePercent", reducePercent);
  }
  void OnEnabled() override { Rest(); }
  void OnEnter(engine::Collider& other) override { HurtVehicle(&other, Damage * reducePercent, Owner.Get()); }

 private:
  engine::Routine IEAttack() {
    Anim->Trigger("GoDown");
    co_await engine::Seconds(2);
    const engine::Object* target = OwnerTarget();
    const engine::Vec3 place = (target ? *target : object).transform.Position();
    Mark warn(warning, place, 1, timeWarning);
    co_await engine::Seconds(timeWarning);
    warn.Hide();
    if (groundEffect && Owner->IsAlive()) Utils::Spawn(*groundEffect, transform.Position() + offcetGround);
    Owner->transform.SetPosition(place + offcetWarning);
    Owner->transform.SetAngle(0);
    Anim->Trigger("ShowUp");
    co_await engine::Seconds(0.2f);
    colliderSkill->SetEnabled(true);
    co_await engine::Seconds(0.5f);
    Rest();
  }
  void Rest() {
    colliderSkill->SetEnabled(false);
    canShowUp = true;
  }

  bool canShowUp = true;
};

// A worm's weapons fire once it has had the time to come up. Its body hurts who touches it.
class WormSkill : public PerformanceSkill {
 public:
  std::vector<engine::Ref<Weapon>> Weapons;
  float timeShowUp = 5;
  float reducePercent = 0.5f;  // of its damage, for a touch

  void Init(const SkillStats& stats, const GameMultiplier& multiplier) override {
    PerformanceSkill::Init(stats, multiplier);
    for (const auto& weapon : Weapons) {
      weapon->SetBulletSpeed(stats.BulletSpeed);
      weapon->damage = Damage;
    }
  }
  void Play() override { Run(IEAttack()); }
  void Go() { engine::MoveTo(Owner->transform, Owner->StartPosition, engine::AtSpeed(Owner->MoveSpeed)); }

  void Fields(engine::FieldList& f) override {
    PerformanceSkill::Fields(f);
    f("Weapons", Weapons)("timeShowUp", timeShowUp)("reducePercent", reducePercent)("Go", &WormSkill::Go);
  }
  void OnEnter(engine::Collider& other) override { HurtVehicle(&other, Damage * reducePercent, Owner.Get()); }

 private:
  engine::Routine IEAttack() {
    co_await engine::Seconds(timeShowUp);
    for (const auto& weapon : Weapons) weapon->Shot();
  }
};

// Its owner falls after so many hits, however weak they are. It hears them by a collider tagged DamageObstacle.
class MushroomSkill : public CommonWeaponSkill {
 public:
  int HitCheck = 0;
  engine::LayerMask LayerCheck;

  void Fields(engine::FieldList& f) override {
    CommonWeaponSkill::Fields(f);
    f("HitCheck", HitCheck)("LayerCheck", LayerCheck);
  }
  void OnEnabled() override { totalHitCheck = 0; }
  void OnEnter(engine::Collider& other) override {
    if (!LayerCheck.Has(other.object.Layer())) return;
    TakeHit();
    if (++totalHitCheck >= HitCheck) Owner->Die();
  }

 protected:
  virtual void TakeHit() {
    Owner->TakeDamage(0, true);
    Anim->Play("MushroomTakeDame");
  }

 private:
  int totalHitCheck = 0;
};

// The same, and it answers each hit with its second weapon; it attacks with its third. Each hit lights one more fuse.
class BigMushroomSkill : public MushroomSkill {
 public:
  float timeWaitMushroomExplose = 15, timeSubtraction = 1;

  void Play() override {
    if (Owner->IsAlive()) Weapons.at(2)->Shot();
  }
  void Fields(engine::FieldList& f) override {
    MushroomSkill::Fields(f);
    f("timeWaitMushroomExplose", timeWaitMushroomExplose)("timeSubtraction", timeSubtraction);
  }
  void OnEnabled() override {
    MushroomSkill::OnEnabled();
    fuse = timeWaitMushroomExplose;
  }

 protected:
  void TakeHit() override {
    Anim->Play("TakeDame");
    Weapons.at(1)->Shot();
    fuse -= timeSubtraction;
    Run(CountDown());
  }

 private:
  engine::Routine CountDown() {
    for (; fuse >= 0; --fuse) co_await engine::Seconds(1.5f);
    Owner->Die();
  }

  float fuse = 0;
};

static const engine::Registered<MiniTreeSkill2ShowUp> registeredTree;
static const engine::Registered<WormSkill> registeredWorm;
static const engine::Registered<MushroomSkill> registeredMushroom;
static const engine::Registered<BigMushroomSkill> registeredBigMushroom;

}  // namespace ZD
