// The fights of levels 5 and 10, as stages of boss mode: what their frames cost, with the picture prepared.
#include <algorithm>
#include <cstdio>
#include <cstdlib>
#include <vector>

#include "bench/thread_time.h"
#include "engine/render/camera.h"
#include "engine/render/drawing.h"
#include "engine/render/painter.h"
#include "engine/render/screen.h"
#include "engine/render/window.h"
#include "game/app/trial.h"
#include "game/battle/gameplay_manager.h"
#include "game/battle/robot/robot_player.h"
#include "game/data/tables/data_zone.h"
#include "game/vehicle/base_tank.h"

using namespace ZD;

static double Prepare(engine::World& world, engine::DrawList& list) {
  const double begin = Milliseconds();
  list.Clear();
  engine::Painter painter(list, engine::WorldToPixels(engine::Camera::Main()), engine::Screen::Current().View());
  world.Part<engine::Drawing>().Draw(painter);
  return Milliseconds() - begin;
}

static void Measure(engine::Window& window, int zone, int level) {
  const int stage = 2 * (zone - 1) + level / 5;
  engine::World world;
  Trial{.zone = zone, .level = level, .mode = EModeGamePlay::MODE_BOSS, .stage = stage}.Start();
  while (!GameplayManager::IsRunning()) Frame(world);
  window.Draw(world);  // makes the pictures
  RobotPlayer robot;
  engine::DrawList list;
  std::vector<double> times;
  while (!GameplayManager::Instance->IsEndGame() && times.size() < 90 * 60) {
    GameplayManager::Instance->CurrenTank()->isImmortaling = true;
    robot.Play();
    const double work = Frame(world);
    times.push_back(work + Prepare(world, list));
  }
  std::ranges::sort(times);
  std::printf("%2d-%-2d %8zu %7.2f %6.2f %8.2f\n", zone, level, times.size() / 60, times[times.size() / 2],
              times[times.size() * 99 / 100], times.back());
}

int main() {
  setenv("SDL_AUDIODRIVER", "dummy", 1);
  engine::Window window({"bench", 720, 1280, true});
  std::puts("level  seconds  median   99 %  longest (ms; the goal for 99 % is 2)");
  for (int zone = 1; DataZone::HasMap(zone, 10); ++zone)
    for (const int level : {5, 10}) Measure(window, zone, level);
}
