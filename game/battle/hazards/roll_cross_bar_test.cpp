/*
 * Checks that the pushed turnstile ends about 88 degrees round, to either side.
 */
#include "game/battle/hazards/roll_cross_bar.h"

#include <gtest/gtest.h>

#include "game/units/test_field.h"

namespace ZD {

namespace {

TEST(Turnstile, TurnsAwayFromTheVehicleAsFarAsItsStop) {
  for (const float side : {-1.0f, 1.0f}) {
    TestField field(100);
    auto& bar = field.world.Copy(*field.world.Template("Hazards/SwingBar"), {0, 5}).Need<RollCrossBar>();
    for (int frame = 0; frame < 300; ++frame) {
      // Given in the bar's own coordinates, the place follows the turning arm, so the push goes
      // on.
      field.vehicle.transform.SetPosition(bar.transform.ToWorld({side, -0.5f}));
      field.world.Frames(1);
    }
    EXPECT_NEAR(engine::AngleBetween(0, bar.transform.Angle()), side * 88, 2);
  }
}

}  // namespace

}  // namespace ZD
