/*
 * Plays enemy skills in a small world, frame by frame, and checks what they leave behind: where
 * the enemy ends, how often a gun fired, how much health the target lost, and whether speed and
 * shelter are as before. The fixture builds one enemy and aims it at the vehicle of the test
 * field. A test teaches it a skill, moves the vehicle or puts up walls to steer it, and starts it
 * through Attack or Play. A separate test spawns whole cars from templates and disturbs their
 * scripts halfway.
 */
#include <gtest/gtest.h>

#include "engine/ai/behaviour_tree.h"
#include "engine/core/layers.h"
#include "engine/physics/collider.h"
#include "game/core/pool/spawn.h"
#include "game/data/tables/game_multiplier.h"
#include "game/data/tables/unit_stat_tables.h"
#include "game/enemy/ai/movers/path_mover.h"
#include "game/enemy/ai/movers/plane_chasing_mover.h"
#include "game/enemy/ai/skills/charges/armored_vehicle_skills.h"
#include "game/enemy/ai/skills/charges/gore_skills.h"
#include "game/enemy/ai/skills/detect_weapon_skill.h"
#include "game/enemy/ai/skills/detonate_controller.h"
#include "game/enemy/ai/skills/drop_paratrooper_skill.h"
#include "game/enemy/ai/skills/in_range_weapon_skill.h"
#include "game/enemy/ai/skills/roll_skill.h"
#include "game/enemy/ai/skills/runs/bomb_run_skills.h"
#include "game/enemy/ai/skills/spawn_enemy_skill.h"
#include "game/enemy/ai/skills/window_enemy_attack_skill.h"
#include "game/enemy/hits/push_back.h"
#include "game/enemy/kinds/para_trooper.h"
#include "game/enemy/looks/random_fx_action.h"
#include "game/enemy/test_leftovers.h"
#include "game/enemy/weapons/weapon.h"
#include "game/units/strikes/slowdown.h"
#include "game/units/test_field.h"

namespace ZD {
namespace {

// Counts its calls instead of firing, so a test can tell how often a skill used it.
struct TestGun : Weapon {
  int shots = 0;
  void Attack() override { ++shots; }
};

// The base is built first, so the world exists when object and enemy are created, and both exist
// when the constructor's body sets the target. Keep object declared above enemy, which is added to
// it. The vehicle starts two units above the enemy.
struct EnemySkills : testing::Test, TestField {
  EnemySkills() : TestField(100) {
    vehicle.transform.SetPosition({0, 2});
    enemy.Target = vehicle.object;
  }
  // Replaces the whole skill list, so the enemy knows just the skill taught last. Those taught
  // earlier stay on the object with their Owner set, and a test can still play them directly.
  template <class T>
  T& Teach() {
    T& skill = object.Add<T>();
    skill.Owner = enemy;
    enemy.Skills = {skill};
    return skill;
  }
  // Init comes after Weapons is filled, because a skill may hand its damage on to its weapons
  // then, as the detector test checks.
  TestGun& Arm(CommonWeaponSkill& skill) {
    TestGun& gun = world.Create("Gun", &object).Add<TestGun>();
    skill.Weapons = {gun};
    skill.Init({}, {});
    return gun;
  }
  PathMover& Motorise(float speed) {
    auto& mover = object.Add<PathMover>();
    enemy.Mover = mover;
    mover.SetMoveSpeed(speed);
    enemy.RotateSpeed = 200;
    return mover;
  }
  void Wall(engine::Vec2 middle, engine::Vec2 size) {
    engine::Object& wall = world.Create("Wall", nullptr, middle);
    wall.SetLayer(engine::LayerNumber("OBSTACLE"));
    wall.Add<engine::BoxCollider>().SetSize(size);
  }
  // From the origin and looking up, to its end: where the enemy is then.
  engine::Vec2 Perform(ScriptedSkill& skill) {
    // Position and angle are set anew so that several runs in one test share the same start. Play
    // is called directly, past the enemy's list of skills, and a script that goes on beyond the
    // limit fails here instead of hanging the test.
    object.transform.SetPosition({});
    object.transform.SetAngle(0);
    skill.Play();
    EXPECT_TRUE(RunUntil(world, 20, [&] { return !skill.IsPlaying(); }));
    return object.transform.Position();
  }

