// Burning ground that spreads from the middle over a grid of cells, ring by ring, and not behind walls.
#pragma once

#include "game/enemy/zones/hazard_zone.h"

namespace ZD {

class AOEEffect : public HazardZone {
 public:
  float CellSize = 0.5f;
  engine::Vec2 FxLocalOffset;
  engine::LayerMask InvalidLayers;   // where nothing burns
  engine::LayerMask ObstacleLayers;  // what the fire doesn't get past
  float MinEffectScale = 1, MaxEffectScale = 2;
  engine::Ref<engine::Object> EffectMarkPrefab;  // stays where a flame has gone out
  float PlayerDamageRatio = 1;

  void Fields(engine::FieldList& f) override;

 protected:
  engine::Routine ShowEffect() override;
  float Reach() const override { return spreadTo < 0 ? Radius : spreadTo; }
  bool Reaches(engine::Vec2 place) const override;
  float DamageFor(const GameUnit& unit) const override;
  void PutOut(engine::Object& effect) override;
  virtual void Kindle(engine::Vec2 place, float size);

 private:
  std::vector<engine::Vec2> FindCells(float beyond, float within) const;
  float spreadTo = -1;  // while it spreads
};

// The burning ground that a burst leaves, if any.
struct LeftFire {
  engine::Ref<AOEEffect> EffectPrefab;
  engine::Vec2 Offset;
  float DamageEffect = 100, DamageEffectTime = 5, DamageEffectInterval = 1;

  void Light(engine::Vec2 place, float radius) const;
  void Fields(engine::FieldList& f);
};

// Leaves scorched spots, which fade when the fire is out.
class AOEEffectBoss4 : public AOEEffect {
 public:
  float SpotTime = 3;                                   // seconds that they fade
  std::vector<engine::Ref<engine::Object>> EffectSpot;  // each with a sprite below it

  void Fields(engine::FieldList& f) override;
  void OnDisabled() override;

 protected:
  engine::Routine GoOut() override;
  void Kindle(engine::Vec2 place, float size) override;
  virtual float Afterglow() const { return 0.05f; }  // seconds from the last spot to its own end

 private:
  Placed effectsSpot;
};

// The field of sparks that a shock gun's bomb leaves.
class ExplodeBombShockGun : public AOEEffectBoss4 {
 protected:
  float Afterglow() const override { return 0; }
};

}  // namespace ZD
