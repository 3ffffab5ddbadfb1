/*
 * Tries lists of the wrong length at compile time and members out of range at run time.
 */
#include "engine/core/by_enum.h"

#include <gtest/gtest.h>

namespace engine {
namespace {

enum class EColor { NONE = -1, Red, Green };
template <int COUNT>
constexpr bool CanList = std::is_constructible_v<ByEnum<EColor, int>, const int (&)[COUNT]>;
// Green is 1, so SIZE is 2, and NONE at -1 adds nothing to it.
static_assert(!CanList<1> && CanList<2> && !CanList<3>);

TEST(ByEnum, AnswersEachMemberAndRefusesOthers) {
  constexpr ByEnum<EColor, const char*> NAMES({"red", "green"});
  EXPECT_STREQ(NAMES[EColor::Green], "green");
  // As a size_t, -1 is a huge index, which at() refuses.
  EXPECT_THROW(NAMES[EColor::NONE], std::out_of_range);
  EXPECT_THROW(NAMES[static_cast<EColor>(2)], std::out_of_range) << "as from a save of a later version";
}

}  // namespace
}  // namespace engine