  engine::Object& object = world.Create("Enemy");
  Enemy& enemy = object.Add<Enemy>();
};

TEST_F(EnemySkills, WindowsOpenForTheTargetAndCloseAfterIt) {
  auto& skill = Teach<WindowEnemyAttackSkill>();
  TestGun& gun = Arm(skill);
  // The vehicle is two units away both here and after the next move, so only its direction decides
  // whether the window opens.
  vehicle.transform.SetPosition({2, 0});
  enemy.CanBeAttacked = false;
  enemy.Attack();
  world.Frames(60);
  EXPECT_FALSE(enemy.CanBeAttacked) << "it looks up";
  vehicle.transform.SetPosition({0, 2});
  world.Frames(60);
  EXPECT_TRUE(enemy.CanBeAttacked);
  // Opening comes before shooting: the window is open by now without a shot, and the next 120
  // frames bring exactly one.
  EXPECT_EQ(gun.shots, 0);
  world.Frames(60 * 2);
  EXPECT_EQ(gun.shots, 1);
  vehicle.transform.SetPosition({9, 0});
  world.Frames(60 * 3);
  EXPECT_FALSE(enemy.CanBeAttacked);
  EXPECT_EQ(gun.shots, 1);
}

TEST_F(EnemySkills, DetectorsFireTheirGroupsInTurn) {
  auto& skill = Teach<DetectWeaponSkill>();
  TestGun& left = world.Create("Left").Add<TestGun>();
  TestGun& right = world.Create("Right").Add<TestGun>();
  skill.bottomLeft = {-1, 0};
  skill.topRight = {1, 3};
  // The vehicle at (0, 2) lies inside the box from (-1, 0) to (1, 3), so both groups fire once. At
  // y 3.1 it is just above the box, and the first group must stay silent.
  skill.fireOders = {{{left}, 0.5f}, {{right}, 1}};
  skill.Init({"", 7, 1}, {});
  EXPECT_EQ(right.damage, 7);
  enemy.Attack();
  world.Frames(60 * 2);
  EXPECT_EQ(left.shots, 1);
  EXPECT_EQ(right.shots, 1);
  vehicle.transform.SetPosition({0, 3.1f});
  world.Frames(60 * 2);
  EXPECT_EQ(left.shots, 1);
}

TEST_F(EnemySkills, SpawnersCountWhoLives) {
  world.DefineTemplate("Recruit", R"({ "components": {
      "Enemy": { "Mover": "@" }, "PathMover": {}, "BehaviourTree": {} } })");
  auto& skill = Teach<SpawnBaseEnemy>();
  skill.EnemyPrefab = world.Template("Recruit")->Get<Enemy>();
  object.transform.SetPosition({10, 20});
  // No frame passes between these two plays and the checks on the first recruit's mind, so neither
  // recruit has had time to finish its way out.
  enemy.Attack();
  enemy.Attack();
  EXPECT_EQ(skill.CurrentNumUnits, 2);
  std::vector<Enemy*> all = world.FindAll<Enemy>();
  // The default box begins at (-2, -2) and is shifted by the skill's place: (10 - 2, 20 - 2) gives
  // (8, 18).
  EXPECT_EQ(all.back()->PatrolBox.min, (engine::Vec2{8, 18}));
  all.back()->Die();
  EXPECT_EQ(skill.CurrentNumUnits, 1);
  // The pool gives back the very object that just died. Dying must have ended its way out and
  // woken its mind, or the reborn enemy would stand there asleep.
  Enemy& reborn = Utils::Spawn(*skill.EnemyPrefab, {});
  EXPECT_EQ(&reborn, all.back());
  EXPECT_TRUE(reborn.object.Need<engine::BehaviourTree>().IsEnabled())
      << "who fell on his way out thinks in his next life";

