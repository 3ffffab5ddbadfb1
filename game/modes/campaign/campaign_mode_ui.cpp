#include "game/modes/campaign/campaign_mode_ui.h"

#include <cmath>

#include "engine/core/world.h"
#include "engine/ui/label.h"
#include "game/battle/messages.h"
#include "game/battle/rewards/battle_rewards_campaign.h"
#include "game/core/game_manager.h"
#include "game/core/utils/time_texts.h"
#include "game/data/tables/mission_tables.h"
#include "game/events/season/config_drop_resources_event.h"
#include "game/events/season/data_event_generality.h"
#include "game/modes/campaign/icon_event_in_game.h"
#include "game/modes/campaign/map_controller.h"
#include "game/modes/campaign/ui_mission_icon.h"
#include "game/profile/player.h"

namespace ZD {

static const engine::Registered<CampaignModeUI> registered;

std::span<const CampaignModeUI::Icon> CampaignModeUI::Icons() {
  using enum EMissionCampaign;
  static constexpr Icon ICONS[] = {
      {COMPLETE_CAMPAIGN_RESCUE_PRISONERS, "PRISONER", "icons/mission_rescue", "counter_rescue"},
      {COMPLETE_CAMPAIGN_KILL_90_PERCENT_ENEMY, "KILL_ENEMY", "icons/mission_kill", "counter_kill"},
      {COMPLETE_CAMPAIGN_DESTROY_ALL_MEDICAL_HOUSE, "MEDICAL_HOUSE", "icons/mission_medical_house",
       "counter_medical_house"},
      {COMPLETE_CAMPAIGN_DESTROY_ALL_FOOD_HOUSE, "FOOD_HOUSE", "icons/mission_food_house", "counter_food_house"},
      {COMPLETE_CAMPAIGN_DESTROY_ALL_POWER_STATION_HOUSE, "POWER_STATION", "icons/mission_power_house",
       "counter_power_house"},
      {COMPLETE_CAMPAIGN_DESTROY_ALL_STORAGE_HOUSE, "STORAGE_HOUSE", "icons/mission_storage_house",
       "counter_storage_house"},
  };
  return ICONS;
}

static void Tell(const char* key) { Messages::EVENT_UPDATE_UI_CAMPAIGN.Send(key); }

void CampaignModeUI::UpdateCoin() { Tell(ICON_COIN); }
void CampaignModeUI::UpdateItem1() { Tell("ITEM_1"); }
void CampaignModeUI::UpdateItem2() { Tell("ITEM_2"); }
void CampaignModeUI::Update(EMissionCampaign mission) {
  for (const Icon& icon : Icons())
    if (icon.mission == mission) Tell(icon.key);
}

void CampaignModeUI::Fields(engine::FieldList& f) {
  f("textTitleCampaign", textTitleCampaign)("textTiming", textTiming)("parentMission", parentMission);
  f("iconTemplates", iconTemplates)("iconItem1", iconItem1)("iconItem2", iconItem2);
}

void CampaignModeUI::OnCreated() {
  Messages::EVENT_UPDATE_UI_CAMPAIGN.Listen(this, &CampaignModeUI::ShowEventItems);
  Messages::CoinsCollected.Listen(this, &CampaignModeUI::UpdateCoin);
  Messages::MissionCounted.Listen(this, &CampaignModeUI::Update);
}

void CampaignModeUI::ShowEventItems() {
  const auto& battle = BattleRewards_Campaign::Instance;
  const ConfigDropResourcesEvent* record = battle ? battle->resourcesEvent.get() : nullptr;
  for (const auto& [icon, kind] : {std::pair(iconItem1, CAMPAIGN_ITEMS[0]), {iconItem2, CAMPAIGN_ITEMS[1]}}) {
    const int found = record ? record->GetTotalItemsReceive(kind) : 0;
    icon->object.SetActive(found > 0);
    if (found <= 0) continue;
    icon->InitSprite(GetDataEventGenerality().itemConfig.Icon(kind));
    icon->InitDesc(engine::NumberText(found));
  }
}

void CampaignModeUI::Init() {
  const Player& player = *Player::Instance;
  textTitleCampaign->SetText(engine::Format("{0}: {1}-{2}", engine::Translate("title_zone"), player.CurrentZone.Get(),
                                            player.CurrentLevel.Get()));
  for (const auto& old : std::exchange(icons, {})) old->Destroy();
  ShowEventItems();
  AddIcon(ICON_COIN, "icons/coin", "counter_coins");
  const MapController& progress = MapController::Current();
  for (int mission = 0; mission < 3; ++mission) {
    if (progress.IsSuccessMission(mission)) continue;
    for (const Icon& icon : Icons())
      if (icon.mission == progress.GetIdMission(mission)) AddIcon(icon.key, icon.picture, icon.caption);
  }
}

void CampaignModeUI::AddIcon(const char* key, const char* picture, const char* caption) {
  engine::Object& made = object.world.Copy(iconTemplates->object, parentMission.Get());
  icons.emplace_back(&made);
  UIMissionIcon& icon = made.Need<UIMissionIcon>();
  icon.SetCaption(engine::Translate(caption));
  icon.ListenEvent_UICampaign(key, picture);
}

void CampaignModeUI::OnLateFrame() {
  const int second = static_cast<int>(std::ceil(GameManager::Instance->TotalSecond_SessionBattle));
  if (second == shownSecond) return;
  shownSecond = second;
  textTiming->SetText(Helper::ConvertTimer(second));
}

}  // namespace ZD
