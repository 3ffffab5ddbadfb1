/*
 * Sets out groups of enemies at places worked out beforehand. GetPosToSpawn gives the leader's
 * place and the followers' places in ranks, rings or free order, and SpawnRun puts the leader out
 * first, so that followers can be lined up behind him. MarchSpawner changes the places and gives
 * everybody a path. BatchSpawner repeats the group several times and pins its riders to a belt
 * until they get off.
 */
#include "game/battle/spawners/line_up_spawner.h"

#include "engine/core/box_format.h"
#include "game/core/utils/angles.h"
#include "game/enemy/formations/line_up.h"
#include "game/units/static_mover.h"

namespace ZD {

using engine::Vec3;

static const engine::Registered<CampaingLineUpSpawner> registered;
static const engine::Registered<MarchSpawner> registeredMarch;
static const engine::Registered<BatchSpawner> registeredBatch;

void CampaingLineUpSpawner::Fields(engine::FieldList& f) {
  BaseSpawner::Fields(f);
  f("PatrolBox", PatrolBox)("totalEnemy", totalEnemy)("useLineUp", useLineUp)("HoldRegionRadius", HoldRegionRadius);
  f("enemyToSpawn", enemyToSpawn)("useDifferentLeader", useDifferentLeader)("leaderToSpawn", leaderToSpawn);
  f("useLeaderInMap", useLeaderInMap)("leaderInMap", leaderInMap)("lineUpType", lineUpType)("circleNumb", circleNumb);
  f("distanceFromLeader", distanceFromLeader)("colNumb", colNumb)("spacing", spacing);
  f("FreeSpawnPosition", FreeSpawnPosition);
}

engine::Routine CampaingLineUpSpawner::SpawnRun() {
  const Places places = GetPosToSpawn();
  co_await engine::Seconds(0.5);
  Begin();
  // Must be set before the first Spawn, which copies the patrol from this leader.
  cacheLeader = useLeaderInMap ? leaderInMap.Get() : nullptr;
  Enemy& first = Spawn(useDifferentLeader && !useLeaderInMap ? *leaderToSpawn : *enemyToSpawn, places.leader);
  if (!useLeaderInMap) cacheLeader = first;
  co_await engine::NextFrame();
  // There may be more places than enemies: 10 enemies in 3 columns get 12 places, of which the
  // followers take the first nine.
  for (int i = 0; i < totalEnemy - 1 && i < std::ssize(places.followers); ++i) {
    Enemy& follower = Spawn(*enemyToSpawn, places.followers[i]);
    if (useLineUp) LineUpBehind(cacheLeader.Get(), follower);
  }
}

void LineUpBehind(Enemy* leader, Enemy& follower) {
  // Other kinds are left as they are. A leader of another kind becomes null below.
  if (!dynamic_cast<DynamicEnemy*>(&follower)) return;
  auto& line = follower.object.GetOrAdd<EnemyLineUp>();  // one from an earlier life stays
  line.leader = dynamic_cast<DynamicEnemy*>(leader);
  line.StartSetUp();
}

Enemy& CampaingLineUpSpawner::Spawn(const Enemy& kind, const Vec3& position) {
  Enemy& enemy = Place(kind, position, 0, kind.transform.LocalScale());
  // Orders come from the leader in the map while he lives, and otherwise from the spawner's own
  // fields.
  const Enemy* model = useLeaderInMap ? cacheLeader.Get() : nullptr;
  enemy.HoldRegionRadius = model ? model->HoldRegionRadius : HoldRegionRadius;
  Order(enemy, model ? model->PatrolBox : PatrolBox, model ? model->StartPosition : position);
  if (model) enemy.patrolType = model->patrolType;
  if (model) enemy.PatrolPath = model->PatrolPath;
  SendHome(enemy);
  enemy.InitWithFactors();
  OnGameUnitSpawned.Raise(enemy);
  return enemy;
}

// --- Their places

CampaingLineUpSpawner::Places CampaingLineUpSpawner::GetPosToSpawn() const {
  if (lineUpType == ELineUpType::Rectangle) return InRanks();
  if (lineUpType == ELineUpType::circle) return InRings();
  // The list needs at least the leader's place; at() throws on an empty one.
  Places places{transform.Position() + FreeSpawnPosition.at(0)};
  for (size_t i = 1; i < FreeSpawnPosition.size(); ++i)
    places.followers.push_back(transform.Position() + FreeSpawnPosition[i]);
  return places;
}

// Column by column. The leader stands nearest to the middle, on a place that a follower may get too.
CampaingLineUpSpawner::Places CampaingLineUpSpawner::InRanks() const {
  Places places{transform.Position()};
  // Rounded up, so that the last enemies get a row too: 10 in 3 columns make 4 rows. Less than one
  // column gives no followers' places, and the leader stands on the spawner.
  const int rows = colNumb < 1 ? 0 : (totalEnemy + colNumb - 1) / colNumb;
  float nearest = INFINITY;
  for (int i = 0; i < colNumb * rows; ++i) {
    // Centred on the spawner: 3 columns and 4 rows at a spacing of 1.5 reach from -1.5 to 1.5
    // across and from -2.25 to 2.25 along.
    const Vec3 offset = Vec3{i / rows - (colNumb - 1) / 2.0f, i % rows - (rows - 1) / 2.0f} * spacing;
    places.followers.push_back(transform.Position() + offset);
    // On a tie the later place wins. In 3 columns of 4, the places at y = -0.75 and y = 0.75 of
    // the middle column are equally near, and the leader gets the second.
    if (offset.Length() > nearest) continue;
    nearest = offset.Length();
    places.leader = places.followers.back();
  }
  return places;
}

// Steps are whole degrees, so a ring has a gap.
CampaingLineUpSpawner::Places CampaingLineUpSpawner::InRings() const {
  Places places{transform.Position()};
  const auto ring = [&](int count, int step, int first, float radius) {
    for (int i = 0; i < count; ++i)
      places.followers.push_back(Utils::GetPositionFromAngle(places.leader, step * i + first, radius));
  };
  // A third of the followers, rounded down, stand in the inner ring: 10 enemies make 3 inside, 120
  // degrees apart, and 6 outside, 60 degrees apart. With 3 enemies the inner ring is empty, and
  // the checks below keep its step from dividing by zero.
  const int inner = (totalEnemy - 1) / 3, outer = totalEnemy - 1 - inner;
  if (circleNumb != 2 && totalEnemy > 1) ring(totalEnemy - 1, 360 / totalEnemy - 1, 0, distanceFromLeader);
  if (circleNumb == 2 && inner > 0) ring(inner, 360 / inner, 0, distanceFromLeader);
  if (circleNumb == 2 && outer > 0) ring(outer, 360 / outer, 180, 2 * distanceFromLeader);
  return places;
}

// --- On the march

void MarchSpawner::Fields(engine::FieldList& f) {
  CampaingLineUpSpawner::Fields(f);
  f("way", way)("lead", lead)("wings", wings);
}

CampaingLineUpSpawner::Places MarchSpawner::GetPosToSpawn() const {
  Places places{transform.Position()};
  // The first point of the way gives the direction, so there must be one. For a way to (0, -5),
  // aside is (1, 0).
  const engine::Vec2 ahead = engine::Vec2(way.at(0)).Normalized(), aside{-ahead.y, ahead.x};
  const auto place = [&](float behind, float to) {
    places.followers.push_back(places.leader + Vec3(aside * to - ahead * behind));
  };
  for (int i = 0; i < totalEnemy - 1; ++i) {
    if (wings > 0) {
      // With two wings the followers take turns: at a lead of 1.2 and a spacing of 1.5 the first
      // two stand 1.2 behind and 1.5 to either side, the next two 2.4 behind and 3 to either side.
      // With one wing the remainder is always 0, so all stay on one side.
      const auto step = static_cast<float>(i / wings + 1);
      place(lead * step, spacing * (i % wings ? -step : step));
    } else {
      // Three abreast stand at -1, 0 and 1 times the spacing. The fourth follower begins the
      // second rank, 2.7 behind the leader at the default lead and spacing.
      const float column = static_cast<float>(i % colNumb) - static_cast<float>(colNumb - 1) / 2;
      place(lead + static_cast<float>(i / colNumb) * spacing, column * spacing);
    }
  }
  return places;
}

Enemy& MarchSpawner::Spawn(const Enemy& kind, const Vec3& position) {
  Enemy& enemy = CampaingLineUpSpawner::Spawn(kind, position);
  // Replaces the patrol that the base class has just given, for leader and followers alike. The
  // points are moved from around the spawner into the world.
  enemy.patrolType = PatrolType::Path;
  enemy.PatrolPath.clear();
  for (const Vec3& point : way) enemy.PatrolPath.push_back(transform.Position() + point);
  return enemy;
}

// --- On a belt

void BatchSpawner::Fields(engine::FieldList& f) {
  CampaingLineUpSpawner::Fields(f);
  f("batches", batches)("ready", ready)("apart", apart)("every", every);
}

engine::Routine BatchSpawner::SpawnRun() {
  const Places places = GetPosToSpawn();
  co_await engine::Seconds(0.5);
  Begin();
  for (int batch = 0; batch < batches; ++batch) {
    // With 5 batches, 3 ready and every at 5, batches 0 to 2 come at once, each shifted by a
    // further apart; batch 3 comes 5 seconds later and batch 4 after 10, both unshifted.
    const bool isReady = batch < ready;
    if (!isReady) co_await engine::Seconds(every);
    const Vec3 shift = isReady ? apart * static_cast<float>(batch) : Vec3{};
    engine::LifeRef<Enemy> first = Spawn(useDifferentLeader ? *leaderToSpawn : *enemyToSpawn, places.leader + shift);
    for (int i = 0; i < totalEnemy - 1 && i < std::ssize(places.followers); ++i) {
      Enemy& follower = Spawn(*enemyToSpawn, places.followers[i] + shift);
      // Followers in a line-up do not ride by themselves; the others each get a ride of their own.
      if (useLineUp)
        LineUpBehind(first.Get(), follower);
      else
        Run(Ride(follower));
    }
    Run(Ride(first));
  }
}

// Where the belt ends he gets off, if that is anywhere near the vehicle.
engine::Routine BatchSpawner::Ride(engine::LifeRef<Enemy> rider) {
  constexpr float NEAR = 8;
  // The rider must be alive when the routine begins, as he is dereferenced here.
  StaticMover& seat = StaticMover::Pin(*rider);
  // The infinite start keeps the first look from passing for a standstill.
  for (Vec3 last{INFINITY, 0}; rider; co_await engine::Seconds(1)) {
    const Vec3 place = rider->transform.Position();
    const bool isNear = !Target || (place - Target->transform.Position()).Length() < NEAR;
    // Less than 0.1 in a second counts as the end of the belt. A halt 8 or more away from the
    // target does not, and he stays pinned; without a target any halt will do.
    if (isNear && (place - last).Length() < 0.1f) break;
    last = place;
  }
  // If he fell on the way, his mover is left alone.
  if (rider) seat.SetDynamic();
}

}  // namespace ZD
