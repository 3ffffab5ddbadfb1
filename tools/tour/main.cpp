// Plays the real game as told, without a display, and saves pictures on the way:
//   tour "wait 3" "shot home.png" "tap Play" "wait 5" "shot battle.png"
#include <chrono>
#include <cstdio>
#include <ctime>
#include <sstream>
#include <stdexcept>
#include <string>
#include <vector>

#include "engine/core/data.h"
#include "engine/core/world.h"
#include "engine/render/window.h"
#include "engine/store/store.h"
#include "engine/ui/driver.h"
#include "game/app/start.h"
#include "game/battle/gameplay_manager.h"
#include "game/battle/robot_player.h"
#include "game/data/rewards/package.h"
#include "game/online/client/lock_step.h"
#include "game/online/client/own_server.h"
#include "game/ui/rewards/show_rewards.h"
#include "game/ui/toast/toast_manager.h"
#include "game/ui/window.h"
#include "game/units/battle_targets.h"
#include "game/units/game_unit.h"

namespace {

constexpr const char* USAGE = R"(tour [--level 3-10] [--size 1080x2340] [--offline] COMMAND...
  set KEY VALUE          in the save; said first, the game starts with it
  wait SECONDS           says the longest frame, and the most work in one
  play SECONDS           lets a robot play the battle, to its end at most
  shot FILE.png
  tap WIDGET             named by its object or a path's end: "Shop/Close"
  try WIDGET             taps it if it shows
  hold WIDGET SECONDS
  drag WIDGET X Y SECONDS
  open WINDOW            by its class, with its sample
  toast TEXT
  back                   the back key
  give REWARDS           with their popup: give {Gold:500}{Silver Key:2}
  text WIDGET            prints what it shows
It is logged in to a server of its own, unless --offline. Nothing is kept on the disk.
)";

class Tour {
 public:
  explicit Tour(engine::Window& window) : window(window) {}

  void Do(const std::string& command) {
    std::istringstream words(command);
    std::string what, name, value;
    float seconds = 0;
    words >> what >> name;
    if (what == "set") {
      std::getline(words >> std::ws, value);
      engine::Data data;
      if (!engine::ParseJson(value, data)) data = value;
      engine::Store::Current().Set(name, data);
      return;
    }
    Start();
    const std::string rest = command.substr(command.find(name, what.size()));  // names may have spaces
    if (what == "give") {
      Give(ZD::Package::FromText(rest));
    } else if (what == "open") {
      OpenSample(name);
    } else if (what == "toast") {
      ZD::ToastManager::ShowMessage(rest);
    } else if (what == "wait") {
      Wait(std::stod(name));
    } else if (what == "play") {
      ZD::RobotPlayer robot;
      Wait(std::stod(name), &robot);
      if (ZD::BattleTargets::Vehicle)
        std::printf("%.0f of %.0f hit points\n", ZD::BattleTargets::Vehicle->CurrentHp(),
                    ZD::BattleTargets::Vehicle->HP());
    } else if (what == "shot") {
      window.Draw(world);
      if (!window.SaveScreenshot(name)) throw std::runtime_error("can't write " + name);
    } else if (what == "tap") {
      player.Tap(rest);
    } else if (what == "try") {
      if (player.Shows(rest)) player.Tap(rest);
    } else if (what == "hold") {
      words >> seconds;
      player.Hold(name, seconds);
    } else if (what == "drag") {
      engine::Vec2 by;
      words >> by.x >> by.y >> seconds;
      player.Drag(name, by, seconds);
    } else if (what == "back") {
      player.Back();
    } else if (what == "text") {
      std::printf("%s: %s\n", rest.c_str(), player.Text(rest).c_str());
    } else {
      throw std::invalid_argument(USAGE);
    }
  }

 private:
  void Start() {
    if (started) return;
    started = true;
    engine::Store& store = engine::Store::Current();
    if (!store.Has("POLICY_SHOW_CHECK")) store.Set("POLICY_SHOW_CHECK", true);  // or its window would cover home
    ZD::StartGame();
  }

  static void Give(const ZD::Package& rewards) {
    ZD::Utils::ReceiveAndShowRewardBasePackage(rewards.GetAvaiablePackages(), ZD::PlacementLog::None, {.timeOn = 1});
  }

  static void OpenSample(const std::string& name) {
    const ZD::WindowType* type = ZD::WindowType::Find(name);
    if (!type || !type->sample) throw std::invalid_argument("there is no window " + name + " with a sample");
    type->sample();
  }

  static bool IsBattleOver() { return ZD::GameplayManager::Instance && ZD::GameplayManager::Instance->IsEndGame(); }

  // Of this thread, in milliseconds.
  static double WorkDone() {
    timespec time;
    clock_gettime(CLOCK_THREAD_CPUTIME_ID, &time);
    return 1e3 * static_cast<double>(time.tv_sec) + 1e-6 * static_cast<double>(time.tv_nsec);
  }

  void Wait(double seconds, ZD::RobotPlayer* robot = nullptr) {
    using Clock = std::chrono::steady_clock;
    std::chrono::duration<double, std::milli> longest{};
    double mostWork = 0;  // the same on a busy machine
    double passed = 0;
    for (; passed < seconds && !(robot && IsBattleOver()); passed += 1.0 / 60) {
      if (robot) robot->Play();
      const auto begin = Clock::now();
      const double before = WorkDone();
      world.Frame(1.0 / 60);
      mostWork = std::max(mostWork, WorkDone() - before);
      longest = std::max<std::chrono::duration<double, std::milli>>(longest, Clock::now() - begin);
    }
    std::printf("%s after %.1f s, longest frame %.1f ms, most work in one %.1f ms\n", world.SceneName().c_str(), passed,
                longest.count(), mostWork);
  }

  engine::Window& window;
  engine::World world;
  engine::Driver player;
  bool started = false;
};

}  // namespace

int main(int count, char** words) try {
  engine::WindowSettings settings{"tour", 720, 1280, true};
  std::vector<std::string> commands;
  std::string level;
  bool isOnline = true;
  for (int i = 1; i < count; ++i) {
    const std::string word = words[i];
    if (word == "--level" && i + 1 < count)
      level = words[++i];
    else if (word == "--size" && i + 1 < count)
      std::sscanf(words[++i], "%dx%d", &settings.width, &settings.height);
    else if (word == "--offline")
      isOnline = false;
    else
      commands.push_back(word);
  }
  if (commands.empty()) throw std::invalid_argument(USAGE);
  engine::Window window(settings);
  Tour tour(window);
  if (!level.empty() && !ZD::StartOptions::Current().SetLevel(level)) throw std::invalid_argument(USAGE);
  if (isOnline) ZD::OwnServer::Current().Start(false);
  ZD::LockStep::Current().isOn = true;
  for (const std::string& command : commands) tour.Do(command);
  return 0;
} catch (const std::exception& error) {
  std::fprintf(stderr, "%s\n", error.what());
  return 1;
}
