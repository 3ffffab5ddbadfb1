/*
 * Holds the home pages' entries, built on first use so that pages can register during static
 * startup.
 */
#include "game/home/main_scroll_page.h"

#include <array>

namespace ZD {

PageType& PageType::At(int index) {
  static std::array<PageType, HomePage::COUNT> all;
  return all.at(index);
}

}  // namespace ZD
