// What the game holds with its pictures, drawn by this machine's driver: at home, after all its pages, and after
// battles in all zones, fifty unless an argument says how many.
#include <algorithm>
#include <cstdio>
#include <cstdlib>

#include "bench/costs.h"
#include "engine/core/world.h"
#include "engine/render/window.h"
#include "engine/store/store.h"
#include "engine/store/test_folder.h"
#include "engine/time/random.h"
#include "game/app/start.h"
#include "game/app/trial.h"
#include "game/battle/gameplay_manager.h"
#include "game/battle/robot/robot_player.h"
#include "game/core/game_manager.h"
#include "game/data/config/game_config_manager.h"
#include "game/home/main_ui.h"
#include "game/profile/player.h"
#include "game/ui/home_pages.h"

using namespace ZD;

// Keeps one world and one window from start to end, so that what pages and battles leave behind
// adds up in the numbers. Frame draws every tenth frame, and Draw notes the highest memory seen so
// far. main starts the game, visits the pages, then plays the battles, and Say reports between
// these steps and after each battle. The folder is declared first, so it exists before the window
// and the world and outlives them.
struct Game {
  engine::TestDataFolder folder;  // with the pictures' cache, as players have it
  engine::Window window{{"bench", 720, 1280, true}};
  engine::World world;
  double most = 0;
  int frames = 0;

  void Draw() {
    window.Draw(world);
    most = std::max(most, Megabytes());
  }
  void Frame() {
    world.Frames(1);
    if (++frames % 10 == 0) Draw();
  }
  // Ten frames in a row hold exactly one drawing, so each call brings most up to date once.
  void Frames() {
    for (int i = 0; i < 10; ++i) Frame();
  }
  void WaitForHome() {
    while (!MainUI::Instance || GameManager::Instance->IsFading()) Frames();
    Frames();
  }
  void Say(const char* when) {
    std::printf("%-16s %4.0f MB, at most %4.0f\n", when, Megabytes(), most);
    // Flushed so that each line shows at once, even through a pipe.
    std::fflush(stdout);
  }
  void Play(int zone, int level);
};

void Game::Play(int zone, int level) {
  Player::Instance->CurrentZone = zone;
  Player::Instance->CurrentLevel = level;
  GameManager::Instance->CurrentModeGameplay = EModeGamePlay::CAMPAIGN;
  GameManager::Instance->PlayBattle();
  while (!GameplayManager::IsRunning()) Frame();  // no longer: a new vehicle falls at once in late zones
  RobotPlayer robot;
  for (int frame = 0; frame < 60 * 60 && !GameplayManager::Instance->IsEndGame(); ++frame) {
    Trial::MendVehicle();
    robot.Play();
    Frame();
  }
  GameplayManager::Instance->BackScene();
  WaitForHome();
}

int main(int count, char** words) {
  // A word that is no number gives 0, and then no battle is played.
  const int battles = count > 1 ? std::atoi(words[1]) : 50;
  Game game;
  game.Say("an empty window");
  engine::SeedRandom(1);
  engine::Store::Current().Set("POLICY_SHOW_CHECK", true);
  StartGame();
  game.WaitForHome();
  game.Say("home");
  for (int page = 0; page < HomePage::COUNT; ++page) {
    MainUI::Instance->BottomBarTabChanged(page);
    for (int i = 0; i < 6; ++i) game.Frames();
  }
  game.Say("all its pages");
  for (int battle = 0; battle < battles; ++battle) {
    const int zones = GameConfigManager::MAX_ZONE;
    // Battle 0 is 1-1 and battle 1 is 2-2; each full round through the zones moves the level on by
    // 4 more before it wraps.
    game.Play(battle % zones + 1, (battle / zones * 4 + battle) % GameConfigManager::MAX_LEVEL_ZONE + 1);
    char name[20];
    std::snprintf(name, sizeof name, "%d battles", battle + 1);
    game.Say(name);
  }
}
