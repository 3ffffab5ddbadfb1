/*
 * Checks the boss frames on a small boss built here: how attacks are chosen, how long they take,
 * when the one who asked is answered, and what stops or disappears when groups fall. Its four
 * groups have skills of one second each, so the expected times follow from the lead-in, Loops,
 * Rate and rest. Tests build a boss, ask it to attack, fell groups, and then read the chosen index
 * and the counters of the skills.
 */
#include <set>

#include "game/bosses/all_at_once_boss.h"
#include "game/bosses/resting_miniboss.h"
#include "game/bosses/skill_boss.h"
#include "game/bosses/test_boss.h"
#include "game/bosses/timed_boss.h"
#include "game/core/pool/spawn.h"
#include "game/enemy/ai/base_skill_action.h"
#include "game/enemy/zones/kill_zone.h"

namespace ZD {
namespace {

// Takes a second, and says so.
struct TestSkill : BaseSkillAction {
  int plays = 0;
  bool warns = false;
  void Play() override {
    // Counted at the start, so a play that is cut short counts too.
    ++plays;
    Run(Last());
  }
  void Warning(bool show) override { warns = show; }
  engine::Routine Last() {
    co_await engine::Seconds(1);
    ReportDone();
  }
};
// The template made by `Build` names this class, so it has to be registered.
const engine::Registered<TestSkill> registeredSkill;

struct TestShapes : TimedBoss {
  engine::Routine Perform(int attack) override {
    if (attack == 0) return FireGroup(0, 1, {.stoppable = true});
    if (attack == 1) return FirePulses(1);
    if (attack == 2) return FireInTurn({0, 1});
    return GoTo({});  // it has no mover
  }
};
const engine::Registered<TestShapes> registeredShapes;

struct TestParade : Boss18 {};
const engine::Registered<TestParade> registeredParade;
struct TestRopes : Miniboss18 {};
const engine::Registered<TestRopes> registeredRopes;

struct BossFrames : testing::Test, TestBoss {
  // Four groups of one part, with two volleys half a second apart and a second of rest.
  template <class Kind>
  Kind& Build(const std::string& more = "") {
    std::string groups, parts;
    for (const std::string name : {"A", "B", "C", "D"}) {
      groups += std::string(groups.empty() ? "" : ",") + R"({ "Loops": 2, "Rate": 0.5, "Parts": ["@)" + name + "\"] }";
      parts += '"' + name + R"(": { "components": { "BossPart": {}, "TestSkill": {}, "CircleCollider": {} } },)";
    }
    // `more` is pasted before the fixed fields, so it must be empty or end with a comma. Each part
    // brings its own comma, since Body follows them.
    world.DefineTemplate("Test", R"({ "components": { ")" + std::string(engine::ClassName<Kind>()) + R"(": { )" + more +
                                     R"("bossStats": "bosses/gunship", "KillZone": "@Body", "Attackers": [)" + groups +
                                     R"(] } }, "children": {)" + parts + R"("Body": { "use": "Zones/KillZone" } } })");
    return Make<Kind>("Test");
  }
  // The cast is unchecked; it holds because `Build` gives each part a TestSkill.
  TestSkill& Skill(int group) { return static_cast<TestSkill&>(*boss->Attackers[group].Parts[0]->Skill); }
  std::vector<int> Choices(int count) {
    std::vector<int> chosen;
    while (count-- > 0) {
      Perform();
      chosen.push_back(boss->AttackIndex);
    }
    return chosen;
  }
};

TEST_F(BossFrames, NoAttackComesTwiceWhileThereIsAnother) {
  Build<TimedBoss>();
  EXPECT_EQ(boss->KillZone->damage, boss->Damage);
  const std::vector<int> chosen = Choices(30);
  // Reaching the end means that no two neighbours are equal; the set of four shows that each group
  // had its turn.
  EXPECT_EQ(std::ranges::adjacent_find(chosen), chosen.end());
  EXPECT_EQ(std::set(chosen.begin(), chosen.end()).size(), 4u);
  // Only group 1 is left now, so it may repeat.
  for (int group : {0, 2, 3}) Fell(group);
  EXPECT_EQ(Choices(3), (std::vector{1, 1, 1}));
}

