/*
 * Runs two trains as one boss. Init hands them their settings and sums their hit points; the first
 * GoActive shows them and starts the timetable. MoveTrains sends the living ones off on a random
 * pair of tracks, their start events set a timer for the stop, and their arrivals are counted
 * until the next round can begin. A train's fall lowers the number of arrivals waited for, and the
 * fall of both ends the fight.
 */
#include "game/bosses/zone_10/mini_boss_10.h"

#include <utility>

#include "engine/time/random.h"
#include "game/bosses/zone_10/mini_boss_10_train.h"
#include "game/enemy/ai/movers/dotween_path_mover.h"

namespace ZD {

static const engine::Registered<MiniBoss10> registered;

void MiniBoss10::TrackGroup::Fields(engine::FieldList& f) {
  f.Required("PathA", PathA)("DelayA", DelayA)("ReverseA", ReverseA);
  f.Required("PathB", PathB)("DelayB", DelayB)("ReverseB", ReverseB);
}

void MiniBoss10::Fields(engine::FieldList& f) {
  BossFrame::Fields(f);
  f.Required("TrainA", TrainA).Required("TrainB", TrainB).Required("TrackGroups", TrackGroups);
  f("TrainAStopPoint", TrainAStopPoint)("TrainBStopPoint", TrainBStopPoint)("StoppingTime", StoppingTime);
  f("MoveDelay", MoveDelay)("AttackWhileMoving", AttackWhileMoving)("FlipMoveDirection", FlipMoveDirection);
  f("SoldierContainerHp", SoldierContainerHp)("CarriageObjectsHpMultiplier", CarriageObjectsHpMultiplier);
  f("SpawnDelay", SpawnDelay)("SpawnRate", SpawnRate)("NumEnemyPerContainer", NumEnemyPerContainer);
  f("MaxEnemyOnMap", MaxEnemyOnMap)("TrainMoveSpeed", TrainMoveSpeed);
  f("HitPlayerDamage", HitPlayerDamage)("HitPlayerDamageInterval", HitPlayerDamageInterval);
}

// --- Before the fight

void MiniBoss10::Init() {
  if (IsInitialize) return;
  BossFrame::Init();
  Equip(*TrainA);
  Equip(*TrainB);
  // The sum must follow Equip: a train's hit points are added up in its own Init.
  bossHp = bossCurrentHp = TrainA->BossHp() + TrainB->BossHp();
  Run(CalculateBossHP());
}

void MiniBoss10::Equip(MiniBoss10Train& train) {
  train.Boss = *this;
  train.SoldierContainerHp = SoldierContainerHp;
  train.SpawnDelay = SpawnDelay;
  train.SpawnRate = SpawnRate;
  train.NumEnemyPerContainer = NumEnemyPerContainer;
  train.CarriageObjectsHpMultiplier = CarriageObjectsHpMultiplier;
  train.HitPlayerDamageInterval = HitPlayerDamageInterval;
  // A copy of its own, so that the damage and speed written below don't change the stats the train
  // shared until now.
  train.bossStats = engine::Asset(std::make_shared<BossStats>(*train.bossStats));
  train.bossStats->Damage = HitPlayerDamage;
  train.bossStats->MoveSpeed = TrainMoveSpeed;
  // The settings above must be in place by now, as Init passes them on to the containers and
  // contact detectors.
  train.Init();
  train.OnHpBossChanged.Add(this, &MiniBoss10::OnHPTrainChange);
  train.OnMoveStart.Add(this, &MiniBoss10::OnMoveStart);
  train.OnMoveDone.Add(this, &MiniBoss10::OnMoveDone);
  train.OnUnitDie.Add(this, &MiniBoss10::OnTrainDie);
}

// A scratch makes each train tell its hit points.
engine::Routine MiniBoss10::CalculateBossHP() {
  co_await engine::NextFrame();
  // This costs one point for each train that carries enemies, so the fight opens at up to 2 below
  // the full sum.
  for (const auto& train : {TrainA, TrainB})
    if (!train->Enemies().empty()) train->Enemies()[0]->TakeDamage(1);
}

void MiniBoss10::OnStarted() {
  BossFrame::OnStarted();
  if (!hasBegun) ShowTrains(false);
}

void MiniBoss10::ShowTrains(bool show) {
  for (const auto& train : {TrainA, TrainB}) train->object.Parent()->SetActive(show);
}

void MiniBoss10::GoActive(float delay) {
  BossFrame::GoActive(delay);
  // Later calls still reach BossFrame, but the trains are shown and sent off just once.
  if (std::exchange(hasBegun, true)) return;
  ShowTrains(true);
  TrainA->GoActive();
  TrainB->GoActive();
  Run(BeginLater());
}

engine::Routine MiniBoss10::BeginLater() {
  if (MoveDelay > 0) co_await engine::Seconds(MoveDelay);
  MoveTrains();
}

// --- The timetable

bool MiniBoss10::IsTrainAlive(const MiniBoss10Train* train) {
  // A train hidden through its parent counts as not alive here, whatever hit points it has left.
  return train && train->object.IsActiveInScene() && train->IsAlive();
}

void MiniBoss10::MoveTrains() {
  if (HasFallen()) return;
  trainMoveDone = 0;
  const auto send = [this](MiniBoss10Train* train, DoTweenPathX& path, float delay, bool& reverse) {
    if (!IsTrainAlive(train)) return;
    // The flag belongs to the group, so the flip lasts: a group that starts with false runs
    // reversed on its first use and forward on its second.
    if (FlipMoveDirection) reverse = !reverse;
    train->Move(path, delay, reverse);
  };
  // With no track groups, at() throws.
  TrackGroup& group = TrackGroups.at(engine::RandomInt(0, static_cast<int>(TrackGroups.size())));
  send(TrainA.Get(), *group.PathA, group.DelayA, group.ReverseA);
  send(TrainB.Get(), *group.PathB, group.DelayB, group.ReverseB);
}

engine::RoutineHandle& MiniBoss10::StopOf(const MiniBoss10Train& train) {
  return TrainA == &train ? doCoroutineA : doCoroutineB;
}

void MiniBoss10::OnMoveStart(MiniBoss10Train& train) {
  // A timer left from the last run would otherwise stop the train at the wrong point of this one.
  StopOf(train).Stop();
  if (AttackWhileMoving && IsTrainAlive(&train)) train.Attack(nullptr, -1);
  StopOf(train) = Run(StopOnce(train));
}

engine::Routine MiniBoss10::StopOnce(engine::Ref<MiniBoss10Train> train) {
  // With a share of 0.5 and a MiddleTrackTime of 6 the train stops after 3 seconds. It may fall
  // during either wait, so each is followed by a new check.
  co_await engine::Seconds((train == TrainA ? TrainAStopPoint : TrainBStopPoint) * train->MiddleTrackTime());
  if (IsTrainAlive(train.Get())) PauseTrain(*train);
  co_await engine::Seconds(StoppingTime);
  if (IsTrainAlive(train.Get())) ResumeTrain(*train);
}

void MiniBoss10::PauseTrain(MiniBoss10Train& train) {
  train.Pause();
  train.DropSoldiers();
  if (!AttackWhileMoving) train.Attack(nullptr, -1);
}

void MiniBoss10::ResumeTrain(MiniBoss10Train& train) {
  train.Resume();
  if (!AttackWhileMoving) train.StopAttack();
}

void MiniBoss10::OnMoveDone(MiniBoss10Train& train) {
  StopOf(train).Stop();
  // With both alive, the first arrival makes 1 of 2 and waits; the second starts the next round.
  if (++trainMoveDone >= trainMoveDoneMax) MoveTrains();
}

void MiniBoss10::CountSoldier(Enemy& soldier) {
  ++CurrentNumEnemyOnMap;
  soldier.OnDie.Add(this, [this] { --CurrentNumEnemyOnMap; });  // for this life of his
}

// --- Its hit points

void MiniBoss10::OnHPTrainChange() {
  bossCurrentHp = TrainA->BossCurrentHp() + TrainB->BossCurrentHp();
  BossMultiPower();
  OnHpBossChanged.Raise();
}

void MiniBoss10::OnTrainDie(GameUnit& unit) {
  auto& train = static_cast<MiniBoss10Train&>(unit);
  // If the other train has already arrived, the count is 1 and the limit now drops from 2 to 1. No
  // further arrival would come to start the next round, so it is started below. If the other is
  // still under way, its own arrival does it.
  --trainMoveDoneMax;
  lastStand = train.transform.Position();
  if (train.IsPausing) train.Resume();
  if (!IsTrainAlive((TrainA == &train ? TrainB : TrainA).Get()))
    FallApart();
  else if (trainMoveDone >= trainMoveDoneMax)
    MoveTrains();  // the other has been waiting for this one
}

}  // namespace ZD
