/*
 * Plays a spawner's opening before each unit and tells how long to wait for it. Open announces the
 * unit and triggers the animation, Announce does the same and waits, and Close stops blocking the
 * way again.
 */
#include "game/battle/spawners/opening_spawner.h"

#include "engine/anim/animator.h"

namespace ZD {

void OpeningSpawner::Fields(engine::FieldList& f) {
  BaseSpawner::Fields(f);
  f("anim", anim)("openAnim", openAnim)("goAnim", goAnim)("spawnOnOpenning", spawnOnOpenning);
  f("openAnimTime", openAnimTime)("HideColliderAfterSpawning", HideColliderAfterSpawning);
}

float OpeningSpawner::Open() {
  OnGameUnitBeforeSpawned.Raise();
  if (!anim) return DelayForSpawnAnim;
  if (HideColliderAfterSpawning) SetBlocking(true);
  // The opening state can play at the first call and no other; the flag is used up even if
  // spawnOnOpenning is off.
  const bool opens = isFirstTime && spawnOnOpenning;
  isFirstTime = false;
  anim->Trigger(opens ? openAnim : goAnim);
  return opens ? openAnimTime : DelayForSpawnAnim;
}

engine::Routine OpeningSpawner::Announce() {
  if (const float delay = Open(); delay > 0) co_await engine::Seconds(delay);
}

void OpeningSpawner::Close() {
  if (anim && HideColliderAfterSpawning) SetBlocking(false);
}

}  // namespace ZD
