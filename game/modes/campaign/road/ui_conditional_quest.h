// Shows the boss of the current zone as what the battle is about, and holds the game still meanwhile.
#pragma once

#include <functional>

#include "game/ui/ui_base.h"

namespace engine {
class Label;
class Skeleton;
}  // namespace engine

namespace ZD {

class UIConditionalQuest : public UIBase {
 public:
  void ShowData(std::function<void()> onFinish);
  void Hide() override;

  void Fields(engine::FieldList& f) override;

 private:
  void ShowBoss(int zone);

  engine::Ref<engine::Label> valueBossCount;
  engine::Ref<engine::Skeleton> skeletonGraphic;
  std::function<void()> onFinishCallback;
};

}  // namespace ZD
