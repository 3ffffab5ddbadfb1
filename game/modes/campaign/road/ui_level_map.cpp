/*
 * Presents the level held in Player's CurrentZone and CurrentLevel and starts its battle for gas.
 * Show fills in the place, the price and the difficulties, and opens the first difficulty still to
 * be done. Choosing a difficulty also refills the rewards, so the two stay in step. OnClickPlay
 * takes the payment first and only then leaves for the battle.
 */
#include "game/modes/campaign/road/ui_level_map.h"

#include "engine/core/world.h"
#include "engine/ui/label.h"
#include "game/core/game_manager.h"
#include "game/data/config/game_config_manager.h"
#include "game/data/data_system.h"
#include "game/data/rewards/package.h"
#include "game/data/tables/data_zone.h"
#include "game/data/tables/zone_info.h"
#include "game/home/tutorial/tutorial_controller.h"
#include "game/modes/campaign/info_mission_campaign.h"
#include "game/modes/campaign/info_ui_reward_level_campaign.h"
#include "game/modes/campaign/map_controller.h"
#include "game/modes/campaign/road/info_ui_mode_campaign.h"
#include "game/modes/campaign/road/zone_item_view.h"
#include "game/profile/player.h"
#include "game/profile/trade.h"
#include "game/profile/user_info.h"
#include "game/shop/sales/progress/sales_progress_controller.h"
#include "game/ui/dialog/notices.h"
#include "game/ui/home_pages.h"
#include "game/ui/window.h"

