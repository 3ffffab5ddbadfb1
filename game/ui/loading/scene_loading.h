// The first thing that players see: a bar that runs while the game gets ready, then the way home or into the tutorial.
#pragma once

#include "engine/core/component.h"
#include "engine/time/routine.h"

namespace engine {
class Label;
class Slider;
}  // namespace engine

namespace ZD {

class SceneLoading : public engine::Component {
 public:
  void Fields(engine::FieldList& f) override;
  void OnStarted() override { Run(Load()); }

 private:
  engine::Routine Load();
  void Show(int percent);

  engine::Ref<engine::Slider> panelLoading;
  engine::Ref<engine::Label> textLoading;
};

}  // namespace ZD
