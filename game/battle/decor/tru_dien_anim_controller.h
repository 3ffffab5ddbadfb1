// A tower that comes out of the ground. The animation of its coming calls both steps.
#pragma once

#include "engine/core/component.h"

namespace engine {
class BehaviourTree;
}

namespace ZD {

class TruDIenAnimController : public engine::Component {
 public:
  engine::Ref<engine::Object> truDien;
  engine::Ref<engine::Collider> hitCollider, blockCollider;
  engine::Ref<engine::BehaviourTree> BT;

  void StartAnim();  // nobody may stand there from now on
  void Active();     // it shows, can be hit, and fights

  void Fields(engine::FieldList& f) override;
};

}  // namespace ZD
