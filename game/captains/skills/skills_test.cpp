/*
 * Casts the captains' skills in a simulated battle and checks damage, timing and what is left
 * behind. A fixture records each hit on its foes and remembers which objects were there before, so
 * whatever else is still active counts as a leftover. One group of tests runs over all twenty
 * skills, and the single tests after it look at the behaviour of particular ones.
 */
#include <set>

#include "engine/audio/mixer.h"
#include "game/battle/hazards/test_small_battle.h"
#include "game/battle/maps/map.h"
#include "game/battle/maps/map_creator.h"
#include "game/captains/captain_inventory.h"
#include "game/captains/skills/base_active_skill.h"
#include "game/captains/tables/skill_tables.h"
#include "game/enemy/bullets/bullet.h"
#include "game/enemy/test_leftovers.h"
#include "game/units/base_mover.h"
#include "game/vehicle/allies/ally_soldier.h"
#include "game/vehicle/bullets/base_bullet.h"
#include "game/vehicle/weapons/test_range.h"

namespace ZD {
namespace {

using enum ESkillCaptain;
using engine::Vec2;

const SkillCaptainStats& StatsOf(ESkillCaptain skill) { return CaptainInventory::GetBaseSkillCaptain(skill); }

// A skill and its captain share a number, hence the cast. The level only climbs, so a test that
// wants several levels must ask for the lowest first.
void Cast(ESkillCaptain skill, int level = 1) {
  CaptainInventory& roster = CaptainInventory::Current();
  const auto captain = static_cast<ECaptain>(skill);
  roster.AddCaptain(captain);
  roster.SelectCaptain(captain);
  while (roster.GetInfoCaptain(captain)->LevelSkill < level) roster.UpgradeLevelSkillCaptain(captain);
  ASSERT_TRUE(BaseActiveSkill::Cast(skill, GameplayManager::Instance->CurrenTank()->transform.Position()));
}

class CaptainSkills : public TestRange {
 protected:
  // Keeps each amount with its repetitions, so a test can ask how often exactly that damage was
  // dealt.
  struct Tally : engine::Component {
    std::multiset<float> hits;
    void Note(float damage, GameUnit&) { hits.insert(damage); }
  };

  void SetUp() override {
    Wear();
    Pass(0.1f);
    tally = world.Create("Tally").Add<Tally>();
    // Whatever stands after the short settling time is scenery and is never reported as left
    // behind.
    for (const engine::Object* root : world.Roots()) scenery.insert(root->Id());
  }

  // Ten million hit points keep a foe standing through a skill, so the hits on it go on being
  // counted.
  TestTarget& Foe(Vec2 place) {
    TestTarget& foe = Stand(place, 1e7f);
    foe.OnTakeDamage.Add(tally.Get(), &Tally::Note);
    scenery.insert(foe.object.Id());
    return foe;
  }
  // Seven columns by nine rows, 63 foes, so that shots in any direction find someone.
  void Crowd() {
    for (float x = -3; x <= 3; x += 1)
      for (float y = -3.5f; y <= 5; y += 1) Foe({x, y});
  }

  // All that has come and not gone, but for the burnt-out coils of electric fields.
  std::string Leftovers() const {
    // The names are strung together so that a failed check says what stayed; an empty string means
    // a clean end.
    std::string names;
    for (const engine::Object* root : world.Roots()) {
      const engine::Object* burnt = root->Child("Burnt");
      if (root->IsActive() && !scenery.contains(root->Id()) && !(burnt && burnt->IsActive()))
        names += root->Name() + " ";
    }
    return names;
  }
  // Waits up to 30 seconds for the last object to go, and checks that no shield has left the
  // vehicle immortal.
  void ExpectCleanEnd() {
    EXPECT_TRUE(RunUntil(world, 30, [&] { return Leftovers().empty(); })) << Leftovers();
    EXPECT_FALSE(tank->isImmortaling);
  }

  // Headings are taken relative to 0, so left and right of it differ in sign, and are sorted so
  // that the order in which bullets are found doesn't matter.
  std::vector<int> Headings() {
    std::vector<int> angles;
    for (BaseBullet* bullet : Active<BaseBullet>())
      angles.push_back(static_cast<int>(std::lround(engine::AngleBetween(0, bullet->transform.Angle()))));
    std::ranges::sort(angles);
    return angles;
  }
  // Null when no shield stands, which tests also use to see that it has broken.
  GameUnit* Shield() {
    for (GameUnit* unit : Active<GameUnit>())
      if (unit->object.Name() == "Shield") return unit;
    return nullptr;
  }

  engine::Ref<Tally> tally;
  std::set<int> scenery;
};

class EveryCaptain : public CaptainSkills, public testing::WithParamInterface<int> {
 protected:
  const ESkillCaptain skill = static_cast<ESkillCaptain>(GetParam());

