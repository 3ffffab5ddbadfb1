/*
 * Runs a rig that takes turns between the drill and the flames, and the two halves it splits into,
 * each with one of those attacks. The attacks themselves come from DrillRig; the constructors and
 * Fields here supply their numbers, and Init passes the parent's damage on to the halves.
 * GoToPhase2 ends the parent and hands the fight to both halves, which are linked so that the
 * survivor of the two gets the treasure. With no living target all three wander instead of
 * attacking.
 */
#include "game/bosses/zone_09/mini_boss_9.h"

#include "engine/core/log.h"
#include "engine/time/random.h"
#include "engine/time/tween.h"
#include "game/battle/pickups/drop_resources_mode_campaign.h"
#include "game/core/pool/spawn.h"
#include "game/units/base_mover.h"

namespace ZD {

using engine::Routine;
using engine::Vec3;

static const engine::Registered<MiniBoss9> registered;
static const engine::Registered<MiniBoss9A> registeredDrill;
static const engine::Registered<MiniBoss9B> registeredBurner;

constexpr int SPLIT_BURSTS = 6;

// Members not named here take their defaults, such as a damage of 100. The whole struct is
// replaced, so this has to come before Fields sets single values.
MiniBoss9::MiniBoss9() {
  drilling = {.trigger = "Attack1", .afterHit = {0.4f, 1}, .afterMiss = {0.15f, 0.5f}};
  flaming = {.waitTime = 1, .windUpSpeed = 540};
}

void MiniBoss9::Fields(engine::FieldList& f) {
  DrillRig::Fields(f);
  f.Required("miniBoss9A", miniBoss9A).Required("miniBoss9B", miniBoss9B).Required("MiscContainer", MiscContainer);
  f.Required("FxToPhase2Prefab", FxToPhase2Prefab).Required("Attack2_Container", Attack2_Container);
  // The data names differ from the members: these values land in the shared drilling and flaming
  // structs.
  f("Attack1_DrillDamage", drilling.damage)("Attack1_SpeedMultiplier", drilling.speedMultiplier);
  f("Attack2_FlameDamage", flaming.damage)("Attack2_FlameDamageInterval", flaming.interval);
  f.Required("Attack2_Rotation", flaming.rotation)("Attack2_WaitTime", flaming.waitTime)("Attack2_Time", flaming.time);
  f("Attack2_RotationSpeed", flaming.rotationSpeed)("Attack2_MoveSpeedMultiplier", flaming.moveSpeedMultiplier);
  f("TimeFromAttack2ToAttack1", TimeFromAttack2ToAttack1);
}

void MiniBoss9::Init() {
  DrillRig::Init();
  miniBoss9A->Damage = miniBoss9B->Damage = Damage;
  miniBoss9A->SetDrillDamage(drilling.damage);
  miniBoss9B->SetFlameDamage(flaming.damage);
}

Routine MiniBoss9::IEAttack(int level) {
  if (!HasTarget()) {
    co_await MoveRandom();
    co_return;
  }
  // A level of 0 or more names the attack outright. A negative one alternates: flames after the
  // drill, the drill after anything else.
  AttackIndex = level >= 0 ? level : AttackIndex == DRILL ? FLAMES : DRILL;
  if (AttackIndex == DRILL) {
    co_await MoveToTarget();
  } else {
    co_await SpinFlames(Mover->MoveSpeed());
    co_await engine::Seconds(TimeFromAttack2ToAttack1);
  }
}

// Whoever falls last holds the treasure.
static void LeaveTreasureTo(Boss& other, Boss& half) {
  // If the drill half dies first, the burner is given the drop, and the other way round. GetOrAdd
  // keeps it from being added twice.
  half.OnUnitDie.Add(&other, [&other](GameUnit&) { other.object.GetOrAdd<DropResources_ModeCampaign>(); });
}

Routine MiniBoss9::GoToPhase2() {
  StopTools();
  MiscContainer->SetActive(false);
  // Taken once, so that the halves and the bursts all keep to the spot where the rig split.
  const Vec3 place = transform.Position();
  co_await engine::NextFrame();
  Grow(*miniBoss9A, place + Vec3(1, 0));
  Grow(*miniBoss9B, place - Vec3(1, 0));
  // Six bursts at 0.2 seconds take 1.2, so the halves, which grow for 0.5, have their full size
  // before they are set to fight.
  for (int i = 0; i < SPLIT_BURSTS; ++i) {
    Utils::Spawn(*FxToPhase2Prefab, place + Vec3(engine::RandomInCircle(1.5f)));
    co_await engine::Seconds(0.2f);
  }
  Attack2_Container->SetActive(false);
  // Both links are in place before either half goes active.
  LeaveTreasureTo(*miniBoss9A, *miniBoss9B);
  LeaveTreasureTo(*miniBoss9B, *miniBoss9A);
  miniBoss9A->GoActive(RELEASE);
  miniBoss9B->GoActive(RELEASE);
  engine::LogInfo("Boss Die");
  ReallyDie();
}

void MiniBoss9::Grow(Boss& half, const Vec3& place) const {
  half.transform.SetPosition(place);
  half.object.SetActive(true);
  half.PatrolBox = PatrolBox;
  // Starts from nothing, after the object is switched on and placed, and swells to full size.
  half.transform.SetLocalScale({0, 0, 0});
  engine::ScaleTo(half.transform, 1, 0.5f);
}

// --- The drill half

MiniBoss9A::MiniBoss9A() { drilling = {.trigger = "Attack", .afterHit = {0.5f, 2}, .afterMiss = {0.2f, 0.5f}}; }

void MiniBoss9A::Fields(engine::FieldList& f) {
  DrillRig::Fields(f);
  f("AttackSpeedMultiplier", drilling.speedMultiplier);
}

Routine MiniBoss9A::IEAttack(int /*level*/) {
  if (!HasTarget()) {
    co_await MoveRandom();
    co_return;
  }
  co_await engine::NextFrame();
  co_await MoveToTarget();
}

Routine MiniBoss9A::Dying() {
  StopTools();
  ReallyDie();
  // Nothing is awaited here; this statement is what makes the function a coroutine.
  co_return;
}

// --- The burner half

MiniBoss9B::MiniBoss9B() { flaming = {.waitTime = 2, .windUpSpeed = 360}; }

void MiniBoss9B::Fields(engine::FieldList& f) {
  DrillRig::Fields(f);
  f.Required("Attack_Rotation", flaming.rotation)("Attack_WaitTime", flaming.waitTime)("Attack_Time", flaming.time);
  f("Attack_RotationSpeed", flaming.rotationSpeed)("Attack_MoveSpeedMultiplier", flaming.moveSpeedMultiplier);
}

Routine MiniBoss9B::IEAttack(int /*level*/) {
  if (!HasTarget()) {
    co_await MoveRandom();
    co_return;
  }
  // FollowTarget applies the multiplier again, so at 0.5 the burner follows at a quarter of
  // MoveSpeed.
  co_await SpinFlames(MoveSpeed * flaming.moveSpeedMultiplier);  // it is slowed twice
  co_await engine::Seconds(2);
}

Routine MiniBoss9B::Dying() {
  StopTools();
  PlayBursts();
  Die();
  // The object stays for a second after Die, so that the bursts have time to show before it is
  // switched off.
  co_await engine::Seconds(1);
  object.SetActive(false);
}

}  // namespace ZD
