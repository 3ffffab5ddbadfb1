// Switches something on while a unit has few hit points left: smoke, a warning sound.
#pragma once

#include "engine/core/component.h"

namespace ZD {

class GameUnit;

class HpSign : public engine::Component {
 public:
  float hpPercent = 0.1f;  // a share of the full hit points; that and less shows it
  engine::Ref<engine::Object> sign;

  void Fields(engine::FieldList& f) override;
  void OnCreated() override;

 private:
  void OnChangeHp(float hp, GameUnit& unit);
};

// The vehicle's alarm in its last tenth, until the battle is decided.
class Sound_Percent_HPLesser : public HpSign {
 public:
  void OnFrame() override;
};

}  // namespace ZD
