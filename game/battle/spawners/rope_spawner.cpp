#include "game/battle/spawners/rope_spawner.h"

#include "engine/anim/animator.h"
#include "engine/core/box_format.h"
#include "engine/render/line.h"
#include "engine/time/random.h"
#include "engine/time/tween.h"
#include "game/core/pool/spawn.h"
#include "game/units/base_mover.h"
#include "game/units/enemy.h"

namespace ZD {

using engine::Seconds;
using engine::Vec2;
using engine::Vec3;

static const engine::Registered<RopeSlideAnim> registeredSlider;
static const engine::Registered<GoRopeSpawner> registered;
static const engine::Registered<RopeRowSpawner> registeredRow;

static void Mirror(engine::Transform& transform, bool mirrored) {
  transform.SetLocalScale({mirrored ? -1.0f : 1, transform.LocalScale().y, 1});
}

void RopeSlideAnim::Fields(engine::FieldList& f) { f("AnimSpawn", AnimSpawn)("TimeJump", TimeJump); }

void RopeSlideAnim::SlideOnRope(const Vec3& des, float speed, const engine::Curve& curve) {
  transform.SetLocalPosition({});
  Mirror(transform, des.x > 0);
  engine::MoveLocalTo(transform, des, engine::AtSpeed(speed)).Ease(curve).OnComplete({this, [this] { Run(Jump()); }});
}

engine::Routine RopeSlideAnim::Jump() {
  if (AnimSpawn) AnimSpawn->Trigger("Jump");
  co_await Seconds(TimeJump);
  OnFinishJump.Raise();
  Utils::Despawn(object);
}

void RopeSlideAnim::OnDisabled() {
  OnFinishJump.Clear();
  StopRoutines();
  engine::KillTweens(object);
}

// --- The rope

void GoRopeSpawner::WaveData::Fields(engine::FieldList& f) {
  f("Prefab", Prefab)("NumEnemies", NumEnemies)("Interval", Interval)("StartOffset", StartOffset);
}

void GoRopeSpawner::Fields(engine::FieldList& f) {
  BaseSpawner::Fields(f);
  f.Required("sliderPrefab", sliderPrefab);
  f("EnemyData", EnemyData)("DestinationPostion", DestinationPostion)("SpawnOffset", SpawnOffset);
  f("SpeedMove", SpeedMove)("MoveCure", MoveCure)("PatrolBox", PatrolBox);
  f("LaserRenderer", LaserRenderer)("Milestone", Milestone)("LengthToMilestone", LengthToMilestone);
}

void GoRopeSpawner::OnEnabled() {
  for (const auto& stuck : std::exchange(sliders, {}))  // who hung on it when it was switched off
    if (stuck) Utils::Despawn(stuck->object);
  BaseSpawner::OnEnabled();
  DrawRope();
}

void GoRopeSpawner::DrawRope() {
  const Vec2 way = DestinationPostion, end = way + way.Normalized() * LengthToMilestone;
  if (LaserRenderer) LaserRenderer->points = {{}, end};
  if (!Milestone) return;
  Milestone->transform.SetLocalPosition(end);
  Mirror(Milestone->transform, Milestone->transform.Position().x > transform.Position().x);
}

engine::Routine GoRopeSpawner::SpawnRun() {
  if (BeginDelay > 0) co_await Seconds(BeginDelay);
  Begin();
  for (int i = 0; i < EnemyData.NumEnemies && EnemyData.Prefab; ++i) {
    if (i > 0) co_await Seconds(EnemyData.Interval);
    RopeSlideAnim& slider = Utils::Spawn(*sliderPrefab, transform.Position(), 0, &object);
    slider.OnFinishJump.Add(this, &GoRopeSpawner::SpawnEnemy);
    slider.SlideOnRope(DestinationPostion, SpeedMove, MoveCure);
    sliders.emplace_back(slider);
  }
}

// He steps aside for the next one.
void GoRopeSpawner::SpawnEnemy() {
  const Vec3 place = transform.Position() + DestinationPostion + EnemyData.StartOffset + Vec3(SpawnOffset);
  Enemy& enemy = Place(*EnemyData.Prefab, place);
  enemy.Init();  // before its orders: it sets the places of its template
  Order(enemy, PatrolBox, PatrolBox.Center());
  if (enemy.Mover) enemy.Mover->Go(place + Vec3(engine::RandomInCircle(2)));
  OnGameUnitSpawned.Raise(enemy);
}

// --- A row of ropes

void RopeRowSpawner::Fields(engine::FieldList& f) {
  MultiPointSpawnAndEndSpawn::Fields(f);
  f.Required("Rope", Rope);
}

void RopeRowSpawner::OnStarted() {
  MultiPointSpawnAndEndSpawn::OnStarted();
  for (size_t i = 0; i < listBeginPos.size(); ++i) {
    auto& rope = Utils::Spawn(*Rope, transform.Position() + listBeginPos[i], 0, &object);
    rope.points = {{}, listEndPos.at(i) - listBeginPos[i]};
  }
}

}  // namespace ZD
