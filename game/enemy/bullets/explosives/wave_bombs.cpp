/*
 * Runs bombs that burst once and then strike ring after ring around themselves. Arm stores the
 * waves and directions, Explose does the first burst and starts WaveExplose, and that routine
 * strikes each ring before it despawns the bomb. The subclasses decide what sets off Explose, and
 * through FirstWave, FirstWaveDelay, Blast and Strike what the burst and its rings do. Arm has to
 * come before Explose, since the routine reads what it stored.
 */
#include "game/enemy/bullets/explosives/wave_bombs.h"

#include <algorithm>

#include "engine/anim/animator.h"
#include "engine/physics/collider.h"
#include "engine/physics/query.h"
#include "engine/time/clock.h"
#include "game/core/pool/spawn.h"
#include "game/enemy/zones/aoe_effect.h"
#include "game/enemy/zones/mark.h"
#include "game/units/game_unit.h"

namespace ZD {

using engine::Vec2;

static const engine::Registered<FireWorkBombMiniBoss12> registeredFirework;
static const engine::Registered<GoreBomb> registeredGore;
static const engine::Registered<Boss12FireArrowBullet> registeredArrow;

void WaveBomb::Fields(engine::FieldList& f) {
  EnemyBullet::Fields(f);
  f("Layers", Layers)("fxExplosion", fxExplosion)("scaleFXExplose", scaleFXExplose)("Icon", Icon);
  f("fxExplosionOffset", fxExplosionOffset)("fxWaveExplose", fxWaveExplose)("scaleFXWave", scaleFXWave);
  f("waveMark", waveMark)("soundExplosion", soundExplosion)("soundWaveExplosion", soundWaveExplosion);
}

// Also undoes what Explose did to the flag, the collider and the icon, so that a bomb used before
// can burst again.
void WaveBomb::Arm(const BombWaves& given, std::vector<float> directions, GameUnit* owner) {
  waves = given;
  dir = std::move(directions);
  OwnerBase = owner;
  explosed = false;
  if (collider) collider->SetEnabled(true);
  if (Icon) Icon->SetActive(true);
}

void WaveBomb::Explose() {
  // Touch and countdown may both lead here, and only the first call gets through. The bomb itself
  // stays until its waves are done, hidden and without a collider, because the rings are placed
  // from its transform.
  if (std::exchange(explosed, true)) return;
  if (collider) collider->SetEnabled(false);
  if (Icon) Icon->SetActive(false);
  Burst(fxExplosion, scaleFXExplose, transform.ToWorld(fxExplosionOffset));
  engine::PlayOnce(soundExplosion);
  Blast();
  Run(WaveExplose());
}

engine::Routine WaveBomb::WaveExplose() {
  for (int wave = FirstWave(); wave < waves.waveCount; ++wave) {
    // With FirstWave 0, FirstWaveDelay 0, five waves and a waveCooldown of 1, the strikes come 0,
    // 1, 2, 3 and 4 seconds after the burst.
    const float delay = wave == FirstWave() ? FirstWaveDelay() : waves.waveCooldown;
    // Held through the wait and the strike, and dropped at the end of this pass. The first wave
    // gets no marks.
    std::vector<Mark> marks;
    if (wave > FirstWave())
      for (const float direction : dir)
        marks.emplace_back(waveMark, BurstPlace(wave, direction), waves.waveExploseRadius, delay);
    co_await engine::Seconds(delay);
    for (const float direction : dir) Strike(wave, BurstPlace(wave, direction));
    engine::PlayOnce(soundWaveExplosion);
  }
  Despawn();
}

void WaveBomb::Strike(int /*wave*/, Vec2 place) {
  Burst(fxWaveExplose, scaleFXWave, place);
  HurtAround(place, waves.waveExploseRadius);
}

std::vector<float> WaveBomb::EvenDirections(int count, float offset) {
  std::vector<float> directions;
  // The division is in whole numbers: 7 directions are 51 degrees apart, from 0 to 306, which
  // leaves 54 for the last gap. A count of 0 gives an empty list, as the loop with its division is
  // not entered.
  for (int i = 0; i < count; ++i) directions.push_back(static_cast<float>(360 / count * i) - offset);
  return directions;
}

Vec2 WaveBomb::BurstPlace(int wave, float direction) const {
  const auto number = static_cast<float>(wave);
  // Distance and turn both grow with the wave: with waveDistance 1 and rotateCap 10, wave 3 in
  // direction 90 lies 3 units out at 120 degrees. Wave 0 comes out at the bomb itself, whatever
  // the direction.
  return Vec2(transform.Position()) +
         engine::Direction(direction + waves.rotateCap * number) * (waves.waveDistance * number);
}

void WaveBomb::Burst(const engine::Ref<engine::Object>& effect, float scale, Vec2 place) const {
  if (effect) Utils::Spawn(*effect, place).transform.SetScale(scale);
}

void WaveBomb::HurtAround(Vec2 place, float radius) {
  for (engine::Collider* found : engine::InCircle(place, radius, Layers, &object))
    if (auto* unit = found->Get<GameUnit>()) Hit(*unit);
}

void FireWorkBombMiniBoss12::Fields(engine::FieldList& f) {
  WaveBomb::Fields(f);
  f("anim", anim);
}

void FireWorkBombMiniBoss12::Init(float countDownTime, const BombWaves& given, GameUnit* owner) {
  Arm(given, {0, 90, 180, 270}, owner);
  if (anim) anim->Set("Status", 0);
  Run(DropToGround(countDownTime));
}

engine::Routine FireWorkBombMiniBoss12::DropToGround(float countDownTime) {
  Mark reach(waveMark, transform.Position(), waves.bombExploseRadius, countDownTime);
  // Waits frame by frame, not in one go, so that it also ends when a touch has set the bomb off.
  // The Explose below then stops at the base's guard.
  for (float t = 0; t <= countDownTime && !explosed; t += engine::DeltaTime()) co_await engine::NextFrame();
  Explose();
}

void FireWorkBombMiniBoss12::Explose() {
  if (anim) anim->Set("Status", 1);
  WaveBomb::Explose();
}

void GoreBomb::Fields(engine::FieldList& f) {
  WaveBomb::Fields(f);
  f("fxDestroyed", fxDestroyed)("scaleFXDestroyed", scaleFXDestroyed);
}

void GoreBomb::Init(const BombWaves& given, int waveDirNumb, float waveDirOffset, GameUnit* owner) {
  Arm(given, EvenDirections(waveDirNumb, waveDirOffset), owner);
}

void GoreBomb::Explose() {
  // The base has the same guard, but the steps before its call must not run twice either.
  if (explosed) return;
  // Let go before the waves start: BurstPlace reads the transform anew for each ring, and a moving
  // carrier would drag the rings along.
  object.SetParent(nullptr);
  if (fxDestroyed)
    Utils::Spawn(*fxDestroyed, transform.ToWorld(fxExplosionOffset)).transform.SetScale(scaleFXDestroyed);
  WaveBomb::Explose();
}

void Boss12FireArrowBullet::Fields(engine::FieldList& f) {
  WaveBomb::Fields(f);
  f("FirePrefab", FirePrefab);
}

void Boss12FireArrowBullet::Init(int dirNumb, BombWaves given, const GroundFire& kind, float damageOfFire,
                                 float lastRingTime, GameUnit* owner) {
  // The waves start at 1 here, so a count of 1 would light no ring at all. Raised to 2, it lights
  // one.
  given.waveCount = std::max(given.waveCount, 2);
  // The marks are drawn with waveExploseRadius, so this gives them the size of the fires.
  given.waveExploseRadius = kind.RadiusFire;
  Arm(given, EvenDirections(dirNumb), owner);
  fire = kind;
  fireDmg = damageOfFire;
  fireTimeFinal = lastRingTime;
}

void Boss12FireArrowBullet::ImpactGameUnit(GameUnit& unit) {
  // The struck unit is hurt here, because Blast is overridden and does no damage around the arrow.
  Hit(unit);
  Explose();
}

void Boss12FireArrowBullet::ImpactObstacle(engine::Collider& /*obstacle*/) {
  if (canImpactObstacle) Explose();
}

void Boss12FireArrowBullet::Strike(int wave, Vec2 place) {
  // Changes the arrow's own copy, which the next Init replaces. With waveCount 3 the rings are
  // waves 1 and 2, and wave 2 gets the final time.
  if (wave == waves.waveCount - 1) fire.FireLifeTime = fireTimeFinal;
  fire.Light(FirePrefab, place, fireDmg);
}

}  // namespace ZD
