/*
 * Rolls glide the owner to a point that a ray has cut short before a wall. DodgeSkill finds that
 * point and plays the glide; RollSkill draws an angle off the way to the target, RollSkill2
 * compares both sides of it. RollSkill2 also makes the requests: a hit in the attack pose sets
 * NeedSlide on the controller, and the condition here takes it back when the tree asks. The change
 * of speed after its roll runs apart from the skill and outlasts it, so OnDisabled has to undo it.
 */
#include "game/enemy/ai/skills/roll_skill.h"

#include "engine/ai/task.h"
#include "engine/anim/animator.h"
#include "engine/physics/query.h"
#include "engine/time/random.h"
#include "game/core/utils/random_picks.h"
#include "game/enemy/bullets/base_bullet_animation.h"
#include "game/enemy/zones/sensor_detect_player.h"
#include "game/units/enemy.h"

namespace ZD {

using engine::Routine;
using engine::Vec2;

static const engine::Registered<RollSkill> registered;
static const engine::Registered<RollSkill2> registered2;
static const engine::Registered<SoldierSlideAttackController> registeredController;

static constexpr float FROM_WALL = 0.3f;
static constexpr float POSE_TIME = 0.5f;  // to take it, and to leave it

namespace {

// Holds once for each request.
struct NeedSlide : engine::ConditionOf<SoldierSlideAttackController> {
  bool Check() override { return std::exchange(agent->NeedSlide, false); }
};
const engine::RegisteredLeaf<NeedSlide> needSlide;

}  // namespace

void DodgeSkill::Fields(engine::FieldList& f) {
  ScriptedSkill::Fields(f);
  f("Anim", Anim)("DistanceRoll", DistanceRoll)("SpeedRoll", SpeedRoll)("LayerCheckCollision", LayerCheckCollision);
  f("AnimationCurve", AnimationCurve)("IsFixAnimSpeed", IsFixAnimSpeed)("TimeAnimBase", TimeAnimBase);
  f("GunRenderer", GunRenderer);
}

// The ray reaches 0.3 beyond the roll, so that a wall just past the end counts too. For a length
// of 2, a wall 1.5 away gives an end at 1.2, one at 2.2 gives 1.9, and free ground gives 2.
Vec2 DodgeSkill::EndPoint(float angle, float length) const {
  const Vec2 here = Owner->transform.Position(), way = engine::Direction(angle);
  const engine::Hit wall = engine::CastRay(here, way, length + FROM_WALL, LayerCheckCollision, &Owner->object);
  return wall ? wall.point - way * FROM_WALL : here + way * length;
}

float DodgeSkill::DistanceTo(Vec2 place) const { return (place - Vec2(Owner->transform.Position())).Length(); }

float DodgeSkill::AngleToTarget() const { return engine::AngleOf(TargetPosition() - Owner->transform.Position()); }

// The time follows from the distance, so a roll cut short is as fast as a full one: 1.2 at speed 3
// takes 0.4 seconds. With a SpeedRoll of 0 the time is not finite, and GlideWhile returns without
// moving.
Routine DodgeSkill::RollTo(Vec2 end, std::function<bool()> each) {
  if (Anim) {
    Anim->Set("DirectionX", end.x < Owner->transform.Position().x ? 1 : -1);
    Anim->Trigger("Roll");
  }
  return GlideWhile(end, DistanceTo(end) / SpeedRoll, AnimationCurve, std::move(each));
}

void DodgeSkill::ShowGun(bool show) const {
  if (GunRenderer) GunRenderer->SetActive(show);
}

// --- By an angle

void RollSkill::Fields(engine::FieldList& f) {
  DodgeSkill::Fields(f);
  f("UseRandomDistanceRoll", UseRandomDistanceRoll)("MinDistanceRoll", MinDistanceRoll);
  f("MaxDistanceRoll", MaxDistanceRoll)("MinDistanceToExecuteRoll", MinDistanceToExecuteRoll);
  f("RollAngles", RollAngles)("RangeAngle", RangeAngle)("bulletAnimation", bulletAnimation);
}

Routine RollSkill::Perform() {
  // The upper bound is exclusive: with a RangeAngle of 20, an angle of 90 becomes 80 to 99.
  // Without RollAngles it rolls towards the target.
  const int aside =
      (RollAngles.empty() ? 0 : Utils::Random(RollAngles)) + engine::RandomInt(-RangeAngle / 2, RangeAngle / 2);
  const float length = UseRandomDistanceRoll ? engine::RandomFloat(MinDistanceRoll, MaxDistanceRoll) : DistanceRoll;
  const Vec2 end = EndPoint(AngleToTarget() + static_cast<float>(aside), length);
  const float distance = DistanceTo(end);
  // The test for 0 keeps the division below sound even where the minimum is set to 0. Leaving
  // before rolls is set also tells Relax that there is nothing to undo.
  if (distance < MinDistanceToExecuteRoll || distance == 0) co_return;

  rolls = true;
  // An animation of 2 seconds for a roll of 1.5 at speed 3 gets 3 * 2 / 1.5 = 4, and so lasts the
  // 0.5 seconds of the roll.
  if (IsFixAnimSpeed && bulletAnimation) bulletAnimation->SetSpeed(SpeedRoll * TimeAnimBase / distance);
  ShowGun(false);
  co_await RollTo(end, [this] {
    ShowGun(false);  // his aiming may have taken it out
    return true;
  });
}

// Also called when Perform found no room; only a roll that began may bring back the gun and
// trigger "Idle".
void RollSkill::Relax() {
  if (!std::exchange(rolls, false)) return;
  ShowGun(true);
  if (Anim) Anim->Trigger("Idle");
  if (IsFixAnimSpeed && bulletAnimation) bulletAnimation->SetSpeed(1);
}

// --- To the free side

void SoldierSlideAttackController::Fields(engine::FieldList& f) {
  f("Anim", Anim)("shootingDetect", shootingDetect)("Attack", &SoldierSlideAttackController::Attack);
}

bool SoldierSlideAttackController::Shooting() const { return shootingDetect && shootingDetect->detected; }

void SoldierSlideAttackController::Attack() {
  if (Anim) Anim->Trigger("Attack");
}

void RollSkill2::Fields(engine::FieldList& f) {
  DodgeSkill::Fields(f);
  f("controller", controller)("timeDelaySlide", timeDelaySlide)("speedUp", speedUp)("timeSpeedUp", timeSpeedUp);
  f("SetAttack", &RollSkill2::SetAttack);
}

void RollSkill2::OnStarted() { Owner->OnTakeDamage.Add(this, &RollSkill2::CheckSlide); }

// Recover needs the saved speed, so life is cleared after it. The clearing also sets canSlide
// again, which a delay cut off here would have left false.
void RollSkill2::OnDisabled() {
  DodgeSkill::OnDisabled();
  StopRoutines();
  Recover();
  life = {};
}

// Angles from 180 up to 360 point down or level and stay; those above the horizon are laid flat to
// the nearer side, so 30 becomes 0 and 120 becomes 180. Straight up, 90, has no nearer side and is
// kept, within the rounding.
float RollSkill2::GetAngleRoll(float dirAngle) {
  constexpr float ROUNDING = 0.001f;
  const float angle = engine::Angle360(dirAngle);
  if (angle >= 180 || std::abs(angle - 90) < ROUNDING) return angle;
  return angle < 90 ? 0 : 180;
}

Routine RollSkill2::Perform() {
  const float side = AngleToTarget() + 90;
  const Vec2 left = EndPoint(GetAngleRoll(side), DistanceRoll),
             right = EndPoint(GetAngleRoll(side - 180), DistanceRoll);
  if (IsFixAnimSpeed && Anim && DistanceRoll > 0) Anim->speed = SpeedRoll * TimeAnimBase / DistanceRoll;
  // The right has to be longer by more than 0.001, so with equal room rounding errors don't decide
  // and it goes left.
  co_await RollTo(DistanceTo(right) > DistanceTo(left) + 0.001f ? right : left, [] { return true; });
  life.dizzy.Stop();
  // Not awaited: the skill completes while the owner is still dizzy.
  life.dizzy = Run(IEPlusSpeed());
}

// The gun goes first, because the base class ends the play and IsPlaying would no longer hold.
void RollSkill2::Stop() {
  if (IsPlaying()) ShowGun(false);
  DodgeSkill::Stop();
}

void RollSkill2::Relax() {
  if (IsFixAnimSpeed && Anim) Anim->speed = 1;
}

Routine RollSkill2::IEPlusSpeed() {
  life.cacheSpeed = Owner->MoveSpeed;
  Owner->ChangeMoveSpeed(speedUp);
  co_await engine::Seconds(timeSpeedUp);
  Recover();
}

// Does nothing unless a speed is saved, and forgets it afterwards, so both the end of the wait and
// OnDisabled may call it.
void RollSkill2::Recover() {
  if (life.cacheSpeed && Owner && Owner->Mover) Owner->ChangeMoveSpeed(*life.cacheSpeed);
  life.cacheSpeed.reset();
}

// The attack flag changes at once, but isInPose follows half a second later, so a hit while he is
// still taking the pose asks for no roll.
void RollSkill2::SetAttack(bool on) {
  life.attack = on;
  if (Anim) Anim->Trigger(on ? "Attack" : "Reload");
  ShowGun(on);
  Run(TakePose(on));
}

Routine RollSkill2::TakePose(bool on) {
  co_await engine::Seconds(POSE_TIME);
  life.isInPose = on;
}

void RollSkill2::CheckSlide() {
  if (!life.canSlide || Reloading || !life.isInPose || !controller) return;
  controller->NeedSlide = true;
  // Shuts out further requests for timeDelaySlide seconds, so a burst of hits leaves a single one.
  Run(IESlideDelay());
}

Routine RollSkill2::IESlideDelay() {
  life.canSlide = false;
  co_await engine::Seconds(timeDelaySlide);
  life.canSlide = true;
}

}  // namespace ZD
