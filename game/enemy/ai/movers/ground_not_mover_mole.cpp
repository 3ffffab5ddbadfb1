#include "engine/ai/path_agent.h"
#include "engine/anim/animator.h"
#include "game/units/base_mover.h"

namespace ZD {

// For one who never leaves his hole, wherever his mind wants to go.
class GroundNotMoverMole : public BaseMover {
 public:
  engine::Ref<engine::Animator> Anim;
  engine::Ref<engine::PathAgent> ai;  // if he has one

  void Go(const engine::Vec3& /*position*/) override {}
  void Stop() override {
    if (Anim) Anim->Set("Speed", 0);
  }
  void Pause() override { Stop(); }
  void Resume() override {}
  bool EnableRotation() const override { return ai && ai->turns; }
  void SetEnableRotation(bool on) override {
    if (ai) ai->turns = on;
  }

  void Fields(engine::FieldList& f) override {
    BaseMover::Fields(f);
    f("Anim", Anim)("ai", ai);
  }
};

static const engine::Registered<GroundNotMoverMole> registered;

}  // namespace ZD
