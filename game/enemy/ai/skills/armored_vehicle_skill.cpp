/*
 * Drives an enemy through one charge in a single routine: back off, ram by way of the owner's
 * mover, bounce back after a hit, and report. The routine depends on two flags raised outside it:
 * arrived, from the mover's OnDone, and the owner's Hit, from OnEnter. The mover's speed is
 * borrowed for the ramming, and GiveSpeedBack returns it both after arrival and when the charge is
 * cut off by disabling.
 */
#include "game/enemy/ai/skills/armored_vehicle_skill.h"

#include "engine/physics/collider.h"
#include "engine/time/tween.h"
#include "game/core/pool/spawn.h"
#include "game/core/utils/constant.h"
#include "game/data/tables/game_multiplier.h"
#include "game/data/tables/unit_stat_tables.h"
#include "game/enemy/ai/base_mover.h"
#include "game/units/enemy.h"

namespace ZD {

static const engine::Registered<ArmoredVehicleSkill> registered;

void ArmoredVehicleSkill::Fields(engine::FieldList& f) {
  BaseSkillAction::Fields(f);
  f("TakeRunUpDistance", TakeRunUpDistance)("KnockbackDistance", KnockbackDistance);
  f("ThroughDistance", ThroughDistance)("MoveSpeedGore", MoveSpeedGore)("OnHit", OnHit);
  f("hitFx", hitFx)("goreFx", goreFx)("hitFxScale", hitFxScale)("goreScale", goreScale);
  f("goreOffset", goreOffset)("goreRotation", goreRotation);
}

void ArmoredVehicleSkill::Init(const SkillStats& stats, const GameMultiplier& multiplier) {
  Owner->Damage = multiplier.Damage * stats.BulletDamage;
}

void ArmoredVehicleSkill::Play() {
  // A second charge on top of the first could save the ramming speed as the mover's own and would
  // clear the flags the first one waits for.
  if (!charging) Run(Charge());
}

engine::Routine ArmoredVehicleSkill::Charge() {
  charging = true;
  arrived = Owner->Hit = false;
  BaseMover& mover = *Owner->Mover;
  saveMoveSpeed = mover.MoveSpeed();
  const engine::Vec2 ahead = transform.Up();
  // Fixed before the run-up, so the player can step aside: if he is at (0, 5) with ahead (0, 1),
  // the goal stays (0, 5.5) at the default ThroughDistance.
  const engine::Vec3 goal = engine::Vec2(Owner->Target->transform.Position()) + ahead * ThroughDistance;
  engine::Transform& body = Owner->transform;

  co_await engine::MoveTo(body, body.Position() - ahead * TakeRunUpDistance, engine::AtSpeed(saveMoveSpeed));
  if (goreFx)
    Utils::Spawn(*goreFx, transform.ToWorld({0, goreOffset}), transform.Angle() + goreRotation)
        .transform.SetLocalScale(goreScale);
  // Added before Go, because a mover may raise OnDone within Go itself, and the wait would then
  // never end.
  mover.OnDone.Add(this, &ArmoredVehicleSkill::MovingGore);
  mover.SetMoveSpeed(MoveSpeedGore);
  mover.Go(goal);
  co_await engine::Until([this] { return arrived; });
  GiveSpeedBack();

  if (Owner->Hit) {
    OnHit.Raise();
    if (hitFx) Utils::Spawn(*hitFx, hitPos).transform.SetLocalScale(hitFxScale);
    co_await engine::MoveTo(body, body.Position() - transform.Up() * KnockbackDistance, engine::AtSpeed(saveMoveSpeed));
  }
  charging = false;
  // Called last and from a copy, with charging already false, so the listener may set a new
  // OnCompleted and call Play again right here.
  if (auto told = OnCompleted) told();
}

void ArmoredVehicleSkill::GiveSpeedBack() {
  Owner->Mover->OnDone.Remove(this, &ArmoredVehicleSkill::MovingGore);
  Owner->Mover->SetMoveSpeed(saveMoveSpeed);
}

void ArmoredVehicleSkill::OnDisabled() {
  if (charging && Owner && Owner->Mover) GiveSpeedBack();
  charging = false;
}

void ArmoredVehicleSkill::OnEnter(engine::Collider& other) {
  if (!charging || !other.object.HasTag(Constant::TAG_PLAYER)) return;
  hitPos = other.ClosestPoint(transform.Position());
  // The touch alone brings the bounce; damage needs a GameUnit behind the collider as well.
  Owner->Hit = true;
  if (GameUnit* unit = GameUnit::Of(other)) unit->TakeDamage(Owner->Damage, Owner.Get());
}

}  // namespace ZD
