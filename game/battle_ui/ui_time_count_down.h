// Counts down in pictures, keeps the last one up for a moment, then runs its action and closes.
#pragma once

#include <functional>
#include <vector>

#include "engine/core/asset.h"
#include "game/ui/ui_base.h"

namespace engine {
class Image;
class Picture;
}  // namespace engine

namespace ZD {

class UITimeCountDown : public UIBase {
 public:
  std::function<void()> onEnd;

  void SetTime(int count, float timeBase, bool ignoreTimeScale);  // before each Show; seconds a step
  void Show() override;

  void Fields(engine::FieldList& f) override;

 private:
  engine::Routine CountDown();
  engine::Routine End();
  engine::Routine Wait(float seconds) const;
  void ShowStep(int left);

  std::vector<engine::Asset<engine::Picture>> spr;  // by the steps that are left
  engine::Ref<engine::Image> imgIcon;
  int count = 3;
  float timeBase = 1, timeEnd = 0.5f;
  bool ignoreTimeScale = true;
  int tmpCount = 1;  // the next step
};

}  // namespace ZD
