/*
 * Runs a vent in cycles of timeAttack seconds, driven by OnFrame. OnEnter and OnExit just note
 * whether the vehicle is near; OnFrame starts a jet when it is, and ends it when the timer runs
 * out. So a vehicle that leaves does not cut the jet short, and one that stays gets the next jet
 * from another random draw.
 */
#include "game/bosses/zone_26/smoke_pos_mini.h"

#include "engine/anim/animator.h"
#include "engine/time/clock.h"
#include "engine/time/random.h"
#include "game/enemy/zones/hurt_vehicle.h"
#include "game/enemy/zones/kill_zone.h"
#include "game/units/boss/boss_part.h"

namespace ZD {

static const engine::Registered<SmokePosMini> registered;

void SmokePosMini::Fields(engine::FieldList& f) {
  f.Required("Owner", Owner).Required("point", point).Required("killZone", killZone)("Unit", Unit)("Anim", Anim);
  f("EnableTriggerStay", EnableTriggerStay)("dame", dame)("timeAttack", timeAttack);
}

void SmokePosMini::OnEnter(engine::Collider& other) {
  if (!IsLivingVehicle(other)) return;
  // The cycle starts afresh, so that the jet gets its full time. Entering again while one blows
  // prolongs it.
  timer = 0;
  isHitPlayer = true;
}

void SmokePosMini::OnExit(engine::Collider& other) {
  if (BossKillZone::IsPlayer(other)) isHitPlayer = false;
}

void SmokePosMini::OnFrame() {
  if (!EnableTriggerStay) return;
  timer += engine::DeltaTime();
  if (isHitPlayer && canActive && Owner->IsAlive()) Blow();
  if (timer <= timeAttack) return;
  Trigger("Idle");
  blown.Hide();
  timer = 0;
  canActive = true;
}

void SmokePosMini::Blow() {
  // Holds back further jets until OnFrame ends the cycle; otherwise there would be one each frame.
  canActive = false;
  nozzle = engine::RandomInt(0, static_cast<int>(point.size()));
  Trigger("Attack");
  const engine::Transform& from = point.at(nozzle)->transform;
  blown = Mark(killZone->object, from.Position());
  auto& zone = blown.Get()->Need<BossKillZone>();
  zone.transform.SetAngle(from.Angle());
  zone.Owner = Unit;
  zone.damage = dame;  // the fumes multiply it themselves
}

// The nozzle of the last Blow is kept, so Idle reaches the animator that got Attack. A nozzle
// without an animator is passed over.
void SmokePosMini::Trigger(std::string_view state) {
  if (nozzle < Anim.size()) Anim[nozzle]->Trigger(state);
}

}  // namespace ZD
