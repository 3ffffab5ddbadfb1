// Tasks that have an enemy fire its skills.
#include "engine/ai/task.h"
#include "engine/time/clock.h"
#include "engine/time/random.h"
#include "game/core/utils/random_picks.h"
#include "game/enemy/ai/skills/performance_skill.h"
#include "game/units/enemy.h"

namespace ZD {
namespace {

using engine::Param;
using engine::RegisteredLeaf;

// What the tasks below share. Its checks of index and availability have to come before a skill is
// used.
struct EnemyTask : engine::TaskOf<Enemy> {
  void Rouse(bool on) { agent->IsAlert = agent->IsAttacking = on; }
  // False for -1, so tasks that take a negative number as the current skill ask for that first.
  bool Has(int skill) const { return skill >= 0 && skill < std::ssize(agent->Skills); }
  // Of these skills those that can play, without one.
  std::vector<int> Available(int from, int end, int except) const {
    // The end is left out: from 1 to 4 without 2 it tries 1 and 3. The list may be empty, so look
    // before drawing from it.
    std::vector<int> skills;
    for (int i = from; i < end; ++i)
      if (i != except && agent->IsSkillAvailable(i)) skills.push_back(i);
    return skills;
  }
};

// Fires the current skill at once, so many times, or for ever.
struct Attack : EnemyTask {
  Param<int> Loops = -1;     // -1: until it is left
  Param<float> Rate = 0.5f;  // seconds before each
  Param<bool> UseRandomRate = false;
  Param<float> MinRate = 0.5f, MaxRate = 1.5f;
  bool randomEachAttack = false, AutoNeutral = true, Now = true;
  float time = 0;  // what was left over counts for the next run
  int attackCount = 0;

  void Fields(engine::FieldList& f) override {
    f("Loops", Loops)("Rate", Rate)("UseRandomRate", UseRandomRate)("MinRate", MinRate)("MaxRate", MaxRate);
    f("randomEachAttack", randomEachAttack)("AutoNeutral", AutoNeutral)("Now", Now);
  }
  void OnInit() override {
    // Drawn once here and then kept from run to run, unless randomEachAttack draws again.
    if (UseRandomRate) DrawRate();
  }
  // Overwrites Rate itself, so what was set there is gone after the first draw.
  void DrawRate() { Rate = engine::RandomFloat(MinRate, MaxRate); }
  void OnStart() override {
    Rouse(true);
    attackCount = 0;
    // With Now there is a single attack and the task is over; Loops and Rate play no part.
    if (Now) Last();
  }
  void OnTick() override {
    // No loops still means one attack, on the first tick.
    if (Loops == 0) return Last();
    time += engine::DeltaTime();
    const bool endless = Loops == -1;
    // Asked before the wait, so the task ends on the tick after its last attack. With 2 loops and
    // a Rate of 0.5 from a time of 0, it attacks after about 0.5 and 1 second and ends right then,
    // not at 1.5.
    if (!endless && attackCount >= Loops) return End();
    if (time <= Rate) return;
    time = 0;
    ++attackCount;
    agent->Attack();
    // Only counted attacks draw anew, and they do so even without UseRandomRate.
    if (!endless && randomEachAttack) DrawRate();
  }
  void Last() {
    agent->Attack();
    End();
  }
  void OnStop(bool) override {
    if (AutoNeutral) Rouse(false);
  }
};
const RegisteredLeaf<Attack> attack;

// Fires one of some skills, another one than last time, and goes on until the tree leaves it.
struct AttackRandom : EnemyTask {
  int FromLevel = 1, ToLevel = 2;  // without the last
  int lastAction = 0;

