/*
 * Moves a carrier along a path with a tween and interrupts that tween at stops to let enemies out.
 * GoPath starts the drive, OnFrame watches for the next stop, PauseMove halts and runs Unload, and
 * ReturnMove lets the tween go on; MoveDone starts the fight at the path's end. currentWave is the
 * stop being approached or served and isPausing tells which of the two, so Unload moves the first
 * on before ReturnMove clears the second.
 */
#include "game/battle/spawners/tank_spawner_enemy.h"

#include "engine/ai/behaviour_tree.h"
#include "engine/anim/animator.h"
#include "engine/time/random.h"
#include "game/units/base_mover.h"
#include "game/units/enemy.h"

namespace ZD {

using engine::Seconds;
using engine::Vec2;
using engine::Vec3;

static const engine::Registered<TankSpawnerEnemy> registered;

void TankSpawnerEnemy::WaveConfig::Fields(engine::FieldList& f) { f("waveEnemy", waveEnemy)("spawnPoint", spawnPoint); }

void TankSpawnerEnemy::Fields(engine::FieldList& f) {
  CampaignEnemySpawner::Fields(f);
  f.Require("owner");
  f.Required("spawnTransform", spawnTransform);
  f.Required("spawnEndPos", spawnEndPos);
  f("movingPath", movingPath)("spawnPart", spawnPart)("moveSpeed", moveSpeed)("distanceCheck", distanceCheck);
  f("spawnDelay", spawnDelay)("fireOnSpawnPos", fireOnSpawnPos)("OnMoveDone", OnMoveDone);
  f("Anim", Anim)("openTrigger", openTrigger)("closeTrigger", closeTrigger);
}

int TankSpawnerEnemy::TotalUnit() const {
  int total = 0;
  for (const WaveConfig& stop : spawnPart) total += Planned(stop.waveEnemy, &WaveData::Prefab, &WaveData::NumEnemies);
  return total;
}

void TankSpawnerEnemy::GoPath() {
  Fight(false);
  currentWave = 0;
  isPausing = false;
  // The path and the stops are both offsets from origin, which is fixed here because the transform
  // itself moves from now on.
  origin = lastPlace = transform.Position();
  std::vector<Vec3> path;
  for (const Vec3& point : movingPath) path.push_back(origin + point);
  moveTween = engine::MoveAlong(transform, path, engine::EPath::Straight, engine::AtSpeed(moveSpeed))
                  .Ease(engine::EEase::Linear)
                  .OnStep({this, [this] { FaceWay(); }})
                  .OnComplete({this, [this] { MoveDone(); }});
}

void TankSpawnerEnemy::FaceWay() {
  const Vec2 step = transform.Position() - std::exchange(lastPlace, transform.Position());
  // A step too short to give a direction leaves the carrier facing as it did.
  if (step.Length() > 0.001f) transform.SetUp(step);
}

void TankSpawnerEnemy::OnFrame() {
  if (isPausing) return moveTween.Pause();  // the end of a stun resumes all tweens of the carrier
  if (!IsActive() || currentWave >= spawnPart.size()) return;
  // A stop at 5 along a straight path with distanceCheck 0.3 is noticed between 4.7 and 5.3. The
  // carrier must not cover that stretch within one frame, as later stops are looked at only after
  // this one has been served.
  if ((origin + spawnPart[currentWave].spawnPoint - transform.Position()).Length() < distanceCheck) PauseMove();
}

void TankSpawnerEnemy::PauseMove() {
  if (fireOnSpawnPos) Fight(true);
  if (Anim) Anim->Trigger(openTrigger);
  isPausing = true;
  moveTween.Pause();
  Run(Unload());
}

engine::Routine TankSpawnerEnemy::Unload() {
  for (const WaveData& wave : spawnPart[currentWave].waveEnemy)
    for (int i = 0; i < wave.NumEnemies && wave.Prefab; ++i) {
      // The wait comes before the first enemy too, not just between two of them.
      co_await Seconds(wave.Interval);
      OnGameUnitSpawned.Raise(Spawn(wave));
    }
  if (++currentWave == spawnPart.size()) {
    spawnEnd = true;
    OnEndWave.Raise();
    Restart();
  }
  if (Anim) Anim->Trigger(closeTrigger);
  co_await Seconds(spawnDelay);
  ReturnMove();
}

Enemy& TankSpawnerEnemy::Spawn(const WaveData& wave) {
  Enemy& enemy =
      Place(*wave.Prefab, spawnTransform->transform.Position() + wave.StartOffset, wave.StartRotation, wave.Scale);
  // PatrolBox gives only its size here, laid around the carrier's present place: a box of 4 by 2
  // with the carrier at (10, 5) becomes (8, 4) to (12, 6).
  const Vec2 here = transform.Position(), half = PatrolBox.Size() / 2;
  enemy.HoldRegionRadius = HoldRegionRadius;
  Order(enemy, {here - half, here + half},
        spawnEndPos.at(engine::RandomInt(0, int(spawnEndPos.size())))->transform.Position());
  SendHome(enemy);
  return enemy;
}

void TankSpawnerEnemy::ReturnMove() {
  isPausing = false;
  if (moveTween.IsDone()) return;  // the last stop was the path's end, and it fights already
  Fight(false);
  moveTween.Resume();
}

void TankSpawnerEnemy::MoveDone() {
  Fight(true);
  OnMoveDone.Raise();
}

void TankSpawnerEnemy::Fight(bool on) {
  // The cast to a reference throws if the owner is no Enemy.
  auto& carrier = dynamic_cast<Enemy&>(*owner);
  auto& mind = carrier.BehaviourTreeOwner ? *carrier.BehaviourTreeOwner : carrier.object.Need<engine::BehaviourTree>();
  if (on) return mind.Begin();
  carrier.StopAttack();
  mind.Stop();
  if (carrier.Mover) carrier.Mover->Stop();
}

void TankSpawnerEnemy::OnDisabled() {
  moveTween.Kill();
  CampaignEnemySpawner::OnDisabled();
}

}  // namespace ZD
