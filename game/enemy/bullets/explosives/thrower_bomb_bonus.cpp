/*
 * Throws bomblets from a carrier bullet onto free cells nearby. ThrowerBomb picks the cells and
 * Throw sends one bomblet to each, with the carrier's weapon and a share of its damage. The flight
 * is a tween, and its completion calls EndWay on the bomblet.
 */
#include "game/enemy/bullets/explosives/thrower_bomb_bonus.h"

#include "engine/time/tween.h"
#include "game/core/pool/spawn.h"
#include "game/core/utils/free_cells.h"
#include "game/enemy/bullets/bullet.h"
#include "game/enemy/weapons/weapon.h"

namespace ZD {

static const engine::Registered<ThrowerBombBonus> registered;

constexpr float SHORTEST_WAY = 0.1f;

void ThrowerBombBonus::Fields(engine::FieldList& f) {
  f.Required("onwer", onwer).Required("prefabBullet", prefabBullet)("bulletNum", bulletNum)("ratioDamage", ratioDamage);
  f("radiusMax", radiusMax)("cellSize", cellSize)("LayersIgnor", LayersIgnor)("speedThrow", speedThrow);
  f("powerUnit", powerUnit)("animationCurve", animationCurve)("ThrowerBomb", &ThrowerBombBonus::ThrowerBomb);
}

void ThrowerBombBonus::ThrowerBomb() {
  const engine::Vec2 here = transform.Position();
  // A cell within SHORTEST_WAY of the carrier is passed over, so fewer than bulletNum bomblets may
  // fly.
  for (const engine::Vec2 cell : Helper::RandomNCell(radiusMax, cellSize, LayersIgnor, here, bulletNum))
    if (const float way = (cell - here).Length(); way > SHORTEST_WAY) Throw(cell, way);
}

void ThrowerBombBonus::Throw(const engine::Vec3& landing, float way) const {
  Bullet& bomblet = Utils::Spawn(*prefabBullet, transform.Position());
  bomblet.weapon = onwer->weapon;
  bomblet.damage = ratioDamage * onwer->damage;
  // Height and time both grow with the way: 4 units at powerUnit 0.3 and speedThrow 2 give an arc
  // 1.2 high that takes 2 seconds.
  engine::JumpTo(bomblet.transform, landing, way * powerUnit, way / speedThrow)
      .Ease(animationCurve)
      .OnComplete({&bomblet, [&bomblet] { bomblet.EndWay(); }});
}

}  // namespace ZD
