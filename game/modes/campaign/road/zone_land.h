// The scenery of a page of the campaign's map. All zones share one, in grey, and each paints it in its own colours.
#pragma once

#include "engine/core/component.h"

namespace engine {
class Image;
}  // namespace engine

namespace ZD {

struct ZoneInfo;

class ZoneLand : public engine::Component {
 public:
  void Paint(const ZoneInfo& zone);
  void Mirror();  // the road, and where things stand: their light and their texts stay as they are

  void Fields(engine::FieldList& f) override;

 private:
  engine::Ref<engine::Image> ground, landmark;
  engine::Ref<engine::Object> fields, waters, road, plants, buildings, streets, levels;
};

}  // namespace ZD
