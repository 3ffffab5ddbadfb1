// One node of a net that is thrown around the vehicle. Each lights its link to the next a moment after the one before,
// and hurts the first who stands in it.
#pragma once

#include "engine/audio/sound.h"
#include "engine/core/layers.h"
#include "engine/core/object.h"
#include "engine/time/routine.h"
#include "game/enemy/bullets/missile.h"

namespace ZD {

class LightingFXFix;

class LightingConnectClosedBullet : public engine::Component, public Missile {
 public:
  engine::Ref<LightingFXFix> prfFXLightning;
  float damageDPS = 10, timeDPS = 0.5f;  // each tick, and the seconds between two
  float radiusLine = 0.2f;
  engine::LayerMask layerDealDamage;
  bool CheckCollider = false;  // a link with anything of `layer` across it stays dark
  engine::LayerMask layer;
  engine::Asset<engine::Sound> electric;
  float lifeTime = 5;  // seconds from its throw until HideLighting

  void SetNextPoint(engine::Object& node) { NextPoint = node; }
  void SetEmptyNextPoint() { NextPoint = nullptr; }
  engine::Object* GetNextPoint() const { return NextPoint.Get(); }
  void SetOwner(GameUnit* unit);
  GameUnit* Shooter() const override { return owner.Get(); }
  void SetDPS(float value) { damageDPS = value; }

  void ExcuteEffect(float delay, int index);  // nothing without a next node
  void ShowLighting();
  bool RayCastCheckCollider() const;  // the way to the next is clear
  void HideLighting();                // and the node with it

  void Fields(engine::FieldList& f) override;
  void OnEnabled() override;
  void OnDisabled() override;

 private:
  engine::Routine LinkAfter(float delay);
  engine::Routine Link();

  engine::LifeRef<engine::Object> NextPoint;
  engine::LifeRef<LightingFXFix> fxLightning;
  engine::Ref<GameUnit> owner;
  int Stt = 0;  // its place in the net
  engine::RoutineHandle link;
};

}  // namespace ZD
