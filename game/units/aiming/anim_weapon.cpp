/*
 * Offers animation clips two methods by name through the field lists: Attack goes straight on to
 * the weapon's Shot, and AnimEventHandler1 raises AnimEventCallback1 for its listeners.
 */
#include "game/units/aiming/anim_weapon.h"

#include "game/enemy/weapons/weapon.h"

namespace ZD {

static const engine::Registered<AttackByAnimWeapon> registered;
static const engine::Registered<AnimationEventHandler> registeredHandler;

void AttackByAnimWeapon::Fields(engine::FieldList& f) { f("weapon", weapon)("Attack", &AttackByAnimWeapon::Attack); }

void AttackByAnimWeapon::Attack() { weapon->Shot(); }

void AnimationEventHandler::Fields(engine::FieldList& f) {
  f("AnimEventCallback1", AnimEventCallback1)("AnimEventHandler1", &AnimationEventHandler::AnimEventHandler1);
}

}  // namespace ZD
