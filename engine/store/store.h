// The player's progress: values under keys, in one file.
// A change reads back at once and costs the frame nothing: a worker writes it. All changes of a frame are
// kept together or not at all; a killed game loses half a second at most.
#pragma once

#include <cstdint>
#include <memory>
#include <string>
#include <string_view>
#include <unordered_map>
#include <vector>

#include "engine/core/data.h"
#include "engine/core/event.h"

namespace engine {

class World;

class Store {
 public:
  // How the file was found. Restored: it was damaged, and the newest good copy took its place. Lost: there
  // was none. Busy: another running game holds it, and nothing of this run is kept.
  enum class EFound { New, Good, Restored, Lost, Busy };

  static Store& Current();                  // of the running world
  explicit Store(World& world);             // in the data folder; changes go out at the end of each frame
  explicit Store(const std::string& file);  // an empty name keeps nothing on disk
  ~Store();                                 // writes what is left

  EFound Found() const { return found; }

  // Each answers the fallback when the key is absent or holds a value of another kind.
  int GetInt(std::string_view key, int fallback = 0) const;
  int64_t GetLong(std::string_view key, int64_t fallback = 0) const;
  float GetFloat(std::string_view key, float fallback = 0) const;   // whole numbers too
  bool GetBool(std::string_view key, bool fallback = false) const;  // kept as 0 and 1
  std::string GetText(std::string_view key, std::string_view fallback = {}) const;
  bool Has(std::string_view key) const { return Find(key) != nullptr; }
  const Data* Find(std::string_view key) const;  // none when absent

  // A number, a text or a bool. Raises Changing first when it differs from what is there.
  void Set(std::string_view key, Data value);
  void SetQuietly(std::string_view key, Data value);  // raises nothing
  void Delete(std::string_view key);
  void DeleteAll();

  Event<const std::string&, const Data&> Changing;

  // Ends a step: what changed since the last one is written together. The world calls it each frame.
  void EndStep();
  // Ends a step and waits until everything is on the disk itself, safe from a power cut as well. For
  // purchases, before they are granted; pause, focus loss and quit do it too.
  void Sync();

 private:
  struct Hash : std::hash<std::string_view> {
    using is_transparent = void;
  };
  struct Change {
    std::string key;
    Data value;  // null deletes
  };
  class Writer;

  std::unordered_map<std::string, Data, Hash, std::equal_to<>> values;
  std::vector<Change> step;
  std::unique_ptr<Writer> writer;
  EFound found = EFound::New;
};

}  // namespace engine
