// Burning ground with a few flames here and there. Walls don't stop it.
#pragma once

#include "engine/render/sorting.h"
#include "game/enemy/zones/hazard_zone.h"

namespace ZD {

class DamageOverTimeEffect : public HazardZone {
 public:
  bool UseRandomNumEffects = false;
  int NumEffects = 1, MinNumEffects = 1, MaxNumEffects = 2;
  bool UseRandomScale = false, UseRandomFlip = false;
  float MinScale = 1, MaxScale = 2;
  float RegionRadius = 0.5f;
  engine::Vec2 Offset;

  // How the flames are drawn, where they have a group or a controller for that.
  bool UseSortingGroup = false, UseSortingOrderController = false;
  engine::SortingLayer SortingLayerName = "Default";
  int SortingOrder = 0;

  void Fields(engine::FieldList& f) override;

 protected:
  engine::Routine ShowEffect() override;

 private:
  void Shape(engine::Object& flame) const;
};

}  // namespace ZD
