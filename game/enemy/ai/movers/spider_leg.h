// A limb of one bone that swings after its joint, within limits: a feeler.
#pragma once

#include "engine/core/object.h"

namespace ZD {

class SpiderLeg : public engine::Component {
 public:
  engine::Ref<engine::Object> parentJoint, childrenJoint;
  float minAngle = 0, maxAngle = 0;  // of its top, counter-clockwise from +x
  bool connectFoot = false;          // it goes on swinging as it last did

  void Fields(engine::FieldList& f) override;
  void OnStarted() override;
  void OnFrame() override;

 private:
  engine::Vec2 place, parentLastPoint;  // in the world: it doesn't go along with its parent
  float jointDistance = 0, angle = 0;
};

}  // namespace ZD
