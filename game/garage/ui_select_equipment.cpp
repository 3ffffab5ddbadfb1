/*
 * Shows one piece of equipment with its stats and lets the player wear, take off, sell or upgrade
 * it. Show caches the item, builds the stat lines and listens to the item's upgrade event, so
 * ShowLevel redraws the level and costs when that event is raised. The buttons act on the cached
 * item through Player. OnDisabled ends the listening, drops the item and saves the inventory.
 */
#include "game/garage/ui_select_equipment.h"

#include <algorithm>
#include <cmath>
#include <cstdio>

#include "engine/core/enum_names.h"
#include "engine/core/object.h"
#include "engine/core/world.h"
#include "engine/language/language.h"
#include "engine/time/tween.h"
#include "engine/ui/image.h"
#include "engine/ui/label.h"
#include "game/core/game_manager.h"
#include "game/core/sound/sound_manager.h"
#include "game/data/tables/equipment.h"
#include "game/data/tables/level_tables.h"
#include "game/garage/label_substats.h"
#include "game/garage/page_tank_info.h"
#include "game/garage/ui_sell_equipment.h"
#include "game/profile/player.h"
#include "game/rewards/quests/daily_quest_manager.h"
#include "game/ui/rewards/reward_look.h"
#include "game/ui/rewards/ui_resource_item.h"
#include "game/ui/window.h"

