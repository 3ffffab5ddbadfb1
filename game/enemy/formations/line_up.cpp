#include "game/enemy/formations/line_up.h"

#include "game/units/static_mover.h"

namespace ZD {

static const engine::Registered<EnemyLineUp> registered;
static const engine::Registered<WheelLineUp> registeredWheel;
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

void WheelLineUp::Fields(engine::FieldList& f) {
  EnemyLineUp::Fields(f);
  f("speed", speed);
}

void WheelLineUp::OnJoined() {
  const engine::Vec2 spoke = transform.Position() - leader->transform.Position();
  radius = spoke.Length();
  bearing = engine::AngleOf(spoke);
  untilStep = 0;
}

void WheelLineUp::OnFrame() {
  constexpr float STEP = 0.25f;  // seconds from one place to the next
  if (!IsLed() || radius <= 0 || !thisEnemy->IsAlive() || (untilStep -= engine::DeltaTime()) > 0) return;
  untilStep += STEP;
  bearing += engine::Degrees(speed / radius) * STEP;
  const engine::Vec2 place = leader->transform.Position() + engine::Direction(bearing) * radius;
  const float way = (place - engine::Vec2(transform.Position())).Length();
  thisMover->SetMoveSpeed(std::min(way / STEP, speed * 2));  // who was held up catches up
  thisMover->Go(place);
}

engine::Vec2 RankAiming::WayToTarget() const {
  const auto* line = unit->Get<EnemyLineUp>();
  const GameUnit& first = line && line->IsLed() ? static_cast<const GameUnit&>(*line->leader) : *unit;
  return unit->Target->transform.Position() - first.transform.Position();
}

}  // namespace ZD
