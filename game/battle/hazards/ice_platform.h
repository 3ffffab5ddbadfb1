// A floe that opens a way and closes it again, but never while somebody stands on it.
#pragma once

#include <string>

#include "engine/core/component.h"
#include "engine/time/routine.h"

namespace engine {
class Animator;
}

namespace ZD {

class DetectPlayerTriggerStay;

class IcePlatform : public engine::Component {
 public:
  engine::Ref<engine::Animator> anim;
  std::string activeTrigger, deactiveTrigger;  // states
  float activeDelay = 0;                       // from the first of them until the way is open
  engine::Ref<DetectPlayerTriggerStay> detectZone;
  engine::Ref<engine::Collider> blockCollier;
  engine::Event<> OnActive, OnDeactive;

  void Active() { Run(Open()); }
  void Deactive() { Run(Close()); }

  void Fields(engine::FieldList& f) override;

 private:
  engine::Routine Open();
  engine::Routine Close();
  void Block(bool on);
};

}  // namespace ZD
