// A line of what a vehicle learns at one of its levels.
#pragma once

#include <string>

#include "engine/core/component.h"

namespace engine {
class Label;
}

namespace ZD {

class SubstatUpgradeItem : public engine::Component {
 public:
  static constexpr int LEVELS_A_SUBSTAT = 20;

  void UpdateState(bool isUnlock, int requiredLevel, const std::string& content);
  void PlayFXUnlock() { Run(ShowFx()); }

  void Fields(engine::FieldList& f) override;
  void OnDisabled() override;

 private:
  engine::Routine ShowFx();

  engine::Ref<engine::Object> iconLock, iconUnlock, fxUnlock;
  engine::Ref<engine::Label> txtContent;
  float timeDisableFX = 1;
};

}  // namespace ZD
