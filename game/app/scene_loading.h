// The first thing that players see: a bar that runs while the game gets ready, then the way home or into the tutorial.
#pragma once

#include "engine/core/component.h"
#include "engine/time/routine.h"

namespace engine {
class Label;
class Slider;
}  // namespace engine

namespace ZD {

class LoadingBar : public engine::Component {
 public:
  void Fields(engine::FieldList& f) override;

 protected:
  void Show(std::string_view word, int percent);

 private:
  engine::Ref<engine::Slider> panelLoading;
  engine::Ref<engine::Label> textLoading;
};

class SceneLoading : public LoadingBar {
 public:
  void OnStarted() override { Run(Load()); }

 private:
  engine::Routine Load();
};

// Runs the last quarter in two seconds, whatever happens meanwhile.
class FakeLoad : public LoadingBar {
 public:
  void OnStarted() override;
};

}  // namespace ZD
