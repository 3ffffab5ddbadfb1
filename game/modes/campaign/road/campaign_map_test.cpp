/*
 * Walks through the campaign's screens as a player would, by taps, drags and the back key, and
 * reads what the widgets show. The fixture writes progress into the store and opens the home
 * screen after that, so Pass comes before GoHome in the tests that use it. The tests cover the
 * road of levels, the locks of difficulties, the price of a battle, the cut scene of zone 21 and
 * the windows about zones.
 */
#include <gtest/gtest.h>

#include "engine/core/table.h"
#include "engine/core/test_complaints.h"
#include "engine/render/drawing.h"
#include "engine/ui/image.h"
#include "game/app/test_app.h"
#include "game/battle/gameplay_manager.h"
#include "game/core/game_manager.h"
#include "game/data/config/game_config_manager.h"
#include "game/data/rewards/reward_kinds.h"
#include "game/data/tables/campaign_tables.h"
#include "game/data/tables/zone_info.h"
#include "game/data/tables/zone_quests.h"
#include "game/modes/campaign/map_controller.h"
#include "game/modes/campaign/road/ui_level_map.h"
#include "game/modes/campaign/road/ui_progression_map.h"
#include "game/profile/player.h"
#include "game/profile/user_info.h"
#include "game/ui/window.h"

