#include "game/battle/maps/map_text.h"

#include <gtest/gtest.h>

namespace ZD {
namespace {

const std::string ROWS = "zone valley\nmap\nggg  ...\nggg  ...\nggg  S..\n";

TEST(MapText, BecomesATemplateOfTheZone) {
  std::string complaints;
  engine::Data made = MakeMap(
      "zone valley\nmap\nrgggg  #...R\nggggg  #a..#\nggggg  #S.##\nwaves\na  Roadside  near 6  rifleman 4 every 1.5, "
      "buggy 1 after 3\n",
      [&](const std::string& what) { complaints += what + "\n"; });
  EXPECT_EQ(complaints, "");
  EXPECT_EQ(made["components"]["Map"]["conditionals"].AsList().at(0).AsText(), "@Things/R1");
  const engine::Data& children = made["children"];
  EXPECT_EQ(children["Ground"]["components"]["TileMap"]["rows"].AsList().at(0).AsText(), "rrggggg");
  const engine::Data& spawner = children["Things"]["children"]["a1"]["components"]["CampaignEnemySpawner"];
  EXPECT_EQ(spawner["DetectRadius"].AsNumber(), 6);
  EXPECT_EQ(spawner["Data"].AsList().at(1)["Delay"].AsNumber(), 3);
  const engine::Data& walls = children["Walls"]["children"];
  EXPECT_EQ(walls["Wall1"]["components"]["BoxCollider"]["size"].AsList().at(1).AsNumber(), 3 * 0.64f)
      << "one box for the column";
  EXPECT_TRUE(walls.Find("Wall3") && !walls.Find("Wall4"));
}

TEST(MapText, BossesWaitInAnArenaBehindTheirGate) {
  engine::Data made = MakeMap("zone valley\nmap\nggg  .2.\nggg  .I.\nggg  ...\nggg  S..\n",
                              [](const std::string& what) { ADD_FAILURE() << what; });
  const engine::Data& lists = made["components"]["Map"];
  EXPECT_EQ(lists["conditionals"].AsList().at(0).AsText(), "@Things/21") << "it must fall";
  EXPECT_EQ(lists["Bosses"].AsList().at(0).AsText(), "@Things/21");
  EXPECT_EQ(made["components"]["WaveCampaign"]["totalStation"].AsNumber(), 0);
  const engine::Data& corner = made["children"]["Arena"]["components"]["PolygonCollider"]["points"].AsList().at(0);
  EXPECT_EQ(corner.AsList().at(1).AsNumber(), 2 * 0.64f);
}

TEST(MapText, MapsThatCannotBePlayedAreRefused) {
  const std::pair<std::string, std::string> CASES[] = {
      {"zone vally\nmap\ng  S\n", "there is no legend for the zone 'vally'"},
      {"zone valley\nmap\nggg  ...\n", "the vehicle has no start"},
      {"zone valley\nmap\nggg  ...\nggg  ###\nggg  ...\nggg  S..\n", "the vehicle gets no further than row 3"},
      {"zone valley\nmap\nggg  ...\nggg  ...\nggg  S.?\n", "'?' in row 3, column 3 means nothing in this zone"},
      {"zone valley\nmap\nggg  ...\ngg  ...\nggg  S..\n", "line 4: rows must be equally long, on both sides"},
      {ROWS + "waves\na Roadside soldier 0\n", "line 7: expected how many after 'soldier', not '0'"},
      {"zone valley\nmap\nggggg  ...##\nggggg  ..#a#\nggggg  S..#.\nwaves\na Roadside riflman 1\n",
       "'a' in row 2, column 4: there is no enemy 'riflman'; did you mean 'rifleman'?\n"
       "'a' in row 2, column 4: nobody can come out between these walls"},
  };
  for (const auto& [text, complaint] : CASES) {
    std::string complaints;
    MakeMap(text, [&](const std::string& what) { complaints += (complaints.empty() ? "" : "\n") + what; });
    EXPECT_EQ(complaints, complaint) << text;
  }
}

}  // namespace
}  // namespace ZD
