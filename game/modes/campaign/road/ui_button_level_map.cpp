/*
 * Shows one level's state and medals on the map, and turns a tap into the player's choice of
 * level. InitInfo must run before anything else, as the medals' pictures and the marker both come
 * from the map that it stores. Position and state stay as InitInfo set them until it is called
 * again.
 */
#include "game/modes/campaign/road/ui_button_level_map.h"

#include "engine/ui/image.h"
#include "engine/ui/label.h"
#include "engine/ui/rect.h"
#include "game/data/config/game_config_manager.h"
#include "game/modes/campaign/map_controller.h"
#include "game/modes/campaign/road/ui_level_map.h"
#include "game/modes/campaign/road/ui_progression_map.h"
#include "game/profile/player.h"
#include "game/ui/toast/toast_manager.h"
#include "game/ui/window.h"

namespace ZD {

static const engine::Registered<UIButtonLevelMap> registered;

void UIButtonLevelMap::Fields(engine::FieldList& f) {
  f("txtLevel", txtLevel)("gLocked", gLocked)("gUnlock", gUnlock)("gPass", gPass)("gSelected", gSelected);
  f("gMedalEasyOff", gMedalEasyOff)("gMedalNormalOff", gMedalNormalOff)("gMedalHardOff", gMedalHardOff);
  f("recMedal", recMedal)("posLeft", posLeft)("posRight", posRight)("isLeft", isLeft);
  f("OnClickLevel", &UIButtonLevelMap::OnClickLevel);
}

void UIButtonLevelMap::InitInfo(int levelIndex, int zoneIndex, StatusLevel status, UIProgressionMap& map) {
  level = levelIndex;
  zone = zoneIndex;
  statusLevel = status;
  uIProgressionMap = map;
  txtLevel->SetText(engine::NumberText(level + 1));
  gLocked->SetActive(status == StatusLevel::Lock);
  gUnlock->SetActive(status == StatusLevel::Unlock);
  gPass->SetActive(status == StatusLevel::Pass);
  recMedal->SetPosition(isLeft ? posLeft : posRight);
  // Comes after the map, level and zone are stored, since it reads all three.
  ShowMedals();
}

void UIButtonLevelMap::ShowMedals() {
  const MapController& campaign = MapController::Current();
  auto show = [&](const auto& row, EModeCampaign mode) {
    for (int mission = 0; mission < std::ssize(row); ++mission) {
      // The campaign counts from 1: index 4 in zone index 2 asks for level 5 of zone 3.
      const bool isMet = campaign.IsSuccessMission(level + 1, zone + 1, mode, mission);
      row[mission]->picture = isMet ? uIProgressionMap->SprMedalOn : uIProgressionMap->SprMedalOff;
    }
  };
  show(gMedalEasyOff, EModeCampaign::EASY);
  show(gMedalNormalOff, EModeCampaign::NORMAL);
  show(gMedalHardOff, EModeCampaign::HARD);
}

void UIButtonLevelMap::SetSetlect() {
  // The flag is true for the zone's last level, which gets the boss's marker.
  uIProgressionMap->SelectLevel(*gSelected, level == GameConfigManager::MAX_LEVEL_ZONE - 1);
}

void UIButtonLevelMap::OnClickLevel() {
  // A locked level answers with a message and leaves the player's earlier choice untouched.
  if (statusLevel == StatusLevel::Lock) return ToastManager::ShowKey("lb_unlock_level");
  Player::Instance->SelectLevel(level + 1);
  Player::Instance->SelectZone(zone + 1);
  SetSetlect();
  // Opened last, when the player's level and zone already name this button.
  Open<UILevelMap>();
}

}  // namespace ZD
