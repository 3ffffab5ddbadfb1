// What the vehicle's template and its save bring along.
#include <regex>
#include <set>

#include "engine/anim/animator.h"
#include "engine/anim/skeleton.h"
#include "engine/render/line.h"
#include "engine/render/sprite.h"
#include "engine/store/store.h"
#include "engine/ui/label.h"
#include "game/core/game_manager.h"
#include "game/data/tables/vehicles.h"
#include "game/vehicle/passives/low_hp_actions.h"
#include "game/vehicle/range_circle.h"
#include "game/vehicle/shield_hp_tank.h"
#include "game/vehicle/switch_tank_human_controller.h"
#include "game/vehicle/tank_item_booster.h"
#include "game/vehicle/weapons/rocket_laucher_gun.h"
#include "game/vehicle/weapons/test_range.h"

namespace ZD {
namespace {

// Each test starts from the vehicle that Wear sets up and reads the results from its public state.
class CompanionsTest : public TestRange {
 protected:
  void SetUp() override { Wear(); }
  // A bonus of 0.2 reads as 20; rounding lets the tests compare floats exactly.
  float AttackPercent() const { return std::round(tank->unitAttribute.Damage.ValuePercent() * 100); }
};

TEST_F(CompanionsTest, EachVehicleFloatsOnAHullOfItsOwn) {
  // Holds addresses of pictures, so two vehicles that share one hull leave the set smaller than
  // the table.
  std::set<const engine::Picture*> hulls;
  tank->SetUpMapWater(true);
  for (const Data::BaseTank& row : Tables::Tanks->All()) {
    profile.player.AddTank(row.VehicleId);
    profile.player.SelectTank(row.VehicleId);
    tank->Init();
    hulls.insert(&*tank->bodyWater->GetInChildren<engine::Animator>()
                       ->object.Child("Picture")
                       ->Need<engine::SpriteRenderer>()
                       .picture);
  }
  EXPECT_EQ(hulls.size(), Tables::Tanks->All().size());
}

TEST_F(CompanionsTest, WhatNoTableKnowsGivesItsOwnGunAndBodyAndIsKept) {
  Player& player = profile.player;
  player.AddTank(EVehicleId::TANK_575);
  player.SelectTank(EVehicleId::TANK_575);
  player.tankInventory.AddSkin(EVehicleId::TANK_575, ESkinVehicle::Skin_3);
  player.tankInventory.SelectSkin(EVehicleId::TANK_575, ESkinVehicle::Skin_3);
  for (const char* id : {"Stapler", "PaperPigeon"}) {
    const auto item = EquipmentResource::GetEquipment(id, ERarity::Common);
    player.ReceiveEquipment(item);
    player.EquipEquipment(item);
  }
  constexpr const char* KEY = "PREF_USER_INFO_EQUIPMENT";
  player.equipmentInventory.Save();
  engine::Store& store = engine::Store::Current();
  // Renames both items in the saved text, "Stapler" to "LaterStapler", so that loading meets ids
  // no table has. It has to stand between Save and Load.
  store.Set(KEY, std::regex_replace(store.GetText(KEY), std::regex("Stapler|PaperPigeon"), "Later$&"));
  profile.Load();
  tank->Init();
  EXPECT_FLOAT_EQ(tank->AttackDelay(), 0.25f);
  EXPECT_FLOAT_EQ(tank->Damage(), player.GetCurrentTank()->GetAtk());
  EXPECT_FALSE(tank->droneShipLeft || tank->droneShipRight);
  player.equipmentInventory.Save();
  // The second Save must still write the unknown ids, or a player would lose these items by
  // loading once.
  for (const char* id : {"LaterStapler", "LaterPaperPigeon"}) EXPECT_NE(store.GetText(KEY).find(id), std::string::npos);
  const TestTarget& enemy = Stand({0, 2});
  Shoot();
  EXPECT_GT(enemy.Lost(), 0);
}

TEST_F(CompanionsTest, ItTakesAnotherGunInTheMiddleOfABattle) {
  tank->InitWeapon("FireworkBox");
  EXPECT_TRUE(dynamic_cast<RocketLaucherGun*>(tank->mainWeapon.Get()));
  // 0.25 is the delay of the vehicle's own gun in the test above, so another value shows that the
  // new gun's numbers are in use.
  EXPECT_NE(tank->AttackDelay(), 0.25f);
  EXPECT_FLOAT_EQ(tank->RangeAttack(), 5.25f);
  tank->SetCanShoot(true);
  tank->Shot();
  EXPECT_EQ(tank->parentGun->GetInChildren<engine::Skeleton>()->Playing(1), "Attack1");
}

TEST_F(CompanionsTest, TimesOfImmortalityEndWithTheLongest) {
  tank->SetImmortaling(true, 1);
  tank->Revival(1);
  tank->SetImmortaling(true, 2);
  // Switching the shield on and off without a time must not cut the timed ones short: it still
  // holds after 2.9 seconds and is over by 3.1, together with its effect.
  for (const bool shielded : {true, false}) tank->SetImmortaling(shielded);
  Pass(2.9f);
  EXPECT_TRUE(tank->isImmortaling);
  Pass(0.2f);
  EXPECT_FALSE(tank->isImmortaling || tank->fxAfterRevival->IsActive());
}

TEST_F(CompanionsTest, WhereTownsHaveAnAttackOfTheirOwnThatCounts) {
  TestTarget& town = Stand({50, 0});
  town.unitType = EEnemyType::Town;
  tank->townAttack = [] { return 40.0f; };
  tank->tankStats.ReduceDamageEnemyType[EEnemyType::Town].SetValuePercent(0.5f);
  tank->TakeDamage(300, &town);
  tank->TakeTrueStrike(300, &town);
  // Two blows of 300 cost 40 together, so neither the 300 nor twice the town's own 40 gets
  // through.
  EXPECT_FLOAT_EQ(tank->CurrentHp(), tank->HP() - 40);
}

TEST_F(CompanionsTest, AWreckDoesNotFallAgain) {
  TestTarget& boss = Stand({50, 0});
  int falls = 0;
  tank->OnUnitDie.Add(&boss, [&](GameUnit&) { ++falls; });
  // The second blow meets a wreck and must not raise OnUnitDie again. The alarm has to be off as
  // well, although no health at all is also less than a tenth.
  for (int i = 0; i < 2; ++i) tank->TakeTrueStrike(1e6f, &boss);
  EXPECT_EQ(falls, 1);
  EXPECT_FALSE(tank->object.Child("Alarm")->IsActive());
}

TEST_F(CompanionsTest, AReleasedPassiveAndTheCallsOfAVehicleThatIsOffEnd) {
  const float plain = tank->bulletStats.CritDamageChance;
  // Released before the health drops to 5 percent, so the passive must not answer to that drop.
  tank->ReleaseAction(*tank->Get<Hp_2_CritDamage>());
  tank->SetCurrentHp(tank->HP() * 0.05f);
  int frames = 0, ended = 0;
  tank->AddActionEveryUpdate({}, [&] { ++frames; });
  for (float seconds : {0.1f, 1.0f})
    tank->AddAction_TimeCounter(
        {}, [&] { ++ended; }, seconds);
  Pass(0.2f);
  EXPECT_EQ(tank->bulletStats.CritDamageChance, plain);
  // The exchange also sets the counter back to 0, so the check after switching off sees only later
  // frames.
  EXPECT_GE(std::exchange(frames, 0), 9);
  tank->object.SetActive(false);
  Pass(1);
  EXPECT_EQ(frames, 0);
  // The timer of 0.1 seconds ran out while the vehicle was on; the one of 1 second must not fire
  // once it is off.
  EXPECT_EQ(ended, 1);
}

TEST_F(CompanionsTest, AnElementGivesItsBonusOnceAndBrokenArmourCostsByKind) {
  IncreaseDamage_FollowElementSkill bonus{0.2f};
  bonus.Excute();
  // No element has been learned yet, so the first call gives nothing and must not use up the
  // bonus.
  EXPECT_EQ(AttackPercent(), 0);
  tank->bulletStats.stats_flame_strike.percentExcute = 0.1f;
  for (int i = 0; i < 2; ++i) bonus.Excute();
  // Two calls give 20 and not 40.
  EXPECT_EQ(AttackPercent(), 20);

  for (auto [kind, lost] : {std::pair(EEnemyType::Human, 300.0f), std::pair(EEnemyType::Boss, 100.0f)}) {
    TestTarget& enemy = Stand({50, 0}, 1000);
    enemy.unitType = kind;
    // Of the 1000 given to Stand, the human loses the share 0.3 and the boss only 0.1.
    Substats_DamageBroken{1, 0.3f, 0.1f}.Excute(enemy);
    EXPECT_FLOAT_EQ(enemy.Lost(), lost);
  }
}

TEST_F(CompanionsTest, RageGrowsWithItsWoundsAndGoesAsTheyHeal) {
  tank->tankStats.UnitStats_Rage.UpdateValue(0.05f, 0.1f, 0.3f);
  std::vector<float> grown;
  for (int i = 0; i < 4; ++i) {
    tank->TakeDamage(tank->HP() * 0.2f);
    grown.push_back(AttackPercent());
  }
  // Each blow takes a fifth of the health. At 0.05 for every 0.1 lost that adds 10 percent, until
  // the limit of 0.3 holds the fourth blow at 30.
  EXPECT_EQ(grown, (std::vector<float>{10, 20, 30, 30}));
  tank->AddCurrentHp(tank->HP() * 0.6f);
  // Four blows leave 20 percent of the health and healing brings it to 80, so a fifth is missing
  // again, as after the first blow.
  EXPECT_EQ(AttackPercent(), 10);
}

TEST_F(CompanionsTest, ABoostIsGivenOnceAndTakenOnce) {
  TankItemBooster& booster = *TankItemBooster::Instance;
  booster.UpdateDamage_Percent(0.1f, 1);
  booster.UpdateDamage_Percent(0.2f, 5);
  Pass(4);
  // The second boost neither adds its 20 nor replaces the 10, but it keeps the first alive past
  // its 1 second.
  EXPECT_EQ(AttackPercent(), 10);
  booster.RemoveItem();
  // Passes the 5 seconds of the second boost, whose end must not take the bonus a second time and
  // leave -10.
  Pass(2);
  EXPECT_EQ(AttackPercent(), 0);
}

TEST_F(CompanionsTest, AShieldGoesAlongAndTakesTheBulletsUntilItBreaks) {
  ShieldTank_Hp chance{1, 0.03f};
  chance.Excute();
  ShieldHpTank& shield = *Active<ShieldHpTank>().at(0);
  TankItemBooster::Instance->InitShield(shield, 0);
  tank->transform.SetPosition({5, 0});
  Enemy& rifleman = Spawn<Enemy>("Enemies/Rifleman", {5, -3});
  rifleman.GoDisable();
  // The limit of 30 keeps a shield that never breaks from looping for ever; the check after the
  // loop then fails. Health is compared before each attack, so the shot that breaks the shield is
  // not judged.
  for (int i = 0; i < 30 && chance.IsExcuting(); ++i) {
    EXPECT_EQ(tank->CurrentHp(), tank->HP());
    rifleman.Attack();
    Pass(1);
  }
  EXPECT_FALSE(chance.IsExcuting() || TankItemBooster::Instance->HasShield());
}

TEST_F(CompanionsTest, ItsLastTenthSoundsTheAlarmAndSharpensItsCriticalHits) {
  const float plain = tank->bulletStats.CritDamageChance;
  // 0.1 tests that the limit itself counts, 0.05 that the bonus of 0.3 is not given twice, and
  // 0.11 that it is taken back.
  for (float share : {0.1f, 0.05f, 0.11f}) {
    tank->SetCurrentHp(tank->HP() * share);
    Pass(0.04f);
    EXPECT_EQ(tank->object.Child("Alarm")->IsActive(), share <= 0.1f);
    EXPECT_NEAR(tank->bulletStats.CritDamageChance - plain, share <= 0.1f ? 0.3f : 0, 1e-4f);
  }
  auto& circle = *tank->object.GetInChildren<SuckRangeTank>();
  circle.Init();
  // The length of the first point is the radius of the drawn circle.
  EXPECT_NEAR(circle.Get<engine::LineRenderer>()->points.at(0).Length(), 3, 1e-3f);
}

TEST_F(CompanionsTest, TheSwitchCountsItsUsesAndCoolsDown) {
  engine::Object& button =
      world.Copy(*world.Template("Vehicles/SwitchButton"), &world.Copy(*world.Template("Kit/Canvas")));
  const auto& counter = button.Child("Count")->Need<engine::Label>();
  Pass(0.04f);
  EXPECT_EQ(counter.Text(), "999/999");
  // The second press falls into the cooldown and must do nothing, or the vehicle would have turned
  // back from human.
  for (int i = 0; i < 2; ++i) button.Need<SwitchTankHumanController>().Select();
  EXPECT_EQ(counter.Text(), "1/999");
  EXPECT_TRUE(tank->IsHuman());
  // Waits out the cooldown, after which the same press works again.
  Pass(3.1f);
  button.Need<SwitchTankHumanController>().Select();
  EXPECT_FALSE(tank->IsHuman());
}

}  // namespace
}  // namespace ZD
