// A cell of the list of materials.
#pragma once

#include <functional>

#include "engine/core/component.h"
#include "game/ui/rewards/reward_look.h"

namespace ZD {

struct Material {
  RewardLook look;
  std::function<void()> showInfo;
};

class ScrollIcon : public engine::Component {
 public:
  void Init(const Material& material);
  void ShowInfo() { showInfo(); }

  void Fields(engine::FieldList& f) override;

 private:
  std::function<void()> showInfo;
};

}  // namespace ZD
