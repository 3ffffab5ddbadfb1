#include <algorithm>

#include "engine/core/component.h"
#include "engine/core/object.h"
#include "engine/time/clock.h"
#include "game/units/enemy.h"

namespace ZD {

// A lamp that goes after its fort's target, slower than that can drive.
class HuntingLamp : public engine::Component {
 public:
  void Fields(engine::FieldList& f) override { f("speed", speed); }
  void OnStarted() override { fort = object.GetInParents<Enemy>(); }
  void OnFrame() override {
    const engine::Object* prey = fort ? fort->LivingTarget() : nullptr;
    if (!prey) return;
    const engine::Vec2 way = prey->transform.Position() - transform.Position();
    transform.Move(way.Normalized() * std::min(way.Length(), speed * engine::DeltaTime()));
  }

 private:
  float speed = 1;  // units a second
  engine::Ref<Enemy> fort;
};

static const engine::Registered<HuntingLamp> registered;

}  // namespace ZD
