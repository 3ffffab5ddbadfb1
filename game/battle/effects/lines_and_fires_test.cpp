/*
 * Spawns blasts, oil fires, lightning and beams on a test range, lets time run with Pass and
 * compares sizes, damage and line points with expected numbers. The tests of lines read their
 * geometry through one helper in the fixture, which takes the points straight from the line
 * renderer.
 */
#include "engine/render/line.h"
#include "game/battle/effects/fire_z22.h"
#include "game/core/utils/screen_edges.h"
#include "game/effects/beams.h"
#include "game/effects/lightning_fx_raylight.h"
#include "game/vehicle/bullets/hit_bazoka_effect.h"
#include "game/vehicle/weapons/test_range.h"

namespace ZD {
namespace {

using engine::Vec2;

class LinesAndFiresTest : public TestRange {
 protected:
  LinesAndFiresTest() { Wear(); }
  static const std::vector<Vec2>& Points(const engine::Component& effect) {
    return effect.object.GetInChildren<engine::LineRenderer>()->points;
  }
};

TEST_F(LinesAndFiresTest, BlastsLookLargerThanTheyAreAndEndAtCovers) {
  TestTarget &near = Stand({1, 0}), &shielded = Stand({2, 0});
  // The cover lies 1.2 from the blast, between the target at 1 and the one at 2, so the first must
  // lose its 5 points and the second none.
  Block({0, 1.2f}, "HITABLE", "ObstacleCover");
  auto& blast = Spawn<HItBazokaEffect>("Bullet/Player/Hits/Blast");
  const engine::Transform& picture = blast.object.Child("Steam")->transform;
  blast.UpdateRadius(0.5f);
  EXPECT_FLOAT_EQ(picture.LocalScale().x, 2.25f);
  blast.UpdateRadiusBonus(0.2f);
  EXPECT_FLOAT_EQ(picture.LocalScale().x, 2.16f);
  blast.SetDamage(5);
  blast.TakeDamageArea(nullptr);
  EXPECT_EQ(near.Lost(), 5);
  EXPECT_EQ(shielded.Lost(), 0);
  Pass(1);
  // Equal addresses prove that the second spawn reuses the first blast once it has ended, so the
  // scale of 1 below shows that its growth was undone.
  EXPECT_EQ(&Spawn<HItBazokaEffect>("Bullet/Player/Hits/Blast"), &blast);
  EXPECT_EQ(picture.LocalScale().x, 1);
}

TEST_F(LinesAndFiresTest, OilBurnsTheVehicleUntilItIsSpent) {
  for (const char* path : {"Hazards/OilFire", "Hazards/OilFireSmall"}) {
    // Refilled for each fire, or the second loss would include the first.
    tank->SetCurrentHp(tank->HP());
    auto& fire = Spawn<OilFire>(path);
    fire.timeAlive = 0.56f;
    fire.PlayFx();
    Pass(1);
    EXPECT_NEAR(tank->HP() - tank->CurrentHp(), 45, 5) << path;
    EXPECT_FALSE(fire.IsRunning());
  }
}

TEST_F(LinesAndFiresTest, LightningJoinsItsEndsAndShrinksAway) {
  auto& lightning = Spawn<LightningFXRaylight>("Effects/Lines/Lightning");
  lightning.ShowLine({1, 1}, {4, 5});
  Pass(0.2f);
  EXPECT_EQ(Points(lightning).front(), (Vec2{1, 1}));
  EXPECT_EQ(Points(lightning).back(), (Vec2{4, 5}));
  lightning.HideLineFade(10);
  Pass(0.3f);
  EXPECT_LT(Points(lightning).back().y, 2);
  Pass(0.3f);
  EXPECT_FALSE(lightning.IsRunning());

  // Nobody hides this one: the third argument must end it before 0.3 seconds have passed.
  Spawn<LightningFXRaylight>("Effects/Lines/FriendlyLightning").ShowLine({}, {}, 0.2f);
  Pass(0.3f);
  EXPECT_TRUE(Active<LightningFXRaylight>().empty());
}

TEST_F(LinesAndFiresTest, BeamsGrowToWhatStopsThemOrFollowTheirAnchors) {
  Block({2, 3}, "OBSTACLE");
  auto& beam = Spawn<Lightning>("Effects/Lines/GrowingBeam", {2, 0});
  auto& anchored = Spawn<VarlokBeam>("Effects/Lines/AnchoredBeam");
  Pass(0.04f);
  EXPECT_NEAR(Points(beam).back().y, 0.1f + 0.6f, 1e-4f);
  Pass(0.5f);
  EXPECT_NEAR(Points(beam).back().y, 2.95f, 0.02f);
  // Piercing lets the beam pass the block at y = 3 that stopped it at 2.95.
  beam.SetPiercing(true);
  anchored.posEnd->transform.SetPosition({-2, 1});
  Pass(0.5f);
  EXPECT_NEAR(beam.Get<engine::Collider>()->Bounds().max.y, Utils::ScreenTopEdge() + 0.1f, 0.02f);
  EXPECT_EQ(Points(anchored), (std::vector<Vec2>{{-2, 1}, {0, 0}}));
}

}  // namespace
}  // namespace ZD
