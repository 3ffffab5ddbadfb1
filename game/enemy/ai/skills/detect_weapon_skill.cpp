/*
 * Makes a watcher of the weapon skill: Play only arms it, and OnFrame fires once the pause is over
 * and the target is detected. Pause and Fire both go by id, so each group waits its own waitTime
 * before its volley. Kinds derived from it may replace both.
 */
#include "game/enemy/ai/skills/detect_weapon_skill.h"

#include "engine/core/object.h"
#include "engine/time/clock.h"
#include "game/enemy/weapons/weapon.h"
#include "game/units/enemy.h"

namespace ZD {

static const engine::Registered<DetectWeaponSkill> registered;

static constexpr float ALWAYS_SEEN_BEYOND = 100;

void DetectWeaponSkill::MultiGunsFireOder::Fields(engine::FieldList& f) { f("weapons", weapons)("waitTime", waitTime); }

void DetectWeaponSkill::Fields(engine::FieldList& f) {
  CommonWeaponSkill::Fields(f);
  f("bottomLeft", bottomLeft)("topRight", topRight)("fireOders", fireOders);
}

// Guns that stand only in a group get their numbers, too.
void DetectWeaponSkill::Init(const SkillStats& stats, const GameMultiplier& multiplier) {
  // Must come before the base Init, which goes through Weapons to give them their owner. A gun
  // that is listed already isn't added twice.
  for (const MultiGunsFireOder& group : fireOders)
    for (const auto& weapon : group.weapons)
      if (std::ranges::find(Weapons, weapon) == Weapons.end()) Weapons.push_back(weapon);
  CommonWeaponSkill::Init(stats, multiplier);
}

void DetectWeaponSkill::Play() {
  actived = true;
  id = 0;
}

void DetectWeaponSkill::OnTaken(const engine::Component& original) {
  // A copy of an armed original watches at once, without Play.
  actived = static_cast<const DetectWeaponSkill&>(original).actived;
  tAttack = 0;
}

bool DetectWeaponSkill::IsDetected() const {
  if (!OwnerTarget()) return false;
  const engine::Vec3 way = OwnerTarget()->transform.Position() - transform.Position();
  // The way is relative to the skill, as the corners are: with the skill at (10, 5) and a box from
  // (-2, -1) to (2, 1), a target at (11, 5.5) gives (1, 0.5) and is inside.
  return way.Length() > ALWAYS_SEEN_BEYOND || engine::Box{bottomLeft, topRight}.Contains(way);
}

void DetectWeaponSkill::OnFrame() {
  if (!actived || Owner->IsPausing) return;
  tAttack += engine::DeltaTime();
  // The time runs on while no target is seen, so one that steps in after the pause is fired at
  // immediately.
  if (tAttack <= Pause() || !IsDetected()) return;
  tAttack = 0;
  Fire();
}

float DetectWeaponSkill::Pause() const { return fireOders.empty() ? 1 : fireOders[id].waitTime; }

void DetectWeaponSkill::Fire() {
  if (fireOders.empty()) return UseWeapons();
  for (const auto& weapon : fireOders[id].weapons) weapon->Shot();
  // Three groups fire as 0, 1, 2 and then 0 again.
  id = (id + 1) % fireOders.size();
}

}  // namespace ZD
