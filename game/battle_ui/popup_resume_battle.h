// Counts down before a paused battle goes on.
#pragma once

#include <vector>

#include "engine/core/asset.h"
#include "engine/core/component.h"
#include "engine/time/routine.h"

namespace engine {
class Image;
class Picture;
}  // namespace engine

namespace ZD {

class PopupResumeBattle : public engine::Component {
 public:
  void Show();
  void Hide();  // the battle goes on

  void Fields(engine::FieldList& f) override;
  void OnDisabled() override;

 private:
  engine::Routine CountDown();
  engine::Ref<engine::Image> label;
  std::vector<engine::Asset<engine::Picture>> lstImage;  // 1, 2, 3
};

}  // namespace ZD
