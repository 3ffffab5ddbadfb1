/*
 * Passes one state number, 0 for standing and 1 for patrolling, to both icon controllers in the
 * same call, so that they change together.
 */
#include "game/enemy/kinds/quorr_enemy.h"

#include "game/units/looks/icon_controller.h"

namespace ZD {

static const engine::Registered<GroundEnemyByQuorr> registered;

void GroundEnemyByQuorr::Fields(engine::FieldList& f) {
  GroundEnemy::Fields(f);
  f.Required("iconController", iconController).Required("iconGunController", iconGunController);
}

void GroundEnemyByQuorr::Show(int status) {
  iconController->Show(status);
  iconGunController->Show(status);
}

}  // namespace ZD
