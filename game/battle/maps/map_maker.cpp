// Makes templates of map texts.
#include <algorithm>

#include "engine/core/asset.h"
#include "engine/core/math.h"
#include "engine/core/nearest.h"
#include "game/battle/maps/map_legend.h"
#include "game/battle/maps/map_text.h"

namespace ZD {

namespace {

using engine::Data;
using engine::Vec2;
using Complain = engine::TemplateFormat::Complain;

const engine::TemplateFormat format{".map", MakeMap};

constexpr float CELL = 0.64f;
constexpr float SCREEN = 7.2f;
constexpr int CAR = 2;  // cells that the vehicle needs to pass

struct Cell {
  int column, row;  // from the lower left corner
};

Data Spot(Vec2 at) { return Data::List{double(at.x), double(at.y)}; }
Data Component(const char* name, Data fields) { return Data::Members{{name, std::move(fields)}}; }

class MapMaker {
 public:
  MapMaker(const MapText& map, const MapLegend& legend, const Complain& complain)
      : map(map), legend(legend), complain(complain), columns(int(map.ground[0].size())), rows(int(map.ground.size())) {
    solid.resize(columns * rows);
  }

  Data Make() {
    Data things = Data::Members(), walls = Data::Members();
    for (int row = 0; row < rows; ++row)
      for (int column = 0; column < columns; ++column) Put(things, walls, {column, row});
    AddWallBoxes(walls);
    Check();

    Data children = Data::Members();
    children.Set("Ground", Data::Members{{"position", Spot({-columns * CELL / 2 - CELL, 0})},
                                         {"components", Component("TileMap", Data::Members{{"rows", Rows()}})}});
    children.Set("Walls", Data::Members{{"children", std::move(walls)}});
    children.Set("Things", Data::Members{{"children", std::move(things)}});
    children.Set("View", View(0));
    if (arenaRow >= 0) children.Set("Arena", View(arenaRow));
    for (auto& [name, cell] : starts) children.Set(name, Data::Members{{"position", Spot(Center(cell))}});
    Data::List houses;
    for (auto& [house, quantity] : missions) houses.push_back(Data::Members{{"eHouse", house}, {"quantity", quantity}});
    Data counted = Data::Members{{"totalEnemy", enemies},
                                 {"totalStation", int(targets.size() - bosses.size())},
                                 {"totalBoss", int(bosses.size())},
                                 {"houseMission", std::move(houses)}};
    Data lists = Data::Members();
    if (!targets.empty()) lists.Set("conditionals", std::move(targets));
    if (!bosses.empty()) lists.Set("Bosses", std::move(bosses));
    if (arenaRow >= 0) lists.Set("camBattleBoss", "@Arena");
    Data components = Data::Members{{"Map", std::move(lists)}, {"WaveCampaign", std::move(counted)}};
    if (arenaRow >= 0) components.Set("BossDropCoin", CoinRain());
    return Data::Members{
        {"extends", legend.base}, {"components", std::move(components)}, {"children", std::move(children)}};
  }

 private:
  char At(Cell cell) const { return map.things[rows - 1 - cell.row][cell.column]; }
  Vec2 Center(Cell cell) const { return {(cell.column + 0.5f - columns / 2.0f) * CELL, (cell.row + 0.5f) * CELL}; }
  bool IsSolid(int column, int row) const {
    return column < 0 || row < 0 || column >= columns || row >= rows || solid[row * columns + column];
  }
  std::string Place(Cell cell) const {
    return "'" + std::string(1, At(cell)) + "' in row " + std::to_string(rows - cell.row) + ", column " +
           std::to_string(cell.column + 1);
  }

  // The ground goes on for a cell on both sides, for screens are a little wider than maps.
  Data Rows() const {
    Data::List list;
    for (const std::string& row : map.ground) list.push_back(row.front() + row + row.back());
    return list;
  }
  // What the camera shows from a row upward is as wide as a screen.
  Data View(int bottomRow) const {
    float half = std::max(columns * CELL, SCREEN) / 2, low = bottomRow * CELL, top = rows * CELL;
    Data corners = Data::List{Spot({-half, low}), Spot({half, low}), Spot({half, top}), Spot({-half, top})};
    return Data::Members{{"layer", "AREA"},
                         {"components", Component("PolygonCollider",
                                                  Data::Members{{"isTrigger", true}, {"points", std::move(corners)}})}};
  }

  // The coins of bosses come down in the lower half of their arena, on both sides of the road.
  Data CoinRain() const {
    const double low = (arenaRow + 4) * CELL, high = (arenaRow + 10) * CELL, side = 3.5 * CELL;
    return Data::Members{
        {"dropZones", Data::List{Data::List{-side, low, -0.2, high}, Data::List{0.2, low, side, high}}},
        {"dropCount", 40},
        {"dropInterval", 0.04},
        {"dropForce", 2},
        {"coinFlySpeed", 1.2},
        {"coinDropSound", "sounds/battle/coin"}};
  }

