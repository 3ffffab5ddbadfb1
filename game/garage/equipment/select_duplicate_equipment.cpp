#include "game/garage/equipment/select_duplicate_equipment.h"

#include <cmath>

#include "engine/core/object.h"
#include "engine/time/format.h"
#include "engine/ui/label.h"
#include "game/core/sound/sound_manager.h"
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

// By how much the other one is stronger: their attacks say little, as one fires often and the other hard.
static std::string ChangeText(float times) {
  const int percent = static_cast<int>(std::lround(100 * (times - 1)));
  const char* color = percent > 0   ? "<color=#58FF4C>+{0}%</color>"
                      : percent < 0 ? "<color=#FF6B6B>{0}%</color>"
                                    : "+0%";
  return engine::Format(color, percent);
}

void SelectDuplicateEquipment::Init(const std::shared_ptr<EquipmentResource>& equipment) {
  const auto worn = Player::Instance->GetEquipmentWearing(indexSlot);
  const bool fits = worn && worn->Type() == equipment->Type();
  object.SetActive(fits);
  equipmentResource = fits ? equipment : nullptr;
  if (!fits) return;
  iconWorn->InitEquipment(*worn);
  labelWorn->SetText(worn->Name());
  labelStat->SetMarkup(ChangeText(equipment->Strength() / worn->Strength()));
}

void SelectDuplicateEquipment::Select() {
  if (!equipmentResource) return;
  SoundManager::PlaySoundFx(SoundData::sound_Equip);
  Player::Instance->EquipEquipment(indexSlot, equipmentResource);
  Messages::Equip_Equipment.Send(*equipmentResource);
  PageTankInfo::Instance->DisableActiveDuplicate();
}

}  // namespace ZD
