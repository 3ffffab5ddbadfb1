/*
 * Fills a fixed pattern with random hexadecimal digits, from a generator that is seeded once per
 * run, at the first call.
 */
#include "game/profile/inventory/record_id.h"

#include <random>

namespace ZD {

// Never the game's seeded dice: ids must differ between runs.
static std::mt19937 FreshDice() {
  std::random_device device;
  std::seed_seq seed{device(), device(), device(), device()};
  return std::mt19937(seed);
}

std::string NewRecordId() {
  static std::mt19937 random = FreshDice();
  static constexpr char DIGITS[] = "0123456789abcdef";
  std::string id = "xxxxxxxx-xxxx-4xxx-yxxx-xxxxxxxxxxxx";
  for (char& letter : id) {
    const unsigned digit = random() % 16;
    if (letter == 'x') letter = DIGITS[digit];
    // The 4 stays and y becomes 8, 9, a or b, as in a random UUID: 13 gives 8 + 1, so 9.
    if (letter == 'y') letter = DIGITS[8 + digit % 4];
  }
  return id;
}

}  // namespace ZD
