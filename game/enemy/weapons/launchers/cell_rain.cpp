/*
 * Picks landing places around the owner's target and drops one shell on each, StepDelay apart.
 * Attack chooses the places and Rain walks through them, calling the subclass's Drop for each. The
 * subclasses differ in how a shell gets there: a rocket starts overhead, a bomb is spawned on the
 * spot and a ball is launched from the weapon.
 */
#include "game/enemy/weapons/launchers/cell_rain.h"

#include "game/core/pool/spawn.h"
#include "game/core/sound/sound_manager.h"
#include "game/core/utils/free_cells.h"
#include "game/enemy/bullets/explosives/parabol_boss4_bullet.h"
#include "game/enemy/bullets/explosives/time_bullet.h"
#include "game/enemy/bullets/rockets/rocket_dim.h"

namespace ZD {

static const engine::Registered<RocketRainCircle> registeredRockets;
static const engine::Registered<BombAroundPlayer> registeredBombs;
static const engine::Registered<ParabolBoss4Skill> registeredBalls;

void CellRain::Fields(engine::FieldList& f) {
  Weapon::Fields(f);
  f("NumRockets", NumRockets)("radius", radius)("CellSize", CellSize)("delayExplose", delayExplose);
  f("StepDelay", StepDelay)("oneHitTarget", oneHitTarget)("LayersIgnor", LayersIgnor);
}

void CellRain::Attack() {
  // Without a target there is no middle to aim around, so nothing is fired.
  if (!OwnerTarget()) return;
  const engine::Vec3 center = Center(*OwnerTarget());
  // All places are fixed now, so later shells do not follow a target that moves away. With
  // NumRockets at 0 the list stays empty and nothing drops.
  std::vector<engine::Vec3> places;
  for (int i = 0; i < NumRockets; ++i)
    places.push_back(i == 0 && oneHitTarget ? center : Helper::RandomCell(radius, CellSize, LayersIgnor, center));
  Run(Rain(std::move(places)));
}

// Takes the list by value: the routine lives on after Attack returns, and a reference to its local
// list would dangle. Two shells with a StepDelay of 0.2 drop at 0 and 0.2 s.
engine::Routine CellRain::Rain(std::vector<engine::Vec3> places) {
  for (int i = 0; i < static_cast<int>(places.size()); ++i) {
    Drop(i, places[i]);
    co_await engine::Seconds(StepDelay);
  }
}

void RocketRainCircle::Fields(engine::FieldList& f) {
  CellRain::Fields(f);
  f("StartOffsetY", StartOffsetY)("StartAtSameY", StartAtSameY)("offsetRoot", offsetRoot);
}

void RocketRainCircle::Drop(int index, const engine::Vec3& place) {
  // With the launcher at a height of 3, a place at -2 and an offset of 12, the rocket starts at
  // 15, or at 10 if StartAtSameY is off. It starts straight above its place either way.
  const engine::Vec3 start(place.x, (StartAtSameY ? transform.Position().y : place.y) + StartOffsetY);
  auto& rocket = Spawn<RocketDim>(start, engine::AngleTo(start, place));
  rocket.timeTriggerRocket = delayExplose;
  rocket.SetDestination(place);
  rocket.bulletSpeed = bulletSpeed;
  rocket.Init();
  rocket.tenLuaSoMay = index;
}

void BombAroundPlayer::Drop(int /*index*/, const engine::Vec3& place) {
  auto& bomb = Spawn<TimeBullet>(place);
  bomb.timeTriggerBomb = delayExplose;
  bomb.bulletSpeed = bulletSpeed;
  bomb.Init();
}

void ParabolBoss4Skill::Fields(engine::FieldList& f) {
  CellRain::Fields(f);
  f.Required("CannonBallPrefab", CannonBallPrefab)("cannonExplosionClip", cannonExplosionClip);
}

void ParabolBoss4Skill::Drop(int /*index*/, const engine::Vec3& place) {
  auto& ball = Utils::Spawn(*CannonBallPrefab, transform.Position()).Need<ParabolBoss4Bullet>();
  ball.weapon = this;
  ball.timeTriggerRocket = delayExplose;
  ball.damage = damage;
  ball.bulletSpeed = bulletSpeed;
  ball.Go(place);
  // The callback holds its own copy of the clip and nothing of the weapon, so it does not depend
  // on the weapon still being there. Without a clip the ball's callback is left as it is.
  if (cannonExplosionClip)
    ball.OnExplosionCallback = [clip = cannonExplosionClip](Bullet&) { SoundManager::PlaySoundFx(clip); };
}

}  // namespace ZD
