/*
 * Shows the level a talent has just reached and leads on to the next upgrade. Show reads the level
 * from the profile, so the upgrade must already be made. The button doesn't buy anything here:
 * UpradeTalent checks the coins, closes the window and passes the work to PageTalent.
 */
#include "game/garage/talents/ui_random_talent_success.h"

#include "engine/core/object.h"
#include "engine/ui/button.h"
#include "engine/ui/image.h"
#include "engine/ui/label.h"
#include "game/data/tables/talents.h"
#include "game/garage/talents/page_talent.h"
#include "game/garage/talents/talent_button.h"
#include "game/garage/talents/talent_icon.h"
#include "game/garage/talents/talent_upgrade.h"
#include "game/profile/player.h"
#include "game/ui/dialog/notices.h"
#include "game/ui/widgets/price_button.h"
#include "game/ui/window.h"

namespace ZD {

static void Sample() {
  // Level 2 gives the sample both an old and a new value, 1 and 2.
  Player::Instance->AddTalent(ETalentType::Agile, 2);
  Open<UIRandomTalentSuccess>(ETalentType::Agile);
}
static const RegisteredWindow<UIRandomTalentSuccess> registered{"Garage/Talents/Success", {.sample = Sample}};

void UIRandomTalentSuccess::Fields(engine::FieldList& f) {
  UIBase::Fields(f);
  f("contentNotMaxLevelTalent", contentNotMaxLevelTalent)("contentMaxLevelTalent", contentMaxLevelTalent);
  f("iconTalent", iconTalent)("lbTalentName", lbTalentName)("lbTalentDesc", lbTalentDesc)("button", button);
  f("lbOldTalentValue", lbOldTalentValue)("lbNewTalentValue", lbNewTalentValue);
}

void UIRandomTalentSuccess::Show(ETalentType type) {
  const DataTalentInfo* talent = Tables::talentConfig->GetTalentConfig(type);
  // A type without a row in the table has nothing to show, so the window closes instead.
  if (!talent) return Hide();
  const int level = Player::Instance->talents.GetLevelTalent(type);
  contentMaxLevelTalent->SetActive(talent->IsMaxLevel(level));
  contentNotMaxLevelTalent->SetActive(!talent->IsMaxLevel(level));
  SetLabelValue(level);
  lbTalentName->SetText(talent->Name());
  lbTalentDesc->SetMarkup(talent->Desc(level - 1));
  iconTalent->picture = PictureOf(type);
  button->LoadButton();
  button->buttonUpgrade->object.Need<engine::Button>().OnClick.Add(this, &UIRandomTalentSuccess::UpradeTalent);
  UIBase::Show();
}

void UIRandomTalentSuccess::SetLabelValue(int levelTalent) {
  // Assumes that the talent rose by exactly one level: at level 3 the labels read 2 and 3.
  lbOldTalentValue->SetText(std::to_string(levelTalent - 1));
  lbNewTalentValue->SetText(std::to_string(levelTalent));
}

void UIRandomTalentSuccess::UpradeTalent() {
  const std::optional<TalentUpgrade> next = TalentUpgrade::Next();
  // The price is the one from Next, with the sale already applied. When this fails the window
  // stays open.
  if (!next || !HasEnoughOrOffer(EMoney::Coin, next->price)) return;
  Hide();
  // Without a talent page the window just closes and nothing is bought.
  if (PageTalent::Instance) PageTalent::Instance->UpgradeTalent();
}

}  // namespace ZD
