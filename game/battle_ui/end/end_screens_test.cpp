/*
 * Plays battles of the campaign up to their end screens and checks what these show, grant and lead
 * to. The fixture ends a battle with given coins and waits until the rewards have appeared; the
 * tests then read cells and texts, press buttons, and compare the profile or the page that opens.
 * Some tests open a popup directly, where the fixture's waiting would hide what they check.
 */
#include "engine/audio/sound_source.h"
#include "engine/time/clock.h"
#include "engine/ui/button.h"
#include "game/battle/rewards/battle_rewards_campaign.h"
#include "game/battle_ui/end/ui_battle_result.h"
#include "game/battle_ui/test_battle.h"
#include "game/battle_ui/ui_gameplay_manager.h"
#include "game/data/rewards/reward_kinds.h"
#include "game/modes/campaign/info_ui_reward_level_campaign.h"
#include "game/modes/campaign/map_controller.h"
#include "game/modes/campaign/ui_popup_end_battle_campaign.h"
#include "game/profile/player.h"
#include "game/services/ads/ab_test_ads_controller.h"
#include "game/services/ads/ads_manager.h"
#include "game/ui/home_pages.h"
#include "game/ui/rewards/ui_resource_item.h"
#include "game/ui/warning_handle.h"
#include "game/ui/window.h"

