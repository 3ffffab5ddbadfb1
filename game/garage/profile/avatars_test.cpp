/*
 * Tests the avatar and frame tables, the quests that unlock them and the popup where they are
 * chosen. Most quest tests feed made-up battles to the controller through Play, which repeats the
 * order of a real battle: start, skill, saved win, count. One test plays through the game's own
 * victory to show that the hooks are connected, and the last runs the popup against a test server.
 */
#include "game/data/items/avatars.h"

#include <gtest/gtest.h>

#include "engine/render/picture.h"
#include "game/app/test_online.h"
#include "game/battle/gameplay_mode.h"
#include "game/battle_ui/test_battle.h"
#include "game/core/saved.h"
#include "game/data/rewards/package.h"
#include "game/garage/profile/avatar_info.h"
#include "game/garage/profile/avatar_quest_controller.h"
#include "game/garage/profile/frame_info.h"
#include "game/modes/campaign/map_controller.h"
#include "game/profile/test_player.h"

namespace ZD {
namespace {

using enum EModeCampaign;
using enum EConditionalQuestFrame;

AvatarQuestController& Quests() { return AvatarQuestController::Current(); }
FrameInfo& Frames() { return FrameInfo::Current(); }

// The player's current place is set first, because SaveSuccessMission is not told the level. A win
// is saved before the quests are checked, since they ask the map whether the level is completed.
void Play(const QuestBattle& battle, bool takesSkill = false) {
  Player& player = *Player::Instance;
  player.CurrentZone = battle.zone;
  player.CurrentLevel = battle.level;
  player.CurrentMode = battle.mode;
  Quests().CheckProgressQuestStartBattle(battle);
  if (takesSkill) Quests().UpdateProgressQuest(EAvatarQuestType::CompleteLevel_NoSkill, 1);
  if (battle.isWin) MapController::Current().SaveSuccessMission(0);
  Quests().CheckCompleteQuest(battle);
}

// Takes the battle by value, so the caller's level and result do not matter.
void WinZone(QuestBattle battle) {
  battle.isWin = true;
  for (battle.level = 1; battle.level <= 10; ++battle.level) Play(battle);
}

TEST(AvatarsAndFrames, EachHasItsPictureItsNameAndItsQuestInWords) {
  TestPlayer test;
  EXPECT_EQ(Tables::dataAvatarInfo->Total(), 24);
  for (const AvatarInfoData& avatar : Tables::dataAvatarInfo->items) {
    EXPECT_EQ(Helper::GetAvatarLocalNew(avatar.ID).Path(), "avatars/" + avatar.ID);
    // A brace left in a text would mean a placeholder that was not filled in.
    EXPECT_EQ((avatar.Name() + avatar.Desc()).find('{'), std::string::npos) << avatar.ID;
  }
  for (const FrameInfoData& frame : Tables::dataFrame->items) {
    EXPECT_EQ(Helper::GetFrameLocalNew(frame.ID).Path(), "frames/" + frame.ID);
    // The description of f1 is left out, as that frame is owned from the start.
    EXPECT_EQ((frame.Name() + (frame.ID == "f1" ? "" : frame.Desc())).find('{'), std::string::npos) << frame.ID;
  }
  EXPECT_EQ(Tables::dataAvatarInfo->GetInfo("a3")->Desc(), "Win level 1-6 on Easy with at least 90% HP left.");
}

// Each miss is a victory that fails on one point, such as 299 kills where 300 are asked for. For
// a7 both battles are equal, since the skill taken during the miss makes the difference. The hit
// for a3 includes a revival, which that quest allows.
TEST(AvatarQuests, ALevelMustBeWonInItsWay) {
  const struct {
    const char* avatar;
    QuestBattle miss, hit;
  } cases[] = {
      {"a1", {1, 3, NORMAL, true}, {1, 3, EASY, true}},
      {"a2", {1, 9, EASY, true, 299}, {1, 9, EASY, true, 300}},
      {"a3", {1, 6, EASY, true, 0, 0, 0, 0.89f}, {1, 6, EASY, true, 0, 0, 1, 0.9f}},
      {"a4", {1, 10, EASY, true, 0, 0, 1}, {1, 10, EASY, true}},
      {"a5", {2, 4, EASY, true, 0, 0, 0, 1, 181}, {2, 4, EASY, true, 0, 0, 0, 1, 180}},
      {"a7", {4, 2, EASY, true}, {4, 2, EASY, true}},
      {"a11", {7, 10, HARD, true, 0, 0, 1, 1}, {7, 10, HARD, true, 0, 0, 0, 0.5f}},
  };
  TestPlayer test;
  for (const auto& [avatar, miss, hit] : cases) {
    Play(miss, true);
    // The right battle, but lost, must not unlock the avatar either.
    QuestBattle lost = hit;
    lost.isWin = false;
    Play(lost);
    EXPECT_FALSE(Quests().IsUnlockAvatar(avatar)) << avatar;
    Play(hit);
    EXPECT_TRUE(Quests().IsUnlockAvatar(avatar) && Quests().IsAvatarNew(avatar)) << avatar;
  }
}

TEST(AvatarQuests, AZonesProgressOutlivesLossesAndRestarts) {
  TestPlayer test;
  auto saved = [] { return engine::Store::Current().GetText("PREF_AVATAR_QUEST_STATE_a8"); };
  // Both battles are lost. The coins of zone 2 count all the same and those of zone 3 do not, so
  // the total stays at 12000.
  Play({.zone = 2, .level = 1, .coins = 12000});
  Play({.zone = 3, .level = 1, .coins = 12000});
  EXPECT_EQ(saved(), R"({"quest_id":"a8","isComplete":false,"progress":"12000","isNew":false})");
  test.Load();
  // After the restart 12000 and 8000 make 20000. Another level and difficulty of the same zone
  // still add to the total.
  Play({.zone = 2, .level = 5, .mode = HARD, .coins = 8000});
  EXPECT_EQ(saved(), R"({"quest_id":"a8","isComplete":true,"progress":"","isNew":true})");

  for (int level = 1; level <= 9; ++level) Play({2, level, HARD, true});
  // Begins a battle in a level already won without a rescue and never ends it. The restart shows
  // that the reset was saved.
  Quests().CheckProgressQuestStartBattle({2, 4, HARD});
  test.Load();
  Play({2, 10, HARD, true});
  EXPECT_FALSE(Quests().IsUnlockAvatar("a10")) << "a battle that was left counts as a rescue";
  Play({2, 4, HARD, true});
  EXPECT_TRUE(Quests().IsUnlockAvatar("a10"));

  // Wins the zone without a rescue, so only the rescues are still open for a12.
  WinZone({.zone = 1, .hasPrisoners = true});
  // Level 1 has no prisoners and counts as it is; levels 2 to 8 have a rescue. Record 9 is still
  // missing, and the rescue in level 10 below fills it.
  for (int level = 1; level <= 8; ++level)
    Play({.zone = 1, .level = level, .hasPrisoners = level > 1, .isHelperPrisioner = level > 1});
  EXPECT_FALSE(Quests().IsUnlockAvatar("a12"));
  Play({.zone = 1, .level = 10, .hasPrisoners = true, .isHelperPrisioner = true});
  EXPECT_TRUE(Quests().IsUnlockAvatar("a12"));

  // Three times 0.49 is 1.47 for each level, which is too low a mean. Raising one share of level 1
  // to 1 gives 15.21 over ten levels, or 1.521, and that is enough.
  for (EModeCampaign mode : {EASY, NORMAL, HARD}) WinZone({.zone = 3, .mode = mode, .hpShare = 0.49f});
  EXPECT_FALSE(Quests().IsUnlockAvatar("a13"));
  Play({.zone = 3, .level = 1, .isWin = true, .hpShare = 1});
  EXPECT_TRUE(Quests().IsUnlockAvatar("a13"));
}

using AvatarsInBattle = TestBattle;

TEST_F(AvatarsInBattle, ARealVictoryUnlocksOne) {
  Begin("1-3");
  GameplayManager::Instance->mode->CompleteZone();
  // Waits, because the victory reaches the quests through the game's own course and not by a
  // direct call.
  EXPECT_TRUE(Wait(5, [] { return Quests().IsAvatarNew("a1"); }));
}

TEST(FrameQuests, SpendingAndTheBestTimeUnlockFramesAndRewardsDoToo) {
  TestPlayer test;
  EXPECT_EQ(Frames().TotalFrame(), 1);
  test.player.AddCoin(1'000'000, PlacementLog::Mail);
  // One coin short of a million spent. Receiving a million has unlocked nothing, so it is the
  // spending that counts.
  test.player.AddCoin(-999'999, PlacementLog::Shop_Coin);
  EXPECT_FALSE(Frames().HasNewFrame());
  test.player.AddCoin(-1, PlacementLog::Shop_Coin);
  EXPECT_TRUE(Frames().IsUnlock("f10") && Frames().IsNew("f10"));
  EXPECT_FALSE(Frames().IsNew("f1"));

  // The shorter second time must not replace the record of 599.
  for (int seconds : {599, 20}) Frames().UpdateQuest(Time_Survival, seconds, TypeUpdateQuest::ALL);
  EXPECT_EQ(Saved<int>("quest_frameTime_Survival").Get(), 599);

  Package::FromText("{FrameEvent_02:1}{AvatarEvent_03:1}").Receive(PlacementLog::Mail);
  test.Load();
  EXPECT_TRUE(Frames().IsNew("fe2"));
  // The default avatar and the one from the package. Unlike the frame, the avatar from a reward is
  // not marked as new.
  EXPECT_EQ(AvatarInfo::Current().TotalAvatarUnlock(), 2);
  EXPECT_FALSE(Quests().HasNewAvatar());
}

TEST(ProfilePopup, AChoiceIsWornOnceTheServerHasIt) {
  OnlineApp app;
  // A pack leaves no mark on its avatar, so the dot checked below comes from the frame.
  Quests().ReceiverAvatarPack("a2");
  Frames().UnlockNewFrameExchange("f3");
  app.world.Frames(30);
  EXPECT_TRUE(app.player.Shows("Player/Avatar/Dot/Badge"));
  app.player.Tap("Player/Avatar");
  app.world.Frames(40);
  bool isCelebrated = false;
  // Looks for the rays soon after the tap, then gives the answer time to arrive before it returns
  // the worn pair.
  auto save = [&](const char* cell) {
    app.player.Tap(cell);
    app.player.Tap("Save");
    app.world.Frames(10);
    isCelebrated = app.player.Shows("Panel/Rays");
    app.world.Frames(30);
    return Helper::ConvertAvatarToServer();
  };
  EXPECT_EQ(save("a1"), "a0|f1") << "it is locked";
  EXPECT_EQ(app.player.Text("Toast"), engine::Translate("avatar_is_locked"));
  EXPECT_FALSE(isCelebrated);
  EXPECT_EQ(app.player.Text("Description"), Tables::dataAvatarInfo->GetInfo("a1")->Desc());
  EXPECT_EQ(save("a2"), "a2|f1");
  EXPECT_TRUE(isCelebrated);
  // Chosen but not saved. The next request must still carry a2, the avatar that is worn.
  app.player.Tap("a0");
  app.player.Tap("Tabs/Frames");
  EXPECT_EQ(save("f3"), "a2|f3");
  EXPECT_FALSE(Frames().HasNewFrame());
  app.SetServerDown(true);
  // Without an answer from the server the old pair stays, though f1 is unlocked.
  EXPECT_EQ(save("f1"), "a2|f3");
}

}  // namespace
}  // namespace ZD
