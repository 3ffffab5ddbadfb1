// What a road of the escort holds besides its truck: the yard at its end, and what may hold a skill.
#pragma once

#include <vector>

#include "engine/core/object.h"
#include "game/battle/maps/wave_component.h"

namespace ZD {

class DropSkill_WaveCampaign;

class MapEscort : public WaveComponent {
 public:
  static MapEscort* Current();  // of the battle's map; none in other modes

  engine::Ref<engine::Object> targetParking;

  void Init() override {}
  void InitHouseDropSkill(int maxHouse) override;
  engine::Object* Exit() override { return targetParking.Get(); }

  void Fields(engine::FieldList& f) override;

 private:
  std::vector<engine::Ref<DropSkill_WaveCampaign>> unitCanDropSkill;
};

// The battle is won when the truck rolls in.
class ParkingEscort : public engine::Component {
 public:
  void OnEnter(engine::Collider& other) override;
};

}  // namespace ZD
