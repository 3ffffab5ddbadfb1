#include "game/battle_ui/ui_popup_end_battle_campaign.h"

#include "engine/anim/animator.h"
#include "engine/core/world.h"
#include "engine/time/clock.h"
#include "engine/time/tween.h"
#include "engine/ui/label.h"
#include "engine/ui/layouts.h"
#include "engine/ui/rect.h"
#include "game/battle/gameplay_manager.h"
#include "game/battle_ui/info_mission_campaign.h"
#include "game/battle_ui/info_ui_reward_level_campaign.h"
#include "game/battle_ui/ui_gameplay_manager.h"
#include "game/core/game_manager.h"
#include "game/core/sound/sound_manager.h"
#include "game/data/config/game_config_manager.h"
#include "game/data/data_system.h"
#include "game/data/rewards/package.h"
#include "game/data/rewards/reward_kinds.h"
#include "game/home/popups/rate_controller.h"
#include "game/modes/campaign/map_controller.h"
#include "game/profile/player.h"
#include "game/ui/common/ui_level_up.h"
#include "game/ui/rewards/ui_resource_item.h"
#include "game/ui/window.h"

namespace ZD {

static void Sample() { UIGameplayManager::Instance->ShowPopupEndBattle_Campaign(true); }
static const RegisteredWindow<UIPopupEndBattleCampaign> registered{"Battle/EndCampaign",
                                                                   {.sample = Sample, .inBattle = true}};

void UIPopupEndBattleCampaign::Fields(engine::FieldList& f) {
  UIBase::Fields(f);
  f("musicWin", musicWin)("musicLose", musicLose)("soundFireWorkBorn", soundFireWorkBorn);
  f("labelTitlePopup", labelTitlePopup)("animationPopup", animationPopup)("particlesFireWork", particlesFireWork);
  f("contentRewardsBattle", contentRewardsBattle)("rewadsPrefabs", rewadsPrefabs)("missionQuest", missionQuest);
  f("missionRewards", missionRewards)("activeWhenFinishAnimation", activeWhenFinishAnimation);
  f("ReplayLevel", &UIPopupEndBattleCampaign::ReplayLevel);
}

void UIPopupEndBattleCampaign::Show(bool won, PackageList missionReceiveRewards) {
  isWin = won;
  playedZone = Player::Instance->CurrentZone;
  playedLevel = Player::Instance->CurrentLevel;
  listPackageReceiveMission = std::move(missionReceiveRewards);
  for (const auto& later : activeWhenFinishAnimation) later->SetActive(false);
  SoundManager::PlayMusic(isWin ? musicWin : musicLose, false);
  labelTitlePopup->SetKey(isWin ? "title_win" : "title_gameover");
  InitMissionInfo();
  SetRewardsMission();

  payout = CampaignPayout::Receive(isWin);
  // TODO(battle_ui): the video "x3_coin_campaign", and with UserInTierAdsInter the ad "inter_end_game_next_level".

  OnFinishAnimationShow.Add(this, &UIPopupEndBattleCampaign::OnOpened);
  OnStartAnimationClose.Add(this, &UIPopupEndBattleCampaign::OpenHome);
  UIBase::Show();
}

void UIPopupEndBattleCampaign::InitMissionInfo() {
  const MapController& progress = MapController::Current();
  for (int i = 0; i < static_cast<int>(missionQuest.size()); ++i) {
    missionQuest[i]->InitMission(progress.GetConfigMission(i));
    missionQuest[i]->ActiveMission(progress.IsSuccessMission(i));
  }
}

// The rewards of all missions side by side. What was won just now gets its mark when it is revealed.
void UIPopupEndBattleCampaign::SetRewardsMission() {
  const Player& player = *Player::Instance;
  for (const auto& cell : missionRewards) cell->object.SetActive(false);
  size_t next = 0;
  for (int mission = 0; mission < 3; ++mission) {
    const Package* rewards =
        DataSystem::GetRewardsMission_Campaign(player.CurrentZone, player.CurrentLevel, player.CurrentMode, mission);
    if (!rewards) continue;
    const bool isDone = MapController::Current().IsSuccessMission(mission);
    for (const auto& reward : rewards->GetAvaiablePackages()) {
      if (next >= missionRewards.size()) return;
      const bool isNew = next < listPackageReceiveMission.size() && listPackageReceiveMission[next];
      missionRewards[next]->SetInfo(*reward);
      missionRewards[next++]->SetClaimed(isDone && !isNew);
    }
  }
}

void UIPopupEndBattleCampaign::OnOpened() {
  RateController& rating = RateController::Current();
  if (rating.CanOpenRatePopup(isWin, playedLevel, playedZone)) rating.ShowPopupRateWhenBackHomeUI();
  Run(Reveal());
}

// In real time: the battle stands still from now on.
engine::Routine UIPopupEndBattleCampaign::Reveal() {
  animationPopup->Play(isWin ? "Win" : "Lose");
  if (isWin) {
    particlesFireWork->SetActive(true);
    SoundManager::PlaySoundFx(soundFireWorkBorn);
  }
  co_await engine::RealSeconds(animationPopup->StateLength());

  float delay = 0.1f;
  for (const auto& reward : payout.rewards) {
    const auto* coins = dynamic_cast<CurrencyPackage*>(reward.get());
    if (coins && coins->quantity <= 0) continue;
    engine::Object& cell = object.world.Copy(rewadsPrefabs->object, contentRewardsBattle.Get());
    cell.Need<UIResourceItem>().Init(*reward, false);
    cell.transform.SetScale(0);
    ScaleTo(cell.transform, 1, 0.3f).Ease(engine::EEase::OutBack).Delay(delay).InRealTime();
    delay += 0.1f;
  }
  // Many things get smaller, so that all have room.
  const float needed = contentRewardsBattle->Need<engine::Row>().NeededSize().x;
  const float room = contentRewardsBattle->Need<engine::Rect>().Width();
  contentRewardsBattle->transform.SetScale(needed > room ? room / needed : 1);
  UIGameplayManager::Instance->allowBackKey = true;

  co_await engine::RealSeconds(delay + 0.3f);
  for (size_t i = 0; i < listPackageReceiveMission.size() && i < missionRewards.size(); ++i)
    if (listPackageReceiveMission[i]) missionRewards[i]->SetClaimed(true);
  for (const auto& later : activeWhenFinishAnimation) later->SetActive(true);
  if (const int newLevels = payout.newLevels; newLevels > 0)
    ShowUILevelUp(newLevels * GameConfigManager::CASH_RECEIVE_NEW_LEVEL(),
                  newLevels * GameConfigManager::GAS_RECEIVE_NEW_LEVEL);
}

// The position has gone on after a win: back to the level that was played.
void UIPopupEndBattleCampaign::ReplayLevel() {
  Player& player = *Player::Instance;
  player.CurrentZone = playedZone;
  player.CurrentLevel = playedLevel;
  Hide();
}

// However it is closed, the battle is over.
void UIPopupEndBattleCampaign::OpenHome() {
  engine::SetTimeScale(1);
  GameManager::Instance->UpdatePageGameReturn(EUIReturnHome::None);
  GameplayManager::Instance->BackScene();
}

}  // namespace ZD
