/*
 * Runs arena scripts and templates in small battles, each set up from a line of text. The tests
 * find a component in the world, trigger it or wait for it, let battle time pass, and compare what
 * is left with the start.
 */
#include "game/battle/props/arena_scripts.h"

#include "engine/render/camera_follow.h"
#include "game/battle/cam_controller.h"
#include "game/battle/hazards/test_small_battle.h"
#include "game/enemy/ai/movers/bomb_mover.h"

namespace ZD {
namespace {

TEST(ArenaScripts, TheCameraSweepsDownFromABossAndComesBack) {
  SmallBattle battle("a Bush +CamBoss transToGo=@self");
  auto& sweep = *battle.world.FindAll<CamBoss>().at(0);
  const auto& camera = *GameplayManager::Instance->camController->follow;
  const float top = sweep.transToGo->transform.Position().y;
  // The second call must change nothing. If it saved the camera's target anew, the last check
  // would find the boss there and not the vehicle.
  for (int i = 0; i < 2; ++i) sweep.StartCam();
  EXPECT_EQ(camera.target.Get(), sweep.transToGo.Get());
  // Enough for 1.5 s of rest and 3 units at speed 1, which take 4.5 s.
  battle.Pass(5);
  EXPECT_FLOAT_EQ(sweep.transToGo->transform.Position().y, top - sweep.distanceMoveCam);
  EXPECT_EQ(camera.target.Get(), &battle.Tank().object);
}

TEST(ArenaScripts, AFireGoesOutBeforeItHasShrunk) {
  SmallBattle battle("a BurningWater +FireController imageFire=[@self] Fire=[@self]");
  auto& fire = *battle.world.FindAll<FireController>().at(0);
  fire.TurnOffFire();
  // One object serves as picture and as fire. At 1.3 s it is still on but well shrunk; at 1.5 s
  // the switch at 1.4 s has passed.
  battle.Pass(1.3f);
  EXPECT_TRUE(fire.object.IsActive());
  EXPECT_LT(fire.transform.LocalScale().x, 0.5f);
  battle.Pass(0.2f);
  EXPECT_FALSE(fire.object.IsActive());
}

TEST(ArenaScripts, ALeakyBoatLeaksOilAndBreaksUpOnTheVehicle) {
  SmallBattle battle("a BoatLeaky");
  const engine::LifeRef<GameUnit> boat = battle.world.FindAll<AOE_Impat>().at(0)->unit.Get();
  // The boat may be destroyed as well as dead by the time this looks, so either counts.
  EXPECT_TRUE(battle.Wait(6, [&] { return !boat || !boat->IsAlive(); }));
  EXPECT_LT(battle.Tank().CurrentHp(), battle.Tank().HP());
  const auto isStain = [](const engine::Object* root) { return root->Name().find("OilStain") != std::string::npos; };
  EXPECT_GE(std::ranges::count_if(battle.world.Roots(), isStain), 3);
}

TEST(ArenaScripts, AStringOfMinesKeepsItsFormation) {
  SmallBattle battle("a Trigger use Hazards/MineString");
  auto& leader = *battle.world.FindAll<BombMoverLeader>().at(0);
  const engine::Transform &first = leader.thisMover->transform, &second = leader.memberBomb[0]->transform;
  const engine::Vec3 start = first.Position(), apart = second.Position() - start;
  leader.Active();
  battle.Pass(1);
  EXPECT_LT(first.Position().y, start.y - 1);
  // Compares the gap as a vector, so a member that swings round the leader at the same distance
  // fails too.
  EXPECT_LT((second.Position() - first.Position() - apart).Length(), 0.01f);
}

}  // namespace
}  // namespace ZD
