// A unit that only decorates the map: it walks from point to point, and takes no part in the battle.
#include "engine/core/box_format.h"
#include "engine/time/random.h"
#include "engine/time/routine.h"
#include "game/core/utils/geometry.h"
#include "game/units/base_mover.h"
#include "game/units/enemy.h"

namespace ZD {
namespace {

class DecoUnitPatrol : public GameUnit {
 public:
  engine::Ref<BaseMover> Mover;
  PatrolType patrolType = PatrolType::RandomInBox;
  std::vector<engine::Vec3> PatrolPath;  // these two around the place where it appears
  engine::Box PatrolBox{{-2, -2}, {2, 2}};
  float Delay = 1;
  int patrolDirection = 1;  // points from one leg to the next; below 0 backwards

  void Fields(engine::FieldList& f) override {
    GameUnit::Fields(f);
    f("Mover", Mover)("patrolType", patrolType)("PatrolPath", PatrolPath)("PatrolBox", PatrolBox)("Delay", Delay);
    f("patrolDirection", patrolDirection);
  }
  void OnEnabled() override { Run(SetOff()); }
  void OnStarted() override { Mover->OnDone.Add(this, &DecoUnitPatrol::Go); }

 private:
  engine::Routine SetOff() {
    home = transform.Position();
    patrolIndex = -1;
    co_await engine::Seconds(Delay);
    Go();
  }
  void Go() {
    const int count = static_cast<int>(PatrolPath.size());
    if (patrolType == PatrolType::RandomInBox) {
      Mover->Go(home + Utils::RandomPlace(PatrolBox));
    } else if (count > 0) {
      const int next = ((patrolIndex + patrolDirection) % count + count) % count;
      patrolIndex = patrolType == PatrolType::Path ? next : engine::RandomInt(0, count);
      Mover->Go(home + PatrolPath[patrolIndex]);
    }
  }

  engine::Vec3 home;
  int patrolIndex = -1;
};
const engine::Registered<DecoUnitPatrol> registered;

}  // namespace
}  // namespace ZD
