// Those that find their way as ground enemies do, with a habit of their own.
#include <string>

#include "engine/anim/animator.h"
#include "game/enemy/ai/movers/ground_enemy_mover.h"
#include "game/units/enemy.h"
#include "game/units/looks/icon_controller.h"

namespace ZD {
namespace {

using engine::Vec2;
using engine::Vec3;

// Hops: its animator is never told to run.
class FrogMover : public GroundEnemyMover {
  void ShowSpeed(float speed) override {
    if (speed == 0) GroundEnemyMover::ShowSpeed(0);
  }
};
const engine::Registered<FrogMover> frog;

// Takes its patrol along: after each leg that lies around its target.
class GroundEnemyChaseMover : public GroundEnemyMover {
 public:
  float PatrolRange = 2;  // the side of that square
  std::string AnimStop = "Drift";
  bool chasing = false;

  void Fields(engine::FieldList& f) override {
    GroundEnemyMover::Fields(f);
    f("PatrolRange", PatrolRange)("AnimStop", AnimStop)("chasing", chasing);
  }

 private:
  static constexpr float FARTHEST = 100;

  void OnTargetReached() override {
    GroundEnemyMover::OnTargetReached();
    if (!chasing || !owner || !owner->Target) return;
    if (Anim) Anim->Trigger(AnimStop);
    const Vec2 target = owner->Target->transform.Position(), half{PatrolRange / 2, PatrolRange / 2};
    if ((target - transform.Position()).Length() <= FARTHEST) owner->PatrolBox = {target - half, target + half};
  }
};
const engine::Registered<GroundEnemyChaseMover> chase;

// Wherever it is sent, it goes one step round its target, to the side it looks to.
class TestMover : public FrogMover {
 public:
  float stepDistance = 0, aroundRadius = 0;

  void Fields(engine::FieldList& f) override {
    GroundEnemyMover::Fields(f);
    f("stepDistance", stepDistance)("aroundRadius", aroundRadius);
  }
  void Go(const Vec3& position) override {
    if (!owner || !owner->Target) return GroundEnemyMover::Go(position);
    const Vec2 target = owner->Target->transform.Position();
    const float bearing = engine::AngleOf(Vec2(transform.Position()) - target);
    const float side = engine::AngleBetween(bearing, transform.Angle() + 90) >= 0 ? 90 : -90;
    GroundEnemyMover::Go(target + engine::Direction(bearing) * aroundRadius +
                         engine::Direction(bearing + side) * stepDistance);
  }
};
const engine::Registered<TestMover> circling;

// Body and drill work from when it sets off until it is stopped.
class GroundDrillMover : public GroundEnemyMover {
 public:
  engine::Ref<IconControllerByQuorr> iconController, iconGunController;

  void Fields(engine::FieldList& f) override {
    GroundEnemyMover::Fields(f);
    f("iconController", iconController)("iconGunController", iconGunController);
  }
  void Go(const Vec3& position) override {
    Show(1);
    GroundEnemyMover::Go(position);
  }
  void Stop() override {
    Show(0);
    GroundEnemyMover::Stop();
  }

 private:
  void Show(int status) {
    for (IconControllerByQuorr* icon : {iconController.Get(), iconGunController.Get()})
      if (icon) icon->Show(status);
  }
};
const engine::Registered<GroundDrillMover> drill;

}  // namespace
}  // namespace ZD
