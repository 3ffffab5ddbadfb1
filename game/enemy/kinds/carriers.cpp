/*
 * Ties units to others: a container gives out its items one by one, a train car opens to attacks
 * when its riders are gone, and a raft sinks with its unit. The container keeps the indices of
 * what is left, so TakenItems itself stays whole for the next Fill. Car and raft listen to their
 * riders' OnDie, and renew that each time they are enabled.
 */
#include "game/enemy/kinds/carriers.h"

#include <numeric>

#include "engine/anim/animator.h"
#include "engine/core/log.h"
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
  f("OnTaken", OnItemTaken)("Take", &TakableContainerUnit::Take)("Fill", &TakableContainerUnit::Fill);
}

void TakableContainerUnit::OnEnabled() {
  if (TakenItems.empty()) engine::LogError(object.Path() + ": TakenItems is not valid!");
  Fill();
}

void TakableContainerUnit::Take() {
  if (left.empty()) return;
  // Without the random choice the last one goes first: of three items, left holds 0, 1, 2 and item
  // 2 is taken.
  const auto taken = UseRandomTaken ? left.begin() + engine::RandomInt(0, Count()) : left.end() - 1;
  lastTakenItem = TakenItems[*taken];
  left.erase(taken);
  // Listeners hear of it when the count has already dropped and lastTakenItem is set, but before
  // the item is hidden.
  OnItemTaken.Raise(*this);
  lastTakenItem->SetActive(false);
}

void TakableContainerUnit::Fill() {
  left.resize(TakenItems.size());
  std::iota(left.begin(), left.end(), 0);
  for (const auto& item : TakenItems) item->SetActive(true);
}

engine::Vec2 TakableContainerUnit::GetTakenPositionRandom() const {
  const engine::Vec2 here = transform.Position();
  return TakenPositions.empty() ? here
                                : here + TakenPositions[engine::RandomInt(0, static_cast<int>(TakenPositions.size()))];
}

engine::Vec2 TakableContainerUnit::GetTakenPosition(int index) const {
  return index >= 0 && index < std::ssize(TakenPositions) ? TakenPositions[index] : engine::Vec2(transform.Position());
}

void TrainCarController::Fields(engine::FieldList& f) {
  f("Owner", Owner)("OwnerCollider", OwnerCollider)("EnemiesOnTrain", EnemiesOnTrain)("OwnerAnim", OwnerAnim);
}

void TrainCarController::OnTaken(const engine::Component& /*original*/) {
  // Brings back riders left inactive by an earlier use, since OnEnabled counts only active ones.
  for (const auto& rider : EnemiesOnTrain)
    if (rider) rider->object.SetActive(true);
}

void TrainCarController::OnFrame() {
  if (OwnerAnim && Owner->Target)
    OwnerAnim->Set("Direction", Owner->Target->transform.Position().y - transform.Position().y);
}

void TrainCarController::OnEnabled() {
  totalEnemy = 0;
  for (const auto& rider : EnemiesOnTrain) {
    if (!rider || !rider->object.IsActive()) continue;  // he fell before the car was switched off
    ++totalEnemy;
    // Removing first keeps a single subscription over repeated enabling; with two, one death would
    // count twice and open the car too early.
    rider->OnDie.Remove(this, &TrainCarController::OnEnemieOnTrainDie);
    rider->OnDie.Add(this, &TrainCarController::OnEnemieOnTrainDie);
  }
  // A car whose listed riders are all gone opens at once, but one with an empty list stays closed.
  Open(totalEnemy == 0 && !EnemiesOnTrain.empty());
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
  if (!Unit) return;
  Unit->object.SetActive(true);  // he went down with it in its last life
  // This drops every listener to the unit's death, not just the raft's, so others have to be added
  // afterwards.
  Unit->OnDie.Clear();
  Unit->OnDie.Add(this, &Raft::Sink);
}

void Raft::Sink() {
  // Raised before the despawn, so that listeners run while the raft is still in place.
  OnDie.Raise();
  Utils::Despawn(object);
}

}  // namespace ZD
