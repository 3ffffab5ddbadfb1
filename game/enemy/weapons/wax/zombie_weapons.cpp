/*
 * Attacks of several zombies: a spit, an approach to striking distance, a tongue lash and a bug's
 * strike. The first two are timed routines that look again after a wait whether target or unit is
 * still there. Those derived from TouchingWeapon turn towards the target first, and the end of the
 * turn calls Strike. The tongue's work is split: Lash sets flags over time, and OnFrame reads them
 * to stretch or shrink the sprite and its collider.
 */
#include "game/enemy/weapons/wax/zombie_weapons.h"

#include <algorithm>

#include "engine/anim/animator.h"
#include "engine/render/sprite.h"
#include "engine/time/clock.h"
#include "game/core/pool/spawn.h"
#include "game/enemy/bullets/wax_bullets.h"
#include "game/enemy/zones/hurt_vehicle.h"
#include "game/units/ground_enemy.h"

namespace ZD {

using engine::Routine;
using engine::Seconds;

static const engine::Registered<ZombieAxitWeapon> registeredSpit;
static const engine::Registered<ZombieFatSkill> registeredFat;
static const engine::Registered<ZombieTongueWeapon> registeredTongue;
static const engine::Registered<EggBugSkill> registeredBug;

// Owner and target must both exist, so callers check the target first. Equal heights count as
// below.
static bool IsBelowTarget(const Weapon& weapon) {
  return weapon.Owner->transform.Position().y <= weapon.OwnerTarget()->transform.Position().y;
}

// --- Spitting

void ZombieAxitWeapon::Fields(engine::FieldList& f) {
  Weapon::Fields(f);
  f.Required("AxitPrefabs", AxitPrefabs)("bulletMoveCurve", bulletMoveCurve)("bouceHeights", bouceHeights);
  f.Required("Anim", Anim).Required("BaiAxit", BaiAxit)("fxDieScale", fxDieScale);
  f("SpawnAxit", &ZombieAxitWeapon::SpawnAxit);
}

Routine ZombieAxitWeapon::Spit() {
  if (!OwnerTarget()) co_return;
  Anim->Trigger(IsBelowTarget(*this) ? "AttackBack" : "AttackFront");
  co_await Seconds(0.5f);
  // The target can be gone after the half second, so it is looked up again, and the glob goes to
  // where it is now.
  if (!OwnerTarget()) co_return;
  AxitBullet& glob = Utils::Spawn(*AxitPrefabs, transform.Position());
  glob.Setup(*this, 0, transform.Position());
  glob.damage = damage;
  glob.bouceHeights = bouceHeights;
  glob.bulletSpeed = bulletSpeed;
  glob.bulletMoveCurve = bulletMoveCurve;
  glob.ShotRocket(OwnerTarget()->transform.Position());
}

void ZombieAxitWeapon::SpawnAxit() { LeavePuddle(*BaiAxit, transform.Position(), fxDieScale, damage, this); }

// --- The fat one

void ZombieFatSkill::Fields(engine::FieldList& f) {
  Weapon::Fields(f);
  f.Required("unit", unit).Required("Explose", Explose)("distaceAttack", distaceAttack).Required("Anim", Anim);
  f("ExploseDie", &ZombieFatSkill::ExploseDie);
}

Routine ZombieFatSkill::Approach() {
  if (!OwnerTarget()) co_return;
  const engine::Transform& target = OwnerTarget()->transform;
  const bool isBelow = IsBelowTarget(*this);
  // The side is chosen once: the same isBelow picks the animation later, even if the target has
  // moved by then. The target reference is not used after the first wait, when it might be stale.
  unit->MoveTo(target.Position() + target.Up() * (isBelow ? -distaceAttack : distaceAttack));
  co_await Seconds(1.3f);
  if (!unit->IsAlive()) co_return;
  unit->Stop();
  Anim->Trigger(isBelow ? "AttackBack" : "AttackFront");
  co_await Seconds(2);
  if (unit->IsAlive()) Anim->Trigger("Idle");
}

void ZombieFatSkill::ExploseDie() {
  EnemyBullet& splash = Utils::Spawn(*Explose, unit->transform.Position());
  splash.weapon = this;
  splash.damage = damage;
}

// --- Those who touch

void TouchingWeapon::Fields(engine::FieldList& f) {
  Weapon::Fields(f);
  f.Required("Anim", Anim);
}

void TouchingWeapon::Attack() {
  if (!OwnerTarget()) return;
  const float bearing = engine::AngleOf(OwnerTarget()->transform.Position() - Owner->transform.Position());
  const auto strike = [this] {
    if (Owner->IsAlive()) Strike();
  };
  // The turn takes half a second, so strike asks at its end whether the owner still lives.
  engine::TurnTo(Owner->transform, bearing + angle, 0.5f, engine::ETurn::Shortest).OnComplete({this, strike});
}

void TouchingWeapon::OnEnter(engine::Collider& other) {
  if (IsLivingVehicle(other)) HurtVehicle(&other, damage, Owner.Get());
}

// --- The tongue

static constexpr float THINNEST = 0.0001f;

void ZombieTongueWeapon::Fields(engine::FieldList& f) {
  TouchingWeapon::Fields(f);
  f.Required("luoi", luoi).Required("dameCollider", dameCollider)("speedLuoi", speedLuoi)("timeDlay", timeDlay);
  f("distanceCheck", distanceCheck)("layerRayCast", layerRayCast)("checkCollider", checkCollider);
  f("percentDameDie", percentDameDie)("exploseRadius", exploseRadius)("Layers", Layers).Required("ClounDie", ClounDie);
  f("ExploseDie", &ZombieTongueWeapon::ExploseDie);
}

void ZombieTongueWeapon::Strike() {
  const engine::Hit hit = engine::CastRay(transform.Position(), -transform.Up(), distanceCheck, layerRayCast);
  // Twice the way to the hit and a bit more: a hit at 1.5 gives 3.2. Without a hit no Lash
  // follows, and the value goes unused.
  dis = 2 * hit.distance + 0.2f;
  if (hit && checkCollider)
    Run(Lash());
  else
    Anim->Trigger("Attack");
}

// While shot is set the tongue stretches, while shotDone is set it shrinks, and with neither it
// rests. The collider is on only for the timeDlay seconds of stretching, even if the full length
// is reached sooner.
Routine ZombieTongueWeapon::Lash() {
  OnStartAttack.Raise(*this);
  dameCollider->SetEnabled(true);
  Anim->Trigger("AttackCheck");
  shot = true;
  shotDone = false;
  co_await Seconds(timeDlay);
  shot = false;
  shotDone = true;
  dameCollider->SetEnabled(false);
}

// Moves the tongue by speed and frame time. It stretches until it passes dis, while its collider
// stops growing at about half of that.
void ZombieTongueWeapon::OnFrame() {
  if (!shot && !shotDone) return;
  const float step = speedLuoi * engine::DeltaTime();
  // When no more than one step is left, Swallow finishes the way back; it also ends the lash at
  // once if the owner is dead.
  if (!Owner->IsAlive() || (shotDone && luoi->Size().y <= step))
    Swallow();
  else if (shotDone)
    Grow(-step, -step);
  else if (luoi->Size().y <= dis)
    Grow(step, dameCollider->Size().y < dis / 2 ? step : 0);
}

void ZombieTongueWeapon::Grow(float tongue, float box) {
  luoi->SetSize({luoi->Size().x, std::max(luoi->Size().y + tongue, THINNEST)});
  const float height = std::max(dameCollider->Size().y + box, THINNEST);
  dameCollider->SetSize({dameCollider->Size().x, height});
  // Half the height as offset keeps the near end of the box in place while the far end moves: a
  // height of 1.6 gives 0.8.
  dameCollider->SetOffset({0, height / 2});
}

void ZombieTongueWeapon::Swallow() {
  shot = shotDone = false;
  // Taking off the full sizes leaves THINNEST, not zero, since Grow goes no lower.
  Grow(-luoi->Size().y, -dameCollider->Size().y);
  dameCollider->SetEnabled(false);
}

void ZombieTongueWeapon::ExploseDie() {
  Utils::Spawn(*ClounDie, transform.Position());
  // The share is a plain factor: a percentDameDie of 0.5 deals half the damage to each collider
  // found.
  for (engine::Collider* hit : engine::InCircle(transform.Position(), exploseRadius, Layers))
    HurtVehicle(hit, percentDameDie * damage, Owner.Get());
}

// --- The bug

void EggBugSkill::Fields(engine::FieldList& f) {
  TouchingWeapon::Fields(f);
  f.Required("fxExplose", fxExplose)("fxScale", fxScale);
}

Routine EggBugSkill::Hatch() {
  co_await Seconds(1);
  Utils::Spawn(*fxExplose, transform.Position()).transform.SetScale(fxScale);
  Anim->Trigger("Go");
}

void EggBugSkill::Strike() { Anim->Trigger("Attack"); }

}  // namespace ZD
