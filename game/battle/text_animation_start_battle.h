// The words that begin a battle, one after another, each with its sound. With the last, "Go!", enemies may fire.
#pragma once

#include <functional>
#include <vector>

#include "engine/audio/sound.h"
#include "engine/core/component.h"
#include "engine/core/object.h"
#include "engine/time/routine.h"

namespace ZD {

class TextAnimationStartBattle : public engine::Component {
 public:
  std::vector<engine::Ref<engine::Object>> ListAnimation;  // each with an animator
  std::vector<engine::Asset<engine::Sound>> clipStartTextBattle;

  void Init(std::function<void()> done = nullptr);
  bool IsShowing() const;  // or still to come
  void PlayAudioTextStartGame(size_t index);
  void Fields(engine::FieldList& f) override;
  void OnDisabled() override;

 private:
  engine::Routine Show(std::function<void()> done);
};

}  // namespace ZD
