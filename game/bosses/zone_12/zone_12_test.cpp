// The rules of Dusty Raceway's own bosses.
#include "game/bosses/test_boss.h"
#include "game/bosses/zone_12/boss_12_fire_arrow_weapon.h"
#include "game/bosses/zone_12/boss_12_new.h"
#include "game/bosses/zone_12/circle_drift_skill.h"
#include "game/bosses/zone_12/mini_boss_12.h"
#include "game/bosses/zone_12/mini_boss_12_tail_fire.h"
#include "game/enemy/bullets/explosives/hidden_explosion_bullet.h"
#include "game/enemy/bullets/lines/rope_bullet.h"
#include "game/enemy/zones/danger_sign.h"

namespace ZD {
namespace {

// The boss is a member of the fixture, so each test starts with a new one.
struct BombRacer : testing::Test, TestBoss {
  MiniBoss12& racer = Make<MiniBoss12>("Bosses/MiniBoss12");
};

TEST_F(BombRacer, GoesRoundItsThreeAttacksAndTheirTwinsBelowTwoThirds) {
  racer.maxRandomAttack = 1;
  for (const int twin : {0, 1}) {
    std::vector<int> seen;
    for (int i = 0; i < 4; ++i) Perform(), seen.push_back(racer.AttackIndex);
    // With three groups to choose from and the last two barred, the fourth draw has to be the
    // first group again.
    EXPECT_EQ(seen[3], seen[0]);
    seen.pop_back();
    EXPECT_TRUE(std::ranges::is_permutation(seen, std::vector{twin, 2 + twin, 4 + twin}));
    // Leaves 65% of the health, just under two thirds, so the next round must see 1, 3 and 5
    // instead of 0, 2 and 4.
    racer.Attackers[0].Parts[0]->TakeDamage(racer.BossHp() * 0.35f);
  }
}

TEST_F(BombRacer, KeepsItsBlastAsFarAheadAsTheVehicleIsAndRestsUntilThatIsOver) {
  const auto answers = Ask(MiniBoss12::TAIL_FIRE);
  ASSERT_TRUE(RunUntil(world, 10, [&] { return !world.FindAll<HiddenExplosionBullet>().empty(); }));
  const engine::LifeRef<HiddenExplosionBullet> blast = world.FindAll<HiddenExplosionBullet>()[0];
  // Moved while the blast is already charging, which shows that its distance is measured again
  // during the charge and not just at the start.
  vehicle.transform.SetPosition({0, -2});
  Wait(0.2f);
  EXPECT_LT((blast->transform.Position() - vehicle.transform.Position()).Length(), 0.3f);
  ASSERT_TRUE(RunUntil(world, 3, [&] { return !blast; }));
  // The blast has gone but attackDelay still has to pass, so the attack must not be answered yet.
  // The limit of 1.1 s below leaves room for that delay.
  EXPECT_EQ(*answers, 0);
  EXPECT_TRUE(RunUntil(world, 1.1f, [&] { return *answers == 1; }));
}

TEST_F(BombRacer, ShowsEachLaneForSevenTenthsOfASecondBeforeItSetsOff) {
  const auto lanes = [this] {
    return std::ranges::count_if(world.FindAll<DangerSign>(),
                                 [](const DangerSign* sign) { return sign->object.Parent()->Name() == "Line"; });
  };
  const auto answers = Ask(MiniBoss12::BOMB_PATH + 1);
  engine::Vec3 place = racer.transform.Position();
  int64_t before = 0;
  float shown = 0, shortest = 100;
  EXPECT_TRUE(RunUntil(world, 40, [&] {
    // Time since the newest lane appeared: it starts again when the count rises and otherwise
    // grows by one step of 1/60 s.
    shown = lanes() > before ? 0 : shown + 1.0f / 60;
    before = lanes();
    const engine::Vec3 last = std::exchange(place, racer.transform.Position());
    // A move of more than 0.01 between two looks counts as setting off. The smallest warning time
    // seen at such a moment is kept.
    if (before > 0 && (place - last).Length() > 0.01f) shortest = std::min(shortest, shown);
    return *answers > 0;
  }));
  EXPECT_GE(shortest, 0.7f);
  // 100 is the starting value, so this fails if the racer never moved while a lane was shown.
  EXPECT_LT(shortest, 100);
}

struct DriftCar : testing::Test, TestBoss {
  Boss_12_new& car = Make<Boss_12_new>("Bosses/Boss_12_new");

