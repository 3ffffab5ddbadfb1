/*
 * Moves the owner's whole body at its target in one routine: prepare, run-up, dash, then a bounce
 * after a hit or an event after a miss. Push makes the tweens for the moves. Collisions arrive at
 * Touch in the meantime, which notes them in Owner->Hit and hitPos for Charge to read. The flag
 * charging keeps a second Play out, and dashing lets hits count only on the way forward.
 */
#include "game/enemy/ai/skills/charge_skill.h"

#include <algorithm>

#include "engine/anim/animator.h"
#include "engine/physics/collider.h"
#include "engine/physics/query.h"
#include "engine/render/particles.h"
#include "engine/time/clock.h"
#include "game/core/pool/spawn.h"
#include "game/core/utils/constant.h"
#include "game/core/utils/turning.h"
#include "game/data/tables/game_multiplier.h"
#include "game/data/tables/unit_stat_tables.h"
#include "game/units/enemy.h"

namespace ZD {

static const engine::Registered<ChargeSkill> registered;

static constexpr float TURN_SPEED = 240;  // degrees a second, while it prepares

void ChargeSkill::Fields(engine::FieldList& f) {
  PerformanceSkill::Fields(f);
  f("PrepareTime", PrepareTime)("TakeRunUp", TakeRunUp)("KnockbackDistance", KnockbackDistance);
  f("MoveSpeedGore", MoveSpeedGore)("DistanceToGore", DistanceToGore)("ThroughDistance", ThroughDistance);
  f("MoveCurve", MoveCurve)("drifts", drifts)("stopsAtHit", stopsAtHit)("LayerCheckCollision", LayerCheckCollision);
  f("RadiusCheckCollison", RadiusCheckCollison)("Anim", Anim)("fxGore", fxGore)("hitFx", hitFx);
  f("StartPrepare", StartPrepare)("StartGore", StartGore)("OnHitPlayer", OnHitPlayer)("EndGoreThatDontHit",
                                                                                      EndGoreThatDontHit);
  f("CompleteGore", CompleteGore);
}

void ChargeSkill::Init(const SkillStats& stats, const GameMultiplier& multiplier) {
  Owner->Damage = multiplier.Damage * stats.BulletDamage;
}

void ChargeSkill::Play() {
  if (CanPlay && !charging) running = Run(Charge());
}

void ChargeSkill::Stop() {
  // A charge that is cut short ends silently: neither CompleteGore nor Complete is called from
  // here.
  running.Stop();
  dash.Kill();
  if (charging) ShowFx(false);
  charging = dashing = false;
}

engine::Routine ChargeSkill::Charge() {
  charging = true;
  // A hit left over from the last charge would make Touch ignore the player and Charge bounce back
  // from nothing.
  Owner->Hit = false;
  ShowFx(true);
  if (PrepareTime > 0) co_await Prepare();
  if (TakeRunUp > 0) {
    Trigger("TakeRunUp");
    dash = Push(-TakeRunUp, MoveSpeedGore / 3);
    co_await dash;
  }

  float length = ThroughDistance;
  // With the target 5 away and a ThroughDistance of 0.5 the dash is 5.5 long; a DistanceToGore of
  // 4 cuts it to 4. Without a target only ThroughDistance is left.
  if (Owner->Target) length += engine::Vec2(Owner->Target->transform.Position() - Owner->transform.Position()).Length();
  if (DistanceToGore > 0) length = std::min(length, DistanceToGore);
  Trigger("Gore");
  StartGore.Raise();
  dashing = true;
  dash = Push(length, MoveSpeedGore);
  // Checked frame by frame instead of awaiting the tween, so that a hit can break the dash off and
  // a drifting body can turn on the way.
  while (!dash.IsDone() && !(stopsAtHit && Owner->Hit)) {
    // 360 degrees is no real limit, so it faces the target at once. Only the look changes: the end
    // of the dash was fixed in Push.
    if (drifts) LookAtTarget(360);
    co_await engine::NextFrame();
  }
  // After an early break the tween is still running and would pull against the bounce.
  dash.Kill();
  dashing = false;
  ShowFx(false);

  if (Owner->Hit) {
    OnHitPlayer.Raise();
    if (hitFx) Utils::Spawn(*hitFx, hitPos);
    dash = Push(-KnockbackDistance, MoveSpeedGore / 3);
    co_await dash;
  } else {
    EndGoreThatDontHit.Raise();
  }
  Trigger("Idle");
  // Cleared before the event, so that a listener of CompleteGore who calls Play isn't turned away
  // by this flag.
  charging = false;
  CompleteGore.Raise();
  Complete();
}

engine::Routine ChargeSkill::Prepare() {
  StartPrepare.Raise();
  for (float passed = 0; passed < PrepareTime; passed += engine::DeltaTime()) {
    // The limit is scaled by the frame: at 0.02 seconds it turns by 4.8 degrees at most.
    LookAtTarget(TURN_SPEED * engine::DeltaTime());
    co_await engine::NextFrame();
  }
}

void ChargeSkill::LookAtTarget(float mostDegrees) {
  if (!Owner->Target) return;
  engine::Transform& body = Owner->transform;
  const float turn = Helper::TurnTo(body, Owner->Target->transform.Position());
  body.SetAngle(body.Angle() + std::clamp(turn, -mostDegrees, mostDegrees));
}

engine::Tween ChargeSkill::Push(float length, float speed) {
  engine::Transform& body = Owner->transform;
  const engine::Vec2 here = body.Position(), way = body.Up() * (length < 0 ? -1.0f : 1.0f);
  // The sign of length has gone into the direction, so room is a plain distance. A wall met after
  // 3 cuts a push of 5 down to 3; with no layers set, nothing is looked for.
  float room = std::abs(length);
  if (LayerCheckCollision.bits)
    if (const engine::Hit wall =
            engine::CastCircle(here, RadiusCheckCollison, way, room, LayerCheckCollision, &Owner->object))
      room = wall.distance;
  return engine::MoveTo(body, here + way * room, engine::AtSpeed(speed)).Ease(MoveCurve);
}

void ChargeSkill::Touch(engine::Collider& other) {
  // Hit is set below, so one charge hurts the player once, however many contacts follow.
  if (!dashing || Owner->Hit || !other.object.HasTag(Constant::TAG_PLAYER)) return;
  hitPos = other.ClosestPoint(transform.Position());
  Owner->Hit = true;
  if (GameUnit* unit = GameUnit::Of(other)) unit->TakeDamage(Owner->Damage, Owner.Get());
}

void ChargeSkill::ShowFx(bool on) {
  for (const auto& fx : fxGore) on ? fx->Play() : fx->Stop();
}

void ChargeSkill::Trigger(const char* state) {
  if (Anim) Anim->Trigger(state);
}

}  // namespace ZD
