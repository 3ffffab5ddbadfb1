// A place where the vehicle that waits long enough is offered a skill, once. Driving away begins the wait anew.
#pragma once

#include "engine/core/object.h"

namespace ZD {

class CircleLoadingController;
class DetectPlayer;

class FreeSkillHouse : public engine::Component {
 public:
  void Fields(engine::FieldList& f) override;
  void OnStarted() override;
  void OnFrame() override;

 private:
  engine::Ref<DetectPlayer> detectZone;
  engine::Ref<CircleLoadingController> loadingObj;
  engine::Ref<engine::Object> invitation;  // goes when the offer has been made
  float timeLoad = 0, tLoad = 0;           // seconds to wait, and waited
  bool popUpShowed = false;
};

}  // namespace ZD
