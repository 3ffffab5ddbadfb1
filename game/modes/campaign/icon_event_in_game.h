// How many of one of the seasonal event's items the battle has collected. The campaign's part of the screen writes it.
#pragma once

#include <string_view>

#include "engine/core/asset.h"
#include "engine/core/component.h"

namespace engine {
class Image;
class Label;
class Picture;
}  // namespace engine

namespace ZD {

class IconEventInGame : public engine::Component {
 public:
  void InitSprite(engine::Asset<engine::Picture> picture);
  void InitDesc(std::string_view text);

  void Fields(engine::FieldList& f) override;

 private:
  engine::Ref<engine::Image> icon;
  engine::Ref<engine::Label> labelText;
};

}  // namespace ZD
