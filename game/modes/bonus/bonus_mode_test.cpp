/*
 * Plays the bonus level with its settings overridden and checks its counts, its countdown and its
 * late gate. Start runs a campaign battle first, lays the level over it and gathers the seconds
 * that it tells; Gate then picks a spawner by IsSpecial.
 */
#include "game/modes/bonus/bonus_mode.h"

#include "game/app/test_app.h"
#include "game/app/trial.h"
#include "game/battle/gameplay_manager.h"
#include "game/enemy/kinds/critters.h"
#include "game/modes/survival/house_spawn_survival.h"
#include "game/modes/survival/survival_spawner.h"

namespace ZD {
namespace {

struct BonusLevel : testing::Test, TestApp {
  // No mode leads there: it is laid over a level of the campaign.
  BonusMode& Start(const std::string& settings) {
    Trial{}.Start();
    Wait(15, [] { return GameplayManager::IsRunning(); });
    world.DefineTemplate(
        "Own", R"({ "extends": "Maps/MapBonus/bonus_level", "components": { "BonusMode": )" + settings + "}}");
    BonusMode& mode = world.Copy(*world.Template("Own"), {50, 0}).Need<BonusMode>();
    // Added before the first frames run, or the countdown's first value would be missed.
    mode.WaveBonusUpdate.Add(&mode, [this](float left) { seconds.push_back(left); });
    world.Frames(2);
    return mode;
  }
  BonusLevelSpawner& Gate(bool isSpecial) {
    const auto all = world.FindAll<BonusLevelSpawner>();
    return **std::ranges::find(all, isSpecial, &BonusLevelSpawner::IsSpecial);
  }
  std::vector<float> seconds;
};

TEST_F(BonusLevel, CountsItsEnemiesAndItsSecondsAndCallsTheLateGateOnce) {
  BonusMode& mode = Start(R"({ "timeCounter": 3 })");
  int lateStarts = 0, told = 0;
  Gate(true).OnStart.Add(&mode, [&] { ++lateStarts; });
  mode.OnNumEnemiesKilled.Add(&mode, [&](int64_t) { ++told; });
  for (int sent = 1; sent <= 4; ++sent) {
    Enemy& enemy = Gate(false).object.Need<HouseSpawnSurvival>().SpanwEnemy(
        world.Template("Survival/Enemies/Knife")->Need<Enemy>());
    // The late gate opens with the third enemy, and the fourth doesn't open it again.
    EXPECT_EQ(lateStarts, sent >= 3);
    world.Frames(70);
    // This goes through KilledEnemy, which counts without telling: hence five killed and only four
    // told.
    if (sent == 4) Messages::CritterHit.Send(enemy);
    enemy.TakeDamage(1e9f);
  }
  EXPECT_EQ(mode.EnemiesKilled(), 5);
  EXPECT_EQ(told, 4);
  EXPECT_EQ(seconds, (std::vector<float>{2, 1, 0}));
}

TEST_F(BonusLevel, WaitsForGoUnlessItStartsByItself) {
  BonusMode& mode = Start(R"({ "AutoStart": false })");
  EXPECT_TRUE(seconds.empty());
  // With no time left, Go wakes the gates but the countdown raises nothing.
  mode.InitTimeCounter(0);
  mode.Go();
  EXPECT_TRUE(Gate(false).IsActive() && seconds.empty());
}

}  // namespace
}  // namespace ZD
