// One node of an electric fence. Linked to a next one, it hurts the first who stands in the lightning between them.
#pragma once

#include "engine/audio/sound.h"
#include "engine/core/layers.h"
#include "engine/core/object.h"
#include "engine/time/routine.h"
#include "game/enemy/bullets/missile.h"

namespace ZD {

class LightningFXRaylight;

class LightningConnectBullet : public engine::Component, public Missile {
 public:
  engine::Ref<engine::Object> prfFXLightning;
  engine::LayerMask layerDealDamage;
  float radiusLine = 0.2f;
  float damageDPS = 10, timeDPS = 0.5f;  // each tick, and the seconds between two
  engine::Asset<engine::Sound> electric;
  float lifeTime = 5;  // seconds from its throw until it goes back to its pool

  void SetOwner(GameUnit* unit);
  GameUnit* Shooter() const override { return owner.Get(); }
  void SetDPS(float value) { damageDPS = value; }
  void SetLayerDealDamage(engine::LayerMask layers) { layerDealDamage = layers; }
  void AddNoteNext(engine::Object* node) { gNodeNext = node; }

  void ExcuteEffect(float delay);  // nothing without a next node
  void HideEffect();

  void Fields(engine::FieldList& f) override;
  void OnEnabled() override;
  void OnDisabled() override;

 private:
  engine::Routine Spark(float delay);
  void Shock(engine::Vec2 line);

  engine::Ref<GameUnit> owner;
  engine::LifeRef<engine::Object> gNodeNext;
  engine::LifeRef<LightningFXRaylight> fxLightning;
  engine::RoutineHandle sparking;
};

}  // namespace ZD
