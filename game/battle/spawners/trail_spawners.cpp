/*
 * Runs a spawner as one timed sequence: wait, draw the trail, wait again, then send the waves one
 * after another. SpawnRun fixes that order and leaves two parts to the derived spawners:
 * DrawTrail, which is awaited to its end before any enemy comes, and Spawn, which picks the place
 * and hands it to Emerge for placing and orders. Bushes stand along a straight line, snow along a
 * curve, and both take the number of pieces from StepsIn.
 */
#include "game/battle/spawners/trail_spawners.h"

#include <algorithm>

#include "engine/core/box_format.h"
#include "engine/time/path.h"
#include "game/core/pool/spawn.h"
#include "game/effects/base_effect.h"
#include "game/units/enemy.h"

namespace ZD {

using engine::Seconds;
using engine::Vec2;
using engine::Vec3;

static const engine::Registered<BushSpawner> registeredBush;
static const engine::Registered<UnderSnowSpawning> registeredSnow;

static constexpr float SECONDS_BEFORE_SNOW_STIRS = 5;

// Gives the whole steps that fit: length 5 at spacing 2 makes 2. The small addition saves a step
// that rounding would lose, so 2.99999 still counts as 3, and a spacing of zero or less gives 0
// instead of a division.
static int StepsIn(float length, float spacing) { return spacing > 0 ? static_cast<int>(length / spacing + 1e-4f) : 0; }

void TrailSpawner::WaveData::Fields(engine::FieldList& f) {
  f("Prefab", Prefab)("NumEnemies", NumEnemies)("Interval", Interval)("Delay", Delay)("EndDelay", EndDelay);
  f("StartOffset", StartOffset)("StartRotation", StartRotation);
}

void TrailSpawner::Fields(engine::FieldList& f) {
  BaseSpawner::Fields(f);
  f("Data", Data)("SpawnOffset", SpawnOffset)("delayStartSpawn", delayStartSpawn)("PatrolBox", PatrolBox);
}

engine::Routine TrailSpawner::SpawnRun() {
  if (BeginDelay > 0) co_await Seconds(BeginDelay);
  Begin();
  co_await DrawTrail();
  co_await Seconds(delayStartSpawn);
  // Without waves the routine leaves here, with the trail drawn and End not called.
  if (Data.empty()) co_return;
  for (size_t i = 0; i < Data.size(); ++i) co_await SpawnWave(Data[i]);
  End();
}

// The wave is taken by value, so the routine has its own copy through all its waits.
engine::Routine TrailSpawner::SpawnWave(WaveData wave) {
  co_await Seconds(wave.Delay);
  for (int i = 0; i < wave.NumEnemies && wave.Prefab; ++i) {
    // Of four enemies the second and third wait for Interval, the first and last do not; of two,
    // neither waits.
    if (i > 0 && i < wave.NumEnemies - 1) co_await Seconds(wave.Interval);
    OnGameUnitBeforeSpawned.Raise();
    if (DelayForSpawnAnim > 0) co_await Seconds(DelayForSpawnAnim);
    OnGameUnitSpawned.Raise(Spawn(wave));
  }
  co_await Seconds(wave.EndDelay);
}

Enemy& TrailSpawner::Emerge(const WaveData& wave, const Vec3& end) {
  Enemy& enemy = Place(*wave.Prefab, end + Vec3(SpawnOffset), wave.StartRotation);
  enemy.Init();  // before its orders: it sets the places of its template
  Order(enemy, PatrolBox, PatrolBox.Center());
  SendHome(enemy);
  return enemy;
}

void TrailSpawner::Show(const AnimationEffect& piece, const Vec3& place, const Vec3& scale, float angle) {
  AnimationEffect& shown = Utils::Spawn(piece, place, angle);
  shown.transform.SetLocalScale(scale);
  shown.Play(place);
}

// --- Bushes

void BushSpawner::Fields(engine::FieldList& f) {
  TrailSpawner::Fields(f);
  f.Required("bushPrefab", bushPrefab);
  f("bushScale", bushScale)("StartBushPostion", StartBushPostion)("EndBushPosition", EndBushPosition);
  f("distanceBetween2Bush", distanceBetween2Bush)("intervalBetween2Bush", intervalBetween2Bush);
}

engine::Routine BushSpawner::DrawTrail() {
  const Vec2 first = transform.Position() + StartBushPostion, line = EndBushPosition - StartBushPostion;
  // There is one more bush than steps: a line of 5 with spacing 2 gets bushes at 0, 2 and 4, while
  // the enemies' place is still reckoned from its end at 5.
  for (int i = 0; i <= StepsIn(line.Length(), distanceBetween2Bush); ++i) {
    if (i > 0) co_await Seconds(intervalBetween2Bush);
    Show(*bushPrefab, first + line.Normalized() * (distanceBetween2Bush * float(i)), bushScale);
  }
}

Enemy& BushSpawner::Spawn(const WaveData& wave) {
  return Emerge(wave, Vec2(transform.Position() + EndBushPosition + wave.StartOffset));
}

// --- Snow

void UnderSnowSpawning::Fields(engine::FieldList& f) {
  TrailSpawner::Fields(f);
  f.Required("snowPrefab", snowPrefab);
  f.Required("snowDonePrefab", snowDonePrefab);
  f.Required("snowMovePath", snowMovePath);
  f("snowScale", snowScale)("snowDoneScale", snowDoneScale)("useRotate", useRotate);
  f("distanceBetween2Snow", distanceBetween2Snow)("intervalBetween2Snow", intervalBetween2Snow);
  f("holdRegionRadius", holdRegionRadius);
}

void UnderSnowSpawning::OnStarted() {
  engine::After(SECONDS_BEFORE_SNOW_STIRS, {this, [this] { TrailSpawner::OnStarted(); }});
}

// Evenly along the curve, from its beginning to its end; the last ones not where the spawner itself lies.
std::vector<UnderSnowSpawning::SnowPoint> UnderSnowSpawning::CalculatePos() const {
  const engine::Path path(snowMovePath, engine::EPath::CatmullRom);
  // At least one step, so that share never divides by zero. The steps stretch to fill the curve:
  // length 5 with spacing 2 gives two of 2.5, with no rest at the end.
  const int steps = std::max(1, StepsIn(path.Length(), distanceBetween2Snow));
  std::vector<SnowPoint> points;
  for (int i = 0; i <= steps; ++i) {
    const float share = float(i) / float(steps);
    points.push_back({transform.Position() + path.At(share), engine::AngleOf(path.Heading(share))});
  }
  while (!points.empty() && Vec2(points.back().place - transform.Position()).SquaredLength() < 0.1f) points.pop_back();
  return points;
}

engine::Routine UnderSnowSpawning::DrawTrail() {
  for (const SnowPoint& point : CalculatePos()) {
    Show(*snowPrefab, point.place, snowScale, useRotate ? point.angle : 0);
    co_await Seconds(intervalBetween2Snow);
  }
  Show(*snowDonePrefab, MoveDonePos(), snowDoneScale);
}

Enemy& UnderSnowSpawning::Spawn(const WaveData& wave) {
  // MoveDonePos is the curve's last point, even when CalculatePos has dropped the heaps near the
  // spawner. With an empty path its at() throws, because size() - 1 wraps around.
  Enemy& enemy = Emerge(wave, MoveDonePos());
  enemy.HoldRegionRadius = holdRegionRadius;
  return enemy;
}

}  // namespace ZD
