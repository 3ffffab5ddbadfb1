// A crane that carries its container from one place to another and sets it down on whoever stands there. At rest its
// arm points down the screen, and its rope always hangs that way.
#pragma once

#include <vector>

#include "engine/core/layers.h"
#include "engine/core/object.h"
#include "engine/time/curve.h"
#include "engine/time/routine.h"
#include "engine/time/tween.h"

namespace engine {
class SpriteRenderer;
}

namespace ZD {

class PickUpArm : public engine::Component {
 public:
  engine::Ref<engine::Object> container;
  // From the crane: where the container stands, the pulley over it, the pulley over its new place, and that place.
  std::vector<engine::Vec3> Path;
  engine::Vec2 BoxDamageSize{1, 1}, BoxDamageOffset;
  engine::LayerMask layerTakeDamge;  // who is crushed, whatever hit points he has
  float speedPulley = 1, speedRotation = 1;
  engine::Event<> OnStartActivation, OnFinishActivation, OnStartDeActivation, OnFinishDeActivation;

  // To the new place, and back. A crane at work ignores the call.
  void MoveActivation() { Start(true); }
  void MoveDeActivation() { Start(false); }
  void Neuture();  // back to rest

  void Fields(engine::FieldList& f) override;
  void OnEnabled() override;
  void OnFrame() override;
  void OnDisabled() override;

 private:
  struct Aim {
    float angle, swingTime, handleY, handleTime;
  };
  Aim AimAt(const engine::Vec3& point) const;
  float SwingTime(float angle) const;
  float Length() const;
  void Swing(float angle, float seconds);
  engine::Tween RopeTo(float length);
  engine::Tween HoistBy(float height);
  void Halt();

  void Start(bool isActivation);
  engine::Routine Work(bool isActivation);
  engine::Routine Fetch(engine::Vec3 pulleyPlace, float rope);
  engine::Routine Deliver(engine::Vec3 pulleyPlace, float rope);
  engine::Routine Rest();
  void SetSolid(bool on);
  void Crush();
  void LetGo();

  engine::Curve animationCurve_Rotation, animationCurve_Pulley;
  engine::Ref<engine::Object> fxEnd;
  engine::Vec2 fxEndOffset;
  float scaleFX = 1;
  engine::Ref<engine::Object> posCraneStart, posCraneEnd;      // the ends of the arm
  engine::Ref<engine::Object> handleRotation, handlePosition;  // what swings, and what slides out on it
  engine::Ref<engine::Object> pulley, disk;                    // both stay upright
  engine::Ref<engine::SpriteRenderer> sprPulley;               // the rope
  float distanceHandlePosionMin = 0, distancePulleyMin = 1;    // arm and rope at rest
  engine::Ref<engine::Object> yard;                            // where the container belongs while it isn't carried
  engine::Vec3 pickedAt;
  bool isPicking = false;
};

}  // namespace ZD
