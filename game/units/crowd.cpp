#include "game/units/crowd.h"

#include "engine/physics/query.h"
#include "game/units/enemy.h"
#include "game/units/target_choice.h"
#include "game/units/unit_kind.h"

namespace ZD {

int FightersNear(engine::Vec2 place, float radius) {
  int count = 0;
  for (const engine::Collider* body : engine::InCircle(place, radius, Helper::GetLayerMaskEnemy())) {
    const Enemy* enemy = AsEnemy(GameUnit::Of(*body));
    if (!enemy || enemy->HitCollider2D != body) continue;
    const EEnemyType type = enemy->unitType;
    count += type == EEnemyType::Human || type == EEnemyType::Ground || type == EEnemyType::Air;
  }
  return count;
}

}  // namespace ZD
