/*
 * Fills a zone's page by turning zone and level into one running number and comparing it with the
 * place the player has reached. That decides the status of the level buttons and which streets are
 * lit; name, number and medals follow. InitInfo has to run first, since the rest reads the idZone
 * it stores.
 */
#include "game/modes/campaign/road/ui_info_map.h"

#include <algorithm>

#include "engine/core/object.h"
#include "engine/ui/label.h"
#include "game/core/language_choice.h"
#include "game/data/config/game_config_manager.h"
#include "game/data/tables/data_zone.h"
#include "game/modes/campaign/map_controller.h"
#include "game/modes/campaign/road/ui_button_level_map.h"
#include "game/profile/player.h"
#include "game/rewards/zones/zone_reward_container.h"

namespace ZD {

using GameConfigManager::MAX_LEVEL_ZONE;
using GameConfigManager::MAX_ZONE;

static const engine::Registered<UIInfoMap> registered;

void UIInfoMap::Fields(engine::FieldList& f) {
  f("levels", levels)("streetsOff", streetsOff)("streetsOn", streetsOn);
  f("txtZoneName", txtZoneName)("txtZone", txtZone)("medals", medals);
}

void UIInfoMap::OnCreated() { Messages::EVENT_CHANGE_LANGUAGE.Listen(this, &UIInfoMap::ShowName); }

// From the beginning of the campaign. Who is beyond its end stands on its last level.
static int PlaceOf(int zoneIndex, int levelIndex) {
  // With MAX_LEVEL_ZONE at 10, zone index 2 and level index 3 give 23. A level index of 10 is cut
  // to 9, so it can't spill into the next zone.
  return std::min(zoneIndex * MAX_LEVEL_ZONE + std::min(levelIndex, MAX_LEVEL_ZONE - 1), MAX_ZONE * MAX_LEVEL_ZONE - 1);
}

void UIInfoMap::InitInfo(int zoneIndex, UIProgressionMap& map) {
  idZone = zoneIndex;
  const Player& player = *Player::Instance;
  // MaxUnlockedLevel goes in as an index from 0, while CurrentLevel below counts from 1 and is
  // lowered by one.
  const int next = PlaceOf(player.MaxUnlockedZone - 1, player.MaxUnlockedLevel);
  const int chosen = player.CurrentZone < 1 ? next : PlaceOf(player.CurrentZone - 1, player.CurrentLevel - 1);
  for (int level = 0; level < std::ssize(levels); ++level) {
    using enum StatusLevel;
    const int place = PlaceOf(idZone, level);
    levels[level]->InitInfo(level, idZone, place < next ? Pass : place == next ? Unlock : Lock, map);
    if (place == chosen) levels[level]->SetSetlect();
    if (level == 0) continue;
    // Level 0 has no street before it, so street 2 joins levels 2 and 3 and lights up once level 3
    // is reached.
    streetsOn.at(level - 1)->SetActive(place <= next);
    streetsOff.at(level - 1)->SetActive(place > next);
  }
  ShowName();
  txtZone->SetKey("lb_zone", idZone + 1);
  medalInZone = MapController::Current().GetMedalInZone(idZone + 1);
  InitZoneReward();
}

void UIInfoMap::ShowName() {
  txtZoneName->SetKey("campaign_zone_name", idZone + 1, Tables::zone->GetZoneConfig(idZone + 1).Name());
}

void UIInfoMap::InitZoneReward() { medals->UpdateProgress(idZone); }

UIButtonLevelMap& UIInfoMap::GetLevel(int level) const { return *levels.at(level); }

}  // namespace ZD
