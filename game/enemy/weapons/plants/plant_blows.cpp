// Weapons that hurt by the touch of a collider on their own object.
#include <utility>

#include "engine/anim/animator.h"
#include "engine/time/routine.h"
#include "engine/time/tween.h"
#include "game/battle/props/arena_scripts.h"
#include "game/enemy/weapons/weapon.h"
#include "game/enemy/zones/hurt_vehicle.h"
#include "game/enemy/zones/mark.h"
#include "game/units/ground_enemy.h"

namespace ZD {

// Its collider is on for the moment of a blow.
class BlowWeapon : public Weapon {
 public:
  engine::Ref<engine::Animator> Anim;
  engine::Ref<engine::Collider> colliderDame;

  void Fields(engine::FieldList& f) override {
    Weapon::Fields(f);
    // The name comes from a virtual method, because MiniTreeSkill1Dap stores the same field under
    // another one.
    f.Required("Anim", Anim).Required(ColliderName(), colliderDame);
  }
  // A blow that was cut short may have left the collider on, and then a mere touch would hurt.
  void OnEnabled() override { colliderDame->SetEnabled(false); }
  void OnEnter(engine::Collider& other) override { HurtVehicle(&other, damage, Owner.Get()); }

 protected:
  virtual const char* ColliderName() const { return "colliderDame"; }
  float AngleToTarget() const {  // from 0 to 360
    // Without a target the angle is 0, which the attacks below take as a target to the right.
    if (!OwnerTarget()) return 0;
    return engine::Angle360(engine::AngleOf(OwnerTarget()->transform.Position() - Owner->transform.Position()));
  }
  // The second time is a length and not a moment: after 0.43 and lasting 0.2, the collider goes
  // off at 0.63 seconds.
  engine::Routine Strike(float after, float lasting) {
    co_await engine::Seconds(after);
    colliderDame->SetEnabled(true);
    co_await engine::Seconds(lasting);
    colliderDame->SetEnabled(false);
  }
};

// A stamp to the left or to the right.
class MiniTreeSkill1Dap : public BlowWeapon {
 public:
  void Attack() override {
    const float angleCan = AngleToTarget();
    // A target at 135 degrees is on the left. Exactly 90 still counts as left, and exactly 270 as
    // right.
    Anim->Trigger(angleCan >= 90 && angleCan < 270 ? "AttackLeft" : "AttackRight");
    Run(Strike(0.43f, 0.2f));
  }

 protected:
  const char* ColliderName() const override { return "colider"; }
};

// A bite to one of four sides, along its right axis.
class PlantZombieSkill : public BlowWeapon {
 public:
  // Despite its name, timeTurnOffCollider is how long the collider stays on, counted from when it
  // was turned on.
  float timeTurnOnCollider = 0, timeTurnOffCollider = 0;
  bool isPlant = true;  // else it doesn't turn

  void Attack() override {
    constexpr const char* SIDES[] = {"AttackRight", "AttackBack", "AttackLeft", "AttackFront"};
    // Adding 45 centres each quarter on its side. At 100 degrees, 145 / 90 gives side 1; at 350,
    // 395 / 90 gives 4, which wraps round to side 0, the right.
    const int side = static_cast<int>((AngleToTarget() + 45) / 90) % 4;
    // Side 1 turns it to 90 and side 3 to 270, so the right axis points at the chosen side.
    if (isPlant) transform.SetAngle(90.f * static_cast<float>(side));
    Anim->Trigger(isPlant ? SIDES[side] : "Attack");
    Run(Strike(timeTurnOnCollider, timeTurnOffCollider));
  }
  void Fields(engine::FieldList& f) override {
    BlowWeapon::Fields(f);
    f("timeTurnOnCollider", timeTurnOnCollider)("timeTurnOffCollider", timeTurnOffCollider)("isPlant", isPlant);
  }
};

// A worm marks where the vehicle stands, comes up there and bites. It can be hit only while it is up.
class WormWeapon : public BlowWeapon {
 public:
  engine::Ref<engine::Object> warning;
  float timeWarning = 2, timeShow = 5;
  engine::Ref<WormMoveDownGround> trails;
  engine::Ref<engine::Collider> colliderOwner, colliderSkill;
  engine::Ref<GroundEnemy> unit;

