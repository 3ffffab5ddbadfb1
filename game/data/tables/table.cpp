/*
 * Keeps the list of all tables, which each table joins in its constructor, so that they can be
 * walked without knowing their types.
 */
#include "game/data/tables/table.h"

#include "engine/core/log.h"

namespace ZD {

namespace {

// Static inside the function, so that it exists before the first global table joins, whichever
// .cpp is initialised first.
std::vector<TableEntry*>& Entries() {
  static std::vector<TableEntry*> entries;
  return entries;
}

}  // namespace

TableEntry::TableEntry(const char* name) : name(name) { Entries().push_back(this); }

const std::vector<TableEntry*>& TableEntry::All() { return Entries(); }

void TableEntry::LoadNow() { Load(); }

void TableEntry::LogMissing() const {
  engine::LogError("there is no table assets/data/" + std::string(name) + ".json");
}

}  // namespace ZD
