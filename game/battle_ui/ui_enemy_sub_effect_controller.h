// The HUD's strip of what enemies have put on the vehicle.
#pragma once

#include "engine/core/component.h"

namespace ZD {

class CircleLoadingController;

// An icon that shows as long as its effect lasts, while a ring closes around it.
class SubEffectUIElement : public engine::Component {
 public:
  void ActiveEffect(float seconds);  // begins anew; 0 ends it

  void Fields(engine::FieldList& f) override;
  void OnFrame() override;

 private:
  engine::Ref<CircleLoadingController> loading;
  float timeEffect = 0, elapsed = 0;
};

class UiEnemySubEffectController : public engine::Component {
 public:
  void SetPoision(float seconds) { poisionIcon->ActiveEffect(seconds); }

  void Fields(engine::FieldList& f) override;

 private:
  engine::Ref<SubEffectUIElement> poisionIcon;
};

}  // namespace ZD
