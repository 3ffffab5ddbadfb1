/*
 * Drives a crane on the test range by direct calls and by its trigger, and checks where its
 * container ends up. Build makes the crane from a template, and Off measures the container against
 * a point of the arm's path.
 */
#include "engine/core/test_complaints.h"
#include "game/battle/crane/base_trigger_pick_up.h"
#include "game/battle/crane/pick_up_arm.h"
#include "game/vehicle/weapons/test_range.h"

namespace ZD {
namespace {

struct Crane : TestRange {
  Crane() { Wear(); }
  // The trigger's fields are pasted into the template as JSON; an empty string leaves those of
  // Hazards/Crane.
  PickUpArm& Build(const std::string& trigger = "") {
    world.DefineTemplate(
        "Crane", R"({ "extends": "Hazards/Crane", "position": [-2, 6], "components": { "BaseTriggerPickUp": {)" +
                     trigger + "} } }");
    return world.Copy(*world.Template("Crane")).Need<PickUpArm>();
  }
  // Path points are relative to the arm, so its position is subtracted first.
  static float Off(const PickUpArm& arm, size_t point) {
    return (arm.container->transform.Position() - arm.transform.Position() - arm.Path[point]).Length();
  }
};

TEST_F(Crane, CrushesWhoStandsBelowAndCarriesItsCrateBack) {
  PickUpArm& arm = Build();
  // Both stand at the same height, two units apart, so only one is under the container.
  TestTarget &under = Stand({1.2f, 4.4f}), &beside = Stand({3.2f, 4.4f});
  arm.MoveActivation();
  Pass(3);
  engine::ExpectComplaint("Chua Pick xong");
  // Comes too early, which brings the expected complaint, and the crane still goes on to point 3.
  arm.MoveDeActivation();
  Pass(3.5f);
  EXPECT_LT(Off(arm, 3), 0.02f) << "a second start changes nothing";
  EXPECT_FALSE(under.IsAlive());
  EXPECT_TRUE(beside.IsAlive());

  arm.MoveDeActivation();  // while it still goes to rest
  Pass(10);
  EXPECT_LT(Off(arm, 0), 0.02f);
  EXPECT_NEAR(arm.container->transform.Right().x, 1, 0.001f);
  EXPECT_NEAR(arm.object.Child("Arm")->transform.Right().x, 1, 0.001f);
}

TEST_F(Crane, WorksAgainAfterItWasSwitchedOffInAnyStep) {
  // Seven rounds, from 0.3 to 4.5 in steps of 0.7, to interrupt the movement at different places.
  for (float seconds = 0.3f; seconds < 5; seconds += 0.7f) {
    PickUpArm& arm = Build();
    arm.MoveActivation();
    Pass(seconds);
    arm.object.SetActive(false);
    Pass(1);
    arm.object.SetActive(true);
    arm.MoveActivation();
    Pass(9);
    EXPECT_LT(Off(arm, 3), 0.02f) << seconds;
    arm.object.Destroy();
  }
}

TEST_F(Crane, WaitsForTheVehicleToComeSoManyTimes) {
  PickUpArm& arm = Build(R"("StartAction": "ByDetectTarget", "DetectRadius": 3, "DetectNum": 2)");
  int starts = 0;
  arm.OnStartActivation.Add(&arm, [&] { ++starts; });
  // The crane is at (-2, 6) with a radius of 3: y = 4 is 2 away and inside, y = 0 is 6 away and
  // outside. Each round is thus one arrival; the second starts the crane, and the third adds
  // nothing.
  for (int expected : {0, 1, 1}) {
    for (float y : {4, 0}) {
      tank->transform.SetPosition({-2, y});
      Pass(0.5f);
    }
    EXPECT_EQ(starts, expected);
  }
}

}  // namespace
}  // namespace ZD