  void Fields(engine::FieldList& f) override { f("FromLevel", FromLevel)("ToLevel", ToLevel); }
  void OnStart() override {
    // From 1 to 4, after skill 2, the choice is between 1 and 3. As lastAction begins at 0, skill
    // 0 is left out of the first run.
    const std::vector<int> skills = Available(FromLevel, ToLevel, lastAction);
    // With nothing to choose from no shot is fired and lastAction stays, but the task still goes
    // on.
    if (!skills.empty()) agent->Attack(lastAction = Utils::Random(skills));
  }
};
const RegisteredLeaf<AttackRandom> attackRandom;

// Switches a warning on or off and then holds the tree for WarningTime seconds.
struct AttackWarning : EnemyTask {
  int Skill = -1;  // below 0: the current one
  bool Show = false, AutoTurnOff = true;
  float WarningTime = 1;

  void Fields(engine::FieldList& f) override {
    f("Skill", Skill)("Show", Show)("WarningTime", WarningTime)("AutoTurnOff", AutoTurnOff);
  }
  // Asked at the start and again at the stop, so an unknown skill fails the task and is not used
  // as an index afterwards either.
  bool IsKnown() const { return Skill < 0 || Has(Skill); }
  void Warn(bool show) { Skill < 0 ? agent->AttackWarning(show) : agent->AttackWarning(Skill, show); }
  void OnStart() override { IsKnown() ? Warn(Show) : End(false); }
  void OnTick() override {
    if (Elapsed() >= WarningTime) End();
  }
  void OnStop(bool) override {
    // Also when the task was interrupted, so that no warning stays behind.
    if (AutoTurnOff && IsKnown()) Warn(false);
  }
};
const RegisteredLeaf<AttackWarning> attackWarning;

// For kinds whose attack runs by itself.
struct AttackX : EnemyTask {
  bool WaitForEnding = true;

  void Fields(engine::FieldList& f) override { f("WaitForEnding", WaitForEnding); }
  void OnStart() override {
    // The enemy calls this when its attack is over. Without waiting it gets an empty function,
    // since the task has then ended by itself.
    agent->Attack(WaitForEnding ? Ending() : [] {});
    if (!WaitForEnding) End();
  }
  void OnStop(bool interrupted) override {
    // Only an interruption stops the attack; one that was not waited for plays on after the task.
    if (interrupted) agent->StopAttack();
  }
};
const RegisteredLeaf<AttackX> attackX;

// Has a boss attack at a given level and always waits for the end of it.
struct AttackBossByLevel : EnemyTask {
  Param<int> Level;

  void Fields(engine::FieldList& f) override { f("Level", Level); }
  void OnStart() override { agent->Attack(Ending(), Level); }
  void OnStop(bool interrupted) override {
    if (interrupted) agent->StopAttack();
  }
};
const RegisteredLeaf<AttackBossByLevel> attackBossByLevel;

// Starts a skill and, if asked to, waits as long as the enemy says that the skill takes.
struct BossAttack : EnemyTask {
  Param<int> Level;
  bool WaitTimeExecuteSkill = false;
  int waitFrame = 2;  // before the skill's time counts
  float timer = 0;
  int frameTimer = 0;

  void Fields(engine::FieldList& f) override {
    f("Level", Level)("WaitTimeExecuteSkill", WaitTimeExecuteSkill)("waitFrame", waitFrame);
  }
  void OnStart() override {
    // A negative Level passes and is handed on; only one beyond the list fails.
    if (Level >= 0 && !Has(Level)) return End(false);
    agent->Attack(Level);
    Rouse(true);
    timer = 0;
    frameTimer = 0;
    if (!WaitTimeExecuteSkill) End();
  }
  void OnTick() override {
    // With a waitFrame of 2 the first two ticks are let go, and the third is the first to add its
    // time.
    if (frameTimer++ < waitFrame) return;
    timer += engine::DeltaTime();
    // Asked on every tick, so a length that changes while the skill plays is taken into account.
    if (timer > agent->GetTimeExecuteSkill(Level)) End();
  }
};
const RegisteredLeaf<BossAttack> bossAttack;

// Plays several skills at the same time and does not wait for them.
struct BossSkill : EnemyTask {
  std::vector<int> Skills;

