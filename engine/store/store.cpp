/*
 * Keeps the values in memory, where they are read and changed at once, and has a thread write the
 * changes to the file. The game's thread gathers a frame's changes in the writer's step, EndStep()
 * moves them to the queue under the mutex, and Work() writes what the queue holds. Trouble comes
 * back as a flag that the game's thread looks at after each step. Sync() waits by comparing two
 * counters, one of what was asked and one of what is done.
 */
#include "engine/store/store.h"

#include <algorithm>
#include <atomic>
#include <chrono>
#include <cmath>
#include <condition_variable>
#include <limits>
#include <mutex>
#include <thread>

#include "engine/core/log.h"
#include "engine/core/world.h"
#include "engine/store/folder.h"
#include "engine/store/store_file.h"

namespace engine {

// Writes steps in their order on a thread of its own, several of them in one transaction.
class Store::Writer {
 public:
  explicit Writer(std::unique_ptr<StoreFile> file) : file(std::move(file)), thread([this] { Work(); }) {}
  // The thread sees the flag, writes and syncs what is queued, and ends. Changes still in the step
  // are not queued here: ~Store() does that first.
  ~Writer() {
    {
      std::lock_guard lock(mutex);
      ending = true;
    }
    wake.notify_one();
    thread.join();
    TellTrouble();
  }

  void EndStep() {
    if (step.empty()) return;
    std::lock_guard lock(mutex);
    // A whole step goes in under one lock, and the thread takes the whole queue, so no transaction
    // holds half a frame.
    queue.insert(queue.end(), std::make_move_iterator(step.begin()), std::make_move_iterator(step.end()));
    step.clear();
    wake.notify_one();
  }

  // On the game's thread, where the log is heard. Answers whether the disk has refused something since the last call.
  bool TellTrouble() {
    // The flag is read without the lock, so a frame without trouble never waits for the thread.
    if (!inTrouble) return false;
    std::lock_guard lock(mutex);
    inTrouble = false;
    LogOnce(ELog::Error, "progress could not be saved: " + trouble);
    return true;
  }

  bool Sync() {
    EndStep();
    std::unique_lock lock(mutex);
    // With 3 asked before, this one is number 4 and waits until 4 are done. A round that began
    // earlier took down 3 and can't pass for it.
    int mine = ++syncsAsked;
    wake.notify_one();
    synced.wait(lock, [&] { return syncsDone >= mine; });
    return syncedWell;
  }

  std::vector<StoreChange> step;  // of the running frame; the game's thread alone has it

 private:
  static constexpr auto GATHER = std::chrono::milliseconds(200);

  void Work() {
    std::unique_lock lock(mutex);
    auto urgent = [this] { return ending || syncsAsked > syncsDone; };
    for (bool last = false; !last;) {
      wake.wait(lock, [&] { return urgent() || !queue.empty(); });
      // After the first change it waits up to 200 ms for more, unless a sync or the end is asked
      // for.
      wake.wait_for(lock, GATHER, urgent);
      // Read before WriteQueue() lets go of the lock. If the end comes during that write, another
      // round follows for what was queued meanwhile.
      last = ending;
      WriteQueue(lock);
    }
  }

  void WriteQueue(std::unique_lock<std::mutex>& lock) {
    std::vector<StoreChange> changes;
    // Leaves an empty queue that the game can fill while the disk is busy without the lock.
    changes.swap(queue);
    int syncs = syncsAsked;
    bool sync = ending || syncs > syncsDone;
    lock.unlock();
    // A refused write gets one more try, if emptying the cache removed something.
    bool written = file->Write(changes) || (EmptyCache() && file->Write(changes));
    bool good = written && (!sync || file->Sync());
    std::string error = good ? "" : file->Error();
    if (written && !changes.empty()) file->CopyIfOld();
    lock.lock();
    // In front, for the order decides: if 5 was refused and 6 was queued for the same key
    // meanwhile, 6 must be written last.
    if (!written) queue.insert(queue.begin(), changes.begin(), changes.end());  // tried again with the next
    if (!good) {
      trouble = error;
      inTrouble = true;
    }
    syncedWell = good;
    // Counted as done even after a failure, or Sync() would wait forever instead of answering
    // false.
    syncsDone = syncs;
    synced.notify_all();
  }

