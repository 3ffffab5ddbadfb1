#include "tools/tour/boss_fight.h"

#include <algorithm>
#include <cstdio>
#include <vector>

#include "engine/core/world.h"
#include "engine/physics/collider.h"
#include "game/bosses/boss_frame.h"
#include "game/bosses/zone_07/boss_7.h"
#include "game/core/utils/screen_edges.h"
#include "game/units/game_unit.h"
#include "game/units/set_pieces/gate_warning.h"

static bool HasTarget() {
  const bool areCrewLast = !engine::World::Current().FindAll<ZD::Boss7>().empty();  // of a bunker that falls with them
  return std::ranges::any_of(engine::World::Current().FindAll<ZD::GameUnit>(), [areCrewLast](const ZD::GameUnit* unit) {
    const engine::Collider* body = unit->HitCollider2D.Get();
    const bool isPart = unit->IsBoss() || unit->object.GetInParents<ZD::BossFrame>() ||
                        unit->unitType == ZD::EEnemyType::Town ||  // a boss's later form
                        (areCrewLast && unit->IsEnemy());
    return isPart && unit->IsAlive() && body && body->IsRunning() && body->Bounds().Overlaps(ZD::Utils::ScreenBox());
  });
}

bool BossFight::IsAnnounced() { return ZD::GateWarning::Instance && ZD::GateWarning::Instance->IsWarning(); }

// With all their forms, and those whom they bring forth.
bool BossFight::HaveFallen() {
  const auto hasFallen = [](const ZD::BossFrame* boss) {
    return !boss || (boss->HasFallen() && (boss->IsLastForm() || boss->HpShare() < 0.01f));
  };
  const std::vector<ZD::BossFrame*> bosses = engine::World::Current().FindAll<ZD::BossFrame>();
  if (bosses.empty()) return hadBosses;
  hadBosses = true;
  return std::ranges::all_of(bosses, [&](const ZD::BossFrame* boss) {
    return hasFallen(boss) && std::ranges::all_of(boss->offspring, hasFallen, &engine::Ref<ZD::BossFrame>::Get);
  });
}

bool BossFight::IsOverAfterFrame() {
  if (HaveFallen()) return true;
  wasAnnounced = wasAnnounced || IsAnnounced();
  if (!wasAnnounced || IsAnnounced()) return false;
  ++frames;
  wait = HasTarget() ? 0 : wait + 1;
  waited += wait > 0;
  longest = std::max(longest, wait);
  return false;
}

void BossFight::Print() const {
  std::printf("fight of %d s, no target for %d %%, %.1f s at a stretch\n", frames / 60,
              100 * waited / std::max(frames, 1), longest / 60.0);
}
