#include "game/garage/equipment/equip_icon_effect.h"

#include "engine/core/object.h"
#include "engine/ui/image.h"
#include "game/core/game_manager.h"
#include "game/data/ids/equipment_ids.h"

namespace ZD {

static const engine::Registered<EquipIconEffect> registered;

void EquipIconEffect::Fields(engine::FieldList& f) {
  f("halo", halo)("Effect1", Effect1)("Effect2", Effect2)("Effect3", Effect3)("Effect4", Effect4);
}

void EquipIconEffect::ResetData() { SetEffect(ERarity::Common); }

void EquipIconEffect::SetEffect(ERarity rarity) {
  object.SetActive(rarity >= ERarity::Epic);
  halo->color = GameManager::Instance->GetRarity(rarity);
  Effect1->SetActive(rarity >= ERarity::PerfectEpic);
  Effect2->SetActive(rarity >= ERarity::PerfectEpic);
  Effect3->SetActive(rarity >= ERarity::Legendary);
  Effect4->SetActive(rarity >= ERarity::Mythical);
}

}  // namespace ZD
