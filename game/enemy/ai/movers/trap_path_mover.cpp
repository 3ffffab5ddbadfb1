/*
 * Runs a trap along its own Path without end: Go sets the kill zone's damage and starts the first
 * leg, and the completion of each leg starts the next.
 */
#include "game/enemy/ai/movers/trap_path_mover.h"

#include <algorithm>

#include "engine/core/object.h"
#include "game/data/tables/game_multiplier.h"
#include "game/enemy/zones/kill_zone.h"

namespace ZD {

static const engine::Registered<TrapPathMover> registered;

TrapPathMover::TrapPathMover() {
  moveSpeed = 2.5f;
  FollowPath = false;
}

void TrapPathMover::Fields(engine::FieldList& f) {
  PathMover::Fields(f);
  f("Path", Path)("isConectPath", isConectPath)("Damage", Damage)("KillZone", KillZone);
}

void TrapPathMover::OnEnabled() {
  PathMover::OnEnabled();
  isOnEnd = false;
}

void TrapPathMover::Go(const engine::Vec3& /*position*/) {
  if (KillZone) KillZone->damage = Damage * GameMultiplier::GetInstance().Damage;
  // TakePath reads the first point, so an empty Path must not get there.
  if (!Path.empty()) TakePath();
}

void TrapPathMover::TakePath() {
  std::vector<engine::Vec3> points = InWorld(Path);
  // To and fro, a rail A, B, C is taken as C, B, A on every second leg. A connected one keeps its
  // order, whatever isOnEnd says.
  if (!isConectPath) {
    if (isOnEnd) std::ranges::reverse(points);
    transform.SetPosition(points.front());
  }
  Follow(points, false).OnComplete({this, [this] {
                                      isOnEnd = !isOnEnd;
                                      TakePath();  // first, so that who hears of the arrival can stop it
                                      Arrive();
                                    }});
}

}  // namespace ZD