  const auto& mind = all[all.size() - 2]->object.Need<engine::BehaviourTree>();
  EXPECT_FALSE(mind.IsEnabled()) << "the other one is still on his way";
  skill.safeWay = true;
  enemy.Attack();
  const Enemy& safe = *world.FindAll<Enemy>().back();
  EXPECT_FALSE(safe.CanBeAttacked);
  // Longer than the three seconds a way out may last, so a recruit that never arrives is awake by
  // then, and the sheltered one can be hit again.
  world.Frames(60 * 4);
  EXPECT_TRUE(mind.IsEnabled()) << "and fights from where he is when he can't get on";
  EXPECT_TRUE(safe.CanBeAttacked);
}

TEST_F(EnemySkills, ParatroopersLandAndFightOn) {
  world.DefineTemplate("Recruit", R"({ "components": { "GroundEnemy": {} } })");
  world.DefineTemplate("Trooper", R"({ "components": { "ParaTrooper": { "Unit": "Recruit" } } })");
  auto& skill = Teach<DropParatrooperSkill>();
  skill.dropType = DropParatrooperSkill::DropType::OnTarget;
  skill.Units = {{world.Template("Trooper")->Get<ParaTrooper>(), 2, 0, 0.5f}};
  enemy.Attack();
  world.Frames(60 * 6);
  int landed = 0;
  for (Enemy* one : world.FindAll<Enemy>()) {
    // FindAll also returns the enemy that dropped them, which must not count as landed.
    if (one == &enemy) continue;
    ++landed;
    EXPECT_EQ(one->Target, &vehicle.object);
    EXPECT_LT((one->transform.Position() - vehicle.transform.Position()).Length(), 3);
  }
  EXPECT_EQ(landed, 2);

  for (Enemy* one : world.FindAll<Enemy>())
    if (one != &enemy) one->Die();
  // The second drop happens with a dead vehicle and no target of the skill's own, and still those
  // who land must aim at the vehicle.
  vehicle.SetCurrentHp(0);
  skill.Target = nullptr;
  enemy.Attack();
  world.Frames(60 * 6);
  for (const Enemy* one : world.FindAll<Enemy>()) EXPECT_EQ(one->Target, &vehicle.object) << "it may come back";
}

TEST_F(EnemySkills, AStoppedWindowWatchesOn) {
  auto& skill = Teach<WindowEnemyAttackSkill>();
  TestGun& gun = Arm(skill);
  enemy.Attack();
  world.Frames(10);
  // The stop comes ten frames after the attack, before a shot can be counted, and yet one follows.
  // Switching the object off is what closes the window.
  enemy.StopAttack();
  world.Frames(60 * 3);
  EXPECT_EQ(gun.shots, 1);
  object.SetActive(false);
  EXPECT_FALSE(enemy.CanBeAttacked) << "its next life begins closed";
}

TEST_F(EnemySkills, ABurstFiresOnceAndAStopLeavesItArmed) {
  auto& skill = Teach<InRangeWeaponSkill>();
  TestGun& gun = Arm(skill);
  skill.continuosAttack = true;
  enemy.Attack();
  world.Frames(60 * 2);
  EXPECT_EQ(gun.shots, 1);
  // After one shot in the first 120 frames, the stop doesn't take the second away: it falls in the
  // 120 frames that follow.
  enemy.StopAttack();
  world.Frames(60 * 2);
  EXPECT_EQ(gun.shots, 2);
}

