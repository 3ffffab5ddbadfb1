/*
 * Connects a ground unit to its mover: MoveTo() hands over the destination, and the mover's OnDone
 * comes back as MoveDone and OnTargetReached. A unit told to stay down ignores Resume() until it
 * is enabled again.
 */
#include "game/units/ground_enemy.h"

#include "game/units/base_mover.h"
#include "game/units/strikes/slowdown.h"

namespace ZD {

static const engine::Registered<GroundEnemy> registered;

void GroundEnemy::OnEnabled() {
  staysDown = false;
  DynamicEnemy::OnEnabled();
  StandAt(transform.Position());
  if (AutoReady) Ready();  // in each of its lives
}

void GroundEnemy::OnStarted() {
  DynamicEnemy::OnStarted();
  // Hit points given before the start are kept.
  if (CurrentHp() <= 0) SetCurrentHp(HP());
}

void GroundEnemy::OnFrame() {
  Track(transform.Position());
  if (IsAlert && Target) AimDirection = Target->transform.Position() - Position;
}

void GroundEnemy::MoveTo(const engine::Vec3& position) {
  // Taken off first, so a second MoveTo() on the way does not leave it subscribed twice.
  Mover->OnDone.Remove(this, &GroundEnemy::OnMoveDone);
  Mover->OnDone.Add(this, &GroundEnemy::OnMoveDone);
  MoveDone = false;
  Mover->Go(position);
}

void GroundEnemy::Stop() {
  if (Mover) Mover->Stop();
  Idle();
}

void GroundEnemy::OnMoveDone() {
  // Unsubscribed and marked as done before the raise, so a listener may order the next move at
  // once.
  Mover->OnDone.Remove(this, &GroundEnemy::OnMoveDone);
  MoveDone = true;
  OnTargetReached.Raise(*this);
}

void GroundEnemy::Ready() {
  IsReady = true;
  // Whoever wants to hear of arrivals must subscribe after this.
  OnTargetReached.Clear();
}

void GroundEnemy::ChangeMoveSpeed(float newMoveSpeed) { Slowdown::SetOwnSpeed(*Mover, newMoveSpeed); }
bool GroundEnemy::EnableRotation() const { return Mover->EnableRotation(); }
void GroundEnemy::SetEnableRotation(bool on) { Mover->SetEnableRotation(on); }

void GroundEnemy::Pause() {
  DynamicEnemy::Pause();
  Idle();
}

void GroundEnemy::Resume() {
  if (!staysDown) DynamicEnemy::Resume();
}

void GroundEnemy::StayDown() {
  staysDown = true;
  GoDisable();
  if (Mover) Mover->Stop();
}

void SendOff(GroundEnemy& enemy, const engine::Vec3& home, const engine::Box& patrolBox, float holdRadius) {
  enemy.StartPosition = home;
  enemy.PatrolBox = patrolBox;
  enemy.HoldRegionRadius = holdRadius;
  enemy.patrolType = PatrolType::RandomInBox;
  // Keeps OnEnabled() from calling Ready() by itself later on.
  enemy.AutoReady = false;
  enemy.Ready();
  if (enemy.Mover) enemy.Mover->Go(home);
}

}  // namespace ZD
