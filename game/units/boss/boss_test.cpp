#include "game/units/boss/boss.h"

#include <gtest/gtest.h>

#include "engine/core/world.h"
#include "game/data/tables/game_multiplier.h"
#include "game/enemy/ai/base_skill_action.h"

namespace ZD {
namespace {

struct Cannon : BaseSkillAction {
  float damage = 0;
  int plays = 0;
  void Init(const SkillStats& stats, const GameMultiplier&) override { damage = stats.BulletDamage; }
  void Play() override { ++plays; }
};

class BossTest : public testing::Test {
 protected:
  BossTest() {
    GameMultiplier multiplier;
    multiplier.HP = 2;
    GameMultiplier::Setup(multiplier);
    BossStats stats;
    stats.Parts = {{"Guns", 100, 10, 1}, {"Tower", 300, 20, 1}};
    BossMulPowerWhenHPDown powers;
    PowerItem stronger;
    stronger.MulBulletDamage = 2;
    stronger.MulRate = 2;
    stronger.IncreaseLoop = 3;
    powers.remainingHPList = {{0.4f, {stronger, stronger}}, {0.7f, {PowerItem(), stronger}}};

    engine::Object& object = world.Create("Boss");
    object.SetActive(false);
    boss = object.Add<Boss>();
    boss->bossStats = engine::Asset<BossStats>(std::make_shared<BossStats>(stats));
    boss->bossMultiPower = engine::Asset<BossMulPowerWhenHPDown>(std::make_shared<BossMulPowerWhenHPDown>(powers));
    boss->Attackers.resize(2);
    for (int group : {0, 0, 1}) {
      engine::Object& partObject = world.Create("Part", &object);
      BossPart& part = partObject.Add<BossPart>();
      part.Skill = partObject.Add<Cannon>();
      boss->Attackers[group].Parts.emplace_back(part);
      parts.push_back(&part);
    }
    object.SetActive(true);
    world.Frame(0.02);
  }

  engine::World world;
  engine::Ref<Boss> boss;
  std::vector<BossPart*> parts;
};

TEST_F(BossTest, ItsHitPointsAreThoseOfItsParts) {
  EXPECT_EQ(boss->BossHp(), 1000);
  parts[0]->TakeDamage(5000);
  EXPECT_EQ(boss->BossCurrentHp(), 800) << "what is too much for one part spares the others";
  EXPECT_FALSE(parts[0]->object.IsActive());
  EXPECT_EQ(boss->PartDied(), 0);
  boss->Attackers[0].Attack();
  EXPECT_EQ(static_cast<Cannon&>(*parts[0]->Skill).plays, 0);
  EXPECT_EQ(static_cast<Cannon&>(*parts[1]->Skill).plays, 1);
  parts[1]->TakeDamage(200);
  EXPECT_EQ(boss->PartDied(), 1);
  EXPECT_FALSE(boss->Attackers[0].CanAttack());
  parts[2]->TakeDamage(100);
  parts[2]->AddCurrentHp(50);
  EXPECT_EQ(boss->BossCurrentHp(), 550);
}

TEST_F(BossTest, FightsHarderTheFewerAreLeft) {
  const BossAttacker& tower = boss->Attackers[1];
  const Cannon& cannon = static_cast<Cannon&>(*parts[2]->Skill);
  parts[2]->TakeDamage(300);
  EXPECT_EQ(tower.Loops, 1) << "not yet below the first threshold";
  parts[2]->TakeDamage(10);
  EXPECT_EQ(tower.Loops, 4);
  EXPECT_EQ(tower.Rate, 0.5f);
  EXPECT_EQ(cannon.damage, 40);
  parts[0]->TakeDamage(200);
  parts[1]->TakeDamage(150);
  EXPECT_EQ(tower.Rate, 0.5f) << "of what the template says, not of the last step";
  EXPECT_EQ(cannon.damage, 40);
}

}  // namespace
}  // namespace ZD
