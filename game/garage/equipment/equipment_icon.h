// A piece of equipment that lies in the garage.
#pragma once

#include <memory>

#include "engine/core/component.h"

namespace ZD {

class EquipmentResource;
class IconNotifyEquipment;
class UIResourceItem;

class EquipmentIcon : public engine::Component {
 public:
  void Init(const std::shared_ptr<EquipmentResource>& equipment);
  void SelectEquipment();

  void Fields(engine::FieldList& f) override;
  void OnDisabled() override { Forget(); }

 private:
  void UpdateTextLayout();
  void ShowMarks();
  void Forget();

  std::shared_ptr<EquipmentResource> cachedResources;
  engine::Ref<UIResourceItem> iconEquipment;
  engine::Ref<IconNotifyEquipment> iconCanEquip;
  engine::Ref<engine::Object> iconNewEquipment;  // while no slot is free for it
};

}  // namespace ZD