namespace ZD {

namespace {

struct CampaignMap : testing::Test, TestApp {
  // The first mission of so many levels, on the easy difficulty.
  void Pass(int levels) {
    for (int level = 1; level <= levels; ++level) {
      // Levels are numbered through all zones here: number 21 is the first level of zone 3. One
      // mission of the nine is set, which gives each passed level a single medal.
      InfoMapMissionCampaign info{.level = level};
      info.successMission[0][0] = true;
      store.Set("PREF_MISSION_CAMPAIGN" + std::to_string(level), engine::ToJson(info));
    }
    // 24 levels give zone 3 and level 4. A full ten gives the next zone and level 0, so 10 levels
    // open zone 2.
    UserInfo::SaveMaxZone(levels / 10 + 1);
    UserInfo::SaveMaxLevel(levels % 10);
  }
  void Press(std::string_view widget) {
    player.Tap(widget);
    // Gives the windows time to open or close before the next step looks at them.
    world.Frames(40);
  }
  void OpenLevel() {
    GoHome();
    Press("Play");
    Press("Zone1/Page/Levels/Level1");
  }
  // A letter a level: passed, next or locked.
  std::string Road(int zone) {
    std::string road;
    for (const engine::Object* level : player.Find("Zone" + std::to_string(zone) + "/Page/Levels").Children())
      road += level->Child("Passed")->IsActive() ? 'p' : level->Child("Next")->IsActive() ? 'N' : '.';
    return road;
  }
  std::string PictureOf(std::string_view widget) { return player.Find(widget).Need<engine::Image>().picture.Path(); }
};

TEST_F(CampaignMap, ShowsHowFarThePlayerHasCome) {
  Pass(24);
  GoHome();
  Press("Play");
  EXPECT_EQ(Road(2), "pppppppppp");
  EXPECT_EQ(Road(3), "ppppN.....");
  EXPECT_EQ(Road(4), "..........");
  EXPECT_TRUE(player.Shows("Zone3/Page/Streets/On4"));
  EXPECT_TRUE(player.Shows("Zone3/Page/Streets/Off5"));
  EXPECT_TRUE(player.Shows("Zone3/Page/Levels/Level5/Seat/Marker/Plain"));
  // 24 levels with one medal each, out of 26 zones with ten levels of nine medals: 2,340. Zone 3
  // alone has 4 of its 90.
  EXPECT_EQ(player.Text("Total"), "24/2,340");
  EXPECT_EQ(player.Text("Zone3/Page/Safe/Medals"), "4/90");
  EXPECT_EQ(PictureOf("Zone3/Page/Levels/Level1/Medals/Easy1"), "campaign/medal_on");
  EXPECT_EQ(PictureOf("Zone3/Page/Levels/Level1/Medals/Easy2"), "campaign/medal_off");

  // Level 5 is the next one to play, so level 6 is locked and a tap on it opens nothing.
  Press("Zone3/Page/Levels/Level6");
  EXPECT_FALSE(FindOpen<UILevelMap>());
  Press("Stamp2");
  Press("Zone2/Page/Levels/Level10");
  EXPECT_EQ(player.Text("Level/Panel/Header"), "Level 2-10");
  EXPECT_TRUE(player.Shows("Level10/Seat/Marker/Boss"));
  // The first step back closes the level, the second the map; then a button of the home screen can
  // be tapped again.
  for (int windows = 0; windows < 2; ++windows) {
    player.Back();
    world.Frames(20);
  }
  Press("Body/Settings");
}

TEST_F(CampaignMap, ThePinStandsOverTheNextLevelsStars) {
  Pass(2);
  GoHome();
  Press("Play");
  // What comes later in this order is drawn on top, so a greater position means that the pin
  // covers the medals.
  const auto order = engine::DrawingOrder(world);
  const auto heightOf = [&](const char* widget) {
    return std::ranges::find(order, &player.Find(widget), [](const auto* one) { return &one->object; });
  };
  EXPECT_GT(heightOf("Marker/Pin"), heightOf("Level4/Medals"));
}

TEST_F(CampaignMap, EndsOnItsLastLevel) {
  Pass(260);
  GoHome();
  Press("Play");
  // All 260 levels are passed, yet the last one still shows as the next to play, since no level
  // follows it.
  EXPECT_EQ(Road(26), "pppppppppN");
  EXPECT_EQ(Tables::zoneInfo->TotalZone(), GameConfigManager::MAX_ZONE);
  EXPECT_EQ(Tables::zoneInfo->FindIndexZone("name_Zone_26"), 25);
  EXPECT_EQ(Tables::zoneInfo->FindIndexZone("Atlantis"), -1);
}

TEST_F(CampaignMap, EveryZoneHasABossToShow) {
  GoHome();
  for (int zone = 1; zone <= GameConfigManager::MAX_ZONE; ++zone) {
    // ShowBoss leaves the figure as it was when a zone has no entry, so a missing one has to be
    // caught here.
    ASSERT_TRUE(Tables::dataZoneQuest->Find(zone)) << zone;
    Player::Instance->CurrentZone = zone;
    WindowType::Find("UIConditionalQuest")->sample();  // complains of a clip that the figure lacks
    world.Frames(2);
  }
}

TEST_F(CampaignMap, ShowsWhereAnEnemyLivesButKeepsItLocked) {
  GoHome();
  // The zone counts from 0 here and the level from 1: this is level 7 of zone 5.
  GetUI<UIProgressionMap>()->ShowWithIndexZone(4, 7);
  world.Frames(40);
  Press("Zone5/Page/Levels/Level7");
  EXPECT_TRUE(player.Shows("Zone5/Page/Levels/Level7/Seat/Marker"));
  EXPECT_FALSE(FindOpen<UILevelMap>());
  // A drag to the right turns one page back, from zone 5 to zone 4, and the stamps follow.
  player.Drag("Zone5", {400, 0});
  world.Frames(40);
  EXPECT_TRUE(player.Shows("Stamp4/Chosen"));

  // Index 20 is zone 21. It becomes the chosen zone while still locked, and the home screen must
  // not take that for an arrival.
  FindOpen<UIProgressionMap>()->ShowWithIndexZone(20, 1);
  GameManager::Instance->OpenHomeUI();
  world.Frames(180);
  EXPECT_FALSE(store.Has("IS_SHOW_CUTSCENE_Z21")) << "a look at zone 21 doesn't give its story away";
}

TEST_F(CampaignMap, ADifficultyOpensWithTheOneBefore) {
  Pass(1);
  OpenLevel();
  EXPECT_EQ(Player::Instance->CurrentMode, EModeCampaign::NORMAL);
  EXPECT_FALSE(player.Shows("Reward1/Claimed"));
  // The lock stays in sight for the 1.5 seconds that AnimUnlock takes, and Press has waited 40
  // frames only.
  EXPECT_TRUE(player.Shows("Normal/Lock")) << "it is breaking";
  Press("Modes/Hard");
  EXPECT_FALSE(player.Shows("Start"));
  EXPECT_NE(player.Text("Panel/Locked").find("Normal"), std::string::npos);
  Press("Modes/Easy");
  EXPECT_TRUE(player.Shows("Start") && player.Shows("Reward1/Claimed") && player.Shows("Mission1/On"));
  Press("Level/Panel/Close");
  Press("Zone1/Page/Levels/Level1");
  // The first visit has stored that the lock was broken, so SetLock now hides it at once.
  EXPECT_FALSE(player.Shows("Normal/Lock")) << "it breaks only once";
}

TEST_F(CampaignMap, StandsALevelWithMoreRewardsThanCells) {
  // Has to be announced before the level opens, as the sixth reward is complained of there.
  engine::ExpectComplaint("level 1-1 gives 6 rewards");
  auto table = engine::LoadTable<DataReward_Campaign>("dataRewardMission_Campaign");
  const_cast<Package*>(table->GetPackage(1, 1, EModeCampaign::EASY, 2))->Add(TitaniumPackage(1));
  Tables::dataRewardMission_Campaign.Use(table);
  OpenLevel();
  EXPECT_TRUE(player.Shows("Reward5"));
  // Drops the changed table, so that the extra reward doesn't stay for other tests.
  Tables::dataRewardMission_Campaign.Forget();
}

TEST_F(CampaignMap, ABattleTakesItsGasAndItsBoostersOnce) {
  OpenLevel();
  Player& profile = *Player::Instance;
  profile.AddCash(32, PlacementLog::None);
  // 32 is one short of the price, so nothing is bought. Five of the other booster cost 30 and
  // leave 2.
  for (const char* widget : {"Boosters/Attack", "Five"}) Press(widget);
  EXPECT_EQ(profile.Cash(), 32) << "five of these cost 33";
  for (const char* widget : {"Buttons/Cancel", "BuyBooster/Panel/Close", "Boosters/Hp", "Five"}) Press(widget);
  EXPECT_EQ(profile.Cash(), 2);
  // Of the five bought one is already picked for the battle, which leaves 4 on the button. The
  // next tap puts it back, and one more picks it again; that choice outlives closing the level.
  EXPECT_EQ(player.Text("Boosters/Hp"), "x4");
  Press("Boosters/Hp");
  EXPECT_EQ(player.Text("Boosters/Hp"), "x5");
  for (const char* widget : {"Boosters/Hp", "Level/Panel/Close", "Zone1/Page/Levels/Level1"}) Press(widget);
  EXPECT_TRUE(player.Shows("Boosters/Hp/Picked"));

  profile.SetGas(5);
  player.Tap("Start");
  ASSERT_TRUE(Wait(20, [] { return GameplayManager::IsRunning(); }));
  // The start takes the five gas and the one picked booster, and no more.
  EXPECT_EQ(profile.Gas(), 0);
  EXPECT_EQ(store.GetInt("n_play_campaign"), 1);
  EXPECT_EQ(profile.GetQuantityItem(EItem::HP_BOOSTER), 4);

  // Says which page to return to, so it comes before the battle is left. Both the level and the
  // map below it must be open again.
  GameManager::Instance->UpdatePageGameReturn(EUIReturnHome::PopupSelectMap);
  GameplayManager::Instance->BackScene();
  ASSERT_TRUE(Wait(10, [] { return FindOpen<UILevelMap>() && !GameManager::Instance->IsFading(); }));
  EXPECT_TRUE(FindOpen<UIProgressionMap>());
}

TEST_F(CampaignMap, TheWorksAnswersOnceInZone21) {
  Pass(200);
  GoHome();
  world.Frames(300);
  // The scene blocks the back key, so it must still be there for the taps that follow.
  player.Back();
  Press("First/Next");
  world.Frames(300);
  Press("Second/Next");
  EXPECT_FALSE(player.Shows("Cut Scene Z21"));
  // Arriving at home a second time finds the stored mark and shows nothing.
  GameManager::Instance->OpenHomeUI();
  world.Frames(120);
  EXPECT_FALSE(player.Shows("Cut Scene Z21"));
}

TEST_F(CampaignMap, TheSelectorEntersOnlyWhatIsUnlocked) {
  Pass(10);
  GoHome();
  WindowType::Find("UIZoneSelector")->sample();
  auto swipe = [this](float by) {
    world.Frames(30);
    player.Drag("Body/Zones", {by, 0});
    world.Frames(40);
  };
  // Ten levels open zone 2, where the selector starts. One swipe leads to zone 3, which is locked;
  // two swipes back lead to zone 1.
  swipe(-400);
  EXPECT_FALSE(player.Shows("Enter"));
  EXPECT_EQ(player.Text("Condition"), "Clear zone 2 to get here.");
  swipe(400);
  swipe(400);
  Press("Enter");
  EXPECT_EQ(Player::Instance->CurrentZone, 1);
}

TEST_F(CampaignMap, AMilestonePaysOnce) {
  Pass(5);
  GoHome();
  for (int visit = 0; visit < 2; ++visit) {
    WindowType::Find("UIZoneProgressReward")->sample();
    world.Frames(30);
    EXPECT_EQ(player.Text("Waves/Count"), "Level 6/10");
    EXPECT_EQ(PictureOf("Wave5/Picture"), "icons/wave_boss_passed");
    // Taps as long as the button is offered, twice at most. The second visit must still find 500
    // coins, so the milestone was paid once.
    for (int taps = 0; taps < 2 && player.Shows("Claim"); ++taps) Press("Claim");
    EXPECT_EQ(Player::Instance->Coin(), 500);
    Press("Milestones/Panel/Close");
  }
}

TEST_F(CampaignMap, TheCarouselBringsTheChosenCardForward) {
  GoHome();
  world.Copy(*world.Template("Campaign/Carousel"), &player.Find("Popups"));
  world.Frames(30);
  player.Drag("Carousel/Zones", {-500, 0});
  world.Frames(40);
  EXPECT_EQ(player.Text("Carousel/Name"), "2. Market Crossing");
  // The card that was dragged to the middle must be larger than the one it replaced.
  EXPECT_LT(player.Find("First/Card").transform.LocalScale().x, player.Find("Second/Card").transform.LocalScale().x);
}

}  // namespace

}  // namespace ZD
