// Things of a map or a skill that go by the clock.
#pragma once

#include <vector>

#include "engine/core/object.h"
#include "engine/time/routine.h"

namespace ZD {

// Destroys what outlasts its planned time by a fifth.
class SkillCheckExistTime : public engine::Component {
 public:
  void SetupTime(float time);  // switching its object off ends the count

 private:
  engine::Routine Expire(float seconds);
};

// Hides some objects when it starts, and shows them later.
class DelayActiveObject : public engine::Component {
 public:
  float timeDelay = 1;
  std::vector<engine::Ref<engine::Object>> listObjects;

  void Fields(engine::FieldList& f) override;
  void OnStarted() override { Run(ShowLater()); }

 private:
  engine::Routine ShowLater();
  void Show(bool on);
};

}  // namespace ZD