  void Put(Data& things, Data& walls, Cell cell) {
    char letter = At(cell);
    if (letter == '.') return;
    const MapThing* thing = legend.things.Find(std::string(1, letter));
    const MapSpawner* spawner = map.spawners.Find(letter);
    if (!thing && spawner) thing = legend.spawners.Find(spawner->kind);
    if (!thing) {
      std::vector<std::string_view> known;
      for (auto& [name, kind] : legend.spawners) known.push_back(name);
      return complain(Place(cell) + (spawner ? " is an unknown spawner" + engine::DidYouMean(spawner->kind, known)
                                             : " means nothing in this zone"));
    }
    if (thing->role == EMapRole::Start || thing->role == EMapRole::BossStart) {
      starts.emplace_back(thing->role == EMapRole::Start ? "Start" : "BossStart", cell);
      if (thing->use.empty()) return;
    }
    CountEnemies(*thing, spawner);
    std::string name = std::string(1, letter) + std::to_string(++counts[static_cast<unsigned char>(letter)]);
    Data made = Data::Members{{"use", thing->use}, {"position", Spot(Center(cell))}};
    if (spawner) made.Set("components", thing->solid ? BuildingWaves(*spawner, cell, *thing) : Waves(*spawner, cell));
    if (thing->solid) Fill(cell, *thing);
    if (thing->role == EMapRole::BossGate) arenaRow = cell.row;
    if (thing->role == EMapRole::Target || thing->role == EMapRole::Boss) targets.push_back("@Things/" + name);
    if (thing->role == EMapRole::Boss) bosses.push_back("@Things/" + name);
    (legend.walls.find(letter) == std::string::npos ? things : walls).Set(name, std::move(made));
  }

  // All that can fall and pay for it.
  void CountEnemies(const MapThing& thing, const MapSpawner* spawner) {
    if (spawner)
      for (const MapWave& wave : spawner->waves) enemies += wave.count;
    if (thing.use.starts_with("Enemies/") && thing.role != EMapRole::Boss) ++enemies;
    if (!thing.mission.empty()) ++missions[thing.mission];
  }

  void Fill(Cell cell, const MapThing& thing) {
    int left = cell.column - (thing.wide - 1) / 2, low = cell.row - (thing.high - 1) / 2;
    for (int row = std::max(0, low); row < std::min(rows, low + thing.high); ++row)
      for (int column = std::max(0, left); column < std::min(columns, left + thing.wide); ++column)
        solid[row * columns + column] = true;
  }

  const std::string& EnemyOf(const MapWave& wave, Cell cell) {
    static const std::string none;
    if (const std::string* enemy = legend.enemies.Find(wave.enemy)) return *enemy;
    std::vector<std::string_view> known;
    for (auto& [name, path] : legend.enemies) known.push_back(name);
    complain(Place(cell) + ": there is no enemy '" + wave.enemy + "'" + engine::DidYouMean(wave.enemy, known));
    return none;
  }
  // They patrol around the place where they came out.
  Data PatrolBox(Vec2 center) const {
    float half = (columns / 2.0f - 1.5f) * CELL, reach = 1.6f;
    return Data::List{double(std::max(center.x - reach, -half)), double(center.y - reach),
                      double(std::min(center.x + reach, half)), double(center.y + reach)};
  }

  // Soldiers step inward from where they hid...
  Data Waves(const MapSpawner& spawner, Cell cell) {
    Data::List waves;
    for (const MapWave& wave : spawner.waves)
      waves.push_back(Data::Members{{"Prefab", EnemyOf(wave, cell)},
                                    {"NumEnemies", wave.count},
                                    {"Interval", double(wave.interval)},
                                    {"Delay", double(wave.delay)}});
    Vec2 center = Center(cell);
    Data fields = Data::Members{{"Data", std::move(waves)},
                                {"PatrolBox", PatrolBox(center)},
                                {"EndPosition", Spot({center.x < 0 ? 2 * CELL : -2 * CELL, 0})}};
    if (spawner.near > 0) fields.Set("DetectRadius", double(spawner.near));
    return Component("CampaignEnemySpawner", std::move(fields));
  }

  // ...or out of a building, which can be shot down.
  Data BuildingWaves(const MapSpawner& spawner, Cell cell, const MapThing& building) {
    Data::List waves;
    for (const MapWave& wave : spawner.waves)
      waves.push_back(Data::Members{{"EnemyTemplate", EnemyOf(wave, cell)},
                                    {"NumEnemy", wave.count},
                                    {"SpawnInterval", double(wave.interval)},
                                    {"SpawnDelay", double(wave.delay)}});
    Vec2 center = Center(cell), door = center - Vec2{0, (building.high / 2.0f + 0.5f) * CELL};
    Data fields = Data::Members{{"SpawnList", std::move(waves)},
                                {"DetectPosition", Spot(center)},
                                {"FormationPosition", Spot(door)},
                                {"PatrolBox", PatrolBox(door)}};
    if (spawner.near > 0) fields.Set("DetectRadius", double(spawner.near));
    return Component("EnemySpawner", std::move(fields));
  }

