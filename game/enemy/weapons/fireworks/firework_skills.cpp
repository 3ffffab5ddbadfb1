/*
 * Deals area damage in bursts that unfold over time. Two kinds first send a firework: Play
 * launches it, its end calls Burst, and that calls SubAttack for one delayed blow or a fan of
 * them. The flame and the wave start from the weapon itself. Spread is the shared clockwork, which
 * works out places wave by wave and hands each to a function. Bursts that may outlast the weapon
 * go through RunBurst and carry copies of what they need.
 */
#include "game/enemy/weapons/fireworks/firework_skills.h"

#include <utility>

#include "engine/physics/collider.h"
#include "engine/physics/query.h"
#include "engine/render/particles.h"
#include "engine/time/clock.h"
#include "game/core/pool/spawn.h"
#include "game/enemy/bullets/explosives/cannon_ball.h"
#include "game/enemy/weapons/firework_action.h"
#include "game/enemy/zones/aoe_effect.h"
#include "game/units/game_unit.h"

namespace ZD {

using engine::Vec2;

static const engine::Registered<FireworkCrack> registeredCrack;
static const engine::Registered<FireworkSpread> registeredSpread;
static const engine::Registered<LineFlameSkill> registeredFlame;
static const engine::Registered<PressureWave> registeredWave;

// --- What they share

void BaseFireworkSkill::Fields(engine::FieldList& f) {
  ThrowWeapon::Fields(f);
  f("scaleFx", scale)("scaleSubFx", scaleSubFx);
}

void BaseFireworkSkill::Waves::Fields(engine::FieldList& f) {
  f("numberOfSpread", numberOfSpread)("timeEachSpread", timeEachSpread)("distanceEachSpread", distanceEachSpread);
}

// LineFlameSkill takes only Fields, so its numWay keeps the default.
void BaseFireworkSkill::Waves::FanFields(engine::FieldList& f) {
  Fields(f);
  f("numWay", numWay)("angleBetweenBullet", angleBetweenBullet);
}

// Tries only the first collider found in the circle, so one blow hurts one unit at most. Sound and
// effect come even when nobody is hit.
void BaseFireworkSkill::Blow::operator()(Vec2 place) const {
  HitPlayer(engine::FirstInCircle(place, radius, engine::LayerMask{"PLAYER"}));
  engine::PlayOnce(sound);
  if (effect) Utils::Spawn(*effect, place).transform.SetLocalScale(effectScale);
}

void BaseFireworkSkill::Blow::HitPlayer(const engine::Collider* collider) const {
  if (GameUnit* unit = collider ? collider->Get<GameUnit>() : nullptr) unit->TakeDamage(damage, owner.Get());
}

// Takes its arguments by value, because the burst may run on after the weapon is switched off.
engine::Routine BaseFireworkSkill::Spread(Waves waves, Vec2 from, float heading, std::function<void(Vec2)> land) {
  const float middle = FanMiddle(heading, waves.numWay, waves.angleBetweenBullet);
  float passed = 0;
  for (int wave = 1; wave <= waves.numberOfSpread; ++wave) {
    // One clock runs for the whole burst, so late frames don't add up: with 0.1 s the waves are
    // due at 0.1, 0.2 and 0.3. A long frame may bring several at once. The check for 0 makes the
    // first wave wait a frame even when timeEachSpread is 0.
    while (passed == 0 || passed < waves.timeEachSpread * wave) {
      co_await engine::NextFrame();
      passed += engine::DeltaTime();
    }
    const float distance = waves.offsetStart + waves.distanceEachSpread * wave;
    for (int way = 0; way < waves.numWay; ++way)
      land(from + engine::Direction(engine::FanAngle(way, middle, waves.angleBetweenBullet)) * distance);
  }
}

// A firework can land when its weapon is already switched off; the burst then runs on an object of
// its own.
void BaseFireworkSkill::RunBurst(engine::Routine burst) {
  if (IsRunning())
    Run(std::move(burst));
  else
    FireworkAction::Host(std::move(burst));
}

void BaseFireworkSkill::ShowMuzzle(engine::Object* parent) {
  engine::PlayOnce(gunSfx);
  if (!effectGun) return;
  engine::Object& effect = Utils::Spawn(*effectGun, transform.ToWorld(offsetFx), 0, parent);
  effect.transform.SetLocalAngle(rotateFx);
  effect.transform.SetLocalScale(scale);
}

// --- Fireworks

void AimedFirework::Fields(engine::FieldList& f) {
  BaseFireworkSkill::Fields(f);
  f.Required("FireworkBulletPrefab", FireworkBulletPrefab)("FireworkDamageMultiplier", FireworkDamageMultiplier);
  f("breakAttackEffect", breakAttackEffect)("DestroyedMarkPrefab", DestroyedMarkPrefab)("soundBreak", soundBreak);
}

void AimedFirework::Play() {
  PlayFx();
  const Vec2 here = transform.Position(), target = TargetPosition();
  direction = (target - here).Normalized();
  auto& firework = Utils::Spawn(*FireworkBulletPrefab, here).Need<FireworkBullet>();
  firework.SetWeapon(*this);
  firework.SetMaxDistace(Reach());
  firework.damage = damage;
  firework.SetDestination(target);
  firework.SetDirection(direction);
  firework.bulletSpeed = bulletSpeed;
  // The firework may land after the weapon is gone, and then there is no burst.
  firework.OnDestroyCallback = [self = engine::Ref<AimedFirework>(this)](Vec2 place) {
    if (self) self->Burst(place);
  };
  // The mark goes where the flight will end: with a target 9 away, a reach of 6 and a speed of 3,
  // that is 6 ahead and 2 s from now. A reach of 0 sets no limit.
  const float way = Reach() > 0 ? std::min(Reach(), (target - here).Length()) : (target - here).Length();
  if (bulletSpeed > 0) MarkLanding(firework, here + direction * way, way / bulletSpeed);
}

void AimedFirework::Burst(Vec2 place) {
  if (breakAttackEffect) {
    engine::Transform& effect = Utils::Spawn(*breakAttackEffect, place).transform;
    effect.SetLocalScale(BurstScale(effect.LocalScale()));
  }
  if (DestroyedMarkPrefab) Utils::Spawn(*DestroyedMarkPrefab, place);
  engine::PlayOnce(soundBreak);
  SubAttack(place);
}

void FireworkCrack::Fields(engine::FieldList& f) {
  AimedFirework::Fields(f);
  f("maxDistance", maxDistance)("radius", radius)("timeDelayCrack", timeDelayCrack);
}

void FireworkCrack::SubAttack(Vec2 position) {
  const Blow blow{.damage = damage * FireworkDamageMultiplier, .radius = radius, .owner = Owner};
  RunBurst(Crack(blow, position, timeDelayCrack));
}

engine::Routine FireworkCrack::Crack(Blow blow, Vec2 place, float delay) {
  co_await engine::Seconds(delay);
  blow(place);
}

void FireworkSpread::Fields(engine::FieldList& f) {
  AimedFirework::Fields(f);
  waves.FanFields(f);
  f("subAttackEffect", subAttackEffect)("soundSubAttack", soundSubAttack);
}

void FireworkSpread::SubAttack(Vec2 position) {
  const Blow blow{.damage = damage * FireworkDamageMultiplier,
                  .owner = Owner,
                  .effect = subAttackEffect,
                  .effectScale = scaleSubFx,
                  .sound = soundSubAttack};
  // The fan opens along the firework's flight, which Play has kept in direction.
  RunBurst(Spread(waves, position, engine::AngleOf(direction), blow));
}

// --- From the muzzle on

void LineFlameSkill::Fields(engine::FieldList& f) {
  BaseFireworkSkill::Fields(f);
  waves.Fields(f);
  f("offsetStart", waves.offsetStart)("subAttackEffect", subAttackEffect).Required("FX", FX);
  f("FlameStartSize", FlameStartSize)("FlameEndSize", FlameEndSize);
}

void LineFlameSkill::Play() {
  // Twice the length of the line: 5 steps of 1 after an offset of 0.5 give 11, and with it a rate
  // of 55.
  const float speed = 2 * (waves.distanceEachSpread * waves.numberOfSpread + waves.offsetStart);
  FX->speed = speed;
  FX->sizeOverLife = {{0, FlameStartSize}, {1, FlameEndSize}};
  FX->rate = 5 * speed;
  FX->Stop();
  PlayFx();
  FX->Play();
  SubAttack(transform.Position(), transform.Up());
}

void LineFlameSkill::SubAttack(Vec2 position, Vec2 direction) {
  Waves line = waves;
  // The offset moves into the start and is cleared in the copy, or Spread would add it a second
  // time.
  const Vec2 start = position + direction * std::exchange(line.offsetStart, 0);
  auto kindle = [fire = subAttackEffect, blow = Blow{.damage = damage, .owner = Owner}](Vec2 place) {
    if (fire) Utils::Spawn(*fire, place).SetDamage(blow.damage);
    blow(place);
  };
  RunBurst(ThenStop(Spread(line, start, Heading(), kindle), FX));
}

engine::Routine LineFlameSkill::ThenStop(engine::Routine fire, engine::Ref<engine::ParticleSystem> jet) {
  co_await std::move(fire);
  // The jet may be gone by the time the fire has run its course.
  if (jet) jet->Stop();
}

void PressureWave::Fields(engine::FieldList& f) {
  BaseFireworkSkill::Fields(f);
  waves.FanFields(f);
  f("offsetStart", waves.offsetStart)("subAttackEffect", subAttackEffect)("OnEachSpreadAttack", OnEachSpreadAttack);
}

void PressureWave::Play() {
  PlayFx();
  const Blow blow{.damage = damage, .owner = Owner, .effect = subAttackEffect, .effectScale = scaleSubFx};
  // The function holds this, so the routine stays on the weapon instead of going through RunBurst.
  // The event is raised for each place, so three ways raise it three times a wave.
  Run(Spread(waves, transform.Position(), Heading(), [this, blow](Vec2 place) {
    blow(place);
    OnEachSpreadAttack.Raise(place);
  }));
}

}  // namespace ZD
