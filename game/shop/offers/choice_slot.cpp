/*
 * Switches a slot between its plus and the reward chosen for it, which is ticked once the pack is
 * bought.
 */
#include "game/shop/offers/choice_slot.h"

#include "engine/core/object.h"
#include "game/shop/offers/element_daily_pack_item.h"
#include "game/ui/rewards/ui_resource_item.h"

namespace ZD {

static const engine::Registered<ChoiceSlot> registered;

void ChoiceSlot::Fields(engine::FieldList& f) { f("gift", gift)("gAdd", gAdd); }

void ChoiceSlot::Show(const BasePackage* chosen, bool isPurchased) {
  gAdd->SetActive(!chosen);
  gift->object.SetActive(chosen);
  // The gift is hidden by now, and there is no reward to fill it from.
  if (!chosen) return;
  gift->item->Init(*chosen);
  gift->item->ActiveButton(isPurchased);  // until then a tap chooses anew
  gift->SetStatus(isPurchased);
}

}  // namespace ZD
