#include "game/online/context.h"

#include "game/app/test_app.h"
#include "game/data/placement_log.h"
#include "game/data/rewards/reward_kinds.h"

namespace ZD {
namespace {

TEST(Context, RandomRewardsAreListedAsWhatTheyCameTo) {
  TestApp app;
  app.GoHome();
  const PackageList shown = Context::Recieve({std::make_shared<ScrollPackage>(true, false, 60)}, PlacementLog::None);
  EXPECT_GT(shown.size(), 1u);
  int total = 0;
  for (const auto& package : shown) {
    const auto& scrolls = dynamic_cast<ScrollPackage&>(*package);
    EXPECT_FALSE(scrolls.random);
    total += scrolls.quantity;
  }
  EXPECT_EQ(total, 60);
}

}  // namespace
}  // namespace ZD