TEST_F(BossFrames, AllListedGroupsStartAtOnceAndAllStopAtTheEnd) {
  Build<TestParade>(R"("attackSkillIndex": [2, 3],)");
  // One second for two skills of a second each shows that they start together; in turn they would
  // take two.
  EXPECT_NEAR(Perform(), 1, 0.05f);
  EXPECT_EQ((std::vector{Skill(0).plays, Skill(2).plays, Skill(3).plays}), (std::vector{0, 1, 1}));
  Wait(1);
  Ask();
  // A skill that still ran would report within the two seconds below and set this again.
  boss->attackDone = false;
  Fell(0);
  EXPECT_EQ(deaths, 1);
  Wait(2);
  EXPECT_FALSE(boss->attackDone) << "no skill went on";
}

TEST_F(BossFrames, AnIndependentGroupJoinsEveryFifthAttackOfTheSecondPhase) {
  auto& ropes = Build<TestRopes>(R"("NumSkill": 4, "SkillIndependence": 3, "ConfigHPPercent": 1,)");
  Choices(1);
  Fell(0);
  // Group 3 is never the chosen one, yet its skill plays twice in ten attacks, at every fifth.
  EXPECT_EQ(std::ranges::count(Choices(10), 3), 0);
  EXPECT_EQ(Skill(3).plays, 2);
  // Only group 0 is within NumSkill now, and it has fallen, so the attack must end in no time.
  ropes.NumSkill = 1;
  ropes.SkillIndependence = 0;
  EXPECT_EQ(Perform(), 0) << "nothing is left to pick";
}

TEST_F(BossFrames, AttacksTakeTheirTimeUnlessTheirGroupFalls) {
  Build<TestShapes>();
  // A lead-in of 1, two volleys of 0.5 and a rest of 1 make 3. Pulses go without the lead-in and
  // take 2, and two groups in turn take 2 * 2 = 4.
  EXPECT_NEAR(Perform(0), 3, 0.05f);
  EXPECT_NEAR(Perform(1), 2, 0.1f);
  EXPECT_FALSE(Skill(1).warns);
  EXPECT_NEAR(Perform(2), 4, 0.05f);
  // Two volleys from the first attack and two from the third.
  EXPECT_EQ(Skill(0).plays, 4);
  Fell(0);
  EXPECT_NEAR(Perform(0), 1, 0.05f) << "it finds out after its lead-in";
  EXPECT_NEAR(Perform(2), 2, 0.05f) << "a fallen group is passed over";
}

TEST_F(BossFrames, TheTreeIsAnsweredOnceWhateverEndsAnAttack) {
  const std::pair<const char*, std::function<void()>> endings[] = {
      {"stopped", [this] { boss->StopAttack(); }},
      {"without its routines", [this] { boss->StopRoutines(); }},
      {"switched off", [this] { boss->object.SetActive(false); }},
      {"destroyed", [this] { boss->object.Destroy(); }},
      {"fallen", [this] { boss->SetPartDied(4); }},
  };
  Build<TestShapes>();
  for (const auto& [name, end] : endings) {
    SCOPED_TRACE(name);
    Make("Test");
    const auto answers = Ask(0);
    // The lead-in ends at 1 second and the second volley is due at 1.5, so an end at 1.2 must
    // leave the skill with a single play.
    Wait(1.2f);
    EXPECT_TRUE(boss->IsAttacking);
    end();
    Wait(0.4f);
    EXPECT_EQ(*answers, 1);
    // Long enough for the whole attack to have run out, so a late second answer would show.
    Wait(4);
    EXPECT_EQ(*answers, 1);
    // One of the endings destroys the boss, which leaves this reference empty.
    if (boss) EXPECT_TRUE(!boss->IsAttacking && Skill(0).plays == 1);
  }
  EXPECT_EQ(*Ask(0), 1) << "a dead one answers at once";

  // Attack 3 moves a boss that has no mover. The failure must be complained about, and still be
  // answered.
  const engine::Complaints complaints;
  Make("Test");
  EXPECT_EQ(*Ask(3), 1) << "also one that fails";
  EXPECT_NE(complaints.text, "");
}

