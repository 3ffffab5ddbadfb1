/*
 * Checks that letters of one to four bytes survive reading and writing, and what broken ones read
 * as.
 */
#include "engine/core/utf8.h"

#include <gtest/gtest.h>

namespace engine {
namespace {

TEST(Utf8, LettersOfAnySizeAndBrokenOnes) {
  std::string text = "aé世😀", copy;
  for (size_t at = 0; at < text.size();) AddLetter(copy, TakeLetter(text, at));
  EXPECT_EQ(copy, text);
  // A stray following byte, a whole letter, and a three-byte letter cut short: one sign for each
  // broken piece.
  text = "\x80z\xe4\xb8";
  std::u32string letters;
  for (size_t at = 0; at < text.size();) letters += TakeLetter(text, at);
  EXPECT_EQ(letters, U"\xfffdz\xfffd");
}

}  // namespace
}  // namespace engine
