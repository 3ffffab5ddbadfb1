/*
 * Swaps a mover that stays put into an enemy's Mover slot and keeps the former one for later. Pin
 * and OnStarted lead to SetStatic; the owner's death or SetDynamic leads to GiveBack.
 */
#include "game/units/static_mover.h"

#include "game/units/dynamic_enemy.h"

namespace ZD {

static const engine::Registered<StaticMover> registered;

StaticMover& StaticMover::Pin(Enemy& unit) {
  auto& pin = unit.object.GetOrAdd<StaticMover>();
  pin.Owner = unit;
  pin.SetStatic();
  return pin;
}

void StaticMover::OnStarted() {
  SetStatic();
  BaseMover::OnStarted();
}

void StaticMover::SetStatic() {
  eOwner = dynamic_cast<DynamicEnemy*>(Owner.Get());
  // Without the second check, OnStarted coming after Pin would save this mover as its own
  // predecessor and listen for the death twice.
  if (!eOwner || eOwner->Mover == this) return;
  savedMover = eOwner->Mover;
  eOwner->Mover = this;
  eOwner->OnUnitDie.Add(this, &StaticMover::GiveBack);
}

void StaticMover::SetDynamic() {
  if (!eOwner || !savedMover) return;
  // Raised before the swap, so whoever waits on this mover is told before it leaves the slot.
  if (eOwner->IsAlive() && eOwner->object.IsActiveInScene()) Stop();
  GiveBack();
}

void StaticMover::GiveBack() {
  eOwner->OnUnitDie.Remove(this, &StaticMover::GiveBack);
  eOwner->Mover = savedMover;
  // An empty savedMover marks the swap as undone, which makes a later SetDynamic do nothing.
  savedMover = nullptr;
}

void StaticMover::Go(const engine::Vec3& position) {
  ToPosition = position;
  Stop();
}

void StaticMover::Stop() {
  if (Owner && object.IsActiveInScene()) OnDone.Raise(*Owner);
}

}  // namespace ZD
