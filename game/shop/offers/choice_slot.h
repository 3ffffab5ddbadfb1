// A place in a pack that the player fills before buying it. The template is Shop/ChoiceSlot.
#pragma once

#include "engine/core/component.h"

namespace ZD {

class BasePackage;
class ElementDailyPackItem;

class ChoiceSlot : public engine::Component {
 public:
  void Show(const BasePackage* chosen, bool isPurchased = false);  // a plus for none

  void Fields(engine::FieldList& f) override;

 private:
  engine::Ref<ElementDailyPackItem> gift;
  engine::Ref<engine::Object> gAdd;
};

}  // namespace ZD
