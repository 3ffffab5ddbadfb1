/*
 * Checks field listings from end to end with one record, Profile, that holds many kinds of value.
 * The first two tests go through ToJson and FromJson, which forgive unknown and missing members.
 * The third reads with a strict FieldReader and compares the logged complaints, and the last looks
 * at the schema. Listing order matters, as the first test compares the start of the written text.
 */
#include "engine/core/fields.h"

#include <gtest/gtest.h>

#include "engine/core/log.h"

namespace engine {
namespace {

// The gap before 5 makes Gold's number differ from its position and leaves 3 as a number without a
// name.
enum class ECoin { Silver, Gold = 5 };

struct Item {
  std::string name;
  int count = 1;
  bool operator==(const Item&) const = default;
  void Fields(FieldList& f) { f("name", name)("count", count); }
};

struct Profile {
  int64_t id = 1;
  float speed = 1;
  bool sound = true;
  ECoin coin = ECoin::Silver;
  std::vector<Item> items;
  Map<ECoin, int> purse;
  Map<std::string, Item> named;
  std::optional<int> rank;
  std::array<int, 2> slots{};
  Color color;
  Vec2 place;
  bool operator==(const Profile&) const = default;
  void Fields(FieldList& f) {
    f("id", id)("speed", speed)("sound", sound)("coin", coin)("items", items)("purse", purse)("named", named);
    f("rank", rank)("slots", slots)("color", color)("place", place);
  }
};

TEST(Fields, SavedRecordsReadBackAsTheyWere) {
  // The id is 2^53 + 1, the first whole number that a double can't hold, so a detour through
  // double would show.
  Profile profile{.id = 9'007'199'254'740'993, .speed = 0.1f, .sound = false, .coin = ECoin::Gold};
  // The quotes and the line break need escaping, and the count of 0 differs from the default of 1.
  profile.items = {{"wheel", 3}, {"a \"b\"\n", 0}};
  profile.purse = {{ECoin::Gold, 7}, {ECoin::Silver, 1}};
  profile.named = {{"z", {"z", 1}}, {"a", {"a", 2}}};
  profile.rank = 4;
  profile.slots = {5, 6};
  profile.color = {0.5f, 0, 1, 0.25f};
  std::string text = ToJson(profile);
  Profile read;
  ASSERT_TRUE(FromJson(text, read));
  EXPECT_EQ(read, profile) << text;
  EXPECT_TRUE(text.starts_with(R"({"id":9007199254740993,"speed":0.1,"sound":false,"coin":5,"items":[)"))
      << "written in the list's order: " << text;
}

TEST(Fields, SavedRecordsOfOtherVersionsAreReadAsFarAsTheyFit) {
  Profile profile{.speed = 3};
  // Speed is left out and must stay 3, not fall back to the default of 1. The item without a count
  // does get its default, as it is newly made.
  EXPECT_TRUE(FromJson(R"({"coin": "Gold", "later": {"a": 1}, "id": 2, "items": [{"name": "wheel"}]})", profile));
  EXPECT_EQ(profile.coin, ECoin::Gold);
  EXPECT_EQ(profile.speed, 3);
  EXPECT_EQ(profile.items, (std::vector<Item>{{"wheel", 1}}));
  Profile before = profile;
  EXPECT_FALSE(FromJson("{\"id\": 3,", profile));
  EXPECT_FALSE(FromJson(R"({"id": 3, "id": 4})", profile)) << "one would hide the other";
  // Deep nesting must end in a refusal, not in a stack overflow.
  EXPECT_FALSE(FromJson(std::string(100'000, '['), profile));
  EXPECT_EQ(profile, before);
}

TEST(Fields, ContentNamesThePlaceOfEachMistake) {
  const std::pair<const char*, const char*> CASES[] = {
      {R"({"sped": 1})", "sped: unknown field; did you mean 'speed'?"},
      {R"({"speed": "fast"})", "speed: expected a number, not \"fast\""},
      {R"({"coin": "Golde"})", "coin: unknown value 'Golde'; did you mean 'Gold'?"},
      {R"({"coin": 3})", "coin: expected one of its names, not 3"},
      {R"({"items": [{}, {"count": 1.5}]})", "items[1].count: expected a whole number, not 1.5"},
      {R"({"items": [{"count": 3000000000}]})", "items[0].count: 3000000000 is not between -2147483648 and 2147483647"},
      {R"({"purse": {"Tin": 1}})", "purse.Tin: unknown value 'Tin'"},
      {R"({"slots": [1, 2, 3]})", "slots: expected at most 2 elements"},
      {R"({"color": "#12"})", "color: expected a colour like \"#ff8800\", not \"#12\""},
      {R"({"place": [1]})", "place: expected a list of 2 numbers, not [1]"},
  };
  for (auto [text, complaint] : CASES) {
    std::string heard;
    // Lines are appended, so a second complaint in one case would make the comparison fail.
    LogListener listener([&](ELog, std::string_view line) { heard += line; });
    Data data;
    ASSERT_TRUE(ParseJson(text, data));
    FieldReader reader("file");
    Profile profile;
    ReadValue(profile, data, reader);
    EXPECT_EQ(heard, "file: " + std::string(complaint));
  }
}

TEST(Fields, TheSchemaKnowsRecordsAndNames) {
  // Must start as an object, since each record's schema is stored in it by name and only a
  // reference is returned. Item gets in through the fields of Profile.
  Data definitions = Data::Members();
  EXPECT_EQ(ToJson(SchemaValue<Profile>(definitions)), R"({"$ref":"#/definitions/Profile"})");
  EXPECT_EQ(ToJson(definitions["Profile"]["properties"]["coin"]), R"({"enum":["Silver","Gold"]})");
  EXPECT_EQ(ToJson(definitions["Item"]["properties"]["count"]), R"({"type":"integer"})");
}

}  // namespace
}  // namespace engine