  // Walls are solid in as few boxes as their rows allow.
  void AddWallBoxes(Data& walls) {
    auto isWall = [&](int column, int row) { return legend.walls.find(At({column, row})) != std::string::npos; };
    std::vector<bool> done(columns * rows);
    int number = 0;
    for (int row = 0; row < rows; ++row)
      for (int column = 0; column < columns; ++column) {
        if (!isWall(column, row) || done[row * columns + column]) continue;
        int wide = 1, high = 1;
        while (column + wide < columns && isWall(column + wide, row) && !done[row * columns + column + wide]) ++wide;
        auto goesOn = [&](int at) {
          for (int i = 0; i < wide; ++i)
            if (!isWall(column + i, at) || done[at * columns + column + i]) return false;
          return true;
        };
        while (row + high < rows && goesOn(row + high)) ++high;
        for (int i = 0; i < wide * high; ++i) {
          size_t at = (row + i / wide) * columns + column + i % wide;
          done[at] = solid[at] = true;
        }
        Vec2 center = (Center({column, row}) + Center({column + wide - 1, row + high - 1})) * 0.5f;
        walls.Set("Wall" + std::to_string(++number),
                  Data::Members{{"layer", "OBSTACLE"},
                                {"tag", "Obstacle"},
                                {"position", Spot(center)},
                                {"components",
                                 Component("BoxCollider", Data::Members{{"size", Spot({wide * CELL, high * CELL})}})}});
      }
  }

  // A player must be able to reach everything that ends the level, and the top.
  void Check() {
    auto start = std::find_if(starts.begin(), starts.end(), [](auto& one) { return one.first == "Start"; });
    if (start == starts.end()) return complain("the vehicle has no start");
    std::vector<bool> reached(columns * rows);
    std::vector<Cell> next{start->second};
    auto fits = [&](int column, int row) {
      for (int i = 0; i < CAR * CAR; ++i)
        if (IsSolid(column + i % CAR, row + i / CAR)) return false;
      return true;
    };
    int highest = start->second.row;
    while (!next.empty()) {
      Cell cell = next.back();
      next.pop_back();
      if (!fits(cell.column, cell.row) || reached[cell.row * columns + cell.column]) continue;
      reached[cell.row * columns + cell.column] = true;
      highest = std::max(highest, cell.row + CAR - 1);
      for (Cell step : {Cell{0, 1}, {1, 0}, {-1, 0}, {0, -1}})
        next.push_back({cell.column + step.column, cell.row + step.row});
    }
    if (highest < rows - 1) complain("the vehicle gets no further than row " + std::to_string(rows - highest));
    for (int row = 0; row < rows; ++row)
      for (int column = 0; column < columns; ++column)
        if (const MapSpawner* spawner = map.spawners.Find(At({column, row}));
            spawner && IsShutIn({column, row}, *spawner))
          complain(Place({column, row}) + ": nobody can come out between these walls");
  }

  // No free cell touches it.
  bool IsShutIn(Cell cell, const MapSpawner& spawner) const {
    const MapThing* thing = legend.spawners.Find(spawner.kind);
    int left = cell.column - (thing ? (thing->wide - 1) / 2 : 0), low = cell.row - (thing ? (thing->high - 1) / 2 : 0);
    int right = left + (thing ? thing->wide : 1), top = low + (thing ? thing->high : 1);
    for (int column = left; column < right; ++column)
      if (!IsSolid(column, low - 1) || !IsSolid(column, top)) return false;
    for (int row = low; row < top; ++row)
      if (!IsSolid(left - 1, row) || !IsSolid(right, row)) return false;
    return true;
  }

  const MapText& map;
  const MapLegend& legend;
  const Complain& complain;
  int columns, rows;
  std::vector<bool> solid;
  std::vector<std::pair<std::string, Cell>> starts;
  Data::List targets, bosses;  // what must fall, and which of that are bosses
  int arenaRow = -1;           // none without a gate
  int enemies = 0;
  engine::Map<std::string, int> missions;  // how many things each of them counts
  int counts[256] = {};
};

}  // namespace

Data MakeMap(std::string_view text, const Complain& complain) {
  MapText map = MapText::Parse(text, complain);
  engine::Asset<MapLegend> legend("maps/" + map.zone, true);
  if (!legend) {
    complain("there is no legend for the zone '" + map.zone + "'");
    return Data::Members();
  }
  if (map.ground.empty()) {
    complain("there are no rows");
    return Data::Members();
  }
  return MapMaker(map, *legend, complain).Make();
}

}  // namespace ZD
