/*
 * Draws one talent as locked or learnt, and opens its bubble. LoadData reads the player's level
 * and sets isUnlocked, which ShowTooltip relies on, so a bubble can't open before the first
 * LoadData. OnCreated doesn't load anything itself; it only repeats LoadData when the language
 * changes.
 */
#include "game/garage/talents/talent_icon.h"

#include "engine/core/enum_names.h"
#include "engine/core/object.h"
#include "engine/time/tween.h"
#include "engine/ui/image.h"
#include "engine/ui/label.h"
#include "game/core/language_choice.h"
#include "game/data/tables/talents.h"
#include "game/profile/player.h"

namespace ZD {

static const engine::Registered<TalentIcon> registered;

// The enum's name is part of the path: Power gives "talents/Power", so renaming a value also means
// renaming its picture.
engine::Asset<engine::Picture> PictureOf(ETalentType type) {
  return engine::Asset<engine::Picture>("talents/" + std::string(engine::NameOf(type)));
}

void TalentIcon::Fields(engine::FieldList& f) {
  f("talentType", talentType)("icon", icon)("IconLock", IconLock)("IconUnlock", IconUnlock)("goTooltip", goTooltip);
  f("labelTalentValue", labelTalentValue)("locLabelName", locLabelName)("locDescTooltip", locDescTooltip);
  f("txtNameTooltip", txtNameTooltip)("Tap", &TalentIcon::Tap);
}

void TalentIcon::OnCreated() { Messages::EVENT_CHANGE_LANGUAGE.Listen(this, &TalentIcon::LoadData); }

void TalentIcon::LoadData() {
  const int level = Player::Instance->talents.GetLevelTalent(talentType);
  const DataTalentInfo* infor = Tables::talentConfig->GetTalentConfig(talentType);
  isUnlocked = infor && level > 0;
  icon->picture = PictureOf(talentType);
  icon->look = isUnlocked ? engine::ELook::Normal : engine::ELook::Grey;
  icon->color.a = isUnlocked ? 1 : 0.4f;
  IconLock->SetActive(!isUnlocked);
  IconUnlock->SetActive(isUnlocked);
  if (!isUnlocked) return locLabelName->SetKey("title_locked");
  locLabelName->SetText(infor->Name());
  txtNameTooltip->SetText(infor->Name());
  // Descriptions count from 0, so level 1 reads entry 0. Level 0 never gets here, as it returned
  // above.
  locDescTooltip->SetMarkup(infor->Desc(level - 1));
  labelTalentValue->SetText(std::to_string(level));
}

void TalentIcon::ShowTooltip(bool isShow) {
  // Stores what is really shown, not what was asked, so ToggleTooltip on a locked talent stays at
  // false.
  isShowingTooltip = isShow && isUnlocked;
  goTooltip->SetActive(isShowingTooltip);
  if (!isShowingTooltip) return;
  goTooltip->transform.SetScale(0);
  engine::ScaleTo(goTooltip->transform, 1, 0.1f);
}

}  // namespace ZD
