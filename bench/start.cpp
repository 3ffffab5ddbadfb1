// From the start of the program until home can be tapped, on the clock that players have: on a device that never ran
// it, and on one that knows it. A new player sees a story and a first battle before home.
#include <sys/wait.h>
#include <unistd.h>

#include <chrono>
#include <cstdio>
#include <thread>

#include "bench/costs.h"
#include "engine/core/world.h"
#include "engine/render/window.h"
#include "engine/store/store.h"
#include "engine/store/test_folder.h"
#include "game/app/start.h"
#include "game/core/game_manager.h"
#include "game/home/main_ui.h"
#include "game/home/tutorial/level/map_tutorial.h"
#include "game/online/client/own_server.h"

using namespace ZD;

static void Start(const char* name, bool isNewcomer) {
  using Clock = std::chrono::steady_clock;
  const Clock::time_point begin = Clock::now();
  engine::World world;
  engine::Store::Current().Set("POLICY_SHOW_CHECK", true);
  StartOptions::Current().teaches = isNewcomer;
  OwnServer::Current().Start(false);
  engine::Window window({"start", 720, 1280, true});
  StartGame();
  auto isUsable = [&] {
    if (GameManager::Instance && GameManager::Instance->IsFading()) return false;
    return isNewcomer ? bool(MapTutorial::Instance) : bool(MainUI::Instance);
  };
  Clock::time_point last = begin;
  double longest = 0;
  while (!isUsable()) {
    const Clock::time_point now = Clock::now();
    const double passed = std::chrono::duration<double>(now - last).count();
    longest = std::max(longest, passed);
    last = now;
    world.Frame(passed);
    window.Draw(world);
    std::this_thread::sleep_until(now + std::chrono::microseconds(16667));
  }
  std::printf("%-12s %5.2f s  longest frame %3.0f ms  %4.0f MB\n", name,
              std::chrono::duration<double>(Clock::now() - begin).count(), longest * 1e3, Megabytes());
  std::fflush(stdout);
}

// Each in a process of its own, so that nothing is warm.
static void InProcess(const char* name, bool isNewcomer = false) {
  if (const pid_t child = fork()) {
    waitpid(child, nullptr, 0);
    return;
  }
  Start(name, isNewcomer);
  _exit(0);
}

int main() {
  const engine::TestDataFolder folder;
  setenv("XDG_CACHE_HOME", folder.path.c_str(), 1);
  InProcess("first start");
  InProcess("next start");
  InProcess("new player", true);
}
