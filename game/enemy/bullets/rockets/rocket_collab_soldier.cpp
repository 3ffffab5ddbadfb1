/*
 * Runs a rocket through timed phases: it waits at speed 0, and PhaseChase2 starts a routine that
 * swerves, chases the target, sheds pieces and then despawns it. The pieces are of the same class
 * but don't run that routine; the parent starts them one by one with Chase. SetUpRocket and
 * SetUpRotate have to come before PhaseChase2, because the routine reads their records.
 */
#include "game/enemy/bullets/rockets/rocket_collab_soldier.h"

#include "engine/time/clock.h"
#include "game/core/pool/spawn.h"
#include "game/enemy/bullets/explosives/ring_damage.h"
#include "game/enemy/weapons/weapon.h"
#include "game/units/game_unit.h"

namespace ZD {

static const engine::Registered<RocketCollabSoldier> registered;

constexpr float DRIFT = 1;  // the speed of a piece that waits for its turn

void RocketCollabSoldier::BreakUp::Fields(engine::FieldList& f) {
  f("SpeedPhaseEnd", SpeedPhaseEnd)("TimeOfChase", TimeOfChase)("Layers", Layers);
  f("NumOfBreak", NumOfBreak)("AngleAll", AngleAll)("ScaleRocketBreak", ScaleRocketBreak);
  f("TimeWaitBreak", TimeWaitBreak)("OffsetWaitMini", OffsetWaitMini);
}

void RocketCollabSoldier::Fields(engine::FieldList& f) {
  RocketNewQuorr::Fields(f);
  zigZag.Fields(f);
  breakUp.Fields(f);
  f("RocketBreak", RocketBreak)("maxRadiusTakeDamage", maxRadiusTakeDamage).Required("FxTail", FxTail);
  f("TailBurn", TailBurn)("PosTail", PosTail)("RotateFxTail", RotateFxTail)("ScaleFxTail", ScaleFxTail);
  f("TakeDameBullet", &RocketCollabSoldier::TakeDameBullet);
}

void RocketCollabSoldier::SetUpRotate(float acceleration, float startAcceleration, const BreakUp& how) {
  RotateAcceleration = acceleration;
  StartRotateAcceleration = startAcceleration;
  breakUp = how;
}

void RocketCollabSoldier::OnEnabled() {
  bulletSpeed = 0;
  FollowTarget = CanRotate = UseAttackWarning = false;
  Init();
  FxTail->SetActive(false);
}

engine::Routine RocketCollabSoldier::Fly() {
  FxTail->SetActive(true);
  if (TailBurn) {
    engine::Object& flame = Utils::Spawn(*TailBurn, PosTail->transform.Position(), RotateFxTail, &object);
    flame.transform.SetLocalScale(ScaleFxTail);
  }
  co_await Swerve(zigZag);
  Chase(breakUp.SpeedPhaseEnd, true);
  co_await Break();
  Despawn();
}

// Takes the record by value: Begin and Advance work on the copy, and zigZag stays as the launcher
// set it.
engine::Routine RocketCollabSoldier::Swerve(ZigZag now) {
  now.Begin();
  for (float time = 0; time < now.rocketTimeAlive; time += engine::DeltaTime()) {
    now.Advance(transform);
    co_await engine::NextFrame();
  }
}

void RocketCollabSoldier::Chase(float speed, bool follows) {
  bulletSpeed = speed;
  target = weapon ? weapon->OwnerTarget() : nullptr;
  FollowTarget = follows;
  FollowTime = breakUp.TimeOfChase;
  CanRotate = UseAttackWarning = true;
  HideAttackWarningTime = -1;
  // Init comes last, since it copies the flags into the flight. With `follows` false it still aims
  // once, so a piece makes for where the target was as it set off.
  Init();
}

engine::Routine RocketCollabSoldier::Break() {
  co_await engine::Seconds(breakUp.TimeWaitBreak);
  std::vector<engine::LifeRef<RocketCollabSoldier>> pieces;
  for (int i = 0; RocketBreak && i < breakUp.NumOfBreak; ++i) pieces.emplace_back(ShedPiece(i));
  // A piece may be gone before its turn, hence the LifeRef and the check. With 3 pieces and
  // OffsetWaitMini 0.2 they set off 0.2, 0.4 and 0.6 seconds after they appear.
  for (const auto& piece : pieces) {
    co_await engine::Seconds(breakUp.OffsetWaitMini);
    if (piece) piece->Chase(breakUp.SpeedPhaseEnd, false);
  }
}

// The fan begins at one edge and stops a step short of the other.
RocketCollabSoldier& RocketCollabSoldier::ShedPiece(int number) {
  const auto count = static_cast<float>(breakUp.NumOfBreak);
  // Three pieces over 120 degrees leave at -60, -20 and +20 from the heading.
  const float angle = transform.Angle() + breakUp.AngleAll * (static_cast<float>(number) / count - 0.5f);
  RocketCollabSoldier& piece = Utils::Spawn(*RocketBreak, transform.Position(), angle);
  piece.transform.SetScale(breakUp.ScaleRocketBreak);
  // OnEnabled hides the tail and sets the speed to 0, so both are set again after Spawn.
  piece.FxTail->SetActive(true);
  piece.SetUpRotate(RotateAcceleration, StartRotateAcceleration, breakUp);
  piece.weapon = weapon;
  piece.OwnerBase = Shooter();
  // The pieces share the damage: 30 becomes 10 for each of 3.
  piece.damage = damage / count;
  piece.bulletSpeed = DRIFT;
  return piece;
}

void RocketCollabSoldier::TakeDameBullet() {
  BurstAround(object, {{.Radius = maxRadiusTakeDamage}}, damage, breakUp.Layers, nullptr, 1);
}

}  // namespace ZD
