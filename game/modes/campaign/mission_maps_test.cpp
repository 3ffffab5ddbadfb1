/*
 * Holds the map templates against the mission table. For each zone and level with a map, it looks
 * up the three missions of the easy, normal and hard difficulties, and a mission about a house
 * needs at least one such house on the map.
 */
#include <gtest/gtest.h>

#include "game/battle/maps/wave_campaign.h"
#include "game/battle/rescue/airport.h"
#include "game/data/config/game_config_manager.h"
#include "game/data/tables/data_level.h"
#include "game/data/tables/data_zone.h"
#include "game/profile/test_player.h"

namespace ZD {

TEST(MissionMaps, HoldWhatTheirMissionsAskFor) {
  using enum EHouseMission;
  TestPlayer test;
  for (int zone = 1; zone <= GameConfigManager::MAX_ZONE; ++zone)
    for (int level = 1; level <= GameConfigManager::MAX_LEVEL_ZONE; ++level) {
      // A level without a map is passed over, so it can't fail here.
      if (!DataZone::HasMap(zone, level)) continue;
      const std::string path = DataZone::MapPath(zone, level);
      SCOPED_TRACE(path);
      const engine::Object* map = test.world.Template("Maps/" + path);
      ASSERT_TRUE(map);
      for (EModeCampaign mode : {EModeCampaign::EASY, EModeCampaign::NORMAL, EModeCampaign::HARD})
        for (int mission = 0; mission < 3; ++mission)
          for (EHouseMission house : {MedicalHouse, FoodHouse, StorageHouse, PowerStatitonHouse, HousePrision}) {
            if (Tables::dataLevel->GetMission(mode, zone, level, mission) != MissionOf(house)) continue;
            EXPECT_GT(map->Need<WaveCampaign>().GetQuantityHouse(house), 0) << "of house " << static_cast<int>(house);
            // Prisoners need more than their house: without an airport on the map nobody could
            // finish this mission.
            if (house == HousePrision) EXPECT_TRUE(map->GetInChildren<Airport>(true)) << "nobody flies them home";
          }
    }
}

}  // namespace ZD
