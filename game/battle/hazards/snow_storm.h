// A storm that blows against the vehicle and wears down all who are out in it, and the shelters from it.
#pragma once

#include <vector>

#include "engine/audio/sound.h"
#include "engine/core/component.h"
#include "engine/time/routine.h"
#include "game/battle/hazards/stride.h"
#include "game/units/unit_types.h"

namespace engine {
class ParticleSystem;
}

namespace ZD {

class GameUnit;

// Knows who is in its trigger: the vehicle, and enemies of its kinds.
class SnowStormArea : public engine::Component {
 public:
  std::vector<EEnemyType> effectEnemyType;

  bool Holds(const GameUnit& unit) const;

  void Fields(engine::FieldList& f) override;
  void OnStay(engine::Collider& other) override;
  void OnExit(engine::Collider& other) override;

 protected:
  std::vector<engine::LifeRef<GameUnit>> effectedGameUnit;

 private:
  GameUnit* MemberOn(const engine::Collider& collider) const;
};

class SnowStormIgnoreZone : public SnowStormArea {};

class SnowStormDamagingZone : public SnowStormArea {
 public:
  std::vector<engine::Ref<SnowStormIgnoreZone>> ignoreZones;  // those below it join them
  engine::Asset<engine::Sound> windSfx;
  float timeSfxLoop = 2, timeRandomMultiple = 1.2f;   // seconds between two gusts, longer or shorter by that factor
  engine::Ref<engine::ParticleSystem> smokeParticle;  // announces it
  std::vector<engine::Ref<engine::ParticleSystem>> snowParticles;  // below the smoke
  float snowEffectDelay = 3, effectDuration = 10;                  // until it blows, and for how long
  float effectSpeed = 2, effectSpeedAcceleration = 1;              // of the headwind
  float effectDamage = 10, damageInterval = 0.5f;
  float playerDamageRatio = 0.1f;
  engine::Event<> OnFinishEffect;

  void Init();
  void StartEffect();
  bool IsBlowing() const { return effecting; }

  void Fields(engine::FieldList& f) override;
  void OnStarted() override { Init(); }
  void OnStay(engine::Collider& other) override;

 private:
  engine::Routine Blow();
  float DrawGustPause() const;
  bool IsSheltered(const GameUnit& unit) const;
  void HurtAll();
  void HoldBack(engine::Object& vehicle);

  bool isReady = false, effecting = false;
  float tickDamage = 0, windSpeed = 0;
  Stride stride;
};

}  // namespace ZD
