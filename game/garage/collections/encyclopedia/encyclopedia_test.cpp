/*
 * Checks the encyclopedia from three sides: its table against the templates in the world, its
 * saved state through the controller and the store, and its windows through taps. Page finds an
 * entry by group and id, and Book answers what the player has seen, may claim or has claimed.
 * Battles feed the book when they are left, so the tests that fight go back home and wait for the
 * main window before they read a count or a mission.
 */
#include <gtest/gtest.h>

#include "game/app/trial.h"
#include "game/battle/hazards/test_small_battle.h"
#include "game/battle/maps/map.h"
#include "game/battle/maps/map_creator.h"
#include "game/battle/rewards/battle_rewards_campaign.h"
#include "game/battle_ui/ui_enemy_sub_effect_controller.h"
#include "game/battle_ui/ui_gameplay_manager.h"
#include "game/core/game_manager.h"
#include "game/core/server_session.h"
#include "game/garage/collections/encyclopedia/infor_enemy_controller.h"
#include "game/profile/player.h"
#include "game/profile/test_player.h"
#include "game/profile/user_info.h"
#include "game/ui/window.h"
#include "game/units/enemy.h"
#include "game/units/messages.h"

namespace ZD {
namespace {

using enum EInforTypeChoice;
using enum EClaimState;

// Ids count within their group, which is why an enemy and a boss can both be 0.
constexpr int RIFLEMAN = 0, BUNKER = 1, BUGGY = 2, SNIPER = 3, BARN = 0;

InforEnemyController& Book() { return InforEnemyController::Current(); }
const InforBase& Page(EInforTypeChoice group, int id) { return *Tables::dataInforEnemy->Infor(group, id); }
// A unit carries an id for each group; InforType tells which one counts.
int IdOf(const GameUnit& unit) {
  return unit.InforType == BOSS ? unit.idBoss : unit.InforType == OTHER ? unit.idOther : unit.idEnemy;
}

TEST(Encyclopedia, EveryPageHasItsTextsItsRewardsAndAFigureThatCarriesItsId) {
  TestApp app;
  for (EInforTypeChoice group : INFOR_GROUPS)
    for (const InforBase* page : Tables::dataInforEnemy->GetData(group)) {
      SCOPED_TRACE(page->Kind());
      EXPECT_FALSE(page->Name().empty() || page->Desc().empty());
      for (int step = 0; group != OTHER && step < INFOR_STEPS; ++step) EXPECT_TRUE(page->RewardClaim(step));
      if (group == ENEMY) EXPECT_EQ(Tables::dataInforEnemy->Enemy(page->id).quest.size(), 3u);
      // A page with a picture of its own needs no figure, so the checks below are skipped for it.
      if (page->iconImage) continue;
      const engine::Object* figure = app.world.Template(page->figure);
      ASSERT_TRUE(figure) << page->figure;
      const GameUnit* unit = figure->GetInChildren<GameUnit>(true);
      if (unit && group != OTHER) EXPECT_EQ(std::pair(unit->InforType, IdOf(*unit)), std::pair(group, page->id));
    }
}

TEST(Encyclopedia, ASnakesBitePoisons) {
  SmallBattle battle("a BeastSnake at (0,-3)");
  const engine::Object& icon = *UIGameplayManager::Instance->GetUIDebuff()->object.Children().front();
  ASSERT_TRUE(battle.Wait(30, [&] { return icon.IsActiveInScene(); }));
  // Moved 12 away, out of the snake's reach, with a second for bites already under way; damage
  // after that must come from the poison.
  battle.Put(battle.Place() + engine::Vec2{0, 12});
  battle.Pass(1);
  const float bitten = battle.Lost();
  battle.Pass(3);
  EXPECT_GT(battle.Lost(), bitten) << "it goes on hurting out of the snake's reach";
}

TEST(Encyclopedia, LoadingOpensWhatTheCampaignHasPassedAndMendsShortLists) {
  TestPlayer test;
  engine::Store& store = engine::Store::Current();
  // Each list is saved one entry long, as if made for fewer pages. Loading must keep that entry,
  // open the pages up to the level saved below and fill the rest with defaults.
  store.Set("PREF_INFOR_ENEMY_SEEN", "[true]");
  store.Set("PREF_INFOR_ENEMY_NOTI", "[false]");
  store.Set("PREF_INFOR_ENEMY_QUEST", R"(["7"])");
  UserInfo::SaveMaxLevel(4);
  test.Load();
  EXPECT_FALSE(Book().CheckNoti(Page(ENEMY, RIFLEMAN))) << "it was seen before";
  EXPECT_TRUE(Book().CheckNoti(Page(ENEMY, BUGGY)));
  EXPECT_FALSE(Book().IsSeen(Page(ENEMY, SNIPER)));
  EXPECT_TRUE(store.GetText("PREF_INFOR_ENEMY_SEEN").starts_with("[true,true,true,false,"));
  EXPECT_TRUE(store.GetText("PREF_INFOR_ENEMY_QUEST").starts_with(R"(["7","0",)"));
}

TEST(Encyclopedia, AStepIsClaimedOnceByTapsAndItsDotWaitsForOneMoreKill) {
  TestApp app;
  app.GoHome();
  const InforBase& bunker = Page(ENEMY, BUNKER);
  Book().AddInfor(bunker);
  // One kill short of the first step, so the opened page shows no dot until the 21st.
  Book().AddCounter(BUNKER, 20);
  WindowType::Find("UIPopupInforEnemy")->opener();
  app.world.Frames(40);
  app.player.Tap("Cell3");
  EXPECT_EQ(app.player.Text("Words/Name"), "???");
  app.player.Tap("Cell2");
  EXPECT_FALSE(Book().HasDot(bunker));
  Book().AddCounter(BUNKER, 1);
  EXPECT_TRUE(Book().CheckNotiBig(ENEMY));

  app.player.Tap("Words/Quest");
  app.world.Frames(40);
  const int coins = Player::Instance->Coin();
  app.player.Tap("Step1/Claim/Claim");
  // Step 0 was claimed by the tap and step 1 has not been reached, so both are refused and the
  // coins rise by 500 once.
  EXPECT_FALSE(Book().ClaimReward(bunker, 0));
  EXPECT_FALSE(Book().ClaimReward(bunker, 1));
  EXPECT_EQ(Player::Instance->Coin(), coins + 500);
  EXPECT_FALSE(Book().HasDot(bunker));
  EXPECT_TRUE(app.store.GetText("PREF_INFOR_ENEMY_CLAIM").starts_with("[[false,false,false],[true,false,false],"));
}

TEST(Encyclopedia, ATesterOpensPagesAndClosesThemAll) {
  TestApp app;
  app.GoHome();
  // Set before the window opens, so that the window already finds the role and offers its cheats.
  ServerSession::Current().UserRole = EUserRole::Tester;
  WindowType::Find("UIPopupInforEnemy")->opener();
  app.world.Frames(40);
  app.player.Tap("CheatBoss");
  EXPECT_TRUE(Book().IsSeen(Page(BOSS, BARN)));
  app.player.Tap("CheatReset");
  EXPECT_FALSE(Book().IsSeen(Page(BOSS, BARN)) || Book().IsSeen(Page(ENEMY, RIFLEMAN)) || Book().CheckAllNoti());
}

TEST(Encyclopedia, LinesOfTheMapAnnounceEachKindOnceAndKillsCountWhenTheBattleIsLeft) {
  SmallBattle battle("a New enemy 2 other 4 | b New at (0,4) enemy 3 enemy 2");
  battle.Drive(0, 3);
  battle.player.Tap("NewEnemy");
  battle.Pass(1);
  EXPECT_EQ(engine::TimeScale(), 0);
  EXPECT_EQ(battle.player.Text("Panel/Name"), "Buggy");
  battle.player.Tap("Page3");
  EXPECT_EQ(battle.player.Text("Panel/Name"), "Apple Thrower") << "has no page in the book";
  for (int swipe = 0; swipe < 3; ++swipe) battle.player.Drag("UI Popup New Infor Enemy/Panel", {200, 0}, 0.2f);
  EXPECT_EQ(battle.player.Text("Panel/Name"), "Buggy");
  // The last page is found by looking for the next button until there is none. It is the sniper's,
  // although the second line names enemy 2 after enemy 3: the buggy was announced before and gets
  // no second page.
  int last = 4;  // behind all soldiers whom the level introduces
  while (battle.player.Shows("Page" + std::to_string(last + 1))) ++last;
  battle.player.Tap("Page" + std::to_string(last));
  EXPECT_EQ(battle.player.Text("Panel/Name"), "Sniper");
  battle.world.Pause(true);
  battle.world.Pause(false);
  battle.Pass(1);
  EXPECT_FALSE(battle.player.Shows("GiveUp")) << "the battle would go on behind the page";
  battle.player.Back();
  battle.Drive(180, 3);
  EXPECT_FALSE(battle.player.Shows("NewEnemy"));

  // The deaths are sent without a fight. The twin counts as a buggy, the flyer and the barrel do
  // not, which makes 2.
  for (const char* kind : {"Enemies/Buggy", "Enemies/BuggyTwin", "Enemies/FlyerMissile", "Hazards/Barrel"})
    Messages::UnitDie.Send(battle.world.Copy(*battle.world.Template(kind), {0, 60}).Need<GameUnit>());
  UIGameplayManager::Instance->BackToHome();
  ASSERT_TRUE(battle.Reach("MainUI", 5));
  EXPECT_EQ(Book().EnemyQuest(BUGGY), 2);
}

struct BossFight {
  int seconds, revivals;
  float hpShare;
  EModeCampaign mode;
  std::array<EClaimState, 3> missions;
};

TEST(Encyclopedia, ABossFightIsJudgedOnTheEasyDifficulty) {
  // The second fight, slower and with less health left, misses the first and third missions yet
  // keeps the second, so they are judged apart. One revival costs the second and third even at
  // full health, and on HARD none counts.
  for (const BossFight& fight : {BossFight{180, 0, 0.7f, EModeCampaign::EASY, {Avaiable, Avaiable, Avaiable}},
                                 {181, 0, 0.6f, EModeCampaign::EASY, {Unavaiable, Avaiable, Unavaiable}},
                                 {100, 1, 1, EModeCampaign::EASY, {Avaiable, Unavaiable, Unavaiable}},
                                 {100, 0, 1, EModeCampaign::HARD, {Unavaiable, Unavaiable, Unavaiable}}}) {
    TestApp app;
    Trial{.zone = 1, .level = 5, .difficulty = fight.mode}.Start();
    ASSERT_TRUE(app.Wait(30, [] { return GameplayManager::IsRunning(); }));
    GameManager::Instance->TotalSecond_SessionBattle = fight.seconds;
    BattleRewards_Campaign::Instance->revivalCount = fight.revivals;
    SmallBattle::Tank().SetHP(1000);
    // Rounded up so that 0.7f of 1000 cannot end a little below 700 and miss the limit.
    SmallBattle::Tank().SetCurrentHp(std::ceil(SmallBattle::Tank().HP() * fight.hpShare));
    // Fires what the boss's death would set off, without a fight; time, revivals and health must
    // be set before it.
    MapCreator::Instance->currentMap->conditionals.at(0)->ExcuteEventOnDie();
    UIGameplayManager::Instance->BackToHome();
    ASSERT_TRUE(app.Reach("MainUI", 5));
    for (int i = 0; i < INFOR_STEPS; ++i)
      EXPECT_EQ(Book().State(Page(BOSS, BARN), i), fight.missions[i]) << fight.seconds;
  }
}

}  // namespace
}  // namespace ZD
