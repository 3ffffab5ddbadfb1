// A zone's page of the campaign's map: its road with ten levels, and its medals. Zones and levels count from 0 here.
#pragma once

#include <vector>

#include "engine/core/component.h"

namespace engine {
class Label;
}  // namespace engine

namespace ZD {

class UIButtonLevelMap;
class UIProgressionMap;
class ZoneRewardContainer;

class UIInfoMap : public engine::Component {
 public:
  void InitInfo(int zoneIndex, UIProgressionMap& map);
  void InitZoneReward();

  int GetIDZone() const { return idZone; }
  int GetMedal() const { return medalInZone; }
  UIButtonLevelMap& GetLevel(int level) const;

  void Fields(engine::FieldList& f) override;
  void OnCreated() override;

 private:
  void ShowName();

  int idZone = 0, medalInZone = 0;
  std::vector<engine::Ref<UIButtonLevelMap>> levels;
  std::vector<engine::Ref<engine::Object>> streetsOff, streetsOn;  // each leads on from the level of its index
  engine::Ref<engine::Label> txtZoneName, txtZone;
  engine::Ref<ZoneRewardContainer> medals;
};

}  // namespace ZD
