/*
 * Hurts the player's vehicle with bursts, hops and glides, some of them poisonous. The box draws
 * one of three outcomes when it is told that it has dropped, the bomb bursts at the end of its
 * jump, and the slow flyer hurts on contact. All three pass their damage through HurtIfVehicle,
 * which decides who is hurt and whether poison goes with it.
 */
#include "game/enemy/bullets/poison_bullets.h"

#include "engine/anim/animator.h"
#include "engine/physics/collider.h"
#include "engine/physics/query.h"
#include "engine/time/random.h"
#include "game/core/pool/spawn.h"
#include "game/enemy/bullets/glide.h"
#include "game/enemy/weapons/weapon.h"
#include "game/units/battle_targets.h"
#include "game/vehicle/base_tank.h"

namespace ZD {

static const engine::Registered<BoxClower> registeredBox;
static const engine::Registered<BulletPositionMB26> registeredBomb;
static const engine::Registered<BulletFlySlow> registeredFlyer;

// A tank takes the damage together with the poison flag. Another unit is hurt only if it is the
// current vehicle, and then without poison; everyone else, and null, is passed over.
static void HurtIfVehicle(GameUnit* unit, float damage, GameUnit* source, bool poisons) {
  if (auto* tank = dynamic_cast<BaseTank*>(unit))
    tank->TakeDamagePoision(damage, source, poisons);
  else if (unit && BattleTargets::Current().Vehicle == unit)
    unit->TakeDamage(damage, source);
}

void BoxClower::Fields(engine::FieldList& f) {
  EnemyBullet::Fields(f);
  f.Required("Percent", Percent).Required("Anim", Anim)("timeDelayExlose", timeDelayExlose);
  f.Required("fxExplosion", fxExplosion).Required("fxPosition", fxPosition);
  f("fxExplosionOffset", fxExplosionOffset)("scaleFX", scaleFX)("DamageRadius", DamageRadius)("Layers", Layers);
  f.Required("positionPrefab", positionPrefab)("PercentDamePosition", PercentDamePosition)("OnExplode", OnExplode);
  f("DropToGround", &BoxClower::DropToGround);
}

// A negative draw becomes 0, the plain burst.
int BoxClower::RandomBox() const {
  return std::max(0, engine::RandomByWeight(std::vector<float>(Percent.begin(), Percent.end())));
}

// Outcome 0 is the plain burst, 1 the burst with a puddle and 2 the dud, and they trigger Open1,
// Open2 and Open3. A fourth weight could draw 3, for which the box does nothing and stays.
void BoxClower::DropToGround() {
  constexpr int PUDDLE = 1, DUD = 2;
  const int randomSkill = RandomBox();
  if (randomSkill > DUD) return;
  Anim->Trigger("Open" + std::to_string(randomSkill + 1));
  Run(randomSkill == DUD ? Fizzle() : Burst(randomSkill == PUDDLE));
}

engine::Routine BoxClower::Fizzle() {
  co_await engine::Seconds(2);
  Despawn();
}

// With a damage of 10 and a share of 0.5, the puddle outcome hurts for 5 in the burst and hands
// the same 5 to the puddle. OnExplode is raised for each collider found, even one that takes no
// damage, and not at all when the circle is empty.
engine::Routine BoxClower::Burst(bool position) {
  co_await engine::Seconds(timeDelayExlose);
  Utils::Spawn(position ? *fxPosition : *fxExplosion, transform.ToWorld(fxExplosionOffset)).transform.SetScale(scaleFX);
  const float strength = position ? damage * PercentDamePosition : damage;
  for (const engine::Collider* struck : engine::InCircle(transform.Position(), DamageRadius, Layers)) {
    HurtIfVehicle(struck->Get<GameUnit>(), strength, Shooter(), position);
    OnExplode.Raise();
  }
  if (position) {
    EnemyBullet& puddle = Utils::Spawn(*positionPrefab, transform.Position());
    // The puddle outlives the box, so it gets the weapon and the reduced damage before the box
    // despawns.
    puddle.weapon = weapon;
    puddle.damage = strength;
  }
  Despawn();
}

void BulletPositionMB26::Fields(engine::FieldList& f) {
  EnemyBullet::Fields(f);
  f.Required("Baidoc", Baidoc)("DamageRadius", DamageRadius)("Layers", Layers);
}

// The burst hangs on the end of the jump, so randomDuration is also the time until it hurts.
void BulletPositionMB26::Fly(const engine::Vec3& posJump, float powerJump, float randomDuration,
                             const engine::Curve& CurveJump) {
  const auto explode = [this] { Explode(); };
  engine::JumpTo(transform, posJump, powerJump, randomDuration).Ease(CurveJump).OnComplete({this, explode});
}

// What it leaves is spawned whether or not anyone is struck, and a tank in the circle gets the
// poison flag every time.
void BulletPositionMB26::Explode() {
  Utils::Spawn(*Baidoc, transform.Position());
  for (const engine::Collider* struck : engine::InCircle(transform.Position(), DamageRadius, Layers, &object))
    HurtIfVehicle(struck->Get<GameUnit>(), damage, Shooter(), true);
  Despawn();
}

void BulletFlySlow::Fly(const engine::Vec3& endPos, float speed, const engine::Curve& animationCurve) {
  Glide(*this, endPos - transform.Position(), speed, animationCurve);
}

// Units that enemy bullets can't hurt, and dead ones, are left alone. The point of impact is
// stored before the damage is dealt, and the flyer never poisons.
void BulletFlySlow::Hit(GameUnit& unit) {
  if (!unit.TakeDamageByEnemyBullet || !unit.IsAlive()) return;
  PositionImpact = collider->ClosestPoint(unit.transform.Position());
  HurtIfVehicle(&unit, damage, Shooter(), false);
}

}  // namespace ZD
