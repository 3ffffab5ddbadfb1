/*
 * Sends one squad at a time along a path picked at random for the phase, then frees its survivors,
 * waits and sends the next. Play starts the chain; from there the squad's own events drive it,
 * through further legs to the dismissal and on to the next wave. Soldiers are kept in two rolls by
 * template, one for those in a squad and one for the dismissed, who are drafted before new ones
 * are made. New ones count towards the phase, which changes between squads.
 */
#include "game/bosses/zone_18/boss_18_spawn_skill.h"

#include <utility>

#include "engine/anim/animator.h"
#include "engine/core/box_format.h"
#include "game/core/pool/spawn.h"
#include "game/core/utils/random_picks.h"

namespace ZD {

static const engine::Registered<Boss18SpawnSkill> registered;

void Boss18SpawnSkill::PhaseLineUpConfig::Fields(engine::FieldList& f) {
  f.Required("configLineUp", configLineUp)("movePath", movePath)("HpMulti", HpMulti)("dmgMulti", dmgMulti);
}

void Boss18SpawnSkill::Fields(engine::FieldList& f) {
  LineUpSkill::Fields(f);
  f.Required("lineUpObj", lineUpObj).Required("anim", anim).Required("phaseTotalEnemy", phaseTotalEnemy);
  f("spawnTrigger", spawnTrigger)("setupTrigger", setupTrigger)("scareTrigger", scareTrigger);
  f("startPos", startPos)("spawnDelay", spawnDelay)("maxMoveTime", maxMoveTime)("enemyMoveSpeed", enemyMoveSpeed);
  f.Required("phase1LineUp", listPhaseLineUp[0]).Required("phase2LineUp", listPhaseLineUp[1]);
  f.Required("phase3LineUp", listPhaseLineUp[2]).Required("phase4LineUp", listPhaseLineUp[3]);
  f.Required("phase5LineUp", listPhaseLineUp[4]);
  f("PatrolBox", PatrolBox)("HoldRegionRadius", HoldRegionRadius)("AllSpawnDone", AllSpawnDone);
}

void Boss18SpawnSkill::Play() {
  if (!std::exchange(hasBegun, true)) SpawnWave();
}

// Stopping the routines also cancels a wave that is waiting out its delay. The phase and its count
// are kept, so a later Play carries on from there.
void Boss18SpawnSkill::Stop() {
  Dismiss();
  StopRoutines();
  hasBegun = false;
}

// --- Squads

void Boss18SpawnSkill::SpawnWave() {
  // The flag may be set while a squad is being filled, but it takes effect here, so a phase
  // changes between waves. After the fifth the event is raised and no squad follows.
  if (needChangePhase) {
    if (currentPhase >= PHASES) return AllSpawnDone.Raise();
    ++currentPhase;
    totalEnemy = 0;
    needChangePhase = false;
  }
  anim->Trigger(spawnTrigger);
  const PhaseLineUpConfig& config = Utils::Random(listPhaseLineUp.at(currentPhase - 1));
  // Raise reads these two, so they must be in place before the squad asks for soldiers.
  currentHpMultiplier = config.HpMulti;
  currentDamageMultiplier = config.dmgMulti;

  currentLineUpObj = Utils::Spawn(*lineUpObj, transform.Position());
  currentLineUpObj->bossSKill = this;
  currentLineUpObj->timeMoveMax = maxMoveTime;
  currentLineUpObj->SetLineUp(*config.configLineUp);
  currentLineUpObj->OnTeamMoveDone.Add(this, &Boss18SpawnSkill::WaveDone);
  currentLineUpObj->OnAllTeamDie.Add(this, &Boss18SpawnSkill::AllMemberInLineDie);
  currentMovePath = config.movePath;
  currentMoveID = 0;
  March();
}

// The points are offsets from the skill: with the skill at (2, 3), a point of (1, 1) leads to (3,
// 4).
void Boss18SpawnSkill::March() { currentLineUpObj->TeamMove(transform.Position() + currentMovePath.at(currentMoveID)); }

// Counts the leg just finished: on a path of two points the first arrival starts the second leg,
// and the second ends the march.
void Boss18SpawnSkill::WaveDone() {
  if (++currentMoveID >= currentMovePath.size()) {
    Run(LineupMoveDone());
    return;
  }
  anim->Trigger(setupTrigger);
  March();
}

void Boss18SpawnSkill::AllMemberInLineDie() {
  anim->Trigger(scareTrigger);
  Run(LineupMoveDone());
}

// Dismisses before the wait, so survivors are free during the pause and can be drafted afterwards.
engine::Routine Boss18SpawnSkill::LineupMoveDone() {
  Dismiss();
  co_await engine::Seconds(spawnDelay);
  SpawnWave();
}

// Clears the reference first, so a repeated call finds nothing to do. The listeners go before the
// squad is emptied, or emptying it could set off another wave.
void Boss18SpawnSkill::Dismiss() {
  const auto squad = std::exchange(currentLineUpObj, nullptr);
  if (!squad) return;
  squad->OnTeamMoveDone.RemoveAll(this);
  squad->OnAllTeamDie.RemoveAll(this);
  squad->ClearLineUp();
  Utils::Despawn(squad->object);
}

// --- Soldiers

DynamicEnemy& Boss18SpawnSkill::GetEnemy(const Enemy& enemyPrefabs) {
  auto& free = freeEnemyDic[&enemyPrefabs];
  // Drops those who no longer exist, so the front of the list can be used without a check.
  std::erase_if(free, [](const auto& enemy) { return !enemy; });
  DynamicEnemy& enemy = free.empty() ? Raise(enemyPrefabs) : *free.front();
  if (!free.empty()) free.erase(free.begin());
  aliveEnemyDic[&enemyPrefabs].emplace_back(enemy);
  return enemy;
}

DynamicEnemy& Boss18SpawnSkill::Raise(const Enemy& kind) {
  const engine::Vec2 here = transform.Position(), half = PatrolBox.Size() / 2;
  const engine::Vec2 start = startPos.empty() ? here : engine::Vec2(Utils::Random(startPos));
  auto& enemy = Utils::Spawn(kind.object, start + engine::RandomInCircle()).Need<DynamicEnemy>();
  enemy.patrolType = PatrolType::RandomInBox;
  // Centres the box on the skill: a size of (4, 2) reaches 2 to each side and 1 up and down.
  enemy.PatrolBox = {here - half, here + half};
  enemy.HoldRegionRadius = HoldRegionRadius;
  enemy.AutoReady = false;
  enemy.Target = Owner->Target;
  // Called by hand, with AutoReady off, once the target and the patrol are set.
  enemy.Ready();
  enemy.StartPosition = here;

  enemy.InitWithFactors({.HP = currentHpMultiplier, .BulletDamage = currentDamageMultiplier});
  enemy.MoveSpeed = enemyMoveSpeed;  // a mover that hasn't started yet asks for it
  enemy.ChangeMoveSpeed(enemyMoveSpeed);

  enemy.OnUnitDie.Add(this, &Boss18SpawnSkill::OnUnitDieHandler);
  // With a total of 10, the tenth new soldier sets the flag; drafted ones do not pass through
  // here.
  if (++totalEnemy >= phaseTotalEnemy.at(currentPhase - 1)) needChangePhase = true;
  return enemy;
}

static bool StrikeOff(std::vector<engine::LifeRef<DynamicEnemy>>& list, const GameUnit& unit) {
  return std::erase_if(list, [&](const auto& enemy) { return enemy.Get() == &unit; }) > 0;
}

// Moves him only if he stood on the other roll, so a second call adds no duplicate.
void Boss18SpawnSkill::AddFree(DynamicEnemy& enemy) {
  for (auto& [kind, list] : aliveEnemyDic)
    if (StrikeOff(list, enemy)) freeEnemyDic[kind].emplace_back(enemy);
}

// Looks through both rolls, as he may die in a squad or on his own. The handler is removed so that
// it is not there twice if the same soldier is spawned again.
void Boss18SpawnSkill::OnUnitDieHandler(GameUnit& unit) {
  for (Roll* roll : {&aliveEnemyDic, &freeEnemyDic})
    for (auto& [kind, list] : *roll) StrikeOff(list, unit);
  unit.OnUnitDie.RemoveAll(this);
}

}  // namespace ZD
