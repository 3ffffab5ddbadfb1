// Tasks that turn an enemy or a part of it.
#include <algorithm>

#include "engine/ai/task.h"
#include "engine/time/clock.h"
#include "engine/time/tween.h"
#include "game/units/enemy.h"

namespace ZD {
namespace {

using engine::Param;
using engine::RegisteredLeaf;

// Keeps the turning part on the target, until the tree leaves it.
struct Aim : engine::TaskOf<Enemy> {
  Param<float> Rotation = 0.0f;  // of the muzzle, clockwise from +x
  Param<float> Speed = 5.0f;

  void Fields(engine::FieldList& f) override { f("Rotation", Rotation)("Speed", Speed); }
  void OnStart() override { agent->IsRotating = true; }
  void OnStop(bool) override { agent->IsRotating = false; }
  void OnTick() override {
    // Without a target it keeps its angle and goes on running, ready for the next one.
    if (!agent->Target) return;
    engine::Transform& turned = agent->Transformer->transform;
    // With the target at 90 degrees and Rotation=30 the part is to stand at 60.
    const float wanted = engine::AngleOf(agent->Target->transform.Position() - turned.Position()) - Rotation;
    // A share of what is left, so the turn slows as it closes in: Speed=90 closes a twentieth of
    // the gap in 0.05 seconds. The upper bound keeps a long frame from turning past the target.
    const float share = std::clamp(engine::DeltaTime() * Speed / 90, 0.0f, 1.0f);
    turned.SetAngle(turned.Angle() + engine::AngleBetween(turned.Angle(), wanted) * share);
  }
};
const RegisteredLeaf<Aim> aim;

struct Rotate : engine::TaskOf<Enemy> {
  Param<float> Angle = 45.0f, Speed = 180.0f;
  int Loops = 1;
  engine::ELoop LoopType = engine::ELoop::Restart;
  engine::Curve Ease;
  bool relative = true;

  void Fields(engine::FieldList& f) override {
    f("Angle", Angle)("Speed", Speed)("Loops", Loops)("LoopType", LoopType)("Ease", Ease)("relative", relative);
  }
  void OnStart() override {
    engine::Transform& turned = agent->Transformer->transform;
    // From 30 degrees, Angle=45 leads to 75 if relative, else to 45 itself. The task runs until
    // the tween completes.
    engine::TurnTo(turned, relative ? turned.Angle() + Angle : *Angle, engine::AtSpeed(Speed))
        .Ease(Ease)
        .Loop(Loops, LoopType)
        .OnComplete(Ending());
  }
};
const RegisteredLeaf<Rotate> rotate;

struct TurnBack : engine::TaskOf<Enemy> {
  float TurnSpeed = 180;

  void Fields(engine::FieldList& f) override { f("TurnSpeed", TurnSpeed); }
  void OnStart() override {
    // Turns the whole enemy, where Aim and Rotate turn only its Transformer.
    engine::TurnBy(agent->transform, 180, engine::AtSpeed(TurnSpeed)).Ease(engine::EEase::Linear).OnComplete(Ending());
  }
};
const RegisteredLeaf<TurnBack> turnBack;

struct RotateAObject : engine::Task {
  Param<engine::Ref<engine::Object>> target;
  Param<float> angle;
  Param<int> numberOfRepeat = 1;
  Param<float> speed;  // seconds

  void Fields(engine::FieldList& f) override {
    f("target", target)("angle", angle)("numberOfRepeat", numberOfRepeat)("speed", speed);
  }
  void OnStart() override {
    // One run turns only its part: an angle of 90 with numberOfRepeat=3 gives 30, and the tree has
    // to run the task three times for the rest. The max keeps a 0 from dividing.
    const float part = angle / static_cast<float>(std::max(1, *numberOfRepeat));
    engine::TurnBy((*target)->transform, part, *speed).Ease(engine::EEase::Linear);
    // Ends at once while the turn goes on, so what follows in the tree does not wait for it.
    End();
  }
};
const RegisteredLeaf<RotateAObject> rotateAObject;

}  // namespace
}  // namespace ZD
