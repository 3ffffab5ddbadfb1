/*
 * Moves the owner along a two-part path towards its target and, independently of that, hurts a
 * player who is in contact with it. Play picks the range and the bend, and marks the owner as
 * Attacked until the flight completes. OnEnter and OnExit keep track of whom it touches, and
 * OnFrame deals the damage at intervals, whether or not a swoop is under way.
 */
#include "game/enemy/ai/skills/fly_through_player_attack_skill.h"

#include "engine/anim/animator.h"
#include "engine/physics/collider.h"
#include "engine/time/clock.h"
#include "engine/time/random.h"
#include "game/enemy/ai/movers/face_way.h"
#include "game/enemy/bullets/glide.h"
#include "game/enemy/looks/common_fx_action.h"
#include "game/enemy/zones/kill_zone.h"
#include "game/units/enemy.h"

namespace ZD {

static const engine::Registered<FlyThroughPlayerAttackSkill> registered;

void FlyThroughPlayerAttackSkill::Fields(engine::FieldList& f) {
  BaseSkillAction::Fields(f);
  f.Required("anim", anim)("animStringTrigger", animStringTrigger)("warningSign", warningSign);
  f("attackSpeed", attackSpeed)("minFlyRange", minFlyRange)("maxFlyRange", maxFlyRange)("maxAngleDif", maxAngleDif);
  f("speedCurve", speedCurve)("HitInterval", HitInterval)("FxHitTarget", FxHitTarget);
}

void FlyThroughPlayerAttackSkill::Warning(bool show) {
  if (warningSign) warningSign->SetActive(show);
}

void FlyThroughPlayerAttackSkill::Play() {
  // Comes before the check for a target, so the sign goes out even when no attack follows.
  Warning(false);
  if (!OwnerTarget()) return;
  Owner->Attacked = true;
  anim->Trigger(animStringTrigger);
  const engine::Vec2 here = transform.Position();
  const engine::Vec2 way = (engine::Vec2(OwnerTarget()->transform.Position()) - here).Normalized();
  const float range = engine::RandomFloat(minFlyRange, maxFlyRange);
  const float bent = engine::AngleOf(way) + engine::RandomFloat(-maxAngleDif / 2, maxAngleDif / 2);
  // Both points are measured from the start. With a range of 4 and a maxAngleDif of 40, the first
  // lies 2 straight ahead and the second 4 away, up to 20 degrees to either side. The length
  // depends on the range alone, not on how far off the target is.
  const engine::Waypoints path{here + way * (range / 2), here + engine::Direction(bent) * range};
  engine::Tween swoop =
      engine::MoveAlong(Owner->transform, path, engine::EPath::Straight, FlightTime(range, attackSpeed));
  FaceWay(swoop, Owner->transform).Ease(speedCurve).OnComplete({this, [this] { Owner->Attacked = false; }});
}

void FlyThroughPlayerAttackSkill::OnEnter(engine::Collider& other) {
  if (BossKillZone::IsPlayer(other)) target = GameUnit::Of(other);
}

void FlyThroughPlayerAttackSkill::OnExit(engine::Collider& other) {
  if (BossKillZone::IsPlayer(other)) target = nullptr;
}

void FlyThroughPlayerAttackSkill::OnFrame() {
  // Runs on without contact too, so a touch after a long pause hurts at once, while leaving and
  // coming back within HitInterval wins no extra hit.
  timer += engine::DeltaTime();
  if (!target || timer <= HitInterval) return;
  timer = 0;
  PlayFx(target->object);
  target->TakeDamage(Damage, true);
}

void FlyThroughPlayerAttackSkill::PlayFx(engine::Object& hit) {
  if (FxHitTarget) FxHitTarget->PlayOn(hit);
}

void FlyThroughPlayerAttackSkill::OnDisabled() {
  // Forgets the contact here, so that a skill enabled again does not go on hurting someone it
  // touched before.
  target = nullptr;
  Warning(false);
}

}  // namespace ZD
