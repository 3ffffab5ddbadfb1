// The SQLite file behind a store, with its copies and its repair. One thread uses it at a time.
#pragma once

#include <filesystem>
#include <functional>
#include <string>
#include <vector>

#include "engine/core/data.h"

struct sqlite3;

namespace engine {

struct StoreChange {
  std::string key;
  Data value;  // null deletes
};

class StoreFile {
 public:
  enum class EOpened { Good, Damaged, Closed, InUse };
  using Take = std::function<void(std::string key, Data value)>;

  explicit StoreFile(std::filesystem::path path) : path(std::move(path)) {}
  ~StoreFile() { Close(); }
  StoreFile(const StoreFile&) = delete;

  bool Exists() const;  // an emptied one doesn't
  // Makes the file when it is missing, and reads all values.
  EOpened Open(const Take& take);
  // Reads what it can of a file that Open found closed, and writes nothing.
  void ReadOnly(const Take& take);
  // Renames a damaged file, for whoever can still read something of it. Answers its new name.
  std::string SetAside();
  // Moves the newest copy into the file's place. Asked again, the one before it.
  bool TakeCopy();

  // All or nothing. Survives the end of the program, but only Sync makes it survive a power cut.
  bool Write(const std::vector<StoreChange>& changes);
  bool Sync();
  void CopyIfOld();
  std::string Error() const;

 private:
  void OpenDatabase(const std::string& name, int flags);
  EOpened Read(const Take& take);
  EOpened Check();
  bool Run(const char* sql);
  bool WriteAll(const std::vector<StoreChange>& changes);
  void Close();
  std::filesystem::path Beside(const char* ending) const { return path.string() + ending; }

  std::filesystem::path path;
  sqlite3* database = nullptr;
};

}  // namespace engine