TEST_F(BossFrames, SkillsAreDrawnByPhaseAndAwaited) {
  auto& boss = Build<SkillBoss>(
      R"("phase1AttackSkillIndex": [0, 1], "phase2AttackSkillIndex": [2], "spawnSkillIndex": [3], "percent": 0.9,)");
  EXPECT_EQ(Choices(3), (std::vector{1, 0, 1}));
  EXPECT_EQ(Skill(3).plays, 1) << "it starts once";
  const auto answers = Ask();
  // Leaves 0.89 of the hit points, just below the 0.9 where the second phase begins. The phase
  // changes at once, while the running skill keeps its full second.
  boss.Attackers[0].Parts[0]->TakeDamage(boss.BossHp() * 0.11f);
  Wait(0.9f);
  EXPECT_EQ(boss.currentPhase, 2);
  EXPECT_EQ(*answers, 0) << "the attack goes on";
  Wait(0.2f);
  EXPECT_EQ(Choices(2), (std::vector{2, 2})) << "a list of one is no reason to hang";
  boss.debugSkills = true;
  // Group 1 isn't in the second phase's list, so the debug choice goes before the lists.
  boss.TestId = 1;
  EXPECT_EQ(Choices(2), (std::vector{1, 1}));
}

TEST_F(BossFrames, NobodyWaitsForASkillThatCannotEnd) {
  Build<SkillBoss>(R"("phase1AttackSkillIndex": [1], "DeathCount": 2,)");
  auto answers = Ask();
  boss->Stop();
  EXPECT_EQ(*answers, 1);
  EXPECT_TRUE(boss->IsPausing);

  answers = Ask();
  // The attacking group itself falls, so its skill can no longer report; the answer has to come
  // within two frames.
  Fell(1);
  world.Frames(2);
  EXPECT_EQ(*answers, 1);
  Skill(3).Warning(true);
  // The second fallen group reaches the DeathCount of 2.
  Fell(2);
  EXPECT_EQ(deaths, 1) << "without bursts it dies at once";
  EXPECT_FALSE(Skill(3).warns) << "also groups that no list names are stopped";
}

TEST_F(BossFrames, WithTheLastBurstGoesWhatWasFiredAndNotWhatTheRoadHas) {
  Build<TimedBoss>();
  std::vector<engine::LifeRef<engine::Object>> fired;
  for (const char* path :
       {"Marks/Timed", "Bullets/Enemy/BarrageRocket", "Bullets/Enemy/Torpedo", "Zones/BossFire", "Zones/ArrowFire",
        "Zones/Crater", "Zones/KillZone", "Bosses/Base/SapperBomb", "Bullets/Enemy/GreatBomb"})
    fired.emplace_back(Utils::Spawn(*world.Template(path), vehicle.transform.Position()));
  const engine::LifeRef<engine::Object> soldier = Utils::Spawn(*world.Template("Enemies/Rifleman"), {3, 0});
  // Copied and not spawned, so it doesn't count as taken from the pool and must outlast the burst,
  // unlike the same fire in the list above.
  const engine::Object& fire = world.Copy(*world.Template("Zones/BossFire"), {-3, 0});
  for (int group = 0; group < 4; ++group) Fell(group);
  const float hurt = Hurt();
  world.Frames(30);
  for (const auto& thing : fired) EXPECT_FALSE(thing) << thing->Name();
  EXPECT_EQ(Hurt(), hurt);
  EXPECT_TRUE(soldier);
  EXPECT_TRUE(fire.IsActive());
}

}  // namespace
}  // namespace ZD
