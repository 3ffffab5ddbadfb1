/*
 * Drives a charging drill and a spinning wheel of flames for the bosses derived from it, and deals
 * the damage of both. Those classes fill drilling and flaming, then await MoveToTarget or
 * SpinFlames from their own attacks. The drill's touch listeners steer a running charge through
 * hit and moveDone, while the flames hurt by distance from a loop of their own. Since tweens and
 * that loop run beside the attack routine, StopTools has to end them when a rig dies or splits.
 */
#include "game/bosses/zone_09/drill_rig.h"

#include "engine/ai/behaviour_tree.h"
#include "engine/anim/animator.h"
#include "engine/render/particles.h"
#include "engine/time/tween.h"
#include "game/bosses/haste.h"
#include "game/core/utils/geometry.h"
#include "game/core/utils/turning.h"
#include "game/data/tables/game_multiplier.h"
#include "game/enemy/zones/enemy_hit_player.h"

namespace ZD {

using engine::EEase;
using engine::Routine;
using engine::Seconds;

constexpr float FARTHEST_CHARGE = 30;
constexpr float FLAME_CURL = 15;  // the force that bends the jets behind the wheel

void DrillRig::Fields(engine::FieldList& f) {
  BossFrame::Fields(f);
  f.Required("DamagableBody", DamagableBody)("walker", walker)("Drill", Drill)("Anim", Anim)("wayMark", wayMark);
  f("Flames", Flames)("SensorDistance", SensorDistance)("FlameStartSize", FlameStartSize);
  f("FlameEndSize", FlameEndSize)("reachMark", reachMark);
}

void DrillRig::Init() {
  // A second pass would add the listeners again, and each touch would then hurt twice.
  if (IsInitialize) return;
  BossFrame::Init();
  // Has to come before any wandering or StopTools, which use walker without a check.
  if (!walker) walker = Mover;
  for (const auto& flame : Flames) Setup(*flame);
  // The mark has a radius of 1, so this scale makes it show the same reach that Scorch tests.
  if (reachMark) reachMark->transform.SetLocalScale({SensorDistance, SensorDistance, 1});
  for (auto* touch : {&DamagableBody->OnHitEvent, &DamagableBody->OnStayEvent})
    touch->Add(this, [this](Enemy*, engine::Collider& other) { Hurt(other, Damage); });
  if (Drill) ListenToDrill();
}

// The rate grows with the reach: at 3 it is 15. The jets are stopped here and wait for SpinFlames
// to play them.
void DrillRig::Setup(engine::ParticleSystem& flame) const {
  flame.speed = SensorDistance;
  flame.sizeOverLife = {{0, FlameStartSize}, {1, FlameEndSize}};
  flame.rate = SensorDistance * 5;
  flame.force.x = FLAME_CURL;
  flame.playAtOnce = false;
  flame.Stop();
}

void DrillRig::ListenToDrill() {
  Drill->OnHitEvent.Add(this, [this](Enemy*, engine::Collider& other) {
    Anim->Trigger(drilling.trigger);
    // moveDone ends the wait in MoveToTarget, and hit then picks the longer recoil.
    hit = moveDone = true;
    Hurt(other, drilling.damage);
  });
  Drill->OnStayEvent.Add(this, [this](Enemy*, engine::Collider& other) { Hurt(other, drilling.damage); });
  Drill->OnExitEvent.Add(this, [this](Enemy*, engine::Collider&) { Anim->Trigger("Neutral"); });
}

// Does nothing for a collider without a unit, for a dead unit, or once the rig itself has fallen.
void DrillRig::Hurt(const engine::Collider& other, float damage) const {
  GameUnit* unit = GameUnit::Of(other);
  if (unit && unit->IsAlive() && !HasFallen()) unit->TakeDamage(damage * GameMultiplier::GetInstance().Damage, true);
}

void DrillRig::StopTools() {
  engine::KillTweens(object);
  walker->Stop();
  StopFlames();
  if (wayMark) wayMark->SetActive(false);
}

// --- Without a target

bool DrillRig::HasTarget() const {
  // The target may be gone or may carry no unit; both count as having none.
  const GameUnit* unit = Target ? Target->Get<GameUnit>() : nullptr;
  return unit && unit->IsAlive();
}

void DrillRig::OnTargetDie(GameUnit& /*target*/) {
  if (HasFallen()) return;
  Mover->Stop();
  if (Mind()->IsEnabled()) wandering = Run(MoveRandom());
}

// Accepts the request, but first ends the wandering that OnTargetDie began, or walker would pull
// against the attack.
bool DrillRig::TakeRequest() {
  wandering.Stop();  // the vehicle may be back
  walker->Stop();
  return true;
}

Routine DrillRig::MoveRandom() {
  Mover->Stop();
  walker->Go(Utils::RandomPlace(PatrolBox));
  co_await Seconds(5);
  walker->Stop();
}

// --- The drill

bool DrillRig::IsTargetWithin(float distance) const {
  return Target && (Target->transform.Position() - transform.Position()).Length() <= distance;
}

Routine DrillRig::UntilTargetIsNear() {
  // A lost target ends the wait too, or the charge would hang here for good.
  co_await engine::Until([this] { return !Target || IsTargetWithin(FARTHEST_CHARGE); });
}

engine::Vec3 DrillRig::Behind(float distance) const {
  return transform.Position() - engine::Vec3(transform.Up() * distance);
}

// It turns to where the vehicle stands, backs up, and drives there whatever the vehicle does meanwhile.
Routine DrillRig::MoveToTarget() {
  co_await UntilTargetIsNear();
  if (!Target) co_return;
  hit = false;
  Mover->Stop();
  // Kept off until the recoil is over, so that the mover does not turn the rig away from its line.
  Mover->SetEnableRotation(false);
  // A copy of the place: the charge goes there even if the target moves or vanishes later.
  const engine::Vec3 goal = Target->transform.Position();
  engine::TurnBy(transform, Helper::TurnTo(transform, goal), 0.5f).Ease(EEase::Linear);
  if (wayMark) wayMark->SetActive(true);
  co_await Seconds(1);

  co_await UntilTargetIsNear();
  engine::MoveTo(transform, Behind(1), 0.5f);
  co_await Seconds(0.5f);

  co_await UntilTargetIsNear();
  // Cleared just before the run, so that a touch during the run-up does not end the charge at its
  // start.
  moveDone = false;
  IsMoving = true;
  engine::Tween charge = engine::MoveTo(transform, goal, engine::AtSpeed(MoveSpeed * drilling.speedMultiplier));
  charge.Ease(EEase::Linear);
  co_await engine::Until([&] { return moveDone || charge.IsDone(); });
  // After a hit the tween still has way to go and would pull against the recoil.
  charge.Kill();
  if (wayMark) wayMark->SetActive(false);

  const Recoil recoil = hit ? drilling.afterHit : drilling.afterMiss;
  // Two loops are one way back and one forth, and rest counts from the same start. With 0.4
  // seconds and a rest of 1, the motion takes 0.8 and 0.2 are left; a rest shorter than both ways
  // would let the next attack begin in mid-recoil.
  engine::MoveTo(transform, Behind(hit ? 1 : 0.3f), recoil.seconds).Loop(2, engine::ELoop::BackAndForth);
  co_await Seconds(recoil.rest);
  IsMoving = false;
  Mover->SetEnableRotation(true);
}

// --- The flames

Routine DrillRig::SpinFlames(float followSpeed) {
  engine::Transform& wheel = flaming.rotation->transform;
  if (reachMark) reachMark->SetActive(true);
  // The angle is time by speed: 1 second at 540 gives one and a half turns, 2 seconds at 360 give
  // two.
  engine::TurnBy(wheel, flaming.waitTime * flaming.windUpSpeed, flaming.waitTime).Ease(EEase::Linear);
  co_await Seconds(flaming.waitTime);

  // Not awaited, so the rig follows its target while the wheel turns and the jets burn.
  Run(FollowTarget(flaming.time, followSpeed));
  // With the defaults, 15 * 720 / 2 = 5400 degrees, or 15 turns in 15 seconds.
  engine::TurnBy(wheel, flaming.time * flaming.rotationSpeed / 2, flaming.time).Ease(EEase::Linear);
  scorching = Run(Scorch());
  for (const auto& flame : Flames) flame->Play();
  co_await Seconds(flaming.time);
  StopFlames();
}

Routine DrillRig::FollowTarget(float time, float speed) {
  const Haste haste(*Mover, speed * flaming.moveSpeedMultiplier);
  Mover->Go({});
  co_await Seconds(time);
  Mover->Stop();
  // The haste object still lives during this second, so the changed speed outlasts the flames a
  // little.
  co_await Seconds(1);
}

// Has no end of its own; StopFlames stops it through scorching. It waits first, so the first burn
// comes one interval after the jets start.
Routine DrillRig::Scorch() {
  while (true) {
    co_await Seconds(flaming.interval);
    if (HasTarget() && IsTargetWithin(SensorDistance))
      Target->Need<GameUnit>().TakeDamage(flaming.damage * GameMultiplier::GetInstance().Damage, true);
  }
}

void DrillRig::StopFlames() {
  scorching.Stop();
  for (const auto& flame : Flames) flame->Stop();
  // A rig without flames has no wheel but still gets here through StopTools.
  if (flaming.rotation) engine::KillTweens(*flaming.rotation);
  if (reachMark) reachMark->SetActive(false);
}

}  // namespace ZD
