// What holds for every boss of the content.
#include <set>

#include "engine/audio/mixer.h"
#include "engine/core/test_content.h"
#include "game/bosses/test_boss.h"

namespace ZD {
namespace {

// The boss is made in the constructor from the template that the test's parameter names, so each
// test body starts with it in place.
struct BossTemplates : engine::ContentTest, TestBoss {
  BossTemplates() { Make(Path()); }

  void DefeatAndEnd(EOrder order) {
    Defeat(order);
    ExpectCleanEnd();
  }
};

TEST_P(BossTemplates, PerformEachAttackOfEachPhase) {
  // Holds the attacks already tried. The possible ones are asked for again after each strike,
  // because they may change as the boss loses parts.
  std::set<int> seen;
  for (int strikes = 0; !HasFallen() && strikes < 500; ++strikes) {
    for (const int attack : boss->PossibleAttacks()) {
      if (!seen.insert(attack).second || HasFallen()) continue;
      // An attack under way gets up to 20 seconds to end, so that the next request doesn't run
      // into it.
      boss->GoDisable();
      RunUntil(world, 20, [this] { return !boss->IsAttacking; });
      Perform(attack);
      // Who is to attack may just be coming out, and some go on after the answer.
      for (int more = 0; more < 20 && !broughtForth && !HasFallen(); ++more) Perform(attack);
      EXPECT_TRUE(broughtForth) << "attack " << attack << " comes to nothing";
    }
    // Strikes only after the attacks possible now have been tried, so no phase is passed before
    // its attacks were seen.
    ASSERT_TRUE(Strike(EOrder::First, true));
    Wait(0.2f);
  }
  ExpectCleanEnd();
}

TEST_P(BossTemplates, HurtWhoStandsStillAndDontFollowHisWreck) {
  boss->GoActive();
  // The boss acts by its own will here, and has 40 seconds to hurt a vehicle that doesn't move.
  EXPECT_TRUE(RunUntil(world, 40, [this] { return Hurt() > 0; }));
  vehicle.TakeDamage(FULL);
  vehicle.transform.SetPosition({-10000, -10000});  // until it is revived
  Wait(10);
  for (const Enemy* enemy : world.FindAll<Enemy>())
    EXPECT_LT(enemy->transform.Position().Length(), 20) << enemy->object.Path();
}

// The battle puts a wreck far away, and may bring it back after a while.
TEST_P(BossTemplates, DontGoAfterAWreck) {
  for (const int attack : boss->PossibleAttacks()) {
    // Asks without waiting for the end, so that the vehicle is wrecked one second into the attack.
    Ask(attack);
    Wait(1);
    vehicle.SetCurrentHp(0);
    vehicle.transform.SetPosition({-10000, -10000});
    Wait(10);
    EXPECT_LT(boss->transform.Position().Length(), 30) << "attack " << attack;
    // Revived at the origin while the attack may still run: the second check catches a boss that
    // sets off late for the wreck's place.
    vehicle.SetCurrentHp(FULL);
    vehicle.transform.SetPosition({});
    RunUntil(world, 30, [this] { return !boss->IsAttacking; });
    EXPECT_LT(boss->transform.Position().Length(), 30) << "after attack " << attack;
  }
}

TEST_P(BossTemplates, FallFromTheFirstPartOn) { DefeatAndEnd(EOrder::First); }
TEST_P(BossTemplates, FallFromTheLastPartOn) { DefeatAndEnd(EOrder::Last); }
TEST_P(BossTemplates, FallInAnyOrder) { DefeatAndEnd(EOrder::Any); }

PLAY_CONTENT(BossTemplates, "templates/Bosses/", ".json");

struct Bosses : testing::Test, TestBoss {
  // `order`: in which its groups can be hit, the last one after so many have fallen.
  void SleepsAndFallsInStages(const char* path, const std::vector<int>& order, int beforeLast) {
    Make(path);
    // Nobody has woken the boss, so six seconds must pass without harm.
    Wait(6);
    EXPECT_EQ(Hurt(), 0) << "it sleeps";
    for (const int group : order) {
      EXPECT_TRUE(CanBeHit(group)) << group;
      // With the order {0, 2, 1} and `beforeLast` 2, group 1 must be closed after 0 and 1 falls
      // and open after 2. The bomber opens its last group after 3 falls, while group 3 still
      // stands.
      EXPECT_EQ(CanBeHit(order.back()), boss->PartDied() >= beforeLast) << group;
      EXPECT_FALSE(HasFallen());
      Fell(group);
    }
    EXPECT_EQ(boss->BossCurrentHp(), 0);
    EXPECT_TRUE(HasFallen());
  }
};

TEST_F(Bosses, TheBarnFallsFromDoorToRoof) { SleepsAndFallsInStages("Bosses/MinibossSoldierHouse", {0, 2, 1}, 2); }
TEST_F(Bosses, TheGunshipLosesItsCannonLast) { SleepsAndFallsInStages("Bosses/Boss_1_new", {0, 1, 2, 3}, 3); }
TEST_F(Bosses, TheBomberShowsItsLastGroupsLate) { SleepsAndFallsInStages("Bosses/Boss1", {0, 1, 2, 3, 4}, 3); }

TEST_F(Bosses, QuickVolleysAreHeardButDontRattle) {
  struct Gun {
    const char *boss, *sound;
    int group, times;  // in three seconds
  };
  for (const auto& [path, sound, group, times] : {Gun{"Bosses/Boss18", "sounds/enemy_weapons/flute", 3, 5},
                                                  {"Bosses/Miniboss18", "sounds/battle/rifle", 4, 8},
                                                  {"Bosses/Boss16", "sounds/enemies/clock_gun", 0, 2}}) {
    Make(path);
    int heard = 0;
    // Counts by exact name, so other sounds that are asked for meanwhile don't matter.
    world.Part<engine::Mixer>().Asked.Add(boss.Get(), [&](const std::string& asked) { heard += asked == sound; });
    boss->Attackers.at(group).Parts.at(0)->Attack();
    // Stopping at 2.9 seconds keeps a volley that is due at exactly 3 out of the count.
    Wait(2.9f);
    EXPECT_EQ(heard, times) << path;
    boss->object.Destroy();
  }
}

}  // namespace
}  // namespace ZD
