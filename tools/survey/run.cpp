#include "tools/survey/run.h"

#include <algorithm>
#include <cstdio>
#include <optional>
#include <set>

#include "engine/core/log.h"
#include "engine/core/world.h"
#include "engine/time/clock.h"
#include "game/battle/gameplay_manager.h"
#include "game/battle/gameplay_mode.h"
#include "game/battle/maps/map_creator.h"
#include "game/battle/robot/robot_player.h"
#include "game/battle/robot/robot_sight.h"
#include "game/core/utils/screen_edges.h"
#include "game/data/tables/map_multiplier.h"
#include "game/units/boss/boss.h"
#include "game/units/boss/boss_part.h"
#include "game/units/set_pieces/gate_warning.h"
#include "game/vehicle/base_tank.h"
#include "tools/survey/strip.h"

namespace survey {

namespace {

using EResult = ZD::Trial::EResult;

constexpr int RATE = 60, LONGEST = 900;  // frames a second; seconds after which a battle is stuck
constexpr int FRAMES_A_LOOK = 12;
constexpr double LOOK = static_cast<double>(FRAMES_A_LOOK) / RATE;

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
size_t BulletsIn(const engine::Box& screen) {
  return std::ranges::count_if(ZD::ThreatsIn(screen), [](const ZD::Threat& threat) {
    const ZD::GameUnit* unit = threat.object->GetInParents<ZD::GameUnit>();
    return !unit || !threat.isTouch || !(unit->IsBoss() || unit->IsEnemy());
  });
}

bool IsBossFight() {
  return ZD::GateWarning::Instance && ZD::GateWarning::Instance->State() == ZD::GateWarningState::Warning &&
         ZD::MapCreator::Instance->totalBossMission > 0;
}

// Adds up what is on the screen while the battle runs.
class Meter {
 public:
  void Look() {
    const engine::Box screen = ZD::Utils::ScreenBox();
    const bool isBossFight = IsBossFight();
    const size_t enemies = std::max<size_t>(EnemiesIn(screen), isBossFight);
    sum.seconds += LOOK;
    sum.enemies += LOOK * static_cast<double>(enemies);
    if (isBossFight) sum.boss += LOOK;
    if (enemies == 0) sum.empty += LOOK;
    gap = enemies == 0 ? gap + LOOK : 0;
    sum.gap = std::max(sum.gap, gap);
    if (!isBossFight && ZD::GameplayMode::IsBossLevel()) return;
    sum.bullets += LOOK * static_cast<double>(BulletsIn(screen));
    bulletSeconds += LOOK;
  }

  Figures Means() const {
    Figures means = sum;
    means.enemies /= std::max(sum.seconds, LOOK);
    means.empty *= 100 / std::max(sum.seconds, LOOK);
    means.bullets /= std::max(bulletSeconds, LOOK);
    return means;
  }

 private:
  Figures sum;
  double gap = 0, bulletSeconds = 0;
};

void MultiplyDamage(int zone, int level, float times) {
  ZD::WaveMultiplier& table = ZD::Tables::dataDanageMultiplier->multiplier.at(zone - 1);
  for (auto* levels : {&table.modeEasyMultilplier, &table.modeNormalMultilplier, &table.modeHardMultilplier})
    levels->at(level - 1) *= times;
}

Figures PlayBattle(const Run& run) {
  std::optional<Strip> strip;
  if (!run.strip.empty()) strip.emplace();
  engine::World world;
  MultiplyDamage(run.trial.zone, run.trial.level, run.damage);
  run.trial.Start();
  ZD::RobotPlayer robot;
  Meter meter;
  EResult result = EResult::Open;
  double hp = 0;
  engine::Vec2 place;
  for (int frame = 0; frame < LONGEST * RATE && result == EResult::Open; ++frame) {
    robot.Play();
    world.Frame(1.0 / RATE);
    result = ZD::Trial::Result(robot);
    if (!ZD::GameplayManager::IsRunning() || engine::TimeScale() == 0) continue;
    const ZD::BaseTank& tank = *ZD::GameplayManager::Instance->CurrenTank();
    hp = 100 * tank.CurrentHp() / tank.HP();
    place = tank.transform.Position();
    if (frame % FRAMES_A_LOOK == 0) meter.Look();
    if (strip) strip->Watch(world);
  }
  if (strip) strip->Save(run.strip);

  Figures figures = meter.Means();
  figures.result = result == EResult::Open ? EResult::Stuck : result;
  figures.hp = result == EResult::Lost ? 0 : hp;
  if (figures.result != EResult::Won)
    std::fprintf(stderr, "%s: %s in row %.0f, %.0f cells from the middle\n", run.Name().c_str(),
                 ZD::Trial::NameOf(figures.result), place.y / 0.64f, place.x / 0.64f);
  return figures;
}

}  // namespace

Figures Run::Play() const {
  std::set<std::string> complaints;
  const engine::LogListener listener([&](engine::ELog level, std::string_view text) {
    if (level != engine::ELog::Info && complaints.emplace(text).second)
      std::fprintf(stderr, "%s: %s\n", Name().c_str(), std::string(text).c_str());
  });
  Figures figures;
  try {
    figures = PlayBattle(*this);
  } catch (const std::exception& mistake) {
    engine::LogError(mistake.what());
  }
  figures.hasComplained = !complaints.empty();
  return figures;
}

}  // namespace survey
