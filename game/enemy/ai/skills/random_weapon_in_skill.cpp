/*
 * Shuffles the weapons and fires the first few, each with a reach drawn anew for this play. Play
 * also hooks SpawnFire to each weapon it fires, so the burning comes later, from the weapon's
 * event, and takes its damage from the bullet that ended there.
 */
#include "game/enemy/ai/skills/random_weapon_in_skill.h"

#include "engine/time/random.h"
#include "game/core/pool/spawn.h"
#include "game/core/utils/random_picks.h"
#include "game/enemy/bullets/bullet.h"
#include "game/enemy/weapons/weapon.h"
#include "game/enemy/zones/hazard_zone.h"

namespace ZD {

static const engine::Registered<RandomWeaponInSkill> registered;

void RandomWeaponInSkill::Fields(engine::FieldList& f) {
  CommonWeaponSkill::Fields(f);
  f("numShootMin", numShootMin)("numShootMax", numShootMax)("minDistance", minDistance)("maxDistance", maxDistance);
  f("fireEffectPrefabs", fireEffectPrefabs)("offsetSpawn", offsetSpawn);
}

void RandomWeaponInSkill::Play() {
  if (!CanPlay) return;
  PlayTriggers();
  if (!CanUseWeapon) return;
  engine::RandomShuffle(Weapons);
  // The upper bound is exclusive, hence the + 1: 2 and 4 give 2, 3 or 4 shots, cut to 3 where
  // there are only three weapons.
  const int count = std::min(engine::RandomInt(numShootMin, numShootMax + 1), static_cast<int>(Weapons.size()));
  for (int i = 0; i < count; ++i) {
    Weapon& weapon = *Weapons[i];
    // The handler stays on the weapon after a play; added again without this, one bullet would
    // light several fires.
    weapon.OnBulletMaxDistance.Remove(this, &RandomWeaponInSkill::SpawnFire);
    weapon.OnBulletMaxDistance.Add(this, &RandomWeaponInSkill::SpawnFire);
    weapon.MaxDistance = engine::RandomFloat(minDistance, maxDistance);
    weapon.Shot();
  }
}

void RandomWeaponInSkill::SpawnFire(Bullet& bullet) {
  if (fireEffectPrefabs.empty()) return;
  engine::Object& fire = Utils::Spawn(*Utils::Random(fireEffectPrefabs), bullet.transform.ToWorld(offsetSpawn));
  if (auto* zone = fire.Get<HazardZone>()) zone->SetDamage(bullet.damage);
}

}  // namespace ZD