TEST_F(EnemySkills, RamsHurtAndBounceBack) {
  object.SetLayer(engine::LayerNumber("ENEMY"));
  object.Add<engine::CircleCollider>().SetTrigger(true);
  const PathMover& mover = Motorise(2);
  auto& skill = Teach<ArmoredVehicleSkill>();
  skill.Init({"Ram", 30, 1}, {});
  // The vehicle is at 2, so the ram runs to 2.5 and bounces back by 1, to 1.5. The hit of 30 takes
  // the health from 100 to 70, and the mover has its speed of 2 again.
  EXPECT_NEAR(Perform(skill).y, 1.5f, 0.05f) << "half a unit through it, and one back";
  EXPECT_EQ(vehicle.CurrentHp(), 70);
  EXPECT_EQ(mover.MoveSpeed(), 2);
}

// Holding at 0.5 takes the mover from 2 to 1 before the charge begins. If the hold lasts, the
// charge must give back 1 and the release then 2. If the hold ends during the charge, it must give
// back 2, not the 1 it found at its start.
TEST_F(EnemySkills, AChargeThatBeganSlowedLeavesNobodySlow) {
  PathMover& mover = Motorise(2);
  vehicle.transform.SetPosition({0, 20});
  auto& skill = Teach<ArmoredVehicleSkill>();
  for (const bool thaws : {false, true}) {
    Slowdown::Of(mover).Hold(skill, 0.5f, 1);
    object.transform.SetPosition({});
    skill.Play();
    // Waits until the charge has put its own speed on the mover, so that the release falls in the
    // middle of it. The far target at 20 leaves time for that.
    EXPECT_TRUE(RunUntil(world, 5, [&] { return mover.MoveSpeed() == skill.MoveSpeedGore; }));
    if (thaws) Slowdown::Of(mover).Release(skill);
    EXPECT_TRUE(RunUntil(world, 9, [&] { return !skill.IsPlaying(); }));
    EXPECT_EQ(mover.MoveSpeed(), thaws ? 2 : 1);
    Slowdown::Of(mover).Release(skill);
    EXPECT_EQ(mover.MoveSpeed(), 2);
  }
}

TEST_F(EnemySkills, BumpersBackOffAsFarAsThereIsRoom) {
  auto& skill = Teach<ArmoredVehicleSkill2>();
  skill.Init({"Ram", 30, 1}, {});
  skill.layerCheckCollision = {"OBSTACLE"};
  // The wall is one unit high around -2.1, so its upper edge is at -1.6 and cuts the run-up short.
  Wall({0, -2.1f}, {4, 1});
  world.Frames(5);
  enemy.Attack();
  float lowest = 0;
  RunUntil(world, 3, [&] {
    // The lowest point is noted in each frame, because the skill ends in front and its last
    // position wouldn't tell how far it backed off.
    lowest = std::min(lowest, object.transform.Position().y);
    return !skill.IsPlaying();
  });
  EXPECT_NEAR(lowest, -1 / 3.0f, 0.01f);
  EXPECT_EQ(vehicle.CurrentHp(), 70);
}

TEST_F(EnemySkills, ChargesGoAsFarAsTheirKindSays) {
  Motorise(2);
  auto& lance = Teach<GoreBossSkillBelmo>();
  auto& drift = Teach<GoreDriftSkill>();
  auto& plough = Teach<GorePositionSkill>();
  // Each row gives the height of the target and that of the enemy at the end. The lance stops 2.5
  // short of a target at 4, but gets to 3 for one at 10. The drift goes past its target, by 2 and
  // by 1. The plough covers 3 towards a target at 9.
  const struct {
    ScriptedSkill& skill;
    float target, end;
  } cases[] = {{lance, 4, 1.5f}, {lance, 10, 3}, {drift, 3, 5}, {drift, 7, 8}, {plough, 9, 3}};
  for (const auto& c : cases) {
    vehicle.transform.SetPosition({0, c.target});
    EXPECT_NEAR(Perform(c.skill).y, c.end, 0.02f) << c.target;
  }
  // The lower edge of this wall is at 2.2. The target is still at 9 from the last row, where the
  // plough came to 3 without a wall, so both must now stop shortly below that edge.
  Wall({0, 2.7f}, {4, 1});
  drift.LayerCheckCollision = plough.layerCheckCollision = {"OBSTACLE"};
  EXPECT_NEAR(Perform(drift).y, 2, 0.05f);
  EXPECT_NEAR(Perform(plough).y, 2.1f, 0.15f);
}

