// Tasks of those who dive.
#include "engine/ai/task.h"
#include "game/enemy/kinds/water_unit.h"

namespace ZD {
namespace {

struct DiveIn : engine::TaskOf<SubWaterUnitBehaviorController> {
  void OnStart() override {
    agent->DiveIn();
    // The task ends in the same call that starts it, so the tree moves on without waiting for
    // whatever the controller does to dive.
    End();
  }
};
const engine::RegisteredLeaf<DiveIn> diveIn;

struct ComeUp : engine::TaskOf<SubWaterUnitBehaviorController> {
  void OnStart() override {
    agent->ComeUp();
    End();
  }
};
const engine::RegisteredLeaf<ComeUp> comeUp;

}  // namespace
}  // namespace ZD
