/*
 * Keeps a label in step with one figure of the running battle. ListenEvent_UICampaign stores a
 * key, subscribes and fills the label; a later message with that key only says that something
 * changed, and UpdateData reads the figure afresh. InitTimingBattle writes the battle's clock each
 * frame instead. Disabling ends both and clears the key, so the icon has to be set up again
 * afterwards.
 */
#include "game/modes/campaign/ui_mission_icon.h"

#include <algorithm>
#include <cmath>

#include "engine/core/object.h"
#include "engine/time/tween.h"
#include "engine/ui/image.h"
#include "engine/ui/label.h"
#include "game/battle/rewards/battle_rewards_campaign.h"
#include "game/core/game_manager.h"
#include "game/core/utils/amount_text.h"
#include "game/core/utils/time_texts.h"
#include "game/data/items/item_texts.h"
#include "game/data/tables/mission_tables.h"
#include "game/modes/campaign/campaign_mode_ui.h"

namespace ZD {

static const engine::Registered<UIMissionIcon> registered;

void UIMissionIcon::Fields(engine::FieldList& f) { f("icon", icon)("labelText", labelText)("caption", caption); }

void UIMissionIcon::SetCaption(std::string_view text) { caption->SetText(text); }

void UIMissionIcon::ListenEvent_UICampaign(std::string_view key, std::string_view picture) {
  dataReceive = key;
  icon->Show(picture);
  Messages::EVENT_UPDATE_UI_CAMPAIGN.Listen(this, &UIMissionIcon::UpdateUI_Campaign);
  UpdateData();
}

void UIMissionIcon::OnDisabled() {
  Messages::EVENT_UPDATE_UI_CAMPAIGN.Unlisten(this, &UIMissionIcon::UpdateUI_Campaign);
  dataReceive.clear();
  timing.Stop();
}

void UIMissionIcon::InitTimingBattle() {
  // A second call replaces the running timer and does not add another.
  timing.Stop();
  timing = engine::EachFrame({this, [this] { ShowTiming(); }}, engine::ERoutinePhase::Late);
}

void UIMissionIcon::ShowTiming() {
  // Rounded up: 12.1 seconds are shown as 13.
  labelText->SetText(
      Helper::ConvertTimer(static_cast<int>(std::ceil(GameManager::Instance->TotalSecond_SessionBattle))));
}

void UIMissionIcon::UpdateUI_Campaign(std::string key) {
  // Every listening icon hears every message and picks out its own.
  if (key != dataReceive) return;
  UpdateData();
  // A punch still under way is left to finish, so quick pickups do not pile up on a scale that is
  // not at rest.
  if (!engine::HasTweens(icon->object)) engine::PunchScale(icon->transform, 0.25f, 0.25f);
}

void UIMissionIcon::UpdateData() {
  const BattleRewards_Campaign& battle = *BattleRewards_Campaign::Instance;
  // Coins belong to no mission and have no goal, so they are dealt with before the search.
  if (dataReceive == CampaignModeUI::ICON_COIN) return labelText->SetText(AmountText(battle.TotalCoinReceive()));

  // This local hides the member icon. A key that is not in the list leaves the label as it is.
  auto icon = std::ranges::find(CampaignModeUI::Icons(), std::string_view(dataReceive), &CampaignModeUI::Icon::key);
  if (icon == CampaignModeUI::Icons().end()) return;
  const ConfigMissionCampaign& mission = Tables::dataMissionCampaign->GetInfoMission(icon->mission);
  // The casts drop fractions, so a progress of 89.9 towards 90 is not done yet.
  const int done = static_cast<int>(battle.missionCampaignStatistics.GetProgressMission(mission));
  const int all = static_cast<int>(battle.missionCampaignStatistics.GetQuantityMission(mission));
  if (done >= all) return labelText->SetMarkup(Helper::TitleCompleteQuest());
  // The percentage stands alone, as in 45%, while the others show their goal too, as in 3/10.
  const bool isPercent = icon->mission == EMissionCampaign::COMPLETE_CAMPAIGN_KILL_90_PERCENT_ENEMY;
  labelText->SetText(engine::Format(isPercent ? "{0}%" : "{0}/{1}", done, all));
}

}  // namespace ZD
