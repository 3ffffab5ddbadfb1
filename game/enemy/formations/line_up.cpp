/*
 * Ties an enemy's own mover to a leader and takes it out of the reach of the enemy's mind.
 * StartSetUp keeps that mover, pins the enemy and subscribes to the leader's events; from then on
 * the plain line-up repeats his goals with an offset, while wheel and column work out a new place
 * every quarter second. The leader's death goes through Release, which gives the enemy its freedom
 * back. The aiming at the end uses the same tie to turn a rank's guns in parallel.
 */
#include "game/enemy/formations/line_up.h"

#include "game/units/static_mover.h"

namespace ZD {

static const engine::Registered<EnemyLineUp> registered;
static const engine::Registered<WheelLineUp> registeredWheel;
static const engine::Registered<ColumnLineUp> registeredColumn;
static const engine::Registered<RankAiming> registeredAiming;

void EnemyLineUp::StartSetUp() {
  if (!leader || inited) return;
  inited = isLed = true;
  thisEnemy = Get<DynamicEnemy>();
  thisMover = thisEnemy->Mover;
  leaderMover = leader->Mover;
  offsetPosition = transform.Position() - leader->transform.Position();

  // The enemy's own mover has to be kept before this, since pinning puts another one into its
  // Mover.
  staticMover = StaticMover::Pin(*thisEnemy);

  leaderMover->OnStart.Add(this, &EnemyLineUp::MoveTo);
  leaderMover->OnDone.Add(this, &EnemyLineUp::OnDone);
  leader->OnDie.Add(this, &EnemyLineUp::LeaderDie);
  thisEnemy->OnDie.Add(this, &EnemyLineUp::OnDie);
  OnJoined();
}

// Meant for after Release: by then the enemy has its own mover back, which StartSetUp reads anew.
// Clearing inited is what lets it run a second time.
void EnemyLineUp::Follow(DynamicEnemy& another) {
  leader = another;
  inited = hasLostLeader = false;
  StartSetUp();
}

// In this life it may have another leader, or none.
void EnemyLineUp::OnTaken(const engine::Component& /*original*/) {
  // Only a line-up that was set up has a pinned mover to release. Release also marks the leader as
  // lost, so that mark is cleared after it.
  if (std::exchange(inited, false)) Release();
  hasLostLeader = false;
}

void EnemyLineUp::Fields(engine::FieldList& f) { f("leader", leader); }

void EnemyLineUp::MoveTo(GameUnit& /*leaderUnit*/) {
  if (!leaderMover->IsEnabled() || !thisEnemy->IsAlive()) return;
  thisMover->SetMoveSpeed(leader->MoveSpeed);
  thisMover->Go(leaderMover->ToPosition + offsetPosition);
}

// It takes itself off the event, so later arrivals of the leader no longer stop this one.
void EnemyLineUp::OnDone(GameUnit& /*leaderUnit*/) {
  thisMover->Stop();
  leaderMover->OnDone.Remove(this, &EnemyLineUp::OnDone);
}

void EnemyLineUp::OnDie() {
  thisMover->Stop();
  Forget();
  inited = hasLostLeader = false;  // in its next life it may have another leader
}

void EnemyLineUp::LeaderDie() { Release(); }

void EnemyLineUp::Release() {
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
  // Adding the step instead of setting it carries a late frame's excess over, so the wheel keeps
  // its pace. At speed 2.4 and radius 2 each step turns it by about 17 degrees.
  untilStep += STEP;
  bearing += engine::Degrees(speed / radius) * STEP;
  thisMover->StepTo(leader->transform.Position() + engine::Direction(bearing) * radius, STEP, speed * 2);
}

void ColumnLineUp::Fields(engine::FieldList& f) {
  EnemyLineUp::Fields(f);
  f("closesUp", closesUp);
}

void ColumnLineUp::OnTaken(const engine::Component& original) {
  EnemyLineUp::OnTaken(original);
  heir = nullptr;
}

// His first leg says which way the column looks.
void ColumnLineUp::OnJoined() {
  const engine::Vec2 head = leader->transform.Position();
  const bool isOnWay = leader->patrolType == PatrolType::Path && !leader->PatrolPath.empty();
  KeepPlace(isOnWay ? (engine::Vec2(leader->PatrolPath[0]) - head).Normalized() : engine::Vec2{0, -1});
}

// The fallen leader's own line-up is where the others meet: the first to hear of his death enters
// himself as heir and stays free, and each later one follows him.
void ColumnLineUp::LeaderDie() {
  auto* fallen = leader->Get<ColumnLineUp>();
  EnemyLineUp::LeaderDie();
  if (!closesUp || !fallen || !thisEnemy->IsAlive()) return;
  if (!fallen->heir) {
    fallen->heir = *thisEnemy;
    return;
  }
  Follow(*fallen->heir);
  // Following has already set a place by the heir's patrol path; this replaces it with one by the
  // way he looks now.
  KeepPlace(leader->transform.Up());
}

// For a leader at (0, 0) looking down and a follower at (1, 2), behind is 2 and aside is 1. The
// first track is laid one unit further back than the follower, at (0, 3), so that his place lies
// between two tracks from the start.
void ColumnLineUp::KeepPlace(engine::Vec2 ahead) {
  const engine::Vec2 head = leader->transform.Position();
  const engine::Vec2 offset = engine::Vec2(transform.Position()) - head;
  behind = -offset.Dot(ahead);
  aside = offset.Dot({-ahead.y, ahead.x});
  tracks = {head - ahead * (behind + 1), head};
  untilStep = 0;
}

void ColumnLineUp::OnFrame() {
  constexpr float STEP = 0.25f, TRACK = 0.3f;  // seconds from one place to the next; units between two tracks
  if (!IsLed() || !thisEnemy->IsAlive()) return;
  const engine::Vec2 head = leader->transform.Position();
  if ((head - tracks.back()).Length() > TRACK) tracks.push_back(head);
  if ((untilStep -= engine::DeltaTime()) > 0) return;
  untilStep += STEP;
  // In that example the tracks are 3 long, less 2 behind, which leaves 1: the place on the track
  // is (0, 2), before the step aside.
  float rest = (head - tracks.back()).Length() - behind;  // of the way from the oldest track to its place
  for (size_t i = 1; i < tracks.size(); ++i) rest += (tracks[i] - tracks[i - 1]).Length();
  // Tracks he has wholly passed are dropped, but two must remain, as they give the direction.
  while (tracks.size() > 2 && rest > (tracks[1] - tracks[0]).Length()) {
    rest -= (tracks[1] - tracks[0]).Length();
    tracks.pop_front();
  }
  const engine::Vec2 ahead = (tracks[1] - tracks[0]).Normalized();
  const engine::Vec2 place = tracks[0] + ahead * rest + engine::Vec2{-ahead.y, ahead.x} * aside;
  thisMover->StepTo(place, STEP, leader->MoveSpeed * 2);
}

// Measured from the leader's place while there is one, else from his own. The unit must have a
// target.
engine::Vec2 RankAiming::WayToTarget() const {
  const auto* line = unit->Get<EnemyLineUp>();
  const GameUnit& first = line && line->IsLed() ? static_cast<const GameUnit&>(*line->leader) : *unit;
  return unit->Target->transform.Position() - first.transform.Position();
}

}  // namespace ZD
