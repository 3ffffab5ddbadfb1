/*
 * Units that carry others: a container hands out its listed items one at a time, a train car is
 * closed to damage until its riders are dead, and a raft goes when its unit dies. The container
 * tracks what is still on board as a list of indices, which Take shortens and Fill restores. Car
 * and raft do their work in handlers they attach to the deaths of other units whenever they are
 * enabled.
 */
#include "game/units/kinds/carriers.h"

#include <numeric>

#include "engine/physics/collider.h"
#include "engine/time/random.h"
#include "game/core/pool/spawn.h"

namespace ZD {

static const engine::Registered<TakableContainerUnit> registeredContainer;
static const engine::Registered<TrainCarController> registeredCar;
static const engine::Registered<Raft> registeredRaft;

void TakableContainerUnit::Fields(engine::FieldList& f) {
  GameUnit::Fields(f);
  f("UseRandomTaken", UseRandomTaken)("TakenItems", TakenItems)("TakenPositions", TakenPositions);
}

void TakableContainerUnit::OnEnabled() {
  left.resize(TakenItems.size());
  std::iota(left.begin(), left.end(), 0);
}

void TakableContainerUnit::Take() {
  if (left.empty()) return;
  // The entries are indices into TakenItems, which itself never shrinks here. Without the random
  // choice the last goes first: three items leave as 2, 1, 0.
  const auto taken = UseRandomTaken ? left.begin() + engine::RandomInt(0, Count()) : left.end() - 1;
  lastTakenItem = TakenItems[*taken];
  left.erase(taken);
  // Listeners run while the item is still active; it is switched off after them.
  OnItemTaken.Raise(*this);
  lastTakenItem->SetActive(false);
}

void TakableContainerUnit::Fill() {
  OnEnabled();
  for (const auto& item : TakenItems) item->SetActive(true);
}

engine::Vec2 TakableContainerUnit::GetTakenPositionRandom() const {
  const engine::Vec2 here = transform.Position();
  return TakenPositions.empty() ? here
                                : here + TakenPositions[engine::RandomInt(0, static_cast<int>(TakenPositions.size()))];
}

void TrainCarController::Fields(engine::FieldList& f) {
  f("Owner", Owner)("OwnerCollider", OwnerCollider)("EnemiesOnTrain", EnemiesOnTrain);
}

void TrainCarController::OnEnabled() {
  Open(false);
  totalEnemy = static_cast<int>(EnemiesOnTrain.size());
  for (const auto& rider : EnemiesOnTrain) {
    // Removed before it is added, so that a car enabled again doesn't count one death twice.
    rider->OnDie.Remove(this, &TrainCarController::OnEnemieOnTrainDie);
    rider->OnDie.Add(this, &TrainCarController::OnEnemieOnTrainDie);
  }
}

void TrainCarController::OnEnemieOnTrainDie() {
  if (--totalEnemy <= 0) Open(true);
}

void TrainCarController::Open(bool toAttacks) {
  Owner->CanBeAttacked = Owner->TakeDamageByPlayerBullet = toAttacks;
  OwnerCollider->SetEnabled(toAttacks);
}

void Raft::Fields(engine::FieldList& f) { f("Unit", Unit)("OnDie", OnDie); }

void Raft::OnEnabled() {
  // Drops everybody's handlers, not just its own from an earlier life.
  Unit->OnDie.Clear();
  Unit->OnDie.Add(this, &Raft::Sink);
}

void Raft::Sink() {
  OnDie.Raise();
  Utils::Despawn(object);
}

}  // namespace ZD
