// A fresh installation, played with one finger.
#include <gtest/gtest.h>

#include "game/home/tutorial/story/ui_conversation.h"
#include "game/home/tutorial/test_newcomer.h"
#include "game/ui/openers.h"

namespace ZD {
namespace {

// The framework makes a new fixture, and with it a new Newcomer, for each test. What has to
// outlive a start of the game is therefore tested with Restart inside one test.
struct FirstStart : testing::Test, Newcomer {};

TEST_F(FirstStart, LeadsThroughTheTutorialAndTheFirstLevels) {
  PlayTutorial();
  player.Tap("Reward/Cover/Beside");
  // MapTutorial::ShowPopup stops the time before it opens the reward, so a time scale that is
  // still 0 shows that the first tap closed nothing.
  EXPECT_EQ(engine::TimeScale(), 0) << "it can't be tapped away at once";
  world->Frames(100);
  player.Tap("Reward/Cover/Beside");
  WaitFor("Play");
  // These are the 1000 coins and 10 cash that MapTutorial::ShowPopup gives.
  EXPECT_EQ(Player::Instance->Coin(), 1000);
  EXPECT_EQ(Player::Instance->Cash(), 10);
  EXPECT_FALSE(TutorialController::Current().IsShowTutorials()) << "not over the policy's window";
  EXPECT_TRUE(Openers::IsShowTutorials()) << "and no event or offer opens over it either";
  Press("Agree");

  world->Frames(45);
  // The tap is expected to throw, because the guide lets the player reach only the widget it
  // points at.
  EXPECT_THROW(player.Tap("Body/Settings"), std::runtime_error);
  FollowTheGuide();
  Win();
  EXPECT_FALSE(player.Shows("Buttons/Next")) << "it would lead past the guided steps";
  GoHome();
  // The first win makes this 1 and the second makes it 2, which is checked again after the restart
  // below.
  EXPECT_EQ(Player::Instance->MaxUnlockedLevel, 1);
  FollowTheGuide();
  EXPECT_TRUE(Player::Instance->GetEquipmentWearing(0)) << "the gun that the first level gave";
  EXPECT_EQ(Player::Instance->talents.TotalTimesUpgrade(), 1);
  world->Frames(400);  // the talent is drawn
  CloseWindows();
  Press("Tabs/Battle");
  FollowTheGuide();
  EXPECT_EQ(Player::Instance->GetCurrentTank()->Level(), 2);
  CloseWindows();
  for (const char* widget : {"Play", "Zone1/Page/Levels/Level2", "Start"}) Press(widget);
  Win();
  EXPECT_TRUE(player.Shows("Buttons/Next"));
  GoHome();

  Restart();
  EXPECT_EQ(world->SceneName(), "MainUI");
  EXPECT_EQ(Player::Instance->MaxUnlockedLevel, 2);
  EXPECT_TRUE(TutorialController::Current().IsDoneStep(TutStep::UPGRADE_TANK));
}

TEST_F(FirstStart, BeginsAnewUntilTheGateIsPassedAndPaysOnce) {
  Land();
  // This start breaks off before the gift, so the tutorial is still due and PlayTutorial can run
  // from its beginning.
  Restart();
  PlayTutorial();
  Restart();
  EXPECT_EQ(world->SceneName(), "MainUI");
  // A gift paid at both starts would show 2000 here.
  EXPECT_EQ(Player::Instance->Coin(), 1000);

  Press("Agree");
  Press("Play");
  Press("Zone1/Page/Levels/Level1");
  // The game is left in the middle of opening the first level, and the guide has to pick up from
  // there.
  Restart();
  FollowTheGuide();
  Wait(20, GameplayManager::IsRunning, "the first level");
}

TEST_F(FirstStart, TheStoryTellsItselfAndABreakdownIsMended) {
  WaitFor("GuidePlay", 30);
  world->Pause(true);
  world->Pause(false);
  Press("Skip");
  WaitFor("Move/Hint");
  // Each round breaks the vehicle down and leaves the revival panel in another way, and all four
  // have to end with the same running game.
  for (const std::string how : {"waits", "taps", "goes back", "is called away"}) {
    // The comma operator deals the damage first and then returns whether the vehicle is down, so
    // the condition also causes what it waits for.
    Wait(20, [] { return Car().TakeDamage(1e6f, true), !Car().IsAlive(); });
    WaitFor("Revival/Panel");
    world->Frames(30);
    // The count has to read 4 in every round, so an earlier revival must not have used it up.
    EXPECT_EQ(player.Text("Heart/Count"), "4");
    EXPECT_EQ(engine::TimeScale(), 0);
    if (how == "taps") player.Tap("Revive");
    if (how == "goes back") player.Back();
    if (how == "is called away") world->Pause(true), world->Pause(false), Press("Panel/Resume");
    Wait(
        6, [] { return engine::TimeScale() == 1 && GameplayManager::IsRunning(); }, how);
    EXPECT_EQ(Car().CurrentHp(), 2000) << how;
  }
}

TEST_F(FirstStart, AConversationHoldsTheGameUntilItsLastLine) {
  UIConversation& talk = UIConversation::OfScene();
  // A name without a conversation must not stop the time, hence the 1 that is expected next.
  talk.StartConversation(1, "nothing");
  EXPECT_EQ(engine::TimeScale(), 1);
  Land();
  talk.StartConversation(1, "intro");
  // The speakers are checked in order, with the time held at 0 during both lines. Only the tap
  // after the second one lets it run again.
  for (const char* speaker : {"Baker", "Postmistress"}) {
    world->Frames(60);
    EXPECT_EQ(player.Text("Conversation/Safe/Name"), speaker);
    EXPECT_EQ(engine::TimeScale(), 0);
    player.Tap("Conversation/Next");
  }
  world->Frames(30);
  EXPECT_EQ(engine::TimeScale(), 1);

  DataContext().ShowThisContext();
  world->Frames(40);
  EXPECT_FALSE(player.Shows("Conversation")) << "one without lines closes at once";
}

}  // namespace

}  // namespace ZD
