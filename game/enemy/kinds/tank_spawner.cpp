/*
 * Lets enemies out in timed waves, and turns a run of hits on a unit into one extra blow. For a
 * wave the spawner leaves its parent, counts what it brings against two limits, and goes back to
 * its seat afterwards. The damage effect listens to its owner's hits and keeps them in a queue,
 * whose length sets the glow. A full queue is struck back at the owner as one sum, while a pause
 * in the hits lets it empty step by step.
 */
#include "game/enemy/kinds/tank_spawner.h"

#include <numeric>

#include "engine/render/sprite.h"
#include "game/core/pool/spawn.h"
#include "game/effects/base_effect.h"
#include "game/enemy/weapons/weapon.h"
#include "game/units/enemy.h"

namespace ZD {

// What the skill of such an enemy holds: it fires nothing, for its attack is the wave.
class TankSpawnerWeapon : public Weapon {};

static const engine::Registered<TankSpawnerWeapon> registeredWeapon;
static const engine::Registered<RenderEnemyAndSpawner> registeredSpawner;
static const engine::Registered<TankSpawnerTakeDamageEffect> registeredEffect;

// --- Waves

void RenderEnemyAndSpawner::Fields(engine::FieldList& f) {
  f.Required("Owner", Owner).Required("ParentTran", ParentTran)("Prefab", Prefab)("PrefabSetupEnemy", PrefabSetupEnemy);
  f("NumEnemiesOn1Way", NumEnemiesOn1Way)("TimeBetween", TimeBetween)("OffsetPosRender", OffsetPosRender);
  f("TotalAllEnemy", TotalAllEnemy)("TotalMaxEnemyInMap", TotalMaxEnemyInMap)("thisIsStaticAll", thisIsStaticAll);
  f("Play", &RenderEnemyAndSpawner::Play)("SpawnerCrep", &RenderEnemyAndSpawner::SpawnerCrep);
  f("DespawnEnemy", &RenderEnemyAndSpawner::DespawnEnemy);
}

// The radius is copied here so that a wave can still hand it on when the owner is gone.
void RenderEnemyAndSpawner::OnEnabled() {
  SumEnemy = SumEnemyInMap = 0;
  if (Owner) HoldRegionRadius = Owner->HoldRegionRadius;
}

void RenderEnemyAndSpawner::Play() {
  if (!object.IsActiveInScene()) return;
  // The seat is noted only when leaving the parent. On a second Play during a wave the local
  // position is no longer relative to that parent and would spoil it.
  if (!std::exchange(isDetached, true)) seat = transform.LocalPosition();
  object.SetParent(nullptr);
  SpawnerCrep();
}

// Called at the end of a wave and on disabling; the flag lets only the first call after a Play
// act. With the parent gone there is no seat to return to, so the spawner destroys itself.
void RenderEnemyAndSpawner::Attach() {
  if (!std::exchange(isDetached, false) || object.IsDestroyed()) return;
  if (!ParentTran) return object.Destroy();
  object.SetParent(ParentTran.Get());
  transform.SetLocalPosition(seat);
}

engine::Routine RenderEnemyAndSpawner::Wave() {
  for (int i = 0; i < NumEnemiesOn1Way; ++i) {
    co_await engine::Seconds(TimeBetween);
    // A turn that meets a limit is lost, not put off. With 18 of 20 on the map and no deaths, a
    // wave of 5 brings 2 and still takes its full time.
    if (SumEnemyInMap >= TotalMaxEnemyInMap || SumEnemy >= TotalAllEnemy) continue;
    Spawn1Enemy();
    ++SumEnemy;
    ++SumEnemyInMap;
  }
  co_await engine::NextFrame();
  Attach();
}

void RenderEnemyAndSpawner::Spawn1Enemy() {
  if (!Prefab) return;
  const engine::Vec2 place = transform.Position() + OffsetPosRender;
  Enemy& enemy = Utils::Spawn(*Prefab, place);
  const engine::Vec2 half = enemy.PatrolBox.Size() / 2;
  enemy.HoldRegionRadius = HoldRegionRadius;
  // The box keeps the size it has on the enemy but is centred on the place of birth: 6 by 4 at
  // (10, 2) runs from (7, 0) to (13, 4).
  enemy.PatrolBox = {place - half, place + half};
  if (thisIsStaticAll) {
    enemy.StopRoutines();
    enemy.StopAttack();
    enemy.Pause();
  }
  enemy.OnDie.Add(this, &RenderEnemyAndSpawner::OnEnemyDie);
}

// Stopping at zero matters when enemies counted before OnEnabled cleared the sums die after it.
void RenderEnemyAndSpawner::OnEnemyDie() { SumEnemyInMap = std::max(SumEnemyInMap - 1, 0); }

void RenderEnemyAndSpawner::DespawnEnemy() {
  if (PrefabSetupEnemy) Utils::Despawn(PrefabSetupEnemy->object);
}

// --- Heat

constexpr float LEAST_DAMAGE = 2;  // up to this a hit doesn't count

void TankSpawnerTakeDamageEffect::Fields(engine::FieldList& f) {
  f.Required("Owner", Owner).Required("lightnessRenderer", lightnessRenderer)("hitCheck", hitCheck);
  f("timeBeforeReturn", timeBeforeReturn)("maxTimeRecord", maxTimeRecord)("exploseFx", exploseFx)("scaleFx", scaleFx);
}

void TankSpawnerTakeDamageEffect::OnTaken(const engine::Component& /*original*/) {
  cacheDamage.clear();
  ShowHeat();
}

void TankSpawnerTakeDamageEffect::OnStarted() {
  Owner->OnTakeDamage.Add(this, &TankSpawnerTakeDamageEffect::OnTakeDamage);
  ShowHeat();
}

void TankSpawnerTakeDamageEffect::OnTakeDamage(float damage, GameUnit& /*unit*/) {
  removeHitCoroutine.Stop();
  // Blast hurts the owner itself, and without the flag that blow could count as the first hit of
  // the next run.
  if (damage <= LEAST_DAMAGE || isBlasting) return;
  cacheDamage.push_back(damage);
  if (std::ssize(cacheDamage) == hitCheck) return Blast();
  ShowHeat();
  removeHitCoroutine = Run(CoolDown());
}

void TankSpawnerTakeDamageEffect::Blast() {
  const float sum = std::accumulate(cacheDamage.begin(), cacheDamage.end(), 0.0f);
  // The queue is emptied before the blow, so the glow is out and the next run starts from nothing
  // even if the owner is already dead.
  cacheDamage.clear();
  ShowHeat();
  if (!Owner->IsAlive()) return;
  if (exploseFx) {
    AnimationEffect& burst = Utils::Spawn(*exploseFx, transform.Position());
    burst.transform.SetLocalScale(scaleFx);
    burst.Play(transform.Position());
  }
  isBlasting = true;
  Owner->ReceiveCritDamage();
  Owner->TakeDamage(sum, true);
  isBlasting = false;
}

engine::Routine TankSpawnerTakeDamageEffect::CoolDown() {
  co_await engine::Seconds(timeBeforeReturn);
  while (!cacheDamage.empty()) {
    // By default 3 / 30 = 0.1 seconds for each hit, oldest first, so 20 hits are gone 2 seconds
    // after cooling begins.
    co_await engine::Seconds(maxTimeRecord / static_cast<float>(hitCheck));
    cacheDamage.pop_front();
    ShowHeat();
  }
}

void TankSpawnerTakeDamageEffect::ShowHeat() {
  // The share of hits collected becomes the opacity: 15 of 30 gives 0.5.
  lightnessRenderer->color = {1, 1, 1, static_cast<float>(cacheDamage.size()) / static_cast<float>(hitCheck)};
}

}  // namespace ZD
