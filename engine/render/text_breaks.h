// Where a line of text may end.
#pragma once

#include <functional>
#include <string_view>

namespace engine {

// Signs, blanks and marks: they have no language of their own.
bool IsLoose(char32_t character);

bool MayBreak(char32_t before, char32_t after);  // between two characters

// The end of the line that begins at `begin`: the last good place where it still fits, or, in a word that is too long
// by itself, the last letter's end. `fits` tells it for a line that ends before a character, `isLetter` whether a
// letter begins there.
int NextLine(std::u32string_view text, int begin, int end, const std::function<bool(int)>& fits,
             const std::function<bool(int)>& isLetter);

}  // namespace engine
