#include "game/bosses/zone_24/boss_24_clown_skills.h"

#include "engine/anim/animator.h"
#include "engine/render/sprite.h"
#include "engine/time/random.h"
#include "game/bosses/zone_24/boss_24.h"
#include "game/core/pool/spawn.h"
#include "game/enemy/bullets/glide.h"
#include "game/enemy/zones/hurt_vehicle.h"
#include "game/enemy/zones/mark.h"

namespace ZD {

using engine::Vec2;

static const engine::Registered<Boss24BouncingBulletSkill> registeredBalls;
static const engine::Registered<Boss24ClownSkillRoll> registeredRoll;
static const engine::Registered<Boss24ClownSkillShow> registeredShow;
static const engine::Registered<Boss24JumpSkill> registeredJumps;

// --- The balls

void Boss24BouncingBulletSkill::Fields(engine::FieldList& f) {
  PerformanceSkill::Fields(f);
  f("startAngle", startAngle)("dirNumb", dirNumb);
  hops.Fields(f);
}

// They part at whole degrees.
void Boss24BouncingBulletSkill::Play() {
  if (!IsRunning()) return;
  for (int i = 0; i < dirNumb; ++i) Attack(engine::Direction(static_cast<float>(360 / dirNumb * i) + startAngle));
}

void Boss24BouncingBulletSkill::Attack(Vec2 direction) {
  hops.SetOff(Owner.Get(), transform.Position(), direction, Damage, BulletSpeed);
}

// --- All acts

void Boss24ClownAct::Fields(engine::FieldList& f) {
  PerformanceSkill::Fields(f);
  f.Required("anim", anim)("endDelay", endDelay);
}

Boss24& Boss24ClownAct::Clown() const { return Owner->object.Need<Boss24>(); }

engine::Routine Boss24ClownAct::PerformAndReport() {
  Clown().cloweAttackDone = false;
  co_await Perform();
  Clown().cloweAttackDone = true;
  ReportDone();
}

// --- Rolls

void Boss24ClownSkillRoll::Fields(engine::FieldList& f) {
  Boss24ClownAct::Fields(f);
  f("rollNumb", rollNumb)("startTrigger", startTrigger)("shockTrigger", shockTrigger)("endTrigger", endTrigger);
  f("animDelay", animDelay)("shockDelay", shockDelay)("RollSpeed", RollSpeed)("rollCurve", rollCurve);
  f.Required("Khoi", Khoi).Required("colliderDame", colliderDame)("blockLayer", blockLayer);
}

engine::Routine Boss24ClownSkillRoll::Perform() {
  for (int roll = 0; roll < rollNumb; ++roll) {
    anim->Trigger(startTrigger);
    co_await engine::Seconds(0.35f);
    Khoi->SetActive(true);
    co_await engine::Seconds(animDelay);
    Khoi->SetActive(false);
    colliderDame->SetEnabled(true);
    const Vec2 end = RollEnd();
    const float seconds = FlightTime((end - Owner->transform.Position()).Length(), RollSpeed);
    co_await engine::MoveTo(Owner->transform, end, seconds).Ease(rollCurve);
    colliderDame->SetEnabled(false);
    anim->Trigger(shockTrigger);
    co_await engine::Seconds(shockDelay);
    anim->Trigger(endTrigger);
    co_await engine::Seconds(endDelay);
  }
}

Vec2 Boss24ClownSkillRoll::RollEnd() const {
  const Vec2 here = Owner->transform.Position();
  if (!OwnerTarget()) return here;
  const Vec2 target = OwnerTarget()->transform.Position(), way = (target - here).Normalized();
  if (const engine::Hit wall = engine::CastRay(transform.Position(), way, 20, blockLayer)) return wall.point - way;
  return target + way * 1.5f;
}

void Boss24ClownSkillRoll::Stop() {
  Khoi->SetActive(false);
  colliderDame->SetEnabled(false);
}

void Boss24ClownSkillRoll::OnStay(engine::Collider& other) {
  if (OwnerTarget()) HurtVehicle(&other, Damage, Owner.Get());
}

// --- Jumps

void Boss24ClownSkillShow::Fields(engine::FieldList& f) {
  Boss24ClownAct::Fields(f);
  f("animStartTrigger", animStartTrigger)("animEndTrigger", animEndTrigger)("AnimationCurve", AnimationCurve);
  f("jumpInTime", jumpInTime)("jumpHigh", jumpHigh)("jumpingDamageRadius", jumpingDamageRadius)("Layer", Layer);
  f("warningObjPrefabs", warningObjPrefabs)("fxExplose", fxExplose)("fxScale", fxScale);
  f("shadow", shadow)("shadowMinAlpha", shadowMinAlpha)("shadowMinScale", shadowMinScale);
  f.Required("bouncingBulletSkill", bouncingBulletSkill)("bouncingDir", bouncingDir)("bouncingNumb", bouncingNumb);
  f("JumpDown", &Boss24ClownSkillShow::JumpDown);
}

void Boss24ClownSkillShow::Init(const SkillStats& stats, const GameMultiplier& multiplier) {
  Boss24ClownAct::Init(stats, multiplier);
  bouncingBulletSkill->Init(stats, multiplier);
}

void Boss24ClownSkillShow::OnStarted() {
  startPos = Owner->transform.Position();
  if (shadow) shadowOffset = shadow->transform.Position() - transform.Position();
}

engine::Routine Boss24ClownSkillShow::Perform() {
  co_await DoJump(0.6f);
  co_await engine::Seconds(endDelay);
}

engine::Routine Boss24ClownSkillShow::DoJump(float windUp) {
  anim->Trigger(animStartTrigger);
  co_await engine::Seconds(windUp);
  const Vec2 target = OwnerTarget() ? OwnerTarget()->transform.Position() : startPos - engine::Vec3(0, 9);
  const Mark warningObj(warningObjPrefabs, target, jumpingDamageRadius, jumpInTime);
  SendShadow(target);
  co_await engine::JumpTo(Owner->transform, target, jumpHigh, jumpInTime).Ease(AnimationCurve);
  TriggerExplose();
}

void Boss24ClownSkillShow::SendShadow(Vec2 target) {
  if (!shadow) return;
  const float half = jumpInTime / 2;
  shadow->object.SetParent(nullptr);
  engine::MoveTo(shadow->transform, target, jumpInTime);
  engine::FadeTo(*shadow, shadowMinAlpha, half);
  engine::FadeTo(*shadow, 1, half).Delay(half);
  engine::ScaleTo(shadow->transform, shadowMinScale, half);
  engine::ScaleTo(shadow->transform, 1, jumpInTime).Delay(half);
}

void Boss24ClownSkillShow::FetchShadow() {
  if (!shadow) return;
  shadow->object.SetParent(&Owner->object);
  shadow->transform.SetPosition(transform.Position() + shadowOffset);
}

// In the middle of a jump the shadow would go on without him.
void Boss24ClownSkillShow::Stop() {
  if (!shadow) return;
  engine::KillTweens(shadow->object);
  engine::KillTweens(*shadow);
  shadow->color.a = 1;
  FetchShadow();
  shadow->transform.SetScale(1);
}

void Boss24ClownSkillShow::TriggerExplose() {
  anim->Trigger(animEndTrigger);
  FetchShadow();
  bouncingBulletSkill->startAngle = static_cast<float>(engine::RandomInt(0, 360));
  bouncingBulletSkill->dirNumb = bouncingDir;
  bouncingBulletSkill->hops.bounceNumb = bouncingNumb;
  bouncingBulletSkill->Play();
  JumpDown();
}

void Boss24ClownSkillShow::JumpDown() {
  if (fxExplose) Utils::Spawn(*fxExplose, transform.Position()).transform.SetScale(fxScale);
  for (const engine::Collider* struck : engine::InCircle(transform.Position(), jumpingDamageRadius, Layer))
    HurtVehicle(struck, Damage, Owner.Get());
}

void Boss24JumpSkill::Fields(engine::FieldList& f) {
  Boss24ClownSkillShow::Fields(f);
  f("jumpNumb", jumpNumb);
}

engine::Routine Boss24JumpSkill::Perform() {
  for (int jump = 0; jump < jumpNumb; ++jump) {
    co_await engine::Seconds(Clown().CurrentPhase() == 3 ? 0.65f : 1);
    co_await DoJump(0.37f);
  }
  co_await engine::Seconds(endDelay);
}

}  // namespace ZD
