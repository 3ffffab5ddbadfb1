// The tables that designers fill, one file each in assets/data/. A table joins by a line beside its type, and one in
// its .cpp, where alone the code that reads it is compiled:
//   namespace Tables { extern Table<DataExp> playerExp; }
//   Table<DataExp> Tables::playerExp("playerExp");
// All are loaded when the game starts; one that is used before that loads then. They never change afterwards.
#pragma once

#include <memory>
#include <vector>

#include "engine/core/table.h"

namespace ZD {

class TableEntry {
 public:
  virtual void Load() = 0;
  virtual void Forget() = 0;  // the next use loads it anew
  const char* Name() const { return name; }
  static const std::vector<TableEntry*>& All();

 protected:
  explicit TableEntry(const char* name);
  ~TableEntry() = default;
  void LoadNow();  // through the base, so that users don't compile Load
  void LogMissing() const;

  const char* const name;
};

template <class T>
class Table final : public TableEntry {
 public:
  explicit Table(const char* name) : TableEntry(name) {}

  T& operator*() {
    if (!content) LoadNow();
    return *content;
  }
  T* operator->() { return &**this; }

  void Load() override {
    if (content) return;
    std::shared_ptr<T> loaded = engine::LoadTable<T>(name);
    if (!loaded) LogMissing();
    Use(loaded ? std::move(loaded) : std::make_shared<T>());
  }
  void Forget() override { content = nullptr; }
  // Other content, for tests and tools.
  void Use(std::shared_ptr<T> other) {
    content = std::move(other);
    if constexpr (requires(T& t) { t.Init(); })
      if (content) content->Init();
  }

 private:
  std::shared_ptr<T> content;
};

}  // namespace ZD
