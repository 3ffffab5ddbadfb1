// Something loaded from assets/ by its path without ending: a picture, a sound, a table. Loaded once, shared,
// and let go when nobody uses it and World::UnloadUnused runs.
#pragma once

#include <memory>
#include <string>
#include <string_view>

namespace engine {

namespace detail {
using LoadAsset = std::shared_ptr<void> (*)(const std::string& path);
// From the cache, or loaded now. None (and a line in the log unless quiet) when the path holds nothing.
std::shared_ptr<void> FindAsset(const void* kind, LoadAsset load, const std::string& path, bool quiet);
}  // namespace detail

// T has `static std::shared_ptr<T> Load(const std::string& path)`, which answers none when there is no such file.
template <class T>
class Asset {
 public:
  Asset() = default;
  explicit Asset(std::string_view path, bool quiet = false) : path(path) { Find(quiet); }
  explicit Asset(std::shared_ptr<T> made) : asset(std::move(made)) {}  // made in code, without a path

  const std::string& Path() const { return path; }
  T* Get() const { return asset.get(); }
  T* operator->() const { return asset.get(); }
  T& operator*() const { return *asset; }
  explicit operator bool() const { return asset != nullptr; }
  bool operator==(const Asset& other) const { return asset == other.asset; }

 private:
  void Find(bool quiet) {
    static const char kind = 0;
    if (!path.empty())
      asset = std::static_pointer_cast<T>(detail::FindAsset(
          &kind, [](const std::string& p) { return std::static_pointer_cast<void>(T::Load(p)); }, path, quiet));
  }
  std::string path;
  std::shared_ptr<T> asset;
};

// Lets go of those that nobody uses.
void UnloadAssets();

// Files of the content, and of what the build made from it. `path` has its ending: "art/hero.svg".
std::string AssetFile(std::string_view path);
bool ReadAsset(std::string_view path, std::string& into);

}  // namespace engine
