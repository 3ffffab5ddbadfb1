// Pictures that come after what moves.
#include <algorithm>

#include "engine/core/component.h"
#include "engine/core/world.h"
#include "engine/time/clock.h"

namespace ZD {

// A shadow that is no child of its flyer, and so keeps to the same side however that turns.
class FlyingObjectShadow : public engine::Component {
 public:
  void Fields(engine::FieldList& f) override {
    f("shadowPrefab", shadowPrefab).Required("Transformer", Transformer)("shadowOffset", shadowOffset);
  }
  void OnEnabled() override {
    if (!shadow && shadowPrefab) shadow = object.world.Copy(*shadowPrefab, Place());
  }
  void OnLateFrame() override {
    if (!shadow) return;
    shadow->transform.SetPosition(Place());
    shadow->transform.SetAngle(Transformer->transform.Angle());
  }
  void OnDisabled() override {
    if (shadow) shadow->Destroy();
  }

 private:
  engine::Vec3 Place() const { return Transformer->transform.Position() + shadowOffset; }

  engine::Ref<engine::Object> shadowPrefab, Transformer, shadow;
  engine::Vec3 shadowOffset;
};

// Lets the top of a pennant point back to where this came from.
class Rotation : public engine::Component {
 public:
  void Fields(engine::FieldList& f) override { f.Required("target", target)("rotationSpeed", rotationSpeed); }
  void OnEnabled() override { lastPos = transform.Position(); }
  void OnFrame() override {
    const engine::Vec2 back = lastPos - transform.Position();
    lastPos = transform.Position();
    if (back.SquaredLength() == 0) return;
    const float turn = engine::AngleBetween(target->transform.Angle() + 90, engine::AngleOf(back));
    target->transform.Turn(turn * std::min(rotationSpeed * engine::DeltaTime(), 1.0f));
  }

 private:
  engine::Ref<engine::Object> target;
  float rotationSpeed = 5;
  engine::Vec2 lastPos;
};

static const engine::Registered<FlyingObjectShadow> registeredShadow;
static const engine::Registered<Rotation> registeredRotation;

}  // namespace ZD
