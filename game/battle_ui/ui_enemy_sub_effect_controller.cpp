#include "game/battle_ui/ui_enemy_sub_effect_controller.h"

#include "engine/core/object.h"
#include "engine/time/clock.h"
#include "game/effects/circle_loading_controller.h"

namespace ZD {

static const engine::Registered<SubEffectUIElement> registeredIcon;
static const engine::Registered<UiEnemySubEffectController> registered;

void SubEffectUIElement::Fields(engine::FieldList& f) { f.Required("loading", loading); }

void SubEffectUIElement::ActiveEffect(float seconds) {
  timeEffect = seconds;
  elapsed = 0;
  loading->SetArc(0);
  object.SetActive(seconds > 0);
}

void SubEffectUIElement::OnFrame() {
  elapsed += engine::DeltaTime();
  if (elapsed >= timeEffect) return object.SetActive(false);
  loading->SetArc(360 * elapsed / timeEffect);
}

void UiEnemySubEffectController::Fields(engine::FieldList& f) { f.Required("poisionIcon", poisionIcon); }

}  // namespace ZD