  std::unique_ptr<StoreFile> file;
  std::mutex mutex;
  std::condition_variable wake, synced;
  std::vector<StoreChange> queue;
  std::string trouble;
  std::atomic<bool> inTrouble = false;
  int syncsAsked = 0, syncsDone = 0;
  bool syncedWell = true, ending = false;
  // The last member, since Work() starts at once and uses those above.
  std::thread thread;
};

Store& Store::Current() { return World::Current().Part<Store>(); }

Store::Store(World& world) : Store(DataFolder().empty() ? "" : DataFolder() + "/player.db") {
  if (IsDataFolderRefused()) found = EFound::Closed;
  world.At(EPhase::Removal, [this, &answers = world.Part<Answers>()] { EndFrame(answers); });
  world.Left.Add(&world, [this] { Sync(); });
}

Store::Store(const std::string& file) {
  if (!file.empty()) Open(file);
}

Store::~Store() {
  // Hands over the last changes; the writer's destructor then waits until they were tried.
  if (writer) writer->EndStep();
}

void Store::Open(const std::string& path) {
  auto file = std::make_unique<StoreFile>(path);
  if (file->Exists())
    found = EFound::Good;
  else if (file->TakeCopy())
    found = EFound::Restored;
  // The first value of a key stays, so the values must be cleared before another file is read.
  auto take = [this](std::string key, Data value) { values.emplace(std::move(key), std::move(value)); };
  StoreFile::EOpened opened = file->Open(take);
  // Each round uses up a copy. If the file and the newest copy are damaged and the older one is
  // good, two rounds end in Restored. With no copy left it is Lost, and a new file is the last
  // try.
  while (opened == StoreFile::EOpened::Damaged && found != EFound::Lost) {  // a new file can't be: the disk is
    LogError("the saved progress is damaged; what is left of it is in " + file->SetAside());
    values.clear();
    found = file->TakeCopy() ? EFound::Restored : EFound::Lost;
    opened = file->Open(take);
  }
  if (opened == StoreFile::EOpened::Good) {
    writer = std::make_unique<Writer>(std::move(file));
  } else if (opened == StoreFile::EOpened::InUse) {
    LogError("nothing will be saved: another running game holds " + path);
    found = EFound::InUse;
  } else {
    LogError("nothing will be saved: " + path + " can't be written");
    found = EFound::Closed;
    file->ReadOnly(take);
  }
}

const Data* Store::Find(std::string_view key) const {
  auto entry = values.find(key);
  return entry == values.end() ? nullptr : &entry->second;
}

std::vector<std::string> Store::Keys() const {
  std::vector<std::string> keys;
  for (const auto& [key, value] : values) keys.push_back(key);
  std::ranges::sort(keys);
  return keys;
}

int Store::GetInt(std::string_view key, int fallback) const {
  int64_t value = GetLong(key, fallback);
  // 3000000000 doesn't fit an int and gives the fallback, not a wrapped number.
  return std::in_range<int>(value) ? static_cast<int>(value) : fallback;
}

int64_t Store::GetLong(std::string_view key, int64_t fallback) const {
  const Data* value = Find(key);
  return value && value->IsInt() ? value->AsInt() : fallback;
}

float Store::GetFloat(std::string_view key, float fallback) const {
  const Data* value = Find(key);
  return value && value->IsNumber() ? static_cast<float>(value->AsNumber()) : fallback;
}

bool Store::GetBool(std::string_view key, bool fallback) const { return GetLong(key, fallback) != 0; }

std::string Store::GetText(std::string_view key, std::string_view fallback) const {
  const Data* value = Find(key);
  return value && value->IsText() ? value->AsText() : std::string(fallback);
}

void Store::Set(std::string_view key, Data value) {
  const Data* old = Find(key);
  // Compared in the form it is kept in: true over a stored 1 is no change. Handlers run before the
  // change, so Find() still gives them the old value.
  if (!old || *old != (value.IsBool() ? Data(int{value.AsBool()}) : value)) Changing.Raise(key, value);
  SetQuietly(key, std::move(value));
}

void Store::SetQuietly(std::string_view key, Data value) {
  if (value.IsBool()) value = int{value.AsBool()};
  // SQLite would keep a NaN as NULL, and a null in a change means that the key is deleted.
  if (!(value.IsNumber() && !std::isnan(value.AsNumber())) && !value.IsText())
    return LogError("not a value to save: " + std::string(key));
  auto [entry, fresh] = values.try_emplace(std::string(key));
  if (entry->second == value) return;
  if (writer) writer->step.push_back({entry->first, value});
  entry->second = std::move(value);
}

void Store::Delete(std::string_view key) {
  auto entry = values.find(key);
  if (entry == values.end()) return;
  // Noted before the erase, for the key may be a view into this very entry, as in DeleteAll().
  if (writer) writer->step.push_back({entry->first, nullptr});
  values.erase(entry);
}

void Store::DeleteAll() {
  while (!values.empty()) Delete(values.begin()->first);
}

void Store::EndFrame(Answers& answers) {
  if (syncs.empty()) return EndStep();
  // One sync serves all who asked in this frame, and all get the same answer.
  bool good = Sync();
  for (const Reply<bool>& reply : syncs) answers.Post([reply, good] { reply(good); });
  syncs.clear();
}

void Store::EndStep() {
  StepEnding.Raise();
  if (!writer) return;
  writer->EndStep();
  // Usually tells of an earlier step, as the thread writes this one later.
  if (writer->TellTrouble()) WriteRefused.Raise();
}

bool Store::Sync() {
  StepEnding.Raise();
  return !writer || writer->Sync();
}

}  // namespace engine
