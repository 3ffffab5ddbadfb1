// The boss fights of levels 5 and 10, as stages of boss mode, and of level 8, at the end of its battle: what their
// frames cost, with the picture prepared.
#include <algorithm>
#include <cstdio>
#include <vector>

#include "bench/costs.h"
#include "engine/render/draw_list.h"
#include "engine/render/drawing.h"
#include "engine/render/window.h"
#include "game/app/trial.h"
#include "game/battle/gameplay_manager.h"
#include "game/battle/robot/robot_player.h"
#include "game/data/tables/data_zone.h"
#include "game/units/set_pieces/gate_warning.h"
#include "game/vehicle/base_tank.h"

using namespace ZD;

// Plays the fights one after another, each in a world of its own but all with one window, and
// keeps their times for the summary. Fight::Play lets a robot drive, and adds the thread's time
// for a frame to that for filling the draw list; the measured frames aren't drawn to the window.
// main prints a line for each fight, then ranks them by how much they draw.
constexpr size_t LONGEST = 90 * 60;  // frames of a fight

struct Fight {
  int zone, level;
  double drawn = 0;           // corners in a picture, mean
  std::vector<double> times;  // of all frames

  void Play(engine::Window& window);
};

static double Prepare(engine::World& world, engine::DrawList& list) {
  const double begin = Milliseconds();
  world.Part<engine::Drawing>().Draw(list);
  return Milliseconds() - begin;
}

void Fight::Play(engine::Window& window) {
  const bool isStage = level % 5 == 0;
  engine::World world;
  Trial trial{.zone = zone, .level = level};
  // Each zone has two stages, for levels 5 and 10: zone 3 gives 2 * 2 + 1 = 5 and 2 * 2 + 2 = 6.
  if (isStage) trial.mode = EModeGamePlay::MODE_BOSS, trial.stage = 2 * (zone - 1) + level / 5;
  trial.Start();
  while (!GameplayManager::IsRunning()) Frame(world);
  window.Draw(world);  // makes the pictures
  RobotPlayer robot;
  engine::DrawList list;
  while (!GameplayManager::Instance->IsEndGame() && !robot.IsStuck() && times.size() < LONGEST) {
    GameplayManager::Instance->CurrenTank()->isImmortaling = true;
    robot.Play();
    const double work = Frame(world);
    // On level 8 only frames during the warning count; the others are played, but go neither into
    // times nor toward LONGEST.
    if (!isStage && GateWarning::Instance->State() != GateWarningState::Warning) continue;
    times.push_back(work + Prepare(world, list));
    drawn += static_cast<double>(list.vertices.size());
  }
  // A fight without counted frames is divided by 1, so drawn stays 0.
  drawn /= static_cast<double>(std::max<size_t>(times.size(), 1));
  std::printf("%2d-%-2d %8zu %7.0f %7.2f %6.2f %8.2f\n", zone, level, times.size() / 60, drawn, LongestOf(times, 50),
              LongestOf(times, 99), LongestOf(times, 100));
}

int main() {
  engine::Window window({"bench", 720, 1280, true});
  std::puts("level  seconds  drawn  median   99 %  longest (ms)");
  std::vector<Fight> fights;
  for (int zone = 1; DataZone::HasMap(zone, 10); ++zone)
    for (const int level : {5, 8, 10})
      if (zone > 1 || level != 8) fights.emplace_back(Fight{zone, level}).Play(window);  // 1-8 has no boss

  // Sorted before the cut to ten, so that the fights with the most corners stay.
  std::ranges::sort(fights, std::greater(), &Fight::drawn);
  fights.resize(std::min<size_t>(fights.size(), 10));
  std::printf("\nThe ten fullest:");
  for (const Fight& fight : fights) std::printf(" %d-%d", fight.zone, fight.level);
  double slowest = 0;
  for (const Fight& fight : fights) slowest = std::max(slowest, LongestOf(fight.times, 99));
  std::printf("\n99 %% of their frames take less than %.2f ms (the goal is 2).\n", slowest);
}
