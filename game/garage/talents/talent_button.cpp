/*
 * Shows the next talent upgrade as a button with its price, as a locked button with the level it
 * needs, or not at all. LoadButton rebuilds everything from the save, and runs again whenever the
 * upgrade sale changes.
 */
#include "game/garage/talents/talent_button.h"

#include "engine/core/object.h"
#include "engine/ui/label.h"
#include "game/garage/talents/talent_upgrade.h"
#include "game/profile/player.h"
#include "game/profile/upgrade_sale.h"
#include "game/ui/widgets/affordable.h"
#include "game/ui/widgets/price_button.h"
#include "game/ui/widgets/sale_badge.h"

namespace ZD {

static const engine::Registered<TalentButton> registered;

void TalentButton::Fields(engine::FieldList& f) {
  f("buttonUpgrade", buttonUpgrade)("goButtonLocked", goButtonLocked)("labelButtonLocked", labelButtonLocked);
  f("labelCountUpgrade", labelCountUpgrade)("objSale", objSale);
}

void TalentButton::OnCreated() { UpgradeSale::Current().OnChange.Add(this, &TalentButton::LoadButton); }

void TalentButton::LoadButton() {
  const int made = Player::Instance->talents.TotalTimesUpgrade();
  // Before the first upgrade the counter is left blank instead of showing zero.
  made > 0 ? labelCountUpgrade->SetKey("notify_counter_uprade_times", made) : labelCountUpgrade->SetText("");
  const std::optional<TalentUpgrade> next = TalentUpgrade::Next();
  buttonUpgrade->object.SetActive(next && !next->isLocked);
  goButtonLocked->SetActive(next && next->isLocked);
  // With no next upgrade both buttons are already hidden, and there is no price or level to read.
  if (!next) return;
  buttonUpgrade->SetPrice(EMoney::Coin, next->price);
  // The price is copied into the check, because next is gone when this method returns.
  buttonUpgrade->object.Need<Affordable>().Watch([price = next->price] { return Player::Instance->Coin() >= price; });
  labelButtonLocked->SetKey("page_talent_achieve_level_to_unlock", next->levelPlayer);
  objSale->Show(EUpgrade::Talent);
}

}  // namespace ZD
