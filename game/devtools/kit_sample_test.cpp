/*
 * Opens the kit's sample window in a test app and checks how its widgets react to taps, changing
 * values and passing frames. Each test starts from the same state, as the fixture's constructor
 * goes home, opens the sample and lets 20 frames pass. Handlers and sources capture the tests'
 * local variables by reference, so changing a variable and running some frames is enough to move a
 * widget.
 */
#include <gtest/gtest.h>

#include "engine/ui/label.h"
#include "engine/ui/rect.h"
#include "game/app/test_app.h"
#include "game/core/utils/screen_edges.h"
#include "game/data/offer_states.h"
#include "game/profile/player.h"
#include "game/ui/widgets/background_item.h"
#include "game/ui/widgets/claim_button.h"
#include "game/ui/widgets/notify_dot.h"
#include "game/ui/widgets/timer_label.h"
#include "game/ui/window.h"

namespace ZD {
namespace {

struct Kit : testing::Test, TestApp {
  Kit() {
    GoHome();
    WindowType::Find("KitSample")->sample();
    world.Frames(20);
  }
};

TEST_F(Kit, ATaskShowsItsStateAndIsClaimed) {
  int claims = 0, ways = 0;
  ClaimButton& button = *world.Find<ClaimButton>();
  // The first claim sets the flag, which brings up the Go button that the loop below taps.
  button.OnClaim.Add(&world, std::function<void()>([&] { button.SetState(EClaimState::Unavaiable, ++claims == 1); }));
  button.OnGo.Add(&world, std::function<void()>([&] { ++ways; }));
  EXPECT_EQ(player.Text("TaskRow/Progress"), "5/5") << "not more than it needs";
  player.Tap("Claim/Claim");
  EXPECT_EQ(claims, 1);
  // The first Go tap comes right after the claim and must not count, so ways stays 0. After 40
  // frames the second one does, and ways is 1.
  for (int expected = 0; expected < 2; ++expected) {
    player.Tap("Claim/Go");
    EXPECT_EQ(ways, expected) << "the second half of a double click leads nowhere";
    world.Frames(40);
  }
  EXPECT_FALSE(player.Shows("Offer"));
  player.Tap("Tabs/Second");
  EXPECT_TRUE(player.Shows("Offer"));
  EXPECT_FALSE(player.Shows("Tasks"));
}

TEST_F(Kit, PricesTimersAndDotsFollowWhatTheyShow) {
  player.Tap("Tabs/Second");
  world.Frames(2);
  const engine::Label& price = player.Find("Prices/Cash/Price/Text").Need<engine::Label>();
  // The player can't pay 1200 yet, so the price has a colour of its own; with the cash added it
  // returns to the default one.
  EXPECT_NE(price.style.color, engine::Color());
  Player::Instance->AddCash(1200, PlacementLog::None);
  double left = 2;
  int ends = 0;
  TimerLabel& timer = *world.Find<TimerLabel>();
  timer.OnEnd.Add(&world, std::function<void()>([&] { ++ends; }));
  timer.Follow([&] { return left; });
  player.Find("Second/Dot").Need<NotifyDot>().Watch([&] { return left > 0; });
  EXPECT_TRUE(player.Shows("Second/Dot/Badge"));
  left = -1;
  world.Frames(40);
  EXPECT_EQ(price.style.color, engine::Color());
  // The timer stays below zero for 40 frames, yet its end is raised just once.
  EXPECT_EQ(ends, 1);
  EXPECT_FALSE(player.Shows("Second/Dot/Badge"));
}

TEST_F(Kit, ATooltipGoesWithTheNextTapAndALinkOpensItsWindow) {
  player.Tap("Tabs/Second");
  player.Tap("Small/Chest");
  EXPECT_TRUE(player.Shows("ToolTipReward/Received"));
  player.Tap("Small/Chest");
  EXPECT_FALSE(player.Shows("ToolTipReward"));
  const engine::Rect& under = player.Find("Link/Line").Need<engine::Rect>();
  EXPECT_GT(under.Width(), 80);
  EXPECT_LT(under.Position().y, -10) << "below the text";
  EXPECT_NEAR(player.Find("Old/Line").Need<engine::Rect>().Position().y, 0, 4) << "through the price";
  player.Tap("Link");
  EXPECT_TRUE(player.Shows("UI Settings"));
}

TEST_F(Kit, ABackdropKnowsTheScaleThatSpansTheScreen) {
  const auto& backdrop = world.Copy(*world.Template("Kit/Backdrop")).Need<BackgroundItem>();
  // 800 pixels make 8 units here, so on a screen 12 units wide the scale has to be 1.5.
  EXPECT_NEAR(backdrop.AdjustLocalScale() * 8, Utils::ScreenBox().Size().x, 0.01) << "its picture is 800 wide";
}

}  // namespace
}  // namespace ZD