  void Attack() override {
    // The flag is taken at once, so further attacks do nothing until GoDown gives it back.
    if (std::exchange(canShowUp, false)) Run(Surface());
  }
  void Fields(engine::FieldList& f) override {
    BlowWeapon::Fields(f);
    f("warning", warning)("timeWarning", timeWarning)("timeShow", timeShow).Required("trails", trails);
    f.Required("colliderOwner", colliderOwner).Required("colliderSkill", colliderSkill).Required("unit", unit);
  }
  void OnEnabled() override {
    BlowWeapon::OnEnabled();
    colliderOwner->SetEnabled(false);
    colliderSkill->SetEnabled(false);
    trails->SetEnabled(true);
    // The flag is still down if the worm was disabled in the middle of an attack. GoDown didn't
    // finish then, so its turning is given back here.
    if (!std::exchange(canShowUp, true)) unit->SetEnableRotation(true);
  }

 private:
  // With the default times it comes up after 4 seconds, can be hit from 4.2, bites until 4.7,
  // stays up until 9.7 and is ready again at 11.7.
  engine::Routine Surface() {
    trails->SetEnabled(false);
    colliderSkill->SetEnabled(false);
    co_await engine::Seconds(2);
    const engine::Object* target = OwnerTarget();
    // The place is settled before the warning shows, so the vehicle has timeWarning to drive away.
    // Without a target the worm comes up where its weapon is.
    const engine::Vec3 place = (target ? *target : object).transform.Position();
    Mark mark(warning, place, 1, timeWarning);
    co_await engine::Seconds(timeWarning);
    mark.Hide();
    ShowUp(place);
    co_await engine::Seconds(0.2f);
    colliderOwner->SetEnabled(true);
    colliderSkill->SetEnabled(true);
    // Awaited, so the idle animation starts after the bite is over.
    co_await Strike(0, 0.5f);
    Anim->Trigger("IdleUp");
    co_await engine::Seconds(timeShow);
    co_await GoDown();
  }
  void ShowUp(engine::Vec3 place) {
    // A tween still running would pull the worm off the place set below.
    engine::KillTweens(unit->object);  // its way home
    unit->transform.SetPosition(place);
    unit->transform.SetAngle(0);
    unit->SetEnableRotation(false);
    Anim->Trigger("ShowUp");
    trails->SetEnabled(true);
    unit->Pause();
  }
  engine::Routine GoDown() {
    Anim->Trigger("Idle");
    co_await engine::Seconds(1.5f);
    colliderOwner->SetEnabled(false);
    co_await engine::Seconds(0.5f);
    unit->Resume();
    unit->SetEnableRotation(true);
    // Comes last, so that a new attack can't start while this one is still going down.
    canShowUp = true;
  }

  bool canShowUp = true;
};

// Its owner bursts when the vehicle touches it. An attack leaves a bullet where it stands.
class MushroomWeapon : public Weapon {
 public:
  void Attack() override { SpawnBullet(transform.Position()); }
  void OnEnter(engine::Collider& other) override {
    // The touch itself costs the vehicle nothing here; what follows is up to the owner's death.
    if (IsLivingVehicle(other) && Owner) Owner->Die();
  }
};

// A car that breaks on the vehicle. One that has missed it becomes a wreck in the way.
class CarBoss23Skill : public Weapon {
 public:
  engine::Ref<engine::Collider> colliderDame, colliderBlock;

  void IETurnOnBlock() { Run(BecomeWreck()); }
  void Explosion() { SpawnBullet(transform.Position()); }

  void Fields(engine::FieldList& f) override {
    Weapon::Fields(f);
    f.Required("colliderDame", colliderDame)("colliderBlock", colliderBlock);
    f("IETurnOnBlock", &CarBoss23Skill::IETurnOnBlock)("Explosion", &CarBoss23Skill::Explosion);
  }
  // An enabled car starts out as one that hurts, even if it was a wreck before.
  void OnEnabled() override { Block(false); }
  void OnEnter(engine::Collider& other) override {
    if (!IsLivingVehicle(other)) return;
    HurtVehicle(&other, damage, Owner.Get());
    // After the damage, which still names the owner as its source.
    if (Owner) Owner->Die();
  }

 private:
  // For one more second the car can still break on the vehicle, and then it just blocks.
  engine::Routine BecomeWreck() {
    co_await engine::Seconds(1);
    Block(true);
  }
  // The two colliders swap: while one is on, the other is off. A car without a blocking collider
  // simply stops hurting.
  void Block(bool on) {
    colliderDame->SetEnabled(!on);
    if (colliderBlock) colliderBlock->SetEnabled(on);
  }
};

static const engine::Registered<MiniTreeSkill1Dap> registeredStamp;
static const engine::Registered<PlantZombieSkill> registeredBite;
static const engine::Registered<WormWeapon> registeredWorm;
static const engine::Registered<MushroomWeapon> registeredMushroom;
static const engine::Registered<CarBoss23Skill> registeredCar;

}  // namespace ZD
