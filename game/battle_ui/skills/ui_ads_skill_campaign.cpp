#include "game/battle_ui/skills/ui_ads_skill_campaign.h"

#include <algorithm>

#include "engine/time/clock.h"
#include "engine/time/random.h"
#include "engine/ui/label.h"
#include "game/battle/effects/pool_manager.h"
#include "game/battle/gameplay_manager.h"
#include "game/battle/skills/skill_service.h"
#include "game/battle_ui/skills/icon_skill.h"
#include "game/core/game_manager.h"
#include "game/core/sound/sound_manager.h"
#include "game/data/config/game_config_manager.h"
#include "game/data/tables/skills.h"
#include "game/garage/profile/avatar_quest_controller.h"
#include "game/services/ads/ads_manager.h"
#include "game/ui/window.h"
#include "game/vehicle/base_tank.h"

namespace ZD {

static const engine::Registered<AdsSkillCampaignSlot> registeredSlot;
static const RegisteredWindow<UIAdsSkillCampaign> registered{
    "UI/UI Ads Skills Campaign/Popup Ads Skills Campaign",
    {.opener = ShowUIAdsSkillCampaign, .inBattle = true, .blocksBackKey = true}};

static SkillController_ModeCampaign& Offers() { return *SkillService::Instance->skill_Campaign(); }

void ShowUIAdsSkillCampaign() {
  if (GameplayManager::IsRunning() && GameplayManager::Instance->CurrenTank()->IsAlive()) Open<UIAdsSkillCampaign>();
}

// --- A slot

void AdsSkillCampaignSlot::Fields(engine::FieldList& f) {
  f("isAdsSlot", isAdsSlot)("iconSkill", iconSkill)("selectButton", selectButton)("labelName", labelName);
  f("randomSkillImage", randomSkillImage)("blockPanel", blockPanel)("glowBorder", glowBorder);
  f("soundGetItem", soundGetItem)("soundRoll", soundRoll)("stepCheck", stepCheck)("stepRoll", stepRoll);
  f("SelectSkill", &AdsSkillCampaignSlot::SelectSkill);
}

void AdsSkillCampaignSlot::Init(UIAdsSkillCampaign& popup) {
  uIAdsSkillCampaign = popup;
  if (isAdsSlot) return;
  GetRandomSkill();
  if (skill) Reveal();
}

// A skill that no other slot holds, if a hundred draws find one.
void AdsSkillCampaignSlot::GetRandomSkill() {
  auto holdsTheSame = [&](const auto& other) { return other.Get() != this && other->skill == skill; };
  int tries = 100;
  do skill = Offers().GetAdsSkill();
  while (isAdsSlot && --tries > 0 && std::ranges::any_of(uIAdsSkillCampaign->skillSlots, holdsTheSame));
}

void AdsSkillCampaignSlot::Reveal() {
  iconSkill->InitSkill(*skill);
  labelName->SetText(Tables::dataSkills->GetSkillInfo(*skill).Name());
  randomSkillImage->SetActive(false);
  selectButton->SetActive(true);
  blockPanel->SetActive(false);
}

void AdsSkillCampaignSlot::GetSkill(float seconds, const engine::Curve& pace) {
  GetRandomSkill();
  if (skill) Run(Roll(seconds, pace));
}

engine::Routine AdsSkillCampaignSlot::Roll(float seconds, engine::Curve pace) {
  IsEnabled = false;
  randomSkillImage->SetActive(false);
  blockPanel->SetActive(true);
  glowBorder->SetActive(false);
  labelName->SetText("");
  for (float time = 0, last = 0; time < seconds;) {
    co_await engine::RealSeconds(stepCheck);
    time += stepCheck;
    const float now = pace.At(time / seconds);
    if (now - last <= stepRoll) continue;
    last = now;
    iconSkill->InitSkill(static_cast<IDSkill>(engine::RandomInt(0, static_cast<int>(IDSkill::Drone_Ice_Strike))));
    SoundManager::PlaySoundFx(soundRoll);
  }
  glowBorder->SetActive(true);
  Reveal();
  IsEnabled = true;
}

void AdsSkillCampaignSlot::SelectSkill() {
  if (!skill || !uIAdsSkillCampaign->CanChoose()) return;
  uIAdsSkillCampaign->GetSkill = true;
  Offers().ReceviceFreeSkill(*skill);
  AvatarQuestController::Current().UpdateProgressQuest(EAvatarQuestType::CompleteLevel_NoSkill, 1);
  GameplayManager::Instance->AddSkill(*skill);
  PoolManager::Instance->GetFxReceiveSkill(GameplayManager::Instance->CurrenTank()->object);
  SoundManager::PlaySoundFx(soundGetItem);
  uIAdsSkillCampaign->Hide();
}

// --- The popup

void UIAdsSkillCampaign::Fields(engine::FieldList& f) {
  UIBase::Fields(f);
  f("buttonWatchAds", buttonWatchAds)("textAds", textAds)("skillSlots", skillSlots)("rollCurve", rollCurve);
  f("tooltip", tooltip)("ButtonWatchAddClicked", &UIAdsSkillCampaign::ButtonWatchAddClicked);
  f("CloseTooltip", &UIAdsSkillCampaign::CloseTooltip);
}

void UIAdsSkillCampaign::Show() {
  config = GameConfigManager::ADS_SKILL_CAMPAIGN_CONFIG();
  for (int number = 0; const auto& slot : skillSlots) {
    slot->iconSkill->index = number;
    slot->iconSkill->indexShowUI = ++number;
    slot->iconSkill->skillOnClick.Add(this, &UIAdsSkillCampaign::ToggleTooptip);
    slot->Init(*this);
  }
  CloseTooltip();
  engine::SetTimeScale(0);
  GameManager::ActiveAllowBack(false);
  UIBase::Show();
}

void UIAdsSkillCampaign::Hide() {
  if (CurrentState() == States::Closing) return;
  engine::SetTimeScale(1);
  GameManager::ActiveAllowBack(true);
  GameplayManager::Instance->CurrenTank()->SetImmortaling(true, config.timeImmortal);
  UIBase::Hide();
}

bool UIAdsSkillCampaign::IsAllEnable() const {
  return std::ranges::all_of(skillSlots, [](const auto& slot) { return slot->IsEnabled; });
}

bool UIAdsSkillCampaign::CanChoose() const { return !GetSkill && IsAllEnable() && !AdsManager::IsShowingAds(); }

void UIAdsSkillCampaign::ButtonWatchAddClicked() {
  CloseTooltip();
  if (CanChoose()) AdsManager::ShowVideo({this, [this] { ReceiveRewards(); }}, "video_ads_skill_campaign");
}

void UIAdsSkillCampaign::ReceiveRewards() {
  if (CurrentState() == States::Closing) return;
  engine::SetTimeScale(0);  // whatever the video has left
  GameManager::ActiveAllowBack(false);
  if (++currenAds >= config.timeWatchAds) {
    buttonWatchAds->SetActive(false);
    textAds->SetActive(false);
  }
  for (const auto& slot : skillSlots) {
    slot->isAdsSlot |= currenAds > 1;
    if (slot->isAdsSlot) slot->GetSkill(config.timeRollSkill, rollCurve);
  }
}

void UIAdsSkillCampaign::ToggleTooptip(IconSkill& icon) { tooltip->Toggle(icon); }
void UIAdsSkillCampaign::CloseTooltip() { tooltip->OffTooltip(); }

}  // namespace ZD
