/*
 * Sends divers from the owner's side and turns each into an enemy. Play copies a diver under the
 * owner and counts him, and his routine walks, waits and jumps along the path, then calls Kill,
 * which spawns the enemy. The count passes from diver to enemy without changing, and drops when
 * that enemy dies or when the diver is lost on his way.
 */
#include "game/enemy/ai/skills/spawn_diver_skill.h"

#include "engine/anim/animator.h"
#include "engine/core/world.h"
#include "engine/time/random.h"
#include "engine/time/tween.h"
#include "game/core/pool/spawn.h"
#include "game/units/enemy.h"

namespace ZD {

static const engine::Registered<SpawnDiverBoss3> registered;
static const engine::Registered<DiverJump> registeredDiver;

void SpawnDiverBoss3::Fields(engine::FieldList& f) {
  BaseSkillAction::Fields(f);
  f.Required("DiverPrefab", DiverPrefab);
  f("radiusOffset", radiusOffset);
}

void SpawnDiverBoss3::Play() {
  auto& diver = object.world.Copy(DiverPrefab->object, &Owner->object).Need<DiverJump>();
  diver.transform.SetPosition(transform.Position() + engine::Vec3(engine::RandomInCircle(radiusOffset)));
  diver.transform.SetAngle(0);
  // On a mirrored owner the path is mirrored too. This must come before Play, whose routine takes
  // its copy of the path.
  if (Owner->transform.LocalScale().x == -1) diver.ReversePath();
  ++CurrentNumUnits;
  diver.Play(this);
}

// Adds nothing to the count, as Play has already counted the diver.
void SpawnDiverBoss3::Register(Enemy& enemy) { enemy.OnDie.Add(this, &SpawnDiverBoss3::OnEnemyDie); }

void DiverJump::Fields(engine::FieldList& f) {
  f.Required("EnemyPrefab", EnemyPrefab);
  f("StartOffset", StartOffset)("PatrolPath", PatrolPath)("Anim", Anim)("timeWalk", timeWalk)("timeWait", timeWait);
  f("timeJump", timeJump)("Kill", &DiverJump::Kill);
}

void DiverJump::ReversePath() {
  for (engine::Vec3& point : PatrolPath) point.x = -point.x;
}

void DiverJump::Play(SpawnDiverBoss3* skill) {
  mySkill = skill;
  Run(Act());
}

engine::Routine DiverJump::Act() {
  std::vector<engine::Vec3> path = PatrolPath;
  if (path.empty()) co_return Kill();
  // The points are relative to where he stands now, so they are fixed in the world before the walk
  // moves him.
  for (engine::Vec3& point : path) point += transform.Position();
  Show("Walk");
  co_await engine::MoveXTo(transform, path.front().x, timeWalk);
  Show("Idle");
  co_await engine::Seconds(timeWait);
  Show("Jump");
  co_await engine::MoveAlong(transform, path, engine::EPath::CatmullRom, timeJump);
  Kill();
}

void DiverJump::Show(const char* state) const {
  if (Anim) Anim->Trigger(state);
}

void DiverJump::Kill() {
  Enemy& enemy = Utils::Spawn(*EnemyPrefab, transform.Position() + StartOffset);
  enemy.patrolType = PatrolType::RandomInBox;
  // Forgetting the skill before Destroy keeps OnDisabled from taking him off the count as well.
  if (const auto skill = std::exchange(mySkill, nullptr)) skill->Register(enemy);
  object.Destroy();
}

// He goes down with his ship, and isn't aboard in its next life.
void DiverJump::OnDisabled() {
  const auto skill = std::exchange(mySkill, nullptr);
  if (!skill) return;
  --skill->CurrentNumUnits;
  object.Destroy();
}

}  // namespace ZD
