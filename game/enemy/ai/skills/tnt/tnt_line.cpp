/*
 * Lays a line of ropes and charges and sets it off on a timetable. The skill lays it on its first
 * frame and hands the pieces to a TNTController of its own. Play only raises a flag; OnFrame
 * counts the time and starts an IEAttack whenever a delay has passed. That routine lights the
 * ropes, triggers the animation and has the controller shoot the charges in turn. Pieces are held
 * by LifeRef and checked before use, since they can go before their holder does.
 */
#include "game/enemy/ai/skills/tnt/tnt_line.h"

#include <utility>

#include "engine/anim/animator.h"
#include "engine/time/clock.h"
#include "game/core/pool/spawn.h"
#include "game/enemy/bullets/explosives/ring_damage.h"
#include "game/enemy/looks/common_fx_action.h"
#include "game/units/enemy.h"
#include "game/units/looks/remains.h"

namespace ZD {

static const engine::Registered<TNTRobe> registeredRope;
static const engine::Registered<TNTDetonateWeapon2> registeredCharge;
static const engine::Registered<TNTController> registeredLine;
static const engine::Registered<TNTDetonateSkill2> registered;

using engine::Routine;
using engine::Seconds;

void TNTRobe::Fields(engine::FieldList& f) {
  f.Required("dieFadeEffect", dieFadeEffect).Required("anim", anim)("animBoolTrigger", animBoolTrigger);
  f("warningSign", warningSign);
}

// Undoes what OwnerDie did, so that a rope taken again starts unlit and without the fade.
void TNTRobe::OnEnabled() {
  dieFadeEffect->SetEnabled(false);
  ToggleActive(false);
}

void TNTRobe::ToggleActive(bool lit) {
  anim->Set(animBoolTrigger, lit);
  Warn(lit);
}

void TNTRobe::Warn(bool show) {
  if (warningSign) warningSign->SetActive(show);
}

void TNTRobe::OwnerDie() {
  ToggleActive(false);
  dieFadeEffect->SetEnabled(true);
}

// --- A charge

void TNTDetonateWeapon2::Fields(engine::FieldList& f) {
  Weapon::Fields(f);
  f("effectLayer", effectLayer).Required("fxAction", fxAction);
}

Routine TNTDetonateWeapon2::BlastLater() {
  // Each charge waits in a routine of its own, so several can be pending at once when stepTime is
  // shorter than exploseDelay.
  co_await Seconds(exploseDelay);
  AttackAOE();
}

void TNTDetonateWeapon2::AttackAOE() {
  PlayFx();
  BurstAround(object, {{.Radius = exploseRadius}}, damage, effectLayer, Owner.Get(), 1);
}

void TNTDetonateWeapon2::PlayFx() {
  fxAction->PlayAnimationFX();
  fxAction->PlaySoundFX(0);
}

void TNTDetonateWeapon2::OwnerDie() { Utils::Despawn(object); }

// --- The line

void TNTController::OnEnabled() {
  // The ropes and charges of an earlier line must not be lit or shot along with the new ones.
  listRope.clear();
  tntWepon.clear();
}

void TNTController::Explose() {
  ToggleActive(true);
  Run(BlowInTurn());
}

Routine TNTController::BlowInTurn() {
  for (const auto& charge : tntWepon) {
    // The wait comes before each charge. With a stepTime of 0.5 and an exploseDelay of 1, the
    // third charge is shot at 1.5 seconds and blasts at 2.5.
    co_await Seconds(stepTime);
    if (charge) charge->Shot();
  }
  EndWarning();
}

void TNTController::ToggleActive(bool lit) {
  for (const auto& rope : listRope)
    if (rope) rope->ToggleActive(lit);
}

void TNTController::TogglePause() {
  // This ends the turn-taking only. A charge that has been shot already waits in its own routine
  // and still blasts.
  StopRoutines();
  EndWarning();
}

void TNTController::EndWarning() {
  for (const auto& rope : listRope)
    if (rope) rope->Warn(false);
}

// The charges vanish at once, while the ropes stay to fade. The controller goes last, as its lists
// are needed to reach both.
void TNTController::OwnerDie() {
  for (const auto& charge : tntWepon)
    if (charge) charge->OwnerDie();
  for (const auto& rope : listRope)
    if (rope) rope->OwnerDie();
  Utils::Despawn(object);
}

// --- Who lays it

void TNTDetonateSkill2::Fields(engine::FieldList& f) {
  BaseSkillAction::Fields(f);
  f.Required("controllerPrefabs", controllerPrefabs).Required("objToSpawn", objToSpawn);
  f.Required("robePrefabs", robePrefabs)("explosePath", explosePath)("stepDistacnce", stepDistacnce);
  f("rotateTNT", rotateTNT)("stepTime", stepTime)("exploseRadius", exploseRadius)("exploseDelay", exploseDelay);
  f("delayAttack", delayAttack)("robeWarningTime", robeWarningTime)("animDelay", animDelay)("anim", anim);
  f("animStringTrigger", animStringTrigger)("attackDelay", attackDelay)("stopWhenOwnerDie", stopWhenOwnerDie);
  f("OnOwnerDie", &TNTDetonateSkill2::OnOwnerDie);
}

void TNTDetonateSkill2::OnTaken(const engine::Component& /*original*/) {
  // This has to come before the reset, which drops the skill's reference to the old line.
  OnOwnerDie();  // of a life that ended without a death
  life = {};
}

void TNTDetonateSkill2::OnFrame() {
  // The exchange lets Lay run once in a life. Waiting for the first frame means that a path or
  // step set after the spawn still counts.
  if (!std::exchange(life.isLaid, true)) Lay();
  if (!life.actived) return;
  life.t += engine::DeltaTime();
  // With delays of 3 and 4, the first play attacks at once, after 3 seconds and after 4 more,
  // which makes three attacks. Later plays start at index 0 and make two. Without delays each play
  // attacks once, on the next frame.
  if (life.currentDelayID < 0 || attackDelay.empty() || life.t >= attackDelay.at(life.currentDelayID)) Attack();
}

void TNTDetonateSkill2::Lay() {
  engine::Vec2 from = transform.Position();
  life.controller = Utils::Spawn(*controllerPrefabs, from);
  life.controller->stepTime = stepTime;
  for (const engine::Vec3& corner : explosePath) {
    const engine::Vec2 way = engine::Vec2(transform.Position() + corner) - from, direction = way.Normalized();
    TNTRobe& rope = Utils::Spawn(*robePrefabs, from, engine::AngleOf(way));
    rope.transform.SetLocalScale({way.Length(), 1, 1});
    life.controller->listRope.emplace_back(rope);
    // The first charge lies half a step in, and the count begins anew on each stretch. A stretch
    // of 5 with a step of 2 has charges at 1 and 3. A step of 0 would never reach the end, hence
    // the check.
    for (float along = stepDistacnce / 2; stepDistacnce > 0 && along < way.Length(); along += stepDistacnce)
      SpawnObj(from + direction * along, direction);
    from += way;
  }
}

void TNTDetonateSkill2::SpawnObj(const engine::Vec3& position, engine::Vec2 direction) {
  TNTDetonateWeapon2& charge = Utils::Spawn(*objToSpawn, position, rotateTNT ? engine::AngleOf(direction) : 0);
  charge.Owner = Owner;
  charge.damage = Damage;
  charge.exploseRadius = exploseRadius;
  charge.exploseDelay = exploseDelay;
  // The order of adding is the order of the blasts.
  life.controller->tntWepon.emplace_back(charge);
}

void TNTDetonateSkill2::Attack() {
  life.t = 0;
  // Past the last delay the index returns to 0, not to -1, so only a life's first play attacks at
  // once.
  if (++life.currentDelayID >= std::ssize(attackDelay)) {
    life.currentDelayID = 0;
    life.actived = false;
  }
  // The attack runs beside the clock in OnFrame, so the next delay counts from this attack's start
  // and not from its end.
  Run(IEAttack());
}

Routine TNTDetonateSkill2::IEAttack() {
  co_await Seconds(delayAttack);
  // The line may have gone during any of the waits, so it is looked up again after them.
  if (Line()) Line()->ToggleActive(true);
  co_await Seconds(robeWarningTime);
  if (anim) anim->Trigger(animStringTrigger);
  co_await Seconds(animDelay);
  if (Line()) Line()->Explose();
}

void TNTDetonateSkill2::OnOwnerDie() {
  if (Line()) Line()->OwnerDie();
}

void TNTDetonateSkill2::OnDisabled() {
  // Otherwise a run already under way goes on, since its routine belongs to the controller.
  if (stopWhenOwnerDie && Line()) Line()->TogglePause();
}

}  // namespace ZD
