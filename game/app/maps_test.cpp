/*
 * Loads each map as a case of its own and checks it against the missions of the levels that use
 * it. One player, and with it one world, serves all cases. A mission that asks for a kind of house
 * needs at least one such house on its map, and prisons and airports need each other.
 */
#include <gtest/gtest.h>

#include <memory>

#include "engine/core/test_content.h"
#include "game/battle/maps/wave_campaign.h"
#include "game/battle/rescue/airport.h"
#include "game/data/config/game_config_manager.h"
#include "game/data/tables/data_level.h"
#include "game/data/tables/data_zone.h"
#include "game/profile/test_player.h"

namespace ZD {
namespace {

// One world for all maps, because they share most of their templates.
struct Maps : engine::ContentTest {
  static void SetUpTestSuite() { player = std::make_unique<TestPlayer>(); }
  // Released here and not at the end of the program, when other static objects may be gone
  // already.
  static void TearDownTestSuite() { player.reset(); }

  static void ExpectHousesOfMissions(const engine::Object& map, int zone, int level) {
    using enum EHouseMission;
    // This holds whatever the missions are; the converse, a prison mission that needs an airport,
    // is checked below.
    if (map.GetInChildren<Airport>(true))
      EXPECT_GT(map.Need<WaveCampaign>().GetQuantityHouse(HousePrision), 0) << "the helicopter has nobody to fly home";
    for (EModeCampaign mode : {EModeCampaign::EASY, EModeCampaign::NORMAL, EModeCampaign::HARD})
      for (int mission = 0; mission < 3; ++mission)
        for (EHouseMission house : {MedicalHouse, FoodHouse, StorageHouse, PowerStatitonHouse, HousePrision}) {
          // Missions that ask for no house, or for another kind, are passed over.
          if (Tables::dataLevel->GetMission(mode, zone, level, mission) != MissionOf(house)) continue;
          EXPECT_GT(map.Need<WaveCampaign>().GetQuantityHouse(house), 0) << "of house " << static_cast<int>(house);
          if (house == HousePrision) EXPECT_TRUE(map.GetInChildren<Airport>(true)) << "nobody flies them home";
        }
  }

  static inline std::unique_ptr<TestPlayer> player;
};

// Mistakes in the map and in what stands on it are told by the log.
TEST_P(Maps, HoldNoMistakesAndWhatTheirMissionsAskFor) {
  const engine::Object* map = player->world.Template(Path());
  ASSERT_TRUE(map);
  // Doesn't stop at the first match, because several levels can share a map, each with its own
  // missions. A map that no level uses is only loaded.
  for (int zone = 1; zone <= GameConfigManager::MAX_ZONE; ++zone)
    for (int level = 1; level <= GameConfigManager::MAX_LEVEL_ZONE; ++level)
      if (Path() == "Maps/" + DataZone::MapPath(zone, level)) ExpectHousesOfMissions(*map, zone, level);
}
PLAY_CONTENT(Maps, "templates/Maps/", ".map");

}  // namespace
}  // namespace ZD
