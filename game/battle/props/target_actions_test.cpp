/*
 * Runs the actions and wound effects of a sample template in a test world and checks where its
 * parts end up. SetUp makes a new copy for each test, and Part finds the pieces in it by path.
 */
#include "game/battle/props/target_actions.h"
#include "game/battle/hazards/simple_path_move.h"
#include "game/vehicle/stats/strike_stats.h"
#include "game/vehicle/turrets/turret.h"
#include "game/vehicle/weapons/test_range.h"

namespace ZD {
namespace {

class GeneralActionsTest : public TestRange {
 protected:
  void SetUp() override {
    Wear();
    sample = world.Copy(*world.Template("Vehicles/SampleActions"));
  }
  // For parts that must exist. Where a part is expected to be gone, the test asks Child itself and
  // compares with null.
  engine::Object& Part(const char* path) const { return *sample->Child(path); }
  engine::Ref<engine::Object> sample;
};

TEST_F(GeneralActionsTest, ACoinFliesToItsTargetOnceThatIsNear) {
  engine::Object &purse = world.Create("Purse", nullptr, {6, 0}), &glint = Part("Coin/Glint");
  std::vector<BaseAction*> actions;
  Part("Coin").Collect(actions);
  for (BaseAction* action : actions) action->Install(purse);
  auto update = [&](int frames) {
    for (int i = 0; i < frames; ++i) {
      Pass(0.02f);
      // The actions are updated by hand after each step of the clock, in the order in which
      // Collect found them.
      for (BaseAction* action : actions) action->OnUpdate();
    }
  };
  update(5);
  EXPECT_EQ(Part("Coin").transform.Position().x, 0);
  // At 6 units the coin stayed where it was; at 4 it sets off. Ten updates make 0.2 seconds, and 2
  // units in that time mean a speed of 10.
  purse.transform.SetPosition({4, 0});
  update(10);
  EXPECT_NEAR(glint.transform.Position().x, 2, 0.01f);
  EXPECT_NEAR(glint.transform.Position().y, 0.5f, 0.01f);
  update(10);
  EXPECT_FALSE(Part("Coin").IsActive() || glint.IsActive());
}

TEST_F(GeneralActionsTest, WoundsSetThingsGoingOneByOne) {
  auto& bunker = Part("Bunker").Need<Enemy>();
  bunker.unitAttribute.Install(100, 0, 0);
  bunker.TakeDamage(60);
  Pass(1.1f);
  EXPECT_NEAR(Part("Cart").transform.Position().y, 5, 0.01f) << "the lower threshold first";
  EXPECT_EQ(Part("Ball").transform.Position().x, 0);
  // One more point, 61 in all, is what sets the ball going; 60 moved only the cart.
  bunker.TakeDamage(1);
  Pass(2.5f);
  Part("Ball").Need<SnowBallMoving>().Go();
  EXPECT_NEAR(Part("Ball").transform.Position().x, 5, 0.2f) << "it doesn't begin anew";
  EXPECT_NEAR(Part("Ball/Icon").transform.LocalScale().x, 1, 0.02f);
  bunker.TakeDamage(100);
  EXPECT_EQ(sample->Child("Flag"), nullptr);
  // Called directly on the bunker, so the empty list can't come from an effect that never ran.
  KillEnemy_Init_MachineGun{1, 1, 5}.Excute(bunker);
  EXPECT_TRUE(Active<Substats_Locot>().empty()) << "it is marked to leave no turret";
}

}  // namespace
}  // namespace ZD
