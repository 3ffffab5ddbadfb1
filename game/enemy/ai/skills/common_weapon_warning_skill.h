// Shows something of its own before it fires.
#pragma once

#include "engine/core/event.h"
#include "game/enemy/ai/skills/common_weapon_skill.h"

namespace ZD {

class CommonWeaponWarningSkill : public CommonWeaponSkill {
 public:
  engine::Ref<engine::Object> EffectWarning;
  engine::Event<> OnStartWarning, OnEndWarning;

  void Warning(bool show) override;
  void Stop() override;

  void Fields(engine::FieldList& f) override;
  void OnDisabled() override;
};

}  // namespace ZD
