// Passives that every vehicle has, from its template: they act while it lives with few hit points.
#pragma once

#include "game/vehicle/passives/base_tank_action.h"

namespace engine {
class SoundSource;
}

namespace ZD {

class HeartBeatWhenTankHpLow : public BaseTankAction {
 public:
  void OnUpdate() override { CanCheck() ? ActiveSound() : DeactiveSound(); }
  bool CanCheck() const override;
  void Fields(engine::FieldList& f) override;
  void OnFrame() override;
  void OnDisabled() override;

 private:
  void ActiveSound();
  void DeactiveSound();

  float hpPercent = 0;
  ECompare compare = ECompare::Lesser_Or_Equal;
  engine::Ref<engine::SoundSource> heartBeat;
  bool isActive = false;
};

// Its critical hits are harder.
class Hp_2_CritDamage : public BaseTankAction {
 public:
  void OnInit() override;
  void OnUpdate() override;
  void Fields(engine::FieldList& f) override;

 private:
  float hpConditional = 0, critDamageRateAdded = 0;
  bool isExcute = false;
};

}  // namespace ZD
