/*
 * Lets enemies out of a building in waves that follow one another. OnFrame waits for the target to
 * come near and calls Spawn, which takes the next wave from SpawnList and runs it as a routine;
 * that routine calls Spawn again when it ends. Each enemy goes through Release, which gives it its
 * orders, and Send, which walks it to its place and listens for its arrival or death. In a group
 * wave these are counted, and the last one starts GroupPatrol, which moves an empty object along
 * the patrol and has the members follow it. The routines keep references into SpawnList, so it
 * must not be resized while one runs.
 */
#include "game/battle/spawners/enemy_spawner.h"

#include "engine/core/box_format.h"
#include "engine/core/log.h"
#include "engine/core/world.h"
#include "engine/physics/collider.h"
#include "engine/time/clock.h"
#include "engine/time/random.h"
#include "engine/time/routine.h"
#include "engine/time/tween.h"
#include "game/core/pool/spawn.h"
#include "game/data/tables/game_multiplier.h"
#include "game/data/tables/unit_stat_tables.h"
#include "game/units/base_mover.h"
#include "game/units/battle_targets.h"
#include "game/units/set_pieces/path_blocks.h"

namespace ZD {

using engine::Seconds;
using engine::Vec2;
using engine::Vec3;

static const engine::Registered<EnemySpawner> registered;

void SpawnData::Fields(engine::FieldList& f) {
  f("EnemyTemplate", EnemyTemplate)("NumEnemy", NumEnemy)("SpawnDelay", SpawnDelay);
  f("UseRandomInterval", UseRandomInterval)("SpawnInterval", SpawnInterval);
  f("SpawnIntervalMin", SpawnIntervalMin)("SpawnIntervalMax", SpawnIntervalMax)("StartSpeed", StartSpeed);
  f("UseGroup", UseGroup)("Columns", Columns)("Rows", Rows)("SpaceX", SpaceX)("SpaceY", SpaceY)("Positions", Positions);
}

void EnemySpawner::Fields(engine::FieldList& f) {
  GameUnit::Fields(f);
  f("EnemyTemplate", EnemyTemplate)("stats", stats)("canDestroy", canDestroy)("UnitStartRotation", UnitStartRotation);
  f("SpawnList", SpawnList)("DetectPosition", DetectPosition)("DetectRadius", DetectRadius);
  f("FormationPosition", FormationPosition)("PatrolBox", PatrolBox)("PatrolPath", PatrolPath);
  f("PatrolType", PatrolType)("PatrolSpeed", PatrolSpeed)("PatrolDelayTime", PatrolDelayTime);
  f("IsClosedPath", IsClosedPath)("OnWaveStart", OnWaveStart)("OnWaveEnd", OnWaveEnd)("OnDie", OnDie);
  f("OnHpChanged", OnHpChanged)("OnEnemySpawned", OnEnemySpawned);
  f("Spawn", &EnemySpawner::Spawn)("Destroy", &EnemySpawner::Destroy);
}

// --- The building

void EnemySpawner::OnStarted() {
  // A target that is already set is kept.
  if (!Target && BattleTargets::Current().Vehicle) Target = BattleTargets::Current().Vehicle->object;
  Init();
  if (canDestroy) LoadData();
  IsInitialize = true;
  if (PatrolBox.Size().x < 0 || PatrolBox.Size().y < 0) engine::LogError("Invalid Patrol box: " + object.Name());
}

void EnemySpawner::LoadData() {
  if (!stats) return;
  SetHP(stats->HP * GameMultiplier::GetInstance().HP);
  SetCurrentHp(HP());
}

void EnemySpawner::OnFrame() {
  // The distance is measured from DetectPosition, not from the building, and must be less than
  // DetectRadius. OnEnabled clears the flag, so a building that is switched on again goes on with
  // the next wave instead of the first.
  if (activated || !Target || (Target->transform.Position() - DetectPosition).Length() >= DetectRadius) return;
  activated = true;
  Spawn();
}

void EnemySpawner::TakeDamage(float value, bool /*needCalculateReduceDamage*/) {
  GameUnit::TakeDamage(value, true);
  OnHpChanged.Raise(CurrentHp(), HP());
}

void EnemySpawner::Die() {
  // A second call changes nothing, so OnDie is raised once.
  if (died) return;
  died = true;
  // The bounds are read while the building still stands, and the paths are updated with them last,
  // once it has left.
  const engine::Box freed = HitCollider2D ? HitCollider2D->Bounds() : engine::Box();
  GameUnit::Die();
  OnDie.Raise();
  Despawn();
  UpdatePaths(freed);
}

int EnemySpawner::TotalEnemy() const {
  int total = 0;
  // Three single enemies and a group of 2 by 2 make 7.
  if (CanBeAttacked)
    for (const SpawnData& wave : SpawnList) total += wave.Total();
  return total;
}

// --- Waves

float SpawnData::Interval() const {
  // Drawn anew at each call, so the gaps within one wave differ.
  return UseRandomInterval ? engine::RandomFloat(SpawnIntervalMin, SpawnIntervalMax) : SpawnInterval;
}

void EnemySpawner::Spawn() {
  if (waveIndex >= SpawnList.size()) return;
  // The index moves on before the wave runs, so a call in the meantime starts the following wave
  // beside it. Past the last wave the call does nothing, which ends the chain.
  size_t wave = waveIndex++;
  Run(SpawnList[wave].UseGroup ? SpawnGroup(wave) : SpawnSingly(wave));
}

engine::Routine EnemySpawner::SpawnSingly(size_t wave) {
  const SpawnData& data = SpawnList[wave];
  // With a SpawnDelay of 1 the start is told after 1.5 seconds and the first enemy comes at 2.5.
  // Three enemies at an interval of 1 come at 2.5, 3.5 and 4.5; the interval is waited after the
  // last one too, so the end is told at 6.5.
  co_await Seconds(data.SpawnDelay + 0.5f);
  OnWaveStart.Raise();
  co_await Seconds(1);
  // Destroy clears this to stop the loop before its next enemy; a later wave sets it again.
  canSpawn = true;
  for (int i = 0; i < data.NumEnemy && canSpawn; ++i) {
    Enemy& enemy = Release(data);
    enemy.IsClosedPath = IsClosedPath;
    Send(enemy, FormationPosition, wave);
    co_await Seconds(data.Interval());
  }
  co_await Seconds(1);
  OnWaveEnd.Raise();
  Spawn();
}

engine::Routine EnemySpawner::SpawnGroup(size_t wave) {
  SpawnData& data = SpawnList[wave];
  data.CreateFormation();
  if (data.Positions.empty()) co_return;
  co_await Seconds(data.SpawnDelay + 0.5f);
  OnWaveStart.Raise();
  co_await Seconds(0.5);
  data.ready = 0;
  for (Vec2 position : std::vector(data.Positions)) {  // the group may lose some meanwhile
    Enemy& enemy = Release(data);
    enemy.InGroup = true;
    // Enemies and Positions share their indexes, so members must be added in the order of the
    // positions.
    data.Enemies.push_back(enemy);
    Send(enemy, FormationPosition + position, wave);
    co_await Seconds(data.Interval());
  }
  OnWaveEnd.Raise();
  Spawn();
}

static void Pace(Enemy& enemy, float speed) {
  enemy.MoveSpeed = speed;
  enemy.ChangeMoveSpeed(speed);  // of its mover, which took the table's
}

Enemy& EnemySpawner::Release(const SpawnData& wave) {
  ++numEnemies;
  // Either the wave or the spawner must have a template, as it is dereferenced unchecked.
  Enemy& enemy =
      Utils::Spawn(wave.EnemyTemplate ? *wave.EnemyTemplate : *EnemyTemplate, transform.Position(), UnitStartRotation);
  enemy.InitWithFactors();
  enemy.AutoReady = true;
  enemy.patrolType = PatrolType;
  enemy.PatrolBox = PatrolBox;
  enemy.PatrolPath = PatrolPath;
  bool isOnPath = PatrolType == ZD::PatrolType::Path && !PatrolPath.empty();
  // On a path he starts from its first point, otherwise from the middle of the box, which is (0,
  // 0) for the default one.
  enemy.StartPosition = isOnPath ? PatrolPath[0] : Vec3(PatrolBox.Center());
  Pace(enemy, wave.StartSpeed);
  enemy.Target = Target;
  return enemy;
}

// Its way ends when it arrives or falls; nothing of this reaches its next life.
void EnemySpawner::Send(Enemy& enemy, Vec2 place, size_t wave) {
  // Serves both arrival and death, and drops both subscriptions, so each enemy is counted once.
  // The mover is held by itself because the enemy's life may be over by then.
  const auto over = [this, wave, life = engine::LifeRef<Enemy>(enemy), mover = enemy.Mover] {
    mover->OnDone.RemoveAll(this);
    if (!life) return;
    life->OnDie.RemoveAll(this);
    if (life->IsAlive()) {
      Pace(*life, PatrolSpeed);
      life->Ready();
    }
    // The fallen count as well, or the group would wait for them forever: of four members, three
    // arrived and one shot make the four that CountMember needs.
    if (SpawnList[wave].UseGroup) CountMember(wave);
  };
  enemy.Mover->OnDone.RemoveAll(this);
  enemy.Mover->OnDone.Add(this, std::function<void(GameUnit&)>([over](GameUnit&) { over(); }));
  enemy.OnDie.Add(this, over);
  // He sets out after both subscriptions are made, so even an arrival at once would be heard.
  enemy.Mover->Go(place);
  OnEnemySpawned.Raise(enemy);
}

// --- Groups

void SpawnData::CreateFormation() {
  if (Columns > 0 && Rows > 0) Positions = Ranks(Columns, Rows, {SpaceX, SpaceY});  // else they stand in the template
}

// The group marches once nobody of it is on his way any more.
void EnemySpawner::CountMember(size_t wave) {
  SpawnData& data = SpawnList[wave];
  // The comparison is for equality, so the patrol starts at the last member and not again. Without
  // a path the group stays where it is.
  if (++data.ready == std::ssize(data.Positions) && !PatrolPath.empty()) Run(GroupPatrol(wave));
}

engine::Routine EnemySpawner::GroupPatrol(size_t wave) {
  SpawnData& data = SpawnList[wave];
  // Patrols other than the random one need two points to go between. The random one needs none,
  // but PatrolPath[0] is read below all the same; CountMember has made sure that it exists.
  if (PatrolType != ZD::PatrolType::RandomInBox && PatrolPath.size() < 2) co_return;
  course = {};
  data.GroupTransform = object.world.Create("EnemyGroup", &object);
  engine::Transform& group = data.GroupTransform->transform;
  group.SetPosition(PatrolPath[0]);
  // Ends when OnUpdateGroup has struck the last member off. That happens during a leg, not during
  // the delay after it.
  while (!data.Enemies.empty()) {
    const Vec3 goal = course.Next(PatrolType, PatrolPath, PatrolBox, IsClosedPath);
    engine::Tween leg = engine::MoveTo(group, goal, engine::AtSpeed(PatrolSpeed));
    leg.Ease(engine::EEase::Linear).OnStep([this, &data] { data.OnUpdateGroup(PatrolSpeed); });
    co_await leg;
    co_await Seconds(PatrolDelayTime);
  }
}

void SpawnData::OnUpdateGroup(float patrolSpeed) {
  updateTime += engine::DeltaTime();
  // New orders go out at intervals and not on each step: at a PatrolSpeed of 5 after more than one
  // second, at 2.5 after more than half a second.
  if (updateTime <= patrolSpeed / 5) return;
  updateTime = 0;
  Vec2 place = GroupTransform->transform.Position();
  for (size_t i = 0; i < Enemies.size();) {
    // Whoever is gone leaves both lists at the same index, so the others keep their own places.
    // The index stays, because the next member has moved into it.
    if (!Enemies[i] || !Enemies[i]->object.IsActiveInScene()) {
      Enemies.erase(Enemies.begin() + static_cast<ptrdiff_t>(i));
      Positions.erase(Positions.begin() + static_cast<ptrdiff_t>(i));
      continue;
    }
    if (Enemies[i]->InGroup && !Enemies[i]->IsPausing) Enemies[i]->Mover->Go(place + Positions[i]);
    ++i;
  }
}

}  // namespace ZD