namespace ZD {

using engine::Translate;

static void Sample() { Open<UISelectEquipment>(EquipmentResource::GetEquipment("BarnDoor", ERarity::Rare, 3)); }
static const RegisteredWindow<UISelectEquipment> registered{"UI/UI Popup Select Equipment", {.sample = Sample}};

void UISelectEquipment::Fields(engine::FieldList& f) {
  UIBase::Fields(f);
  f("original", original)("parentAttribulte", parentAttribulte)("fxUpgrade", fxUpgrade);
  f("iconEquipment", iconEquipment)("iconMaterial", iconMaterial);
  f("labelEquipmentName", labelEquipmentName)("labelEquipmentDesc", labelEquipmentDesc);
  f("labelEquipmentRarity", labelEquipmentRarity)("labelEquipmentLevel", labelEquipmentLevel);
  f("labelMaterilQuantity", labelMaterilQuantity)("labelPriceUpgrade", labelPriceUpgrade);
  f("buttonEquip", buttonEquip)("buttonUnEquip", buttonUnEquip)("goButtonSell", goButtonSell);
  f("deactiveMaxLevel", deactiveMaxLevel)("Sell", &UISelectEquipment::Sell);
  f("Equip", &UISelectEquipment::Equip)("UnEquip", &UISelectEquipment::UnEquip);
  f("UpgradeLevel", &UISelectEquipment::UpgradeLevel)("QuickUpgradeLevel", &UISelectEquipment::QuickUpgradeLevel);
}

static std::string RarityName(ERarity rarity) { return Translate("rarity_" + std::string(engine::NameOf(rarity))); }

void UISelectEquipment::Show(const std::shared_ptr<EquipmentResource>& equipment) {
  // Ends a choice between twin slots that an earlier Equip may have left open on the page.
  if (PageTankInfo::Instance) PageTankInfo::Instance->DisableActiveDuplicate();
  cachedEquipment = equipment;
  const engine::Color& color = GameManager::Instance->GetRarity(equipment->Rarity);
  labelEquipmentName->SetText(equipment->Name());
  labelEquipmentDesc->SetText(equipment->Desc());
  labelEquipmentRarity->SetText(RarityName(equipment->Rarity));
  labelEquipmentRarity->style.color = color;
  // The cast works only while EScroll and EEquipment give matching kinds the same value.
  // LoadQuantityUpgrade relies on this too.
  iconMaterial->picture = Utils::GetIconScroll(static_cast<EScroll>(equipment->Type()));
  buttonEquip->SetActive(!equipment->IsWearing);
  buttonUnEquip->SetActive(equipment->IsWearing);
  goButtonSell->SetActive(equipment->Rarity <= ERarity::Epic);
  // Must come before ShowLevel, which writes to the first line: on an empty list at(0) would
  // throw.
  SetAttributeEquipment();
  ShowLevel();
  // Paired with RemoveAll in OnDisabled. The item can outlive the time it is shown here, so it
  // mustn't keep calling this window.
  equipment->EventEquipmentUpgradeLevel.Add(this, &UISelectEquipment::ShowLevel);
  UIBase::Show();
}

void UISelectEquipment::ShowLevel() {
  const EquipmentResource& item = *cachedEquipment;
  iconEquipment->InitEquipment(item);
  lstAttribute.at(0)->SetDesc(item.GetBase()->DescAttributeEquipment(item.Level, item.Rarity, true, item.Type()));
  labelEquipmentLevel->SetText(engine::Format("Lv {0}/{1}", item.Level, item.MaxLevel()));
  for (const auto& part : deactiveMaxLevel) part->SetActive(!item.IsMaxLevel());
  // At the highest level there is no next cost to load, and the level label gets the fixed text
  // below in place of "Lv {0}/{1}".
  if (!item.IsMaxLevel()) return LoadQuantityUpgrade();
  labelEquipmentLevel->SetKey("title_max_level");
  labelEquipmentLevel->style.color = {1, 235 / 255.0f, 4 / 255.0f};
}

void UISelectEquipment::AddLine(std::string_view markup, bool isLock) {
  // The template must carry a LabelSubstats, as the result is used without a check.
  auto* line = engine::World::Current().Copy(*original, parentAttribulte.Get()).Get<LabelSubstats>();
  line->SetDesc(markup);
  line->SetLock(isLock);
  lstAttribute.emplace_back(line);
}

static std::string Colored(const engine::Color& color, const std::string& text) {
  // Room for "#", six hex digits and the closing zero.
  char code[8];
  // Clamping keeps each part to two digits, so the code can't outgrow its buffer. For example, 0.5
  // becomes 127.5, rounds to 128 and prints as 80.
  auto part = [](float value) { return static_cast<unsigned>(std::lround(std::clamp(value, 0.0f, 1.0f) * 255)); };
  std::snprintf(code, sizeof code, "#%02x%02x%02x", part(color.r), part(color.g), part(color.b));
  return "<color=" + std::string(code) + ">" + text + "</color>";
}

// What each rarity has unlocked, and what the next one will.
void UISelectEquipment::SetAttributeEquipment() {
  // Holds the place of the main stat at index 0. ShowLevel fills it, since its text changes with
  // the level.
  AddLine("", false);
  const std::vector<std::string> substats = cachedEquipment->GetBase()->DescSubstatsAttribute();
  const size_t rarity = static_cast<size_t>(cachedEquipment->Rarity);
  // Goes one past the item's own rarity, as far as there are entries: rarity 2 shows entries 0 to
  // 3, the last one grey and locked. The top rarity has no such preview.
  for (size_t i = 0; i < std::min(rarity + 2, substats.size()); ++i) {
    // An entry of "None" gets no line, so a line's place in lstAttribute needn't match its rarity.
    if (substats[i] == "None") continue;
    const auto unlocks = static_cast<ERarity>(i);
    const std::string name = Colored(GameManager::Instance->GetRarity(unlocks), RarityName(unlocks) + ": ");
    AddLine(name + (i > rarity ? "<color=#8e8e8e>" + substats[i] + "</color>" : substats[i]), i > rarity);
  }
}

void UISelectEquipment::LoadQuantityUpgrade() {
  // A row holds the cost of reaching its level, so an item at level 3 reads row 4.
  const CostUpgradeEquipment* cost = Tables::costUpgradeEquipment->GetCostUpgrade(cachedEquipment->Level + 1);
  if (!cost) return;
  const Player& player = *Player::Instance;
  const int scrolls = player.scrollInventory.GetQuantity(static_cast<EScroll>(cachedEquipment->Type()));
  auto colored = [](int number, bool isEnough) {
    return engine::Format(isEnough ? "<color=#7ee05f>{0:#,0}</color>" : "<color=#ff6a5c>{0:#,0}</color>", number);
  };
  labelPriceUpgrade->SetMarkup(colored(cost->gold, player.Coin() >= cost->gold));
  // Owned over needed, as in 5/10, with only the owned number coloured: green when it is enough,
  // red when not. The price above shows the cost alone.
  labelMaterilQuantity->SetMarkup(colored(scrolls, scrolls >= cost->scroll) + "/" + std::to_string(cost->scroll));
}

void UISelectEquipment::Equip() {
  Player& player = *Player::Instance;
  const EEquipment type = cachedEquipment->Type();
  // These two kinds can need the player to pick which worn piece gives way. The page then takes
  // over, and nothing is put on here.
  const bool hasTwin = type == EEquipment::ModuleChip || type == EEquipment::DroneChip;
  if (hasTwin && !player.CanEquip(*cachedEquipment) && PageTankInfo::Instance) {
    PageTankInfo::Instance->ActiveDuplicate(cachedEquipment);
  } else {
    SoundManager::PlaySoundFx(SoundData::sound_Equip);
    player.EquipEquipment(cachedEquipment);
  }
  // Comes last, since closing leads to OnDisabled, which clears cachedEquipment.
  Hide();
}

void UISelectEquipment::UnEquip() {
  SoundManager::PlaySoundFx(SoundData::sound_Unequip);
  Player::Instance->UnEquip(cachedEquipment->Id);
  Hide();
}

void UISelectEquipment::Sell() {
  // The sale happens later, in another popup, so the callback keeps a Ref and tests it in case
  // this window is gone by then.
  Open<UISellEquipment>(cachedEquipment, [self = engine::Ref(this)] {
    if (self) self->Hide();
  });
}

bool UISelectEquipment::CanPay() const {
  const std::optional<LevelCost> cost = Player::Instance->CostOfNextLevel(*cachedEquipment);
  // No next level means nothing to pay for, so this refuses without a dialog.
  if (!cost) return false;
  if (Player::Instance->EquipmentCanUpgradeLevel(*cachedEquipment)) return true;
  // Coins are checked first: a player short of both coins and blueprints is told only about the
  // coins.
  const bool isPoor = Player::Instance->Coin() < cost->gold;
  GameManager::Instance->ShowDialog(Translate("txt_title_notice"),
                                    Translate(isPoor ? "notify_not_enough_coin" : "notify_not_enough_blueprint"));
  return false;
}

void UISelectEquipment::UpgradeLevel() {
  if (!CanPay()) return;
  Player::Instance->UpgradeLevelEquipment(*cachedEquipment);
  DailyQuestManager::UpdateProgressDailyQuest(EDailyQuestId::UPGRADE_EQUIPMENT_1, 1);
  Run(PlayUpgrade());
}

void UISelectEquipment::QuickUpgradeLevel() {
  if (!CanPay()) return;
  // Counts the levels really gained, so the daily quest moves on by each of them: three upgrades
  // add 3. The loop ends at the first upgrade that Player refuses.
  int levels = 0;
  while (Player::Instance->UpgradeLevelEquipment(*cachedEquipment)) ++levels;
  DailyQuestManager::UpdateProgressDailyQuest(EDailyQuestId::UPGRADE_EQUIPMENT_1, levels);
  Run(PlayUpgrade());
}

engine::Routine UISelectEquipment::PlayUpgrade() {
  // An upgrade made while the effect is still on plays no second one, so two routines never switch
  // it on and off against each other. The level itself has already been raised.
  if (fxUpgrade->IsActive()) co_return;
  SoundManager::PlaySoundFx("sounds/ui/upgrade");
  engine::PunchScale(iconEquipment->transform, 0.2f, 0.3);
  fxUpgrade->SetActive(true);
  co_await engine::RealSeconds(0.4);
  fxUpgrade->SetActive(false);
}

void UISelectEquipment::OnDisabled() {
  UIBase::OnDisabled();
  // The window can be disabled without having shown an item; then there is nothing to release or
  // save.
  if (!cachedEquipment) return;
  cachedEquipment->EventEquipmentUpgradeLevel.RemoveAll(this);
  cachedEquipment = nullptr;
  // This window saves the inventory only here, once for all the upgrades made while it was open.
  Player::Instance->equipmentInventory.Save();
}

}  // namespace ZD
