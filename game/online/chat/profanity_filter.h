// What players may not write to each other, or be called. The lists of words come with the server's packages, and the
// server repeats the rules (server/frame/words.js).
#pragma once

#include <string>
#include <string_view>
#include <vector>

namespace ZD::ProfanityFilter {

enum Mask { BadwordManager = 2, DomManager = 4, CapsManager = 8, PuncManager = 16, All = 30 };
using Sources = std::vector<std::string>;  // names of lists; none stands for those of the table wordFilter

// Bad words and links become stars, shouting small letters, and long rows of marks three.
std::string ReplaceAll(std::string_view text, Mask mask, const Sources& sources = {});
bool ContainsBadWord(std::string_view text, const Sources& sources = {});

}  // namespace ZD::ProfanityFilter
