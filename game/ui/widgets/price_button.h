// A button that says what it costs, in red while the player hasn't enough. The template is Kit/PriceButton.
#pragma once

#include <functional>
#include <string_view>

#include "engine/core/asset.h"
#include "engine/core/component.h"

namespace engine {
class Image;
class Label;
class Picture;
}  // namespace engine

namespace ZD {

enum class EMoney;

class PriceButton : public engine::Component {
 public:
  void SetPrice(EMoney money, int price);  // "Free" for 0
  void SetPrice(engine::Asset<engine::Picture> currency, int price, std::function<int()> owned);
  void SetText(std::string_view text, engine::Asset<engine::Picture> sign = {});  // a shop's price; "Watch" with a film

  void Fields(engine::FieldList& f) override;
  void OnLateFrame() override;

 private:
  engine::Ref<engine::Image> icon;
  engine::Ref<engine::Label> label;
  std::function<bool()> isEnough;
};

}  // namespace ZD