// With no speed a distance takes forever, so these skills must end without moving. The ram still
// ends at 2.5, half a unit past the target at 2.
TEST_F(EnemySkills, AttacksWithoutASpeedStillEnd) {
  Motorise(0);
  auto& plough = Teach<GorePositionSkill>();
  auto& roll = Teach<RollSkill2>();
  plough.MoveSpeedGore = roll.SpeedRoll = 0;
  EXPECT_EQ(Perform(plough), engine::Vec2());
  EXPECT_EQ(Perform(roll), engine::Vec2());
  EXPECT_NEAR(Perform(Teach<ArmoredVehicleSkill>()).y, 2.5f, 0.05f) << "no run-up, but the charge has its own speed";
}

TEST_F(EnemySkills, AWindowThatIsToldToOpenStaysOpenForItsTime) {
  auto& skill = Teach<WindowEnemyAttackSkill>();
  // The target is out of sight to the side, so nothing but GoActive can open the window. It is
  // still open after 120 frames and closed again after 240.
  vehicle.transform.SetPosition({9, 0});
  enemy.Attack();
  world.Frames(60 * 5);
  skill.GoActive();
  world.Frames(60 * 2);
  EXPECT_TRUE(enemy.CanBeAttacked);
  world.Frames(60 * 2);
  EXPECT_FALSE(enemy.CanBeAttacked);
}

TEST_F(EnemySkills, TumblersTakeTheFreeSideAndAskOnce) {
  auto& skill = Teach<RollSkill2>();
  skill.controller = object.Add<SoldierSlideAttackController>();
  skill.LayerCheckCollision = {"OBSTACLE"};
  vehicle.transform.SetPosition({0, -3});
  EXPECT_NEAR(Perform(skill).x, 2, 0.01f);
  // The wall covers x from 1 to 2, which is where the first roll went, so the second must go to
  // the other side.
  Wall({1.5f, 0}, {1, 4});
  EXPECT_NEAR(Perform(skill).x, -2, 0.01f);

  // Raises the damage event by hand, then reads the wish to slide and clears it in one step. Thus
  // a second true could only come from the skill asking again, not from a flag left over.
  const auto asks = [&] {
    enemy.OnTakeDamage.Raise(1, enemy);
    return std::exchange(skill.controller->NeedSlide, false);
  };
  skill.SetAttack(true);
  EXPECT_FALSE(asks()) << "he isn't in his pose yet";
  world.Frames(40);
  EXPECT_TRUE(asks());
  EXPECT_FALSE(asks());
}

TEST_F(EnemySkills, BombRunsCircleTheTargetInsideTheirBox) {
  PathMover& mover = Motorise(2);
  std::vector<engine::Vec2> points;
  // Notes the goal of each move as it starts, so the points can be checked after the run is over.
  mover.OnStart.Add(&mover, [&](GameUnit&) { points.push_back(mover.ToPosition); });
  auto& skill = Teach<BombPathSkill>();
  skill.bombSpawnCooldown = 100;
  skill.pointNumb = 3;
  skill.minDistance = 2;
  enemy.PatrolBox = {{-1.5f, -9}, {9, 9}};
  Perform(skill);
  ASSERT_EQ(points.size(), 3);
  // The points lie on a circle of radius 2 around the target at x 0, 60 degrees apart: 2 * cos 240
  // is -1, 2 * cos 300 is 1 and 2 * cos 360 is 2. At 180 degrees x would be -2, outside the box
  // that begins at -1.5.
  EXPECT_NEAR(points[0].x, -1, 0.01f) << "at 240 degrees";
  EXPECT_NEAR(points[1].x, 1, 0.01f);
  EXPECT_NEAR(points[2].x, 2, 0.01f);
  EXPECT_TRUE(skill.bombPathEnd);
}

