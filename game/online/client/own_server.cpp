/*
 * Runs the game's server as a child process and learns its address from what it prints. Start
 * builds the command once, Launch runs it, and AwaitAddress, called in the Input phase of each
 * frame, passes the address to Connection and notices when the process ends. A server that had
 * been listening is launched again with the same command; one that ended before that is given up.
 */
#include "game/online/client/own_server.h"

#include <filesystem>

#include "engine/core/asset.h"
#include "engine/store/folder.h"
#include "engine/time/timer.h"
#include "game/core/server_session.h"
#include "game/online/client/connection.h"

namespace ZD {

static constexpr std::string_view LISTENING = "listening at ";
static constexpr float RESTART_SECONDS = 1;

OwnServer::OwnServer(engine::World& world) {
  world.At(engine::EPhase::Input, [this] { AwaitAddress(0); });
}

// It stands beside the assets, whose tables it reads.
std::string OwnServer::File(const std::string& name) {
  std::error_code missing;
  // For assets in /x/assets/data this gives /x/server/name. If the folder is missing, canonical
  // returns an empty path instead of throwing, and the result is the relative server/name.
  return std::filesystem::canonical(engine::AssetFile("data"), missing).parent_path().parent_path() / "server" / name;
}

// An installed game brings its own Node.
static std::string Node() {
  const std::string own = OwnServer::File("runtime/node");
  return std::filesystem::exists(own) ? own : "node";
}

void OwnServer::Start(bool forTester, double hoursAhead) {
  // Port 0 lets the system pick a free one, so the address is known only from the printed line and
  // may change with a restart.
  command = {Node(), File("main.js"), "--port", "0", "--with-parent"};
  if (engine::DataFolder().empty())
    command.push_back("--keep-nothing");
  else
    command.insert(command.end(), {"--data", engine::DataFolder() + "/server"});
  if (forTester) command.push_back("--tester");
  if (hoursAhead != 0) command.insert(command.end(), {"--ahead", std::to_string(hoursAhead)});
  ServerSession::Current().IsServerOnDevice = true;
  if (std::filesystem::exists(File("main.js"))) return Launch();
  engine::LogWarning("the game goes on without its server: there is no " + File("main.js"));
}

void OwnServer::Launch() {
  process = std::make_unique<engine::ChildProcess>(command);
  isListening = false;
}

void OwnServer::AwaitAddress(double seconds) {
  if (!process) return;
  // Waits only until the address is known; afterwards lines are read without delay.
  if (const auto line = process->ReadLine(isListening ? 0 : seconds); line && line->starts_with(LISTENING)) {
    isListening = true;
    Connection::Current().UseServer(line->substr(LISTENING.size()), true);
  }
  if (!process->HasEnded()) return;
  // Has to be read before reset() destroys the process.
  const bool hadNode = process->Id() != 0;
  process.reset();
  if (isListening) {
    engine::LogWarning("the game's server has ended, and is started again");
    engine::After(engine::RealSeconds(RESTART_SECONDS), [this] { Launch(); });
  } else {
    engine::LogWarning(std::string("the game goes on without its server") + (hadNode ? "" : ": Node is not installed"));
  }
}

}  // namespace ZD
