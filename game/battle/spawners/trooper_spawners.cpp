/*
 * Drops groups of troopers and puts what they carry where they land. A derived spawner's SpawnRun
 * starts one SpawnPlane routine per group; that waits, lets Approach bring the plane, then spawns
 * the troopers at LandingPoint plus Fall. Each trooper gets a callback that leads to Land, where
 * an enemy he carries receives his orders. The derived spawners differ in how groups are timed and
 * where plane, jump and landing lie.
 */
#include "game/battle/spawners/trooper_spawners.h"

#include "engine/core/box_format.h"
#include "engine/time/tween.h"
#include "game/core/pool/spawn.h"
#include "game/core/utils/geometry.h"
#include "game/enemy/kinds/aoe_unit.h"
#include "game/enemy/kinds/para_trooper.h"
#include "game/units/set_pieces/obstacle.h"

namespace ZD {

using engine::Seconds;
using engine::Vec2;
using engine::Vec3;

static const engine::Registered<ParaTrooperSpawner> registeredFirst;
static const engine::Registered<ParaTrooperSpawnerv2> registeredSecond;
static const engine::Registered<ParaTrooperSpawnerV3> registeredThird;
static const engine::Registered<AirplaneSpawner> registeredAirplane;

void TrooperSpawner::ParaTrooperUnitData::Fields(engine::FieldList& f) {
  f("Template", Template)("Num", Num)("Delay", Delay)("Interval", Interval)("Scale", Scale)("Rotation", Rotation);
}

void TrooperSpawner::Fields(engine::FieldList& f) {
  BaseSpawner::Fields(f);
  f("Units", Units)("Height", Height)("PatrolBox", PatrolBox)("HoldRegionRadius", HoldRegionRadius);
}

// The group is a copy, so it stays valid across the waits. With Loop set, each round waits for
// Delay and calls Approach again, and End is not reached.
engine::Routine TrooperSpawner::SpawnPlane(Group group) {
  do {
    co_await Seconds(group.Delay);
    co_await Approach();
    for (int i = 0; i < group.Num && group.Template; ++i) {
      if (i > 0) co_await Seconds(group.Interval);
      Spawn(group, i);
    }
  } while (Loop);
  End();
}

engine::Routine TrooperSpawner::Approach() { co_return; }

void TrooperSpawner::Spawn(const Group& group, int number) {
  const Vec3 point = LandingPoint(number, group.Num);
  auto& trooper = static_cast<ParaTrooper&>(Place(*group.Template, point + Fall(), group.Rotation, group.Scale));
  // The callback keeps a Ref instead of a bare pointer, since the spawner can be gone before the
  // trooper is down; the Ref then tests as empty.
  trooper.Go(point, Fall(), [self = engine::Ref<TrooperSpawner>(this)](ParaTrooper& landed) {
    if (self) return self->Land(landed);
    // His plane was shot down meanwhile.
    if (landed.Unit) Utils::Spawn(*landed.Unit, landed.transform.Position() + landed.SpawnOffset);
  });
}

// An enemy takes over the trooper's place in the count. Things never count.
void TrooperSpawner::Land(ParaTrooper& trooper) {
  const GameUnit* load = trooper.Unit.Get();
  const Vec3 place = trooper.transform.Position() + trooper.SpawnOffset;
  if (const auto* kind = dynamic_cast<const Enemy*>(load)) {
    // The trooper's own end must no longer count once the enemy's does, or one landed man could be
    // counted twice.
    trooper.OnUnitDie.RemoveAll(static_cast<BaseSpawner*>(this));
    Enemy& enemy = Utils::Spawn(*kind, place);
    CountDeathOf(enemy);
    enemy.patrolType = PatrolType::RandomInBox;
    enemy.PatrolBox = PatrolBox;
    enemy.HoldRegionRadius = HoldRegionRadius;
    enemy.Target = Target.Get();
    enemy.StartPosition = PatrolBox.Center();
    OnLanded(enemy);
  } else if (DropsThings() && (dynamic_cast<const Obstacle*>(load) || dynamic_cast<const AOEUnit*>(load))) {
    Utils::Spawn(*load, place);
  }
}

// --- A plane for each group

void ParaTrooperSpawner::Fields(engine::FieldList& f) {
  TrooperSpawner::Fields(f);
  f.Required("planeTemplate", planeTemplate);
  f("PlaneSpeed", PlaneSpeed)("StartRandomBox", StartRandomBox)("DropRectangle", DropRectangle)("Columns", Columns);
}

engine::Routine ParaTrooperSpawner::SpawnRun() {
  if (BeginDelay > 0) co_await Seconds(BeginDelay);
  Begin();
  // The groups are started, not awaited, so their delays run side by side.
  for (const Group& group : Units) Run(SpawnPlane(group));
}

// The plane flies on by itself, half as far again as it came.
engine::Routine ParaTrooperSpawner::Approach() {
  const Vec2 here = transform.Position(), from = here + PlaneStart(), over = here + DropRectangle.Center();
  // With a way of 6 and PlaneSpeed 2 the first trooper jumps after 3 seconds, over the middle of
  // the drop zone; the plane goes on 9 beyond it and is despawned after 7.5 seconds in all. The
  // wait matches the flight because that is linear and at the same speed, which must be above
  // zero.
  const Vec2 way = over - from;
  engine::Object& plane = Utils::Spawn(*planeTemplate, from);
  if (way != Vec2()) plane.transform.SetUp(way);
  engine::MoveTo(plane.transform, over + way * 1.5f, engine::AtSpeed(PlaneSpeed))
      .Ease(engine::EEase::Linear)
      .OnComplete([&plane] { Utils::Despawn(plane); });
  co_await Seconds(way.Length() / PlaneSpeed);
}

Vec2 ParaTrooperSpawner::PlaneStart() const { return Utils::RandomPlace(StartRandomBox); }
Vec3 ParaTrooperSpawner::LandingPoint(int number, int of) const {
  if (Columns <= 0) return transform.Position() + Vec3(Utils::RandomPlace(DropRectangle));
  // The division rounds up so that a partly filled last row counts: 7 troopers in 3 columns make 3
  // rows. Number 4, counted from 0, falls in column 1 and row 1, and the added half puts him in
  // the middle of that cell, at 0.5 of both sides.
  const int rows = (of + Columns - 1) / Columns;
  const auto share = [](int place, int places) {
    return (static_cast<float>(place) + 0.5f) / static_cast<float>(places);
  };
  const Vec2 size = DropRectangle.Size();
  return transform.Position() + Vec3(DropRectangle.min + Vec2{size.x * share(number % Columns, Columns),
                                                              size.y * share(number / Columns, rows)});
}

void ParaTrooperSpawnerv2::Fields(engine::FieldList& f) {
  ParaTrooperSpawner::Fields(f);
  f("TroopsSliding", TroopsSliding);
}

void ParaTrooperSpawnerV3::Fields(engine::FieldList& f) {
  ParaTrooperSpawnerv2::Fields(f);
  f.Required("sortingGroup", sortingGroup);
  f("UseSortingOrderController", UseSortingOrderController);
}

void ParaTrooperSpawnerV3::OnLanded(Enemy& enemy) {
  if (UseSortingOrderController) SortLike(enemy, *sortingGroup);
}

// --- The plane itself

// Each later group waits its Delay times its troopers, and the second the first group's as well.
engine::Routine AirplaneSpawner::SpawnRun() {
  if (BeginDelay > 0) co_await Seconds(BeginDelay);
  Begin();
  const auto span = [this](size_t i) { return Units[i].Delay * float(Units[i].Num); };
  for (size_t i = 0; i < Units.size(); ++i) {
    // With Delay 1 and Num 3 throughout, the second group is started 6 seconds after the first and
    // the third 3 seconds later. SpawnPlane then adds the group's own Delay before its first jump.
    if (i > 0) co_await Seconds(span(i) + (i == 1 ? span(0) : 0));
    Run(SpawnPlane(Units[i]));
  }
}

}  // namespace ZD
