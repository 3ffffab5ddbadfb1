/*
 * Sets the notice by HasBetterEquipment once at the start, then again whenever the total stats
 * change or Add_Equipment is told, so nothing has to be polled each frame.
 */
#include "game/garage/garage_button.h"

#include "engine/core/object.h"
#include "game/garage/better_equipment.h"
#include "game/profile/messages.h"
#include "game/profile/player.h"

namespace ZD {

static const engine::Registered<GarageButton> registered;

void GarageButton::Fields(engine::FieldList& f) { f("notice", notice); }

void GarageButton::OnStarted() {
  CheckNotice();
  Player::Instance->OnChangeTotalStats.Add(this, &GarageButton::CheckNotice);
  Messages::Add_Equipment.Listen(this, &GarageButton::CheckNotice);
}

void GarageButton::CheckNotice() { notice->SetActive(HasBetterEquipment()); }

}  // namespace ZD
