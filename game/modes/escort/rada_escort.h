// Leads to the yard at the end of an escort's road.
#pragma once

#include "game/battle_ui/hud/ui_radar.h"

namespace ZD {

class RadaEscort : public Radar {
 public:
  void Init(float initTime);  // fades in
  void ShowIndicators();
  void Fields(engine::FieldList& f) override;

 private:
  engine::Asset<engine::Picture> spriteIndicator;
};

}  // namespace ZD
