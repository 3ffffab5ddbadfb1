// What survival adds to the battle's display: the run's time, points and kills.
#pragma once

#include <string_view>

#include "game/modes/survival/survival_mode.h"

namespace engine {
class Label;
}

namespace ZD {

class SurvivalModeUI : public engine::Component {
 public:
  void UpdateListener(const SurvivalMode::ModeData& run);
  void SetTextTest(std::string_view text);  // for who looks into a battle

  void Fields(engine::FieldList& f) override;
  void OnStarted() override;
  void OnDisabled() override;

 private:
  engine::Routine Listen();

  engine::Ref<engine::Label> TextTimer, TextScore, textKillEnemy, titleWave, lbTest;
  engine::Ref<SurvivalMode> mode;
  SurvivalMode::ModeData shown;
};

}  // namespace ZD
