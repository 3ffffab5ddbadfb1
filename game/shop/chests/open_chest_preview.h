// The card of one piece of equipment: it flies out of the chest, and then tells what it is.
#pragma once

#include <memory>

#include "engine/core/component.h"
#include "engine/time/routine.h"

namespace engine {
class Group;
class Image;
class Label;
}  // namespace engine

namespace ZD {

class EquipmentResource;
class UIResourceItem;

class OpenChestPreview : public engine::Component {
 public:
  void Show(bool isShown);
  engine::Routine ShowData(std::shared_ptr<EquipmentResource> item, engine::Vec2 from);

  void Fields(engine::FieldList& f) override;

 private:
  engine::Ref<engine::Group> detail;
  engine::Ref<engine::Label> txtName, txtRare, txtDesc;
  engine::Ref<UIResourceItem> infor;
  engine::Ref<engine::Object> goEffect, goEffectItemTrail;
  engine::Ref<engine::Image> rays;
};

}  // namespace ZD
