/*
 * Keeps the hit points of a unit and reports what happens to them. Damage goes through
 * SetCurrentHp(), which raises OnChangeHP; OnTakeDamage comes next, and Die() follows if less than
 * one point is left. Die() here just tells the listeners and does not remove the unit, which is
 * what Despawn() does. Units are reused, so OnTaken() puts back what a former life may have
 * changed.
 */
#include "game/units/game_unit.h"

#include "engine/physics/collider.h"
#include "engine/time/routine.h"
#include "engine/time/timer.h"
#include "game/core/pool/spawn.h"
#include "game/units/messages.h"
#include "game/units/target_choice.h"

namespace ZD {

void GameUnit::Fields(engine::FieldList& f) {
  f("InforType", InforType)("idEnemy", idEnemy)("idOther", idOther)("idBoss", idBoss);
  f("unitType", unitType)("typePirotity", typePirotity)("pirority", pirority);
  f("AutoActive", AutoActive)("IsSpawned", IsSpawned)("CanBeAttacked", CanBeAttacked);
  f("TakeDamageByEnemyBullet", TakeDamageByEnemyBullet)("TakeDamageByPlayerBullet", TakeDamageByPlayerBullet);
  f("isShowTextDamage", isShowTextDamage)("camShakeWhenDie", camShakeWhenDie);
  f("Icon", Icon)("HitCollider2D", HitCollider2D)("Target", Target);
  f("Die", &GameUnit::Die)("GoActive", &GameUnit::GoActive)("GoDisable", &GameUnit::GoDisable);
}

// However its last life ended: wounded, paused, hidden or out of reach.
void GameUnit::OnTaken(const engine::Component& original) {
  const auto& model = static_cast<const GameUnit&>(original);
  CanBeAttacked = model.CanBeAttacked;
  TakeDamageByPlayerBullet = model.TakeDamageByPlayerBullet;
  if (HitCollider2D && model.HitCollider2D) HitCollider2D->SetEnabled(model.HitCollider2D->IsEnabled());
  IsInitialize = IsPausing = false;
}

void GameUnit::OnDisabled() { isReceiveCritDamage = isReceiveEffectDamage = false; }

bool GameUnit::IsAlive() const { return CurrentHp() >= 1 && std::isfinite(CurrentHp()); }

void GameUnit::SetCurrentHp(float value) {
  // Stored between 0 and HP(), so the full hit points must be set before the current ones: while
  // HP() is 0, a value of 50 ends up as 0.
  unitAttribute.CurrentHp.SetValueCount(value <= 0 ? 0 : std::min(value, HP()));
  OnChangeHP.Raise(value, *this);
}

void GameUnit::AddCurrentHp(float addHp) { SetCurrentHp(CurrentHp() + addHp); }

void GameUnit::Init() {
  IsInitialize = false;
  // Replaces the whole set, full and current hit points included, so values set earlier are lost.
  unitAttribute = UnitStats();
  OnInitUnit.Raise(*this);
}

void GameUnit::TakeDamage(float value, bool /*needCalculateReduceDamage*/) {
  // A multiplier of 0.5 turns a hit of 10 into 15.
  float damage = value * (1 + unitAttribute.DamgeMultiplier);
  SetCurrentHp(CurrentHp() - damage);
  OnTakeDamage.Raise(damage, *this);
  if (!IsAlive()) Die();
  // Cleared after the events, so their listeners can still ask what kind of hit it was.
  isReceiveCritDamage = isReceiveEffectDamage = false;
}

void GameUnit::TakeDamage(float value, GameUnit* /*owner*/) { TakeDamage(value, true); }

void GameUnit::Die() {
  // Its own listeners come first, then those of the general message.
  OnUnitDie.Raise(*this);
  Messages::UnitDie.Send(*this);
}

void GameUnit::Despawn(float delay) {
  if (delay > 0)
    Run(DespawnLater(delay));
  else
    Utils::Despawn(object);
}

engine::Routine GameUnit::DespawnLater(float delay) {
  co_await engine::Seconds(delay);
  Utils::Despawn(object);
}

void GameUnit::Pause(float secondUnpause) {
  Pause();
  engine::After(secondUnpause, {this, [this] {
                                  if (IsAlive()) Resume();
                                }});
}

GameUnit* GameUnit::Of(const engine::Collider& collider) { return collider.object.GetInParents<GameUnit>(); }

engine::Object* GameUnit::Living(engine::Object* target) {
  // A target without a GameUnit has no hit points to lose and is returned as it is.
  const auto* unit = target ? target->Get<GameUnit>() : nullptr;
  return unit && !unit->IsAlive() ? nullptr : target;
}

int GameUnit::Pirority() const { return Helper::GetPirority(typePirotity, pirority); }

engine::Vec2 GameUnit::HitCenter() const {
  return HitCollider2D ? HitCollider2D->Center() : engine::Vec2(transform.Position());
}

void GameUnit::GetCurrentLayer() {
  // Looking again after a change would note the borrowed layer as its own.
  if (sortingGroup) return;
  sortingGroup = object.GetInChildren<engine::SortingGroup>(true);
  if (sortingGroup) ownLayer = sortingGroup->sorting.layer;
}

void GameUnit::SetLayerSortingGroup(engine::SortingLayer layer) {
  GetCurrentLayer();
  if (sortingGroup) sortingGroup->sorting.layer = layer;
}

void GameUnit::ResetLayer() {
  if (sortingGroup) sortingGroup->sorting.layer = ownLayer;
}

}  // namespace ZD
