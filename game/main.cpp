// The game.
#include <cstdio>
#include <exception>
#include <string>
#include <string_view>

#include "engine/core/application.h"
#include "engine/core/world.h"
#include "engine/render/window.h"
#include "engine/store/folder.h"
#include "game/app/start.h"
#include "game/online/client/connection.h"
#include "game/online/client/own_server.h"

static constexpr const char* USAGE = R"(varlok [OPTION...]
  --level 3-10   goes straight into that level of the campaign: zone 3, level 10
  --fullscreen   fills the screen
  --server URL   plays on that server, and starts none of its own
  --tester       one's own server names the player a tester
)";

// Returns the exit code: 0 after a normal run or --help, 2 for a word that it can't use.
static int Play(int count, char** words) {
  engine::WindowSettings settings{.title = "Varlok", .icon = "icon_0"};
  engine::World world;
  ZD::StartOptions& options = ZD::StartOptions::Current();
  std::string server;
  for (int i = 1; i < count; ++i) {
    const std::string_view word = words[i];
    // The last word has an empty value, so a closing --server is refused. A value that is accepted
    // is skipped by moving i on: "--level 3-10" uses up two words.
    const char* value = i + 1 < count ? words[i + 1] : "";
    if (word == "--help")
      return std::fputs(USAGE, stdout), 0;
    else if (word == "--fullscreen")
      settings.fullscreen = true;
    else if (word == "--tester")
      options.isTester = true;
    else if (word == "--server" && *value)
      server = words[++i];
    else if (word == "--level" && options.SetLevel(value))
      ++i;
    else
      return std::fprintf(stderr, "varlok: \"%s\" is unknown, or its value is; see --help\n", words[i]), 2;
  }
  engine::OpenDataFolder("varlok");
  // Has to follow the loop, which may set the zone. With "--level 3-10" the zone is 3, and the
  // guided steps stay off.
  options.teaches = options.zone == 0;
  // The tester option reaches only one's own server; with --server it has no effect here.
  if (server.empty())
    ZD::OwnServer::Current().Start(options.isTester);
  else
    ZD::Connection::Current().UseServer(server, false);
  engine::Window window(settings);
  ZD::StartGame();
  engine::RunApplication(world, window);
  return 0;
}

// The try covers the whole function, so whatever std::exception Play lets out is printed, shown in
// a window and turned into exit code 1.
int main(int count, char** words) try { return Play(count, words); } catch (const std::exception& error) {
  std::fprintf(stderr, "The game can't start: %s\n", error.what());
  engine::ShowTrouble("Varlok", std::string("The game can't start: ") + error.what());
  return 1;
}
