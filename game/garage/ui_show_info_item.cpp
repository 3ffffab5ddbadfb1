/*
 * Opens a window with the name, description and icon of a reward. The two bindings connect the
 * item and equipment openers to TellOf, which takes the look from the tapped cell and passes it to
 * Show.
 */
#include "game/garage/ui_show_info_item.h"

#include "engine/ui/label.h"
#include "game/data/rewards/reward_kinds.h"
#include "game/ui/openers.h"
#include "game/ui/rewards/ui_resource_item.h"
#include "game/ui/window.h"

namespace ZD {

static void Sample() { Open<UIShowInfoItem>(Utils::LookOf(KeyPackage(EKey::GoldenKey, 2))); }
static const RegisteredWindow<UIShowInfoItem> registered{"UI/UI Info Items", {.sample = Sample}};

static void TellOf(const UIResourceItem& cell) { Open<UIShowInfoItem>(cell.Look()); }
// Bound while the program starts, so callers need only Openers and not this window.
static const Binding item{Openers::ShowUiInfoItem, TellOf};
// TODO(garage): bind to UiSelectEquipmentResource ("UI/UI Popup Select Equipment Resource") instead, with the cell and
// its GetEquipmentResource.
static const Binding equipment{Openers::ShowUiInfoEquip, TellOf};

void UIShowInfoItem::Fields(engine::FieldList& f) {
  UIBase::Fields(f);
  f("labelItemName", labelItemName)("labelItemDesc", labelItemDesc)("imgIcon", imgIcon);
}

void UIShowInfoItem::Show(const RewardLook& look) {
  labelItemName->SetText(look.name);
  labelItemDesc->SetMarkup(look.description);
  // Set both ways each time, so the centring for a skin doesn't stay for the next item.
  labelItemDesc->align = look.isSkin ? engine::EAlign::Center : engine::EAlign::TopLeft;
  imgIcon->Init(look);
  UIBase::Show();
}

}  // namespace ZD