namespace ZD {
namespace {

struct EndScreens : TestBattle {
  // Sets the coins before the popup opens, as it reports what the battle holds by then. A level-up
  // window may come on top and is dismissed, so that the tests reach the end screen itself.
  void End(bool isWin, int coins) {
    BattleRewards_Campaign::Instance->UpdateCoin(coins);
    ShowPopupEndBattle_Campaign(isWin);
    Pass(3);
    if (player.Shows("LevelUp")) player.Back();
    Pass(0.5);
  }
  // Gathers the cells anew at each call; don't keep the pointers while the popup may rebuild its
  // row.
  std::vector<UIResourceItem*> Cells() {
    std::vector<UIResourceItem*> cells;
    player.Find("Rewards/Cells").Collect(cells);
    return cells;
  }
};

// The amounts differ for each kind, so the joined labels prove the order: coins, titanium,
// scrolls, dog tags, medals, although they were collected as 4, 2, 3, 1.
TEST_F(EndScreens, ShowWhatWasFoundKindByKindAndTripleTheCoinsOnce) {
  Begin("1-2");
  BattleRewards_Campaign& battle = *BattleRewards_Campaign::Instance;
  battle.Collect(std::make_shared<ResourceCaptainPackage>(EResourceCaptain::Medal, 4));
  battle.Collect(std::make_shared<ScrollPackage>(EScroll::Armor, 2));
  battle.Collect(std::make_shared<ResourceCaptainPackage>(EResourceCaptain::Dog_Tag, 3));
  battle.Collect(std::make_shared<TitaniumPackage>(1));
  const int before = Player::Instance->Coin();
  End(false, 100);
  std::string labels;
  for (const UIResourceItem* cell : Cells()) labels += cell->Look().label;
  EXPECT_EQ(labels, "x100x1x2x3x4");

  EXPECT_EQ(player.Text("Triple/Coins"), "300");
  player.Tap("Triple");
  device.WatchAd();
  Pass(0.3);
  // Presses the button itself a second time, soon after the ad. No other ad may start.
  player.Find("Triple").Need<engine::Button>().Click();
  EXPECT_FALSE(AdsManager::IsShowingAds());
  Pass(2);
  // The balance was read before the end, so 300 covers the 100 found and the 200 that the ad adds.
  EXPECT_EQ(Player::Instance->Coin(), before + 300);
  EXPECT_EQ(Cells().at(0)->Look().label, "x300");
  EXPECT_FALSE(player.Shows("Triple"));
}

TEST_F(EndScreens, ComeWithoutTheAlarmsOfABadlyHitVehicle) {
  Begin("1-1");
  Tank().SetCurrentHp(Tank().HP() * 0.09f);
  // Raised by hand, so that whoever listens for damage learns of the low health: 9% of the full
  // value.
  Tank().OnTakeDamage.Raise(1, Tank());
  // Reads the heartbeat, the alarm object and the warning window afresh at each call, so the same
  // check serves before and after.
  const auto alarms = [&] {
    return std::array{Tank().object.Child("Heart")->Get<engine::SoundSource>()->IsPlaying(),
                      Tank().object.Child("Alarm")->IsActive(), world.Find<WarningHandle>() != nullptr};
  };
  Pass(0.1);
  EXPECT_EQ(alarms(), std::to_array({true, true, true}));
  // Only the state changes here, without a popup, so the alarms have to stop because of the state.
  GameplayManager::Instance->SetState(GameState::Win);
  Pass(0.1);
  EXPECT_EQ(alarms(), std::to_array({false, false, false}));
}

TEST_F(EndScreens, ShowWhatAMissionReallyGave) {
  Begin("1-2");
  CampaignPayout payout = CampaignPayout::Receive(true);
  // The first mission gave nothing and the second 77. The null entry keeps its place, so the 77
  // belongs in cell 1 and not in cell 0.
  payout.missionRewards = {nullptr, std::make_shared<TitaniumPackage>(77)};
  Open<UIPopupEndBattleCampaign>(true, payout);
  Pass(3);
  auto& popup = *world.Find<UIPopupEndBattleCampaign>();
  std::vector<InfoUIRewardLevelCampaign*> cells;
  popup.object.Collect(cells);
  const auto label = [&](int cell) { return cells.at(cell)->object.GetInChildren<UIResourceItem>()->Look().label; };
  EXPECT_EQ(label(1), "x77");
  popup.SetInfoRewards({std::make_shared<TitaniumPackage>(55)});
  // The new list fills cell 0, while cell 1 keeps what the mission gave.
  EXPECT_EQ(label(0) + label(1), "x55x77");
}

TEST_F(EndScreens, SpareTheFirstLevelAllAds) {
  Begin("1-1");
  // The player is put in the ad tier, so that the absence of ads is owed to the level alone.
  ABTestAdsController::Current().UserInTierAdsInter = true;
  End(true, 100);
  EXPECT_FALSE(player.Shows("Triple") || AdsManager::IsShowingAds());
}

TEST_F(EndScreens, ComeWithAnAdFromTheThirdLevelOnForWhoIsInThatTier) {
  Begin("1-3");
  MapController::Current().SaveSuccessMission(0);
  ABTestAdsController::Current().UserInTierAdsInter = true;
  // Opened without End, whose three seconds of waiting would pass the moment when the ad must
  // already be showing.
  ShowPopupEndBattle_Campaign(false);
  Pass(0.1);
  EXPECT_TRUE(AdsManager::IsShowingAds());
  device.WatchAd();
  Pass(1.5);
  player.Tap("Buttons/Replay");
  EXPECT_TRUE(Reach("MainUI", 3));
}

// Runs after a defeat and after a win. The advice is the same, but the news shows only after the
// win.
struct Advice : EndScreens, testing::WithParamInterface<bool> {};
TEST_P(Advice, LeadsToAStrongerPieceInTheGarage) {
  Begin("2-1");
  const auto armor = EquipmentResource::GetEquipment("BarnDoor", ERarity::Epic);
  Player::Instance->ReceiveEquipment(armor);
  End(GetParam(), 0);
  EXPECT_NE(player.Text("GetStronger/Text").find(armor->Name()), std::string::npos);
  EXPECT_EQ(player.Shows("Content/News"), GetParam()) << "captains ride along from now on";
  player.Tap("GetStronger");
  EXPECT_TRUE(Reach("MainUI", 3));
  EXPECT_EQ(GameManager::Instance->CurrentPageMainUI, HomePage::EQUIPMENT);
  Pass(1);
  // The garage must open on the very piece that the advice named.
  EXPECT_EQ(player.Text("UI Popup Select Equipment/Panel/Header"), armor->Name());
}
INSTANTIATE_TEST_SUITE_P(EndScreens, Advice, testing::Values(false, true));

TEST_F(EndScreens, AdviseToBuyCoinsForTheVehicleAfterADefeat) {
  Begin("2-1");
  Player& profile = *Player::Instance;
  profile.AddCoin(-profile.Coin(), PlacementLog::None);
  // Adding the difference sets an exact balance: with 200 cash it adds -140 and leaves 60. The
  // coins were brought to 0 in the same way.
  profile.AddCash(60 - profile.Cash(), PlacementLog::None);
  End(false, 0);
  EXPECT_TRUE(player.Text("GetStronger/Text").starts_with("60 cash buys "));
  player.Tap("GetStronger");
  ASSERT_TRUE(Reach("MainUI", 3));
  Pass(1);
  EXPECT_TRUE(player.Shows("UI Popup Mini Shop"));
  // The shop lies over the upgrade page, which has to be there once the shop is closed.
  player.Back();
  Pass(1);
  EXPECT_TRUE(player.Shows("Upgrade"));
}

TEST_F(EndScreens, AdviseToUseBoostersAfterADefeat) {
  Begin("2-1");
  Player::Instance->AddItem(EItem::HP_BOOSTER, 3, PlacementLog::None);
  End(false, 0);
  // The text quotes the number in the bag, here the three just added.
  EXPECT_TRUE(player.Text("GetStronger/Text").starts_with("Boosters in your bag: 3."));
  player.Tap("GetStronger");
  ASSERT_TRUE(Reach("MainUI", 3));
  Pass(1);
  EXPECT_TRUE(player.Shows("Boosters/Hp"));
}

// One way out of the end screen: the button to press, then the page to return to and the zone and
// level at which the profile must stand.
struct Way {
  const char* button;
  EUIReturnHome page;
  int zone, level;
};
struct WaysHome : EndScreens, testing::WithParamInterface<Way> {};

TEST_P(WaysHome, AfterAZonesLastLevel) {
  Begin("1-10");
  End(true, 0);
  EXPECT_EQ(Cells().size(), 1u) << "experience, and no cell for no coins";
  EXPECT_EQ(player.Text("Ribbon"), "Zone 1 cleared!");
  EXPECT_NE(player.Text("NextZone").find("Market Crossing"), std::string::npos);
  player.Find(GetParam().button).Need<engine::Button>().Click();
  // Checked right after the click with no time passed, so the button must set page, zone and level
  // at once.
  EXPECT_EQ(GameManager::Instance->GetUIReturn(), GetParam().page);
  EXPECT_EQ(Player::Instance->CurrentZone, GetParam().zone);
  EXPECT_EQ(Player::Instance->CurrentLevel, GetParam().level);
  EXPECT_EQ(engine::TimeScale(), 1);
}

// Only "Again" puts the profile back to 1-10; the other three leave it at 2-1, where the win has
// taken it.
INSTANTIATE_TEST_SUITE_P(EndScreens, WaysHome,
                         testing::Values(Way{"Buttons/Next", EUIReturnHome::PopupSelectMap, 2, 1},
                                         Way{"Buttons/Again", EUIReturnHome::PopupSelectMap, 1, 10},
                                         Way{"Buttons/Map", EUIReturnHome::PopupProgressionMap, 2, 1},
                                         Way{"Buttons/Home", EUIReturnHome::None, 2, 1}));

TEST_F(EndScreens, ThePlainOneGrantsNothingAndIsLeftAfterItsBanner) {
  Begin("1-2");
  const int before = Player::Instance->Coin();
  UIBattleResult& result = *GetUI<UIBattleResult>();
  // Filled in before the window is shown, because the reveal reads it. It is for display: the
  // balance at the end must be unchanged.
  result.totalCoin = 50;
  result.ShowBattleResult_MapCampaign(false, true);
  // Leaving stays locked until the reveal has run.
  EXPECT_FALSE(player.Find("Leave").Need<engine::Button>().IsInteractable());
  Pass(1.5);
  // The ribbon "GAMEOVER", the stage number 2 of level 1-2, and the first cell's "x50", joined.
  EXPECT_EQ(player.Text("Ribbon") + player.Text("Stage/Number") + Cells().at(0)->Look().label, "GAMEOVER2x50");
  player.Tap("Leave");
  EXPECT_TRUE(Reach("MainUI", 3));
  EXPECT_EQ(Player::Instance->Coin(), before);
}

}  // namespace
}  // namespace ZD
