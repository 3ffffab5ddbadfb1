/*
 * Two triggers that keep what is inside them in public fields. One notes the vehicle as it enters
 * and clears it as it leaves; the other notes the vehicle and a list of enemies again and again
 * while they stay, and lets go of the vehicle only after a short wait.
 */
#include "game/battle/hazards/presence.h"

#include <algorithm>

#include "engine/physics/collider.h"
#include "game/units/battle_targets.h"
#include "game/units/enemy.h"
#include "game/units/unit_kind.h"
#include "game/vehicle/base_tank.h"

namespace ZD {

static const engine::Registered<PlayerColliderCheck> registered;
static const engine::Registered<DetectPlayerTriggerStay> registeredStay;

static constexpr float FORGET_SECONDS = 0.1f, FORGET_WITHIN = 20;

void PlayerColliderCheck::OnEnter(engine::Collider& other) {
  if (auto* tank = other.Get<BaseTank>()) effectedTank = tank;
}

void PlayerColliderCheck::OnExit(engine::Collider& other) {
  if (other.Get<BaseTank>()) effectedTank = nullptr;
}

void DetectPlayerTriggerStay::OnStay(engine::Collider& other) {
  if (auto* vehicle = other.Get<BaseTank>()) tank = vehicle;
  Enemy* enemy = AsEnemy(other.Get<GameUnit>());
  // Stay is reported repeatedly for the same enemy, so it is listed only if it is not there yet.
  if (enemy && std::ranges::none_of(enemies, [&](const auto& listed) { return listed.Get() == enemy; }))
    enemies.emplace_back(enemy);
}

void DetectPlayerTriggerStay::OnExit(engine::Collider& other) {
  // Also sweeps out enemies that ceased to exist without leaving.
  std::erase_if(enemies, [&](const auto& listed) { return !listed || &listed->object == &other.object; });
  const auto& vehicle = BattleTargets::Current().Vehicle;
  if (!vehicle) return;
  isPauseMove = !vehicle->IsAlive();
  if (auto* leaving = other.Get<BaseTank>(); leaving && !isPauseMove) Run(Forget(leaving));
}

engine::Routine DetectPlayerTriggerStay::Forget(engine::Ref<BaseTank> leaving) {
  co_await engine::Seconds(FORGET_SECONDS);
  // After the wait, a vehicle 5 away is forgotten, while one 20 or more away is kept.
  if (leaving && (leaving->transform.Position() - transform.Position()).Length() < FORGET_WITHIN) tank = nullptr;
}

}  // namespace ZD
