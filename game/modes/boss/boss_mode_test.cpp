// Boss mode as players meet it, against the real server; and its arenas, with the robot.
#include "engine/physics/collider.h"
#include "engine/ui/button.h"
#include "game/app/trial.h"
#include "game/battle/gameplay_manager.h"
#include "game/battle/maps/map.h"
#include "game/battle/maps/map_creator.h"
#include "game/battle/robot/robot_player.h"
#include "game/battle/test_idle.h"
#include "game/battle_ui/ui_pause_game.h"
#include "game/bosses/boss_frame.h"
#include "game/modes/boss/boss_missions.h"
#include "game/modes/boss/boss_stages.h"
#include "game/modes/boss/event_boss_fight.h"
#include "game/modes/boss/map_mode_boss.h"
#include "game/modes/boss/mode_boss_controller.h"
#include "game/modes/boss/popup_progress_mode_boss.h"
#include "game/modes/boss/ui_level_select_map_boss.h"
#include "game/modes/ranking/test_ranked.h"
#include "game/online/name/ui_change_name.h"
#include "game/profile/quests/daily_quest_manager.h"
#include "game/services/test_services.h"
#include "game/ui/dialog/ui_notify.h"
#include "game/ui/ui_manager.h"
#include "game/ui/window.h"
#include "game/units/enemy.h"
#include "game/vehicle/base_tank.h"

