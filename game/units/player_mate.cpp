#include "game/units/player_mate.h"

#include "game/enemy/ai/skills/common_weapon_skill.h"

namespace ZD {

// Its skills work like those of enemies; their bullets make them friends.
class PlayerMateCommonWeaponSkill : public CommonWeaponSkill {};

static const engine::Registered<PlayerMate> registered;
static const engine::Registered<PlayerMateCommonWeaponSkill> registeredSkill;

}  // namespace ZD
