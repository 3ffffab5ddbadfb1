/*
 * Runs a boss in two phases, first as a plane carrying a helicopter, then as the helicopter alone.
 * Skills steer it through aimSkill, aimSpeed and SetMoveAround; a behaviour tree leaf turns the
 * nose accordingly, and SetAttackDone takes the aiming back. Loss of hit points lights fires one
 * by one. The first fallen group drops the plane by a tween and frees the helicopter, and Dying
 * sends the rest down through the same Fall and Crash.
 */
#include "game/bosses/zone_19/boss_19.h"

#include "engine/ai/task.h"
#include "engine/anim/animator.h"
#include "engine/physics/collider.h"
#include "engine/time/clock.h"
#include "engine/time/random.h"
#include "game/core/pool/spawn.h"
#include "game/core/utils/turning.h"
#include "game/enemy/ai/movers/boss19_flying_mover.h"

namespace ZD {
namespace {

const engine::Registered<Boss19> registered;

// The move, the turn and the camera's hold share this time, so they end together.
constexpr float FALL_TIME = 3;

// Turns its nose to the target while a skill asks for that, until the tree leaves it.
struct AimAsAsked : engine::TaskOf<Boss19> {
  void OnTick() override {
    if (!agent->needAim() || !agent->Target) return;
    // Scaled by the frame's time, so the turn doesn't depend on the frame rate: 90 degrees a
    // second over 0.02 seconds is 1.8 degrees.
    Helper::TurnTowards(agent->transform, agent->Target->transform.Position(), agent->aimSpeed * engine::DeltaTime());
  }
};
const engine::RegisteredLeaf<AimAsAsked> aimAsAsked;

}  // namespace

void Boss19::FireDotConfig::Fields(engine::FieldList& f) {
  f("parent", parent)("hpConfig", hpConfig)("scaleFx", scaleFx);
}

void Boss19::Fields(engine::FieldList& f) {
  SkillBoss::Fields(f);
  f.Required("fireDotPrefabs", fireDotPrefabs)("fireDotConfigs", fireDotConfigs);
  f("phase2AttackIndex", phase2AttackIndex).Required("body2Collider", body2Collider);
  f.Required("basePlane", basePlane).Required("basePlaneAnim", basePlaneAnim)("basePlaneTrigger", basePlaneTrigger);
  f.Required("helicopter", helicopter).Required("helicopterAnim", helicopterAnim);
  f("helicopterTrigger", helicopterTrigger)("dropDownCurve", dropDownCurve)("dropDownCurvePhase2", dropDownCurvePhase2);
  f("dropDistance", dropDistance)("dropDownAngle", dropDownAngle)("dropDownAnglePhase2", dropDownAnglePhase2);
  f.Required("exploseFx", exploseFx).Required("xacBoss1", xacBoss1).Required("xacBoss2", xacBoss2);
  f("fxScale", fxScale)("fxScalePhase2", fxScalePhase2);
}

void Boss19::OnStarted() {
  SkillBoss::OnStarted();
  // The field starts at 0 while aimSkill starts true, so without this the boss wouldn't turn until
  // a skill set a speed.
  aimSpeed = RotateSpeed;
}

// --- What its skills tell it

void Boss19::SetAttackDone(bool done) {
  SkillBoss::SetAttackDone(done);
  // A skill's wish to aim ends with its attack; the next one has to ask again.
  aimSkill = false;
  aimSpeed = RotateSpeed;
}

void Boss19::SetMoveAround(bool circles) {
  auto* bossMover = dynamic_cast<Boss19FlyingMover*>(Mover.Get());
  // With another kind of mover the request is dropped.
  if (!bossMover) return;
  if (circles)
    bossMover->MoveAround();
  else
    bossMover->StopMoveAround();
}

std::vector<int> Boss19::PossibleAttacks() const {
  return currentPhase == 1 ? phase1AttackSkillIndex : std::vector{phase2AttackIndex};
}

// --- Its wounds

void Boss19::OnBossPartHpChanged(float hp, GameUnit& unit) {
  SkillBoss::OnBossPartHpChanged(hp, unit);
  // Only the last entry is compared, so the list must run from the lowest share to the highest.
  // With 0, 0.3 and 0.6, a fall to 0.5 lights the third and one to 0.2 the second. Each call
  // lights one at most, so a hit that passes both shares leaves the other for the next change.
  if (fireDotConfigs.size() < 2 || HpShare() >= fireDotConfigs.back().hpConfig) return;
  // A copy, because pop_back destroys the entry.
  const FireDotConfig spot = fireDotConfigs.back();
  fireDotConfigs.pop_back();
  if (!spot.parent) return;  // it has gone down with the plane
  engine::Transform& fire =
      Utils::Spawn(*fireDotPrefabs, spot.parent->transform.Position(), 0, spot.parent.Get()).transform;
  fire.SetLocalAngle(0);
  fire.SetLocalScale({spot.scaleFx, spot.scaleFx, spot.scaleFx});
}

void Boss19::OnGroupFell(int /*count*/) {
  // What the first phase still has running must end before the phase changes.
  Stop();
  StopRoutines();
  GoPhase2();
}

void Boss19::GoPhase2() {
  GoPhase(2);
  basePlaneAnim->Trigger(basePlaneTrigger);
  helicopterAnim->Trigger(helicopterTrigger);
  // The plane now hangs on nothing and the helicopter on the boss itself, so the fall moves only
  // the plane, and destroying it leaves the helicopter alone.
  basePlane->SetParent(nullptr);
  helicopter->SetParent(&object);
  body2Collider->SetEnabled(false);
  const auto crash = [this] {
    // Burst and wreck take their place from the plane, so this comes before its Destroy.
    Crash(basePlane->transform, *xacBoss1, fxScale);
    // The boss may have fallen during the three seconds of the plane's fall, and then the collider
    // stays off.
    body2Collider->SetEnabled(!HasFallen());
    basePlane->Destroy();
  };
  Fall(basePlane->transform, dropDownAngle, dropDownCurve).OnComplete({this, crash});
}

engine::Routine Boss19::Dying() {
  PlayBursts();
  // Waits for the fall to end, so that the burst and the wreck appear where the body came down.
  co_await Fall(transform, dropDownAnglePhase2, dropDownCurvePhase2);
  BlowUp();
  Crash(transform, *xacBoss2, fxScalePhase2);
  ReallyDie();
}

engine::Tween Boss19::Fall(engine::Transform& body, float spin, const engine::Curve& ease) {
  const engine::Vec2 drift = engine::RandomInCircle().Normalized() * dropDistance;
  // The landing point is reckoned from the boss, also when the body is the plane: dropDistance
  // away in a random direction, then fitted into the picture.
  const engine::Vec2 end = InPicture(engine::Vec2(transform.Position()) + drift);
  KeepInView(end, FALL_TIME);
  engine::MoveTo(body, end, FALL_TIME).Ease(ease);
  // The turn lasts as long as the move, so this one tween tells the caller when both are over.
  return engine::TurnBy(body, body.Angle() + spin, FALL_TIME).Ease(ease);
}

void Boss19::Crash(const engine::Transform& body, const engine::Object& wreck, const engine::Vec3& burstScale) const {
  Utils::Spawn(*exploseFx, body.Position()).transform.SetLocalScale(burstScale);
  Utils::Spawn(wreck, body.Position(), body.Angle());
}

}  // namespace ZD
