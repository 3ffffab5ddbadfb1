/*
 * Fills a panel with one captain's figure, rank, attributes and skill. Select stores the captain,
 * and later redraws read that stored value, so a message need not say whom it concerns. Figure and
 * numbers refresh on separate paths: a skin change redraws the figure, an upgrade the rank,
 * attributes and skill. InfoOrStart also gives values for a captain who hasn't joined, so the
 * parts ask HasCaptain before they show a bonus or an upgrade arrow.
 */
#include "game/captains/ui/captain_info_view.h"

#include "engine/anim/skeleton.h"
#include "engine/render/particles.h"
#include "engine/time/format.h"
#include "engine/ui/image.h"
#include "engine/ui/label.h"
#include "engine/ui/slider.h"
#include "game/captains/captain_inventory.h"
#include "game/captains/messages.h"
#include "game/captains/tables/captain_tables.h"
#include "game/captains/tables/skill_tables.h"
#include "game/captains/ui/captain_looks.h"
#include "game/captains/ui/ui_upgrade_skill_captain.h"
#include "game/captains/ui/upgrade_texts.h"
#include "game/core/utils/amount_text.h"
#include "game/profile/messages.h"
#include "game/ui/window.h"

namespace ZD {

static const engine::Registered<UIInfoAttributeCaptain> registeredAttribute;
static const engine::Registered<InfoSkillCaptain> registeredSkill;
static const engine::Registered<CaptainInfoView> registeredView;

void UIInfoAttributeCaptain::Fields(engine::FieldList& f) { f("lbMessage", lbMessage)("bgFill", bgFill)("type", type); }

void UIInfoAttributeCaptain::LoadCaptain(ECaptain captain) {
  const CaptainInventory& roster = CaptainInventory::Current();
  const InfoCaptain info = roster.InfoOrStart(captain);
  if (type == ECaptainStat::Level) {
    lbMessage->SetText(engine::Format("{0}/{1}", info.LevelCaptain, info.GetMaxLevel()));
    // The casts keep the fraction: level 30 of 60 fills 0.5, where whole numbers would give 0.
    bgFill->SetValue(static_cast<float>(info.LevelCaptain) / static_cast<float>(info.GetMaxLevel()));
  } else {
    // One who hasn't joined gets no bonus text. Below, every type other than Level and Atk shows
    // the HP.
    const std::string bonus = roster.HasCaptain(captain) ? info.GetBonusAttribute(type) : "";
    lbMessage->SetMarkup(AmountText(type == ECaptainStat::Atk ? info.GetAtk() : info.GetHp()) + bonus);
  }
}

// Distinct from the nested row type of the same name in SkillCaptainStats.
void InfoSkillCaptain::Fields(engine::FieldList& f) {
  f("iconSkill", iconSkill)("lbSkillName", lbSkillName)("lbSkillLv", lbSkillLv)("arrowUpgradeSkill", arrowUpgradeSkill);
  f("OpenPopupUpgradeSkill", &InfoSkillCaptain::OpenPopupUpgradeSkill);
}

void InfoSkillCaptain::LoadCaptain(ECaptain captain) {
  // Kept for the tap, which comes later and opens the popup for this captain.
  captainSelect = captain;
  const CaptainInventory& roster = CaptainInventory::Current();
  const InfoCaptain info = roster.InfoOrStart(captain);
  const SkillCaptainStats& skill = info.Base().Skill();
  iconSkill->picture = skill.iconSkill;
  lbSkillName->SetText(skill.Name());
  lbSkillLv->SetText(LevelText(info.LevelSkill, info.GetMaxSkillLevel()));
  // The start values of a captain who hasn't joined could pass the resource test, so ownership is
  // asked first.
  arrowUpgradeSkill->SetActive(roster.HasCaptain(captain) &&
                               skill.EnoughResourceUpgradeKill(info.LevelSkill, info.IDRank));
}

void InfoSkillCaptain::OpenPopupUpgradeSkill() { Open<UIUpgradeSkillCaptain>(captainSelect); }

void CaptainInfoView::Fields(engine::FieldList& f) {
  f("skeletonGraphic", skeletonGraphic)("lbCaptainName", lbCaptainName)("imgRank", imgRank);
  f("lstInfoAttribute", lstInfoAttribute)("infoSkill", infoSkill)("effectSelectCaptain", effectSelectCaptain);
}

void CaptainInfoView::OnCreated() {
  using namespace Messages;
  // These reload the numbers only and leave the figure alone, since ShowCaptain would play Idle
  // anew.
  for (const auto* change : {&EVENT_ADD_CAPTAIN, &EVENT_UPGRADE_LEVEL_CAPTAIN, &EVENT_UPGRADE_RANK_CAPTAIN,
                             &EVENT_UPGRADE_LEVEL_SKILL_CAPTAIN})
    change->Listen(this, &CaptainInfoView::LoadInfoCaptain);
  EVENT_SELECT_CURRENT_CAPTAIN.Listen(this, &CaptainInfoView::SelectCurrentCaptain);
  EVENT_CHANGE_SKIN_CAPTAIN.Listen(this, &CaptainInfoView::RefreshSpineCaptain);
}

void CaptainInfoView::Select(ECaptain captain) {
  // Both calls below read captainSelect, so it must be set before them.
  captainSelect = captain;
  RefreshSpineCaptain();
  LoadInfoCaptain();
}

void CaptainInfoView::LoadInfoCaptain() {
  const InfoCaptain info = CaptainInventory::Current().InfoOrStart(captainSelect);
  lbCaptainName->SetText(info.Base().Name());
  ShowRank(*imgRank, info.IDRank);
  infoSkill->LoadCaptain(captainSelect);
  for (const auto& row : lstInfoAttribute) row->LoadCaptain(captainSelect);
}

void CaptainInfoView::RefreshSpineCaptain() { ShowCaptain(*skeletonGraphic, captainSelect); }
void CaptainInfoView::SelectCurrentCaptain() { Celebrate(*effectSelectCaptain); }

}  // namespace ZD
