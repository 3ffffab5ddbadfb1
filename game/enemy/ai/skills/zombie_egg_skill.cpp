/*
 * A throw and a clutch keep each other out with two flags. IEAttack waits for canSpawn and holds
 * attackDone false while it throws; a strong hit takes canSpawn, and IESpawn waits for attackDone
 * before it lets the bugs out. A hit during a throw is thus not lost, only put off, and a Play
 * during a clutch waits until its delay is over. OnEnabled sets both flags, since a routine that
 * was cut off would leave one of them false for good.
 */
#include "game/enemy/ai/skills/zombie_egg_skill.h"

#include <utility>

#include "engine/anim/animator.h"
#include "engine/time/random.h"
#include "game/enemy/bullets/glide.h"
#include "game/enemy/bullets/skill_bullet.h"
#include "game/enemy/zones/hurt_vehicle.h"
#include "game/units/ground_enemy.h"

namespace ZD {

using engine::Seconds;
using engine::Vec2;

static const engine::Registered<ZombieEggSkill> registered;

void ZombieEggSkill::Fields(engine::FieldList& f) {
  PerformanceSkill::Fields(f);
  f.Required("unitMain", unitMain).Required("Anim", Anim).Required("EnemyBullet", enemyBullet);
  f.Required("pointUp", pointUp).Required("pointDown", pointDown).Required("EggBug", EggBug);
  f("distanceShoot", distanceShoot)("speedbullet", speedbullet)("curve", curve)("numbEgg", numbEgg);
  f("minDistance", minDistance)("maxDistance", maxDistance)("layerCheck", layerCheck)("timeDelaySpawn", timeDelaySpawn);
}

void ZombieEggSkill::OnStarted() { Owner->OnTakeDamage.Add(this, &ZombieEggSkill::OnTakeDame); }

void ZombieEggSkill::OnEnter(engine::Collider& other) {
  if (IsLivingVehicle(other)) HurtVehicle(&other, Damage, Owner.Get());
}

// --- The throw

engine::Routine ZombieEggSkill::IEAttack() {
  co_await engine::Until([this] { return canSpawn; });
  // Asked after the wait, as the target may go in the meantime. It must leave before attackDone is
  // cleared, or no clutch could ever start.
  if (!OwnerTarget()) co_return;
  attackDone = false;
  const Vec2 direction = Vec2(OwnerTarget()->transform.Position() - Owner->transform.Position()).Normalized();
  const bool isBelow = engine::Angle360(engine::AngleOf(direction)) >= 180;
  Anim->Trigger(isBelow ? "AttackFront" : "AttackBack");
  // The direction was taken before this wait, so a target that moves is thrown at where it was;
  // the muzzle is read after it.
  co_await Seconds(0.4f);
  Throw((isBelow ? pointUp : pointDown)->transform.Position(), direction);
  co_await Seconds(2);
  attackDone = true;
}

// Takes the bullet away when its thrower is dead or gone. The parameters live in the routine, so
// the lambda may refer to thrower across the waits.
static engine::Routine EndWith(engine::LifeRef<Enemy> thrower, engine::Ref<Bullet> bullet) {
  co_await engine::Until([&thrower] { return !thrower || !thrower->IsAlive(); });
  bullet->Despawn();
}

void ZombieEggSkill::Throw(const engine::Vec3& muzzle, Vec2 direction) {
  EnemyBullet& bullet = SpawnSkillBullet(*this, *enemyBullet, muzzle, engine::AngleOf(direction));
  Glide(bullet, direction * distanceShoot, speedbullet, curve);
  // Runs on the bullet and not on this skill, because it has to go on when the thrower is no more.
  bullet.Run(EndWith(Owner.Get(), &bullet));
}

// --- The clutch

void ZombieEggSkill::OnTakeDame(float damage, GameUnit& hurt) {
  // The exchange comes last, so canSpawn is used up only by a hit that counts, and further hits
  // during the clutch start nothing.
  if (damage > 2 && object.IsActiveInScene() && hurt.IsAlive() && std::exchange(canSpawn, false)) Run(IESpawn());
}

engine::Routine ZombieEggSkill::IESpawn() {
  co_await engine::Until([this] { return attackDone; });
  unitMain->Stop();
  Anim->Trigger("PreEggFly");
  co_await Seconds(1.2f);
  for (int i = 0; i < numbEgg; ++i) {
    const Vec2 nest = AnyNest();
    SendOff(Utils::Spawn(*EggBug, nest), nest, Owner->PatrolBox, Owner->HoldRegionRadius);
  }
  // This holds back throws too, as they wait for canSpawn.
  co_await Seconds(timeDelaySpawn);
  canSpawn = true;
}

Vec2 ZombieEggSkill::AnyNest() const {
  const Vec2 here = transform.Position(), direction = engine::Direction(engine::RandomFloat(0, 360));
  const float distance = engine::RandomFloat(minDistance, maxDistance);
  const engine::Hit wall = engine::CastRay(here, direction, distance, layerCheck);
  // Keeps a quarter of a unit off the wall: with one at 0.8 on a way of 1 the nest lies at 0.55.
  return here + direction * (wall ? wall.distance - 0.25f : distance);
}

}  // namespace ZD
