// Each skill does to a fight what its text says, with the numbers of its row.
#include "game/data/tables/skills.h"
#include "engine/core/enum_names.h"
#include "game/battle/skills/base_skill.h"
#include "game/battle/skills/guardian.h"
#include "game/battle/skills/skill_service.h"
#include "game/enemy/bullets/enemy_bullet.h"
#include "game/units/strikes/damage_over_time.h"
#include "game/units/strikes/hindering_effects.h"
#include "game/units/strikes/terrorist.h"
#include "game/vehicle/bullets/tank_bullet.h"
#include "game/vehicle/substats/substats_helper.h"
#include "game/vehicle/weapons/test_range.h"

namespace ZD {
namespace {

using enum IDSkill;

// A shooting range where the vehicle's numbers are noted before each take, so that a test can
// compare before and after.
class Skills : public TestRange {
 protected:
  // The helpers below read the row of the skill noted here, and the gains are measured from the
  // moment just before this take.
  void Take(IDSkill taken) {
    skill = taken;
    attack = tank->Damage(), delay = tank->AttackDelay(), hp = tank->HP();
    drive.AddSkill(skill);
  }
  float Number(const char* key) const {
    return SubstatsHelper::Number(Tables::dataSkills->GetSkillInfo(skill).GetDictionaryStats(), key);
  }
  float Share(const char* key) const { return Number(key) / 100; }
  float AttackGain() const { return tank->Damage() / attack - 1; }
  // The delay shrinks as the speed grows, so the old one is divided by the new: from 0.5 to 0.4
  // seconds is a gain of 0.25.
  float SpeedGain() const { return delay / tank->AttackDelay() - 1; }
  // Measured against the full hit points from before the take, so it stays comparable when the
  // skill raises the maximum.
  float HpShare() const { return tank->CurrentHp() / hp; }
  void Lose(float share) { tank->TakeDamage(share * tank->HP(), false); }

  int BulletsOfAnAttack() {
    // Counts what is in the air after a quarter of a second, which has to be the bullets of a
    // single attack.
    Shoot(0.25f);
    return static_cast<int>(Active<TankBullet>().size());
  }
  Enemy& Soldier(engine::Vec2 place, float full) {
    auto& soldier = Spawn<Enemy>("Enemies/Rifleman", place);
    soldier.GoDisable();
    // Full and current are set alike, so the soldier starts whole whatever its template says.
    soldier.SetHP(full);
    soldier.SetCurrentHp(full);
    return soldier;
  }
  // Under fire from the vehicle, or from its drones alone. Soldiers that fall are replaced.
  template <class Effect>
  bool Shows(bool byDrones, float soldiersHp = 1e6f) {
    engine::LifeRef<Enemy> soldier;
    // Effects may come by chance, so up to 300 rounds are tried, and the first sighting ends them.
    // The default of a million hit points keeps one soldier standing through many hits.
    for (int i = 0; i < 300 && Active<Effect>().empty(); ++i) {
      if (!soldier || !soldier->IsAlive()) soldier = Soldier({0, 2}, soldiersHp);
      // Passing time without shooting leaves the work to the drones, so an effect seen then isn't
      // from the vehicle's gun.
      byDrones ? Pass(0.2f) : Shoot(0.16f);
    }
    return !Active<Effect>().empty();
  }
  void FireAtVehicle(float damage) {
    // Starts just ahead of the vehicle and turned round toward it; the half second gives it time
    // to arrive.
    auto& bullet = Spawn<EnemyBullet>("Bullets/Enemy/Small", {0, 0.9f}, 180);
    bullet.damage = damage;
    Pass(0.5f);
  }

