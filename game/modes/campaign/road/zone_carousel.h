// Cards of zones, of which the chosen one comes forward, and a button that loads the battle that is set at once.
#pragma once

#include <vector>

#include "engine/core/component.h"
#include "engine/language/text_key.h"

namespace engine {
class Label;
}  // namespace engine

namespace ZD {

class ZoneItem;

class ZoneCarousel : public engine::Component {
 public:
  void Init();
  virtual void ZonesIndexChanged(int index);
  void UpdateZoneTexts();

  void Fields(engine::FieldList& f) override;

 protected:
  engine::Ref<engine::Object> zoneContent;  // the cards' parent

 private:
  ZoneItem* Item(int index) const;
  void ButtonPlay_Clicked();

  std::vector<engine::TextKey> zoneDescriptions, zoneNames;
  engine::Ref<engine::Label> txtZoneName, txtZoneStage;
  int currentZone = 0;
};

}  // namespace ZD
