/*
 * Plays the board of towers and keeps the boss covered until it is won. IESpawn puts one tower on
 * a drawn cell; its death comes back through OnTowerDie, which leaves a sign and either starts the
 * next tower or, on a full line, lights the line and raises OnCompleteCondition. Cells are known
 * by the number row * size + column, which the lines, the draws and the towers' idI and idJ share.
 * The boss attacks once, and EnableCollider later uncovers its body and starts the arrow.
 */
#include "game/bosses/zone_19/mini_boss_19.h"

#include <algorithm>

#include "engine/physics/collider.h"
#include "engine/render/sprite.h"
#include "game/core/pool/spawn.h"
#include "game/core/utils/random_picks.h"

namespace ZD {

static const engine::Registered<MiniBoss19> registered;
static const engine::Registered<MB19Tower> registeredTower;
static const engine::Registered<MiniBoss19GroundPos> registeredGround;
static const engine::Registered<MiniBoss19SpawnSkill> registeredSkill;

// --- A tower

void MB19Tower::Fields(engine::FieldList& f) {
  StaticEnemy::Fields(f);
  f("towerType", towerType)("fxTowerDieSorvik", fxTowerDieSorvik)("fxTowerDieQuorr", fxTowerDieQuorr);
  f("colliderDelay", colliderDelay)("EnableCollider", &MB19Tower::EnableCollider);
}

void MB19Tower::OnEnabled() {
  StaticEnemy::OnEnabled();
  HitCollider2D->SetEnabled(false);
  EnableCollider();
}

engine::Routine MB19Tower::UncoverLater() {
  co_await engine::Seconds(colliderDelay);
  HitCollider2D->SetEnabled(true);
}

// --- The board

void MiniBoss19SpawnSkill::Fields(engine::FieldList& f) {
  BaseSkillAction::Fields(f);
  f.Required("conditionFx", conditionFx).Required("groundObjPrefabs", groundObjPrefabs);
  f.Required("TowerPrefabs", TowerPrefabs)("OnCompleteCondition", OnCompleteCondition)("fxOffset", fxOffset);
  f("conditionType", conditionType)("matrixLenght", matrixLenght)("objectDistance", objectDistance);
  f("spawnDelay", spawnDelay)("completeDelay1", completeDelay1);
  f("CompleteCondition", &MiniBoss19SpawnSkill::CompleteCondition);
}

void MiniBoss19SpawnSkill::SetupGround() {
  // With 3 cells a side the steps run from -1 to 1 about the owner; with 4 they run from -1 to 2,
  // so an even board sits off centre.
  const int n = matrixLenght, middle = (n - 1) / 2;
  cells.clear();
  listLineCheck.assign(2 * n + 2, {});  // rows, columns, diagonals
  for (int i = 0; i < n; ++i)
    for (int j = 0; j < n; ++j) {
      const engine::Vec2 steps(static_cast<float>(i - middle), static_cast<float>(j - middle));
      cells.push_back({Mark(groundObjPrefabs->object, Owner->transform.Position() + steps * objectDistance), {}});
      MiniBoss19GroundPos& ground = cells.back().Ground();
      ground.towerType = MiniBoss19TowerType::None;
      ground.idI = i;
      ground.idJ = j;
      const int cell = i * n + j;
      listLineCheck[i].push_back(cell);
      listLineCheck[n + j].push_back(cell);
      if (i == j) listLineCheck[2 * n].push_back(cell);
      if (i + j == n - 1) listLineCheck[2 * n + 1].push_back(cell);
    }
}

void MiniBoss19SpawnSkill::OnDisabled() {
  cells.clear();
  leftOnBoard.clear();
}

engine::Routine MiniBoss19SpawnSkill::IESpawn() {
  const MB19Tower& kind = DrawTower();
  lastCell = DrawCell();
  // By the Quorr rule a cell can be drawn again, so the sign of its earlier tower has to go. The
  // new type is written before the wait, but lines are checked only when the tower dies.
  cells.at(lastCell).sign.Hide();
  MiniBoss19GroundPos& ground = cells[lastCell].Ground();
  ground.towerType = lastTowerType = kind.towerType;
  co_await engine::Seconds(spawnDelay);

  MB19Tower& tower = Utils::Spawn(kind, ground.transform.Position());
  tower.idI = ground.idI;
  tower.idJ = ground.idJ;
  tower.OnUnitDie.Add(this, &MiniBoss19SpawnSkill::OnTowerDie);
}

// Of another type than the last, if there is one.
const MB19Tower& MiniBoss19SpawnSkill::DrawTower() {
  auto others = TowerPrefabs;
  // Works on a copy, so the full list is still there to fall back on when it holds a single type.
  std::erase_if(others, [this](const auto& tower) { return tower->towerType == lastTowerType; });
  return *Utils::Random(others.empty() ? TowerPrefabs : others);
}

int MiniBoss19SpawnSkill::DrawCell() const {
  const int n = matrixLenght;
  const bool staysNear = conditionType == ConditionType::Sorvik;
  // By the Sorvik rule the first tower takes the middle, cell 4 of 9. Later ones search outward,
  // and the first reach that has a free cell decides. By the other rule the first pass already
  // offers the whole board but the last cell.
  if (staysNear && lastCell < 0) return n / 2 * n + n / 2;
  for (int reach = 1; reach < n; ++reach) {
    std::vector<int> choice;
    for (int cell = 0; cell < n * n; ++cell)
      if (staysNear ? TypeOf(cell) == MiniBoss19TowerType::None && StepsFromLast(cell) <= reach : cell != lastCell)
        choice.push_back(cell);
    if (!choice.empty()) return Utils::Random(choice);
  }
  // Reached when no pass found a cell, as on a board of one cell, where the loop doesn't run.
  return engine::RandomInt(0, n * n);
}

int MiniBoss19SpawnSkill::StepsFromLast(int cell) const {
  const int n = matrixLenght;
  // The larger of the two differences counts, so a diagonal neighbour is one step away: on a side
  // of 3, from cell 4 to 8 is 1 and from 0 to 8 is 2.
  return std::max(std::abs(cell / n - lastCell / n), std::abs(cell % n - lastCell % n));
}

void MiniBoss19SpawnSkill::OnTowerDie(GameUnit& unit) {
  unit.OnUnitDie.Remove(this, &MiniBoss19SpawnSkill::OnTowerDie);
  if (cells.empty()) return;  // the boss has fallen first
  const auto& tower = static_cast<const MB19Tower&>(unit);
  // Sorvik cells aren't used twice while one is free, so their signs just pile up in leftOnBoard.
  // The other rule keeps the sign with its cell, where the next tower there can hide it.
  if (conditionType == ConditionType::Sorvik)
    leftOnBoard.emplace_back(tower.fxTowerDieSorvik, tower.transform.Position());
  else
    cells.at(tower.idI * matrixLenght + tower.idJ).sign = Mark(tower.fxTowerDieQuorr, tower.transform.Position());
  if (CheckLine())
    CompleteCondition();
  else
    Play();
}

bool MiniBoss19SpawnSkill::CheckLine() {
  // A cell of type None breaks a line by either rule. If one tower fills two lines, the first in
  // the order of listLineCheck is taken.
  const auto found = std::ranges::find_if(listLineCheck, [this](const Line& line) {
    return std::ranges::all_of(line, [&](int cell) {
      return TypeOf(cell) != MiniBoss19TowerType::None &&
             (conditionType == ConditionType::Sorvik || TypeOf(cell) == TypeOf(line.front()));
    });
  });
  if (found != listLineCheck.end()) completeLine = *found;
  return found != listLineCheck.end();
}

engine::Routine MiniBoss19SpawnSkill::IEComplete() {
  // The loop goes over its own copy, because completeLine could be replaced during the waits.
  // Three cells at a delay of 1 put the event 3 s after the first light.
  for (const int cell : Line(completeLine)) {
    const Mark& light = leftOnBoard.emplace_back(conditionFx, cells.at(cell).Ground().transform.Position());
    light.Get()->Need<engine::SpriteRenderer>().SetSize(engine::Vec2(objectDistance, objectDistance) - fxOffset);
    co_await engine::Seconds(completeDelay1);
  }
  OnCompleteCondition.Raise();
}

// --- The boss

void MiniBoss19::Fields(engine::FieldList& f) {
  BossFrame::Fields(f);
  guide.Fields(f);
  f("colliderDelay", colliderDelay)("EnableCollider", &MiniBoss19::EnableCollider);
}

void MiniBoss19::OnStarted() {
  guide.Begin();
  BossFrame::OnStarted();
  Attackers.at(0).Cover();
}

engine::Routine MiniBoss19::IEAttack(int /*level*/) {
  Attackers.at(0).Attack();
  // Holds the attack open until the boss has fallen, so it doesn't end while the board is played.
  co_await engine::Until([this] { return HasFallen(); });
}

void MiniBoss19::EnableCollider() {
  Run(UncoverLater());
  Run(PointTheWay());
}

engine::Routine MiniBoss19::UncoverLater() {
  co_await engine::Seconds(colliderDelay);
  Attackers.at(0).Uncover();
}

engine::Routine MiniBoss19::PointTheWay() {
  guide.directionIcon->SetParent(nullptr);
  while (guide.Lead(Target.Get())) co_await engine::NextFrame();
}

engine::Routine MiniBoss19::Dying() {
  guide.Hide();
  // There is no co_await here, so this is a plain function: the arrow is hidden as soon as it is
  // called, before the returned routine runs.
  return BossFrame::Dying();
}

}  // namespace ZD
