/*
 * Brings in a group of enemies one by one and leads them on patrol behind an anchor, which is this
 * object's own transform. Enter spawns a member for each position; when all have arrived or fallen
 * on the way, Patrol starts the anchor, and OnUpdate sends the members after it to their slots.
 * Enemies and Positions share their indices, so after the entry they must shrink together.
 */
#include "game/enemy/formations/enemy_group.h"

#include "engine/core/box_format.h"
#include "engine/time/clock.h"
#include "engine/time/tween.h"
#include "game/core/pool/spawn.h"

namespace ZD {

static const engine::Registered<AIEnemyGroup> registered;

void AIEnemyGroup::Fields(engine::FieldList& f) {
  f.Required("EnemyPrefab", EnemyPrefab);
  f("UseStartPosition", UseStartPosition)("StartPosition", StartPosition)("StartDelay", StartDelay);
  f("StartInterval", StartInterval)("Columns", Columns)("Rows", Rows)("SpaceX", SpaceX)("SpaceY", SpaceY);
  f("Positions", Positions)("PatrolType", PatrolType)("PatrolPath", PatrolPath)("PatrolBox", PatrolBox);
  f("PatrolSpeed", PatrolSpeed)("PatrolRestTime", PatrolRestTime)("IsClosedPatrol", IsClosedPatrol);
  f("isRelative", isRelative)("OnEnemySpawn", OnEnemySpawn)("CreateFormation", &AIEnemyGroup::CreateFormation);
  f("Spawn", &AIEnemyGroup::Spawn)("Patrol", &AIEnemyGroup::Patrol);
}

void AIEnemyGroup::OnEnabled() {
  // Taken only while there are no members, for the patrol moves the transform and a later enabling
  // would shift the whole path.
  if (isRelative && Enemies.empty()) origin = transform.Position();
}

void AIEnemyGroup::CreateFormation() {
  if (Columns > 0 && Rows > 0) Positions = Ranks(Columns, Rows, {SpaceX, SpaceY});
}

// --- Coming in

void AIEnemyGroup::Spawn() {
  if (!Positions.empty()) Run(Enter());
}

engine::Routine AIEnemyGroup::Enter() {
  co_await engine::Seconds(StartDelay);
  arrivals = 0;
  Enemies.clear();
  while (Enemies.size() < Positions.size()) {
    // The slot index is the number already in, as the member joins the list only further down.
    const engine::Vec3 entry = UseStartPosition ? origin + engine::Vec3(StartPosition) : Slot(Enemies.size());
    const engine::LifeRef<GroundEnemy> member = Utils::Spawn(*EnemyPrefab, entry);
    member->AutoReady = false;
    member->OnTargetReached.Add(this, &AIEnemyGroup::OnArrived);
    OnEnemySpawn.Raise(*member);
    member->object.SetActive(false);
    co_await engine::Seconds(1);
    member->object.SetActive(true);
    member->InGroup = true;
    member->MoveSpeed = 1;
    member->ChangeMoveSpeed(1);
    member->SetSearchInfo(false, 1);
    member->OnUnitDie.Add(this, &AIEnemyGroup::OnMemberDie);
    Enemies.push_back(member);
    if (UseStartPosition) member->MoveTo(Slot(Enemies.size() - 1));
    co_await engine::Seconds(UseStartPosition ? StartInterval : 0);
  }
}

void AIEnemyGroup::OnArrived(DynamicEnemy& member) {
  member.Ready();  // and reports no more
  // The report that completes the count starts the patrol; with 6 positions it is the sixth.
  if (++arrivals == std::ssize(Positions)) Patrol();
}

// The others don't wait for one who fell on the way.
void AIEnemyGroup::OnMemberDie(GameUnit& unit) {
  auto& member = static_cast<GroundEnemy&>(unit);
  member.OnUnitDie.Remove(this, &AIEnemyGroup::OnMemberDie);
  if (UseStartPosition && !member.IsReady) OnArrived(member);
}

// --- On patrol

void AIEnemyGroup::Patrol() {
  if (PatrolPath.empty()) return;
  leading.Stop();
  // A tween still running would pull the anchor away from the start of the path.
  engine::KillTweens(object);
  course = {};
  transform.SetPosition(origin + PatrolPath[0]);
  // A single point without a random box leaves nowhere to go, so the anchor just stands there.
  if (PatrolType == ZD::PatrolType::RandomInBox || PatrolPath.size() > 1) leading = Run(Lead());
}

engine::Routine AIEnemyGroup::Lead() {
  while (true) {
    const engine::Vec3 goal = origin + course.Next(PatrolType, PatrolPath, PatrolBox, IsClosedPatrol);
    co_await engine::MoveTo(transform, goal, engine::AtSpeed(PatrolSpeed))
        .Ease(engine::EEase::Linear)
        .OnStep({this, [this] { OnUpdate(); }});
    // Looked at after each leg; OnUpdate has taken out the fallen by then.
    if (Enemies.empty()) break;
    co_await engine::Seconds(PatrolRestTime);
  }
}

// The faster the anchor, the more seldom they follow it.
void AIEnemyGroup::OnUpdate() {
  // The pause in seconds is a fifth of the speed: 0.2 at speed 1, 0.4 at speed 2.
  if ((updateTime += engine::DeltaTime()) <= PatrolSpeed / 5) return;
  updateTime = 0;
  for (size_t i = 0; i < Enemies.size();) {
    if (!Enemies[i] || !Enemies[i]->object.IsActive()) {
      Enemies.erase(Enemies.begin() + i);
      // The position goes with its member, so those behind close up. The index stays, as the next
      // member has moved into it.
      Positions.erase(Positions.begin() + i);
      continue;
    }
    if (Enemies[i]->InGroup) Enemies[i]->MoveTo(Slot(i));
    ++i;
  }
}

}  // namespace ZD
