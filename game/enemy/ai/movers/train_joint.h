// One link of a chain that is pulled along: it swings round behind the link before it, its top pointing away.
#pragma once

#include <string>

#include "engine/core/component.h"
#include "engine/core/math.h"

namespace engine {
class Animator;
}

namespace ZD {

class TrainJoint : public engine::Component {
 public:
  engine::Ref<engine::Object> parentJoint;    // the link before it
  engine::Ref<engine::Object> childrenJoint;  // its coupling, whose distance it keeps from parentJoint
  float roatateSpeed = 1;
  bool useAnim = false;
  engine::Ref<engine::Animator> anim;
  std::string animBoolTrigger;  // set while it moves

  void Fields(engine::FieldList& f) override;
  void OnStarted() override;
  void OnFrame() override;

 private:
  void Moving();

  engine::Vec3 parentLastPoint;
  float jointDistance = 0;
};

}  // namespace ZD
