/*
 * Each attack puts pairs of an arm and a lightning line under the hub, and then reshapes them
 * every frame: first they grow while the hub stands still, then they lengthen further while it
 * spins by its curve. Stretch scales both halves of a pair and hands the positions of the arm's
 * points to the line. Both AttackWarning(false) and Relax remove the pairs, and Relax also turns
 * the hub back.
 */
#include "game/enemy/weapons/spinners/lightning_strike_weapon.h"

#include <algorithm>
#include <utility>

#include "engine/time/clock.h"
#include "game/core/pool/spawn.h"
#include "game/enemy/bullets/lines/lightning_strike_bullet.h"

namespace ZD {

static const engine::Registered<LightningStrikeArm> registeredArm;
static const engine::Registered<LightningStrikeWeapon> registered;

constexpr float STUB = 0.01f;  // the scale that an arm grows from

void LightningStrikeArm::Fields(engine::FieldList& f) { f("points", points); }

void LightningStrikeWeapon::Fields(engine::FieldList& f) {
  PacingWeapon::Fields(f);
  f.Required("LightBulletPrefab", LightBulletPrefab).Required("handPrefap", handPrefap);
  f.Required("rotationbase", rotationbase)("lightNumb", lightNumb)("startAngle", startAngle);
  f("startDistance", startDistance)("lightningMoveSpd", lightningMoveSpd)("rotationNumb", rotationNumb);
  f("rotationCure", rotationCure)("attackTime", attackTime)("animStartDelay", animStartDelay);
}

engine::Routine LightningStrikeWeapon::Perform() {
  // This must be read before the hub turns: the spin is added to it, and Relax goes back to it.
  restAngle = rotationbase->transform.LocalAngle();
  SetRest({0}, animStartDelay + attackTime + 0.5f);
  // Three arms from 60 degrees point at 60, -60 and -180.
  for (int i = 0; i < lightNumb; ++i)
    AddArm(startAngle - 360.0f * static_cast<float>(i) / static_cast<float>(lightNumb));
  // An animStartDelay of 0 skips this loop, so the division in it never meets a zero. At t = 0 the
  // length would be 0, and STUB stands in for it.
  for (float t = 0; t < animStartDelay; t += engine::DeltaTime()) {
    Stretch(std::max(startDistance * t / animStartDelay, STUB));
    co_await engine::NextFrame();
  }
  for (float t = 0; t < attackTime; t += engine::DeltaTime()) {
    // With a rotationNumb of 2, a curve value of 0.5 puts the hub one full turn past its rest
    // angle.
    rotationbase->transform.SetLocalAngle(restAngle + rotationCure.At(t / attackTime) * rotationNumb * 360);
    Stretch(startDistance + lightningMoveSpd * t);
    co_await engine::NextFrame();
  }
}

void LightningStrikeWeapon::AddArm(float direction) {
  const engine::Vec3 hub = rotationbase->transform.Position();
  LightningStrikeArm& hand = Utils::Spawn(*handPrefap, hub, direction, rotationbase.Get());
  LightningStrikeBullet& line = Utils::Spawn(*LightBulletPrefab, hub, direction, rotationbase.Get());
  line.damage = damage;
  line.weapon = this;
  // The line starts with as many points as the arm has, all at the hub, matching the number that
  // Stretch passes later.
  line.DrawLine(std::vector(hand.points.size(), hub));
  arms.push_back({hand, line});
}

void LightningStrikeWeapon::Stretch(float length) {
  for (const auto& [hand, line] : arms) {
    // A pair that has lost one half is no longer stretched, but it stays listed so that RemoveArms
    // can still take the other half away.
    if (!hand || !line) continue;
    // The arm is scaled before its points are read, since their world positions depend on that
    // scale.
    hand->transform.SetLocalScale({length, 1, 1});
    line->transform.SetLocalScale({length, 1, 1});
    places.clear();
    for (const auto& point : hand->points) places.push_back(point->transform.Position());
    line->UpdateLinePos(places);
  }
}

void LightningStrikeWeapon::RemoveArms() {
  // The list is emptied first, so a second call, such as Relax after AttackWarning(false), finds
  // nothing to remove.
  for (const auto& [hand, line] : std::exchange(arms, {})) {
    if (line) line->Despawn();
    if (hand) Utils::Despawn(hand->object);
  }
}

void LightningStrikeWeapon::AttackWarning(bool show) {
  if (!show) RemoveArms();
}

void LightningStrikeWeapon::Relax() {
  RemoveArms();
  if (rotationbase) rotationbase->transform.SetLocalAngle(restAngle);
}

}  // namespace ZD
