#include "game/units/aiming/anim_weapon.h"

#include "game/enemy/weapons/weapon.h"

namespace ZD {

static const engine::Registered<AttackByAnimWeapon> registered;

void AttackByAnimWeapon::Fields(engine::FieldList& f) { f("weapon", weapon)("Attack", &AttackByAnimWeapon::Attack); }

void AttackByAnimWeapon::Attack() { weapon->Shot(); }

}  // namespace ZD
