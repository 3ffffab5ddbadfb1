/*
 * Keeps the missions done on each level and works out from them how far the player has come. Load
 * fills one flat list from the saved records, lets Unlock derive the newest zone and level, and
 * only then selects a level and counts the medals. Queries reach a record through Find, by zone
 * and level, or through Chosen, by the player's current choice. SaveSuccessMission writes the
 * chosen record back but unlocks nothing; that waits for the next Load.
 */
#include "game/modes/campaign/map_controller.h"

#include <algorithm>

#include "engine/language/language.h"
#include "game/core/saved_record.h"
#include "game/data/config/game_config_manager.h"
#include "game/data/tables/data_level.h"
#include "game/profile/player.h"
#include "game/profile/user_info.h"

namespace ZD {

using GameConfigManager::MAX_LEVEL_ZONE;
using GameConfigManager::MAX_ZONE;

void InfoMapMissionCampaign::Fields(engine::FieldList& f) {
  f("level", level)("successMission", successMission)("isUnlockAnim", isUnlockAnim);
}

static const InProfile<MapController> registered("mapController");

MapController::MapController() : player(*Player::Instance) {}
MapController& MapController::Current() { return Player::Instance->Part<MapController>(); }

static const SavedRecord<InfoMapMissionCampaign> MISSIONS("PREF_MISSION_CAMPAIGN");

void MapController::Load() {
  levels.assign(MAX_ZONE * MAX_LEVEL_ZONE, {});
  for (int i = 0; i < static_cast<int>(levels.size()); ++i) {
    const auto saved = MISSIONS.Of(i + 1);
    levels[i] = saved.Get();
    // The number is set anew because a blank record says 0, and SaveSuccessMission uses it as the
    // key to write back under.
    levels[i].level = i + 1;
    if (!saved.Exists()) saved.Set(levels[i]);
  }
  Unlock();
  player.SelectNewest();
  totalMetal = GetTotalMetal();
}

int MapController::GetTotalMetal() const {
  int medals = 0;
  for (int zone = 1; zone <= MAX_ZONE; ++zone) medals += GetMedalInZone(zone);
  return medals;
}

// What the missions say counts more than what was kept beside them. Progress of a later version, with more zones than
// there are here, stays in the store as it is.
void MapController::Unlock() {
  if (UserInfo::GetMaxZone() > MAX_ZONE) {
    player.MaxUnlockedZone = MAX_ZONE;
    player.MaxUnlockedLevel = MAX_LEVEL_ZONE;
    return;
  }
  int zone = MAX_ZONE;
  while (zone > 0 && HighestLevel(zone) == 0) --zone;
  // With nothing done on easy in any zone, the player's values and the store stay as they are.
  if (zone == 0) return;
  // A finished zone opens the next one at level 0: all ten levels of zone 3 give zone 4, level 0,
  // while the first four give zone 3, level 4. The last zone has no next one and stays at its
  // highest level.
  const bool goesOn = IsCompleteZone(zone, EModeCampaign::EASY) && zone < MAX_ZONE;
  player.MaxUnlockedZone = goesOn ? zone + 1 : zone;
  player.MaxUnlockedLevel = goesOn ? 0 : HighestLevel(zone);
  UserInfo::SaveMaxZone(player.MaxUnlockedZone);
  UserInfo::SaveMaxLevel(player.MaxUnlockedLevel);
}

int MapController::HighestLevel(int zone) const {
  // Searches from the top, so a gap below does not matter: with levels 1 and 4 done the result is
  // 4.
  int level = MAX_LEVEL_ZONE;
  while (level > 0 && !IsCompleteLevel(level, zone, EModeCampaign::EASY)) --level;
  return level;
}

const InfoMapMissionCampaign* MapController::Find(int level, int zone) const {
  // With ten levels a zone, zone 3 level 4 lands at 2 * 10 + 4 - 1 = 23. A negative position turns
  // into a huge unsigned one and fails the same check as one past the end. Only the sum is
  // checked, so the level must itself lie within the zone.
  const size_t at = (zone - 1) * MAX_LEVEL_ZONE + level - 1;
  return at < levels.size() ? &levels[at] : nullptr;
}
InfoMapMissionCampaign* MapController::Chosen() const {
  return const_cast<InfoMapMissionCampaign*>(Find(player.CurrentLevel, player.CurrentZone));
}

// All three difficulties count, so one level gives up to 3 * 3 = 9.
int MapController::GetMedalInZone(int zone) const {
  int medals = 0;
  for (int level = 1; level <= MAX_LEVEL_ZONE; ++level)
    if (const InfoMapMissionCampaign* info = Find(level, zone))
      for (const auto& missions : info->successMission) medals += std::ranges::count(missions, true);
  return medals;
}

bool MapController::IsSuccessMission(int level, int zone, EModeCampaign mode, int mission) const {
  const InfoMapMissionCampaign* info = Find(level, zone);
  return info && info->successMission.at(static_cast<size_t>(mode)).at(mission);
}
bool MapController::IsSuccessMission(int mission) const {
  return IsSuccessMission(player.CurrentLevel, player.CurrentZone, player.CurrentMode, mission);
}

bool MapController::IsCompleteZone(int zone, EModeCampaign mode) const {
  for (int level = 1; level <= MAX_LEVEL_ZONE; ++level)
    if (!IsCompleteLevel(level, zone, mode)) return false;
  return true;
}

std::string MapController::WhyLocked(int zone) const {
  return IsUnlockedBy(zone) ? "" : engine::Translate("desc_clear_zone_to_unlock", zone);
}

void MapController::SaveSuccessMission(int mission) {
  InfoMapMissionCampaign* info = Chosen();
  if (!info) return;
  ++totalMetal;
  info->successMission.at(static_cast<size_t>(player.CurrentMode)).at(mission) = true;
  MISSIONS.Of(info->level).Set(*info);
}

bool MapController::IsUnlockAnim(EModeCampaign mode) const {
  const InfoMapMissionCampaign* info = Chosen();
  return info && info->isUnlockAnim.at(static_cast<size_t>(mode));
}
void MapController::SetUnlockAnim(EModeCampaign mode) {
  if (InfoMapMissionCampaign* info = Chosen()) info->isUnlockAnim.at(static_cast<size_t>(mode)) = true;
}

EMissionCampaign MapController::GetIdMission(int mission) const {
  return Tables::dataLevel->GetMission(player.CurrentMode, player.CurrentZone, player.CurrentLevel, mission);
}
const ConfigMissionCampaign& MapController::GetConfigMission(int mission) const {
  return Tables::dataMissionCampaign->GetInfoMission(GetIdMission(mission));
}

}  // namespace ZD