TEST_F(EnemySkills, AFuseBurnsToItsCharge) {
  TestGun& charge = world.Create("Charge").Add<TestGun>();
  auto& fuse = Utils::Spawn(*world.Template("Hazards/Fuse"), {}).Need<DetonateController>();
  // Ten pieces of rope, one unit apart, from y 0 to 9.
  for (int i = 0; i < 10; ++i)
    fuse.conductor.robes.emplace_back(Utils::Spawn(*world.Template("Hazards/FuseRope"), {0, static_cast<float>(i)}));
  fuse.conductor.Paths = {{0, 11}};
  fuse.ropeDistance = 11;
  fuse.fireSpeed = 1;
  fuse.detonateWeapon = charge;
  fuse.Explose();
  // The two waits frame the moment of the blast: not by frame 590, but by frame 650, and just
  // once.
  world.Frames(590);
  EXPECT_EQ(charge.shots, 0);
  world.Frames(60);
  EXPECT_EQ(charge.shots, 1);
  EXPECT_EQ(LeftBehind(world), "");
}

TEST_F(EnemySkills, HitsPushBackButNotIntoWalls) {
  auto& push = object.Add<EnemyPushBackQuorr>();
  push.layerCheckCollision = {"OBSTACLE"};
  enemy.OnHpChanged.Add(&push, &PushedByHits::UnitHpChangedEvent);
  enemy.SetHP(100);
  enemy.SetCurrentHp(100);
  Wall({0, -1.1f}, {4, 1});
  // The wall's upper edge is at -0.6. The first hit pushes by 0.3. Healing by 5 also changes the
  // health, but must not push. The second hit would reach -0.6 and is held at -0.4, and the third
  // finds no room at all.
  for (const auto& [change, y] : {std::pair(-10.0f, -0.3f), {5, -0.3f}, {-10, -0.4f}, {-10, -0.4f}}) {
    change < 0 ? enemy.TakeDamage(-change) : enemy.AddCurrentHp(change);
    world.Frames(20);
    EXPECT_NEAR(object.transform.Position().y, y, 0.02f);
  }
}

TEST_F(EnemySkills, ShotBoxesKnockEachOtherOn) {
  Enemy* boxes[2];
  for (int i = 0; i < 2; ++i)
    boxes[i] = &Utils::Spawn(*world.Template("Hazards/SlidingParcel"), {0, 4 + static_cast<float>(i)}).Need<Enemy>();
  world.Frames(2);
  // Only the box at y 4 is shot. The one at y 5 can get beyond 5.5 just by being knocked on.
  boxes[0]->TakeDamage(1);
  world.Frames(60);
  EXPECT_GT(boxes[1]->transform.Position().y, 5.5f);
}

TEST_F(EnemySkills, EachPlayTakesItsOwnEffectsAway) {
  auto& action = object.Add<RandomFxAction>();
  action.FxPrefabs = {world.Template("Particles/Smoke")};
  action.Play();
  world.Frames(60 * 2);
  // The second play starts 120 frames after the first. Its effects must still be there 120 frames
  // later and gone after another 120, so neither play cleans up too early or forgets its own.
  action.Play();
  world.Frames(60 * 2);
  EXPECT_NE(LeftBehind(world), "");
  world.Frames(60 * 2);
  EXPECT_EQ(LeftBehind(world), "");

  object.SetActive(false);
  action.Play();
  EXPECT_EQ(LeftBehind(world), "") << "the killing hit is told after the unit has gone";
}

