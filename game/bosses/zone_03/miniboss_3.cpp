/*
 * Alternates a turret sweep with a strike from under the ground, and puts in a retreat when
 * isAttack3 asks for one. FindAttackIndex makes that choice and Perform starts the routine for it.
 * Strike and Retreat share the steps Dive, Burrow and Resurface, which belong together in this
 * order: Dive makes the body unhittable and switches the kill zone off, and only the end of
 * Resurface undoes both.
 */
#include "game/bosses/zone_03/miniboss_3.h"

#include <algorithm>

#include "engine/anim/animator.h"
#include "engine/time/clock.h"
#include "engine/time/random.h"
#include "engine/time/tween.h"
#include "game/core/pool/spawn.h"
#include "game/enemy/zones/kill_zone.h"

namespace ZD {

static const engine::Registered<Miniboss_3> registered;

// Compared with a squared distance, so the reach is about 22.4 units.
constexpr float REACH_SQUARED = 500, RETURN_RADIUS = 3;
constexpr float DIG_TIME = 0.7f;

void Miniboss_3::Fields(engine::FieldList& f) {
  TimedBoss::Fields(f);
  f("OwnerAnim", OwnerAnim)("OwnerSkeleton", OwnerSkeleton)("skillGunTransform", skillGunTransform);
  f("effectDown", effectDown)("effectUp", effectUp)("rotateAngle", rotateAngle);
  f("isAttack3", isAttack3)("returnPoint", returnPoint)("hollow", hollow);
  f("AskRetreat", &Miniboss_3::AskRetreat);
}

void Miniboss_3::OnStarted() {
  TimedBoss::OnStarted();
  // Its parts fall through OnGroupFell instead.
  Attackers.at(TURRET).SetCanHit(false);
}

// A wanted retreat goes before the alternation. After a strike or a retreat comes the turret,
// after the turret a strike.
void Miniboss_3::FindAttackIndex() { AttackIndex = isAttack3 ? RETREAT : AttackIndex == TURRET ? STRIKE : TURRET; }

engine::Routine Miniboss_3::Perform(int attack) {
  return attack == STRIKE ? Strike() : attack == TURRET ? Sweep() : Retreat();
}

bool Miniboss_3::IsTargetNear() const {
  if (!Target) return false;
  const float distance = (Target->transform.Position() - transform.Position()).Length();
  return distance * distance < REACH_SQUARED;
}

engine::Routine Miniboss_3::Strike() {
  BossAttacker& claws = Attackers.at(STRIKE);
  claws.Active(true);
  co_await Dive();
  // The target's place is read once, after the dive, so a vehicle that drives off later isn't
  // followed. With no target in reach it comes up where it went down.
  co_await Burrow(IsTargetNear() ? Target->transform.Position() : transform.Position());
  for (int turn = 1; turn <= claws.Loops; ++turn) {
    if (!claws.CanAttack()) co_return;
    // Skips the turn without a wait, so a target out of reach shortens the strike.
    if (!IsTargetNear()) continue;
    claws.Warning(true);
    claws.Attack();
    if (turn < claws.Loops) co_await engine::Seconds(claws.Rate);
    claws.Warning(false);
  }
  co_await Resurface(3);
  claws.Active(false);
}

engine::Routine Miniboss_3::Sweep() {
  OwnerAnim->Trigger("Open");
  co_await engine::Seconds(0.5f);
  // The full sweep is shared out among the volleys, turning to the negative side: 720 degrees in
  // 36 loops are -20 each.
  const float step = -rotateAngle / static_cast<float>(Attackers.at(TURRET).Loops);
  if (!co_await TurningVolleys(TURRET, skillGunTransform, step)) co_return;
  co_await engine::Seconds(0.5f);
  OwnerAnim->Trigger("Close");
  co_await Rest(TURRET);
}

engine::Routine Miniboss_3::Retreat() {
  co_await Dive();
  co_await Burrow(engine::Vec2(StartPosition) + returnPoint + engine::RandomInCircle(RETURN_RADIUS));
  co_await Resurface(10);
  // Cleared only at the end, so a retreat that is cut short is chosen again.
  isAttack3 = false;
}

engine::Routine Miniboss_3::Dive() {
  OwnerAnim->Trigger("Down");
  if (effectDown) Utils::Spawn(*effectDown, OwnerAnim->transform.Position(), transform.Angle());
  Attackers.at(STRIKE).SetCanHit(false);
  KillZone->object.SetActive(false);
  co_await engine::Seconds(DIG_TIME);
}

engine::Routine Miniboss_3::Burrow(engine::Vec2 place) {
  // The limits count from the starting place, not from the world's origin. Starting at x 0 with a
  // hollow from -2 to 2, a target at x 5 gives 2.
  const engine::Vec2 start = StartPosition, way = place - start;
  MoveTo(start +
         engine::Vec2{std::clamp(way.x, hollow.min.x, hollow.max.x), std::clamp(way.y, hollow.min.y, hollow.max.y)});
  co_await engine::Seconds(0.3f);
  OwnerSkeleton->sorting.layer = "Default";
}

// Where it was going, or where it is after so many seconds.
engine::Routine Miniboss_3::Resurface(float patience) {
  const double limit = engine::GameTime() + patience;
  co_await engine::Until([this, limit] { return MoveDone || engine::GameTime() > limit; });
  // Without this it would go on moving after it has come up.
  if (!MoveDone) Stop();
  OwnerSkeleton->sorting.layer = "Obstacle";
  co_await engine::Seconds(0.5f);
  OwnerAnim->Trigger("Up");
  if (effectUp)
    Utils::Spawn(*effectUp, OwnerAnim->transform.Position() + engine::Vec3(transform.Up() * 0.25f), transform.Angle());
  co_await engine::Seconds(DIG_TIME);
  Attackers.at(STRIKE).SetCanHit(true);
  KillZone->object.SetActive(true);
}

void Miniboss_3::OnGroupFell(int count) {
  // True once all groups but the turret have fallen; with two groups that is at count 1. The
  // turret can't be hit, so its parts have to be ended here for the boss to fall whole.
  if (count != static_cast<int>(Attackers.size()) - 1) return;
  for (const auto& part : Attackers.at(TURRET).Parts) part->Die();
}

engine::Routine Miniboss_3::Dying() {
  PlayBursts();
  Die();
  co_await engine::Seconds(0.5f);
  Despawn();
}

}  // namespace ZD
