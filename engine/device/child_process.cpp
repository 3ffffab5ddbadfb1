#include "engine/device/child_process.h"

#include <poll.h>
#include <signal.h>
#include <spawn.h>
#include <sys/socket.h>
#include <sys/wait.h>
#include <unistd.h>

#include <cerrno>
#include <utility>

namespace engine {

// A pair of sockets, because writing to a pipe whose reader is gone would end the game.
ChildProcess::ChildProcess(const std::vector<std::string>& command) {
  int ends[2];
  if (socketpair(AF_UNIX, SOCK_STREAM | SOCK_CLOEXEC, 0, ends) != 0) return;
  pipe = ends[0];
  std::vector<char*> words;
  for (const std::string& word : command) words.push_back(const_cast<char*>(word.c_str()));
  words.push_back(nullptr);

  posix_spawn_file_actions_t files;
  posix_spawn_file_actions_init(&files);
  posix_spawn_file_actions_adddup2(&files, ends[1], STDIN_FILENO);
  posix_spawn_file_actions_adddup2(&files, ends[1], STDOUT_FILENO);
  posix_spawn_file_actions_addclosefrom_np(&files, STDERR_FILENO + 1);
  if (posix_spawnp(&id, words[0], &files, nullptr, words.data(), environ) != 0) {
    id = 0;
    ClosePipe();
  }
  posix_spawn_file_actions_destroy(&files);
  close(ends[1]);
}

ChildProcess::~ChildProcess() {
  ClosePipe();
  if (id == 0) return;
  for (int milliseconds = 0; milliseconds < 1000; ++milliseconds) {
    if (waitpid(id, nullptr, WNOHANG) != 0) return;
    usleep(1000);
  }
  kill(id, SIGKILL);
  waitpid(id, nullptr, 0);
}

void ChildProcess::WriteLine(const std::string& line) {
  const std::string whole = line + '\n';
  if (!HasEnded()) send(pipe, whole.data(), whole.size(), MSG_NOSIGNAL);
}

std::optional<std::string> ChildProcess::ReadLine(double seconds) {
  while (unread.find('\n') == unread.npos) {
    pollfd wanted{pipe, POLLIN};
    if (HasEnded() || poll(&wanted, 1, static_cast<int>(seconds * 1000)) <= 0) return {};
    char bytes[4096];
    const ssize_t count = read(pipe, bytes, sizeof bytes);
    if (count > 0)
      unread.append(bytes, static_cast<size_t>(count));
    else if (count == 0 || errno != EINTR)
      ClosePipe();
  }
  std::string line = unread.substr(0, unread.find('\n'));
  unread.erase(0, line.size() + 1);
  return line;
}

void ChildProcess::ClosePipe() {
  if (!HasEnded()) close(std::exchange(pipe, -1));
}

}  // namespace engine
