// An arena with the clock of its fight: whole seconds by the game's clock, milliseconds as the sum of the frames.
#pragma once

#include <cmath>

#include "engine/core/component.h"
#include "engine/time/date.h"

namespace ZD {

class TimedArena : public engine::Component {
 public:
  float SecondsPlay() const { return totalSeconds; }
  float MinutesPlay() const { return totalSeconds / 60; }
  engine::TimeSpan TimePlay() const { return engine::TimeSpan::FromSeconds(totalSeconds); }
  float MiliSecondsPlay() const { return static_cast<float>(std::round(totalMiliseconds * 1000)); }

  void OnFrame() override;

 protected:
  void CountSeconds();     // from now on, while the fight is on
  bool isActived = false;  // the fight is on

 private:
  float totalSeconds = 0;
  double totalMiliseconds = 0;  // in seconds
};

}  // namespace ZD
