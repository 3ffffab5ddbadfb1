// What the next upgrade of a talent costs, or which level it waits for, and how many were made: on the page, and again
// below each result.
#pragma once

#include "engine/core/component.h"

namespace engine {
class Label;
}

namespace ZD {

class PriceButton;
class SaleBadge;

class TalentButton : public engine::Component {
 public:
  void LoadButton();
  engine::Ref<PriceButton> buttonUpgrade;

  void Fields(engine::FieldList& f) override;
  void OnCreated() override;

 private:
  engine::Ref<engine::Object> goButtonLocked;
  engine::Ref<engine::Label> labelButtonLocked, labelCountUpgrade;
  engine::Ref<SaleBadge> objSale;
};

}  // namespace ZD
