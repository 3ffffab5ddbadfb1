// A button that acts as the finger comes down, and again and again while it stays. It stands in a Button's place:
//   "ClickAndHold": { "replaces": "Button", "actionHold": [{ "call": "@^UIUpgradeVehicle.BtnUpgradeCliked" }] }
#pragma once

#include "engine/ui/button.h"

namespace ZD {

class ClickAndHold : public engine::Button {
 public:
  void OnPointDown();
  void OnPointUp() { press = {}; }  // also for who wants it to stop repeating

  void Fields(engine::FieldList& f) override;
  void OnFrame() override;
  void OnDisabled() override;
  void OnPress(const engine::Touch& touch) override;
  void OnRelease(const engine::Touch& touch) override;
  void OnTap(const engine::Touch&) override {}  // the press has acted

 private:
  void Act();

  engine::Event<> actionHold;
  float timeDuplicate = 0.5f, timeNext = 0.5f;  // real seconds: until it repeats, and between repeats
  struct Press {
    float tmpTime = 0;
    bool isClick = false, isHold = false;
  } press;
};

}  // namespace ZD
