// A leg of two bones, which point along their right (+x) axis. Its foot stays where it stands while the body moves, and
// steps after it, as far as that has come, once the hip has left a box.
#pragma once

#include <optional>

#include "engine/core/event.h"
#include "engine/core/object.h"
#include "engine/time/tween.h"

namespace ZD {

class NewSpiderLeg : public engine::Component {
 public:
  engine::Ref<engine::Object> bodyJoint;        // the hip
  engine::Ref<engine::Object> leg0, leg0Joint;  // the upper bone and its far end
  engine::Ref<engine::Object> leg1, leg1Joint;
  engine::Ref<engine::Object> foot;
  engine::Vec2 bottomLeft, topRight;  // the box, around the hip at the last step
  float legMoveTime = 0.3f, jumpForce = 0;

  engine::Ref<engine::Object> footImpactPos;  // the foot unless said
  engine::Ref<engine::Object> stepFx;
  engine::Vec3 fxScale{1, 1, 1};
  bool useCamShake = false;
  float timeCamShake = 2, camShakeStrong = 2;
  engine::Event<engine::Object&> OnLegMoveDone;  // with footImpactPos

  void LegMove();                                   // a step now, also while one is in the air
  engine::Tween Lift(float height, float seconds);  // the foot goes up and comes down where it stood
  void ActivedMove() { life.steps = true; }
  void StopMove() { life.steps = false; }
  bool IsMoving() const { return life.moving; }

  // The upper of the points where two circles meet.
  static std::optional<engine::Vec2> FindCircleCircleIntersections(engine::Vec2 c0, float r0, engine::Vec2 c1,
                                                                   float r1);

  void Fields(engine::FieldList& f) override;
  void OnEnabled() override;
  void OnLateFrame() override;
  void OnDisabled() override;

 private:
  void Plant();
  void Land();
  void Pose();

  struct Life {
    engine::Vec2 footPos, lastBodyJointPos;
    float leg0Length = 0, leg1Length = 0, lift = 0;
    bool isPlanted = false, moving = false, steps = true;
  } life;
};

}  // namespace ZD
