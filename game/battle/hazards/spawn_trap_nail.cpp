/*
 * Lays a grid of spikes once, then runs a clock that raises and lowers them together and, while
 * they are up, looks into one box for somebody to hurt. Stroke holds the state of the current rise
 * or fall and is replaced whole at each change. ActiveTrap and DeActiveTrap start and halt that
 * clock from outside.
 */
#include "game/battle/hazards/spawn_trap_nail.h"

#include <utility>

#include "engine/core/world.h"
#include "engine/physics/query.h"
#include "engine/time/clock.h"
#include "game/data/tables/game_multiplier.h"
#include "game/data/tables/unit_stat_tables.h"
#include "game/units/game_unit.h"

namespace ZD {

static const engine::Registered<TrapNail> registeredNail;
static const engine::Registered<SpawnTrapNail> registered;

void TrapNail::Fields(engine::FieldList& f) { f.Required("anim", anim); }

void SpawnTrapNail::Fields(engine::FieldList& f) {
  f.Required("prefabNail", prefabNail)("column", column)("row", row);
  f("distanceCol", distanceCol)("distanceRow", distanceRow)("stats", stats)("Damage", Damage);
  f("LayerTakeDamage", LayerTakeDamage)("Offset", Offset)("SizeBox", SizeBox);
  f("timeDPS", timeDPS)("timeDelayActiveDPS", timeDelayActiveDPS)("timeUp", timeUp)("timeDown", timeDown);
  f("isAutoActiveTrap", isAutoActiveTrap)("beginDelay", beginDelay);
  f("ActiveTrap", &SpawnTrapNail::ActiveTrap)("DeActiveTrap", &SpawnTrapNail::DeActiveTrap);
}

void SpawnTrapNail::OnEnabled() {
  // Later enablings must skip this, or CreatNail would lay a second set of spikes over the first.
  if (std::exchange(isInited, true)) return;
  if (stats) InitWithStats(*stats);
  CreatNail();
}

void SpawnTrapNail::InitWithStats(const EnemyStats& record) {
  Damage = record.Damage * GameMultiplier::GetInstance().Damage;
}

std::vector<engine::Vec2> SpawnTrapNail::GetPosNail() const {
  // Centres the grid on the bed: a count of 3 gives -1, 0 and 1, a count of 2 gives -0.5 and 0.5.
  const auto fromMiddle = [](int place, int count) { return static_cast<float>(2 * place + 1 - count) / 2; };
  std::vector<engine::Vec2> places;
  for (int i = 0; i < column; ++i)
    for (int j = 0; j < row; ++j)
      places.push_back({fromMiddle(i, column) * distanceCol, fromMiddle(j, row) * distanceRow});
  return places;
}

void SpawnTrapNail::CreatNail() {
  for (const engine::Vec2 place : GetPosNail()) {
    engine::Object& nail = object.world.Copy(prefabNail->object, &object);
    nail.SetActive(true);
    nail.transform.SetLocalPosition(place);
    listNail.emplace_back(nail.Need<TrapNail>());
  }
}

// --- Up and down

void SpawnTrapNail::ActiveTrap() {
  object.SetActive(true);
  Run(Begin());
}

engine::Routine SpawnTrapNail::Begin() {
  co_await engine::Seconds(beginDelay);
  // Set only after the delay, since OnFrame counts as soon as it sees the flag.
  isAutoActiveTrap = true;
  MoveUp();
}

void SpawnTrapNail::DeActiveTrap() {
  isAutoActiveTrap = false;
  MoveDown();
}

void SpawnTrapNail::MoveUp() {
  // A fresh stroke zeroes both timers, so each rise waits out timeDelayActiveDPS anew.
  stroke = {.isUp = true};
  for (const auto& nail : listNail) nail->MoveUp();
}

void SpawnTrapNail::MoveDown() {
  stroke = {};
  for (const auto& nail : listNail) nail->MoveDown();
}

void SpawnTrapNail::OnFrame() {
  if (!isAutoActiveTrap) return;
  stroke.tmpTime += engine::DeltaTime();
  // MoveDown clears isUp at once, so the frame in which the spikes sink deals no damage.
  if (stroke.tmpTime >= (stroke.isUp ? timeUp : timeDown)) stroke.isUp ? MoveDown() : MoveUp();
  if (stroke.isUp) DealDamage();
}

// With nobody on it, it looks again in each frame.
void SpawnTrapNail::DealDamage() {
  stroke.tmpTimeDps += engine::DeltaTime();
  if (!stroke.isActiveDPS) {
    stroke.isActiveDPS = stroke.tmpTimeDps > timeDelayActiveDPS;
    // Filling the timer makes the first hit fall due in the next frame, instead of a whole timeDPS
    // after the delay.
    if (stroke.isActiveDPS) stroke.tmpTimeDps = timeDPS;
    return;
  }
  if (stroke.tmpTimeDps < timeDPS) return;
  const engine::Collider* inside = engine::FirstInBox(transform.ToWorld(Offset), SizeBox, 0, LayerTakeDamage);
  if (!inside) return;
  stroke.tmpTimeDps = 0;
  if (GameUnit* unit = GameUnit::Of(*inside)) unit->TakeDamage(Damage, true);
}

}  // namespace ZD
