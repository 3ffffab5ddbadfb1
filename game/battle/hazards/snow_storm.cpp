/*
 * Runs a storm over an area: it hurts the units inside at fixed intervals and slows the vehicle,
 * except in shelters. SnowStormArea keeps the list of who is inside, from stays and exits. The
 * damaging zone reads it in Blow, its timed routine, and in OnStay, at each contact. StartEffect
 * prepares once and runs Blow, which holds effecting true from the end of the opening delay until
 * the storm is over; only then does the wind push.
 */
#include "game/battle/hazards/snow_storm.h"

#include <algorithm>
#include <utility>

#include "engine/core/layers.h"
#include "engine/physics/collider.h"
#include "engine/render/particles.h"
#include "engine/time/clock.h"
#include "engine/time/random.h"
#include "game/battle/hazards/affected_kinds.h"
#include "game/core/sound/sound_manager.h"
#include "game/core/utils/screen_edges.h"
#include "game/data/tables/game_multiplier.h"
#include "game/units/enemy.h"
#include "game/vehicle/base_tank.h"

namespace ZD {

static const engine::Registered<SnowStormDamagingZone> registered;
static const engine::Registered<SnowStormIgnoreZone> registeredShelter;

void SnowStormArea::Fields(engine::FieldList& f) { f("effectEnemyType", effectEnemyType); }

bool SnowStormArea::Holds(const GameUnit& unit) const {
  return std::ranges::any_of(effectedGameUnit, [&](const auto& member) { return member.Get() == &unit; });
}

// The vehicle counts whatever effectEnemyType says; that list only chooses among enemies.
GameUnit* SnowStormArea::MemberOn(const engine::Collider& collider) const {
  static const engine::LayerMask units{"ENEMY", "PLAYER"};
  if (!units.Has(collider.object.Layer())) return nullptr;
  if (auto* tank = collider.Get<BaseTank>()) return tank;
  return EnemyAmong(effectEnemyType, collider);
}

void SnowStormArea::OnStay(engine::Collider& other) {
  if (GameUnit* unit = MemberOn(other); unit && !Holds(*unit)) effectedGameUnit.emplace_back(unit);
}

void SnowStormArea::OnExit(engine::Collider& other) {
  const GameUnit* unit = MemberOn(other);
  // Entries whose unit is gone are swept out on the same occasion.
  std::erase_if(effectedGameUnit, [&](const auto& member) { return !member || member.Get() == unit; });
}

void SnowStormDamagingZone::Fields(engine::FieldList& f) {
  SnowStormArea::Fields(f);
  f("ignoreZones", ignoreZones)("windSfx", windSfx)("timeSfxLoop", timeSfxLoop);
  f("timeRandomMultiple", timeRandomMultiple)("snowParticles", snowParticles).Required("smokeParticle", smokeParticle);
  f("snowEffectDelay", snowEffectDelay)("effectDuration", effectDuration)("effectSpeed", effectSpeed);
  f("effectSpeedAcceleration", effectSpeedAcceleration)("effectDamage", effectDamage);
  f("damageInterval", damageInterval)("playerDamageRatio", playerDamageRatio)("OnFinishEffect", OnFinishEffect);
  f("StartEffect", &SnowStormDamagingZone::StartEffect);
}

void SnowStormDamagingZone::Init() {
  // A second run would add the same shelters to ignoreZones again.
  if (std::exchange(isReady, true)) return;
  std::vector<SnowStormIgnoreZone*> below;
  object.Collect(below);
  ignoreZones.insert(ignoreZones.end(), below.begin(), below.end());
  tickDamage = effectDamage * GameMultiplier::GetInstance().Damage;
  for (const auto& snow : snowParticles) {
    snow->duration = effectDuration;
    snow->startDelay = snowEffectDelay;
  }
  // The smoke starts at once and the snow after the delay, so this makes both end together.
  smokeParticle->duration = effectDuration + snowEffectDelay;
  smokeParticle->object.SetActive(false);
}

void SnowStormDamagingZone::StartEffect() {
  Init();  // a trigger beside it may start first
  Run(Blow());
}

// A loop of 4 seconds and a multiple of 2 give between 2 and 8 seconds.
float SnowStormDamagingZone::DrawGustPause() const {
  return engine::RandomFloat(timeSfxLoop / timeRandomMultiple, timeSfxLoop * timeRandomMultiple);
}

engine::Routine SnowStormDamagingZone::Blow() {
  smokeParticle->object.SetActive(true);
  smokeParticle->Play();
  float untilGust = DrawGustPause();
  co_await engine::Seconds(snowEffectDelay);
  effecting = true;
  // Each round waits first, so nobody is hurt at the very start; 5 seconds at an interval of 2
  // give 3 hits and end after 6.
  for (float elapsed = 0; elapsed < effectDuration; elapsed += damageInterval) {
    co_await engine::Seconds(damageInterval);
    HurtAll();
    if ((untilGust -= damageInterval) > 0) continue;
    if (object.Need<engine::Collider>().Bounds().Overlaps(Utils::ScreenBox())) SoundManager::PlaySoundFx(windSfx);
    // Drawn anew even if the zone was off the screen, so a gust missed there isn't made up for.
    untilGust = DrawGustPause();
  }
  effecting = false;
  OnFinishEffect.Raise();
}

bool SnowStormDamagingZone::IsSheltered(const GameUnit& unit) const {
  return std::ranges::any_of(ignoreZones, [&](const auto& shelter) { return shelter && shelter->Holds(unit); });
}

// The vehicle takes only its share of a hit: 7 of 100 at a playerDamageRatio of 0.07.
void SnowStormDamagingZone::HurtAll() {
  for (const auto& unit : std::vector(effectedGameUnit))  // who falls leaves the list
    if (unit && !IsSheltered(*unit))
      unit->TakeDamage(unit->Get<BaseTank>() ? playerDamageRatio * tickDamage : tickDamage, true);
}

void SnowStormDamagingZone::OnStay(engine::Collider& other) {
  // This goes first, as Holds below must know a vehicle that has only just come in.
  SnowStormArea::OnStay(other);
  const auto* tank = effecting ? other.Get<BaseTank>() : nullptr;
  if (tank && Holds(*tank) && !IsSheltered(*tank)) HoldBack(other.object);
}

// Against the way that it has come, and never further.
void SnowStormDamagingZone::HoldBack(engine::Object& vehicle) {
  const auto way = stride.Measure(vehicle);
  if (!way) return;
  // The wind gains speed with each way measured, even if the vehicle stands, up to effectSpeed.
  windSpeed = std::min(windSpeed + effectSpeedAcceleration * engine::DeltaTime(), effectSpeed);
  // At wind 3 and a step of 0.02 seconds the push would be 0.06; a vehicle that came 0.05 is
  // pushed back 0.05 and stays where it was.
  const float push = std::min(windSpeed * engine::DeltaTime(), way->Length());
  if (Stride::IsMove(*way)) vehicle.transform.Move(way->Normalized() * -push);
}

}  // namespace ZD
