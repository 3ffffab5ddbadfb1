/*
 * A warning settles how far beside the target the missile will come down, and the attack uses the
 * same distance. AttackWarning stores it in Offset, OnFrame can move the mark along with the
 * target, and Attack adds Offset to the target's position at that moment. The icon goes out with
 * the shot and comes back when the missile ends.
 */
#include "game/enemy/weapons/launchers/helicopter_rocket_launcher.h"

#include "engine/time/random.h"
#include "game/core/pool/spawn.h"
#include "game/enemy/bullets/rockets/rocket_heavy_helicopter.h"

namespace ZD {

static const engine::Registered<HelicopterRocketLauncher> registered;

void HelicopterRocketLauncher::Fields(engine::FieldList& f) {
  Weapon::Fields(f);
  f("Icon", Icon)("UseAttackWarning", UseAttackWarning)("AttackWarningPrefab", AttackWarningPrefab);
  f("NeedUpdateAttackWarning", NeedUpdateAttackWarning)("Offset", Offset);
  f("RandomTargetPosition", RandomTargetPosition)("RandomTargetRadius", RandomTargetRadius);
}

void HelicopterRocketLauncher::AttackWarning(bool show) {
  attackWarning.Hide();
  if (!show || !UseAttackWarning || !OwnerTarget()) return;
  const float most = RandomTargetRadius;
  // The draw overwrites Offset, and happens only when a warning is really shown. With a radius of
  // 0.5 each axis gets -0.5 to 0.5, which is a square: a corner lies about 0.71 away.
  if (RandomTargetPosition) Offset = {engine::RandomFloat(-most, most), engine::RandomFloat(-most, most)};
  attackWarning = Mark(AttackWarningPrefab, OwnerTarget()->transform.Position() + Offset);
  ShowIcon(true);
}

void HelicopterRocketLauncher::OnFrame() {
  if (NeedUpdateAttackWarning && OwnerTarget()) attackWarning.MoveTo(OwnerTarget()->transform.Position() + Offset);
}

void HelicopterRocketLauncher::Attack() {
  attackWarning.Hide();
  // Without a target nothing is fired and the icon stays as it was, but the mark is already down.
  if (!OwnerTarget()) return;
  ShowIcon(false);
  auto& rocket = Utils::Spawn(*bulletTemplate, transform.Position(), transform.Angle()).Need<RocketHeavyHelicopter>();
  rocket.SetDestination(OwnerTarget()->transform.Position() + Offset);
  rocket.bulletSpeed = bulletSpeed;
  rocket.Init();
  rocket.OnDestroyCallback = {this, [this] { ShowIcon(true); }};
}

void HelicopterRocketLauncher::OnDisabled() {
  Weapon::OnDisabled();
  attackWarning.Hide();
}

void HelicopterRocketLauncher::ShowIcon(bool show) const {
  if (Icon) Icon->SetActive(show);
}

}  // namespace ZD
