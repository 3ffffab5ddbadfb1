// Cows and sheep: they let themselves be pushed aside and stand still again, so that nobody gets stuck between them.
#pragma once

#include "engine/core/component.h"

namespace engine {
class Body;
}

namespace ZD {

class Animal : public engine::Component {
 public:
  void OnCreated() override;
  void OnStep() override;

 private:
  engine::Ref<engine::Body> body;
};

}  // namespace ZD
