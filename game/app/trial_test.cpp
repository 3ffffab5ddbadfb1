#include "game/app/trial.h"

#include <algorithm>

#include "game/app/test_app.h"
#include "game/profile/player.h"

namespace ZD {
namespace {

// Else survey would call a hat worthless on levels where nobody has one yet.
TEST(Trial, WearsWhatItIsToldBesideOrInPlaceOfWhatIsExpected) {
  for (const auto& [level, thing, more] : {std::tuple{2, "PostalCap", 1}, {2, "PaperPigeon", 1}, {8, "Stapler", 0}}) {
    const auto worn = [&](const char* other) {
      TestApp app;
      Trial{.level = level, .wears = other}.Start();
      std::vector<std::string> ids;
      for (const auto& item : Player::Instance->GetListEquipmentWearing())
        if (item) ids.push_back(item->BaseId);
      return ids;
    };
    const std::vector<std::string> with = worn(thing);
    EXPECT_EQ(std::ranges::count(with, thing), 1) << thing;
    EXPECT_EQ(with.size(), worn("").size() + more) << thing;
  }
}

}  // namespace
}  // namespace ZD
