// A coin that is only seen: the actions on its object say where it goes.
#pragma once

#include <vector>

#include "game/effects/base_effect.h"

namespace engine {
class SpriteRenderer;
}

namespace ZD {

class BaseAction;

class RewardDrop : public BaseEffect {
 public:
  void InitCoin(engine::Object& owner);  // the first owner keeps its actions

  void Fields(engine::FieldList& f) override;
  void OnFrame() override;

 private:
  engine::Ref<engine::SpriteRenderer> icon;
  std::vector<engine::Ref<BaseAction>> listAction;
};

}  // namespace ZD
