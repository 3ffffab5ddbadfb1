/*
 * Checks the lookup of texts with a few keys added in English and German beside those of the asset
 * files. The fixture counts log messages, so the tests can tell that a mistake is reported, and
 * how often. Changing the language and the fallbacks run through the same Language that Translate
 * reaches by the current World.
 */
#include "engine/language/language.h"

#include <gtest/gtest.h>

#include "engine/core/log.h"
#include "engine/core/world.h"

namespace engine {
namespace {

struct Listener {
  int heard = 0;
  void Hear() { ++heard; }
};

class LanguageTest : public testing::Test {
 protected:
  // The members are made before this body runs, in the order declared: `language` needs `world`,
  // and `listener` already counts what these two calls might log.
  LanguageTest() {
    language.Add(Language::ByCode("en"), R"({ "test_coins": "{0} coins", "test_gate": "The gate" })", "first");
    language.Add(Language::ByCode("de"), R"({ "test_coins": "{0} Münzen", "test_gate": "" })", "second");
  }
  World world;
  Language& language = world.Part<Language>();
  int complaints = 0;
  LogListener listener{[this](ELog, std::string_view) { ++complaints; }};
};

TEST_F(LanguageTest, TextsFallBackToEnglishAndThenToTheirKey) {
  Listener label;
  language.Changed.Add(&label, &Listener::Hear);
  EXPECT_EQ(Translate("test_coins", 5), "5 coins");
  language.Set(Language::ByName("German"));
  EXPECT_EQ(label.heard, 1);
  EXPECT_EQ(Translate("test_coins", 5, "too many"), "5 Münzen");
  EXPECT_EQ(Translate("test_gate"), "The gate");  // not translated yet
  EXPECT_EQ(Translate("test_gate"), "The gate");
  // Both lookups fell back to English because the German text is empty, but only the first was
  // logged.
  EXPECT_EQ(complaints, 1);
  EXPECT_EQ(Translate("test_nowhere"), "test_nowhere");
  EXPECT_EQ(Translate("test_nowhere"), "test_nowhere");
  EXPECT_EQ(complaints, 2);
  EXPECT_TRUE(language.MissingKeys().contains("test_nowhere"));
}

TEST_F(LanguageTest, UnknownLanguagesAreEnglish) {
  EXPECT_EQ(Language::All().size(), 16);
  EXPECT_EQ(Language::ByCode("zh-TW").name, "Chinese (Traditional)");
  EXPECT_EQ(Language::ByCode("zh").name, "English");
  // Names are compared with their capitals, so "thai" is unknown.
  EXPECT_EQ(Language::ByName("thai").code, "en");
}

TEST_F(LanguageTest, SourcesWithMistakesKeepTheRest) {
  language.Add(Language::ByCode("en"), R"({ "test_gate": "Twice", "test_odd": 3, "test_new": "New" })", "third");
  // One complaint is for the second "test_gate", whose first text stays, and one for the number in
  // "test_odd".
  EXPECT_EQ(complaints, 2);
  EXPECT_EQ(Translate("test_gate"), "The gate");
  EXPECT_EQ(Translate("test_new"), "New");
}

}  // namespace
}  // namespace engine
