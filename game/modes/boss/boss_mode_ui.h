// Over a battle of boss mode: its stage, and the time that it has taken.
#pragma once

#include "engine/core/component.h"

namespace engine {
class Label;
}

namespace ZD {

class BossModeUI : public engine::Component {
 public:
  void Init();
  void Fields(engine::FieldList& f) override;

 private:
  void ShowTime();
  engine::Ref<engine::Label> titleBossMode, lbTimer;
};

}  // namespace ZD
