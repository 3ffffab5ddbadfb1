/*
 * Finds and stores the secret for each server, looking in ofThisRun before the files. Of prefers
 * the one under the server's own name and falls back to the one under its address. Keep writes a
 * new secret, or moves one found by address to the server's identity.
 */
#include "game/online/client/account_secrets.h"

#include <fcntl.h>
#include <unistd.h>

#include <algorithm>
#include <filesystem>
#include <fstream>

#include "engine/core/log.h"
#include "engine/store/folder.h"

namespace ZD {

namespace fs = std::filesystem;

// It also goes into the head of web requests.
static bool IsSecret(const std::string& text) {
  return !text.empty() && text.size() <= 200 && std::ranges::all_of(text, [](char c) { return c > ' ' && c < 0x7f; });
}

static fs::path FileOf(const std::string& name) {
  return engine::DataFolder().empty() ? "" : engine::DataFolder() + "/accounts/" + name + ".secret";
}

static bool WriteForUser(const fs::path& file, const std::string& text) {
  const int out = open(file.c_str(), O_WRONLY | O_CREAT | O_TRUNC | O_CLOEXEC, S_IRUSR | S_IWUSR);
  if (out < 0) return false;
  // The data must be on the disk before the rename, or a crash could leave the final name on an
  // incomplete file.
  const bool written = write(out, text.data(), text.size()) == std::ssize(text) && fsync(out) == 0;
  return close(out) == 0 && written;
}

// What it held before stays beside it, under the first number that is free.
static bool Replace(const fs::path& file, const std::string& text) {
  std::error_code trouble;
  fs::create_directories(file.parent_path(), trouble);
  fs::path before;
  // With .before1 and .before2 present, the loop stops at .before3.
  for (int number = 1; before.empty() || fs::exists(before, trouble); ++number)
    before = file.string() + ".before" + std::to_string(number);
  // A failed copy leaves trouble set, and the next check then returns with the old file untouched.
  if (fs::exists(file, trouble)) fs::copy_file(file, before, trouble);
  const fs::path fresh = file.string() + ".new";
  if (trouble || !WriteForUser(fresh, text)) return false;
  fs::rename(fresh, file, trouble);
  return !trouble;
}

std::string AccountSecrets::Read(const std::string& name) const {
  if (const auto found = ofThisRun.find(name); found != ofThisRun.end()) return found->second;
  std::string text;
  std::ifstream(FileOf(name)) >> text;
  return IsSecret(text) ? text : "";
}

std::string AccountSecrets::Of(const Place& server) const {
  const std::string own = Read(server.Name());
  return own.empty() ? Read(server.address) : own;
}

void AccountSecrets::Keep(const Place& server, const std::string& issued) {
  const std::string secret = issued.empty() ? Of(server) : issued;
  // With nothing issued, going on means that the secret was found under the address and the server
  // now has an identity.
  if (!IsSecret(secret) || secret == Read(server.Name())) return;
  const fs::path file = FileOf(server.Name()), former = FileOf(server.address);
  if (!file.empty() && !Replace(file, secret))
    engine::LogError("the account can't be kept in " + file.string() + ": the next start makes a new one");
  else if (std::error_code missing; issued.empty())
    fs::remove(former, missing);  // the secret there was this server's
  ofThisRun[server.Name()] = secret;
  // The empty entry hides the file of that address from Read, even if its removal failed.
  if (issued.empty()) ofThisRun[server.address].clear();
}

}  // namespace ZD
