#include "tools/survey/meter.h"

#include <algorithm>
#include <cmath>
#include <numeric>
#include <set>

#include "game/battle/gameplay_mode.h"
#include "game/battle/maps/map_creator.h"
#include "game/battle/robot/robot_sight.h"
#include "game/core/utils/screen_edges.h"
#include "game/units/boss/boss.h"
#include "game/units/boss/boss_part.h"
#include "game/units/set_pieces/gate_warning.h"
#include "game/vehicle/base_tank.h"

namespace survey {

namespace {

// A boss is one, however many of its parts can be hit.
size_t EnemiesIn(const engine::Box& screen) {
  std::set<const ZD::GameUnit*> enemies;
  for (const ZD::GameUnit* foe : ZD::FoesIn(screen)) {
    const auto* part = dynamic_cast<const ZD::BossPart*>(foe);
    enemies.insert(part && part->Owner ? part->Owner.Get() : foe);
  }
  return enemies.size();
}

// Bodies that hurt by touch are counted as enemies already.
bool IsBullet(const ZD::Threat& threat) {
  const ZD::GameUnit* unit = threat.object->GetInParents<ZD::GameUnit>();
  return !unit || !threat.isTouch || !(unit->IsBoss() || unit->IsEnemy());
}

bool IsBossFight() {
  return ZD::GateWarning::Instance && ZD::GateWarning::Instance->State() == ZD::GateWarningState::Warning &&
         ZD::MapCreator::Instance->totalBossMission > 0;
}

// The most that was lost between two looks so far apart, mending left out.
double MostLost(const std::vector<double>& hp, size_t looks) {
  double lost = 0, most = 0;
  for (size_t i = 1; i < hp.size(); ++i) {
    lost += std::max(0.0, hp[i - 1] - hp[i]);
    if (i > looks) lost -= std::max(0.0, hp[i - looks - 1] - hp[i - looks]);
    most = std::max(most, lost);
  }
  return most;
}

}  // namespace

void Meter::Watch(ZD::BaseTank& vehicle, int frame) {
  if (!fight) fight.emplace(vehicle);
  constexpr int FRAMES_A_STEP = ZD::BulletTrack::STEP * RATE;
  if (frame % FRAMES_A_STEP == 0) fight->Look();
  if (frame % FRAMES_A_LOOK != 0) return;
  hp.push_back(std::max(0.0f, 100 * vehicle.CurrentHp() / vehicle.HP()));
  Look();
}

void Meter::Look() {
  const engine::Box screen = ZD::Utils::ScreenBox();
  const std::vector<ZD::Threat> threats = ZD::ThreatsIn(screen);
  fight->LookAtBodies(threats);
  const bool isBossFight = IsBossFight();
  enemies.push_back(static_cast<double>(std::max<size_t>(EnemiesIn(screen), isBossFight)));
  if (isBossFight) boss += LOOK;
  if (!isBossFight && ZD::GameplayMode::IsBossLevel()) return;
  bullets += static_cast<double>(std::ranges::count_if(threats, IsBullet));
  ++bulletLooks;
}

Figures Meter::Sum() const {
  Figures sum;
  if (enemies.empty()) return sum;
  const double looks = static_cast<double>(enemies.size());
  sum.seconds = LOOK * looks;
  sum.boss = boss;
  sum.enemies = std::accumulate(enemies.begin(), enemies.end(), 0.0) / looks;
  sum.bullets = bullets / std::max(bulletLooks, 1.0);
  double gap = 0;
  for (const double seen : enemies) {
    gap = seen == 0 ? gap + LOOK : 0;
    sum.gap = std::max(sum.gap, gap);
  }
  sum.empty = 100 * static_cast<double>(std::ranges::count(enemies, 0)) / looks;
  std::vector<double> sorted = enemies;
  std::ranges::sort(sorted);
  sum.crowd = sorted[static_cast<size_t>(0.95 * (looks - 1))];
  sum.low = std::ranges::min(hp);
  sum.burst = MostLost(hp, static_cast<size_t>(std::lround(5 / LOOK)));
  sum.kinds = fight->Kinds();
  sum.behaviours = fight->Shots();
  sum.shots = 100 * std::ranges::max(sum.behaviours);
  return sum;
}

}  // namespace survey
