#include <gtest/gtest.h>

#include "engine/core/log.h"
#include "engine/core/world.h"
#include "game/data/tables/table.h"

namespace ZD {
namespace {

TEST(Tables, AllAreThereAndHoldNoMistakes) {
  engine::World world;
  std::string complaints;
  engine::LogListener listener([&](engine::ELog level, std::string_view line) {
    if (level != engine::ELog::Info) complaints += std::string(line) + "\n";
  });
  EXPECT_GE(TableEntry::All().size(), 15u);
  for (TableEntry* table : TableEntry::All()) table->Load();
  EXPECT_EQ(complaints, "");
}

}  // namespace
}  // namespace ZD
