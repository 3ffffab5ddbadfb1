#include "game/garage/equipment/select_duplicate_equipment.h"

#include "engine/core/object.h"
#include "engine/ui/label.h"
#include "game/core/sound/sound_manager.h"
#include "game/garage/equipment/gain_text.h"
#include "game/garage/equipment/page_tank_info.h"
#include "game/profile/messages.h"
#include "game/profile/player.h"
#include "game/ui/rewards/ui_resource_item.h"

namespace ZD {

static const engine::Registered<SelectDuplicateEquipment> registered;

void SelectDuplicateEquipment::Fields(engine::FieldList& f) {
  f("indexSlot", indexSlot)("iconWorn", iconWorn)("labelWorn", labelWorn)("labelStat", labelStat);
  f("Select", &SelectDuplicateEquipment::Select);
}

void SelectDuplicateEquipment::Init(const std::shared_ptr<EquipmentResource>& equipment) {
  const auto worn = Player::Instance->GetEquipmentWearing(indexSlot);
  const bool fits = worn && worn->Type() == equipment->Type();
  object.SetActive(fits);
  equipmentResource = fits ? equipment : nullptr;
  if (!fits) return;
  iconWorn->InitEquipment(*worn);
  labelWorn->SetText(worn->Name());
  labelStat->SetMarkup(GainText(*equipment, *worn));
}

void SelectDuplicateEquipment::Select() {
  if (!equipmentResource) return;
  SoundManager::PlaySoundFx(SoundData::sound_Equip);
  Player::Instance->EquipEquipment(indexSlot, equipmentResource);
  Messages::Equip_Equipment.Send(*equipmentResource);
  PageTankInfo::Instance->DisableActiveDuplicate();
}

}  // namespace ZD
