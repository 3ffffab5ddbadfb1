/*
 * Three charges written as routines that warn, turn to the target, run a limited way and raise
 * events for their stages. They differ in how they find the end of the way: the first measures the
 * target once, the second casts a circle for a wall before it sets off, and the third feels ahead
 * while it runs. Their Relax or the next Perform puts back what a charge has changed, so flags
 * such as Hit, hasArrived and playedFx hold for one charge only.
 */
#include "game/enemy/ai/skills/charges/gore_skills.h"

#include "engine/physics/collider.h"
#include "engine/physics/query.h"
#include "game/core/utils/constant.h"
#include "game/core/utils/turning.h"
#include "game/enemy/looks/common_fx_action.h"
#include "game/enemy/zones/sensor_detect_player.h"
#include "game/units/dynamic_enemy.h"

namespace ZD {

using engine::Routine;
using engine::Vec2;
using engine::Vec3;

static const engine::Registered<GoreBossSkillBelmo> registeredBelmo;
static const engine::Registered<GoreDriftSkill> registeredDrift;
static const engine::Registered<GorePositionSkill> registeredPosition;

// --- With a lance

static constexpr float NEAR_MARGIN = 2, STOPS_SHORT = 2.5f;
// A knockback of 2 units takes 1.2 seconds.
static constexpr float KNOCKBACK_SECONDS_A_UNIT = 0.6f;

void GoreBossSkillBelmo::Fields(engine::FieldList& f) {
  ChargeSkill::Fields(f);
  f("TakeRunUp", TakeRunUp)("KnockbackDistance", KnockbackDistance)("distanceToGore", distanceToGore);
  f("MyEnemyCollider2D", MyEnemyCollider2D)("FxWhenHitTarget", FxWhenHitTarget);
  f("OnBeforeGore", OnBeforeGore)("OnHit", OnHitEvent)("EndGoreThatDontHit", EndGoreThatDontHit);
}

Routine GoreBossSkillBelmo::Perform() {
  target = OwnerTarget() ? OwnerTarget()->Get<GameUnit>() : nullptr;
  // OnEnter sets Hit and the end of the charge reads it, so a hit left from an earlier charge must
  // be cleared first.
  isEndGore = Owner->Hit = false;
  Warning(true);
  co_await Helper::RotateTo(TargetPosition(), Owner->object, 3 * Owner->RotateSpeed);
  Trigger("TakeRunUp");
  // Half the pace of the charge: 1 unit at a speed of 6 takes a third of a second.
  co_await Glide(Ahead(-TakeRunUp), 2 * TakeRunUp / MoveSpeedGore);
  co_await Charge();
  // Without a hit it ends here, and isEndGore stays false.
  if (!Owner->Hit) co_return EndGoreThatDontHit.Raise();

  Trigger("TakeRunUp");
  co_await Glide(Ahead(-KnockbackDistance), KnockbackDistance * KNOCKBACK_SECONDS_A_UNIT);
  Trigger("Gore");
  isEndGore = true;
}

Routine GoreBossSkillBelmo::Charge() {
  Warning(false);
  OnBeforeGore.Raise();
  if (MyEnemyCollider2D) MyEnemyCollider2D->SetEnabled(true);
  SetPace(MoveSpeedGore);
  Trigger("Gore");
  const float distance = TargetDistance();
  // With distanceToGore at 4, targets nearer than 6 count as near: one at 5 gives a way of 2.5,
  // one at 7 the full 4.
  co_await GoTo(Ahead(distance < distanceToGore + NEAR_MARGIN ? distance - STOPS_SHORT : distanceToGore));
  ResetPace();
  // The cast gives null for an owner of another kind, which is then not stopped here.
  if (auto* driver = dynamic_cast<DynamicEnemy*>(Owner.Get())) driver->Stop();
  if (MyEnemyCollider2D) MyEnemyCollider2D->SetEnabled(false);
}

void GoreBossSkillBelmo::Stop() {
  // Asked before the base stops the skill, since the answer may be different afterwards.
  if (IsPlaying()) isEndGore = true;
  ChargeSkill::Stop();
}

void GoreBossSkillBelmo::Relax() {
  ChargeSkill::Relax();
  // Repeats what Charge does at its end, which a routine that is cut off midway never gets to.
  if (MyEnemyCollider2D) MyEnemyCollider2D->SetEnabled(false);
}

// The effect gets its parent before the event is raised, so a listener that plays it finds it on
// the one who was hit. The damage goes to the target that Perform remembered, not to the collider
// that was touched.
void GoreBossSkillBelmo::OnEnter(engine::Collider& other) {
  if (!other.object.HasTag(Constant::TAG_PLAYER)) return;
  if (FxWhenHitTarget) FxWhenHitTarget->Parent = other.object;
  Owner->Hit = true;
  OnHitEvent.Raise();
  if (target) target->TakeDamage(Owner->Damage, true);
}

// --- Drifting

static constexpr float TURNING_TIME = 0.5f;  // before it revs up
static constexpr float DRIFT_ANIMATION_SPEED = 3;
static constexpr float LOOKS_AS_FAR = 30;

void GoreDriftSkill::Fields(engine::FieldList& f) {
  ChargeSkill::Fields(f);
  f("PrepareTime", PrepareTime)("DistanceToGore", DistanceToGore)("DistanceThroughtPlayer", DistanceThroughtPlayer);
  f("MoveCurve", MoveCurve)("LayerCheckCollision", LayerCheckCollision)("RadiusCheckCollison", RadiusCheckCollison);
  f("CheckOffset", CheckOffset)("StartPrepare", StartPrepare)("StartGore", StartGore)("CompleteGore", CompleteGore);
}

Routine GoreDriftSkill::Perform() {
  isEndGore = false;
  const float turnSpeed = 3 * Owner->RotateSpeed;
  // Runs beside the two waits below and lasts as long as both: 1.5 seconds with a PrepareTime of
  // 1.
  RunBeside(Helper::FollowPlayerTime(Owner->Target, Owner->object, turnSpeed, TURNING_TIME + PrepareTime, 180));
  co_await Wait(TURNING_TIME);
  Warning(true);
  ActiveFXGore(true);
  StartPrepare.Raise();
  co_await Wait(PrepareTime);
  Warning(false);
  ActiveFXGore(false);

  // Worked out once, before the slide: LookAtPlayer turns the owner on the way, and a place taken
  // from its heading later would bend the path.
  const Vec3 destination = Destination();
  Trigger("Gore");
  if (BossAnim) BossAnim->speed = DRIFT_ANIMATION_SPEED;
  StartGore.Raise();
  const float seconds = (destination - Owner->transform.Position()).Length() / MoveSpeedGore;
  // The answer is always true, so the look at the player never cuts the slide short.
  co_await GlideWhile(destination, seconds, MoveCurve, [this] {
    LookAtPlayer();
    return true;
  });
  // Reached only when the slide has run to its end. After a charge that was cut off it stays
  // false, and Relax raises no CompleteGore.
  hasArrived = true;
}

// A wall counts as far as it could charge at most, also when the target is nearer.
Vec3 GoreDriftSkill::Destination() const {
  const Vec2 way = Owner->transform.Up();
  const engine::Hit wall = engine::CastCircle(Owner->transform.ToWorld(CheckOffset), RadiusCheckCollison, way,
                                              DistanceToGore, LayerCheckCollision, &Owner->object);
  // With wall.center 5 units ahead and a CheckOffset of (0, 1), it stops after 4.
  if (wall) return wall.center - way * CheckOffset.Length();
  // With the default distances, a target at 3 gives a way of 5, and one at 7 gives 8 instead of 9.
  return Ahead(std::min(TargetDistance() + DistanceThroughtPlayer, DistanceToGore));
}

void GoreDriftSkill::LookAtPlayer() {
  // Asked anew on each call, as the target may be lost during the slide.
  if (!OwnerTarget() || TargetDistance() >= LOOKS_AS_FAR) return;
  Owner->transform.Turn(Helper::TurnTo(Owner->transform, TargetPosition()));
}

void GoreDriftSkill::Relax() {
  ChargeSkill::Relax();
  // Takes back the speed that Perform set; otherwise the idle pose would play three times as fast,
  // too.
  if (BossAnim) BossAnim->speed = 1;
  Trigger("Idle");
  isEndGore = true;
  // The flag is cleared as it is read, so relaxing twice raises the event once.
  if (std::exchange(hasArrived, false)) CompleteGore.Raise();  // last, so that who hears it may set another pose
}

// --- To a place

static bool IsAnimal(const engine::Collider& collider) { return collider.object.HasTag("Animal"); }

void GorePositionSkill::Fields(engine::FieldList& f) {
  ChargeSkill::Fields(f);
  f("TakeRunUp", TakeRunUp)("distanceToGore", distanceToGore)("layerCheckCollision", layerCheckCollision);
  f("offsetDetectFront", offsetDetectFront)("radiusCheckLayerFront", radiusCheckLayerFront);
  f("offsetDetectBack", offsetDetectBack)("radiusCheckLayerBack", radiusCheckLayerBack);
  f("sensorDetectPlayer", sensorDetectPlayer)("FxHitTarget", FxHitTarget)("MyEnemyCollider2D", MyEnemyCollider2D);
  f("OnBeforeGore", OnBeforeGore)("OnHit", OnHitEvent)("EndGoreThatDontHit", EndGoreThatDontHit);
}

Routine GorePositionSkill::Perform() {
  playedFx = false;
  // Copied once, so the turn and the run-up refer to this place even if the target walks on.
  const Vec3 place = TargetPosition();
  Warning(true);
  co_await Helper::RotateTo(place, Owner->object, 4 * Owner->RotateSpeed);
  co_await GoreBack(place);
  Warning(false);
  OnBeforeGore.Raise();
  ActiveFXGore(true);
  Trigger("Gore");
  const float seconds = distanceToGore / MoveSpeedGore;
  // 4 units at a speed of 10 take 0.4 seconds. The ease sets off at twice the mean speed and slows
  // down to the end. The lines below run whether the way was finished or GoesOn ended it.
  co_await GlideWhile(Ahead(distanceToGore), seconds, engine::EEase::OutQuad, [this] { return GoesOn(); });
  ActiveFXGore(false);
  EndGoreThatDontHit.Raise();
}

// Not a coroutine itself: it casts, sets the trigger and works out the way at once, then hands the
// routine of Glide to the caller to wait for.
Routine GorePositionSkill::GoreBack(Vec3 from) {
  const Vec3 here = Owner->transform.Position(), away = (here - from).Normalized();
  const engine::Hit behind = engine::CastCircle(Owner->transform.ToWorld(offsetDetectBack), radiusCheckLayerBack, away,
                                                TakeRunUp, layerCheckCollision, &Owner->object);
  float length = TakeRunUp;
  // An animal behind shortens the run-up to the gap up to its nearest point: at 0.6 units it backs
  // up 0.6, in 0.06 seconds at a speed of 10.
  if (behind && IsAnimal(*behind.collider)) length = (behind.collider->ClosestPoint(here) - Vec2(here)).Length();
  Trigger("TakeRunUp");
  return Glide(behind ? Ahead(-length) : here + away * length, length / MoveSpeedGore);
}

bool GorePositionSkill::GoesOn() {
  const engine::Collider* ahead = engine::FirstInCircle(Owner->transform.ToWorld(offsetDetectFront),
                                                        radiusCheckLayerFront, layerCheckCollision, &Owner->object);
  if (ahead && IsAnimal(*ahead)) return true;
  // Comes before the answer, so a player met on the very step on which a wall ends the charge
  // still counts. While an animal is ahead, this isn't reached.
  FeelForPlayer();
  return !ahead;
}

void GorePositionSkill::FeelForPlayer() {
  if (playedFx || !sensorDetectPlayer || !sensorDetectPlayer->isPlayerInside) return;
  // Set before the event is raised; from then on this charge returns early above, until Perform
  // clears it.
  playedFx = true;
  // Fetched before the event, so that what listeners do to the sensor doesn't change who gets the
  // effect.
  const engine::Ref<engine::Object> player = sensorDetectPlayer->infoCollision->object;
  OnHitEvent.Raise();
  if (FxHitTarget && player) FxHitTarget->PlayOn(*player);
}

}  // namespace ZD
