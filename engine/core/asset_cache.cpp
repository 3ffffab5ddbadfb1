/*
 * Keeps one shared instance for each pair of kind and path, and drops those that the cache alone
 * still holds.
 */
#include <map>
#include <utility>

#include "engine/core/asset.h"
#include "engine/core/log.h"

namespace engine {

namespace {

auto& Cache() {
  static std::map<std::pair<const void*, std::string>, std::shared_ptr<void>> cache;
  return cache;
}

}  // namespace

namespace detail {

std::shared_ptr<void> FindAsset(const void* kind, LoadAsset load, const std::string& path, bool quiet) {
  auto& cache = Cache();
  std::pair key{kind, path};
  auto found = cache.find(key);
  if (found == cache.end()) found = cache.emplace(key, load(path)).first;  // also that there is none
  if (!found->second && !quiet) LogOnce(ELog::Error, "there is no asset '" + path + "'");
  return found->second;
}

}  // namespace detail

void UnloadAssets() {
  // An entry for a path that held nothing counts 0 and goes too, so the next request for it tries
  // to load again.
  auto isFree = [](const auto& entry) { return entry.second.use_count() <= 1; };
  while (std::erase_if(Cache(), isFree) > 0) {  // tables let go of others
  }
}

}  // namespace engine
