#include "game/bosses/zone_14/boss_14_skills.h"

#include "engine/anim/animator.h"
#include "engine/physics/collider.h"
#include "engine/physics/query.h"
#include "game/battle/gameplay_manager.h"
#include "game/bosses/zone_14/boss_14_bullets.h"
#include "game/core/pool/spawn.h"
#include "game/core/utils/constant.h"
#include "game/data/tables/unit_stat_tables.h"
#include "game/enemy/ai/movers/new_spider_leg.h"
#include "game/enemy/ai/movers/spider_simple_move.h"
#include "game/enemy/bullets/explosives/ring_damage.h"
#include "game/enemy/bullets/glide.h"
#include "game/enemy/zones/hurt_vehicle.h"
#include "game/enemy/zones/mark.h"
#include "game/units/aiming/aiming_controller.h"
#include "game/units/enemy.h"

namespace ZD {

static const engine::Registered<Boss14ShockWaveObject> registeredRing;
static const engine::Registered<Boss14BodyStamp> registeredBody;
static const engine::Registered<Boss14LegStampingSkill> registeredLegs;
static const engine::Registered<Boss14SpreadBazoka> registeredSpears;

using engine::Routine;
using engine::Seconds;
using engine::Vec3;

void Boss14ShockWaveObject::OnEnter(engine::Collider& other) {
  if (GameUnit* vehicle = LivingVehicle(other)) baseTank = vehicle;
}

void Boss14ShockWaveObject::OnExit(engine::Collider& other) {
  if (IsVehicle(other)) baseTank = nullptr;
}

// --- Body

void Boss14BodyStamp::Fields(engine::FieldList& f) {
  BaseSkillAction::Fields(f);
  f.Required("ownerBody", ownerBody).Required("spiderMover", spiderMover).Required("shockWaveObject", shockWaveObject);
  f("anim", anim)("animTriggerString", animTriggerString)("animDelay", animDelay)("bodyMoveCurve", bodyMoveCurve);
  f("bodyLiftHeight", bodyLiftHeight)("bodySlampYoffset", bodySlampYoffset)("warningMark", warningMark);
  f("offsetStartPos", offsetStartPos)("instanceDamageMultiple", instanceDamageMultiple);
  f("instanceDamageRadius", instanceDamageRadius)("shockWaveStartScale", shockWaveStartScale);
  f("shockWaveMaxScale", shockWaveMaxScale)("shockWaveMoveTime", shockWaveMoveTime);
  f("shockWaveMoveCurve", shockWaveMoveCurve)("sockWaveFx", sockWaveFx)("fxShockWaveScale", fxShockWaveScale);
  f("fxGun", fxGun)("scaleFXGun", scaleFXGun)("fxOffset", fxOffset)("gunSfx", gunSfx);
  f("useCamShake", useCamShake)("timeCamShake", timeCamShake)("camShakeStrong", camShakeStrong);
}

void Boss14BodyStamp::Init(const SkillStats& stats, const GameMultiplier& multiplier) {
  BaseSkillAction::Init(stats, multiplier);
  shockWaveDamage = Damage;
  instanceDamage = Damage * instanceDamageMultiple;
}

Routine Boss14BodyStamp::IEAttack() {
  spiderMover->LegMoveToStandPos();
  co_await engine::Until([this] { return !spiderMover->moveStand; });
  if (anim) anim->Trigger(animTriggerString);
  engine::Transform& body = ownerBody->transform;
  const Vec3 top = body.Position() + Vec3(0, bodyLiftHeight), landing = body.Position() - Vec3(0, bodySlampYoffset);
  const Mark mark(warningMark, landing + offsetStartPos, instanceDamageRadius, animDelay);
  engine::MoveAlong(body, {top, landing}, engine::EPath::Straight, animDelay).Ease(bodyMoveCurve);
  co_await Seconds(animDelay);
  PlayFX(body.Position() + fxOffset);
  Slamp();
}

void Boss14BodyStamp::PlayFX(const Vec3& position) {
  engine::PlayOnce(gunSfx);
  if (fxGun) Utils::Spawn(*fxGun, position, 0, &object).transform.SetScale(scaleFXGun);
  if (useCamShake && GameplayManager::Instance) GameplayManager::Instance->CamShake(timeCamShake, camShakeStrong);
}

void Boss14BodyStamp::Slamp() {
  const Vec3 center = ownerBody->transform.Position() + offsetStartPos;
  if (sockWaveFx) Utils::Spawn(*sockWaveFx, center).transform.SetScale(fxShockWaveScale);
  const engine::Collider* near = engine::FirstInCircle(center, instanceDamageRadius, {Constant::LAYER_PLAYER});
  GameUnit* vehicle = near ? LivingVehicle(*near) : nullptr;
  takedDamage = vehicle != nullptr;
  if (vehicle) vehicle->TakeDamage(instanceDamage, Owner.Get());
  Run(IEShockWave(center));
}

Routine Boss14BodyStamp::IEShockWave(Vec3 center) {
  engine::Object& ring = shockWaveObject->object;
  engine::KillTweens(ring);
  ring.transform.SetPosition(center);
  ring.transform.SetScale(shockWaveStartScale);
  ring.SetActive(true);
  const engine::Tween growth = engine::ScaleTo(ring.transform, shockWaveMaxScale, shockWaveMoveTime)
                                   .Ease(shockWaveMoveCurve)
                                   .OnComplete({&ring, [&ring] { ring.SetActive(false); }});
  co_await engine::Until([&] { return takedDamage || growth.IsDone() || shockWaveObject->baseTank; });
  if (takedDamage || growth.IsDone()) co_return;
  takedDamage = true;
  shockWaveObject->baseTank->TakeDamage(shockWaveDamage, Owner.Get());
}

// --- Legs

void Boss14LegStampingSkill::Fields(engine::FieldList& f) {
  BaseSkillAction::Fields(f);
  f("stampingSkill", stampingSkill)("spiderLegs", spiderLegs)("legStampHeight", legStampHeight);
  f("timeLegMove", timeLegMove)("legMoveCurve", legMoveCurve)("damgingLayer", damgingLayer);
  f("miniStampRadius", miniStampRadius)("bigStampRadius", bigStampRadius);
  f("bigStampDamageMultiple", bigStampDamageMultiple)("warningMark", warningMark);
  rocks.Fields(f);
}

void Boss14LegStampingSkill::Init(const SkillStats& stats, const GameMultiplier& multiplier) {
  BaseSkillAction::Init(stats, multiplier);
  miniStampDamage = Damage;
  bigStampDamage = Damage * bigStampDamageMultiple;
  for (const auto& weapon : stampingSkill) {
    weapon->damage = miniStampDamage;
    weapon->Owner = Owner;
    weapon->dropAtPlayerPos = true;
    weapon->rockRainDrop = false;
    weapon->rocks = rocks;
  }
}

void Boss14LegStampingSkill::OnStarted() {
  for (size_t i = 0; i < stampingSkill.size(); ++i)
    if (auto* leg = spiderLegs.at(i)->Get<NewSpiderLeg>())
      leg->OnLegMoveDone.Add(this, &Boss14LegStampingSkill::MiniStamp);
}

void Boss14LegStampingSkill::Stop() {
  StopRoutines();
  for (const auto& weapon : stampingSkill) weapon->Stop();
}

Routine Boss14LegStampingSkill::IEAttack() {
  for (size_t i = 0; i < stampingSkill.size(); ++i) {
    co_await Stamp(spiderLegs.at(i));
    stampingSkill[i]->Shot();
    BigStamp(*spiderLegs[i]);
  }
}

Routine Boss14LegStampingSkill::Stamp(engine::Ref<engine::Object> leg) {
  if (auto* jointed = leg->GetInParents<NewSpiderLeg>()) {
    const Mark mark(warningMark, jointed->footImpactPos->transform.Position(), bigStampRadius, timeLegMove);
    co_await jointed->Lift(legStampHeight, timeLegMove).Ease(legMoveCurve);
  } else {
    const Vec3 stand = leg->transform.Position(), top = stand + Vec3(0, legStampHeight);
    co_await engine::MoveAlong(leg->transform, {top, stand}, engine::EPath::Straight, timeLegMove).Ease(legMoveCurve);
  }
}

void Boss14LegStampingSkill::MiniStamp(engine::Object& foot) {
  DamageInRings(foot.transform.Position(), {{.Radius = miniStampRadius}}, miniStampDamage, damgingLayer);
}

void Boss14LegStampingSkill::BigStamp(const engine::Object& leg) {
  if (const auto* jointed = leg.GetInParents<NewSpiderLeg>())
    DamageInRings(jointed->footImpactPos->transform.Position(), {{.Radius = bigStampRadius}}, bigStampDamage,
                  damgingLayer);
}

// --- Spears

void Boss14SpreadBazoka::Fields(engine::FieldList& f) {
  BaseSkillAction::Fields(f);
  f.Required("anim", anim)("animActiveTrigger", animActiveTrigger)("animDeactiveTrigger", animDeactiveTrigger);
  f.Required("gunAiming", gunAiming).Required("gunTransform", gunTransform).Required("firePos", firePos);
  f("gunRotationSpeed", gunRotationSpeed)("aimingDelay", aimingDelay)("animDelay", animDelay);
  f("waveDelay", waveDelay)("waveNumb", waveNumb)("spreadNumb", spreadNumb)("sfx", sfx);
  f.Required("bazokaBulletPf", bazokaBulletPf).Required("smallBulletPrf", smallBulletPrf)("maxDistance", maxDistance);
  f("rotateSpeed", rotateSpeed)("spreadSpeed", spreadSpeed)("spreadMaxDistance", spreadMaxDistance);
}

Routine Boss14SpreadBazoka::IEAttack() {
  gunAiming->Active();
  gunAiming->RotationSpeed = gunRotationSpeed;
  co_await Seconds(aimingDelay);
  anim->Trigger(animActiveTrigger);
  co_await Seconds(animDelay);
  for (int i = 0; i < waveNumb; ++i) {
    FireSpear();
    co_await Seconds(waveDelay);
  }
  anim->Trigger(animDeactiveTrigger);
  gunAiming->Deactivate();
}

void Boss14SpreadBazoka::FireSpear() {
  engine::PlayOnce(sfx);
  Boss14CirCleSpearBullet& spear = Utils::Spawn(*bazokaBulletPf, firePos->transform.Position());
  spear.OwnerBase = Owner;
  spear.rotateSpeed = rotateSpeed;
  Glide(spear, gunTransform->transform.Up() * -maxDistance, BulletSpeed);
  spear.SetUpBullet(*smallBulletPrf, spreadNumb, spreadMaxDistance, spreadSpeed, Damage);
}

}  // namespace ZD
