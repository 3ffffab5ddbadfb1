// A zone's landmark on its own ground, with its name where there is room.
#pragma once

#include "engine/core/component.h"

namespace engine {
class Image;
class Label;
}  // namespace engine

namespace ZD {

struct ZoneInfo;

class ZoneItemView : public engine::Component {
 public:
  void SetZoneInfo(const ZoneInfo& zone);
  void Fields(engine::FieldList& f) override;

 private:
  engine::Ref<engine::Image> icon, ground;
  engine::Ref<engine::Label> zoneName;  // may be none
  float iconScale = 1;                  // about how large the landmark is shown
};

}  // namespace ZD
