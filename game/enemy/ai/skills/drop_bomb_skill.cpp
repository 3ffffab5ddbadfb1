/*
 * Spawns one bomb for each offset in Positions and sends it straight down by Height. From a skill
 * at (0, 5), the offset (1, 0) and a Height of 3 give a start at (1, 5) and an end at (1, 2).
 */
#include "game/enemy/ai/skills/drop_bomb_skill.h"

#include "game/core/pool/spawn.h"
#include "game/enemy/bullets/explosives/bomb.h"
#include "game/units/enemy.h"

namespace ZD {

static const engine::Registered<DropBombSkill> registered;

void DropBombSkill::Fields(engine::FieldList& f) {
  BaseSkillAction::Fields(f);
  f.Required("BombPrefab", BombPrefab);
  f("Positions", Positions)("BombMoveSpeed", BombMoveSpeed)("Height", Height)("Damage", Damage);
  f("fxExplosion", fxExplosion);
}

void DropBombSkill::Play() {
  for (const engine::Vec2 offset : Positions) {
    const engine::Vec2 start = engine::Vec2(transform.Position()) + offset, ground = start - engine::Vec2{0, Height};
    Bomb& bomb = Utils::Spawn(*BombPrefab, start);
    bomb.bulletSpeed = BombMoveSpeed;
    bomb.damage = Damage;
    bomb.OwnerBase = Owner.Get();
    // Effect and ground are captured by value, because the bomb bursts after this loop's locals
    // are gone.
    if (fxExplosion) bomb.OnDestroy = [effect = fxExplosion, ground](Bullet&) { Utils::Spawn(*effect, ground); };
    bomb.SetDestination(ground);
  }
}

}  // namespace ZD
