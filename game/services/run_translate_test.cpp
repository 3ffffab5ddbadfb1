/*
 * Checks ReadTranslation on fixed bodies, without the network: sentences are joined as they come,
 * an empty list of them gives an empty text, and an error object, a sentence without elements or a
 * web page gives none.
 */
#include "game/services/run_translate.h"

#include <gtest/gtest.h>

namespace ZD {
namespace {

TEST(Translate, ReadsWhatTheServiceAnswers) {
  const std::pair<const char*, Translation> CASES[] = {
      {R"([[["Hallo","Hello",null,1]],null,"en"])", "Hallo"},
      {R"([[["Hallo. ","Hello. "],["Wie geht es?","How are you?"],[" Gut.","Good."]]])", "Hallo. Wie geht es? Gut."},
      {R"([[]])", ""},
      {R"([])", std::nullopt},
      {R"({"error": 429})", std::nullopt},
      {R"([[["Hallo"],[]]])", std::nullopt},
      {"<html>Too many requests</html>", std::nullopt},
  };
  for (const auto& [answer, text] : CASES) EXPECT_EQ(ReadTranslation(answer), text) << answer;
}

}  // namespace
}  // namespace ZD
