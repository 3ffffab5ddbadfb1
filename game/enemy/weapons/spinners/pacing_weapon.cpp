/*
 * Runs an attack as one routine that awaits Perform and then calls End. Stop and disabling lead to
 * End as well, and its flag lets Relax and OnEndAttack happen once per attack, whichever comes
 * first.
 */
#include "game/enemy/weapons/spinners/pacing_weapon.h"

#include <utility>

#include "engine/anim/animator.h"
#include "game/units/boss/boss.h"

namespace ZD {

void PacingWeapon::Fields(engine::FieldList& f) {
  GunWeapon::Fields(f);
  f("parent", parent)("baseGunAnimator", baseGunAnimator);
}

void PacingWeapon::OnCreated() {
  if (!parent) parent = object.GetInParents<Boss>();
}

void PacingWeapon::Attack() {
  // An attack still under way is ended first, so its Relax has run before the new Perform begins.
  Stop();
  attacking = true;
  OnStartAttack.Raise(*this);
  running = Run(PerformAndEnd());
}

engine::Routine PacingWeapon::PerformAndEnd() {
  co_await Perform();
  End();
}

void PacingWeapon::Stop() {
  running.Stop();
  End();
}

void PacingWeapon::End() {
  // The flag is cleared before the event, so a listener that calls Stop doesn't end the attack a
  // second time.
  if (!std::exchange(attacking, false)) return;
  Relax();
  OnEndAttack.Raise(*this);
}

void PacingWeapon::OnDisabled() {
  GunWeapon::OnDisabled();
  End();
}

void PacingWeapon::PlayFx() {
  GunWeapon::PlayFx();
  if (baseGunAnimator) baseGunAnimator->Trigger("Bazoka_Attack");
}

void PacingWeapon::SetRest(std::initializer_list<size_t> groups, float seconds) {
  for (const size_t group : groups)
    if (parent && group < parent->Attackers.size()) parent->Attackers[group].Rest = seconds;
}

}  // namespace ZD
