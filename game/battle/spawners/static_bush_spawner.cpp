/*
 * Keeps a single enemy switching between two places, out at the bush and hidden far away, on a
 * clock that restarts with each switch. Spawn places him and brings him out; from then on OnFrame
 * counts the time and calls Pop, which moves the enemy through PutEnemy, shakes the bush and
 * shifts the optional head. PutEnemy alone sets the flag hide and restarts the clock, and death
 * and disabling go through it too.
 */
#include "game/battle/spawners/static_bush_spawner.h"

#include "engine/anim/animator.h"
#include "engine/time/clock.h"
#include "game/core/pool/spawn.h"
#include "game/units/enemy.h"
#include "game/units/static_mover.h"

namespace ZD {

static const engine::Registered<HeadObject> registeredHead;
static const engine::Registered<StaticBushSpawner> registered;

static constexpr engine::Vec3 OUT_OF_PLAY{1000, 1000};

void HeadObject::Fields(engine::FieldList& f) {
  f("anim", anim)("wiggleTrigger", wiggleTrigger)("stayHigh", stayHigh)("outHigh", outHigh);
}

void HeadObject::Wiggle() {
  if (anim) anim->Trigger(wiggleTrigger);
}

void StaticBushSpawner::Fields(engine::FieldList& f) {
  CampaignEnemySpawner::Fields(f);
  f.Required("currentBushAnim", currentBushAnim);
  f.Required("wiggleTrigger", wiggleTrigger);
  f("headObj", headObj)("timeHide", timeHide)("timeOut", timeOut);
}

void StaticBushSpawner::OnStarted() {
  CampaignEnemySpawner::OnStarted();
  MaxEnemiesInMap = 1;
  if (headObj)
    head = Utils::Spawn(*headObj, transform.Position() + engine::Vec3(transform.Up() * headObj->stayHigh), 0, &object);
}

Enemy& StaticBushSpawner::Spawn(const WaveData& wave) {
  savePos = transform.Position() + wave.StartOffset;
  Enemy& enemy = Place(*wave.Prefab, savePos, wave.StartRotation, wave.Scale);
  enemy.HoldRegionRadius = HoldRegionRadius;
  Order(enemy, PatrolBox, transform.Position());
  if (enemy.Mover) enemy.Mover->Stop();
  StaticMover::Pin(enemy);
  // Show needs currentEnemy already set, or PutEnemy would return before it activates him.
  currentEnemy = enemy;
  Show();
  return enemy;
}

void StaticBushSpawner::OnFrame() {
  if (!currentEnemy) return;
  sincePop += engine::DeltaTime();
  // The flag passed on is the present state, so a hidden enemy pops out and one who is out ducks:
  // with both times at 3 he changes about every three seconds.
  if (sincePop > (hide ? timeHide : timeOut)) Pop(hide);
}

void StaticBushSpawner::Pop(bool out) {
  PutEnemy(out);
  currentBushAnim->Trigger(wiggleTrigger);
  if (!head) return;
  head->transform.SetPosition(transform.Position() +
                              engine::Vec3(transform.Up() * (out ? head->outHigh : head->stayHigh)));
  head->Wiggle();
}

void StaticBushSpawner::PutEnemy(bool out) {
  hide = !out;
  sincePop = 0;
  if (!currentEnemy) return;
  out ? currentEnemy->Enemy::GoActive() : currentEnemy->Enemy::GoDisable();
  currentEnemy->transform.SetPosition(out ? savePos : OUT_OF_PLAY);
  currentEnemy->transform.Jump();
}

// He falls apart at the bush, and leaves his coins there.
void StaticBushSpawner::OnUnitDieHandler(GameUnit& unit) {
  PutEnemy(true);
  currentEnemy = nullptr;
  // With currentEnemy cleared this no longer moves the dead enemy; it sinks the head and shakes
  // the bush.
  Hide();
  CampaignEnemySpawner::OnUnitDieHandler(unit);
  if (allUnitInThisSpawnerDie && head) head->object.SetActive(false);
}

// Without the bush he would stay where nobody can reach him.
void StaticBushSpawner::OnDisabled() {
  CampaignEnemySpawner::OnDisabled();
  PutEnemy(true);
}

}  // namespace ZD
