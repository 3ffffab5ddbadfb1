#include "engine/device/notifications.h"

#include <fcntl.h>
#include <spawn.h>
#include <sys/wait.h>

#include <filesystem>
#include <fstream>
#include <future>
#include <memory>
#include <vector>

#include "engine/core/asset.h"
#include "engine/core/log.h"
#include "engine/core/world.h"
#include "engine/store/folder.h"

extern char** environ;

namespace engine {

namespace {

// True when the program ran and was content. Without a shell: a text stays a text.
bool Run(const std::vector<std::string>& command) {
  std::vector<char*> arguments;
  for (const std::string& part : command) arguments.push_back(const_cast<char*>(part.c_str()));
  arguments.push_back(nullptr);
  posix_spawn_file_actions_t files;
  posix_spawn_file_actions_init(&files);
  for (int stream : {0, 1, 2}) posix_spawn_file_actions_addopen(&files, stream, "/dev/null", O_RDWR, 0);
  pid_t child;
  int status = posix_spawnp(&child, arguments[0], &files, nullptr, arguments.data(), environ);
  posix_spawn_file_actions_destroy(&files);
  return status == 0 && waitpid(child, &status, 0) == child && status == 0;
}

// systemd fills in variables: "$5" must stay what it is.
std::string Plain(std::string text) {
  for (size_t at = 0; (at = text.find('$', at)) != text.npos; at += 2) text.insert(at, "$");
  return text;
}

// The desktop reads files of its own accord, when the game may have gone: the picture lies beside the save.
std::string IconFile(const std::string& picture) {
  const std::string file = DataFolder() + "/" + picture + ".svg";
  std::string bytes;
  if (picture.empty() || !ReadAsset("art/" + picture + ".svg", bytes)) return {};
  return std::ofstream(file) << bytes ? file : "";
}

// Desktop notes, held by the user's systemd while the game is closed, until the computer is switched off.
class DesktopNotes : public Notifications {
 public:
  explicit DesktopNotes(World& world) : game(std::filesystem::path(DataFolder()).filename()) {
    auto apply = [this, here = std::weak_ptr(alive)] {
      if (!here.expired()) Apply();
    };
    world.At(EPhase::Removal, apply);
    world.Left.Add(&world, apply);
  }

  void AddChannel(const NotificationChannel&) override {}  // a desktop has none
  void Schedule(const Notification& notification) override {
    notes.push_back(notification);
    if (!game.empty()) notes.back().icon = IconFile(notification.icon);
    changed = true;
  }
  void CancelAll() override {
    notes.clear();
    changed = true;
  }

 private:
  // On another thread, because each command takes a while; the one before is done first.
  void Apply() {
    if (!std::exchange(changed, false) || game.empty()) return;
    if (running.valid() && !running.get()) LogOnce(ELog::Info, "no notes while the game is closed: systemd is missing");
    running = std::async(std::launch::async, [game = game, notes = notes] { return Replace(game, notes); });
  }

  static bool Replace(const std::string& game, const std::vector<Notification>& notes) {
    bool good = Run({"systemctl", "--user", "stop", game + "-note-*.timer"});
    for (size_t i = 0; good && i < notes.size(); ++i) {
      const Notification& note = notes[i];
      good = Run({"systemd-run", "--user", "--collect", "--unit=" + game + "-note-" + std::to_string(i),
                  "--on-calendar=@" + std::to_string(note.time), "notify-send", "--icon=" + note.icon, "--",
                  Plain(note.title), Plain(note.text)});
    }
    return good;
  }

  // The world may outlive this service, when another takes its place.
  const std::shared_ptr<bool> alive = std::make_shared<bool>();
  std::string game;
  std::vector<Notification> notes;
  bool changed = false;
  std::future<bool> running;
};

}  // namespace

std::unique_ptr<Notifications> Notifications::MakeLocal(World& world) { return std::make_unique<DesktopNotes>(world); }

}  // namespace engine
