#include "game/enemy/formations/line_up.h"

#include "game/units/static_mover.h"

namespace ZD {

static const engine::Registered<EnemyLineUp> registered;
static const engine::Registered<RankAiming> registeredAiming;

void EnemyLineUp::StartSetUp() {
  if (!leader || inited) return;
  inited = isLed = true;
  thisEnemy = Get<DynamicEnemy>();
  thisMover = thisEnemy->Mover;
  leaderMover = leader->Mover;
  offsetPosition = transform.Position() - leader->transform.Position();

  staticMover = StaticMover::Pin(*thisEnemy);

  leaderMover->OnStart.Add(this, &EnemyLineUp::MoveTo);
  leaderMover->OnDone.Add(this, &EnemyLineUp::OnDone);
  leader->OnDie.Add(this, &EnemyLineUp::LeaderDie);
  thisEnemy->OnDie.Add(this, &EnemyLineUp::OnDie);
  OnJoined();
}

// In this life it may have another leader, or none.
void EnemyLineUp::OnTaken(const engine::Component& /*original*/) {
  if (std::exchange(inited, false)) LeaderDie();
  hasLostLeader = false;
}

void EnemyLineUp::Fields(engine::FieldList& f) { f("leader", leader); }

void EnemyLineUp::MoveTo(GameUnit& /*leaderUnit*/) {
  if (!leaderMover->IsEnabled() || !thisEnemy->IsAlive()) return;
  thisMover->SetMoveSpeed(leader->MoveSpeed);
  thisMover->Go(leaderMover->ToPosition + offsetPosition);
}

void EnemyLineUp::OnDone(GameUnit& /*leaderUnit*/) {
  thisMover->Stop();
  leaderMover->OnDone.Remove(this, &EnemyLineUp::OnDone);
}

void EnemyLineUp::OnDie() {
  thisMover->Stop();
  Forget();
  inited = hasLostLeader = false;  // in its next life it may have another leader
}

void EnemyLineUp::LeaderDie() {
  Forget();
  hasLostLeader = true;
  staticMover->SetDynamic();
}

void EnemyLineUp::Forget() {
  isLed = false;
  if (leaderMover) {
    leaderMover->OnStart.Remove(this, &EnemyLineUp::MoveTo);
    leaderMover->OnDone.Remove(this, &EnemyLineUp::OnDone);
  }
  if (leader) leader->OnDie.Remove(this, &EnemyLineUp::LeaderDie);
}

engine::Vec2 RankAiming::WayToTarget() const {
  const auto* line = unit->Get<EnemyLineUp>();
  const GameUnit& first = line && line->IsLed() ? static_cast<const GameUnit&>(*line->leader) : *unit;
  return unit->Target->transform.Position() - first.transform.Position();
}

}  // namespace ZD
