// A value of the save under its key. A feature declares its own in its own .cpp:
//   const Saved<int> TICKETS("ticket_wb", 3);    TICKETS.Set(TICKETS.Get() - 1);
//   const Saved<bool> CLAIMED("PASS_CLAIMED_");  CLAIMED.Of(tier).Set(true);
// Records and lists, which are kept as JSON, are in saved_record.h.
#pragma once

#include <cstdint>
#include <string>
#include <string_view>

namespace ZD {

// It can't be deleted, because the server's copy of the save would bring it back.
class SavedKey {
 public:
  explicit SavedKey(std::string key) : key(std::move(key)) {}
  const std::string& Key() const { return key; }
  bool Exists() const;

  // Copies a value that can't be read to the spare key, before a save writes over it, and says so in the log.
  void SetAside() const;
  std::string SpareKey() const { return key + "_UNREADABLE"; }

 private:
  std::string key;
};

// T is int, int64_t, float, bool or std::string.
template <class T>
class Saved : public SavedKey {
 public:
  explicit Saved(std::string key, T absent = {}) : SavedKey(std::move(key)), absent(std::move(absent)) {}

  T Get() const;  // a value of another kind is set aside, and reads as absent
  void Set(const T& value) const;

  // One of the family whose keys begin with this one.
  Saved Of(std::string_view suffix) const { return Saved(Key() + std::string(suffix), absent); }
  Saved Of(int number) const { return Of(std::to_string(number)); }

 private:
  T absent;
};

}  // namespace ZD
