// Turns the button beside it grey while the player can't pay. It still takes taps, to tell what is lacking.
#pragma once

#include <functional>

#include "engine/core/component.h"

namespace ZD {

class Affordable : public engine::Component {
 public:
  void Watch(std::function<bool()> question) { canPay = std::move(question); }  // asked in each frame

  void OnLateFrame() override;

 private:
  std::function<bool()> canPay;
};

}  // namespace ZD
