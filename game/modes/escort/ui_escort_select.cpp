#include "game/modes/escort/ui_escort_select.h"

#include "engine/language/language.h"
#include "engine/time/format.h"
#include "engine/ui/label.h"
#include "game/core/scene_switch.h"
#include "game/data/config/config_records.h"
#include "game/data/config/game_config_manager.h"
#include "game/data/rewards/reward_kinds.h"
#include "game/modes/escort/escort_tables.h"
#include "game/modes/escort/mode_escort_controller.h"
#include "game/modes/ranking/icon_mode.h"
#include "game/profile/player.h"
#include "game/ui/dialog/notices.h"
#include "game/ui/home/arrival.h"
#include "game/ui/rewards/ui_resource_item.h"
#include "game/ui/window.h"

namespace ZD {

using engine::Translate;

static const engine::Registered<UIInfoRewardsConditionEscort> registeredRow;
static const RegisteredWindow<UIEscortSelect> registered{"UI/Escort/UIEscortSelect"};

static ModeEscortController& Escort() { return ModeEscortController::Current(); }

static engine::Routine Reopen() {
  Open<UIEscortSelect>();
  co_return;
}
static const HomeReturn toRoads{EUIReturnHome::PopupEscortSelect, Reopen};

void UIInfoRewardsConditionEscort::Fields(engine::FieldList& f) {
  f("lbConditional", lbConditional)("itemRewards", itemRewards)("itemAlliesPoint", itemAlliesPoint);
}

void UIInfoRewardsConditionEscort::Init(int indexMap, int milestone) {
  const DataRewardsModeEscort& table = *Tables::dataRewardsModeEscort;
  const auto& row = table.GetMilestoneRewardsEscort(indexMap, milestone);
  lbConditional->SetText(table.GetStringPercentHpConditional(indexMap, milestone));
  itemAlliesPoint->Init(PointPackage(EPoint::Allies_Points, row.alliesPoint));
  itemRewards->Init(*row.package.GetAvaiablePackages().at(0));
}

void UIEscortSelect::Fields(engine::FieldList& f) {
  UIBase::Fields(f);
  f("arrBtnMap", arrBtnMap)("lstLbIndexMap", lstLbIndexMap)("lstIconLock", lstIconLock);
  f("lstConditional", lstConditional)("lstLbLevelComingSoon", lstLbLevelComingSoon)("transSelect", transSelect);
  f("lbNameMap", lbNameMap)("lbQuantityGas", lbQuantityGas);
  f("SelectMap", &UIEscortSelect::SelectMap)("PlayBattle", &UIEscortSelect::PlayBattle);
}

void UIEscortSelect::Show() {
  Messages::EVENT_END_SEASON_ESCORT_MODE.Listen(this, &UIEscortSelect::EndSeason);
  OnFinishAnimationShow.Add(this, [] { Escort().ReceiveRewardsLeaderboard(); });
  UIBase::Show();
  LoadMap();
}

void UIEscortSelect::LoadMap() {
  const int open = Escort().GetMaxUnlockMap(), last = Escort().GetCurrentMap();
  for (int i = 0; i < std::ssize(lstLbIndexMap); ++i) {
    lstIconLock.at(i)->SetActive(i >= open);
    lstLbIndexMap[i]->SetActive(i < open);
  }
  int next = ModeEscortController::MAX_LEVEL_ESCORT;
  for (const auto& label : lstLbLevelComingSoon)
    label->SetText(engine::Format("{0} {1}", Translate("lb_level"), ++next));
  lbQuantityGas->SetText(std::to_string(Escort().GetGasPlayMode()));
  SelectMap(open);
  if (last >= 1) SelectMap(last);  // "Next" may have led to one that is still locked: then the player is told
}

void UIEscortSelect::SelectMap(int map) {
  if (map > Escort().GetMaxUnlockMap()) {
    const float percent = GameConfigManager::ConfigEscortMode().hpPercentRequireNextMap * 100;
    return ShowNotify(Translate("alert_mode_escort_complete_level_previous", map - 1, percent));
  }
  indexMap = map;
  lbNameMap->SetKey(engine::Format("escort_road_{0}", map));
  for (int row = 0; row < std::ssize(lstConditional); ++row) lstConditional[row]->Init(map, row);
  Run(NextFrame());
}

engine::Routine UIEscortSelect::NextFrame() {
  co_await engine::NextFrame();
  transSelect->transform.SetPosition(arrBtnMap.at(indexMap - 1)->transform.Position());
}

bool UIEscortSelect::HasRideOrTell() {
  if (Player::Instance->Gas() < Escort().GetGasPlayMode())
    OpenAlertDialog_MoreGas();
  else if (!Escort().CanCounterPlayBattle())
    ShowNotify(Translate("notify_end_times_play"));
  else
    return true;
  return false;
}

void UIEscortSelect::PlayBattle() {
  if (!IconMode::HasNetworkOrTell() || !HasRideOrTell()) return;
  Escort().PlayBattle(indexMap);
  Escort().SetPointCheck();
  IconMode::StartBattle(EModeGamePlay::ESCORT);
}

}  // namespace ZD