namespace ZD {

using enum EModeCampaign;
using GameConfigManager::QUANTITY_GAS_PLAY_BATTLE;

static const RegisteredWindow<UILevelMap> registered{"Campaign/Level"};

void UILevelMap::Fields(engine::FieldList& f) {
  UIBase::Fields(f);
  f("modes", modes)("missions", missions)("rewards", rewards)("title", title)("gBtnPlay", gBtnPlay);
  f("gnotiUnlockMode", gnotiUnlockMode)("txtUnlockMode", txtUnlockMode);
  f("txtName", txtName)("txtGas", txtGas)("zoneView", zoneView)("OnClickPlay", &UILevelMap::OnClickPlay);
}

void UILevelMap::Show() {
  UIBase::Show();
  ShowPlace();
  txtGas->SetText(engine::NumberText(QUANTITY_GAS_PLAY_BATTLE));
  CheckActiveMode();
  CheckTutorials();
}

void UILevelMap::ShowPlace() {
  const int zone = Player::Instance->CurrentZone, level = Player::Instance->CurrentLevel;
  title->SetKey("tit_level", zone, level);
  zoneView->SetZoneInfo(Tables::zoneInfo->GetZoneInfo(zone - 1));
  const std::string name = engine::Format("name_Level_{0}_{1}", zone, level);
  // Levels without a text of their own, looked up as for example name_Level_2_5, share one general
  // name.
  txtName->SetKey(object.world.Part<engine::Language>().Has(name) ? name : "campaign_uncharted");
}

void UILevelMap::CheckActiveMode() {
  auto isDone = [&player = *Player::Instance](EModeCampaign mode) {
    return MapController::Current().IsCompleteLevel(player.CurrentLevel, player.CurrentZone, mode);
  };
  for (const auto& tab : modes) tab->InitInfo(*this);
  // A difficulty opens when the one before it is done on this same level; the first is open from
  // the start.
  modes.at(0)->SetLock(false);
  modes.at(1)->SetLock(!isDone(EASY));
  modes.at(2)->SetLock(!isDone(NORMAL));
  // The hardest case is asked first: with NORMAL done it is HARD, even if HARD is done too; with
  // only EASY done it is NORMAL; otherwise EASY.
  const EModeCampaign next = isDone(NORMAL) ? HARD : isDone(EASY) ? NORMAL : EASY;
  SelectMode(next);
  // True is right without asking, because next is by its choice a difficulty whose forerunner is
  // done.
  SetupLockMode(true, next);
}

void UILevelMap::CheckTutorials() {
  TutorialController::Current().RunIfActive(TutStep::SELECTMAP_LEVEL_1, gBtnPlay->transform);
}

void UILevelMap::SelectMode(EModeCampaign mode) {
  // The enum's value serves as the tab's index, so the order of modes must follow the order of
  // EModeCampaign.
  for (int i = 0; i < std::ssize(modes); ++i) modes[i]->Select(i == static_cast<int>(mode));
  SetReward(mode);
}

void UILevelMap::SetupLockMode(bool isUnlocked, EModeCampaign mode) {
  // The play button and the unlock hint share one condition, so exactly one of them is active. The
  // hint needs just two texts, as the first difficulty is never locked.
  gBtnPlay->SetActive(isUnlocked);
  gnotiUnlockMode->SetActive(!isUnlocked);
  if (!isUnlocked) txtUnlockMode->SetKey(mode == HARD ? "lb_unlock_mode_hard" : "lb_unlock_mode_normal");
}

void UILevelMap::ActiveMission(EModeCampaign mode) {
  const Player& player = *Player::Instance;
  const MapController& campaign = MapController::Current();
  for (int i = 0; i < std::ssize(missions); ++i) {
    missions[i]->ActiveMission(campaign.IsSuccessMission(player.CurrentLevel, player.CurrentZone, mode, i));
    missions[i]->InitMission(campaign.GetConfigMission(i));
  }
}

void UILevelMap::SetReward(EModeCampaign mode) {
  const int zone = Player::Instance->CurrentZone, level = Player::Instance->CurrentLevel;
  // Cells are switched off first, so those left over from a level with more rewards don't stay
  // visible. SetInfo then fills them from the front.
  for (const auto& cell : rewards) cell->Active(false);
  size_t next = 0;
  for (int mission = 0; mission < std::ssize(missions); ++mission) {
    // A mission without a bundle takes no cell; the next mission's rewards move up into its place.
    const Package* bundle = DataSystem::GetRewardsMission_Campaign(zone, level, mode, mission);
    if (!bundle) continue;
    for (const auto& reward : bundle->GetAvaiablePackages()) {
      // There may be more rewards than cells. The surplus is not shown, and the return ends both
      // loops.
      if (next == rewards.size()) return;
      InfoUIRewardLevelCampaign& cell = *rewards[next++];
      cell.SetInfo(*reward);
      cell.SetClaimed(MapController::Current().IsSuccessMission(level, zone, mode, mission));
    }
  }
}

void UILevelMap::OnClickPlay() {
  GameManager& game = *GameManager::Instance;
  const Player& player = *Player::Instance;
  // Once the battle is paid for, further presses do nothing, so a quick second press can't take
  // gas again.
  if (isPaid) return;
  if (!DataZone::HasMap(player.CurrentZone, player.CurrentLevel)) return OpenUIComingSoon();
  game.CurrentModeGameplay = EModeGamePlay::CAMPAIGN;
  TutorialController::Current().Finish(TutStep::SELECTMAP_LEVEL_1);
  Trade trade(PlacementLog::None);
  // The play count is handed to the trade as its follow-up instead of being raised here, so it
  // belongs to the payment and not to the press.
  trade.Take(ECurrency::Gas, QUANTITY_GAS_PLAY_BATTLE).Then([] {
    UserInfo::SetCountPlayCampaign(UserInfo::GetCountPlayCampaign() + 1);
  });
  // Without a completed trade the window stays as it is, and isPaid stays false so that the player
  // can press again.
  if (!MakeOrOffer(trade)) return;
  isPaid = true;
  game.CurrentPageMainUI = HomePage::BATTLE;
  SalesProgressController::SetCanCheck(true);
  game.PlayBattle();
  player.LogEventLevelPlay();
}

}  // namespace ZD