namespace ZD {
namespace {

using engine::TimeSpan;

ModeBossController& Mode() { return ModeBossController::Current(); }
BaseTank& Tank() { return *GameplayManager::Instance->CurrenTank(); }

// Each test begins on the map of stages, with zones 1 and 4 completed and the mode opened from its
// card.
struct BossMode : testing::Test, RankedApp {
  BossMode() {
    Pass(1);
    for (int zone : {1, 4}) CompleteZone(zone);
    Tap("Tabs/Modes");
    Tap("BossMode/Play");
  }
  void Land() {
    ASSERT_TRUE(Wait(15, [] { return GameplayManager::IsRunning(); }));
    // The tank can neither fall nor shoot, so the battle ends only when the test wants it to.
    Tank().SetImmortaling(true);
    Tank().SetCanShoot(false);
  }
  void Fight() {
    Tap("Stage1/Medal");
    player.Tap("Fight");
    Land();
  }
  // Reports every boss as dead without a shot, which makes the time of the win the test's own
  // choice.
  void WinAfter(double seconds) {
    Pass(seconds);
    for (const auto& boss : MapModeBoss::Instance->GetAllBoss()) boss->OnUnitDie.Raise(*boss);
  }
  std::string Notice() {
    // The text has to be read before Back closes the notice; it is empty if there is none.
    const std::string text = FindOpen<UINotify>() ? player.Text("Panel/Text") : "";
    player.Back();
    Pass(1);
    return text;
  }
};

TEST_F(BossMode, FromTheCardToTheRankingAndTheNextStage) {
  const int coins = Player::Instance->Coin(), cash = Player::Instance->Cash();
  Fight();
  // The play is taken when the battle starts, whatever its end.
  EXPECT_EQ(Mode().GetCounterPlayFree(), 1);
  WinAfter(70);
  Wreck();  // too late
  Pass(1);
  EXPECT_EQ(Mode().GetMaxUnlockLevel(), 2) << "a game killed before the end's window loses the win";
  EXPECT_EQ(DailyQuestManager::QuestState(EDailyQuestId::PLAY_ROUND_MODE_BOSS_1), EClaimState::Avaiable);
  Pass(5);
  const std::string clock = player.Text("BossMode/Clock");  // whole seconds, by a beat that began before the fight
  EXPECT_TRUE(clock == "01:10" || clock == "01:11") << clock;
  // The time that is ranked is kept in milliseconds, finer than the clock on the screen.
  EXPECT_NEAR(Mode().GetBestMiliSeconds(1), 70000, 50);
  EXPECT_GT(Player::Instance->Coin(), coins);
  // Cash hangs on a faster win: the next test wins after 2 seconds and gets 20.
  EXPECT_EQ(Player::Instance->Cash(), cash);
  // 70 seconds are within the 2 minutes of the second mission but too slow for the third, and the
  // save must say just that.
  EXPECT_NE(store.GetText("PREF_INFO_MODE_BOSS_STAGE_1").find("[true,true,false]"), std::string::npos);
  GoHomeBy("Buttons/Next");

  EXPECT_EQ(player.Text("Header/Title"), "Boss 2");
  player.Back();
  Pass(1);
  // Another player enters 9 seconds for the same boss. The shorter time leads, so 70 seconds come
  // second.
  server.Run("await (await server.player()).ask('UPDATE_BOSS_SCORE', { BossIndex: 1, Score: 9000 })");
  Tap("Stage1/Card/Rank");
  EXPECT_EQ(Mode().UserRanking.YourScore.RankNumber, 2);
  // The digits after the first decimal are left open, as the measured time may be some
  // milliseconds off.
  EXPECT_TRUE(player.Text("Own/Score").starts_with("1 min 10.0"));
  const std::string other = Mode().UserRanking.TopUser.at(0).PlayerData->DisplayName;
  EXPECT_TRUE(other.starts_with("Guest")) << other;
}

TEST_F(BossMode, WithoutAServerAWinWaitsForARetryAndPaysOnce) {
  const int cash = Player::Instance->Cash();
  Fight();
  // Goes down only after landing, so the battle itself starts as usual and just the sending fails.
  SetServerDown(true);
  WinAfter(2);
  Pass(6);
  ASSERT_TRUE(FindOpen<UINotify>());
  // Nothing is unlocked until the server has taken the win.
  EXPECT_EQ(Mode().GetMaxUnlockLevel(), 1);
  SetServerDown(false);
  engine::Button& retry = player.Find("Buttons/Ok").Need<engine::Button>();
  // Two clicks in the same frame must still pay the 20 cash once.
  retry.OnClick.Raise();
  retry.OnClick.Raise();
  Pass(1);
  EXPECT_EQ(Player::Instance->Cash(), cash + 20);
  EXPECT_EQ(Mode().GetMaxUnlockLevel(), 2);

  const float best = Mode().GetBestMiliSeconds(1);
  // A slower time isn't worth sending. A faster one is counted, but pays nothing for missions that
  // are passed already.
  EXPECT_FALSE(Mode().CanSendRequestTopScore(1, best + 1));
  EXPECT_TRUE(Mode().CountWin({1, 1, best - 1}).empty());
  // Unlocking a lower stage must not take back a higher one.
  Mode().SetUnlockLevel(1);
  EXPECT_TRUE(Mode().IsPassMissionStage(1) && Mode().GetMaxUnlockLevel() == 2);
}

TEST_F(BossMode, TheBackKeyWaitsUntilAWinIsSent) {
  Fight();
  WinAfter(2);
  // Presses the key at each turn of the wait. Presses that come too early must do nothing, so home
  // is reached only with the win counted.
  ASSERT_TRUE(Wait(10, [&] { return player.Back(), world.SceneName() == "MainUI"; }));
  EXPECT_EQ(Mode().GetMaxUnlockLevel(), 2);
}

TEST_F(BossMode, EachCardAsksTheNamelessForAName) {
  player.Back();
  Pass(1);
  for (int zone : {2, 7}) CompleteZone(zone);
  store.Set("TURN_CHANGE_NAME", 0);
  const int gas = Player::Instance->Gas();
  for (const char* card : {"Survival/Play", "BossMode/Play", "Escort/Play"}) {
    Click(card);
    EXPECT_TRUE(FindOpen<UIChangeName>()) << card;
    // Just one window: the request for a name comes instead of the card's own, not on top of it.
    EXPECT_EQ(UIManager::Current()->OpenPopups().size(), 1u) << card;
    player.Back();
    Pass(1);
  }
  // A card that stops to ask for a name must not have charged for a battle.
  EXPECT_EQ(Player::Instance->Gas(), gas);
}

TEST_F(BossMode, ThreeFreePlaysThenThreeByVideoUntilMidnight) {
  TestServices device;
  // Uses up the free plays without fighting; further calls count as plays by video.
  for (int i = 0; i < 3; ++i) Mode().SetCounterPlayBossMode();
  Tap("Stage1/Medal");
  EXPECT_EQ(player.Text("Plays"), "By video 0/3");
  Tap("Panel/Video");
  Tap("Buttons/Ok");
  device.WatchAd();
  Land();
  EXPECT_EQ(Mode().GetCounterPlayByAds(), 1);
  // One by video and four more would make five, but the counter stops at 3.
  for (int i = 0; i < 4; ++i) Mode().SetCounterPlayBossMode();
  EXPECT_EQ(Mode().GetCounterPlayByAds(), 3);
  Tap("Pause");
  // Giving up from the pause leads to the same end window as a loss, and passes no mission.
  FindOpen<UIPauseGame>()->BackScene();
  Pass(3);
  GoHomeBy("Buttons/Replay");
  EXPECT_TRUE(player.Shows("Panel/Over"));
  EXPECT_FALSE(Mode().IsPassMission(1, 0));
  // Over midnight the plays come back, and the window that is already open has to notice by
  // itself.
  Skip(TimeSpan(0, 12, 1));
  Pass(2);
  EXPECT_TRUE(player.Shows("Panel/Fight"));
}

TEST_F(BossMode, TheMapSaysWhyAStageIsClosedAndShowsRewards) {
  auto& map = *FindOpen<PopupProgressModeBoss>();
  // The same chest opens the bubble, closes it and opens it again.
  for (bool shows : {true, false, true}) {
    Tap("Stage1/Card/First/Chest", 0.1);
    EXPECT_EQ(map.IsActiveToolTip(), shows);
  }
  Tap("Stage2/Medal");
  EXPECT_FALSE(map.IsActiveToolTip());
  EXPECT_EQ(Notice(), "Beat boss 1 first.");
  // Now the bosses before it no longer stand in the way, and the campaign's condition is what
  // remains.
  Mode().SetUnlockLevel(3);
  Tap("Stage3/Medal");
  EXPECT_EQ(Notice(), "First win level 5 of zone 2 on Easy.");

  auto& block = world.Copy(*world.Template("BossMode/MissionBlock"), &map.object);
  // Only the second mission is passed, so the block for index 1 must show its passed look and a
  // tick on its single reward.
  Mode().SetMission(1, {false, true, false});
  block.Need<UITitleMissionModeBoss>().Init(1, 1);
  EXPECT_EQ(player.Text("Passed/Text"), "Win within 2 min");
  EXPECT_TRUE(player.Shows("Rewards/First/Tick") && !player.Shows("Rewards/Second"));
  // The limit belongs to the mission: 120 seconds still pass for 2 minutes, 121 don't.
  EXPECT_TRUE(Tables::dataConfigModeBoss->IsCompleteMission(52, 1, 120));
  EXPECT_FALSE(Tables::dataConfigModeBoss->IsCompleteMission(52, 1, 121));
}

TEST_F(BossMode, AStageWithoutAMapCostsNothing) {
  // Looks for the first stage without a map; when all have one, there is nothing to test.
  int stage = 1;
  while (stage <= ModeBossController::MAX_LEVEL_BOSS && Mode().HasMap(stage)) ++stage;
  if (stage > ModeBossController::MAX_LEVEL_BOSS) return;
  Open<UILevelSelectMapBoss>(stage);
  Pass(1);
  Tap("Fight");
  EXPECT_TRUE(Notice().starts_with("This boss is still in the post"));
  // Neither a free play nor a try at the stage may be counted for a battle that can't start.
  EXPECT_EQ(Mode().GetCounterPlayFree() + Mode().GetCounterPlayLevel(stage), 0);
}

TEST_F(BossMode, TheEventsBossPaysItsItemsOnALossTooAndTakesNoPlay) {
  EventBossFight& fight = EventBossFight::Current();
  fight.ZoneConfig = 1;
  GameManager::Instance->CurrentModeGameplay = EModeGamePlay::EVENT_BOSS;
  GameManager::Instance->PlayBattle();
  Land();
  // Earned before the wreck, so the window after the loss has to show these seven.
  fight.Earn(7);
  Pass(2);
  EXPECT_TRUE(MapModeEventBoss::Instance->GetAllBoss().at(0)->IsRunning());
  Wreck();
  Pass(3);
  EXPECT_EQ(player.Text("Earned/Count"), "x7");
  EXPECT_EQ(Mode().GetCounterPlayFree(), 0);
  GoHomeBy("Buttons/Replay");
}

TEST(BossArena, WhoFallsTogetherWithABossThatBurnsHasWon) {
  TestApp app;
  // Started directly, without Land, so the tank can be destroyed here.
  Trial{.zone = 25, .level = 10, .mode = EModeGamePlay::MODE_BOSS, .stage = 50}.Start();
  ASSERT_TRUE(app.Wait(15, [] { return GameplayManager::IsRunning(); }));
  // The cast holds only while the first boss of stage 50 is a BossFrame.
  static_cast<BossFrame&>(*MapModeBoss::Instance->GetAllBoss().at(0)).SetPartDied(100);
  app.world.Frames(6);
  ASSERT_FALSE(GameplayManager::Instance->IsEndGame()) << "he still crashes";
  // The tank falls while the boss is still crashing and the battle is open; the boss's death must
  // decide it.
  Tank().TakeDamage(1e9f, false);
  app.world.Frames(30);
  EXPECT_EQ(GameplayManager::Instance->State(), GameState::Win);
}

struct BossStages : testing::TestWithParam<int>, TestApp {};
// The end of Range isn't included, hence the 1 that is added.
INSTANTIATE_TEST_SUITE_P(, BossStages, testing::Range(1, ModeBossController::MAX_LEVEL_BOSS + 1));

TEST_P(BossStages, TheRobotFindsTheBossAloneAndBeatsIt) {
  const int stage = GetParam();
  if (!ModeBossController::HasMap(stage)) return;
  // The robot comes five zones ahead of the stage's place in the campaign, but no further than 26:
  // zone 3 gives 8, and zone 22 gives 26 instead of 27.
  const int zone = std::min(DataConfigModeBoss::ConvertZoneInCampaign(stage) + 5, 26);
  Trial{.zone = zone, .level = 10, .mode = EModeGamePlay::MODE_BOSS, .stage = stage}.Start();
  ASSERT_TRUE(Wait(15, [] { return GameplayManager::IsRunning(); }));
  EXPECT_TRUE(HurtsWhoStandsStill(world));
  RobotPlayer robot;
  Wait(240, [&] {
    robot.Play();
    // Mended at every turn: the test asks whether the boss can be beaten, not whether the robot
    // survives him.
    Trial::MendVehicle();
    return GameplayManager::Instance->IsEndGame();
  });
  EXPECT_EQ(GameplayManager::Instance->State(), GameState::Win);
  // Five units below the boss's camera area. An enemy that is running further down would meet the
  // player before the boss does.
  const float gate = MapCreator::Instance->currentMap->camBattleBoss->Bounds().min.y - 5;
  for (const Enemy* one : world.FindAll<Enemy>())
    EXPECT_FALSE(one->IsRunning() && one->transform.Position().y < gate)
        << one->object.Path() << " is on the way there";
}

}  // namespace
}  // namespace ZD