// Whatever happens to it and whenever, a script ends once, and the enemy is as fast as before.
TEST(ScriptedSkills, EndCleanlyInAnyStep) {
  // Nine cars, four moments and three mishaps make 108 runs, each in a world of its own. The
  // moments are spread so that the mishap strikes in different steps of a script.
  for (const std::string name : {"CarRam", "CarBumper", "CarLance", "CarDrift", "CarPlough", "CarStraw", "CarTorch",
                                 "CarBombRush", "CarFirework"})
    for (const int frame : {1, 30, 70, 110})
      for (const std::string mishap : {"pause", "death", "lost target"}) {
        SCOPED_TRACE(name + ", " + mishap + " in frame " + std::to_string(frame));
        // The target has so much health that no charge can end a run by destroying it.
        TestField field(100'000);
        Enemy& car = Utils::Spawn(*field.world.Template("Enemies/" + name), {0, 4}, 180).Need<Enemy>();
        // Without its behaviour tree the car plays nothing of its own accord, so each completion
        // counted belongs to the one Play below.
        car.object.Need<engine::BehaviourTree>().Destroy();
        field.world.Frames(2);
        auto& skill = dynamic_cast<ScriptedSkill&>(*car.Skills.at(0));
        const float speed = car.Mover->MoveSpeed();
        int completed = 0;
        skill.OnCompleted = [&] { ++completed; };
        skill.Play();
        field.world.Frames(frame);
        // Read before the car dies: a script that was already through has completed once, one cut
        // off by death never does, and death adds nothing to either. After the other mishaps it
        // must be exactly one.
        const int expected = mishap == "death" ? completed : 1;
        if (mishap == "death") car.Die();
        if (mishap == "lost target") car.Target = nullptr;
        if (mishap == "pause") {
          car.Pause();
          field.world.Frames(60 * 3);
          car.Resume();
        }
        EXPECT_TRUE(RunUntil(field.world, 20, [&] { return !skill.IsPlaying(); }));
        // Ten more frames, so that a second completion coming late would be counted too.
        field.world.Frames(10);
        EXPECT_EQ(completed, expected);
        EXPECT_EQ(car.Mover->MoveSpeed(), speed);
        if (mishap == "death") EXPECT_FALSE(engine::HasTweens(car.object));
      }
}

TEST_F(EnemySkills, RollsEndBeforeWalls) {
  // The wall's near face is at x -1. A roll at 90 degrees goes left towards it and must end 0.3
  // before it.
  Wall({-1.1f, 0}, {0.2f, 9});
  auto& skill = Teach<RollSkill>();
  skill.LayerCheckCollision = {"OBSTACLE"};
  skill.RollAngles = {90};
  skill.RangeAngle = 0;
  int completed = 0;
  skill.OnCompleted = [&] { ++completed; };
  enemy.Attack();
  world.Frames(60 * 2);
  EXPECT_NEAR(object.transform.Position().x, -0.7f, 0.01f);
  // No frame passes after this attack, so a roll without room must complete at once, or whoever
  // waits for it would wait on.
  enemy.Attack();
  EXPECT_EQ(completed, 2) << "there is no room for another one";
}

TEST_F(EnemySkills, PlanesComeBackToTheirTargetAndStayNearHome) {
  enemy.MoveSpeed = 3;
  enemy.RotateSpeed = 120;
  auto& mover = object.Add<PlaneChasingMover>();
  mover.LockTime = 1;
  enemy.HoldRegionRadius = 6;
  world.Frame(0.02);
  mover.Go({});
  int passes = 0;
  bool wasNear = false;
  for (int i = 0; i < 60 * 30; ++i) {
    world.Frame(1.0 / 60);
    const engine::Vec2 here = object.transform.Position();
    ASSERT_LT(here.Length(), 12);
    const bool isNear = (here - vehicle.transform.Position()).Length() < 1.5f;
    // Counts entries into the circle of 1.5 around the vehicle, not the frames spent in it, so
    // lingering there is one pass. At least three are needed in 1800 frames.
    passes += isNear && !wasNear;
    wasNear = isNear;
  }
  EXPECT_GT(passes, 2);
}

}  // namespace
}  // namespace ZD
