#include "engine/core/object.h"
#include "game/garage/equipment/equipment_sheet.h"
#include "game/profile/inventory/equipment_resource.h"
#include "game/ui/openers.h"
#include "game/ui/rewards/ui_resource_item.h"
#include "game/ui/ui_base.h"
#include "game/ui/window.h"

namespace ZD {

// Tells about a piece of equipment in a reward's cell, at home and in battle. Nothing can be done with it here.
class UiSelectEquipmentResource : public UIBase {
 public:
  void Show(const EquipmentResource& equipment) {
    object.Need<EquipmentSheet>().Show(equipment);
    UIBase::Show();
  }
};

static void Sample() {
  Open<UiSelectEquipmentResource>(*EquipmentResource::GetEquipment("Stapler", ERarity::Transcended_3, 40));
}
static const RegisteredWindow<UiSelectEquipmentResource> registered{"UI/UI Popup Select Equipment Resource",
                                                                    {.sample = Sample}};

static const Binding binding{Openers::ShowUiInfoEquip, [](const UIResourceItem& cell) {
                               if (const auto piece = cell.GetEquipmentResource())
                                 return void(Open<UiSelectEquipmentResource>(*piece));
                               Openers::ShowUiInfoItem(cell);
                             }};

}  // namespace ZD
