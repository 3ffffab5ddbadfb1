// Whether the thumb is on the joystick, and whether it has moved there.
#pragma once

#include "engine/core/component.h"
#include "game/core/sole.h"

namespace ZD {

class InputController : public engine::Component {
 public:
  static inline Sole<InputController> Instance;

  bool IsMoving() const { return isTouching; }
  bool IsDrag() const { return isTouching && isDraging; }

  void OnCreated() override { Instance = this; }
  void OnStarted() override;
  void OnDisabled() override { Instance = nullptr; }

 private:
  void OnDown() { isTouching = true, isDraging = false; }
  void OnDrag() { isDraging = true; }
  void OnUp() { isTouching = isDraging = false; }

  bool isTouching = false, isDraging = false;
};

}  // namespace ZD
