// A piece of equipment that lies in the garage.
#pragma once

#include <memory>

#include "engine/core/component.h"

namespace ZD {

class EquipmentResource;
class UIResourceItem;

class EquipmentIcon : public engine::Component {
 public:
  void Init(const std::shared_ptr<EquipmentResource>& equipment);
  void SelectEquipment();

  void Fields(engine::FieldList& f) override;
  void OnDisabled() override { Forget(); }

 private:
  void UpdateTextLayout();
  void Forget();

  std::shared_ptr<EquipmentResource> cachedResources;
  engine::Ref<UIResourceItem> iconEquipment;
  engine::Ref<engine::Object> iconCanEquip, iconNewEquipment;  // at most one is shown
};

}  // namespace ZD
