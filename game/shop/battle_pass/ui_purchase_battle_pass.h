// Sells one of the two passes.
#pragma once

#include "game/ui/ui_base.h"

namespace engine {
class Image;
class Label;
}  // namespace engine

namespace ZD {

class ProductButton;
enum class EPassTrack;

class UIPurchaseBattlePass : public UIBase {
 public:
  void Show(EPassTrack track);
  void Fields(engine::FieldList& f) override;

 private:
  engine::Ref<engine::Image> imgIcon;
  engine::Ref<engine::Label> txtTitle, txtDesc;
  engine::Ref<ProductButton> btnBuy;
};

}  // namespace ZD
