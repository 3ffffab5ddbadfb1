// Asks with one button, which may carry a price:
//   Open<ConfirmDialog>(message, title, unlock, "120", Utils::Icon("cash"));
#pragma once

#include <string_view>

#include "engine/core/asset.h"
#include "game/ui/dialog/notices.h"
#include "game/ui/ui_base.h"

namespace engine {
class Image;
class Label;
class Picture;
}  // namespace engine

namespace ZD {

class ConfirmDialog : public UIBase {
 public:
  // The button says "Yes" unless it is named.
  void Show(std::string_view message, std::string_view title, Action actionOK, std::string_view labelBtn = {},
            engine::Asset<engine::Picture> spriteIcon = {});

  void Fields(engine::FieldList& f) override;

 private:
  void Confirm();

  engine::Ref<engine::Label> labelDesc, labelTitle, labelConfrim;
  engine::Ref<engine::Image> imgIconConfrim;
  Action action;
};

}  // namespace ZD
