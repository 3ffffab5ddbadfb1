/*
 * Holds the secret that proves the account to one server, in memory and in a file named after that
 * server. ChangeTo picks the server and loads what its file holds, and Keep puts a new secret in
 * both places. Before a file is known, Keep changes the memory alone.
 */
#include "game/online/client/account_secret.h"

#include <fcntl.h>
#include <unistd.h>

#include <algorithm>
#include <filesystem>
#include <fstream>
#include <utility>

#include "engine/core/log.h"
#include "engine/store/folder.h"

namespace ZD {

namespace fs = std::filesystem;

// It also goes into the head of web requests.
static bool IsSecret(const std::string& text) {
  return !text.empty() && text.size() <= 200 && std::ranges::all_of(text, [](char c) { return c > ' ' && c < 0x7f; });
}

static bool WriteForUser(const std::string& file, const std::string& text) {
  const int out = open(file.c_str(), O_WRONLY | O_CREAT | O_TRUNC | O_CLOEXEC, S_IRUSR | S_IWUSR);
  if (out < 0) return false;
  const bool written = write(out, text.data(), text.size()) == std::ssize(text);
  return close(out) == 0 && written;
}

void AccountSecret::ChangeTo(const std::string& server) {
  if (std::exchange(name, server) == server) return;
  text.clear();
  if (engine::DataFolder().empty()) return;
  file = engine::DataFolder() + "/accounts/" + server + ".secret";
  std::ifstream(file) >> text;
  if (!IsSecret(text)) text.clear();
}

void AccountSecret::Keep(const std::string& secret) {
  if (!IsSecret(secret)) return;
  text = secret;
  if (file.empty()) return;
  std::error_code trouble;
  fs::create_directories(fs::path(file).parent_path(), trouble);
  fs::copy_file(file, file + ".before", fs::copy_options::overwrite_existing, trouble);
  const bool written = WriteForUser(file + ".new", secret);
  // On a first Keep there is nothing to copy, so trouble is already set here; a rename that works
  // clears it again. Because the text goes to another file first, a failed write leaves the old
  // secret as it was.
  if (written) fs::rename(file + ".new", file, trouble);
  if (!written || trouble)
    engine::LogError("the account can't be kept in " + file + ": the next start makes a new one");
}

}  // namespace ZD
