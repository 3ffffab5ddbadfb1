// The back key presses the button of this object, before anything below it hears of the key.
#pragma once

#include "engine/core/component.h"

namespace engine {

class BackButton : public Component {
 public:
  void OnEnabled() override;
  void OnDisabled() override;

 private:
  void TakeKeys();
};

}  // namespace engine