  void Wall(engine::Vec2 place) {
    engine::Object& wall = world.Create("Wall", nullptr, place);
    wall.SetLayer(engine::LayerNumber("OBSTACLE"));
    wall.Add<engine::BoxCollider>();
  }
};

TEST_F(DriftCar, SwingsRoundItsHookToTheSideThatItsPlaceSays) {
  for (const float side : {1.0f, -1.0f}) {
    car.transform.SetPosition({0, 4});
    // For a skill at (0, 4), the point (-1, 0) gives the offset (1, 4) and a counter-clockwise
    // swing; (1, 0) gives (-1, 4) and a clockwise one.
    car.circleSkill->PointCheckSide = {-side, 0};
    car.circleSkill->AngleRotate = 90;
    Ask(Boss_12_new::ATTACK_FIRE_DRIFT);
    ASSERT_TRUE(RunUntil(world, 10, [&] { return !car.IsAttacking; }));
    // From above the hook, a quarter turn counter-clockwise ends on the left and a clockwise one
    // on the right. Multiplying by side makes both negative.
    EXPECT_LT(car.transform.Position().x * side, -2) << "counter-clockwise from above and right of the point";
    EXPECT_FALSE(world.FindAll<HazardZone>().empty());
    EXPECT_TRUE(world.FindAll<RopeBullet>().empty());
  }
}

TEST_F(DriftCar, GivesUpAHookThatNeverSticks) {
  // A rope that does not move cannot reach the ground, so the patience of 5 s has to end the wait.
  // The limit of 9 s also leaves time for the turn to the target.
  car.circleSkill->BulletSpeed = 0;
  EXPECT_LT(Perform(Boss_12_new::ATTACK_FIRE_DRIFT), 9);
  EXPECT_EQ(LeftBehind(world), "");
}

TEST_F(DriftCar, AWallBehindItEndsTheStreamButNotTheArrows) {
  int bullets = 0;
  car.fireArrow->OnShot.Add(&vehicle, [&](Bullet&) { ++bullets; });
  // One arrow and one wave keep the fires to a single ring, so that they can be counted exactly
  // below.
  car.fireArrow->arrowNumb = 1;
  car.fireArrow->waves.waveCount = 1;
  Wall({0, 6.8f});
  Perform(Boss_12_new::ATTACK_ARROW);
  // Some bullets but not all of them: the stream had begun and was then cut short.
  EXPECT_TRUE(bullets > 0 && bullets < car.fireArrow->bulletNumb) << bullets;
  const std::vector<HazardZone*> fires = world.FindAll<HazardZone>();
  ASSERT_EQ(std::ssize(fires), car.fireArrow->fireSpeareDirectionNumb) << "one ring at least";
  EXPECT_EQ(fires[0]->Time, car.fireArrow->FireLifeTimeEnd);
}

TEST_F(DriftCar, AnswersItsSpinWhenThatHasEnded) {
  EXPECT_NEAR(Perform(Boss_12_new::ATTACK_ROTATE),
              car.spin.timeStartRotateAfterFx + car.spin.Angle / car.spin.SpeedRotate, 0.1f);
  EXPECT_EQ(car.AttackIndex, -1);
}

TEST_F(DriftCar, TakesItsRopeAlongWhenItFalls) {
  Ask(Boss_12_new::ATTACK_FIRE_DRIFT);
  // Fires are lit during the swing, so the first one shows that the rope has stuck and the boss
  // will fall in the middle of its turn.
  ASSERT_TRUE(RunUntil(world, 10, [&] { return !world.FindAll<HazardZone>().empty(); }));
  Fell(Boss_12_new::BODY);
  ExpectCleanEnd();
}

}  // namespace
}  // namespace ZD
