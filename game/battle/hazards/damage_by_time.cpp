/*
 * Notes who comes and goes, and lets one endless routine hurt all of them on a shared beat. The
 * beat starts with the component and not with a touch, so whoever steps on may wait up to a whole
 * damageInterval for the first hit.
 */
#include "game/battle/hazards/damage_by_time.h"

#include <algorithm>

#include "engine/physics/collider.h"
#include "game/battle/hazards/affected_kinds.h"
#include "game/data/tables/game_multiplier.h"
#include "game/units/enemy.h"
#include "game/vehicle/base_tank.h"

namespace ZD {

static const engine::Registered<EnvirmentDamageByTime> registered;

void EnvirmentDamageByTime::Fields(engine::FieldList& f) {
  f("damage", damage)("damageInterval", damageInterval)("dealDamageToPlayer", dealDamageToPlayer);
  f("playerDamageRatio", playerDamageRatio)("effectedEnemyType", effectedEnemyType);
}

// The multiplied damage is worked out once, so a later change of damage doesn't reach the running
// routine.
void EnvirmentDamageByTime::OnStarted() { Run(Hurt(damage * GameMultiplier::GetInstance().Damage)); }

void EnvirmentDamageByTime::OnEnter(engine::Collider& other) {
  if (auto* vehicle = other.Get<BaseTank>()) tank = vehicle;
  Enemy* enemy = EnemyAmong(effectedEnemyType, other);
  if (enemy && std::ranges::none_of(effectedEnemy, [&](const auto& listed) { return listed.Get() == enemy; }))
    effectedEnemy.emplace_back(enemy);
}

void EnvirmentDamageByTime::OnExit(engine::Collider& other) {
  if (other.Get<BaseTank>() == tank.Get()) tank = nullptr;
  // Entries whose enemy no longer exists are swept out along the way.
  std::erase_if(effectedEnemy, [&](const auto& listed) { return !listed || &listed->object == &other.object; });
}

engine::Routine EnvirmentDamageByTime::Hurt(float tickDamage) {
  for (;;) {
    co_await engine::Seconds(damageInterval);
    if (dealDamageToPlayer && tank) tank->TakeDamage(playerDamageRatio * tickDamage, true);
    // The loop walks a copy, because an erase in OnExit during TakeDamage would invalidate its
    // iterators.
    for (const auto& enemy : std::vector(effectedEnemy))  // who falls leaves the list
      if (enemy && enemy->IsAlive()) enemy->TakeDamage(tickDamage, true);
  }
}

}  // namespace ZD