  void Fields(engine::FieldList& f) override { f("Skills", Skills); }
  void OnStart() override {
    // All are checked before the first one plays, so a wrong number leaves none of them running.
    // An empty list succeeds.
    for (int skill : Skills)
      if (!Has(skill)) return End(false);
    for (int skill : Skills) agent->Skills[skill]->Play();
    End();
    Rouse(true);
  }
};
const RegisteredLeaf<BossSkill> bossSkill;

// Chooses the skill that plays next.
struct ChangeAttackSkill : EnemyTask {
  int SkillLevel = 0;
  bool UseRandom = true;
  int RandomFrom = 0, RandomTo = 0;  // with the last

  void Fields(engine::FieldList& f) override {
    f("SkillLevel", SkillLevel)("UseRandom", UseRandom)("RandomFrom", RandomFrom)("RandomTo", RandomTo);
  }
  void OnStart() override {
    if (!UseRandom && !Has(SkillLevel)) return End(false);
    // A reference, so the assignments below change the enemy itself.
    int& level = agent->SkillLevel;
    // One more, because Available leaves its end out: 2 to 4 with 3 as the current one gives 2 and
    // 4. If no other can play, the current skill stays, and the task succeeds only if that one
    // can.
    const std::vector<int> others = Available(RandomFrom, RandomTo + 1, level);
    if (!UseRandom)
      level = SkillLevel;
    else if (!others.empty())
      level = Utils::Random(others);
    else
      return End(agent->IsSkillAvailable(level));
    End();
  }
};
const RegisteredLeaf<ChangeAttackSkill> changeAttackSkill;

// Tells the tree a level once the enemy has lost so much.
struct ChangeAgentLevel : EnemyTask {
  Param<int> OutLevel;
  float HpPercent = 1;
  int Level = 0;

  void Fields(engine::FieldList& f) override { f("OutLevel", OutLevel)("HpPercent", HpPercent)("Level", Level); }
  void OnStart() override {
    // A share, not a number of points: with 0.5 and an HP of 200 the level is written at 100 or
    // less. Otherwise OutLevel keeps its value, and the task succeeds all the same.
    if (HpPercent >= agent->CurrentHp() / agent->HP()) OutLevel = Level;
    End();
  }
};
const RegisteredLeaf<ChangeAgentLevel> changeAgentLevel;

struct StopAttack : EnemyTask {
  void OnStart() override {
    agent->StopAttack();
    End();
  }
};
const RegisteredLeaf<StopAttack> stopAttack;

// Plays a scripted skill and waits until it is over.
struct AttackPerformanceSkill : EnemyTask {
  Param<int> Level;  // below 0: the current one
  engine::Ref<PerformanceSkill> skill;

  void Fields(engine::FieldList& f) override { f("Level", Level); }
  void OnStart() override {
    const int level = Level < 0 ? agent->SkillLevel : *Level;
    // A skill of another kind becomes null and fails like one that does not exist.
    skill = Has(level) ? dynamic_cast<PerformanceSkill*>(agent->Skills[level].Get()) : nullptr;
    if (!skill || !skill->CanPlay) return End(false);
    // Set before Play, or a skill that is over at once would have nobody to tell.
    skill->OnCompleted = Ending();
    skill->Play();
  }
  void OnStop(bool interrupted) override {
    // There is no skill to stop when the start has failed.
    if (interrupted && skill) skill->Stop();
  }
};
const RegisteredLeaf<AttackPerformanceSkill> attackPerformanceSkill;

// The same for the current skill: the charge of an armoured car.
struct AttackArmoredVehicle : AttackPerformanceSkill {
  AttackArmoredVehicle() { Level = -1; }
  // Takes no fields, so Level stays at the -1 from the constructor.
  void Fields(engine::FieldList&) override {}
};
const RegisteredLeaf<AttackArmoredVehicle> attackArmoredVehicle;

}  // namespace
}  // namespace ZD
