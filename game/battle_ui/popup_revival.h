// Offers a destroyed vehicle its way back into the battle, for ten seconds: for cash or for revival items. Whoever
// declines has lost.
#pragma once

#include "engine/core/object.h"
#include "engine/time/routine.h"
#include "game/ui/ui_base.h"

namespace engine {
class Button;
class Label;
}  // namespace engine

namespace ZD {

class PopupRevival : public UIBase {
 public:
  void Show() override;
  void Revival_Full_Percent();  // for cash
  void RevivalItem();
  void ClosePopup();  // declines

  void Fields(engine::FieldList& f) override;

 private:
  void Buy(bool (*purchase)());
  engine::Routine CountDown();

  engine::Ref<engine::Label> labelTimer, labelPriceCash, labelQuantityItems;
  engine::Ref<engine::Button> buttonCash, buttonFreeRevial;
  int counter = 0;      // seconds left
  bool isOver = false;  // revived or declined
};

}  // namespace ZD
