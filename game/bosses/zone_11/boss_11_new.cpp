/*
 * Moves a boss up and down a rail and runs its two attacks as coroutines. One fires volleys from
 * the rail, aimed by height; the other spins, sends the cars out, plays a hidden skill and waits
 * until the cars are back. Phase decides which group can be hit and which hidden skill plays.
 * isClosed ties the spin, the recall and the death effect together, so it is changed through
 * SetClosed, which keeps animation and block areas in step.
 */
#include "game/bosses/zone_11/boss_11_new.h"

#include <algorithm>
#include <utility>

#include "engine/anim/animator.h"
#include "engine/time/random.h"
#include "game/bosses/zone_11/fire_car_boss_11.h"
#include "game/data/tables/game_multiplier.h"
#include "game/enemy/ai/skills/performance_skill.h"
#include "game/enemy/looks/spawn_fx_actions.h"

namespace ZD {

using engine::Routine;
using engine::Seconds;

static const engine::Registered<Boss_11_new> registered;

constexpr float SPIN_LEEWAY = 1.5f;  // from the middle of the rail

void Boss_11_new::CircleRound::Fields(engine::FieldList& f) { f("Heights", Heights)("Loops", Loops); }

void Boss_11_new::Fields(engine::FieldList& f) {
  TimedBoss::Fields(f);
  f.Required("Anim", Anim).Required("BlockArea1", BlockArea1).Required("BlockArea2", BlockArea2);
  f.Required("Die1", Die1).Required("Die2", Die2)("cars", cars)("minY", minY)("maxY", maxY);
  f("circleRounds", circleRounds);
  f.Required("hiddenSkillPhase1", hiddenSkillPhase1).Required("hiddenSkillPhase2", hiddenSkillPhase2);
  f("minTimeSpawn", minTimeSpawn)("maxTimeSpawn", maxTimeSpawn);
  spin.Fields(f);
}

void Boss_11_new::OnStarted() {
  for (const auto& car : cars) {
    // The cars take their damage from the CARS group of the boss's stats, here and once, so a
    // later change of the multiplier doesn't reach them.
    car->damage = bossStats->Parts.at(CARS).BulletDamage * GameMultiplier::GetInstance().Damage;
    car->object.SetActive(false);
  }
  spin.FxQuay->SetActive(false);
  // minY, maxY and the argument of Move count from this height, not from the world's zero.
  railOrigin = transform.Position().y;
  TimedBoss::OnStarted();
  // BODY is left out, since it is the group to be hit in the first phase.
  for (const int group : {CIRCLE, CARS, HIDDEN, SPIN_GUNS}) Attackers.at(group).SetCanHit(false);
}

void Boss_11_new::OnGroupFell(int /*count*/) {
  // Phase must change first, because CantShotBoss picks the group by it: 0 gives BODY, 1 gives
  // CIRCLE. Despite its name, true lets the group be hit.
  Phase = 1;
  CantShotBoss(true);
}

Routine Boss_11_new::Move(float railY) {
  Anim->Trigger("Move");
  co_await engine::MoveYTo(transform, railOrigin + railY, engine::AtSpeed(MoveSpeed)).Ease(engine::EEase::Linear);
  Anim->Trigger("Idle");
}

// Needs a Target, which both callers check. With a rail of 0 to 8 that begins at y = 1, a vehicle
// at y = 12 gives 11, cut to 8.
float Boss_11_new::TargetOnRail() const { return std::clamp(Target->transform.Position().y - railOrigin, minY, maxY); }

void Boss_11_new::Follow(float seconds) {
  if (!Target) return;
  // The reach keeps the boss at its own speed. At MoveSpeed 4 and 0.5 seconds it is 2, so from y =
  // 3 towards 9 it gets to 5 and goes on with the next volley.
  const float y = transform.Position().y, reach = MoveSpeed * seconds;
  engine::MoveYTo(transform, std::clamp(railOrigin + TargetOnRail(), y - reach, y + reach), seconds)
      .Ease(engine::EEase::Linear);
}

Routine Boss_11_new::AttackCircle() {
  BossAttacker& gun = Attackers.at(CIRCLE);
  int heights = 1;
  if (!circleRounds.empty()) {
    // The count runs on across attacks and wraps: three rounds are taken as 0, 1, 2, 0. Loops is
    // written into the group itself and stays there until the next round replaces it.
    const CircleRound& round = circleRounds[roundsBegun++ % circleRounds.size()];
    heights = round.Heights;
    gun.Loops = round.Loops;
  }
  // The first circle attack stays at its height while it fires, the second follows, and so on by
  // turns.
  const bool follows = std::exchange(followsNext, !followsNext);
  const auto each = [this, &gun, follows] {
    if (follows) Follow(gun.Rate);
  };
  for (bool goesOn = true; goesOn && heights > 0; --heights) {
    if (Target) co_await Move(TargetOnRail());
    gun.Active(true);
    // On false the rest and the remaining heights are skipped, but the gun is still switched off
    // below.
    goesOn = co_await Volleys(CIRCLE, {.each = each});
    if (goesOn) co_await Rest(CIRCLE);
    gun.Active(false);
  }
}

// --- The cars

Routine Boss_11_new::AttackCar() {
  // A rail of 0 to 8 gives a place between 2.5 and 5.5.
  co_await Move((minY + maxY) / 2 + engine::RandomFloat(-SPIN_LEEWAY, SPIN_LEEWAY));
  co_await QuayVong();
  co_await PlayAttackHidden();
  co_await engine::Until([this] { return isClosed; });  // the cars may leave later than the spin ends
  co_await RecallCars();
}

Routine Boss_11_new::QuayVong() {
  co_await spin.Announce(object);
  CantShotBoss(false);
  // Neither routine is awaited, so the guns and the wait for the cars' leaving run alongside the
  // turn.
  Run(SkilWhenRotate());
  Run(ReleaseCars());
  co_await spin.Turn(object);
  spin.ShowMarks(true);
  CantShotBoss(true);
}

Routine Boss_11_new::SkilWhenRotate() {
  Attackers.at(SPIN_GUNS).Active(true);
  co_await Volleys(SPIN_GUNS);
  Attackers.at(SPIN_GUNS).Active(false);
}

Routine Boss_11_new::ReleaseCars() {
  co_await Seconds(engine::RandomFloat(minTimeSpawn, maxTimeSpawn));
  SetClosed(true);
  for (const auto& car : cars) {
    // The order matters. Alo sets a local place, so the car must hang on the boss for it; then it
    // is let go, or the spin would carry it round. MoveFire comes after activation, because
    // OnEnabled stops the flames.
    car->object.SetParent(&object);
    car->Alo();
    car->object.SetParent(nullptr);
    car->object.SetActive(true);
    car->MoveFire();
  }
}

// Waits for the skill that it has started, even if the phase changes meanwhile.
Routine Boss_11_new::PlayAttackHidden() {
  BossAttacker& hidden = Attackers.at(HIDDEN);
  // Cleared before the attack begins, or the end of the previous skill would count for this one.
  isCompletedSkill = false;
  (Phase == 0 ? hiddenSkillPhase1 : hiddenSkillPhase2)->OnCompleted = [this] { isCompletedSkill = true; };
  hidden.Active(true);
  hidden.Parts.at(Phase)->Attack();
  co_await engine::Until([this] { return isCompletedSkill; });
  hidden.Active(false);
}

// A car that has finished its route is hidden and must be activated before it can drive. Parked
// cars wait visibly for the last one, then all are hidden together. Without cars the wait ends at
// once.
Routine Boss_11_new::RecallCars() {
  for (const auto& car : cars) {
    car->object.SetActive(true);
    car->MoveRoot(transform);
  }
  co_await engine::Until([this] { return std::ranges::all_of(cars, [](auto& car) { return car->stayedInRoot; }); });
  for (const auto& car : cars) car->object.SetActive(false);
  SetClosed(false);
}

void Boss_11_new::SetClosed(bool closed) {
  isClosed = closed;
  Anim->Trigger(closed ? "Close" : "Open");
  BlockArea1->SetActive(!closed);
  BlockArea2->SetActive(closed);
}

// --- Its end

Routine Boss_11_new::Dying() {
  // Move and Follow keep no handle on their tweens, so these are ended through the object;
  // otherwise the dying boss could slide on.
  engine::KillTweens(object);
  return TimedBoss::Dying();
}

void Boss_11_new::ReallyDie() {
  Die();
  (isClosed ? Die2 : Die1)->Play();
  // Cars out on the field are destroyed here, as they no longer hang on the boss.
  for (const auto& car : cars)
    if (car->object.IsActive()) car->Die();
  spin.FxQuay->SetActive(false);
  object.SetActive(false);
}

}  // namespace ZD
