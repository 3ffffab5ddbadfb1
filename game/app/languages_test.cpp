// Every language that has a folder says all that the English one says, file by file, in letters that can be drawn.
#include <gtest/gtest.h>

#include <algorithm>
#include <map>
#include <set>
#include <string>
#include <vector>

#include "engine/core/asset.h"
#include "engine/core/asset_files.h"
#include "engine/core/data.h"
#include "engine/core/utf8.h"
#include "engine/language/language.h"
#include "engine/render/fonts.h"

namespace ZD {
namespace {

constexpr const char* DIGITS = "0123456789";

using Texts = std::map<std::string, std::string>;  // by "file: key"

// Reads all files below a folder into one map. The file is part of the key, so the same key in two
// files stays apart, and files of two languages can be compared by place.
Texts TextsOf(const std::string& folder) {
  Texts texts;
  for (const std::string& file : engine::AssetsBelow(folder)) {
    std::string json;
    engine::Data data;
    if (!engine::ReadAsset(folder + file, json) || !engine::ParseJson(json, data)) continue;  // Content tells why
    for (const auto& [key, text] : data.AsObject()) texts[file + ": " + key] = text.AsText();
  }
  return texts;
}

// Collects each stretch from an opening sign to the next closing one, repeats included: "{0} of
// {1}, {0}" gives {0} twice and {1} once. An opening sign that is never closed is left out.
std::multiset<std::string> Bracketed(const std::string& text, char open, char close) {
  std::multiset<std::string> found;
  for (size_t at = text.find(open); at != text.npos; at = text.find(open, at + 1))
    if (size_t end = text.find(close, at); end != text.npos) found.insert(text.substr(at, end + 1 - at));
  return found;
}

// A language may say a name more often than English does, or less often.
std::set<std::string> Placeholders(const std::string& text) {
  const auto all = Bracketed(text, '{', '}');
  return {all.begin(), all.end()};
}

// Returns the letters for which the font chosen in bold has no character. Line breaks are exempt,
// since they are never drawn. TakeLetter moves the position on by a whole UTF-8 letter, which is
// why the loop has no step of its own.
std::string LettersWithoutFont(const std::string& text) {
  std::string lacking;
  for (size_t at = 0; at < text.size();) {
    const char32_t letter = engine::TakeLetter(text, at);
    if (letter != '\n' && !engine::HasCharacter(engine::FontFor(letter, engine::EWeight::Bold), letter))
      engine::AddLetter(lacking, letter);
  }
  return lacking;
}

struct EveryLanguage : testing::TestWithParam<std::string> {};

TEST_P(EveryLanguage, SaysAllThatEnglishSays) {
  // sizeof "assets" is 7, as it counts the closing zero, and so it cuts off the slash too:
  // assets/languages/de becomes languages/de.
  const Texts english = TextsOf("languages/en/"), own = TextsOf(GetParam().substr(sizeof "assets") + "/");
  std::string faults;
  // Gathers the faults of the whole language, so that one run tells them all.
  auto complain = [&](const std::string& place, const std::string& what) {
    faults += GetParam() + "/" + place + " " + what + "\n";
  };
  for (const auto& [place, original] : english) {
    const auto found = own.find(place);
    // A text must be empty just where the English one is. Without an entry there is nothing to
    // compare, so the other checks are skipped.
    if (found == own.end() || found->second.empty() != original.empty()) {
      complain(place, "is missing; in English it is \"" + original + '"');
      continue;
    }
    const std::string& text = found->second;
    if (Placeholders(text) != Placeholders(original)) complain(place, "has other placeholders than " + original);
    // Marks are compared with their number but not their order: a text with one <b> too few fails,
    // while one that moves its bold words passes.
    if (Bracketed(text, '<', '>') != Bracketed(original, '<', '>')) complain(place, "has other marks than " + original);
    if (const std::string lacking = LettersWithoutFont(text); !lacking.empty())
      complain(place, "has letters without a font: " + lacking);
  }
  for (const auto& [place, text] : own)
    if (!english.contains(place)) complain(place, "is not there in English");
  EXPECT_TRUE(faults.empty()) << faults;
}

// "3.8 sparks a second, reach 4.8": those of the text, in their order.
std::vector<double> Numbers(const std::string& text) {
  // Begins at a digit, so a minus sign is not read.
  std::vector<double> numbers;
  for (size_t at = text.find_first_of(DIGITS); at != text.npos; at = text.find_first_of(DIGITS, at)) {
    size_t length = 0;
    numbers.push_back(std::stod(text.substr(at), &length));
    // Goes on behind the whole number; a step of one would find the 8 of 3.8 again as a number of
    // its own.
    at += length;
  }
  return numbers;
}

// Compares the numbers in each gun's description with its row in the weapon table, rate of fire
// first and range second. They must stand in that order in every language, so a translation can't
// swap them.
TEST_P(EveryLanguage, TellsHowGunsReallyShoot) {
  const std::string folder = GetParam().substr(sizeof "assets") + "/";
  const Texts english = TextsOf("languages/en/"), own = TextsOf(folder);
  std::string json;
  engine::Data guns;
  ASSERT_TRUE(engine::ReadAsset("data/Weapon.json", json) && engine::ParseJson(json, guns));
  for (const engine::Data& gun : guns["list"].AsList()) {
    const std::string place = "equipment_names.json: desc_" + gun["id"].AsText();
    // A gun without a description ends the test, as at() throws for a missing place.
    std::vector<double> real{gun["AttackSpeed"].AsNumber(), gun["AttackRange"].AsNumber()};
    const std::vector<double> told = Numbers(own.at(place));
    EXPECT_EQ(told, Numbers(english.at(place))) << place;
    // For a gun with 3.8 and 4.8 whose text says only 4.8, the 3.8 is dropped and the rest agrees.
    // If the text said 5, both would go and the comparison below would fail.
    if (told.size() == 1) std::erase_if(real, [&](double number) { return number != told[0]; });  // says one of them
    EXPECT_EQ(told, real) << place;
  }
}

std::vector<std::string> Folders() {
  std::vector<std::string> folders;
  for (const engine::LanguageInfo& language : engine::Language::All()) {
    const std::string folder = "languages/" + std::string(language.code);
    // Languages without files are left out, so they get no cases that could only fail.
    if (!engine::AssetsBelow(folder + "/").empty()) folders.push_back("assets/" + folder);
  }
  return folders;
}

// Names each case by its folder. GoogleTest allows no hyphen there, so zh-TW becomes zh_TW.
INSTANTIATE_TEST_SUITE_P(Languages, EveryLanguage, testing::ValuesIn(Folders()), [](const auto& one) {
  std::string name = one.param.substr(one.param.rfind('/') + 1);
  std::ranges::replace(name, '-', '_');
  return name;
});

}  // namespace
}  // namespace ZD
