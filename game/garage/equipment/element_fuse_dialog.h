// A piece of equipment that can be picked for fusing.
#pragma once

#include <functional>

#include "engine/core/component.h"

namespace ZD {

class EquipmentResource;

class ElementFuseDialog : public engine::Component {
 public:
  void Init(const EquipmentResource& equipment, std::function<void()> actionSelectEquipment);
  void ShowCheck(bool isShown);
  void ShowLock(bool isShown);  // only a picture: it still takes taps

  void Fields(engine::FieldList& f) override;

 private:
  void Select();

  engine::Ref<engine::Object> iconCheck, iconLock, labelWearing, iconNotify;
  std::function<void()> select;
};

}  // namespace ZD
