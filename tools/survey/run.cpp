#include "tools/survey/run.h"

#include <algorithm>
#include <cmath>
#include <cstdio>
#include <optional>
#include <ranges>
#include <set>
#include <utility>
#include <vector>

#include "engine/core/asset.h"
#include "engine/core/log.h"
#include "engine/core/world.h"
#include "engine/time/clock.h"
#include "game/battle/gameplay_manager.h"
#include "game/battle/maps/text/map_grid.h"
#include "game/battle/robot/robot_player.h"
#include "game/data/ids/skill_ids.h"
#include "game/data/items/enums.h"
#include "game/data/tables/map_multiplier.h"
#include "game/modes/escort/payload.h"
#include "game/vehicle/base_tank.h"
#include "tools/survey/ears.h"
#include "tools/survey/meter.h"

namespace survey {

namespace {

using EResult = ZD::Trial::EResult;

constexpr int LONGEST = 900;  // seconds after which a battle is stuck

void MultiplyDamage(int zone, int level, float times) {
  ZD::WaveMultiplier& table = ZD::Tables::dataDanageMultiplier->multiplier.at(zone - 1);
  for (auto* levels : {&table.modeEasyMultilplier, &table.modeNormalMultilplier, &table.modeHardMultilplier})
    levels->at(level - 1) *= times;
}

// Where each row stands in the map's text, from the bottom.
std::vector<int> LinesOfRows(const std::string& map) {
  std::string text;
  std::vector<int> lines;
  engine::ReadAsset("templates/" + map + ".map", text);
  const ZD::MapText read = ZD::MapText::Parse(text, "", [](const ZD::MapPlace&, const std::string&) {});
  for (const ZD::MapRow& row : std::views::reverse(read.rows)) lines.insert(lines.end(), row.times, row.line);
  if (lines.empty()) lines.push_back(0);
  return lines;
}

Figures PlayBattle(const Run& run) {
  std::optional<Strip> strip;
  if (!run.strip.empty()) strip.emplace(run.stripKind);
  engine::World world;
  MultiplyDamage(run.trial.zone, run.trial.level, run.damage);
  ZD::Trial trial = run.trial;
  std::optional<ZD::IDSkill> skill = ZD::Utils::FindEnum<ZD::IDSkill>(run.with);
  if (!skill) trial.wears = run.with;
  trial.Start();
  ZD::RobotPlayer robot;
  Meter meter;
  std::optional<Ears> ears;
  if (!run.sounds.empty()) ears.emplace(world);
  EResult result = EResult::Open;
  engine::Vec2 place;
  for (int frame = 0; frame < LONGEST * Meter::RATE && result == EResult::Open; ++frame) {
    robot.Play();
    world.Frame(1.0 / Meter::RATE);
    result = ZD::Trial::Result(robot);
    if (!ZD::GameplayManager::IsRunning() || engine::TimeScale() == 0) continue;
    if (skill) ZD::GameplayManager::Instance->AddSkill(*std::exchange(skill, {}));
    ZD::BaseTank& tank = *ZD::GameplayManager::Instance->CurrenTank();
    place = tank.transform.Position();
    meter.Watch(tank, frame);
    if (strip) strip->Watch(world);
    if (ears) ears->Listen();
  }
  if (strip) strip->Save(run.strip);
  if (ears) ears->Save(run.sounds);

  if (result == EResult::Lost) meter.Fall();
  Figures figures = meter.Sum();
  if (const ZD::Payload* truck = ZD::Payload::Instance.Get()) figures.truck = 100 * truck->CurrentHp() / truck->HP();
  figures.result = result == EResult::Open ? EResult::Stuck : result;
  const std::vector<int> lines = LinesOfRows(run.trial.MapTemplate());
  const auto line = [&](int row) { return lines[std::clamp(row, 0, static_cast<int>(lines.size()) - 1)]; };
  int row = 0;
  for (Stretch& stretch : figures.stretches) {
    stretch.bottom = line(row);
    stretch.top = line(row + 9);
    row += 10;
  }
  if (figures.result != EResult::Won)
    std::fprintf(stderr, "%s: %s in the map's line %d, %ld cells from the middle\n", run.Name().c_str(),
                 ZD::Trial::NameOf(figures.result), line(static_cast<int>(place.y / ZD::MapGrid::CELL)),
                 std::lround(place.x / ZD::MapGrid::CELL));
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
