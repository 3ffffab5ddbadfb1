/*
 * Checks how records are read from JSON that doesn't quite fit them. Item has one field for each
 * case: an enumeration with a gap, a number, a text, a list, a map with enumeration keys and free
 * data. The tests compare what is written back, what stays untouched after a failure and what the
 * log says.
 */
#include <gtest/gtest.h>

#include "engine/core/fields.h"
#include "engine/core/log.h"
#include "engine/core/test_complaints.h"

namespace engine {
namespace {

enum class ERarity { Common, Rare, Epic = 5 };

struct Item {
  ERarity rarity = ERarity::Common;
  int level = 1;
  std::string name = "none";
  std::vector<int> parts = {1, 2};
  Map<ERarity, int> counts;
  Data later;
  void Fields(FieldList& f) {
    f("rarity", rarity)("level", level)("name", name)("parts", parts)("counts", counts)("later", later);
  }
};

// Records come from older and newer versions of the game, and from servers that write them in their own way.
TEST(Record, WhatAnotherVersionWroteIsKeptAsFarAsItFits) {
  ExpectComplaint("unknown value 'Legendary'");
  // Each text is paired with what it becomes when written again. Null keeps the default but an
  // empty list replaces it, and enumeration names are read in either case. The number 11 has no
  // name and is kept, whereas the unknown name is dropped with a complaint. 9007199254740993 is
  // 2^53 + 1, which a double can't hold, so it shows that whole numbers are kept as integers.
  const std::pair<const char*, const char*> CASES[] = {
      {R"({})", R"({"rarity":0,"level":1,"name":"none","parts":[1,2],"counts":{},"later":null})"},
      {R"({"rarity":"epic","level":null,"name":null,"parts":null})",
       R"({"rarity":5,"level":1,"name":"none","parts":[1,2],"counts":{},"later":null})"},
      {R"({"rarity":11,"parts":[]})", R"({"rarity":11,"level":1,"name":"none","parts":[],"counts":{},"later":null})"},
      {R"({"counts":{"Rare":3,"5":2,"11":4,"Legendary":9,"common":1}})",
       R"({"rarity":0,"level":1,"name":"none","parts":[1,2],"counts":{"Rare":3,"Epic":2,"11":4,"Common":1},"later":null})"},
      {R"({"later":{"b":[1,2.5,"x"],"a":9007199254740993}})",
       R"({"rarity":0,"level":1,"name":"none","parts":[1,2],"counts":{},"later":{"b":[1,2.5,"x"],"a":9007199254740993}})"},
  };
  for (const auto& [text, kept] : CASES) {
    Item item;
    EXPECT_TRUE(FromJson(text, item)) << text;
    EXPECT_EQ(ToJson(item), kept);
  }
}

TEST(Record, ATextWithoutTheRecordChangesNothingAndSaysSo) {
  ExpectComplaint("expected an object");
  // The level differs from its default of 1, so a reset would show as well as a 9 from the text
  // that breaks off.
  Item item{.level = 2};
  for (const char* text : {"", "null", "3", R"({"level": 9, "na)", R"([{"level": 9}])"}) {
    EXPECT_FALSE(FromJson(text, item)) << text;
    EXPECT_EQ(item.level, 2) << text;
  }
}

TEST(Record, ComplaintsAboutMessagesKeepTheirSecrets) {
  std::string log;
  LogListener listener([&](ELog, std::string_view text) { log += text; });
  Item item;
  // Both values have the wrong type for their field, which makes the reader complain; the log may
  // name the field but not quote the value.
  FromJson(R"({"level": "secret", "parts": {"token": "secret"}})", item);
  EXPECT_NE(log.find("level"), std::string::npos);
  EXPECT_EQ(log.find("secret"), std::string::npos) << log;
}

}  // namespace
}  // namespace engine