  // The green numbers of its description.
  std::vector<float> Promised(int level) const {
    // The numbers in the text follow a colour mark. From "FF>350" it reads 350, and stof stops at
    // the first character that doesn't belong to the number.
    const std::string text = StatsOf(skill).Desc(level), mark = "FF>";
    std::vector<float> numbers;
    for (size_t at = text.find(mark); at != text.npos; at = text.find(mark, at + 1))
      numbers.push_back(std::stof(text.substr(at + mark.size())));
    return numbers;
  }
};

TEST_P(EveryCaptain, DoesWhatItsTextPromisesAtItsLowestAndHighestLevelAndLeavesNothing) {
  Crowd();
  // Lowest level first, because Cast can't lower it again. The tally is emptied so that hits of
  // the first round can't satisfy the second.
  for (int level : {1, static_cast<int>(StatsOf(skill).lstInfoSkill.size())}) {
    tally->hits.clear();
    Cast(skill, level);
    // Read straight after the cast, since by the clean end the shield is gone.
    const float shield = Shield() ? Shield()->HP() : 0;
    ExpectCleanEnd();
    ASSERT_FALSE(Promised(level).empty());
    // Each promised number must be either the shield's hit points or a damage dealt at least four
    // times, to the exact value.
    for (float number : Promised(level)) EXPECT_TRUE(number == shield || tally->hits.count(number) >= 4) << number;
    EXPECT_EQ(tank->CurrentHp(), tank->HP());
  }
}

TEST_P(EveryCaptain, EndsCleanlyWithNobodyAroundAndWalledIn) {
  // Four obstacles close around the middle, added to the scenery because they stay after the
  // skill.
  for (Vec2 place : {Vec2(0, 0.8f), Vec2(0, -0.8f), Vec2(1.3f, 0.5f), Vec2(-1.3f, 0.5f)})
    scenery.insert(Block(place, "OBSTACLE").Id());
  Cast(skill);
  ExpectCleanEnd();
}

TEST_P(EveryCaptain, StandsStillInAPauseAndEndsCleanlyWhenTheVehicleFallsOrWins) {
  Foe({0, 2});
  Cast(skill);
  Pass(1.7f);
  engine::SetTimeScale(0);
  // A short grace after time has stopped, so that a hit already under way falls before the count
  // and not into the three seconds that must bring none.
  Pass(0.1f);
  const size_t hits = tally->hits.size();
  Pass(3);
  EXPECT_EQ(tally->hits.size(), hits);
  engine::SetTimeScale(1);
  Cast(skill);
  const engine::Vec3 place = tank->transform.Position();
  // The vehicle falls in the middle of a skill and is moved far off. Nothing the skill made may
  // follow it there, which the check against -100 shows.
  tank->SetCurrentHp(0);
  tank->transform.SetPosition({-10000, -10000});  // as the battle puts a wreck away
  Pass(1);
  for (const engine::Object* root : world.Roots())
    if (!scenery.contains(root->Id())) EXPECT_GT(root->transform.Position().x, -100) << root->Name();
  ExpectCleanEnd();

  // The vehicle is restored first, so that the last cast is ended by the victory and not by the
  // fall before.
  tank->SetCurrentHp(tank->HP());
  tank->transform.SetPosition(place);
  Cast(skill);
  drive.SetState(GameState::Win);
  ExpectCleanEnd();
}

// The range excludes its end, so the values are 0 to 19; each test is named after its skill.
INSTANTIATE_TEST_SUITE_P(Captains, EveryCaptain, testing::Range(0, 20), [](const auto& one) {
  return std::string(engine::NameOf(static_cast<ESkillCaptain>(one.param)));
});

TEST_F(CaptainSkills, TheTowerTakesTheFirstFreeSpotAndFiresFansAtWhomItSees) {
  // One spot is blocked at x -1.4 and the foe stands at x 1.4, so a fan from the free spot on that
  // side is centred on heading 0.
  Block({-1.4f, 0.6f}, "OBSTACLE_GROUND");
  Foe({1.4f, 3.6f});
  Cast(Mini_Tower);
  ASSERT_TRUE(RunUntil(world, 1, [&] { return !Headings().empty(); }));
  EXPECT_EQ(Headings(), (std::vector{-22, -11, 0, 11, 22}));
}

// Nothing may hit in the first 0.7 s; after that all sixteen rockets must find the only foe there
// is.
TEST_F(CaptainSkills, EveryRocketOfTheRegisteredPostArrivesAtALoneEnemy) {
  Foe({2.5f, -3});
  Cast(Chase);
  Pass(0.7f);
  EXPECT_TRUE(tally->hits.empty()) << "they pass through him until they lock on";
  Pass(3);
  EXPECT_EQ(tally->hits.size(), 16u);
}

TEST_F(CaptainSkills, ACoverEndsTheBlastOfABombForAllWhoAreFartherOff) {
  // From the middle the near foe is about 1.1 away, the cover 1.3 and the far foe 1.9. The cover
  // lies in another direction than the far foe and still saves him.
  const TestTarget &near = Foe({1, 0.4f}), &far = Foe({-1.8f, 0.7f});
  Block({0, -1.3f}, "HITABLE", "ObstacleCover");
  Cast(Set_boom);
  Pass(1.3f);
  EXPECT_EQ(near.Lost(), StatsOf(Set_boom).GetAtk(1));
  EXPECT_EQ(far.Lost(), 0);
}

TEST_F(CaptainSkills, OverlappingFieldsSlowOnceAndGiveTheSpeedBack) {
  Enemy& enemy = Spawn<Enemy>("Enemies/Rifleman", {1, 0});
  enemy.GoDisable();
  // Enough hit points to outlive the skill, as the speed is still read after it has ended.
  enemy.unitAttribute.Install(1e6f, 0, 0);
  const float speed = enemy.Mover->MoveSpeed();
  Cast(High_voltage_electricity);
  Pass(4);
  // Half the speed shows a single slowing; two that added up would leave a quarter.
  EXPECT_FLOAT_EQ(enemy.Mover->MoveSpeed(), speed / 2);
  Pass(7);
  EXPECT_FLOAT_EQ(enemy.Mover->MoveSpeed(), speed);
}

TEST_F(CaptainSkills, ManyCloudsMakeOnePoisonThatEndsAfterTheLast) {
  Foe({0.5f, 0});
  Cast(Poisonous_Sea);
  ExpectCleanEnd();
  // Twelve seconds with a hit every half second make 24. Poisons that ran side by side would bring
  // far more than the two allowed on top.
  EXPECT_NEAR(static_cast<double>(tally->hits.size()), (8 + 4) / 0.5, 2);
}

TEST_F(CaptainSkills, ASquadronDoesntRattle) {
  int clicks = 0;
  world.Part<engine::Mixer>().Asked.Add(tally.Get(),
                                        [&](const std::string& sound) { clicks += sound == "sounds/guns/drone"; });
  Cast(Fighter_Zaroz);
  Pass(2);
  // The count starts anew after two seconds, so the sounds of the arrival don't matter. Thirty in
  // the next six seconds is about five a second.
  clicks = 0;
  Pass(6);
  EXPECT_NEAR(clicks, 30, 2) << "of 360 shots";
}

TEST_F(CaptainSkills, BulletsWearTheShieldDownAndNothingElseDoes) {
  // This protection lasts 0.2 s and runs out under the shield. The vehicle must still be immortal
  // at 0.3 s, so the older timer may not cancel the shield's.
  tank->SetImmortaling(true, 0.2f);  // as a vehicle that has just come back
  Cast(Damage_Shield);
  Pass(0.3f);
  const float full = Shield()->HP();
  EXPECT_TRUE(tank->isImmortaling);
  // A direct blow that neither side may feel: later the shield lacks only the 20 of the bullet,
  // and the vehicle is still at full health.
  tank->TakeDamage(50);
  const auto shoot = [&](float damage) {
    Bullet& bullet = Spawn<Bullet>("Bullets/Rifle", {0, -3});
    bullet.damage = damage;
    bullet.Launch({.speed = 8});
    EXPECT_TRUE(RunUntil(world, 0.5f, [&] { return !bullet.IsRunning(); }));
    // The spark is looked for only if the bullet doesn't break the shield.
    EXPECT_TRUE(damage >= full || Leftovers().find("Small") != std::string::npos) << "it sparks";
    Pass(0.5f);
  };
  shoot(20);
  EXPECT_EQ(Shield()->CurrentHp(), full - 20);
  shoot(full);
  EXPECT_FALSE(Shield() || tank->isImmortaling);
  EXPECT_EQ(tank->CurrentHp(), tank->HP());
}

TEST_F(CaptainSkills, AnEffectWithoutItsParametersIsGoneAtOnce) {
  // Under the wrong type the skill looks for its parameters among those of another and can't find
  // them. The cast must then report failure and leave no half-made object.
  world.Template("UI/Captain/Captain Skill Chase")->Need<BaseActiveSkill>().type = Damage_Shield;
  CaptainInventory::Current().AddCaptain(ECaptain::Mirela_Dostan);
  engine::ExpectComplaint("lacks the parameter");
  EXPECT_FALSE(BaseActiveSkill::Cast(Chase, {}));
  EXPECT_EQ(Leftovers(), "");
}

TEST(CaptainSkillsAtSea, ThePupilsWearFloats) {
  SmallBattle battle("a Rifleman");
  // The kind of map is changed before the cast, so that the pupils already arrive on water.
  MapCreator::Instance->currentMap->mapType = EMapType::Water;
  Cast(Support_Group);
  battle.Pass(4);
  const std::vector<AllySoldier*> pupils = battle.world.FindAll<AllySoldier>();
  EXPECT_EQ(pupils.size(), 5u);
  for (const AllySoldier* pupil : pupils) EXPECT_TRUE(pupil->object.Child("Float")->IsActive());
}

}  // namespace
}  // namespace ZD
