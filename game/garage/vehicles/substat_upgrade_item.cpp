/*
 * Draws one line of a vehicle's level rewards, locked or unlocked, and flashes an effect on it for
 * a set time.
 */
#include "game/garage/vehicles/substat_upgrade_item.h"

#include "engine/core/object.h"
#include "engine/language/language.h"
#include "engine/ui/label.h"

namespace ZD {

static const engine::Registered<SubstatUpgradeItem> registered;

void SubstatUpgradeItem::Fields(engine::FieldList& f) {
  f("iconLock", iconLock)("iconUnlock", iconUnlock)("txtContent", txtContent);
  f("fxUnlock", fxUnlock)("timeDisableFX", timeDisableFX);
}

void SubstatUpgradeItem::UpdateState(bool isUnlock, int requiredLevel, const std::string& content) {
  iconLock->SetActive(!isUnlock);
  iconUnlock->SetActive(isUnlock);
  // An unlocked line is written in white, a locked one in grey.
  const std::string_view color = isUnlock ? "FFFFFF" : "8A8888";
  txtContent->SetMarkup(engine::Translate("garage_from_level", requiredLevel) +
                        engine::Format(": <color=#{0}>{1}</color>", color, content));
}

engine::Routine SubstatUpgradeItem::ShowFx() {
  fxUnlock->SetActive(true);
  co_await engine::Seconds(timeDisableFX);
  fxUnlock->SetActive(false);
}

// Turning the line off in the middle of ShowFx must not leave the effect lit for the next time it
// appears.
void SubstatUpgradeItem::OnDisabled() { fxUnlock->SetActive(false); }

}  // namespace ZD
