#include "game/profile/inventory/record_id.h"

#include <random>

namespace ZD {

std::string NewRecordId() {
  static std::random_device random;  // never the game's seeded dice: ids must differ between runs
  static constexpr char DIGITS[] = "0123456789abcdef";
  std::string id = "xxxxxxxx-xxxx-4xxx-yxxx-xxxxxxxxxxxx";
  for (char& letter : id) {
    const unsigned digit = random() % 16;
    if (letter == 'x') letter = DIGITS[digit];
    if (letter == 'y') letter = DIGITS[8 + digit % 4];
  }
  return id;
}

}  // namespace ZD
