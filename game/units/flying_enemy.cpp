/*
 * Moves its Transformer in a straight line with one tween at a time and keeps a shadow from the
 * pool at a fixed offset beside it. MoveTo() starts the tween, and the flag it sets tells
 * OnFrame() that the shadow must follow.
 */
#include "game/units/flying_enemy.h"

#include "game/core/pool/spawn.h"

namespace ZD {

static const engine::Registered<FlyingEnemy> registered;

void FlyingEnemy::Fields(engine::FieldList& f) {
  DynamicEnemy::Fields(f);
  f("shadowPrefab", shadowPrefab)("shadowOffset", shadowOffset)("ForceUpdateShadow", ForceUpdateShadow);
}

void FlyingEnemy::OnEnabled() {
  DynamicEnemy::OnEnabled();
  if (shadowPrefab && !shadow) shadow = Utils::Spawn(*shadowPrefab, transform.Position() + shadowOffset);
  if (AutoReady) Ready();
}

void FlyingEnemy::OnFrame() {
  if (!shadow) return;
  if (ForceUpdateShadow || IsMoving) shadow->transform.SetPosition(Transformer->transform.Position() + shadowOffset);
  if (ForceUpdateShadow || IsRotating) shadow->transform.SetAngle(Transformer->transform.Angle());
}

void FlyingEnemy::OnDisabled() {
  DynamicEnemy::OnDisabled();
  Utils::Despawn(shadow.Get());
  shadow = nullptr;
}

void FlyingEnemy::MoveTo(const engine::Vec3& position) {
  IsMoving = true;
  MoveDone = false;
  TargetPos = position;
  // Otherwise the old tween would pull against the new one.
  moveTweener.Kill();
  tweenSpeed = MoveSpeed;
  moveTweener = engine::MoveTo(Transformer->transform, position, engine::AtSpeed(MoveSpeed))
                    .Ease(engine::EEase::Linear)
                    .OnComplete({this, [this] {
                                   // Listeners hear of the arrival before the flags change.
                                   OnTargetReached.Raise(*this);
                                   MoveDone = true;
                                   IsRotating = IsMoving = false;
                                 }});
}

void FlyingEnemy::Idle() {
  IsMoving = false;
  moveTweener.Complete();
}

void FlyingEnemy::Stop() {
  IsMoving = false;
  moveTweener.Kill();
}

void FlyingEnemy::ChangeMoveSpeed(float newMoveSpeed) {
  // The rate is relative to the speed at the start: a move begun at 4 runs at rate 2 for 8, and at
  // 1 again for 4.
  if (tweenSpeed > 0) moveTweener.SetRate(newMoveSpeed / tweenSpeed);
  MoveSpeed = newMoveSpeed;
}

}  // namespace ZD
