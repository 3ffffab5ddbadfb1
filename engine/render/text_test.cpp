#include "engine/render/text.h"

#include <gtest/gtest.h>

#include <algorithm>

#include "engine/core/world.h"
#include "engine/language/language.h"
#include "engine/render/markup.h"

namespace engine {
namespace {

// The letters of a line as they stand from the left, as the texts' own letters.
std::string FromLeft(const std::string& text) {
  TextLayout layout(text, {});
  std::vector<TextLayout::Letter> letters(layout.Letters().begin(), layout.Letters().end());
  std::stable_sort(letters.begin(), letters.end(), [](auto& a, auto& b) { return a.box.min.x < b.box.min.x; });
  std::string line;
  for (const auto& letter : letters) {
    size_t end = letter.byte + 1;
    while (end < text.size() && (text[end] & 0xc0) == 0x80) ++end;
    line += text.substr(letter.byte, end - letter.byte);
  }
  return line;
}

TEST(Text, IsReadInItsOwnDirection) {
  EXPECT_EQ(FromLeft("to 12 km"), "to 12 km");
  EXPECT_EQ(FromLeft("رد 1,250 (ok) رد"), "در )ok( 1,250 در");
  EXPECT_EQ(FromLeft("Hi رد 15!"), "Hi 15 در!");
  EXPECT_EQ(FromLeft("رد لـ 20 رد"), "در 20 ـل در");
  EXPECT_EQ(FromLeft("رد 2-10 رد +40% رد"), "در +40% در 2-10 در");
  World world;
  world.Part<Language>().Set(Language::ByCode("ar"));
  EXPECT_EQ(FromLeft("Ada رد 15!"), "!15 در Ada");  // an Arabic sentence that begins with a name
}

TEST(Text, BreaksLinesWhereReadersExpectIt) {
  struct Case {
    const char* text;
    float width;
    std::vector<int> starts;  // bytes at which lines begin
  };
  const Case cases[] = {
      {"one two", 0, {0}},
      {"one\n\ntwo", 0, {0, 5}},
      {"one two six", 130, {0, 8}},
      {"incomprehensible", 110, {0, 6, 13}},
      {"走れ。走れ", 65, {0, 3, 9}},         // no line begins with a full stop
      {"箱の中に金貨", 150, {0, 12}},        // but after a particle, if the line is long enough
      {"山で箱を開きます。", 240, {0, 12}},  // a word stays whole
      {"ไปเลย เกมดี", 130, {0, 16}},          // Thai has blanks between phrases
      {"un mot\u00a0!", 105, {0, 3}},        // a French mark stays with its word
      {"wait 30 s", 100, {0, 5}},            // and a unit with its number
  };
  for (const Case& c : cases) {
    TextLayout layout(c.text, {}, c.width);
    std::vector<int> starts;
    float top = 1;
    for (const auto& letter : layout.Letters()) {
      if (letter.box.max.y < top) starts.push_back(letter.byte);
      top = letter.box.max.y;
    }
    EXPECT_EQ(starts, c.starts) << c.text;
    if (c.width > 0) EXPECT_LE(layout.Size().x, c.width) << c.text;
  }
}

TEST(Text, ReadsMarksAndShowsWhatIsNone) {
  auto letters = ReadMarkup("a<color=#ff000080>b<color=yellow>c</color>d</color><b>e</b> 1<2 <x>", {}, true);
  EXPECT_EQ(letters[0].color, Color());
  EXPECT_NEAR(letters[1].color.a, 0.5f, 0.01f);
  EXPECT_EQ(letters[3].color, letters[1].color);
  EXPECT_TRUE(letters[4].isBlack && !letters[5].isBlack);
  EXPECT_EQ(PlainText("a<color=#FFFF>b</color> 1<2 <x> <color=#12>"), "ab 1<2 <x> <color=#12>");
  EXPECT_EQ(TextLayout("<b>x", {}, 0, false).Letters().size(), 4u);
  const char* written = R"(<b>\<<color=red>)";  // by a player
  EXPECT_EQ(PlainText("<b>" + MarkupOf(written) + "</b>"), written);
}

}  // namespace
}  // namespace engine
