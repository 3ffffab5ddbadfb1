// The body of a walking spider: it follows its target until that is within reach, and never comes back into its box.
#pragma once

#include "engine/core/component.h"
#include "engine/time/tween.h"

namespace ZD {

class GameUnit;

// TODO(bosses): give it its NewSpiderLegs: `legs`, `waitLeg` (the body holds while one steps), LegMoveToStandPos (one
// after the other), OwnerDie (hides them); StopMoving and ActiveMoving tell each leg.
class SpiderSimpleMove : public engine::Component {
 public:
  engine::Ref<GameUnit> Owner;  // on the same object unless said
  float moveSpeed = 1;
  engine::Vec2 detectPos;  // the middle of its reach, from the body
  float detectRange = 0;
  engine::Vec2 bottomLeft, topRight;  // from where it appears
  float BodyMoveAmplitude = 0, moveTime = 0;
  engine::Curve bodyMoveCurve;
  bool activeMove = false;

  void StopMoving() { activeMove = false; }
  void ActiveMoving() { activeMove = true; }
  void BodyMoveDown() { Bob(-1); }
  void BodyMoveUp() { Bob(1); }

  void Fields(engine::FieldList& f) override;
  void OnEnabled() override;
  void OnFrame() override;

 private:
  void Bob(float way);
  engine::Vec2 startPos;
  float bobbed = 0;  // the way it went last
};

}  // namespace ZD
