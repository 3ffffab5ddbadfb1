/*
 * Runs several separate soldier behaviours on timers, tweens and events. The sniper's collider and
 * gun come on only at the end of a timed rise. The tank hands its target to the driver it spawns,
 * whose own OnEnabled then makes the jump. The shield listens to the GroundEnemy beside it,
 * restarts its timer at each hit and shares the alert flag with that unit.
 */
#include "game/enemy/kinds/soldier_moves.h"

#include "engine/anim/animator.h"
#include "engine/physics/collider.h"
#include "engine/physics/query.h"
#include "engine/time/tween.h"
#include "game/core/pool/spawn.h"
#include "game/units/ground_enemy.h"

namespace ZD {

static const engine::Registered<Soldier_Sniper_1> registeredSniper;
static const engine::Registered<MiniTankSpawn> registeredTank;
static const engine::Registered<Solider_Eplose> registeredDriver;
static const engine::Registered<SoldierShieldControllerMover> registeredShield;

void Soldier_Sniper_1::Fields(engine::FieldList& f) {
  f.Required("gGun", gGun);
  f.Required("col", col);
  f("anim", anim)("timeStandUp", timeStandUp)("actionStart", actionStart)("actionStandUp", actionStandUp);
  f("ResetAnim", &Soldier_Sniper_1::ResetAnim)("StandUp", &Soldier_Sniper_1::StandUp);
}

void Soldier_Sniper_1::ResetAnim() {
  if (anim) anim->Rebind();
  col->SetEnabled(false);
  actionStart.Raise();
}

engine::Routine Soldier_Sniper_1::Rise(float timeDelay) {
  if (timeDelay > 0) co_await engine::Seconds(timeDelay);
  if (anim) anim->Trigger("StandUp");
  // He can't be hit while he rises: with a delay of 0.5 s and a timeStandUp of 1, gun and collider
  // come on at 1.5 s. The event is raised last, so listeners find him standing.
  co_await engine::Seconds(timeStandUp);
  gGun->SetActive(true);
  isStandUp = true;
  col->SetEnabled(true);
  actionStandUp.Raise();
}

void Soldier_Sniper_1::OnDisabled() {
  isStandUp = false;
  if (col) col->SetEnabled(false);
  // A rise still waiting would otherwise switch the collider on again after he is disabled.
  StopRoutines();
}

void MiniTankSpawn::Fields(engine::FieldList& f) {
  f.Required("owner", owner);
  f.Required("soliderEplose", soliderEplose);
  f("FxDiesoliderEplose", FxDiesoliderEplose)("Spawn", &MiniTankSpawn::Spawn);
}

void MiniTankSpawn::Spawn() {
  Utils::Spawn(*soliderEplose, transform.Position() + engine::Vec3(0, 0.45f, 0)).Target = owner->Target;
  if (FxDiesoliderEplose) Utils::Spawn(*FxDiesoliderEplose, transform.Position(), transform.LocalAngle());
}

void Solider_Eplose::Fields(engine::FieldList& f) {
  f.Required("Icon", Icon);
  f("CurveJump", CurveJump)("speedJump", speedJump)("distanceJump", distanceJump);
  f("LayerCheckCollison", LayerCheckCollison);
}

void Solider_Eplose::OnEnabled() {
  const engine::Vec2 here = transform.Position(), right{1, 0};
  Icon->Init();
  Icon->Ready();
  // A wall 0.7 away shortens a jump of 1 to 0.7. As the move goes by speed and not by time, the
  // shorter jump is also quicker: 0.35 s instead of 0.5 at speed 2. Only Icon moves; this object
  // stays where it appeared.
  const engine::Hit wall = engine::CastRay(here, right, distanceJump, LayerCheckCollison);
  engine::MoveTo(Icon->transform, wall ? wall.point : here + right * distanceJump, engine::AtSpeed(speedJump))
      .Ease(CurveJump);
}

void SoldierShieldControllerMover::Fields(engine::FieldList& f) {
  f.Required("Anim", Anim);
  f("timeTurnOffShield", timeTurnOffShield);
}

void SoldierShieldControllerMover::OnStarted() {
  unit = object.Need<GroundEnemy>();
  unit->OnTakeDamage.Add(this, [this](float, GameUnit&) { OnStruck(); });
}

void SoldierShieldControllerMover::OnStruck() {
  // A hit that kills him, or comes while he is inactive, raises nothing.
  if (!object.IsActiveInScene() || !unit->IsAlive()) return;
  // The old timer must go, or it would lower the shield too early: with 2 s of hold, hits at 0 and
  // 1.5 s keep it up until 3.5 s.
  holding.Stop();
  holding = Run(HoldShield());
}

engine::Routine SoldierShieldControllerMover::HoldShield() {
  Raise(true);
  co_await engine::Seconds(timeTurnOffShield);
  Raise(false);
}

void SoldierShieldControllerMover::Raise(bool up) {
  TurnOnShield = unit->IsAlert = up;
  Anim->Set("Shield", up);
}

void SoldierShieldControllerMover::OnFrame() {
  // An alert soldier looks where he aims, a moving one where he goes; otherwise the last direction
  // stays.
  if (unit->IsAlert)
    Anim->Set("Direction", unit->AimDirection.y);
  else if (unit->speed2 > 0)
    Anim->Set("Direction", unit->deltaY);
}

void SoldierShieldControllerMover::OnDisabled() {
  TurnOnShield = false;
  if (Anim) Anim->Set("Shield", false);
}

}  // namespace ZD
