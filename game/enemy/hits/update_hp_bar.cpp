/*
 * Spawns a bar when a unit's hit points change, and keeps it filled and at its offset from the
 * unit. Each change restarts the timer. Death, disabling or, if so set, the timer running out
 * gives the bar back, and the next change spawns another.
 */
#include "game/enemy/hits/update_hp_bar.h"

#include "engine/time/clock.h"
#include "game/core/pool/spawn.h"
#include "game/enemy/hits/enemy_hp_bar.h"
#include "game/units/game_unit.h"

namespace ZD {

static const engine::Registered<UpdateHPBar> registered;

void UpdateHPBar::Fields(engine::FieldList& f) {
  f("Owner", Owner)("ReferenceTransform", ReferenceTransform)("hpbarPrefab", hpbarPrefab)("Offset", Offset);
  f("EnableHPBarWhenNotFullHP", EnableHPBarWhenNotFullHP)("AutoHideHPBarTime", AutoHideHPBarTime);
  f("OnHpChangedHandler", &UpdateHPBar::OnHpChangedHandler);
}

void UpdateHPBar::OnCreated() {
  if (!Owner) Owner = object.GetInParents<GameUnit>();
  if (!ReferenceTransform) ReferenceTransform = Owner->object;
}

void UpdateHPBar::OnHpChangedHandler(float currentHp, float hp) {
  time = 0;
  if (currentHp <= 0 || !IsRunning()) return Hide();
  if (!hpBar) hpBar = Utils::Spawn(*hpbarPrefab, ReferenceTransform->transform.Position() + Offset);
  hpBar->UpdateHp(currentHp, hp);
}

// Runs late in the frame, so the bar follows where the unit has moved to in this one.
void UpdateHPBar::OnLateFrame() {
  if (!hpBar) return;
  time += engine::DeltaTime();
  if (EnableHPBarWhenNotFullHP && time > AutoHideHPBarTime) return Hide();
  hpBar->transform.SetPosition(ReferenceTransform->transform.Position() + Offset);
}

void UpdateHPBar::Hide() {
  if (hpBar) Utils::Despawn(hpBar->object);
  hpBar = nullptr;
}

}  // namespace ZD
