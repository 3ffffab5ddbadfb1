/*
 * Gives drones that join a mother a number and a place in a ring around her target; without an
 * alert mother and a target they follow as an ordinary line-up does.
 */
#include "game/enemy/formations/drone_line_up.h"

#include "game/core/utils/angles.h"
#include "game/units/base_mover.h"

namespace ZD {

static const engine::Registered<EnemyMiniDroneController> registeredMother;
static const engine::Registered<EnemyDroneLineUp> registered;

void EnemyMiniDroneController::Fields(engine::FieldList& f) { f("stepDistance", stepDistance); }

void EnemyDroneLineUp::OnJoined() {
  droneController = leader->Get<EnemyMiniDroneController>();
  if (!droneController) return;
  id = static_cast<int>(droneController->childDrones.size());
  droneController->childDrones.emplace_back(this);
  const float half = droneController->stepDistance / 2 / thisEnemy->AttackRange;
  // The angle whose chord is stepDistance: 1 at a range of 5 gives 2 * asin(0.1), about 11.5
  // degrees. The cap at 1 keeps asin defined.
  minAngle = 2 * engine::Degrees(std::asin(std::min(half, 1.0f)));
}

void EnemyDroneLineUp::MoveTo(GameUnit& leaderUnit) {
  if (!droneController || !leader->IsAlert || !leader->Target) return EnemyLineUp::MoveTo(leaderUnit);
  const int places = static_cast<int>(droneController->childDrones.size()) + 1;
  // Narrows the step when the ring gets full: 7 drones and the mother allow 45 degrees. Place 0 is
  // hers, hence id + 1 below.
  minAngle = std::min(minAngle, static_cast<float>(360 / places));
  const engine::Vec3 target = leader->Target->transform.Position();
  const float toLeader = Utils::GetAngleFromTwoPosition(target, leaderMover->ToPosition) - 90;
  thisMover->Go(Utils::GetPositionFromAngle(target, toLeader + minAngle * (id + 1), thisEnemy->AttackRange));
}

}  // namespace ZD
