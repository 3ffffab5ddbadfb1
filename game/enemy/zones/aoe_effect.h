// Burning ground that spreads from the middle over a grid of cells, not behind walls. Spots may stay when the fire is
// out.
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
  engine::Ref<engine::Object> EffectMarkPrefab;  // under each flame
  float PlayerDamageRatio = 1;

  void Fields(engine::FieldList& f) override;

 protected:
  engine::Routine ShowEffect() override;
  bool Reaches(engine::Vec2 place) const override;
  float DamageFor(const GameUnit& unit) const override;

 private:
  std::vector<engine::Vec2> FindCells() const;
};

// A few flames here and there.
class DamageOverTimeEffect : public HazardZone {
 public:
  bool UseRandomNumEffects = false;
  int NumEffects = 1, MinNumEffects = 1, MaxNumEffects = 2;
  bool UseRandomScale = false, UseRandomFlip = false;
  float MinScale = 1, MaxScale = 2;
  float RegionRadius = 0.5f;
  engine::Vec2 Offset;

  void Fields(engine::FieldList& f) override;

 protected:
  engine::Routine ShowEffect() override;
};

}  // namespace ZD
