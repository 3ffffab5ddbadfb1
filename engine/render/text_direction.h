// In which direction each letter of a text is read, and how its pieces stand in a line.
#pragma once

#include <cstdint>
#include <span>
#include <string_view>
#include <vector>

namespace engine {

// Of the first letter that has a direction; for readers of a language from the right, any of its letters decides.
bool IsRightToLeft(std::u32string_view text, bool readersDo = false);

// A level for each character: even ones are read from the left, odd ones from the right, and higher ones lie in lower
// ones, as a number in Arabic does.
std::vector<uint8_t> ReadingLevels(std::u32string_view text, bool rightToLeft);

// Pieces of a line with these levels, as they stand from the left.
std::vector<int> FromTheLeft(std::span<const uint8_t> levels);

}  // namespace engine
