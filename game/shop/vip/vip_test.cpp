/*
 * Checks the VIP programme against the real tables and the store: how points become levels, that
 * claims pay once, that old purchases convert once, and that a vehicle gets its level's benefits.
 * The fixture listens to the badge event and keeps the last answer, so tests can read it after
 * each step. Some tests write store keys directly to set up an earlier state.
 */
#include <gtest/gtest.h>

#include "engine/store/store.h"
#include "game/profile/test_player.h"
#include "game/shop/vip/data_vip.h"
#include "game/shop/vip/vip_controller.h"
#include "game/vehicle/weapons/test_range.h"

namespace ZD {
namespace {

struct VipTest : testing::Test, TestPlayer {
  VipController& vip = VipController::Current();
  const DataVip& table = *Tables::dataVip;
  engine::Store& store = engine::Store::Current();
  bool badge = false;

  VipTest() {
    vip.ActionActiveNoti.Add(this, [this](bool on) { badge = on; });
  }
  // Adds just the points that are lacking, so the player lands exactly on the threshold of the
  // level.
  void Reach(int level) { vip.SetPointBonus(table.GetDataVip(level).Require - vip.GetPoint(), PlacementLog::VIP_IAP); }
};

TEST_F(VipTest, PointsMakeALevelAndItMakesThePlayerStronger) {
  int changes = 0;
  vip.ActionChangeVipLevel.Add(this, [&] { ++changes; });
  const float attack = player.TotalAtk;
  // One point short of the first level, to test the edge of the threshold.
  vip.SetPointBonus(table.GetDataVip(1).Require - 1, PlacementLog::VIP_IAP);
  EXPECT_EQ(vip.GetVip(), 0);
  EXPECT_EQ(vip.GetATKBonus(), 0);
  Reach(3);
  // From level 0 to 3 in one bonus raises the event once, not three times.
  EXPECT_EQ(changes, 1);
  EXPECT_EQ(store.GetInt("PREF_LEVEL_VIP"), 3);
  EXPECT_GT(player.TotalAtk, attack);
  EXPECT_FLOAT_EQ(vip.GetCoinPercentBonus(), 0.04f);
  EXPECT_EQ(vip.GetLuckyWheelBonus(), 1);
  vip.SetPointBonus(1'000'000, PlacementLog::VIP_IAP);
  EXPECT_EQ(vip.GetVip(), 20);
}

TEST_F(VipTest, EachRewardIsGivenOnceAndSomeComeAgainTheNextDay) {
  vip.LoadData();
  EXPECT_TRUE(vip.ClaimDailyReward().empty());
  EXPECT_TRUE(vip.ClaimFirstReward(1).empty());
  store.Set("vip_login_claimed", "[]");  // of a shorter table
  // The first claim must give something and the second nothing; && runs them in that order.
  const auto once = [](auto claim) { return !claim().empty() && claim().empty(); };
  EXPECT_TRUE(once([&] { return vip.ClaimVipLogin(0); }));
  ASSERT_EQ(vip.GetVip(), 1);
  EXPECT_FALSE(vip.IsAllowShowPoupLevelUpVip);
  vip.OnRewardPopupClosed();
  EXPECT_TRUE(vip.IsAllowShowPoupLevelUpVip);
  EXPECT_TRUE(once([&] { return vip.ClaimFirstReward(1); }));

  for (int day = 1; day <= 2; ++day) {
    EXPECT_TRUE(badge);
    EXPECT_TRUE(once([&] { return vip.ClaimDailyReward(); }));
    // Two videos leave the first milestone closed, and the revival isn't added to them. The next
    // one makes three and opens it.
    vip.SetVipAds(2, "event");
    vip.SetVipAds(1, "revival");
    EXPECT_FALSE(badge) << "a new player's revival doesn't count";
    vip.SetVipAds(1, "event");
    EXPECT_TRUE(once([&] { return vip.ClaimVipAds(0); }));
    // Makes the daily reward available again, which lights the badge for the check at the top of
    // day 2.
    vip.ResetDaiLy();
  }
  EXPECT_EQ(vip.GetPoint(), table.GetDataVipLogin(0).vippoint + 2 * table.GetDataVipAds(0).vippoint);
}

TEST_F(VipTest, OldPurchasesBecomePointsOnce) {
  store.Set("arpu_iap", 4.99);
  vip.LoadData();
  EXPECT_EQ(vip.GetPoint(), 25);
  // Would make 250 points if the conversion ran a second time.
  store.Set("arpu_iap", 50.0);
  vip.LoadData();
  EXPECT_EQ(vip.GetPoint(), 25);
}

TEST_F(VipTest, EveryLevelAndBenefitHasItsPictureAndText) {
  for (int level = 1; level <= 20; ++level) EXPECT_TRUE(table.GetSpriteVipIcon(level));
  for (const engine::EnumName& kind : engine::ENUM_NAMES<TypeVipBenefit>) {
    EXPECT_TRUE(table.GetSpriteVipBenefit(TypeVipBenefit(kind.value)));
    EXPECT_NE(table.GetDesBenefit(TypeVipBenefit(kind.value), "77").find("77"), std::string::npos) << kind.name;
  }
}

using VipInBattle = TestRange;

TEST_F(VipInBattle, TheVehicleHasTheBenefitsOfItsLevel) {
  Wear();
  const float hp = tank->HP(), evasion = tank->tankStats.Evasion.Value();
  engine::Store::Current().Set("vippoint_js", 1'000'000);
  tank->Init();
  // The fixed bonus is added first, and the percentage then applies to the sum.
  EXPECT_FLOAT_EQ(tank->HP(), (hp + VipBenefits::GetHPBonus()) * (1 + VipBenefits::GetHPPercentBonus()));
  EXPECT_FLOAT_EQ(tank->tankStats.Evasion.Value(), evasion + 0.03f);
}

}  // namespace
}  // namespace ZD
