// The player's progress: values under keys, in one file.
// A change reads back at once and costs the frame nothing: a worker writes it. All changes of a frame are
// kept together or not at all, and a killed game loses half a second at most.
#pragma once

#include <cstdint>
#include <memory>
#include <string>
#include <string_view>
#include <unordered_map>
#include <vector>

#include "engine/core/answer.h"
#include "engine/core/data.h"
#include "engine/core/event.h"

namespace engine {

class World;

class Store {
 public:
  enum class EFound {
    New,
    Good,
    Restored,  // the file was damaged, emptied or gone, and the newest good copy took its place
    Lost,      // it was damaged, and there was no good copy
    Closed,    // the disk refuses to write: what could be read is there, and nothing of this run is kept
    InUse,     // another running game holds it: nothing was read, and nothing is kept
  };

  static Store& Current();                  // the running world's
  explicit Store(World& world);             // in the data folder; each frame is a step, and leaving the game a Sync
  explicit Store(const std::string& file);  // an empty name keeps nothing on disk
  ~Store();

  EFound Found() const { return found; }

  // Each answers the fallback when the key is absent or holds a value of another kind.
  int GetInt(std::string_view key, int fallback = 0) const;
  int64_t GetLong(std::string_view key, int64_t fallback = 0) const;
  float GetFloat(std::string_view key, float fallback = 0) const;   // takes whole numbers too
  bool GetBool(std::string_view key, bool fallback = false) const;  // kept as 0 and 1
  std::string GetText(std::string_view key, std::string_view fallback = {}) const;
  bool Has(std::string_view key) const { return Find(key) != nullptr; }
  const Data* Find(std::string_view key) const;
  std::vector<std::string> Keys() const;  // sorted

  // A number, a text or a bool. Raises Changing first when it differs from what is there.
  void Set(std::string_view key, Data value);
  void SetQuietly(std::string_view key, Data value);  // raises nothing
  void Delete(std::string_view key);
  void DeleteAll();

  Event<std::string_view, const Data&> Changing;
  Event<> StepEnding;    // what its handlers set is still written together with the step
  Event<> WriteRefused;  // the disk is full, say: what it didn't take is tried again with each step

  // What changed since the last step is written together.
  void EndStep();
  // Ends the step and waits until everything is on the disk itself, safe even from a power cut. False when
  // the disk refuses.
  bool Sync();
  // The same at the end of this frame, so that its changes stay together: for purchases, before they are
  // granted.
  void SyncFrame(Reply<bool> reply) { syncs.push_back(std::move(reply)); }

 private:
  struct Hash : std::hash<std::string_view> {
    using is_transparent = void;
  };
  class Writer;

  void Open(const std::string& file);
  void EndFrame(Answers& answers);

  std::unordered_map<std::string, Data, Hash, std::equal_to<>> values;
  std::unique_ptr<Writer> writer;  // none when nothing is kept
  std::vector<Reply<bool>> syncs;
  EFound found = EFound::New;
};

}  // namespace engine
