// One relic up close: what it gives, and its story, or where to look for it.
#pragma once

#include "game/ui/ui_base.h"

namespace engine {
class Image;
class Label;
}  // namespace engine

namespace ZD {

struct DataItemMuseumElement;

class UIMuseumInfor : public UIBase {
 public:
  // A missing one is a dark shape without a name.
  static void ShowRelic(const DataItemMuseumElement& relic, engine::Image& icon, engine::Label& name);

  void Show(const DataItemMuseumElement& relic);
  void Fields(engine::FieldList& f) override;

 private:
  engine::Ref<engine::Image> icon;
  engine::Ref<engine::Label> txtName, txtBuff, txtDesc, textFind;
};

}  // namespace ZD
