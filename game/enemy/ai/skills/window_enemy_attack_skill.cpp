/*
 * OnFrame watches for the target and starts one routine at a time, a swing or a shot, whose handle
 * is in life.busy. While that runs nothing else is decided. Swing sets life.actived first, and
 * Settle then brings the gun, the colliders and the owner into line with it, also when a swing is
 * cut short.
 */
#include "game/enemy/ai/skills/window_enemy_attack_skill.h"

#include "engine/anim/animator.h"
#include "engine/physics/collider.h"
#include "engine/time/clock.h"
#include "game/units/enemy.h"

namespace ZD {

static const engine::Registered<WindowEnemyAttackSkill> registered;

void WindowEnemyAttackSkill::Fields(engine::FieldList& f) {
  CommonWeaponSkill::Fields(f);
  f("attackCollider", attackCollider)("Gun", Gun)("animActiveBoolTrigger", animActiveBoolTrigger);
  f("animActiveDelay", animActiveDelay)("gunAnim", gunAnim)("gunAnimAttackTrigger", gunAnimAttackTrigger);
  f("animAttackDelay", animAttackDelay)("aliveDelay", aliveDelay)("canDeactive", canDeactive);
  f("detectRange", detectRange)("detectAngle", detectAngle)("angleDynamic", angleDynamic)("attackDelay", attackDelay);
  f("GoActive", &WindowEnemyAttackSkill::GoActive);
}

void WindowEnemyAttackSkill::Play() {
  life.started = true;
  if (!canDeactive) GoActive();
}

void WindowEnemyAttackSkill::GoActive() {
  // A window opened from outside gets its full aliveDelay before it can close.
  life.tAlive = 0;
  life.busy.Stop();
  life.busy = Run(Swing(true));
}

// A window that was swinging is where it was going at once, and he watches on.
void WindowEnemyAttackSkill::Stop() {
  if (!life.busy.IsDone()) Settle();
  life.busy.Stop();
  CommonWeaponSkill::Stop();
}

void WindowEnemyAttackSkill::OnDisabled() {
  life.busy.Stop();
  // Read before life is cleared. Settle then finds actived false and shuts everything, while an
  // owner whose skill was never used is left alone.
  const bool wasUsed = life.started || life.actived;
  life = {};
  if (wasUsed && Owner) Settle();
}

// Turns clockwise from up into counter-clockwise from the right: 0 becomes 90, and 90 becomes 0.
bool WindowEnemyAttackSkill::IsOnFireCondition() const { return HasAhead(90 - angleDynamic, detectRange, detectAngle); }

void WindowEnemyAttackSkill::OnFrame() {
  // Both timers stand still during a swing, a shot or a pause.
  if (!life.started || !life.busy.IsDone() || Owner->IsPausing) return;
  const bool sees = IsOnFireCondition();
  life.tAlive = sees ? 0 : life.tAlive + engine::DeltaTime();
  if (!life.actived) {
    if (sees) GoActive();
  } else if (canDeactive && life.tAlive > aliveDelay) {
    life.busy = Run(Swing(false));
  } else if ((life.t += engine::DeltaTime()) > attackDelay && sees) {
    // The time also runs while no target is seen, so he may fire in the very frame it comes back.
    // With an attackDelay of 2 and an animAttackDelay of 0.2, shots are at least 2.2 seconds
    // apart.
    life.t = 0;
    life.busy = Run(Shoot());
  }
}

engine::Routine WindowEnemyAttackSkill::Shoot() {
  if (gunAnim) gunAnim->Trigger(gunAnimAttackTrigger);
  co_await engine::Seconds(animAttackDelay);
  FireWeapons();
}

engine::Routine WindowEnemyAttackSkill::Swing(bool open) {
  life.actived = open;
  if (Anim) Anim->Set(animActiveBoolTrigger, open ? 1 : 0);
  // The gun vanishes as the closing starts but appears only when the opening is over. The owner
  // can still be hit until Settle.
  if (Gun && !open) Gun->SetActive(false);
  co_await engine::Seconds(animActiveDelay);
  Settle();
}

void WindowEnemyAttackSkill::Settle() {
  const bool open = life.actived;
  // Needed for OnDisabled, which closes the window without a Swing.
  if (Anim) Anim->Set(animActiveBoolTrigger, open ? 1 : 0);
  if (Gun) Gun->SetActive(open);
  Owner->CanBeAttacked = Owner->TakeDamageByPlayerBullet = open;
  if (attackCollider) attackCollider->SetEnabled(open);
}

}  // namespace ZD
