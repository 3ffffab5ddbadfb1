// The button with which the captain gets out of the vehicle, and in again.
#pragma once

#include "engine/core/bus.h"
#include "engine/core/component.h"
#include "engine/core/object.h"

namespace engine {
class Image;
class Label;
}  // namespace engine

namespace ZD {

class SwitchTankHumanController : public engine::Component {
 public:
  void Init();          // for a battle; in the tutorial the button stays hidden
  void InitTutorial();  // until this
  void Select();

  void Fields(engine::FieldList& f) override;
  void OnStarted() override { Init(); }

 private:
  void ShowMode();
  void ShowCount(int shown);

  engine::Ref<engine::Object> objButton;
  engine::Ref<engine::Label> lbValueCount;
  engine::Ref<engine::Image> imgFillCooldown;
  engine::Ref<engine::Object> handHint;             // at a battle's start, until its first use
  engine::Ref<engine::Object> iconTank, iconHuman;  // what the player is now
  int count = 0;                                    // uses left
};

namespace Messages {
inline constexpr engine::Message<> CHANGE_HUMAN_TANK{"CHANGE_HUMAN_TANK"};  // the captain gets out, or in again
}  // namespace Messages

}  // namespace ZD