  IDSkill skill = Multishot;
  float attack = 0, delay = 0, hp = 0;  // before the last take
};

struct EverySkill : Skills, testing::WithParamInterface<IDSkill> {};

TEST_P(EverySkill, DoesWhatItsTextSays) {
  // These skills work through drones, so the vehicle needs one before it is set up.
  if (engine::NameOf(GetParam()).starts_with("Drone")) drive.drones = {"SingingKettle"};
  Wear();
  // Half is lost before the take, so that a mend has room to work and rage has an earlier loss to
  // count.
  Lose(0.5f);
  Take(GetParam());
  EXPECT_FALSE(Active<AnimationEffect>().empty()) << "it is seen";
  EXPECT_EQ(Tables::dataSkills->GetSkillInfo(skill).Desc().find('{'), std::string::npos);
  constexpr float CLOSE = 0.002f;
  switch (skill) {
    case Multishot:
      // Loses speed as well as damage, so its own check comes first and the rest is shared with
      // the case below.
      EXPECT_NEAR(SpeedGain(), -Share("ReduceAttackSpeed"), CLOSE);
      [[fallthrough]];
    case Front_Canon:
      EXPECT_EQ(BulletsOfAnAttack(), 2);
      EXPECT_NEAR(AttackGain(), -Share("ReduceDamage"), CLOSE);
      break;
    case Diagonal_Canon:
      EXPECT_EQ(BulletsOfAnAttack(), 3);
      break;
    case Piercing_Shot: {
      // One behind the other in the line of fire: with a loss of 30 % the second must take 0.7 of
      // what the first took.
      TestTarget &first = Stand({0, 1.5f}), &second = Stand({0, 2.5f});
      Shoot();
      EXPECT_NEAR(second.Lost() / first.Lost(), 1 - Share("PercentDamage"), 0.01f);
      break;
    }
    case Thunder_Strike: {
      Stand({0, 2});
      // Stands 1.5 to the side of the line of fire, so what it loses comes from the strike and not
      // from a bullet. The loop ends at the first loss, so that a single strike is measured.
      TestTarget& beside = Stand({1.5f, 2});
      for (int shot = 0; shot < 60 && beside.Lost() == 0; ++shot) Shoot(0.4f);
      EXPECT_NEAR(Percent(beside), Number("PercentDamage"), 1);
      break;
    }
    case Poison_Strike:
    case Drone_Poison:
      EXPECT_TRUE(Shows<EffectSkill_PoisonStrike>(skill == Drone_Poison));
      break;
    case Flame_Strike:
    case Drone_Flame:
      EXPECT_TRUE(Shows<EffectSkill_FlameStrike>(skill == Drone_Flame));
      break;
    case IceStrike:
    case Drone_Ice_Strike:
      EXPECT_TRUE(Shows<EffectSkill_IceStrike>(skill == Drone_Ice_Strike));
      break;
    case ShockStrike:
      EXPECT_TRUE(Shows<EffectSkill_ShockStrike>(false));
      break;
    case Terrorist:
    case Drone_Terrorist:
      // With a single hit point the soldiers fall quickly and are replaced, which gives this
      // effect many deaths to appear at.
      EXPECT_TRUE(Shows<FxSkillTerroist>(skill == Drone_Terrorist, 1));
      break;
    case Guardian:
      // The vehicle keeps its half, and the 10 are missing from the umbrella, whose hit points are
      // a share of the vehicle's full ones.
      FireAtVehicle(10);
      EXPECT_NEAR(HpShare(), 0.5f, CLOSE);
      EXPECT_NEAR(world.Find<EffectSkill_Guardian>()->CurrentHp(), hp * Share("PercentHp") - 10, 0.1f);
      break;
    case Rage:
    case Rage_2:
      Lose(0.1f);
      // The half and this tenth make 0.6 lost: at 0.1 more attack for each 0.2 lost that is 0.6 /
      // 0.2 * 0.1 = 0.3, unless the row's maximum is lower.
      EXPECT_NEAR(AttackGain(),
                  std::min(0.6f / Share("PercentHPConditional") * Share("PercentDamage"), Share("MaxPercent")), CLOSE)
          << "also for the half that it had lost before";
      break;
    case Berserker:
    case Berserker_2:
      Lose(0.1f);
      EXPECT_NEAR(SpeedGain(), std::min(0.6f / Share("PercentHpConditional") * Share("Percent"), Share("MaxPercent")),
                  CLOSE)
          << "also for the half that it had lost before";
      break;
    case Attack_Boost_Minor:
      EXPECT_NEAR(AttackGain(), Share("Value"), CLOSE);
      break;
    case Attack_Spped_Boost_Minor:
      EXPECT_NEAR(SpeedGain(), Share("Value"), CLOSE);
      break;
    case Crit_Master_Minor:
      EXPECT_NEAR(tank->bulletStats.CritDamageRate.Value(), Share("Value"), CLOSE);
      break;
    case HP_Boost:
      // The added hit points are also filled, so the check below holds too: a boost of 0.2 takes
      // the half to 0.7 of the old maximum.
      EXPECT_NEAR(tank->HP() / hp, 1 + Share("Value"), CLOSE);
      [[fallthrough]];
    case HP_Recover:
      EXPECT_NEAR(HpShare(), 0.5f + Share("Value"), CLOSE);
      break;
    case Healing:
      // The mend is spread over its time and the first part comes with the take: 0.3 over 3
      // seconds gives 0.1 now. The wait below is longer than the whole.
      EXPECT_NEAR(HpShare(), 0.5f + Share("PercentHp") / Number("Time"), CLOSE) << "a part at once";
      Pass(Number("Time") + 2);
      EXPECT_NEAR(HpShare(), 0.5f + Share("PercentHp"), CLOSE);
      break;
  }
  // By now the skill's own object must be gone; what lasts is kept by the vehicle or by separate
  // effects.
  EXPECT_TRUE(Active<BaseSkill>().empty());
}

std::vector<IDSkill> AllSkills() {
  // Read from the enum, so a new skill is tested without being listed here. Until it has a case in
  // the switch, only the general checks apply to it.
  std::vector<IDSkill> all;
  for (const engine::EnumName& one : engine::ENUM_NAMES<IDSkill>) all.push_back(static_cast<IDSkill>(one.value));
  return all;
}

INSTANTIATE_TEST_SUITE_P(Skills, EverySkill, testing::ValuesIn(AllSkills()),
                         [](const auto& one) { return std::string(engine::NameOf(one.param)); });

TEST_F(Skills, ASecondTakeAddsToIceButNotToPoison) {
  Wear();
  for (IDSkill twice : {IceStrike, IceStrike, Poison_Strike}) Take(twice);
  // Puts the poison to work a second time without counting it, which is why the total below is
  // three and not four.
  SkillService::Instance->ExcuteSkill(Poison_Strike, tank.Get());
  EXPECT_FLOAT_EQ(tank->bulletStats.stats_poison_strike.percentExcute, Share("PercentRate"));
  // Number reads the row of the noted skill, so it is pointed at ice before the comparison.
  skill = IceStrike;
  EXPECT_FLOAT_EQ(tank->bulletStats.iceSkill_Stats.timeExcute, 2 * Number("TimeExcute"));
  EXPECT_EQ(SkillService::Instance->GetValueSkill(IceStrike), 2);
  EXPECT_EQ(SkillService::Instance->GetTotalSkillInLevel(), 3) << "only putting one to work doesn't count it";
}

TEST_F(Skills, EquipmentBringsOneAlong) {
  // The record goes through the equipment's effects to the same grant as a take, so the three
  // bullets prove the whole path.
  drive.substats = {"{Type:PLAYER_ADD_SKILL}{IdSkill:Diagonal_Canon}"};
  Wear();
  EXPECT_EQ(BulletsOfAnAttack(), 3);
}

TEST_F(Skills, GiftsBringAMendOnlyToWhoNeedsOne) {
  Wear();
  for (const bool isHurt : {false, true}) {
    if (isHurt) Lose(0.5f);
    SkillController_ModeCampaign gifts;
    // More than all groups can give together, so the draws end only when the groups do. Unhurt,
    // the vehicle keeps mending out of the draw and its two stay unused.
    gifts.SetMaxSkill(99);
    gifts.LoadSkill({});
    while (gifts.RandomSkill()) continue;
    EXPECT_EQ(gifts.GetGroup(SkillController::HEALING).left, isHurt ? 0 : 2);
  }
}

TEST_F(Skills, NoneMendsAWreck) {
  Wear();
  Take(Healing);
  // Twice the full hit points, while the mend from before may still be at work; neither that one
  // nor a new one may bring the vehicle back.
  Lose(2);
  Take(HP_Recover);
  Pass(3);
  EXPECT_FALSE(tank->IsAlive());
  EXPECT_TRUE(Active<BaseSkill>().empty());
}

TEST_F(Skills, TheUmbrellaClosesByHitsOrByTimeAndOpensAgain) {
  Wear();
  Take(Guardian);
  Take(Guardian);
  // Asserted rather than expected, as the next line takes the first element.
  ASSERT_EQ(Active<EffectSkill_Guardian>().size(), 1u);
  const EffectSkill_Guardian& umbrella = *Active<EffectSkill_Guardian>()[0];
  FireAtVehicle(hp * 0.9f);
  EXPECT_FALSE(umbrella.IsActiveShield());
  EXPECT_EQ(tank->CurrentHp(), hp) << "it takes all of its last hit";
  // Part of the half second after the shot already counted toward the pause, so this wait carries
  // the umbrella past its end.
  Pass(Number("TimeDelay"));
  EXPECT_TRUE(umbrella.IsActiveShield());
  EXPECT_FLOAT_EQ(umbrella.CurrentHp(), hp * Share("PercentHp"));
  Pass(Number("TimeExcute"));
  EXPECT_FALSE(umbrella.IsActiveShield());
}

TEST_F(Skills, MajorBoostsStayAndAurasPulse) {
  Wear();
  // Taken for its notes: it sets the attack and the delay to compare with and changes neither. The
  // skills below are put to work directly, without Take.
  Take(HP_Recover);
  for (const char* name : {"Attack", "AttackSpeed", "Crit", "CritAura", "SpeedAura"})
    Spawn<BaseSkill>(std::string("Skills/Major/") + name).Excute(tank.Get());
  EXPECT_NEAR(AttackGain(), 0.3f, 0.001f);
  // The checks fall at 1, 3 and 11 seconds: within the first two seconds of boost, in the eight
  // without, and in the second pulse, which begins at 10.
  for (auto [wait, aura] : {std::pair(1.0f, 1.0f), {2, 0}, {8, 1}}) {
    Pass(wait);
    EXPECT_NEAR(SpeedGain(), 0.25f + aura * 0.625f, 0.001f);
    EXPECT_NEAR(tank->bulletStats.CritDamageChance, 0.8f + aura * 0.475f, 0.001f);
  }
}

}  // namespace
}  // namespace ZD
