/*
 * Plays through talent lessons on the real pages and checks the profile and the tank that result.
 * The fixture hands out exact coins and waits for the result window; the tests then press buttons
 * or call TalentUpgrade directly.
 */
#include "game/data/tables/talents.h"
#include "game/app/test_online.h"
#include "game/garage/talents/talent_upgrade.h"
#include "game/garage/talents/ui_random_talent_success.h"
#include "game/garage/test_garage.h"
#include "game/ui/home_pages.h"
#include "game/ui/openers.h"
#include "game/ui/ui_manager.h"

namespace ZD {
namespace {

using enum ETalentType;

struct Talents : TestGarage<OnlineApp> {
  Player& profile = *Player::Instance;

  // Adds up the table's prices for lessons 1 to count, so a player who starts with no coins and
  // takes them all ends at 0.
  void GiveLessons(int count) {
    for (int i = 1; i <= count; ++i)
      profile.AddCoin(static_cast<int>(Tables::costTalent->GetCost(i)->amount), PlacementLog::None);
  }
  void AwaitResult() {
    ASSERT_TRUE(Wait(3, FindOpen<UIRandomTalentSuccess>));
    world.Frames(30);
  }
};

TEST_F(Talents, LessonsFollowTheOrderUntilThePlayersLevelStopsThem) {
  const int open = Tables::costTalent->GetUnlockedUpgradeLevel(profile.Level());
  const float attack = profile.TotalAtk;
  Press("Tabs/Talents");
  // Without coins the button must answer with a notice, which has to be closed before going on.
  Press("Upgrade/Learn");
  EXPECT_TRUE(DismissNotice());
  GiveLessons(open);
  Press("Upgrade/Learn");
  EXPECT_THROW(player.Tap("Upgrade/Learn"), std::runtime_error) << "nothing can be touched during the roll";
  // The press above took the first lesson, so this loop takes open - 1 more: with open at 3 it
  // runs twice.
  for (int lesson = 1; lesson < open; ++lesson) {
    AwaitResult();
    Press("Again/Learn");
  }
  AwaitResult();
  EXPECT_TRUE(player.Shows("Again/Locked"));
  Back();
  Press("Talents/Glory");
  EXPECT_FALSE(player.Shows("Glory/Bubble"));
  Press("Talents/Power");
  EXPECT_EQ(player.Text("Power/Bubble/Text"), "Attack +3");

  Restart();
  // Checked after the profile is loaded again, so this proves that the lessons were saved.
  EXPECT_EQ(profile.talents.TotalTimesUpgrade(), open);
  EXPECT_EQ(profile.Coin(), 0);
  EXPECT_EQ(NextBattle().Damage(), attack + 3);
}

TEST_F(Talents, ARollThatIsCutShortKeepsTheLessonAndUnlocksTheScreen) {
  GiveLessons(1);
  Press("Tabs/Talents");
  // Tap and not Press, which would run 40 frames before the tab changes.
  player.Tap("Upgrade/Learn");
  Openers::BottomBarTabChanged(HomePage::BATTLE);
  world.Frames(60);
  EXPECT_TRUE(UIManager::Current()->allowBackKey);
  Press("Tabs/Talents");
  EXPECT_EQ(player.Text("Power/Level"), "1");
}

TEST_F(Talents, AllLessonsFillAllTalentsAndEachDoesItsPart) {
  EXPECT_FALSE(TalentUpgrade::Buy()) << "without coins";
  // Enough experience that the player's level doesn't lock a lesson before the table ends.
  profile.SetExp(1e9f);
  GiveLessons(Tables::costTalent->GetCostLength());
  while (TalentUpgrade::Buy()) continue;
  EXPECT_FALSE(TalentUpgrade::Next());
  EXPECT_FALSE(TalentUpgrade::IsWaiting());
  for (const auto& [type, level] : profile.talents.All()) EXPECT_EQ(level, Tables::talentConfig->MaxLevelTalent(type));

  auto value = [&](ETalentType type) {
    return Tables::talentConfig->GetValueTalent(type, profile.talents.GetLevelTalent(type));
  };
  const BaseTank& tank = NextBattle();
  EXPECT_FLOAT_EQ(tank.Damage(), profile.GetCurrentTank()->GetAtk() + value(Power));
  EXPECT_FLOAT_EQ(tank.HP(), profile.GetCurrentTank()->GetHp() + value(Strength));
  // Power and Strength add their value as it is, while Agile is a share of the base: 0.1 would
  // give 1.1 times the speed.
  EXPECT_FLOAT_EQ(tank.tankStats.AttackSpeed.Value(), BaseTank::BASE_ATTACK_SPEED * (1 + value(Agile)));
  EXPECT_FLOAT_EQ(tank.bulletStats.CritDamageRate.Value(), 0.03f + value(HeadShot));
  EXPECT_FLOAT_EQ(tank.tankStats.Evasion.Value(), value(Glory));
  EXPECT_FLOAT_EQ(tank.tankStats.TalentIncreaseValue_UseSkill_AddHp, value(Recover));
  EXPECT_FLOAT_EQ(tank.tankStats.ReduceDamage.ValuePercent(), value(IronBulwalk));
  EXPECT_FLOAT_EQ(tank.tankStats.SkillCaptainCooldown(), value(SkillCooldown));
}

}  // namespace
}  // namespace ZD
