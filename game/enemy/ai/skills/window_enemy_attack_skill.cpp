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
}

void WindowEnemyAttackSkill::Play() {
  if (watching.IsDone()) watching = Run(Watch());
}

void WindowEnemyAttackSkill::Stop() {
  watching.Stop();
  CommonWeaponSkill::Stop();
}

void WindowEnemyAttackSkill::OnDisabled() { watching.Stop(); }

bool WindowEnemyAttackSkill::IsOnFireCondition() const { return HasAhead(90 - angleDynamic, detectRange, detectAngle); }

engine::Routine WindowEnemyAttackSkill::Watch() {
  for (;;) {
    if (canDeactive) co_await engine::Until([this] { return IsOnFireCondition(); });
    co_await Open(true);
    for (float alone = 0, loaded = 0; !canDeactive || alone <= aliveDelay;) {
      co_await engine::NextFrame();
      const bool sees = IsOnFireCondition();
      alone = sees ? 0 : alone + engine::DeltaTime();
      loaded += engine::DeltaTime();
      if (!sees || loaded <= attackDelay || !CanPlay) continue;
      loaded = 0;
      if (gunAnim) gunAnim->Trigger(gunAnimAttackTrigger);
      co_await engine::Seconds(animAttackDelay);
      FireWeapons();
    }
    co_await Open(false);
  }
}

engine::Routine WindowEnemyAttackSkill::Open(bool on) {
  if (Anim) Anim->Set(animActiveBoolTrigger, on ? 1 : 0);
  if (Gun && !on) Gun->SetActive(false);
  co_await engine::Seconds(animActiveDelay);
  if (Gun && on) Gun->SetActive(true);
  Owner->CanBeAttacked = Owner->TakeDamageByPlayerBullet = on;
  if (attackCollider) attackCollider->SetEnabled(on);
}

}  // namespace ZD
