// The body of a walking spider: it follows its target until that is within reach, and never comes back into its box.
#pragma once

#include <optional>
#include <vector>

#include "engine/core/component.h"
#include "engine/time/routine.h"
#include "engine/time/tween.h"

namespace ZD {

class GameUnit;
class NewSpiderLeg;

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
  std::vector<engine::Ref<NewSpiderLeg>> legs;
  bool waitLeg = false;    // the body holds while one steps
  bool moveStand = false;  // LegMoveToStandPos is at work

  void StopMoving();  // these two for the legs as well
  void ActiveMoving();
  void LegMoveToStandPos() { Run(StepInTurn()); }
  void OwnerDie();  // hides the legs
  void BodyMoveDown() { Bob(-1); }
  void BodyMoveUp() { Bob(1); }

  void Fields(engine::FieldList& f) override;
  void OnEnabled() override;
  void OnFrame() override;

 private:
  void Bob(float way);
  engine::Routine StepInTurn();
  std::optional<engine::Vec2> startPos;  // of its first frame: who spawns it may still move it
  float bobbed = 0;                      // the way it went last
};

}  // namespace ZD
