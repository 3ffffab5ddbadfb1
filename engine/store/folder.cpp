/*
 * Holds the paths of the data folder and the cache folder, which are opened and closed together.
 * Opening adds the new paths to a list and points the atomics at them; closing points both back at
 * the empty string.
 */
#include "engine/store/folder.h"

#include <atomic>
#include <cstdlib>
#include <filesystem>
#include <list>

#include "engine/core/log.h"

namespace engine {

namespace {
const std::string NONE;
std::list<std::string> opened;  // they stay, for other threads may still read them
std::atomic<const std::string*> folder = &NONE, cache = &NONE;
bool isRefused = false;

std::filesystem::path OfUser(const char* variable, const char* usual) {
  // Only an absolute path counts; an empty or relative one is passed over.
  if (const char* set = std::getenv(variable); set && *set == '/') return set;
  const char* home = std::getenv("HOME");
  return std::filesystem::path(home ? home : ".") / usual;
}
}  // namespace

const std::string& DataFolder() { return *folder; }
bool IsDataFolderRefused() { return isRefused; }

void OpenDataFolder(std::string_view name) {
  std::filesystem::path path = OfUser("XDG_DATA_HOME", ".local/share") / name;
  // Set before the data folder is tried, so there is a cache even when that one is refused.
  cache = &opened.emplace_back(OfUser("XDG_CACHE_HOME", ".cache") / name);
  std::error_code error;
  std::filesystem::create_directories(path, error);
  using std::filesystem::perms;
  // Kept apart from the other error: failing to take rights away doesn't make the folder refused.
  std::error_code notOurs;
  permissions(path, perms::group_all | perms::others_all, std::filesystem::perm_options::remove, notOurs);
  isRefused = bool(error);
  if (isRefused)
    LogError("nothing will be saved: can't make " + path.string() + ": " + error.message());
  else
    folder = &opened.emplace_back(path.string());
}

void CloseDataFolder() {
  folder = cache = &NONE;
  isRefused = false;
}

const std::string& CacheFolder() { return *cache; }

bool EmptyCache() {
  std::error_code ignored;
  // On an error the count is the largest number there is, so the error must be asked for as well.
  const auto removed = CacheFolder().empty() ? 0 : std::filesystem::remove_all(CacheFolder(), ignored);
  return !ignored && removed > 0;
}

}  // namespace engine
