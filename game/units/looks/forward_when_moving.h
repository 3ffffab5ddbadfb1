// Turns an enemy to where it walks.
#pragma once

#include "game/units/enemy.h"

namespace ZD {

class ForwardToPositionWhenMovingController : public engine::Component {
 public:
  engine::Ref<Enemy> Agent;  // on the same object unless said

  void Fields(engine::FieldList& f) override;
  void OnCreated() override;
  void OnFrame() override;
};

}  // namespace ZD
