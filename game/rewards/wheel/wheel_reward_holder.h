// The wheel itself: it carries the prizes, and turns until one of them stands under the pointer.
#pragma once

#include "engine/core/component.h"
#include "engine/time/curve.h"
#include "engine/time/routine.h"
#include "game/core/sound/sound_manager.h"
#include "game/data/rewards/base_package.h"

namespace engine {
class Animator;
}

namespace ZD {

class UIResourceItem;

class WheelRewardHolder : public engine::Component {
 public:
  void SetUI(int restingOn);
  void Rotate(bool byAds);  // draws a segment and gives its prize, then turns to it and shows it
  bool IsSpinning() const { return spining; }

  void Fields(engine::FieldList& f) override;
  void OnDisabled() override;

 private:
  engine::Routine Spin(int rewardIndex, PackageList given);
  void TurnTo(float angle);

  engine::Ref<engine::Object> wheel, raycastBlocker;
  engine::Ref<UIResourceItem> cellTemplate;
  engine::Ref<engine::Animator> pointer, lamps;
  engine::Curve curve;
  float timeRotate = 7, cellRadius = 180;
  int circleWant = 10;  // whole turns
  Clip soundSpin, soundPeg, soundReward;

  int startIndex = 0;
  int peg = 0;  // the last one that has passed the pointer
  bool spining = false;
};

}  // namespace ZD
