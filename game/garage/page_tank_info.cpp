/*
 * Shows or hides the chips for duplicates of a piece of equipment, together with the question
 * beside them. Leaving the page hides them again and stores that the new equipment has been seen.
 */
#include "game/garage/page_tank_info.h"

#include "engine/core/object.h"
#include "game/garage/better_equipment.h"
#include "game/garage/select_duplicate_equipment.h"
#include "game/profile/player.h"

namespace ZD {

static const RegisteredPage<PageTankInfo> registered{HomePage::EQUIPMENT, "Garage/Page", HasBetterEquipment};

void PageTankInfo::Fields(engine::FieldList& f) { f("duplicates", duplicates)("question", question); }

void PageTankInfo::ActiveDuplicate(const std::shared_ptr<EquipmentResource>& equipment) {
  for (const auto& chip : duplicates) chip->Init(equipment);
  question->SetActive(true);
}

void PageTankInfo::DisableActiveDuplicate() {
  for (const auto& chip : duplicates) chip->object.SetActive(false);
  question->SetActive(false);
}

// Who leaves has seen what was new.
void PageTankInfo::OnScrollPageHide() {
  DisableActiveDuplicate();
  // The marks are cleared before the save, or they would come back at the next start.
  Player::Instance->equipmentInventory.SetUnnewAll();
  Player::Instance->equipmentInventory.Save();
}

}  // namespace ZD
